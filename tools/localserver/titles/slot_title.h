#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "base/json.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"
#include "steering.h"

// One slot title as the server deals it. Its folder of tables holds what the client downloads ("score",
// "bet", "paylines") and the reels, from which every outcome is drawn; what a screen wins is judged by the
// rules that the client has too.
class SlotTitle {
  public:
    SlotTitle(int gameCode, std::string name, const SlotTableFormat& format);
    virtual ~SlotTitle() = default;

    // Throws std::runtime_error when a table is missing or broken: the server then doesn't start.
    void Load(const std::string& folder);

    int GameCode() const { return gameCode_; }
    const std::string& Name() const { return name_; }  // also of its bundle
    const std::string& GameData() const { return gameData_; }
    int ReelSets() const { return int(sets_.size()); }
    int64_t TotalBet(int betIndex) const { return tables_.BetCost(betIndex) * format_.lines; }
    const SlotTables& Tables() const { return tables_; }

    struct Outcome {
        std::vector<int64_t> values;  // "n0", "n1" ... of the answer
        int64_t won = 0;              // credits, of all screens together
        int freeSpins = 0;
    };
    Outcome Spin(int betIndex, int reelSet, const Wish& wish, std::mt19937_64& random) const;

  protected:
    // Fills in what the screen's symbols win: `winCredit` in bets per line, and `freeGameCount`.
    virtual void Judge(SlotScreen& screen) const = 0;
    virtual void Write(const SlotScreen& screen, std::vector<int64_t>& values) const;

  private:
    using Strip = std::vector<int>;
    using ReelSet = std::vector<Strip>;  // by reel

    void LoadReels(const std::string& text);
    SlotScreen Deal(const ReelSet& reels, std::mt19937_64& random) const;
    template <class Accept>
    SlotScreen DealUntil(const ReelSet& reels, std::mt19937_64& random, Accept accept) const;
    SlotScreen DealPaid(const ReelSet& reels, const Wish& wish, std::mt19937_64& random) const;
    SlotScreen SmallestWin(int64_t lineBets) const;
    std::vector<SlotScreen> BuildWinLadder() const;
    std::vector<int> PlainSymbolsBut(int symbol) const;
    std::vector<SlotScreen> DealSeries(const ReelSet& reels, const Wish& wish, std::mt19937_64& random) const;

    int gameCode_;
    std::string name_;
    SlotTableFormat format_;
    SlotTables tables_;
    std::string gameData_;
    std::vector<ReelSet> sets_;  // by reel code
    ReelSet freeReels_;
    mutable std::vector<SlotScreen> winLadder_;  // one screen for each possible win, smallest first
};

std::vector<std::unique_ptr<SlotTitle>> LoadTitles(const std::string& folder);
std::unique_ptr<SlotTitle> MakeAbrenta();
