/*
 * Tables that tie JSON names to the fields of the check-in records.
 */
#include "gamedata/checkin_info.h"

// fb_count isn't listed, as RequestDayCheckin fills it through GetAmount.
const RecordType CUserDailyBonus::kRecord{
    "CUserDailyBonus", {{"fb_idx", &CUserDailyBonus::fb_idx}, {"fb_type", &CUserDailyBonus::fb_type}}};

const RecordType CCheckinInfo::kRecord{"CCheckinInfo", {{"userDailyinfo", &CCheckinInfo::userDailyinfo}}};
