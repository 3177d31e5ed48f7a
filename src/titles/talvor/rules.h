#pragma once

#include "rules/three_reel_rules.h"

// The rules of Talvor: the rows of the pay table are tried in turn, each for one symbol or for a group of
// them. A prize wheel stands beside the reels; its symbol comes with each answer.

constexpr SlotTableFormat kTalvorTables{.scores = "symbol",
                                        .partner = SymbolPartner::Group,
                                        .firstScore = 1,  // The symbols' rows hold no pays.
                                        .lastScore = 0,
                                        .furtherValues = 1,
                                        .lines = 4,
                                        .hasPaylines = false,
                                        .payRows = PayRowFormat::Ordered,
                                        .keepsCase = true};

inline namespace GAME_TALVOR {

struct CTalvorResult : ThreeReelScreen {
    static constexpr int kValues = 9;
    static constexpr int kCherry = 0, kSeven = 4, kTalvor = 5;
    static constexpr int kFirstWheelClass = 6;  // from this row number on the wheel's symbol counts

    int wheelSymbol = -1;
    bool jackpot = false;

    static bool IsSeven(int symbol) { return symbol == kSeven || symbol == kTalvor; }
    bool IsSpecialWin() const { return jackpot || rowNumber >= kFirstWheelClass; }
    int GetBonusSymbol() const { return rowNumber >= kFirstWheelClass ? wheelSymbol : -1; }
};

}  // namespace GAME_TALVOR

void ProcessGameResult(const SlotTables& tables, int64_t bet, CTalvorResult& result);

// One record of a spin answer.
void ReadResult(std::span<const int64_t> values, CTalvorResult& result);
void WriteResult(const CTalvorResult& result, std::vector<int64_t>& values);
