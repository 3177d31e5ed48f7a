#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// What the game server knows of a friend on the social network.
struct CGameFriendInfo {
    std::string userid;
    int64_t ucredit = 0;  // the two parts of the credit
    int64_t pdcredit = 0;
    int ulevel = 0;

    static const RecordType kRecord;
};

struct CUserInfoResult {
    std::vector<CGameFriendInfo> friendInfo;

    static const RecordType kRecord;
};

// Players of a list: who has been asked today, or who may become a friend.
struct CGiftSendInfo {
    std::string userid;
    std::string username;
    int ulevel = 0;

    static const RecordType kRecord;
};

struct CGiftSendList {
    std::vector<CGiftSendInfo> usermlist;

    static const RecordType kRecord;
};
