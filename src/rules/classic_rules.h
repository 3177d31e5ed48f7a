#pragma once

#include <functional>
#include <span>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"

// What the rules of the fruit machines share: Brasko, Hot Brasko, Hexalo, Fostrel and Wexmoor. They pay along
// lines on 5 x 3 cells, some also for a symbol that counts wherever it stands.

struct ClassicScreen : SlotScreen {
    static constexpr int kValues = 18;
    // Found by ProcessGameResult.
    std::vector<LineWin> listWin;         // by line, then of a symbol that counts anywhere
    int paylineMask = 0;                  // cells of all wins
    int risingMask = 0;                   // reels that stop with a tone, each higher than the last
    int firstSuspenseReel = kNoSuspense;  // this reel and those after it stop with suspense
};

// The record in an answer begins with the win and ends with the hot time. The symbols begin at `firstSymbol`,
// behind the mark of a free spin.
void ReadClassicScreen(std::span<const int64_t> values, int firstSymbol, ClassicScreen& screen);
// `further` stands behind the symbols.
void WriteClassicScreen(const SlotScreen& screen, int firstSymbol, std::span<const int> further,
                        std::vector<int64_t>& values);

// Most have nothing but those.
constexpr int kClassicFirstSymbol = 2;
void ReadResult(std::span<const int64_t> values, ClassicScreen& screen);
void WriteResult(const ClassicScreen& screen, std::vector<int64_t>& values);

void AddWin(ClassicScreen& screen, LineWin win);

// Looks at each line's symbols: `findRun` says what they win.
using FindRun = std::function<std::optional<LineRun>(const LineSymbols&)>;
void FindLineWins(const SlotTables& tables, int lines, std::span<const int> symbols, int64_t bet,
                  const FindRun& findRun, ClassicScreen& screen);

// Three or more of the symbol anywhere.
void FindScatterWin(const SlotTables& tables, int symbol, int64_t bet, ClassicScreen& screen);

// The cells whose symbols are of this type, in their order.
std::vector<int> FindCellsOfType(const SlotTables& tables, const SlotScreen& screen, int type);
// Once two of these cells stand, the fourth and the fifth reel wait. Gives the first that does, or
// kNoSuspense.
int FindSuspenseAfterTwo(std::span<const int> cells);

// Reels with the symbol in any row.
int FindReelsWith(const SlotScreen& screen, int symbol);
