#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of Hulvane. Nothing runs along lines: a symbol of the first reel wins when it stands on the next
// ones too, anywhere, and pays for each way to go through its cells. Wilds feed a gauge, which wins jackpots.

constexpr int kHulvaneLines = 100;  // the total bet, in bets of which a way pays so many
constexpr SlotTableFormat kHulvaneTables{.scores = "symbol", .lines = kHulvaneLines, .hasPaylines = false};

inline namespace GAME_HULVANE {

struct CHulvaneResult : SlotScreen {
    static constexpr int kValues = 20;
    static constexpr int JACKPOT_MEGA = 1, JACKPOT_MINOR = 2, JACKPOT_MAJOR = 3, JACKPOT_GRAND = 4;
    static constexpr int kWild = 0, kFreespinSymbol = 1;
    static constexpr int kFullGage = 100;

    int gageValue = 0;    // after this screen
    int jackpotMode = 0;  // the jackpot that it wins, 0 for none

    // Found by ProcessGameResult.
    std::vector<LineWin> listWin;  // one for each symbol that won, with all its cells
    int paylineMask = 0;           // cells of all wins
    int wildCount = 0;
    int freespinSymbolMask = 0;  // reels from the first on that show a free-spin symbol
    int specialSymbolMask = 0;   // the same, where a wild counts as one
};

}  // namespace GAME_HULVANE

void ProcessGameResult(const SlotTables& tables, int64_t bet, CHulvaneResult& result);

// One record of a spin answer.
void ReadResult(std::span<const int64_t> values, CHulvaneResult& result);
void WriteResult(const CHulvaneResult& result, std::vector<int64_t>& values);
