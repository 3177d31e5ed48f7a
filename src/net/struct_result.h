/*
 * Plain rows for the server's static tables, and one result that carries the four lists with a
 * return code and a message. Each of these types declares a kRecord, the table that ties the
 * answer's keys to its members, so a new field needs an entry there too. The rows start with idx
 * at -1, so an unfilled row does not look like index 0.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// The server's static tables, as it answers them. The game reads the levels and the games.
struct CStructVIP {
    int idx = -1;
    std::string vip_level;
    int vip_add_exp = 0;
    int vip_total_exp = 0;
    int coupon_idx = 0;
    int coupon_count = 0;
    int statusup_bonus = 0;
    float extra_coins = 0;
    int loyalty_bonus = 0;
    float freecoins_bonus = 0;

    static const RecordType kRecord;
};

// CUserData::ValidateExpInfo reads two neighbouring rows: total_exp of the player's level becomes
// startExp, that of the level above becomes endExp. Without a row above, both become 0.
struct CStructLevel {
    int idx = -1;
    int ulevel = 0;
    int64_t add_exp = 0;
    int64_t total_exp = 0;  // where the level starts
    int max_bet = 0;
    int reward_type1 = 0;
    int reward_count1 = 0;  // coins for reaching it
    int reward_type2 = 0;
    int reward_count2 = 0;

    static const RecordType kRecord;
};

struct CStructGameUnlock {
    int idx = -1;
    int gamecode = 0;
    int lock_level = 0;
    int gamesort = 0;
    int gamestatus = 0;
    int itemcode = 0;
    int item_maxbet_idx = 0;
    std::string item_maxbet_txt;
    int tagnum = 0;

    static const RecordType kRecord;
};

struct CStructGame {
    int idx = -1;
    int gamecode = 0;
    int reelcode = 0;
    int servergroup = 0;
    std::string resurl;
    int gamestatus = 0;
    int playcount = 0;
    std::string gameurl;
    int reelcount = 0;
    std::string gamename;  // the title's name, and its bundle's
    int64_t popular = 0;
    int newslot = 0;
    int64_t sell_coin = 0;

    static const RecordType kRecord;
};

struct CStructResult {
    int ret = 0;
    std::string msg;
    std::vector<CStructVIP> struct_vip;
    std::vector<CStructLevel> struct_level;
    std::vector<CStructGameUnlock> struct_gameunlock;
    std::vector<CStructGame> struct_game;

    static const RecordType kRecord;
};
