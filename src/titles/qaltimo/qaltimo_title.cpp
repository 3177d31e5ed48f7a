/*
 * Describes the machine to the shared slot code as constant data, gathered into `kTitle` from the
 * tables before it. Symbol numbers tie the pictures, the animations and the constants of the rules
 * together, and the badges of the multiplied values follow in the same list of animations. Clips
 * are found by name, both for the general sound style and for the sounds that the shoot-out and
 * the wilds play themselves.
 */
#include "titles/qaltimo/qaltimo_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/qaltimo/rules.h"

namespace qaltimo {

namespace {

// The order gives the symbols their numbers, and the rules count on it: "wild" is `kWild`, 11, and
// "free" is `kFreespin`, 12.
constexpr const char* kSymbols[] = {"low_9", "low_10", "low_J", "low_Q", "low_K", "low_A", "pman",
                                    "gman",  "pgirl",  "pcap",  "gcap",  "wild",  "free"};
// The first 13 go with the symbols. The badges after them start at `kFirstBadge`, 13, in the order
// of `kMultiplers` without its 1, so "scale10" is 16. A new symbol moves them all, and
// `kFirstBadge` has to move along.
constexpr const char* kAnimations[] = {"ani9",    "ani10",   "anij",      "aniq",    "anik",    "ania",
                                       "anipman", "anigman", "anipwoman", "anipcap", "anigcap", "aniw",
                                       "anifree", "scale2",  "scale3",    "scale5",  "scale10"};
constexpr const char* kClips[] = {
    "button",   "stop",    "wildwin", "sreel", "wild",     "numstart", "num",   "numend",  "bigwin",
    "superwin", "megawin", "paper",   "fire",  "lastfire", "selected", "fsget", "fspop",   "fsa",
    "fsb",      "fsc",     "fsd",     "fse",   "intro",    "bgm",      "fsbgm", "bonuswin"};

// These steps don't reach wins below 100 coins that aren't big, because CQaltimoGame::PlanWin
// replaces their plan with a count of one second.
constexpr CountStyle::Step kWins[] = {{1, 2}, {2, 3}, {4, 5}, {5, 6}, {10, 7}};
// The last step has 0 in place of a rising first number, and the longest second one. PlanTotal
// likewise bypasses the table for totals below 100 coins.
constexpr CountStyle::Step kTotals[] = {{1, 2}, {2, 4}, {4, 6}, {5, 8}, {0, 10}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    // The list has no clip of its own for the spin, so it borrows the button's. This and the stops
    // come after NameSounds, which fills the whole style.
    sounds.spin = sounds.button;
    sounds.stops.fill(FindSound(kClips, "stop"));
    return sounds;
}

// Some choices go with other parts of this title. No shared overlay is asked for, as CQaltimoPopup
// brings its own panels, and the boxes round winning cells need the sizes and sprites in
// `drawnLines` below. Members must stay in their declared order, as designated initializers
// demand.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::None},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::Boxes},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::FirstTry,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::AtAward,
                  .clip = AwardClip::Effect,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::BeforeFeature},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .startSound = CountStartSound::RingsOut,
              .endSound = CountEndSound::AfterEveryWin,
              .totalShower = TotalShower::UnlessLastWinWasBig,
              .number = BigNumber::Plain,
              .firstNumber = FirstNumber::WinText},
    .panel = {.spinSound = SpinSound::OnPress,
              .collectSound = CollectSound::OnPress,
              .betSound = BetSound::OnEveryClick,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::MinusPlus,
              .goVipTip = GoVipTip::RunsOut,
              .jackpotHold = JackpotHold::Never,
              .plate = FreespinPlate::Shown,
              .freespinSign = "ImageFreespin",
              .payPages = "Image{0}"},
};

}  // namespace

// Each lookup goes by the clip's name in `kClips`, which can differ much from the constant's: the
// values appear to "paper" and are shot with "fire". Renaming a clip means changing it in both
// places.
const int SND_WILD_ON = FindSound(kClips, "wild");
const int SND_WILD_WIN = FindSound(kClips, "wildwin");
const int SND_MULTIPLER_ON = FindSound(kClips, "paper");
const int SND_MULTIPLER_SHOOT = FindSound(kClips, "fire");
const int SND_MULTIPLER_LAST_SHOOT = FindSound(kClips, "lastfire");
const int SND_MULTIPLER_SELECTED = FindSound(kClips, "selected");

// Symbols and boxes come from the same atlas, "bgat". `freespinShowTime` is how long
// ShowFreespinAward holds the game, so the award's animation gets 0.7 seconds before the hold
// ends.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Qaltimo",
    .rules = MakeTitleRules<CQaltimoResult>(kQaltimoTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.cells = 7,
              .base = MakeReelBase(2000, 151, -154),
              .bound = {.downBoundTime = 0.15f,
                        .downBoundDistance = 50,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.65f,
              .stopDelay = 0.35f,
              .suspenseTime = 2.275f,
              .suspenseZoomBack = 1,
              .atlas = "bgat",
              .symbols = kSymbols,
              .depth = 1,
              .specialSymbol = CQaltimoResult::kFreespin},
    .animations = {.templates = kAnimations, .specialWin = nullptr, .losingAlpha = 1},
    .drawnLines = {.size = {151, 151}, .atlas = "bgat", .boxSprite = "Box{0}", .lineSprite = "Line{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kWins, .stages = {8, 16, 8}, .totals = kTotals, .bigScoreY = -162},
    .panel = {.payTable = "Paytable"},
    .background = "",
    .flameY = -139.3f,
    .freespinShowTime = 0.7f,
};

}  // namespace qaltimo
