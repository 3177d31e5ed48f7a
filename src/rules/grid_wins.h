#pragma once

#include <cstdint>
#include <vector>

#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// What the titles on a 3 x 3 grid share. Its cells are numbered row by row. A symbol wins when it stands in
// every column, and again when it stands in every row; how much depends on how many of it there are. Jackpot
// symbols, whose types each title names, count wherever they stand. Every other type but that of the
// free-spin symbol is an ordinary symbol.

constexpr int kGridCells = 9;
constexpr int kGridLines = 30;  // the total bet, in bets per line
constexpr SlotTableFormat kGridTables{.scores = "symbol",
                                      .isNumbered = false,
                                      .firstScore = 3,
                                      .lastScore = 9,
                                      .lines = kGridLines,
                                      .hasPaylines = false};

struct GridWin {
    std::vector<int> winSymbols;  // cells
    int winSymbol = -1;
    int64_t winCredit = 0;

    int GetWinSlotMask() const;
};

struct GridScreen : SlotScreen {
    // Which pool is won: by nine, five, six, seven or eight jackpot symbols.
    static constexpr int JACKPOT = 1, JACKPOT5 = 2, JACKPOT6 = 3, JACKPOT7 = 4, JACKPOT8 = 5;

    std::vector<GridWin> listWin;
    int paylineMask = 0;  // cells of all wins
    int jackpotMode = 0;  // 0: none

    bool IsGreateWin() const {
        return jackpotMode == JACKPOT || jackpotMode == JACKPOT7 || jackpotMode == JACKPOT8;
    }
};

int CountJackpotSymbols(const SlotTables& tables, TypeTest isJackpot, const GridScreen& screen);
int FindJackpotMode(int jackpotSymbols);

// Fills `listWin` and `paylineMask`. What the screen won besides the symbols in its rows and columns is the
// jackpot's.
void FindGridWins(const SlotTables& tables, TypeTest isJackpot, int64_t bet, GridScreen& screen);
