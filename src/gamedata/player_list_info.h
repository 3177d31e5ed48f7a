#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// Somebody who plays a game right now.
struct CPlayerListInfo {
    std::string userId;
    std::string name;
    int64_t gk = 0;
    int gc = 0;

    static const RecordType kRecord;
};

struct CPlayerListResult {
    std::vector<CPlayerListInfo> listUsers;

    static const RecordType kRecord;
};
