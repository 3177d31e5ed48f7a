#pragma once

#include <cstdint>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "rules/slot_screen.h"
#include "rules/slot_tables.h"
#include "steering.h"

// One screen as the server deals it. Wins are in bets per line until it is written.
struct DealtScreen : SlotScreen {
    int64_t bonus = 0;            // won besides `winCredit`
    int jackpot = 0;              // the pool that is won, from 1; 0 for none
    int bonusJackpot = 0;         // the same within the bonus
    bool isFixedJackpot = false;  // `winCredit` is what a meter shows, and no hot time raises it
    std::vector<int64_t> extra;   // what only this title's answers hold
    int bonusSymbol = -1;         // of the whole series, in titles that have one
    bool extraBet = false;        // of the whole series, in titles that have one
};

// One slot title as the server deals it. Its folder of tables holds what the client downloads ("score",
// "bet", "paylines") and the reels, from which every outcome is drawn; what a screen wins is judged by the
// rules that the client has too. A title derives from it and fills in the steps in which it differs; the file
// title.cpp beside its tables makes it.
class SlotTitle {
  public:
    explicit SlotTitle(const SlotTableFormat& format) : mFormat(format) {}
    virtual ~SlotTitle() = default;

    // Throws std::runtime_error when a table is missing or broken: the server then doesn't start.
    void Load(int gameCode, const std::string& name, const std::string& folder);

    int GameCode() const { return mGameCode; }
    const std::string& Name() const { return mName; }  // also of its bundle
    const std::string& GameData() const { return mGameData; }
    int ReelSets() const { return int(mSets.size()); }
    int64_t TotalBet(int betIndex, bool extraBet = false) const {
        return mTables.BetCost(betIndex) * (mFormat.lines + (extraBet ? ExtraBetLines() : 0));
    }
    virtual int ExtraBetLines() const { return 0; }  // what the title's extra bet costs
    const SlotTables& Tables() const { return mTables; }

    // Jackpot pools, one set for each bet. Each begins at so many total bets and grows with every spin.
    virtual std::vector<int> PoolStarts() const { return {}; }
    std::vector<int64_t> FullPools(int betIndex) const;

    struct Order {
        int betIndex = 0;
        int reelSet = 0;
        bool extraBet = false;
        Wish wish;
        int gauge = 0;       // as the last spin left it, in titles that have one
        int freeScale = 0;   // a free spin that is asked for by itself: its wins count so many times
        int hotPercent = 0;  // raises every win but the jackpots
    };
    struct Outcome {
        std::vector<int64_t> values;  // "n0", "n1" ... of the answer
        int64_t won = 0;              // credits, of all screens together
        int freeSpins = 0;
        int gauge = 0;
        bool choosesSeries = false;  // won free spins, of which the player chooses the number
    };
    Outcome Spin(const Order& order, std::vector<int64_t>& pools, std::mt19937_64& random) const;

  protected:
    virtual void Shape(DealtScreen&, std::mt19937_64&) const {}  // changes what the reels gave
    virtual bool ChoosesSeries() const { return false; }         // else an answer holds the whole series
    virtual int HeldSymbol() const { return -1; }  // stays where it lands for the rest of a series
    virtual int HeldSymbolIn(const DealtScreen&) const { return HeldSymbol(); }  // where series differ in it
    // Whether a series ends here, whatever spins are left.
    virtual bool EndsSeries(const DealtScreen& screen) const { return screen.HoldsAllCells(); }
    // So many numbers behind a wished screen are its `extra`.
    virtual size_t WishedExtras() const { return 0; }
    virtual void Judge(DealtScreen& screen) const = 0;  // finds wins, free spins and jackpot
    virtual void AddBonus(DealtScreen&, bool /*wanted*/, std::mt19937_64&) const {}
    // Whether the free spins that this screen wins can have a bonus, which a script may then wish for.
    virtual bool HasBonusInSeries(const DealtScreen& paid) const {
        return paid.bonusSymbol >= 0 && HeldSymbolIn(paid) < 0;
    }
    // Goes on from screen to screen and from spin to spin; may win jackpots. Returns what is left of it.
    virtual int FillGauge(std::vector<DealtScreen>& /*series*/, int /*gauge*/, std::mt19937_64&) const {
        return 0;
    }
    virtual void Write(const DealtScreen& screen, std::vector<int64_t>& values) const;

    // Has the client's rules judge the screen's result, and adds the wins that they find.
    template <class Result>
    void AddWins(Result& result, DealtScreen& screen) const {
        ProcessGameResult(mTables, 1, result);
        for (const auto& win : result.listWin)
            screen.winCredit += win.winCredit;
    }

  private:
    using Strip = std::vector<int>;
    using ReelSet = std::vector<Strip>;  // by reel

    void LoadReels(const std::string& text);
    // A free spin comes after another screen, a paid one after an empty one.
    DealtScreen Deal(const ReelSet& reels, const DealtScreen& before, std::mt19937_64& random,
                     int forcedCells = 0) const;
    int64_t TakePool(int jackpot, int betIndex, std::vector<int64_t>& pools) const;
    void HoldCells(const DealtScreen& before, int forcedCells, DealtScreen& screen) const;
    template <class Accept>
    DealtScreen DealUntil(const ReelSet& reels, const DealtScreen& before, std::mt19937_64& random,
                          Accept accept) const;
    DealtScreen DealFree(const Order& order, std::mt19937_64& random) const;
    DealtScreen DealPaid(const Order& order, std::mt19937_64& random) const;
    std::vector<DealtScreen> DealSeries(const Order& order, std::mt19937_64& random) const;
    DealtScreen ShowScreen(const std::vector<int>& symbols, const DealtScreen& start) const;
    DealtScreen SmallestWin(int64_t lineBets) const;
    std::vector<DealtScreen> BuildWinLadder() const;
    std::vector<int> PlainSymbolsBut(int symbol) const;

    int mGameCode = 0;
    std::string mName;
    SlotTableFormat mFormat;
    SlotTables mTables;
    std::string mGameData;
    std::vector<ReelSet> mSets;  // by reel code
    ReelSet mFreeReels;
    mutable std::vector<DealtScreen> mWinLadder;  // one screen for each possible win, smallest first
};

// All of them, from the folders in this one.
std::vector<std::unique_ptr<SlotTitle>> LoadTitles(const std::string& folder);
