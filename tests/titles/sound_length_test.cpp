#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <numeric>

#include "engine/bundles/bundle.h"
#include "titles/abrenta/abrenta_title.h"
#include "titles/brasko/brasko_title.h"
#include "titles/braskohot/braskohot_title.h"
#include "titles/carvello/carvello_title.h"
#include "titles/domarik/domarik_title.h"
#include "titles/drimora/drimora_title.h"
#include "titles/elvindra/elvindra_title.h"
#include "titles/fostrel/fostrel_title.h"
#include "titles/hexalo/hexalo_title.h"
#include "titles/hulvane/hulvane_title.h"
#include "titles/istrada/istrada_title.h"
#include "titles/kelvarn/kelvarn_title.h"
#include "titles/kesmo/kesmo_title.h"
#include "titles/mirtago/mirtago_title.h"
#include "titles/nivalo/nivalo_title.h"
#include "titles/orvani/orvani_title.h"
#include "titles/pellomar/pellomar_title.h"
#include "titles/pumbrix/pumbrix_title.h"
#include "titles/qaltimo/qaltimo_title.h"
#include "titles/rondelo/rondelo_title.h"
#include "titles/talvor/talvor_title.h"
#include "titles/tiska/tiska_title.h"
#include "titles/tobrun/tobrun_title.h"
#include "titles/ulmara/ulmara_title.h"
#include "titles/vossel/vossel_title.h"
#include "titles/wendrix/wendrix_title.h"
#include "titles/wexmoor/wexmoor_title.h"
#include "titles/yelbrin/yelbrin_title.h"
#include "titles/zorvel/zorvel_title.h"

namespace {

struct Title {
    const char* bundle;
    const SlotTitleData& record;
};
const Title kTitles[] = {
    {"Abrenta", abrenta::kTitle},   {"Brasko", brasko::kTitle},     {"BraskoHot", braskohot::kTitle},
    {"Carvello", carvello::kTitle}, {"Domarik", domarik::kTitle},   {"drimora", drimora::kTitle},
    {"Elvindra", elvindra::kTitle}, {"Fostrel", fostrel::kTitle},   {"Hexalo", hexalo::kTitle},
    {"Hulvane", hulvane::kTitle},   {"Istrada", istrada::kTitle},   {"Kelvarn", kelvarn::kTitle},
    {"kesmo", kesmo::kTitle},       {"Mirtago", mirtago::kTitle},   {"nivalo", nivalo::kTitle},
    {"Orvani", orvani::kTitle},     {"pellomar", pellomar::kTitle}, {"pumbrix", pumbrix::kTitle},
    {"Qaltimo", qaltimo::kTitle},   {"Rondelo", rondelo::kTitle},   {"Talvor", talvor::kTitle},
    {"tiska", tiska::kTitle},       {"tobrun", tobrun::kTitle},     {"Ulmara", ulmara::kTitle},
    {"Vossel", vossel::kTitle},     {"wendrix", wendrix::kTitle},   {"Wexmoor", wexmoor::kTitle},
    {"yelbrin", yelbrin::kTitle},   {"zorvel", zorvel::kTitle},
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

// Neither is a stage silent at its end, nor does its music break off. Music that was written before its title
// had a key is not held to that yet.
TEST(TitleSounds, TheMusicOfAGreatWinLastsItsStage) {
    constexpr float kUnnoticed = 0.5f;  // seconds
    constexpr int kFirstClip = 100;     // the clips' ids count from here
    for (const auto& [name, record] : kTitles) {
        if (!std::filesystem::exists(CASINO_SOURCES "/content/" + std::string(name) + "/key.txt")) continue;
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
