#pragma once

#include <array>
#include <optional>
#include <span>
#include <vector>

#include "rules/slot_tables.h"
#include "rules/stated.h"

// What most 5-reel titles share in reading a payline.

// The symbols on a payline, by reel.
using LineSymbols = std::array<int, 5>;

// None, with a line in the log, when the tables have no such payline.
std::optional<LineSymbols> ReadLine(const SlotTables& tables, int line, std::span<const int> symbols);

struct LineRun {
    int symbol = -1;
    int count = 0;
    int score = 0;            // in bets per line
    int first = 0;            // the reel that it begins on
    bool wildsAlone = false;  // its leading wilds were paid in place of the whole run
};

// A run of equal symbols from the leftmost reel on. Wilds stand in for any symbol, so leading wilds take the
// first other one; a run of nothing but wilds is a run of the wild.
LineRun FindLeftRun(const SlotTables& tables, const LineSymbols& line, TypeTest isWild = IsOneOf<WILD>);

// The run of one symbol from a reel on, with what it pays. Nothing stands in for it.
LineRun FindEqualRun(const SlotTables& tables, const LineSymbols& line, int first = 0);

// What becomes of a special symbol that stands behind nothing but wilds, too far right to void the line.
enum class BehindWilds { EndsRun, Joins };

// Whether two or more leading wilds are paid alone, where that gives more than the run. A table may have
// several wilds, so this also says whose row pays.
enum class LeadingWilds {
    NeverAlone,
    AsTheFirst,
    AsTheSecond,
    AsTheSecondIfRunPays,  // only on a line whose run pays too, and not a jackpot
};

// How a title reads a line with wilds. Every type that is neither wild nor special is an ordinary symbol.
struct WildRunRule {
    Stated<TypeTest> isWild;
    Stated<TypeTest> isSpecial;
    Stated<int> voidingReels;  // a special symbol on one of so many reels from the left voids the line
    Stated<BehindWilds> behindWilds;
    Stated<LeadingWilds> leadingWilds;
};
// None when the line pays nothing.
std::optional<LineRun> FindPaidRun(const SlotTables& tables, const LineSymbols& line,
                                   const WildRunRule& rule);
int CountLeadingWilds(const SlotTables& tables, const LineSymbols& line,
                      TypeTest isWild = IsOneOf<WILD>);  // 0 below two

// What a run pays. 0, with a line in the log, when the table has no such symbol.
int RunScore(const SlotTables& tables, const LineRun& run);

// A winning line, as the machine shows it.
struct LineWin {
    int paylineIndex = -1;
    std::vector<int> winSymbols;  // the screen indexes of the run's cells, in run order
    int score = 0;
    int winSymbol = -1;
    int64_t winCredit = 0;

    int GetWinSlotMask() const;      // a bit for each cell
    int GetWinSlotReelMask() const;  // a bit for each reel
};

// `bet` is the bet per line.
LineWin MakeLineWin(const SlotTables& tables, int line, const LineRun& run, int64_t bet);
