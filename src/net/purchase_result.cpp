/*
 * Maps the server's answer to a purchase onto fields by key, and carries its VIP part over into
 * the player's data. Level and experience go straight to CUserData, while a pass goes through
 * CNewVipSystem with the whole record.
 */
#include "net/purchase_result.h"

#include "net/new_vip_system.h"
#include "net/user_data.h"

// "rc" and "lp" have no row here, so mapping alone leaves both at 0; they are read separately with
// GetAmount.
const RecordType CPurchaseResult::kRecord{"CPurchaseResult",
                                          {{"ret", &CPurchaseResult::ret},
                                           {"msg", &CPurchaseResult::msg},
                                           {"vip", &CPurchaseResult::vip},
                                           {"vipexp", &CPurchaseResult::vipexp},
                                           {"membership", &CPurchaseResult::membership},
                                           {"md", &CPurchaseResult::md},
                                           {"med", &CPurchaseResult::med},
                                           {"rtime", &CPurchaseResult::rtime},
                                           {"ttime", &CPurchaseResult::ttime}}};

void CPurchaseResult::ApplyVipValues() const {
    CUserData& user = CUserData::GetInstance();
    // -1 is the field's default and leaves the player's level as it is, but 0 counts as a level
    // and is set.
    if (vip != -1) user.SetVipLevel(vip);
    if (vipexp != -1) user.vipExp = vipexp;
    if (membership != 0) CNewVipSystem::GetInstance().RefreshUserMembership(*this);
}
