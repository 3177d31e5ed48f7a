#pragma once

#include <cstdint>
#include <string>

#include "base/record.h"
#include "base/server_timer.h"
#include "net/avatar_code.h"

struct CPurchaseResult;

// The timed VIP pass ("VIP plan") of a player.
struct CUserVipInfo {
    int64_t idx = 0;
    int64_t gameKey = 0;
    int level = 0;
    std::string regdate;
    std::string expiredate;
    int rtime = 0;  // seconds left when the answer came
    int ttime = 0;  // whole length in minutes; 0: no pass

    static const RecordType kRecord;
};

// A player's VIP card, as the server answers it: the own one, or somebody else's.
struct CLoadVipResult {
    int ret = 0;  // an answer without it counts as a success
    std::string msg;
    int64_t gameKey = 0;
    CUserVipInfo vipInfo;
    std::string userId;
    std::string userName;  // as the server keeps it
    int level = 0;
    int medal = 0;
    int64_t coin = 0;
    int avatar = 0;
    int needRuby = 0;
    int vipLevel = 1;

    static const RecordType kRecord;

    void CatchTime();  // the pass runs down from here
    bool CheckNewVip() const { return GetRemainedTime() > 0; }
    float GetRemainedTime() const;     // of the pass, in whole seconds; 0 without one
    float GetRemainedTimePer() const;  // its part that is left

    std::string GetDisplayName() const;  // Anna S.
    int GetVipLevel() const { return vipLevel; }
    AvatarCode GetAvatar() const { return {avatar}; }

    void RefreshUserMembership(const CPurchaseResult& purchase);  // a pass came with it

  private:
    ServerTimer mPass;
};
