/*
 * Pairs the field names of the server's answers with the members they fill, so that
 * ServerAnswer::Map() can build the structs.
 */
#include "gamedata/friend_records.h"

const RecordType CGameFriendInfo::kRecord{"CGameFriendInfo",
                                          {{"userid", &CGameFriendInfo::userid},
                                           {"ucredit", &CGameFriendInfo::ucredit},
                                           {"pdcredit", &CGameFriendInfo::pdcredit},
                                           {"ulevel", &CGameFriendInfo::ulevel}}};

// The entries of friendInfo are records themselves and are read by the table above, so a new field
// of a friend belongs there.
const RecordType CUserInfoResult::kRecord{"CUserInfoResult", {{"friendInfo", &CUserInfoResult::friendInfo}}};

const RecordType CGiftSendInfo::kRecord{"CGiftSendInfo",
                                        {{"userid", &CGiftSendInfo::userid},
                                         {"username", &CGiftSendInfo::username},
                                         {"ulevel", &CGiftSendInfo::ulevel}}};

const RecordType CGiftSendList::kRecord{"CGiftSendList", {{"usermlist", &CGiftSendList::usermlist}}};
