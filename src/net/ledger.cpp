/*
 * Counts what is open by kind, and keeps the doubt, the stamp and the number of loads in one
 * global state. EndSession replaces that state and raises the session number, by which entries
 * left from before are told apart.
 */
#include "net/ledger.h"

#include <utility>

namespace {

// Plain numbers, since entries may be destroyed as late as the program's end.
struct LedgerState {
    uint32_t session = 0;
    uint32_t stamp = 0;
    int open[2] = {};  // by kind
    uint32_t loads = 0;
    bool isInDoubt = false;
    bool isReadingRepeat = false;
    bool isRepeatExpected = false;
};
LedgerState gLedger;

}  // namespace

Ledger::Entry::Entry(Kind kind) : mKind(kind), mSession(gLedger.session) {
    ++gLedger.open[mKind];
    // Moves on opening only: balances asked for earlier may lack what this entry brings.
    ++gLedger.stamp;
}

Ledger::Entry::~Entry() {
    // The counters restarted at 0 with the new session, so an older entry that took itself off
    // would push them below 0.
    if (IsOfThisSession()) --gLedger.open[mKind];
}

bool Ledger::Entry::IsOfThisSession() const {
    return mSession == gLedger.session;
}

void Ledger::Doubt() {
    gLedger.isInDoubt = true;
    ++gLedger.stamp;
}

bool Ledger::IsInDoubt() {
    return gLedger.isInDoubt;
}

void Ledger::Confirm() {
    gLedger.isInDoubt = false;
    NoteLoad();
}

void Ledger::NoteLoad() {
    ++gLedger.loads;
}

uint32_t Ledger::CountLoads() {
    return gLedger.loads;
}

void Ledger::SetReadingRepeat(bool isReading) {
    gLedger.isReadingRepeat = isReading;
}

bool Ledger::IsReadingRepeat() {
    return gLedger.isReadingRepeat;
}

void Ledger::ExpectRepeat() {
    gLedger.isRepeatExpected = true;
}

bool Ledger::TakeExpectedRepeat() {
    // Reading also clears the mark, so it counts for one request only.
    return std::exchange(gLedger.isRepeatExpected, false);
}

bool Ledger::IsAnswerAwaited() {
    return gLedger.open[Entry::ON_ITS_WAY] > 0;
}

bool Ledger::IsQuiet() {
    return !IsAnswerAwaited() && gLedger.open[Entry::HELD] == 0;
}

uint32_t Ledger::GetStamp() {
    return gLedger.stamp;
}

void Ledger::EndSession() {
    gLedger = {.session = gLedger.session + 1};
}
