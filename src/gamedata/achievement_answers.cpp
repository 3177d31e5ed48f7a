/*
 * Ties the members of the achievement and mission answers to the keys they are listed under, so
 * that an answer can be mapped onto a struct. CAchievementManager maps two of these, the load
 * answer and the report answer; the medal info and the update rows are nested inside them. The
 * keys are plain strings, so renaming a member does not rename its key.
 */
#include "gamedata/achievement_answers.h"

const RecordType CUserMedalInfo::kRecord{
    "CUserMedalInfo", {{"idx", &CUserMedalInfo::idx}, {"medalcount", &CUserMedalInfo::medalcount}}};

const RecordType CAchievementLoadResult::kRecord{
    "CAchievementLoadResult",
    {{"encodedAchievements", &CAchievementLoadResult::encodedAchievements},
     {"encodedMission", &CAchievementLoadResult::encodedMission},
     {"listUserAchievements", &CAchievementLoadResult::listUserAchievements},
     {"listUserMissions", &CAchievementLoadResult::listUserMissions},
     {"medalInfo", &CAchievementLoadResult::medalInfo},
     {"missionSerial", &CAchievementLoadResult::missionSerial},
     {"mcReward", &CAchievementLoadResult::mcReward}}};

const RecordType CAchUpdateInfo::kRecord{"CAchUpdateInfo",
                                         {{"idx", &CAchUpdateInfo::idx},
                                          {"ac", &CAchUpdateInfo::ac},
                                          {"av", &CAchUpdateInfo::av},
                                          {"ms", &CAchUpdateInfo::ms}}};

// Both lists share one row type, though the manager passes an achievement's av to Confirm and adds
// a mission's to its count.
const RecordType CUpdateUserAchievementResult::kRecord{
    "CUpdateUserAchievementResult",
    {{"missionSerial", &CUpdateUserAchievementResult::missionSerial},
     {"listUpdateInfo", &CUpdateUserAchievementResult::listUpdateInfo},
     {"listMSUpdateInfo", &CUpdateUserAchievementResult::listMSUpdateInfo}}};
