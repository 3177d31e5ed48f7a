#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>
#include <numeric>

#include "base/number_util.h"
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

// A panel that writes the total bet in its short form would hide what that leaves out: 2M for 2,500,000.
TEST(TitleBets, TheShortFormOfATotalBetTellsAllOfIt) {
    for (const auto& [name, record] : kTitles) {
        if (record.panel.namesBet) continue;
        std::ifstream table(CASINO_TITLE_TABLES "/" + std::string(name) + "/bet.txt");
        std::string row;
        ASSERT_TRUE(std::getline(table, row)) << name;  // the names of the columns
        while (std::getline(table, row)) {
            const int64_t total = std::stoll(row) * record.rules.tables.lines;
            const std::string shown = CNumberUtil::GetFormattedCredit(total);
            const int64_t unit = shown.ends_with('K') ? 1'000 : shown.ends_with('M') ? 1'000'000 : 1;
            EXPECT_EQ(std::stoll(shown) * unit, total) << name;
        }
    }
}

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
