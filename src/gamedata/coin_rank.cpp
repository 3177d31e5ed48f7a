/*
 * Ties JSON names to the fields of the ranking rows, the whole ranking and the jackpot winner, and
 * puts a row in order once it has been read. The winner takes two steps: the ranking holds him as
 * Base64 text, which has to be decoded before it can be read with his own table.
 */
#include "gamedata/coin_rank.h"

#include "base/player_name.h"

const RecordType CCoinRank::kRecord{"CCoinRank",
                                    {{"guest", &CCoinRank::guest},
                                     {"userId", &CCoinRank::userId},
                                     {"gameKey", &CCoinRank::gameKey},
                                     {"coin", &CCoinRank::coin},
                                     {"avatar", &CCoinRank::avatar},
                                     {"name", &CCoinRank::name},
                                     {"ranking", &CCoinRank::ranking},
                                     {"gamecode", &CCoinRank::gamecode},
                                     {"betindex", &CCoinRank::betindex}}};

const RecordType CCoinRankResult::kRecord{"CCoinRankResult",
                                          {{"result", &CCoinRankResult::result},
                                           {"myRanking", &CCoinRankResult::myRanking},
                                           {"dailyJackpot", &CCoinRankResult::dailyJackpot}}};

// The members carry the short JSON names themselves, so each pair here has to stay the same on
// both sides.
const RecordType CDailyJackpotUserInfo::kRecord{"CDailyJackpotUserInfo",
                                                {{"uid", &CDailyJackpotUserInfo::uid},
                                                 {"gk", &CDailyJackpotUserInfo::gk},
                                                 {"cn", &CDailyJackpotUserInfo::cn},
                                                 {"av", &CDailyJackpotUserInfo::av},
                                                 {"nm", &CDailyJackpotUserInfo::nm},
                                                 {"gc", &CDailyJackpotUserInfo::gc},
                                                 {"bi", &CDailyJackpotUserInfo::bi}}};

// Works on the row in place, so it needs userId and name to be filled already.
void CCoinRank::Validate() {
    if (!name.empty()) name = CNameUtil::MakeConvertedName(name);
    // Can set the flag but never takes it back: "g123" or an empty id makes a guest, while "123"
    // leaves the flag as it was read, which is true by default. IsGuest goes by the id and doesn't
    // look at this flag.
    if (userId.empty() || userId.find_first_not_of("0123456789") != userId.npos) guest = true;
}
