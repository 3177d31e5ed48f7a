#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of the titles whose free spins have a bonus symbol of their own: Istrada, Kelvarn and Elvindra.
// One symbol is wild and wins free spins. In these the bonus symbol, once it stands on enough reels, covers
// them wholly and pays on every line, wherever the reels lie.

constexpr SlotTableFormat kExpandingTables{.firstScore = 2, .hasType = true, .lines = 10};

struct CExpandingResult : SlotScreen {
    static constexpr int kValues = 20;
    // Lines and awards go by the types of the table. The reels' suspense and covering go by these numbers.
    static constexpr int kWild = 0, kRing = 10;
    static constexpr int kNoneIfAbsent = 18;  // An answer without this value names no bonus symbol.
    enum Expansion { NOT_EXPANDED, BY_BONUS_SYMBOL, BY_RING };

    int64_t bonusWinCredit = 0;  // the part of `winCredit` that the covered reels win
    int bonusSymbol = -1;        // of the series; -1 none
    bool extraBetOn = false;     // Elvindra: rings do all that wilds do, and stand for the bonus symbol

    // Found by ProcessGameResult.
    std::vector<LineWin> listWin;  // by line, then the free-spin symbols without one
    int paylineMask = 0;           // cells of all wins
    int ringMask = 0;              // cells of the rings, while the extra bet is on
    int bonusScore = 0;  // what each line wins on the covered reels, in bets per line; 0: none covered
    int onSreel = 0;     // suspense: 1 from the fourth reel on, 2 on the last one

    bool IsRing(int cell) const { return ringMask >> cell & 1; }
    int GetFreeSymbolCountInReel(int reel) const;
    Expansion FindBonusSymbolInReel(int reel) const;  // how it is covered
    int GetExpandMask() const;                        // a bit for each covered reel
    bool IsExpandSymbol(int cell) const;              // it changes when its reel is covered
    int64_t GetWinCreditOnly() const { return winCredit - bonusWinCredit; }
};

// In what the titles' rules differ.
struct ExpandingRule {
    bool wildsPayAlone = true;       // three or more leading ones, when they are worth more than the run
    bool freespinSymbolsPay = true;  // besides the free spins
};

// `bet` is the bet per line.
void FindExpandingWins(const SlotTables& tables, int64_t bet, const ExpandingRule& rule,
                       CExpandingResult& result);
inline void ProcessGameResult(const SlotTables& tables, int64_t bet, CExpandingResult& result) {
    FindExpandingWins(tables, bet, {}, result);
}

// One record of a spin answer.
void ReadResult(std::span<const int64_t> values, CExpandingResult& result);
void WriteResult(const CExpandingResult& result, std::vector<int64_t>& values);
