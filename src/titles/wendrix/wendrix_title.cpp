/*
 * Describes the Wendrix slot as data for the shared grid kit: pictures, animations, sounds, reel
 * timing and choices. Each part starts from the kit's defaults, and the assignments that follow
 * replace what differs, so they must come after the call that makes the defaults. Symbols are tied
 * to their pictures, animations and win sounds by position, while sounds are found by the names in
 * kClips.
 */
#include "titles/wendrix/wendrix_title.h"

#include "titles/kit/jackpotgrid/jackpot_grid_choices.h"
#include "titles/kit/jackpotgrid/jackpot_grid_style.h"

namespace wendrix {

namespace {

// The position is the number in the enum Symbol: "s7" at 2 is FISH, and "ani7" at 2 plays over it.
// A new order must be carried through Symbol, kAnimations and SND_WINS alike.
constexpr const char* kSymbols[] = {"sjp", "sf", "s7", "sb3", "sb2", "sb1", "sm", "sg", "sc"};
constexpr const char* kAnimations[] = {"anijp", "anif", "ani7", "anib3", "anib2",
                                       "anib1", "anim", "anig", "anic"};
constexpr const char* kClips[] = {
    "spin",    "button", "numstart", "num",      "numstop",    "reela",    "reelb",   "reelc",
    "1stop",   "2stop",  "3stop",    "4stop",    "5stop",      "6stop",    "7stop",   "8stop",
    "9stop",   "1jp",    "2jp",      "3jp",      "4jp",        "5jp",      "6jp",     "7jp",
    "8jp",     "9jp",    "fsa",      "fsb",      "fsc",        "fsd",      "fse",     "fishget",
    "tunaget", "toyget", "foodget",  "miceget",  "bigwin",     "superwin", "megawin", "fsbgm",
    "fsget",   "fsmeow", "fspop",    "bonuswin", "bonuswinum", "bg"};
constexpr int kReelSounds[] = {FindSound(kClips, "reela"), FindSound(kClips, "reelb"),
                               FindSound(kClips, "reelc")};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameGridSounds(kClips);
    sounds.reels = kReelSounds;
    sounds.stops = FindSoundRow(kClips, "", "stop");
    sounds.music = FindSound(kClips, "bg");
    return sounds;
}

constexpr int kTin = FindSound(kClips, "tunaget");

// A copy of the grid family's choices with four of them changed; the rest follow the family.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kJackpotGridChoices;
    choices.freespins.fade = AwardFade::Never;
    choices.freespins.clip = AwardClip::Effect;
    choices.panel.betButtons = BetButtons::MinusPlus;
    choices.panel.freespinSign = "ImageAutoFree";
    return choices;
}();

}  // namespace

// One entry for each Symbol, in the order of the enum. JACKPOT and FREE have 0, no sound of their
// own here, and the three tins (3 to 5) share one clip.
const std::array<int, 9> SND_WINS = {0,
                                     0,
                                     FindSound(kClips, "fishget"),
                                     kTin,
                                     kTin,
                                     kTin,
                                     FindSound(kClips, "miceget"),
                                     FindSound(kClips, "foodget"),
                                     FindSound(kClips, "toyget")};
const int SND_START = FindSound(kClips, "fsmeow");

// With constinit the data is complete before any code runs, so other files may use it while they
// initialize. Everything called in here must therefore work at compile time.
constinit const SlotTitleData kTitle = [] {
    SlotTitleData title = MakeJackpotGrid(TITLE_CODE, "wendrix", "", kChoices);
    title.reels.base = MakeReelBase(1700, 158, 0);
    title.reels.bound = {.downBoundTime = 0.2f, .downBoundDistance = 20};
    title.reels.firstStop = 0.8f;
    title.reels.stopDelay = title.reels.lateStop = 0.3f;
    // Takes the value MakeJackpotGrid left in stopSpread. A stopSpread set for this title would
    // have to come before this line.
    title.reels.lateSpread = title.reels.stopSpread;
    title.reels.firstColumn = 2;
    title.reels.atlas = "uiat";
    title.reels.symbols = kSymbols;
    title.animations.templates = kAnimations;
    title.sounds = MakeSounds();
    // Replaces the whole count: a field not named here falls back to the default of its type, not
    // to what MakeJackpotGrid had set.
    title.count = {
        .small = kThirtyLineWins, .stages = {6.6f, 6.6f, 13}, .totals = kThirtyLineTotals, .bigScoreY = -180};
    title.panel.payTableBack = "ButtonPrev";
    title.meters = kGridMeters;
    title.ground = "Waiting";  // The cat leaves its sofa for the free spins.
    title.freeGround = "freereel";
    title.flameY = -148;
    return title;
}();

// The second landing, where Yelbrin has its free-spin symbol, is -1, since
// CWendrixGame::OnSpinDone shows that one itself.
const JackpotGridStyle kStyle{
    .jackpotSounds = FindSoundRow(kClips, "", "jp"), .freelessStep = 1, .landings = {JACKPOT, -1}};

}  // namespace wendrix
