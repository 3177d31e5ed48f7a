/*
 * Deals titles in which a series of free spins has a bonus symbol. The paid screen is judged
 * first; if it wins free spins, AddBonus draws the symbol, which the base class copies to each
 * later screen. Judging and writing both get their result from MakeResult, so the symbol and the
 * extra bet reach the rules and the answer alike.
 */
#pragma once

#include <algorithm>

#include "rules/expanding_rules.h"
#include "titles/slot_title.h"

// Istrada and its family.
class ExpandingTitle : public SlotTitle {
  public:
    explicit ExpandingTitle(const SlotTableFormat& format = kExpandingTables, const ExpandingRule& rule = {})
        : SlotTitle(format), mRule(rule) {}

  private:
    static constexpr int kPlainSymbols = 9;  // 1 to 9: one of them is the bonus symbol of a series

    void Judge(DealtScreen& screen) const override {
        CExpandingResult result = MakeResult(screen);
        FindExpandingWins(Tables(), 1, mRule, result);
        for (const LineWin& win : result.listWin)
            screen.winCredit += win.winCredit;
        // The score counts on each payline: 5 on 10 lines gives 50. It stays apart from the line
        // wins until the answer is written.
        screen.bonus = result.bonusScore * int64_t(Tables().paylines.size());
        screen.freeGameCount = result.freeGameCount;
    }

    // High symbols, which stand on few reels, are chosen more often.
    void AddBonus(DealtScreen& screen, bool wanted, std::mt19937_64& random) const override {
        if (screen.freeGameCount == 0) return;
        auto draw = [&] { return 1 + int(random() % kPlainSymbols); };
        // The lower of two draws favours small numbers: 1 comes in 17 of 81 cases, 9 in only one.
        screen.bonusSymbol = wanted ? kPlainSymbols : std::min(draw(), draw());
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CExpandingResult result = MakeResult(screen);
        // Changes only the copy that is sent; Spin has already counted both parts.
        result.winCredit += screen.bonus;
        result.bonusWinCredit = screen.bonus;
        WriteResult(result, values);
    }

    static CExpandingResult MakeResult(const DealtScreen& screen) {
        CExpandingResult result{screen};
        result.bonusSymbol = screen.bonusSymbol;
        result.extraBetOn = screen.extraBet;
        return result;
    }

    ExpandingRule mRule;
};
