#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "gamedata/progress_row.h"

// What the server answers about achievements and missions.
struct CUserMedalInfo {
    int idx = -1;
    int medalcount = 0;

    static const RecordType kRecord;
};

struct CAchievementLoadResult {
    std::string encodedAchievements;  // a CAchievementList each
    std::string encodedMission;
    std::vector<CUserAchievement> listUserAchievements;
    std::vector<CUserDailyMission> listUserMissions;
    CUserMedalInfo medalInfo;
    int missionSerial = 0;
    int mcReward = 0;  // not 0: the reward for all of today's missions is taken

    static const RecordType kRecord;
};

// A row's part of the answer to a report.
struct CAchUpdateInfo {
    int idx = -1;
    int ac = 0;
    int64_t av = 0;  // accepted
    int ms = 0;      // a mission's set

    static const RecordType kRecord;
};

struct CUpdateUserAchievementResult {
    int missionSerial = -1;  // -1: as before
    std::vector<CAchUpdateInfo> listUpdateInfo;
    std::vector<CAchUpdateInfo> listMSUpdateInfo;

    static const RecordType kRecord;
};
