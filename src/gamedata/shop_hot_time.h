#pragma once

#include <string>
#include <vector>

#include "base/my_time.h"
#include "base/record.h"

// An item of the shop that starts a hot time when it is bought while its window is open.
struct CShopHotTimeInfo {
    static constexpr int KIND_BRIMSEL = 3, KIND_BOARD_GAME = 4, KIND_MULTIPLIER = 5;

    int hottime = 0;  // length in seconds
    float bonus = 0;  // percent, or the multiplier of big wins
    int htype = KIND_BRIMSEL;
    int itemcode = 0;
    int timeStart = 0;  // seconds since the window opened, when received; below 0 it opens later
    int timeEnd = 0;    // seconds until it closes, when received
    int enabled = 1;

    static const RecordType kRecord;

    bool IsTimeEnabled() const;
    std::string GetTimeLength2() const;  // 20 MINS

  private:
    CMyTime mReceived;
};

struct CShopHotTimeResult {
    std::vector<CShopHotTimeInfo> hottimeList;
    int sd1 = 0;  // the super deals: on offer, and for how many seconds already
    int sd2 = 0;
    int sdtime1 = 0;
    int sdtime2 = 0;

    static const RecordType kRecord;
};
