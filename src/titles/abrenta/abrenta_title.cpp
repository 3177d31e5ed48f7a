#include "titles/abrenta/abrenta_title.h"

#include "titles/abrenta/rules.h"
#include "titles/kit/common_limits.h"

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

}  // namespace

const SlotTitleData kTitle{
    .gameCode = 8,
    .lines = kAbrentaLines,
    .rules = MakeTitleRules<CAbrentaResult>(kAbrentaTables),
    .limits = {.levels = kCommonLevelLimits, .vipLevels = kCommonVipLimits},
    .reels = {.cellPath = "bg/Mask/sym{0}{1}",
              .base = {.moveSpeed = 1800,
                       .stepHeight = 171,
                       .bottomLimit = -171,
                       .bottomLimit2 = -171,
                       .bottomOutsidePos = -342},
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
    .sounds = {.clips = kClips,
               .spin = SND_SPIN,
               .button = SND_BUTTON,
               .stops = {SND_STOPA, SND_STOPB, SND_STOPC, SND_STOPD, SND_STOPE},
               .firstStopAlways = false,
               .suspense = SND_SREEL,
               .greetings = {SND_FSA, SND_FSB, SND_FSC, SND_FSD, SND_FSE},
               .countStart = SND_NUM_START,
               .count = SND_NUM,
               .countEnd = SND_NUM_STOP,
               .music = SND_BGM,
               .freespinMusic = SND_FSBGM,
               .freespinGet = SND_FSGET,
               .freespinPopup = SND_FSPOP,
               .totalWin = SND_TOTALWIN,
               .bigWins = {SND_BIGWIN, SND_SUPERWIN, SND_MEGAWIN}},
    .count = {.small = kSmallWins, .stages = {8, 8, 15.5f}, .totals = kTotals, .bigScoreY = -193},
    .flameY = -173,
};

}  // namespace abrenta
