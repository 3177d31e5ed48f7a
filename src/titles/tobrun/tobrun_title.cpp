/*
 * Builds a jackpot-grid machine from the shared forest data: MakeForestGrid supplies the starting
 * title, and the lambda of kTitle then replaces the parts that differ. kStyle adds the jackpot
 * sounds and landings. CTobrunGame passes both to its base.
 */
#include "titles/tobrun/tobrun_title.h"

#include "titles/kit/jackpotgrid/jackpot_grid_choices.h"
#include "titles/kit/jackpotgrid/jackpot_grid_style.h"

namespace tobrun {

namespace {

// The index of "atobrun" in kAnimations, right behind the nine animations of the symbols.
constexpr int JACKPOT_LANDS = 9;

// The symbols; then as they are when others win, and while the reels run.
constexpr const char* kSymbols[] = {"sjp",  "sf",  "s7",  "sb3",  "sb2",  "sb1",  "sm",  "sr",  "sc",  //
                                    "bjp",  "bf",  "b7",  "bb3",  "bb2",  "bb1",  "bm",  "br",  "bc",  //
                                    "bljp", "blf", "bl7", "blb3", "blb2", "blb1", "blm", "blr", "blc"};
constexpr const char* kAnimations[] = {"ajp", "af", "a7", "ab3", "ab2", "ab1", "am", "ar", "ac", "atobrun"};
// The numbers don't follow the order of the names: the last text has number 0.
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextAni5", 1},
                                    {"PanelBetting/TextAni6", 2},
                                    {"PanelBetting/TextAni7", 3},
                                    {"PanelBetting/TextAni8", 4},
                                    {"PanelBetting/TextAni9", 0}};
constexpr CountStyle::Step kTotals[] = {{5, 2}, {10, 3}, {50, 4}, {100, 6}, {0, 7.7f}};

constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kJackpotGridChoices;
    choices.freespins.music = FreespinMusic::AtFirstPopupClose;
    return choices;
}();

}  // namespace

// With constinit the title is built at compile time, ahead of any code that runs, so a step that
// can't be evaluated then breaks the build.
constinit const SlotTitleData kTitle = [] {
    SlotTitleData title = MakeForestGrid(TITLE_CODE, "Tobrun", "", kChoices, kForestClips);
    title.reels.base = MakeReelBase(1400, 177, 0);
    title.reels.atlas = "bgat";
    title.reels.symbols = kSymbols;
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
