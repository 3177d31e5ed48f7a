#pragma once

#include <cstdint>
#include <memory>

#include "net/ledger.h"

// Coins and rubies that the server has paid and the player doesn't see yet. The service that reads the answer
// makes it, and a screen keeps it until the moment to show it. It is added to the balances exactly once: by
// Book, or else when it is destroyed or replaced. So it is also booked when its callback's owner is gone.
// That of a repeated answer, which a loaded balance may hold already, is shown alike and adds nothing.
class Reward {
  public:
    Reward() = default;
    explicit Reward(int64_t coins, int64_t rubies = 0);  // amounts below 0 count as 0
    Reward(Reward&& other) noexcept;
    Reward& operator=(Reward&& other) noexcept;
    ~Reward() { Book(); }

    // Both are 0 once it is booked.
    int64_t GetCoins() const { return mCoins; }
    int64_t GetRubies() const { return mRubies; }

    int64_t Book();  // also tells the scene; gives the coins that were added

  private:
    int64_t mCoins = 0;
    int64_t mRubies = 0;
    bool mIsRepeat = false;
    std::unique_ptr<Ledger::Entry> mEntry;
};

// For the step that reads what the server has taken. A repeated answer takes nothing, as it adds nothing.
void PayRubies(int64_t rubies);
