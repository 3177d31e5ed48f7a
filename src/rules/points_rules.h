#pragma once

#include "rules/classic_rules.h"

// The rules of Vossel and Carvello: 25 lines, paid from the left for three or more, with wilds. Jackpot
// symbols count wherever they stand: each is worth one to three points, and five points or more win a
// jackpot. Three free-spin symbols anywhere let the player choose a series of free spins.

constexpr int kPointsLines = 25;
constexpr SlotTableFormat kPointsTables{.lines = kPointsLines};

// The series to choose from, by their scale from 1: the fewer the games, the more their wins count.
constexpr int kChosenGames[] = {28, 14, 9};

struct PointsScreen : ClassicScreen {
    // The pictures rely on these rows of the symbol table.
    static constexpr int kSymbols = 13, kFreespinSymbol = 0, kFirstJackpotSymbol = 9, kLastJackpotSymbol = 11;
    static constexpr int JACKPOT = 1, JACKPOT5 = 2, JACKPOT6 = 3, JACKPOT7 = 4, JACKPOT8 = 5;

    static bool HasJackpotPicture(int symbol) {
        return symbol >= kFirstJackpotSymbol && symbol <= kLastJackpotSymbol;
    }
    bool IsGreateWin() const { return jackpotMode == JACKPOT || jackpotMode >= JACKPOT7; }
    // Gives the points that a jackpot stands for, from 5 to 9.
    static int GetJackpotCount(int mode) { return mode == JACKPOT ? 9 : mode - JACKPOT5 + 5; }

    // Found by ProcessGameResult.
    int jackpotMode = 0;   // This pool is won; 0 is none.
    int jackpotCells = 0;  // These cells show a jackpot symbol.
    int jackpotReels = 0;  // These reels do.
    int hopefulCells = 0;  // These show a free-spin symbol that lands while it can still win.
};

void ProcessGameResult(const SlotTables& tables, int64_t bet, PointsScreen& result);
