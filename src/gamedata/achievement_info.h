#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/record.h"

// The goal of one level, and what reaching it brings.
struct CAchievementReward {
    int level = 0;
    int64_t targetCount = 0;  // of hours where time is counted
    int code = 0;             // AchievementCodes::REWARD_
    int count = 0;

    static const RecordType kRecord;
};

// An achievement with its levels, or a daily mission, which has one.
struct CAchievementInfo {
    int code = 0;
    std::string name;
    std::string desc;
    std::string descMini;  // the same in several lines
    std::vector<CAchievementReward> rewards;

    static const RecordType kRecord;

    const CAchievementReward* GetReward(int level) const;
    int GetMaxLevel() const;
    void Validate();
};

struct CAchievementList {
    std::vector<CAchievementInfo> listAchievement;

    static const RecordType kRecord;

    // As it travels inside other answers. Empty when it can't be read.
    static std::vector<CAchievementInfo> Decode(std::string_view base64);
};
