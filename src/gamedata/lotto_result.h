#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "gamedata/lotto_numbers.h"

inline namespace GAMEDATA {

// One of the player's tickets for the current draw.
struct CLottoNumber : LottoNumbers {
    int lottoIndex = 0;  // 0 the free daily ticket, 1 and 2 paid with rubies

    static const RecordType kRecord;
};

// Somebody who has won.
struct CLottoWinnerInfo : LottoNumbers {
    int lottoSerial = 0;
    int lottoTime = 0;
    int rank = 0;
    int64_t win = 0;
    int avatar = 0;
    std::string userId;
    std::string userName;  // Anna S.
    int64_t gameKey = -1;

    static const RecordType kRecord;

    bool IsGuest() const { return userId.empty() || userId.find('g') != userId.npos; }
    bool IsMale() const { return avatar % 2 != 0; }
    LottoDate GetDate() const { return {lottoTime}; }
    std::string GetMonthString() const;  // JAN
    std::string GetDayString() const;    // 1st
};

}  // namespace GAMEDATA

// A prize of the player's that waits to be claimed.
struct CLottoReward : LottoNumbers {
    int lottoSerial = 0;
    int rank = 0;
    int64_t reward = 0;

    static const RecordType kRecord;
};

inline namespace GAMEDATA {

// The lottery as the server answers it.
struct CLottoResult {
    int lottoSerial = 0;  // of the current draw; they count up
    int lottoTime = 0;
    int prevNum1 = 0;  // the previous draw's numbers
    int prevNum2 = 0;
    int prevNum3 = 0;
    int prevNum4 = 0;
    int prevNum5 = 0;
    int prevNum6 = 0;
    std::vector<CLottoNumber> result;  // the player's tickets
    std::vector<CLottoWinnerInfo> winner;
    std::vector<CLottoReward> reward;

    static const RecordType kRecord;

    std::array<int, 5> PreviousNumbers() const { return {prevNum1, prevNum2, prevNum3, prevNum4, prevNum5}; }
    std::optional<std::array<int, 5>> DrawnNumbers(int serial) const;  // none for a draw too long ago
    bool CheckLottoReward() const;
    const CLottoWinnerInfo* GetPrevWinnerInfo() const;  // of the previous draw
    int GetNextLottoIndex() const;                      // of the next ticket; above 2 there is none
};

}  // namespace GAMEDATA
