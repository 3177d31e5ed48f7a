/*
 * Names the JSON fields from which the rows of a wheel's result are filled.
 */
#include "gamedata/wheel_result.h"

// totalbonus is left out here, so a row read this way keeps it at 0, and GetStatusBonus holds only
// once it has been set.
const RecordType CUserFreeCoinInfo::kRecord{"CUserFreeCoinInfo",
                                            {{"resultIdx", &CUserFreeCoinInfo::resultIdx},
                                             {"spinbonus", &CUserFreeCoinInfo::spinbonus},
                                             {"levelbonus", &CUserFreeCoinInfo::levelbonus},
                                             {"friendbonus", &CUserFreeCoinInfo::friendbonus},
                                             {"subtotal", &CUserFreeCoinInfo::subtotal},
                                             {"statusBonusPercent", &CUserFreeCoinInfo::statusBonusPercent},
                                             {"multi", &CUserFreeCoinInfo::multi}}};

const RecordType CWheelResult::kRecord{"CWheelResult", {{"ufblist", &CWheelResult::ufblist}}};
