#pragma once

#include <cstdint>
#include <string>

#include "base/record.h"

// The player's record of the vault, as the server answers it. Only the last two values are used.
struct CGameInfo {
    int64_t idx = -1;
    int64_t ucredit = 0;
    std::string dailyinfo;
    int64_t pdcredit = 0;
    int64_t rtcredit = 0;
    std::string username;
    int whucnt = 0;
    int64_t uLP = 0;
    int uvip_idx = 1;
    int64_t uvip_exp = 0;
    int64_t vault_credit = 0;
    int vaulttype = 0;
    int vault_date_diff = -1;  // seconds until the free unlock; -1 unknown
    int vaultbuycount = 0;     // paid unlocks in the current period

    static const RecordType kRecord;
};

struct CGameInfoResult {
    int ret = 0;
    std::string msg;
    CGameInfo cginfo;

    static const RecordType kRecord;
};
