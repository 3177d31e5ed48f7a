/*
 * Ties the keys of the server's profile answer to the members of CUserProfile;
 * CUserData::InitFromProfile then copies the level, VIP and vault values from the filled profile.
 */
#include "net/user_profile.h"

// The quoted keys are the server's spelling, upper and lower case included. Renaming a member is
// harmless as long as its key here stays the same.
const RecordType CUserProfile::kRecord{"CUserProfile",
                                       {{"avatar", &CUserProfile::avatar},
                                        {"area", &CUserProfile::area},
                                        {"friend_view", &CUserProfile::friend_view},
                                        {"uLP", &CUserProfile::uLP},
                                        {"ulevel", &CUserProfile::ulevel},
                                        {"uexp", &CUserProfile::uexp},
                                        {"uvip_idx", &CUserProfile::uvip_idx},
                                        {"uvip_exp", &CUserProfile::uvip_exp},
                                        {"dailyinfo", &CUserProfile::dailyinfo},
                                        {"uLPexp", &CUserProfile::uLPexp},
                                        {"cscount", &CUserProfile::cscount},
                                        {"cashp", &CUserProfile::cashp},
                                        {"vaulttype", &CUserProfile::vaulttype}}};
