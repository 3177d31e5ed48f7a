#include "titles/yelbrin/yelbrin_title.h"

#include "titles/jackpotgrid/jackpot_grid_style.h"

namespace yelbrin {

namespace {

constexpr int FREE = CWendrixResult::kFreespinSymbol, FREE_LANDS = 9, JACKPOT_LANDS = 10;

// The symbols, then as they are when others win.
constexpr const char* kSymbols[] = {"jp_lit", "f_lit",  "7_lit",  "b3_lit", "b2_lit", "b1_lit",
                                    "m_lit",  "r_lit",  "c_lit",  "jp_dim", "f_dim",  "7_dim",
                                    "b3_dim", "b2_dim", "b1_dim", "m_dim",  "r_dim",  "c_dim"};
constexpr const char* kAnimations[] = {"jpa", "fa", "7a", "b3a", "b2a", "b1a",
                                       "ma",  "ra", "ca", "fon", "jpon"};
constexpr Clips kClips = Clips(kForestClips).first(30);
constexpr CountStyle::Step kTotals[] = {{5, 2}, {10, 3}, {50, 4}, {100, 6}, {0, 8}};

}  // namespace

const SlotTitleData kTitle{
    .gameCode = 37,
    .lines = kGridLines,
    .rules = kJackpotGridRules,
    .limits = kThirtyLineLimits,
    .reels = {.cellPath = "Reels/Mask{2}/sym{3}{1}",
              .reels = kGridCells,
              .cells = 5,
              .base = MakeReelBase(1500, 160, 0),
              .bound = kForestBound,
              .firstStop = 0.7f,
              .stopDelay = 0.25f,
              .stopSpread = 0.05f,
              .lateStop = 0.25f,
              .atlas = "aniat1",
              .symbols = kSymbols,
              .specialSymbol = FREE,
              .cellX = {-305, -146, 13},
              .cellY = {172, 12, -148}},
    .animations = {.templates = kAnimations,
                   .specialWin = nullptr,
                   .losingAlpha = 1,
                   .dimmedForm = kGridCells},
    .sounds = NameGridSounds(kClips),
    .count = {.small = kForestWins,
              .stages = {12.826f, 12.801f, 12.801f},
              .totals = kTotals,
              .bigScoreY = -198},
    .panel = {.namesBet = true, .idleMessage = "GOOD LUCK"},
    .meters = kGridMeters,
    .ground = "nbg",
    .freeGround = "freebg",
    .flameY = -184,
    .stageOverlays = false,
    .freespinShowTime = 0.983f,
};

const JackpotGridStyle kStyle{.jackpotSounds = FindSoundRow(kClips, "", "jp"),
                              .landings = {JACKPOT_LANDS, FREE_LANDS}};

}  // namespace yelbrin
