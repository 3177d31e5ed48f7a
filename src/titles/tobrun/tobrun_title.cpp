#include "titles/tobrun/tobrun_title.h"

#include "titles/kit/jackpotgrid/jackpot_grid_choices.h"
#include "titles/kit/jackpotgrid/jackpot_grid_style.h"

namespace tobrun {

namespace {

constexpr int JACKPOT_LANDS = 9;

// The symbols; then as they are when others win, and while the reels run.
constexpr const char* kSymbols[] = {
    "jp_lit", "f_lit", "7_lit", "b3_lit", "b2_lit", "b1_lit", "m_lit", "r_lit", "c_lit",  //
    "jp_dim", "f_dim", "7_dim", "b3_dim", "b2_dim", "b1_dim", "m_dim", "r_dim", "c_dim",  //
    "jp_run", "f_run", "7_run", "b3_run", "b2_run", "b1_run", "m_run", "r_run", "c_run"};
constexpr const char* kAnimations[] = {"ajp", "af", "a7", "ab3", "ab2", "ab1", "am", "ar", "ac", "atobrun"};
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextAni5", 1},
                                    {"PanelBetting/TextAni6", 2},
                                    {"PanelBetting/TextAni7", 3},
                                    {"PanelBetting/TextAni8", 4},
                                    {"PanelBetting/TextAni9", 0}};
constexpr CountStyle::Step kTotals[] = {{5, 2}, {10, 3}, {50, 4}, {100, 6}, {0, 7.7f}};

}  // namespace

constinit const SlotTitleData kTitle = [] {
    SlotTitleData title = MakeForestGrid(34, "Tobrun", "", kJackpotGridChoices, kForestClips);
    title.reels.base = MakeReelBase(1400, 177, 0);
    title.reels.atlas = "bgat";
    title.reels.symbols = kSymbols;
    title.reels.cellX = {-343, -166, 11};
    title.reels.cellY = {199, 22, -155};
    title.animations.templates = kAnimations;
    title.count = {
        .small = kForestWins, .stages = {13.418f, 13.418f, 13.418f}, .totals = kTotals, .bigScoreY = -180};
    title.meters = kMeters;
    title.freeGround = "fbg";
    title.flameY = -177;
    return title;
}();

const JackpotGridStyle kStyle{.jackpotSounds = FindSoundRow(kForestClips, "", "jp"),
                              .landings = {JACKPOT_LANDS, -1},
                              .claimsByStage = true};

}  // namespace tobrun
