#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>

#include "engine/bundles/bundle.h"
#include "titles/kit/slot_title.h"

#define TITLE(title, ...)              \
    namespace title {                  \
    extern const SlotTitleData kTitle; \
    }
#include "titles/all_titles.inc"
#undef TITLE

namespace {

struct Title {
    const char* bundle;
    const SlotTitleData& record;
};
const Title kTitles[] = {
#define TITLE(title, code, bundle, name) {bundle, title::kTitle},
#include "titles/all_titles.inc"
#undef TITLE
};

// The seconds for which the game plays the music of each stage of a great win.
std::array<float, 3> FindStageSeconds(const SlotTitleData& record) {
    std::array<float, 3> seconds = record.count.stages;
    if (record.choices.music.bigWin == BigWinMusic::FinalStage)  // it plays through the stages before, too
        std::partial_sum(seconds.begin(), seconds.end(), seconds.begin());
    seconds[0] = std::max(record.count.stages[0], record.count.loneBigStage);
    return seconds;
}

}  // namespace

// Neither is a stage silent at its end, nor does its music break off.
TEST(TitleSounds, TheMusicOfAGreatWinLastsItsStage) {
    constexpr float kUnnoticed = 0.5f;  // seconds
    constexpr int kFirstClip = 100;     // the clips' ids count from here
    for (const auto& [name, record] : kTitles) {
        std::string error;
        auto bundle = Bundle::OpenFile(CASINO_CONTENT "/remote/" + std::string(name) + ".asb", error);
        ASSERT_TRUE(bundle) << error;
        const std::array<float, 3> seconds = FindStageSeconds(record);
        for (size_t stage = 0; stage < seconds.size(); stage++) {
            const char* clip = record.sounds.clips[size_t(record.sounds.bigWins[stage] - kFirstClip)];
            EXPECT_NEAR(bundle->FindClip(clip)->Length(), seconds[stage], kUnnoticed) << name << " " << clip;
        }
    }
}
