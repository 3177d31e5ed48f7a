#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of Ulmara: 10 lines, paid from the left for three or more equal symbols, without wilds or free
// spins. After a win the server may repeat it, sometimes multiplied.

constexpr int kUlmaraLines = 10;
constexpr SlotTableFormat kUlmaraTables{.firstScore = 3, .hasType = false, .lines = kUlmaraLines};

struct CUlmaraRepeatInfo {
    int multipler = 0;  // 0: none
    int64_t win = 0;
};

inline namespace GAME_ULMARA {

struct CUlmaraResult : SlotScreen {
    static constexpr int kValues = SlotScreenValues(15) + 1;
    int repeatStep = 0;  // how often the lit run grows before the first repeat
    std::vector<CUlmaraRepeatInfo> repeatInfo;

    // Found by ProcessGameResult.
    std::vector<LineWin> listWin;
    int paylineMask = 0;  // cells of all wins
    int highWinMask = 0;  // reels with a win of one of the two best symbols

    bool CheckHighWinMask(int reel) const { return (highWinMask >> reel & 1) != 0; }
    bool IsRepeatValid(int index) const { return index >= 0 && index < int(repeatInfo.size()); }
    bool IsRepeatMultipler(int index) const { return GetRepeatMultipler(index) > 0; }
    int GetRepeatMultipler(int index) const { return GetRepeat(index).multipler; }
    int64_t GetRepeatWinCredit(int index) const { return GetRepeat(index).win; }

  private:
    CUlmaraRepeatInfo GetRepeat(int index) const {
        return IsRepeatValid(index) ? repeatInfo[size_t(index)] : CUlmaraRepeatInfo();
    }
};

}  // namespace GAME_ULMARA

void ProcessGameResult(const SlotTables& tables, int64_t bet, CUlmaraResult& result);

// The one record of a spin answer, which is as long as there are repeats: two values for each.
void ReadResult(std::span<const int64_t> values, CUlmaraResult& result);
void WriteResult(const CUlmaraResult& result, std::vector<int64_t>& values);
