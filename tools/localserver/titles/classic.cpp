/*
 * Deals fruit machines whose client rules each fill a result type of their own. The template has
 * Complete build that result, runs the rules on it and copies wins, free games and jackpot into
 * the dealt screen. When the answer is written, Complete builds the result again from the same
 * screen. The functions at the end tie each game code and name to its rules and table format.
 */
#include <algorithm>

#include "titles/brasko/rules.h"
#include "titles/braskohot/rules.h"
#include "titles/fostrel/rules.h"
#include "titles/hexalo/rules.h"
#include "titles/slot_title.h"
#include "titles/wexmoor/rules.h"

namespace {

// A fruit machine. What the client's rules find is what it pays.
template <class Result>
class ClassicTitle : public SlotTitle {
  public:
    using SlotTitle::SlotTitle;

  protected:
    // Judging and writing both start here, so an override changes the two alike.
    virtual Result Complete(const DealtScreen& screen) const { return Result{{screen}}; }

  private:
    void Judge(DealtScreen& screen) const override {
        Result result = Complete(screen);
        ProcessGameResult(Tables(), 1, result);
        // The rules run with a bet of 1, so the sum is in bets per line; Spin multiplies it by the
        // real bet later.
        for (const LineWin& win : result.listWin)
            screen.winCredit += win.winCredit;
        screen.freeGameCount = result.freeGameCount;
        // A result type without this member still compiles and leaves the jackpot at 0. Where a
        // type has both members, the second assignment counts.
        if constexpr (requires { result.jackpotMode; }) screen.jackpot = result.jackpotMode;
        if constexpr (requires { result.grandJackpot; }) screen.jackpot = result.grandJackpot;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        // Not judged again: by now the screen's wins are credits.
        WriteResult(Complete(screen), values);
    }
};

class BraskoTitle : public ClassicTitle<CBraskoResult> {
  public:
    BraskoTitle() : ClassicTitle(21, "Brasko", kBraskoTables) {}

  private:
    // A hot fruit sets all others of its kind on fire.
    CBraskoResult Complete(const DealtScreen& screen) const override {
        CBraskoResult result{{screen}, screen.symbols};
        // Symbol kBraskoFruits + 2 becomes 2 if a 2 stands anywhere on the screen. The search
        // reads the dealt symbols, not the ones being swapped, so the order of the cells doesn't
        // matter. A lower symbol gives a negative number, which no cell holds.
        for (int& symbol : result.swapSymbols) {
            int hot = symbol - kBraskoFruits;
            if (std::ranges::find(screen.symbols, hot) != screen.symbols.end()) symbol = hot;
        }
        return result;
    }
};

// With two pools the jackpot may be 0, 1 or 2: TakePool takes the number less one as its index.
class HexaloTitle : public ClassicTitle<CHexaloResult> {
  public:
    HexaloTitle() : ClassicTitle(24, "Hexalo", kHexaloTables) {}

    // Five gold sevens, and five silver ones.
    std::vector<int> PoolStarts() const override { return {1000, 200}; }
};

// Wexmoor, and Domarik with the same rules.
class WexmoorTitle : public ClassicTitle<CWexmoor5Result> {
  public:
    WexmoorTitle(int gameCode, const char* name) : ClassicTitle(gameCode, name, kWexmoorTables) {}

    std::vector<int> PoolStarts() const override { return {1000}; }
};

}  // namespace

std::unique_ptr<SlotTitle> MakeBrasko() {
    return std::make_unique<BraskoTitle>();
}

std::unique_ptr<SlotTitle> MakeBraskoHot() {
    return std::make_unique<ClassicTitle<CBraskoHotResult>>(36, "BraskoHot", kBraskoHotTables);
}

std::unique_ptr<SlotTitle> MakeHexalo() {
    return std::make_unique<HexaloTitle>();
}

std::unique_ptr<SlotTitle> MakeFostrel() {
    return std::make_unique<ClassicTitle<CFostrelResult>>(19, "Fostrel", kFostrelTables);
}

std::unique_ptr<SlotTitle> MakeWexmoor() {
    return std::make_unique<WexmoorTitle>(4, "Wexmoor");
}

std::unique_ptr<SlotTitle> MakeDomarik() {
    return std::make_unique<WexmoorTitle>(1, "Domarik");
}
