#include "titles/abrenta/abrenta_title.h"

#include "titles/abrenta/rules.h"
#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"

namespace abrenta {

namespace {

constexpr const char* kSymbols[] = {"j", "q", "k", "a", "du", "sn", "cr", "go", "m", "f", "w"};
constexpr const char* kAnimations[] = {"anij", "aniq", "anik", "ania", "anid",    "snake",  "anic",
                                       "anig", "anim", "anif", "aniw", "anim3ex", "anim2ex"};
constexpr const char* kClips[] = {
    "spin",   "button", "stopa",    "stopb",  "stopc",    "stopd",   "stope",   "numstart",  "num",
    "numend", "sreel",  "fsa",      "fsb",    "fsc",      "fsd",     "fse",     "bgm",       "fspop",
    "fsbgm",  "fsget",  "bonuswin", "bigwin", "superwin", "megawin", "grellik", "biggrellik"};

constexpr CountStyle::Step kSmallWins[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}}, kTotals[] = {{0, 4}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.firstStopAlways = false;
    return sounds;
}

}  // namespace

const int SND_EXPAND = FindSound(kClips, "grellik"), SND_EXPAND_BIGWIN = FindSound(kClips, "biggrellik");

const SlotTitleData kTitle{
    .gameCode = 8,
    .lines = kAbrentaLines,
    .rules = MakeTitleRules<CAbrentaResult>(kAbrentaTables),
    .limits = {.levels = kCommonLevelLimits, .vipLevels = kCommonVipLimits},
    .reels = {.cellPath = "bg/Mask/sym{0}{1}",
              .base = MakeReelBase(1800, 171, -171),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 80,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .accelatorTime = 0.1f,
              .slowsDown = true,
              .firstStop = 0.7f,
              .stopDelay = 0.38f,
              .suspenseTime = 1.4f,
              .suspenseSpeedsUp = true,
              .suspenseFrame = "sreel{0}",
              .framedReels = 3,
              .symbols = kSymbols,
              .specialSymbol = FREE,
              .cellX = {-346, -173, 0, 173, 346},
              .cellY = {164, -7, -178}},
    .animations = {.parent = "bg", .templates = kAnimations},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins, .stages = {8, 8, 15.5f}, .totals = kTotals, .bigScoreY = -193},
    .flameY = -173,
};

}  // namespace abrenta
