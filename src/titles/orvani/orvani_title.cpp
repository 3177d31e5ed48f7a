#include "titles/orvani/orvani_title.h"

#include "titles/kit/common_limits.h"
#include "titles/orvani/rules.h"

namespace orvani {

namespace {

constexpr const char* kSymbols[] = {"w", "f", "t", "h", "c", "b", "p", "a", "k", "q", "j", "10"};
constexpr const char* kAnimations[] = {"aniw", "anif", "anit", "anih", "anic", "anib",  "anip",
                                       "ania", "anik", "aniq", "anij", "ani10", "aniw2"};
constexpr const char* kClips[] = {"spin",   "button", "reela",    "reelb",   "reelc",   "reeld",
                                  "stopa2", "stopb2", "stopc2",   "stopd2",  "stope2",  "numstart",
                                  "num",    "numend", "fsa",      "fsb",     "fsc",     "fsd",
                                  "fse",    "bigwin", "superwin", "megawin", "intro",   "bgm",
                                  "fspop",  "fsbgm",  "fsget",    "bonuswin", "mermaid", "sreel"};
constexpr int kReelSounds[] = {SND_REELA, SND_REELB, SND_REELC, SND_REELD};

constexpr CountStyle::Step kSmallWins[] = {{1, 2}, {6, 4}, {8, 5}, {10, 6}}, kTotals[] = {{0, 5}};

}  // namespace

const SlotTitleData kTitle{
    .gameCode = 33,
    .lines = kOrvaniLines,
    .rules = MakeTitleRules<COrvaniResult>(kOrvaniTables, kOrvaniValues),
    .limits = {.levels = kCommonLevelLimits, .vipLevels = kCommonVipLimits},
    .reels = {.cells = 9,
              .base = {.moveSpeed = 1800,
                       .stepHeight = 164,
                       .bottomLimit = -162,
                       .bottomLimit2 = -162,
                       .bottomOutsidePos = -326},
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 1,
              .stopDelay = 0.4275f,
              .suspenseTime = 1.5f,
              .symbols = kSymbols,
              .depth = 3,
              .specialSymbol = FREE,
              .cellX = {-362, -181, 0, 181, 362},
              .cellY = {126, -38, -202}},
    .animations = {.templates = kAnimations, .specialWin = "aniwin", .specialGet = "anifs", .losingAlpha = 1},
    .sounds = {.clips = kClips,
               .spin = SND_SPIN,
               .button = SND_BUTTON,
               .reels = kReelSounds,
               .stops = {SND_STOPA, SND_STOPB, SND_STOPC, SND_STOPD, SND_STOPE},
               .suspense = SND_SREEL,
               .greetings = {SND_FSA, SND_FSB, SND_FSC, SND_FSD, SND_FSE},
               .countStart = SND_NUM_START,
               .count = SND_NUM,
               .countEnd = SND_NUM_STOP,
               .intro = SND_INTRO,
               .music = SND_BGM,
               .freespinMusic = SND_FSBGM,
               .freespinGet = SND_FSGET,
               .freespinPopup = SND_FSPOP,
               .totalWin = SND_TOTALWIN,
               .bigWins = {SND_BIGWIN, SND_SUPERWIN, SND_MEGAWIN}},
    .count = {.small = kSmallWins, .stages = {15.2f, 15.3f, 19}, .totals = kTotals, .bigScoreY = -198},
    .panel = {.freespinsLeft = "PanelBetting/TextFreeCount2"},
    .background = "bg",
    .flameY = -195,
    .freespinShowTime = 3.5f,
};

}  // namespace orvani
