#pragma once

#include <cstdint>
#include <string>

#include "base/record.h"
#include "net/avatar_code.h"

// The signed-in player's profile, as the server answers it.
struct CUserProfile {
    int avatar = 0;  // 0: none chosen yet
    int area = 0;
    int friend_view = 0;
    int64_t uLP = 0;  // rubies
    int ulevel = 0;
    int64_t uexp = 0;
    int uvip_idx = 0;
    int64_t uvip_exp = 0;
    std::string dailyinfo;  // 3 newcomer's bonus due, 4 welcome reward due
    float uLPexp = 0;
    int cscount = 0;
    float cashp = 0;
    int vaulttype = 0;

    static const RecordType kRecord;

    AvatarCode GetAvatar() const { return {avatar}; }

    bool CheckWelcome() const { return dailyinfo == "4"; }
    void SetWelcomeStatus2() { dailyinfo = "2"; }
};
