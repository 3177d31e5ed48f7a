/*
 * Describes the Yelbrin slot as data, starting from the forest variant of the shared grid kit and
 * assigning what differs. Pictures and animations are chosen by position, and both lists run on
 * past the nine symbols: the pictures with a second look for each, the animations with two for
 * landing.
 */
#include "titles/yelbrin/yelbrin_title.h"

#include "titles/kit/jackpotgrid/jackpot_grid_choices.h"
#include "titles/kit/jackpotgrid/jackpot_grid_style.h"

namespace yelbrin {

namespace {

// Positions in kAnimations, not symbols: "fon" is at 9 and "jpon" at 10. They move if an animation
// is added before them.
constexpr int FREE_LANDS = 9, JACKPOT_LANDS = 10;

// The symbols, then as they are when others win.
constexpr const char* kSymbols[] = {"sjp",  "sf",  "s7",  "sb3",  "sb2",  "sb1",  "sm",  "sr",  "sc",  //
                                    "sjpb", "sfb", "s7b", "sb3b", "sb2b", "sb1b", "smb", "srb", "scb"};
constexpr const char* kAnimations[] = {"jpa", "fa", "7a", "b3a", "b2a", "b1a",
                                       "ma",  "ra", "ca", "fon", "jpon"};
// Taken from the front of the forest list, so each clip keeps the position it has there.
constexpr Clips kClips = Clips(kForestClips).first(30);
// The numbers do not follow the names: five to eight have 1 to 4, and nine has 0.
constexpr JackpotMeter kMeters[] = {{"PanelBetting/5jackot", 1},
                                    {"PanelBetting/6jackpot", 2},
                                    {"PanelBetting/7jackpot", 3},
                                    {"PanelBetting/8jackpot", 4},
                                    {"PanelBetting/9jackpot", 0}};
constexpr CountStyle::Step kTotals[] = {{5, 2}, {10, 3}, {50, 4}, {100, 6}, {0, 8}};

// Starts as a copy of the grid family's choices, so what is not assigned here follows that family.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kJackpotGridChoices;
    choices.scene.background = AppBackground::Hidden;
    choices.freespins.fade = AwardFade::Never;
    choices.freespins.clip = AwardClip::None;
    choices.panel.plate = FreespinPlate::Shown;
    choices.panel.payPages = "ImagePage{0}";
    return choices;
}();

}  // namespace

// Made at compile time, so it is ready before any other initialization. The assignments must
// follow MakeForestGrid, whose values they replace.
constinit const SlotTitleData kTitle = [] {
    SlotTitleData title = MakeForestGrid(TITLE_CODE, "yelbrin", "nbg", kChoices, kClips);
    title.reels.base = MakeReelBase(1500, 160, 0);
    title.reels.atlas = "aniat1";
    title.reels.symbols = kSymbols;
    title.animations.templates = kAnimations;
    // The count is replaced as a whole: fields not named here take their type's defaults, not
    // those of MakeForestGrid.
    title.count = {
        .small = kForestWins, .stages = {12.826f, 12.801f, 12.801f}, .totals = kTotals, .bigScoreY = -198};
    title.panel.idleMessage = "GOOD LUCK";
    title.meters = kMeters;
    title.freeGround = "freebg";
    title.flameY = -184;
    return title;
}();

// The jackpot's landing comes first, then the free-spin symbol's.
const JackpotGridStyle kStyle{.jackpotSounds = FindSoundRow(kClips, "", "jp"),
                              .landings = {JACKPOT_LANDS, FREE_LANDS}};

}  // namespace yelbrin
