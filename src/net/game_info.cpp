/*
 * Describes two server records as tables that pair each name in the answer with the member it
 * belongs to. There is no logic here, only the two definitions.
 */
#include "net/game_info.h"

// The quoted names are the server's and must match its spelling, capitals included, as in "uLP"
// beside "ucredit". A member can be renamed freely as long as its text stays.
const RecordType CGameInfo::kRecord{"CGameInfo",
                                    {{"idx", &CGameInfo::idx},
                                     {"ucredit", &CGameInfo::ucredit},
                                     {"dailyinfo", &CGameInfo::dailyinfo},
                                     {"pdcredit", &CGameInfo::pdcredit},
                                     {"rtcredit", &CGameInfo::rtcredit},
                                     {"username", &CGameInfo::username},
                                     {"whucnt", &CGameInfo::whucnt},
                                     {"uLP", &CGameInfo::uLP},
                                     {"uvip_idx", &CGameInfo::uvip_idx},
                                     {"uvip_exp", &CGameInfo::uvip_exp},
                                     {"vault_credit", &CGameInfo::vault_credit},
                                     {"vaulttype", &CGameInfo::vaulttype},
                                     {"vault_date_diff", &CGameInfo::vault_date_diff},
                                     {"vaultbuycount", &CGameInfo::vaultbuycount}}};

// The envelope of the answer: ret and msg tell the outcome, and the game's data sits one level
// down under "cginfo".
const RecordType CGameInfoResult::kRecord{
    "CGameInfoResult",
    {{"ret", &CGameInfoResult::ret}, {"msg", &CGameInfoResult::msg}, {"cginfo", &CGameInfoResult::cginfo}}};
