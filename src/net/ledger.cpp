#include "net/ledger.h"

namespace {

// Plain numbers, since entries may be destroyed as late as the program's end.
struct LedgerState {
    uint32_t session = 0;
    uint32_t stamp = 0;
    int open[2] = {};  // by kind
    bool isInDoubt = false;
};
LedgerState gLedger;

}  // namespace

Ledger::Entry::Entry(Kind kind) : mKind(kind), mSession(gLedger.session) {
    ++gLedger.open[mKind];
    ++gLedger.stamp;
}

Ledger::Entry::~Entry() {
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
