#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of Zorvel: 20 lines, paid from the left, where leading wilds may pay on their own and five of
// them are a jackpot. Three specials win free spins, which hold every further one: there only they pay, by
// their number, whenever one more is held. Three spin symbols win a turn of the wheel.

constexpr int kZorvelLines = 20;
constexpr SlotTableFormat kZorvelTables{.firstScore = 2, .lastScore = 15, .lines = kZorvelLines};

inline namespace GAME_ZORVEL {

using CZorvelWinInfo = LineWin;

struct CZorvelResult : SlotScreen {
    static constexpr int kValues = 23;
    static constexpr int JACKPOT_GRAND = 1, JACKPOT_MAJOR = 2;  // five wilds; all cells special
    static constexpr int kSpecialSymbol = 0, kWildSymbol = 1, kSpinSymbol = 2;

    int64_t bonusCredit = 0;  // of `winCredit`, what the wheel pays
    int bonusScore = 0;       // where it stops

    // Found by ProcessGameResult.
    std::vector<CZorvelWinInfo> listWin;
    int paylineMask = 0;  // cells of all wins
    int wildMask = 0;     // wilds that stand in for another symbol
    int jackpotMode = 0;  // 0: none
    int sreel = 0;        // the reels after this one stop with suspense; 0: none

    int64_t GetWinCreditOnly() const { return winCredit - bonusCredit; }
    int CountSymbol(int symbol, int reels = 5) const;  // on so many reels from the left
    bool CheckFiveKind() const;                        // a line of one plain symbol
};

}  // namespace GAME_ZORVEL

void ReadResult(std::span<const int64_t> values, CZorvelResult& result);
void WriteResult(const CZorvelResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CZorvelResult& result);
