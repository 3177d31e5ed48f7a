/*
 * Ties the JSON keys of the player list to the fields; the rows sit under "listUsers", and each
 * key equals its field's name.
 */
#include "gamedata/player_list_info.h"

const RecordType CPlayerListInfo::kRecord{"CPlayerListInfo",
                                          {{"userId", &CPlayerListInfo::userId},
                                           {"name", &CPlayerListInfo::name},
                                           {"gk", &CPlayerListInfo::gk},
                                           {"gc", &CPlayerListInfo::gc}}};

const RecordType CPlayerListResult::kRecord{"CPlayerListResult",
                                            {{"listUsers", &CPlayerListResult::listUsers}}};
