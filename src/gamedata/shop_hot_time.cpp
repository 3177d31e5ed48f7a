/*
 * Names the fields by which hot time offers and super deals are read, and decides whether an
 * offer's window is open. The window's limits are relative to the moment of receipt, so they are
 * compared with the seconds passed since then.
 */
#include "gamedata/shop_hot_time.h"

#include "base/format.h"

const RecordType CShopHotTimeInfo::kRecord{"CShopHotTimeInfo",
                                           {{"hottime", &CShopHotTimeInfo::hottime},
                                            {"bonus", &CShopHotTimeInfo::bonus},
                                            {"htype", &CShopHotTimeInfo::htype},
                                            {"itemcode", &CShopHotTimeInfo::itemcode},
                                            {"timeStart", &CShopHotTimeInfo::timeStart},
                                            {"timeEnd", &CShopHotTimeInfo::timeEnd},
                                            {"enabled", &CShopHotTimeInfo::enabled}}};

const RecordType CShopHotTimeResult::kRecord{"CShopHotTimeResult",
                                             {{"hottimeList", &CShopHotTimeResult::hottimeList},
                                              {"sd1", &CShopHotTimeResult::sd1},
                                              {"sd2", &CShopHotTimeResult::sd2},
                                              {"sdtime1", &CShopHotTimeResult::sdtime1},
                                              {"sdtime2", &CShopHotTimeResult::sdtime2}}};

bool CShopHotTimeInfo::IsTimeEnabled() const {
    float passed = mReceived.GetSecond();
    // With timeStart -30 and timeEnd 600 the window is open from 30 to 600 seconds after receipt,
    // both ends included. An offer without a length or with a bonus below 1 is never open.
    return hottime >= 1 && bonus >= 1 && passed + float(timeStart) >= 0 && float(timeEnd) - passed >= 0;
}

std::string CShopHotTimeInfo::GetTimeLength2() const {
    // Minutes are cut to whole ones: 1200 gives 20 MINS, 90 gives 1 MINS, and 59 stays 59 SECS.
    return hottime >= 60 ? Format("{0} MINS", hottime / 60) : Format("{0} SECS", hottime);
}
