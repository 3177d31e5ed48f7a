/*
 * Holds paid amounts back, together with a ledger entry, until Book adds them to the player's
 * balances. A move hands over both, so that one object at a time can book them.
 */
#include "net/reward.h"

#include <algorithm>
#include <utility>

#include "net/shell_hooks.h"
#include "net/user_data.h"

Reward::Reward(int64_t coins, int64_t rubies)
    : mCoins(std::max<int64_t>(coins, 0)),
      mRubies(std::max<int64_t>(rubies, 0)),
      mIsRepeat(Ledger::IsReadingRepeat()) {
    // Without an amount there is no entry, and Book then returns 0 at once.
    if (mCoins > 0 || mRubies > 0) mEntry = std::make_unique<Ledger::Entry>(Ledger::Entry::HELD);
}

Reward::Reward(Reward&& other) noexcept {
    *this = std::move(other);
}

Reward& Reward::operator=(Reward&& other) noexcept {
    // What this object still held is booked first, or overwriting it would lose it.
    Book();
    mCoins = std::exchange(other.mCoins, 0);
    mRubies = std::exchange(other.mRubies, 0);
    mIsRepeat = other.mIsRepeat;
    mEntry = std::move(other.mEntry);
    return *this;
}

int64_t Reward::Book() {
    // Emptied before anything is called, so that a second Book, such as the destructor's, finds
    // nothing to add.
    const int64_t coins = std::exchange(mCoins, 0), rubies = std::exchange(mRubies, 0);
    // The local keeps the entry alive until the balances have changed.
    const auto entry = std::move(mEntry);
    if (!entry || !entry->IsOfThisSession()) return 0;
    // The coins are returned for display, though nothing is added.
    if (mIsRepeat) return coins;
    CUserData& user = CUserData::GetInstance();
    user.AddWebCredit(coins);
    user.AddRuby(rubies);
    if (coins > 0) ShellHooks::Get().OnCreditChanged();
    return coins;
}

void PayRubies(int64_t rubies) {
    if (rubies > 0 && !Ledger::IsReadingRepeat()) CUserData::GetInstance().AddRuby(-rubies);
}
