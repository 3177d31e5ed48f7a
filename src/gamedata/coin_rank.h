#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"
#include "net/avatar_code.h"

// A player in the ranking by coins or by jackpots.
struct CCoinRank {
    bool guest = true;
    std::string userId;
    int64_t gameKey = -1;
    int64_t coin = 0;
    int avatar = 0;
    std::string name;  // Anna S.
    int ranking = -1;
    int gamecode = 0;  // of a jackpot
    int betindex = 0;

    static const RecordType kRecord;

    void Validate();
    bool IsGuest() const { return userId.empty() || userId.find('g') != userId.npos; }
    AvatarCode GetAvatar() const { return {avatar}; }
};

struct CCoinRankResult {
    std::vector<CCoinRank> result;
    CCoinRank myRanking;
    std::string dailyJackpot;  // a CDailyJackpotUserInfo in Base64

    static const RecordType kRecord;
};

// Who has won the day's highest jackpot.
struct CDailyJackpotUserInfo {
    std::string uid;
    int64_t gk = 0;
    int64_t cn = 0;  // coins
    int av = 0;      // avatar code
    std::string nm;  // Anna S.
    int gc = 0;
    int bi = 0;  // bet index

    static const RecordType kRecord;

    bool IsGuest() const { return uid.empty() || uid.find('g') != uid.npos; }
};
