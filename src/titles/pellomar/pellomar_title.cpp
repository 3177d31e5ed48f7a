/*
 * Builds the constant data of a slot machine whose nine cells each spin as a reel of their own,
 * and gathers it in kTitle. Symbols, animations and clips are lists of names whose order or
 * wording the rest relies on. The choices pick among the kit's behaviours, and the sound constants
 * at the end are lookups for the moments that the game class handles itself.
 */
#include "titles/pellomar/pellomar_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/pellomar/rules.h"

namespace pellomar {

namespace {

// The place is the symbol number. The first three must stay "sjack", "jack" and "free", since
// GOLD_STAR, STAR and FREE are 0, 1 and 2, and the rules name 0 as the symbol that is held.
constexpr const char* kSymbols[] = {"sjack", "jack", "free", "co", "tm", "g", "a", "k", "q", "j"};
// The first ten follow kSymbols; "anibind" at 10 is LOCK, which is no symbol and can never land. A
// new symbol would push it on, and LOCK = 10 in the header would have to move with it.
constexpr const char* kAnimations[] = {"anisjack", "anijack", "anifree", "anicorn", "anitm",  "anig",
                                       "ania",     "anik",    "aniq",    "anij",    "anibind"};
// The numbered clips come in two rows of nine, 1stop to 9stop and 1jp to 9jp, which suits a grid
// of nine cells.
constexpr const char* kClips[] = {
    "intro",  "button",   "1stop",   "2stop",   "3stop", "4stop",    "5stop", "6stop",
    "7stop",  "8stop",    "9stop",   "fsa",     "fsb",   "fsc",      "fsd",   "fse",
    "reela",  "reelb",    "reelc",   "reeld",   "reele", "reelf",    "1jp",   "2jp",
    "3jp",    "4jp",      "5jp",     "6jp",     "7jp",   "8jp",      "9jp",   "sjp",
    "jpget",  "numstart", "num",     "numstop", "fsget", "jplock",   "tada",  "bonuswinum",
    "bigwin", "superwin", "megawin", "fspop",   "fsbgm", "bonuswin", "bg"};
constexpr int kReelSounds[] = {FindSound(kClips, "reela"), FindSound(kClips, "reelb"),
                               FindSound(kClips, "reelc"), FindSound(kClips, "reeld"),
                               FindSound(kClips, "reele"), FindSound(kClips, "reelf")};

// The style from NameSounds is the base, and the lines after it replace single fields. They have
// to come later, and the greetings most of all, as they are made from the ones already found.
constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.reels = kReelSounds;
    sounds.stops = FindSoundRow(kClips, "", "stop");
    sounds.greetings = RepeatSounds(sounds.greetings);
    // The tune is named outright here; the game class asks for it by this field when day returns
    // after a series.
    sounds.music = FindSound(kClips, "bg");
    return sounds;
}

// The fields follow the order of their declaration, as designated initializers demand. Suspense is
// switched off as a whole by a ready-made value, where the other groups are chosen field by field.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilWinShown,
              .lines = DrawnLines::None},
    .suspense = kWithoutSuspense,
    .music = {.intro = IntroEnd::FirstSpin,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::Never,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Once,
              .startSound = CountStartSound::RingsOut,
              .endSound = CountEndSound::NotAfterBigWins,
              .totalShower = TotalShower::Never,
              .number = BigNumber::Plain,
              .firstNumber = FirstNumber::WinText},
    .panel = {.spinSound = SpinSound::None,
              .collectSound = CollectSound::None,
              .betSound = BetSound::OnChange,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::MinusPlus,
              .goVipTip = GoVipTip::RunsOut,
              .jackpotHold = JackpotHold::Always,
              .plate = FreespinPlate::Shown,
              .freespinSign = "ImageAutoFree",
              .payPages = "Image{0}"},
};

}  // namespace

// Declared extern in the header, so they stand outside the unnamed namespace. The names of the
// constants and of the clips differ: SND_LOCK is "jplock" and SND_PELLOMAR is "tada".
const int SND_SPECIAL = FindSound(kClips, "sjp"), SND_JACKPOT = FindSound(kClips, "jpget"),
          SND_LOCK = FindSound(kClips, "jplock"), SND_PELLOMAR = FindSound(kClips, "tada");
// One sound for each further star in a spin. Nine are enough, as a spin can land no more than nine
// symbols.
const ReelSounds SND_STARS = FindSoundRow(kClips, "", "jp");

// The count of reels is that of the cells, 9, so a reel index is also a cell index in the game
// class. The special symbol here is FREE, number 2, which brings the free spins; it is not
// kSpecialSymbol of the rules, number 0, which is held during them. The game class adds
// freespinShowTime to its pause and also waits that long before the door opens, so a longer time
// delays nightfall too.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Pellomar",
    .rules = MakeTitleRules<CPellomarResult>(kPellomarTables),
    .limits = kThirtyLineLimits,
    .choices = kChoices,
    .reels = {.cellPath = "Mask{2}/sym{3}{1}",
              .reels = 9,
              .cells = 5,
              .base = MakeReelBase(1800, 149, 0),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 50,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.6f,
              .stopDelay = 0.2f,
              .lateStop = 0.2f,
              .atlas = "bgat1",
              .symbols = kSymbols,
              .specialSymbol = FREE,
              .heldMark = "binds{0}"},
    .animations = {.templates = kAnimations, .specialWin = "ani2", .losingAlpha = 1},
    .sounds = MakeSounds(),
    .count = {.small = kThirtyLineWins,
              .stages = {8.2f, 12, 8.1f},
              .totals = kThirtyLineTotals,
              .bigScoreY = -202},
    .panel = {.namesBet = true, .payTableBack = "ButtonPrev"},
    .meters = kGridMeters,
    .background = "scenery",
    .flameY = -172,
    .bigCoinsDelay = 0.8f,
    .freespinShowTime = 3.067f,
};

}  // namespace pellomar
