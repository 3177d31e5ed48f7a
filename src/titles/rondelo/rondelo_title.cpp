/*
 * Gathers the fixed data of the title in kTitle, which the machine hands to its base class and to
 * RegisterSlot. Pictures and animations are picked by position: a symbol's number serves for both
 * tables, and the enums in the header number the entries after the symbols. Clips are looked up by
 * name, and the numbers found go to the sound style or to the SND constants that the machine
 * plays. A reordered table therefore needs matching enums and symbol numbers.
 */
#include "titles/rondelo/rondelo_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/rondelo/rules.h"

namespace rondelo {

namespace {

// The index is the frame number: wild is 0 and symf 1, as kWild and kFreespin say, while symf3 at
// 13 and trans at 14 match the Frame enum. Random frames are drawn from the first 13, so an added
// symbol must go before symf3 and shift both the enum and that limit.
constexpr const char* kSymbols[] = {"wild", "symf", "symd", "symc",  "symdc", "symcd", "symck", "syma",
                                    "symk", "symq", "symj", "sym10", "sym9",  "symf3", "trans"};
// The first 13 stand in the order of the symbols; fanifreewin3, faniwildbig and coinexpand at 13
// to 15 match the Animation enum.
constexpr const char* kAnimations[] = {
    "faniwild", "fanifree", "fanid", "fanic",  "fanidc", "fanicard",     "fanick",      "fania",
    "fanik",    "faniq",    "fanij", "fani10", "fani9",  "fanifreewin3", "faniwildbig", "coinexpand"};
constexpr const char* kClips[] = {"spin",     "button",  "stop",     "get1",    "get2",    "get3",  "get4",
                                  "get5",     "get6",    "scata",    "scatb",   "scatc",   "scatd", "scate",
                                  "scatbo",   "scatget", "wild",     "bigwild", "fsup",    "ingot", "singot",
                                  "autospin", "bigwin",  "superwin", "megawin", "bonuswin"};

constexpr CountStyle::Step kTotals[] = {{0, 4}};

// NameSounds makes the base, so it has to come first; the settings after it would otherwise be
// overwritten.
constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.stops.fill(FindSound(kClips, "stop"));
    sounds.greetings = FindSoundRow(kClips, "scat");
    sounds.freespinGet = FindSound(kClips, "scatget");
    sounds.totalCount = FindSound(kClips, "fsup");
    return sounds;
}

// No lines are drawn, since ShowLine marks a win with sliding boxes instead.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::Never,
                  .clip = AwardClip::None,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::BeforeFeature},
    .count = {.sound = CountSound::Once,
              .totalSound = CountSound::Once,
              .startSound = CountStartSound::RingsOut,
              .endSound = CountEndSound::NotAfterBigWins,
              .totalShower = TotalShower::Always,
              .number = BigNumber::Plain,
              .firstNumber = FirstNumber::WinText},
    .panel = {.spinSound = SpinSound::WithPlayersSpin,
              .collectSound = CollectSound::None,
              .betSound = BetSound::OnChange,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .goVipTip = GoVipTip::StartsAnew,
              .jackpotHold = JackpotHold::Never,
              .plate = FreespinPlate::Shown,
              .freespinSign = "ImageAutoFreespin",
              .payPages = "ImagePage{0}"},
};

}  // namespace

// Each of the six steps in kCoinSteps needs a clip here, because one index picks both: a win of
// 300 at a total bet of 100 stops at step 3, which takes get4 and a count of 6 seconds.
const ReelSounds SND_COINS = FindSoundRow(kClips, "get");
const int SND_FREESPIN_TRANSFORM = FindSound(kClips, "scatbo");
const int SND_FREESPIN_COUNT = FindSound(kClips, "fsup");
const int SND_TRANSFORM = FindSound(kClips, "wild");
const int SND_TRANSFORM_BIGWIN = FindSound(kClips, "bigwild");
const int SND_TRANSFORM_GET = FindSound(kClips, "ingot");
const int SND_TRANSFORMBG_SCALE = FindSound(kClips, "singot");

// With 16 cells the result at places 12, 11 and 10 from the lowest leaves three cells above it and
// ten below. A change of that number moves the result unless the places in the reel control change
// too.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Rondelo",
    .rules = MakeTitleRules<CRondeloResult>(kRondeloTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.cells = 16,
              .base = {.moveSpeed = 3000,
                       .stepHeight = 165,
                       .bottomLimit = -165,
                       .bottomLimit2 = -165,
                       .bottomOutsidePos = -825},
              .bound = {.downBoundTime = 0.25f,
                        .downBoundDistance = 75,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.6f,
              .stopDelay = 0.43f,
              .suspenseTime = 0.9f,
              .suspenseZoomBack = 1,
              .symbols = kSymbols},
    .animations = {.templates = kAnimations},
    .sounds = MakeSounds(),
    .count = {.stages = {7.3f, 7.4f, 14.8f}, .totals = kTotals, .stagedTotals = true, .bigScoreY = -198},
    .background = "",
    .ground = "gamebg",
    .freeGround = "freebg",
    .flameY = -186,
    .bigCoinsDelay = 0.8f,
    .popupDelay = 0.3f,
    .freespinShowTime = 1,
};

}  // namespace rondelo
