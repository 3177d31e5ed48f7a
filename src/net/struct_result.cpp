/*
 * Ties the keys of the server's static tables to the fields that hold them. Each row type has its
 * own list of keys, and the last record gathers the four tables, so that CStructManager can map a
 * whole answer in one step. A key here must match the server's spelling, whereas the field beside
 * it may be renamed freely, as the two are joined only by their pair.
 */
#include "net/struct_result.h"

// The rows of "struct_vip". Level and experience come in separate columns, and idx is a column of
// its own beside vip_level, so a row's idx shouldn't be taken for its level.
const RecordType CStructVIP::kRecord{"CStructVIP",
                                     {{"idx", &CStructVIP::idx},
                                      {"vip_level", &CStructVIP::vip_level},
                                      {"vip_add_exp", &CStructVIP::vip_add_exp},
                                      {"vip_total_exp", &CStructVIP::vip_total_exp},
                                      {"coupon_idx", &CStructVIP::coupon_idx},
                                      {"coupon_count", &CStructVIP::coupon_count},
                                      {"statusup_bonus", &CStructVIP::statusup_bonus},
                                      {"extra_coins", &CStructVIP::extra_coins},
                                      {"loyalty_bonus", &CStructVIP::loyalty_bonus},
                                      {"freecoins_bonus", &CStructVIP::freecoins_bonus}}};

// FindLevel searches these rows by ulevel, not by idx or position. GetLevelReward takes its coins
// from reward_count1 without looking at reward_type1, so a change to what that column counts would
// change the sums of GetLevelRewards too.
const RecordType CStructLevel::kRecord{"CStructLevel",
                                       {{"idx", &CStructLevel::idx},
                                        {"ulevel", &CStructLevel::ulevel},
                                        {"add_exp", &CStructLevel::add_exp},
                                        {"total_exp", &CStructLevel::total_exp},
                                        {"max_bet", &CStructLevel::max_bet},
                                        {"reward_type1", &CStructLevel::reward_type1},
                                        {"reward_count1", &CStructLevel::reward_count1},
                                        {"reward_type2", &CStructLevel::reward_type2},
                                        {"reward_count2", &CStructLevel::reward_count2}}};

// Rows of a table separate from the games, with gamecode as the column both have. The key
// "gamestatus" also occurs in both, but each is read into its own row type, so one doesn't
// overwrite the other.
const RecordType CStructGameUnlock::kRecord{"CStructGameUnlock",
                                            {{"idx", &CStructGameUnlock::idx},
                                             {"gamecode", &CStructGameUnlock::gamecode},
                                             {"lock_level", &CStructGameUnlock::lock_level},
                                             {"gamesort", &CStructGameUnlock::gamesort},
                                             {"gamestatus", &CStructGameUnlock::gamestatus},
                                             {"itemcode", &CStructGameUnlock::itemcode},
                                             {"item_maxbet_idx", &CStructGameUnlock::item_maxbet_idx},
                                             {"item_maxbet_txt", &CStructGameUnlock::item_maxbet_txt},
                                             {"tagnum", &CStructGameUnlock::tagnum}}};

// FindGame searches these rows by gamecode, so that column has to be filled for a game to be
// found; idx plays no part in it.
const RecordType CStructGame::kRecord{"CStructGame",
                                      {{"idx", &CStructGame::idx},
                                       {"gamecode", &CStructGame::gamecode},
                                       {"reelcode", &CStructGame::reelcode},
                                       {"servergroup", &CStructGame::servergroup},
                                       {"resurl", &CStructGame::resurl},
                                       {"gamestatus", &CStructGame::gamestatus},
                                       {"playcount", &CStructGame::playcount},
                                       {"gameurl", &CStructGame::gameurl},
                                       {"reelcount", &CStructGame::reelcount},
                                       {"gamename", &CStructGame::gamename},
                                       {"popular", &CStructGame::popular},
                                       {"newslot", &CStructGame::newslot},
                                       {"sell_coin", &CStructGame::sell_coin}}};

// The whole answer, with one vector of rows for each table. LoadStruct doesn't judge by "ret" but
// by struct_game: if that key's rows are missing or empty, the load fails even when the other
// tables have arrived. It stands after the row records, which are set up before it because statics
// of one source file are initialised in the order of their definitions.
const RecordType CStructResult::kRecord{"CStructResult",
                                        {{"ret", &CStructResult::ret},
                                         {"msg", &CStructResult::msg},
                                         {"struct_vip", &CStructResult::struct_vip},
                                         {"struct_level", &CStructResult::struct_level},
                                         {"struct_gameunlock", &CStructResult::struct_gameunlock},
                                         {"struct_game", &CStructResult::struct_game}}};
