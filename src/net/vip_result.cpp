/*
 * Reads a player's VIP card and lets its timed pass run down locally. The answer brings the
 * seconds left as a plain number, and CatchTime turns it into a timer that the remaining-time
 * methods read. CatchTime must therefore run after the card is filled and again whenever rtime or
 * ttime changes.
 */
#include "net/vip_result.h"

#include <cmath>

#include "base/player_name.h"
#include "net/purchase_result.h"

const RecordType CUserVipInfo::kRecord{"CUserVipInfo",
                                       {{"idx", &CUserVipInfo::idx},
                                        {"gameKey", &CUserVipInfo::gameKey},
                                        {"level", &CUserVipInfo::level},
                                        {"regdate", &CUserVipInfo::regdate},
                                        {"expiredate", &CUserVipInfo::expiredate},
                                        {"rtime", &CUserVipInfo::rtime},
                                        {"ttime", &CUserVipInfo::ttime}}};

// mPass has no key here, so reading an answer does not start the timer.
const RecordType CLoadVipResult::kRecord{"CLoadVipResult",
                                         {{"ret", &CLoadVipResult::ret},
                                          {"msg", &CLoadVipResult::msg},
                                          {"gameKey", &CLoadVipResult::gameKey},
                                          {"vipInfo", &CLoadVipResult::vipInfo},
                                          {"userId", &CLoadVipResult::userId},
                                          {"userName", &CLoadVipResult::userName},
                                          {"level", &CLoadVipResult::level},
                                          {"medal", &CLoadVipResult::medal},
                                          {"coin", &CLoadVipResult::coin},
                                          {"avatar", &CLoadVipResult::avatar},
                                          {"needRuby", &CLoadVipResult::needRuby},
                                          {"vipLevel", &CLoadVipResult::vipLevel}}};

void CLoadVipResult::CatchTime() {
    // ttime decides whether there is a pass at all; without one, rtime is ignored.
    mPass = vipInfo.ttime == 0 ? ServerTimer() : ServerTimer(vipInfo.rtime);
}

float CLoadVipResult::GetRemainedTime() const {
    // Rounded up, so 0.2 seconds left count as 1 and CheckNewVip stays true until the pass has
    // fully run out.
    return static_cast<float>(std::ceil(mPass.Remaining()));
}

float CLoadVipResult::GetRemainedTimePer() const {
    // ttime is in minutes and the remaining time in seconds, hence the 60. With ttime 1440 and
    // 43,200 seconds left this gives 0.5.
    return vipInfo.ttime == 0 ? 0 : GetRemainedTime() / (static_cast<float>(vipInfo.ttime) * 60);
}

std::string CLoadVipResult::GetDisplayName() const {
    return userName.empty() ? "" : CNameUtil::MakeConvertedName(userName);
}

void CLoadVipResult::RefreshUserMembership(const CPurchaseResult& purchase) {
    vipInfo.regdate = purchase.md;
    vipInfo.expiredate = purchase.med;
    vipInfo.rtime = purchase.rtime;
    vipInfo.ttime = purchase.ttime;
    // Must come last, since the timer is made from the values just copied.
    CatchTime();
}
