/*
 * Reads the catalogue of achievements and missions and looks up its levels. Decode turns base64
 * into JSON and that into a list, then runs Validate on every entry, so both description texts are
 * ready before the list is handed out. GetReward and GetMaxLevel only search an entry's rewards.
 */
#include "gamedata/achievement_info.h"

#include <algorithm>

#include "base/byte_util.h"
#include "base/text.h"

const RecordType CAchievementReward::kRecord{"CAchievementReward",
                                             {{"level", &CAchievementReward::level},
                                              {"targetCount", &CAchievementReward::targetCount},
                                              {"code", &CAchievementReward::code},
                                              {"count", &CAchievementReward::count}}};

const RecordType CAchievementInfo::kRecord{"CAchievementInfo",
                                           {{"code", &CAchievementInfo::code},
                                            {"name", &CAchievementInfo::name},
                                            {"desc", &CAchievementInfo::desc},
                                            {"rewards", &CAchievementInfo::rewards}}};

const RecordType CAchievementList::kRecord{"CAchievementList",
                                           {{"listAchievement", &CAchievementList::listAchievement}}};

const CAchievementReward* CAchievementInfo::GetReward(int level) const {
    auto found = std::ranges::find(rewards, level, &CAchievementReward::level);
    // The pointer leads into rewards, so it holds only while that vector stays unchanged.
    return found == rewards.end() ? nullptr : &*found;
}

int CAchievementInfo::GetMaxLevel() const {
    // Without rewards this stays 0, and RefreshLevels then takes a row at level 1 as finished.
    int highest = 0;
    for (const CAchievementReward& reward : rewards)
        highest = std::max(highest, reward.level);
    return highest;
}

// The server marks by "-" where a short line may end.
void CAchievementInfo::Validate() {
    // This has to come first, as the next line takes the marks out of desc.
    descMini = ReplaceAll(desc, "-", "\n");
    desc = ReplaceAll(desc, "-", " ");
}

std::vector<CAchievementInfo> CAchievementList::Decode(std::string_view base64) {
    auto list = CreateFromJson<CAchievementList>(CByteUtil::FromBase64(base64));
    if (!list) return {};
    std::ranges::for_each(list->listAchievement, &CAchievementInfo::Validate);
    return std::move(list->listAchievement);
}
