#pragma once

#include "rules/three_reel_rules.h"

// The rules of Mirtago: the rows of the pay table are tried in turn. Multipliers are wild.

constexpr SlotTableFormat kMirtagoTables{.scores = "symbol",
                                         .firstScore = 1,  // in place of pays the symbol's groups, by kind
                                         .lastScore = 3,
                                         .furtherValues = 1,
                                         .lines = 1,
                                         .hasPaylines = false,
                                         .payRows = PayRowFormat::Needs,
                                         .keepsCase = true};

inline namespace GAME_MIRTAGO {

struct CMirtagoResult : ThreeReelScreen {
    static constexpr int kValues = 7;
    static constexpr int kFirstMultiplier = 7;

    static bool IsMultiplier(int symbol) { return symbol >= kFirstMultiplier; }
    bool IsJackpot() const { return rowNumber == 0; }
    bool IsMultySymbolWin() const {
        return (rowNumber >= 0 && rowNumber <= 2) || (rowNumber >= 13 && rowNumber <= 19);
    }
};

}  // namespace GAME_MIRTAGO

void ProcessGameResult(const SlotTables& tables, int64_t bet, CMirtagoResult& result);

// One record of a spin answer.
void ReadResult(std::span<const int64_t> values, CMirtagoResult& result);
void WriteResult(const CMirtagoResult& result, std::vector<int64_t>& values);
