/*
 * Numbers the sessions and days, and empties the registered managers when a session ends. Requests
 * remember the numbers they started with, so raising one is enough to make their answers outdated.
 */
#include "net/session_scope.h"

#include <algorithm>
#include <vector>
#include "net/ledger.h"

namespace {

std::vector<SessionData*>& Members() {
    // Made on first use, so that managers built during static initialisation can already register.
    static std::vector<SessionData*> members;
    return members;
}

uint32_t sCurrent = 1, sDay = 1;

}  // namespace

SessionData::SessionData() {
    Members().push_back(this);
}

SessionData::~SessionData() {
    std::erase(Members(), this);
}

void SessionScope::End() {
    // Comes first, so that old requests no longer count as waiting while the managers are cleared.
    DropCalls();
    Ledger::EndSession();
    // Goes through a copy, because a Clear that creates another manager would change the list.
    for (SessionData* member : std::vector(Members()))
        member->Clear();
}

void SessionScope::DropCalls() {
    ++sCurrent;
}

uint32_t SessionScope::Current() {
    return sCurrent;
}

void SessionScope::BeginDay() {
    ++sDay;
}

uint32_t SessionScope::Day() {
    return sDay;
}
