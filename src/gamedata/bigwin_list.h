#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// A row of the feed: somebody's big win, the top player or the richest one.
struct CBigwinLog {
    static constexpr int TYPE_BIGWIN = 0, TYPE_TOP_PLAYER = 1, TYPE_RICHEST = 2;

    std::string userId;
    std::string name;  // Anna S.
    int64_t tb = 0;    // total bet
    int64_t tw = 0;    // total win
    int gc = 0;
    int64_t bid = 0;  // the row's id; they count up
    int tp = TYPE_BIGWIN;

    static const RecordType kRecord;
};

struct CBigwinList {
    int64_t bigwinId = -1;  // the newest row's id, for an answer without rows
    int ntcSerial = 0;      // of the newest live notice
    std::vector<CBigwinLog> listBigwin;

    static const RecordType kRecord;

    int64_t GetLastBigwinId() const;
};

// Somebody who has congratulated the player.
struct CBigwinCong {
    std::string uId;
    int64_t bid = 0;         // for this row
    std::string mId, mName;  // Only a developer's log shows these.

    static const RecordType kRecord;
};

struct CBigwinCongList {
    std::vector<CBigwinCong> listResult;

    static const RecordType kRecord;
};
