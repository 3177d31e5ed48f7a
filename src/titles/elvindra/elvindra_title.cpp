/*
 * Holds the constant data that turns the expanding family's machine into Elvindra: bet limits,
 * names of sprites, animations and clips, timings and choices. Most tables are built at compile
 * time and gathered in kTitle and kExpanding, which the machine reads. Symbols, animations and
 * clips are known by their place in the arrays here, so the order of the entries matters as much
 * as their names.
 */
#include "titles/elvindra/elvindra_title.h"

#include "titles/elvindra/reel_control_vund.h"
#include "titles/elvindra/rules.h"
#include "titles/kit/common_limits.h"
#include "titles/kit/expanding/expanding_choices.h"
#include "titles/kit/sound_names.h"

namespace elvindra {

namespace {

// As those of the other titles, with room for the extra bet.
template <size_t N>
constexpr std::array<BetLimits::Step, N> AddExtraBet(const BetLimits::Step (&steps)[N]) {
    // Only the limit grows, from 20 lines' worth to 21; the bound `below` stays. The division
    // comes first: a limit of 1,000 gives 50 * 21 = 1,050. In whole numbers a limit that is no
    // multiple of 20 would lose its remainder.
    std::array<BetLimits::Step, N> raised{};
    for (size_t i = 0; i < N; i++)
        raised[i] = {steps[i].below, steps[i].limit / kElvindraLines * (kElvindraLines + kExtraBetLines)};
    return raised;
}
constexpr auto kLevelLimits = AddExtraBet(kCommonLevelLimits);
constexpr auto kVipLimits = AddExtraBet(kCommonVipLimits);

// The second half shows them dimmed.
constexpr const char* kSymbols[] = {"sw", "sp", "sy", "st", "sh", "sa", "sk", "sq", "sj", "s10", "sr",
                                    "bw", "bp", "by", "bt", "bh", "ba", "bk", "bq", "bj", "b10", "br"};
// Indexed by Symbol. The first eleven run parallel to kSymbols, but from 11 on the two part:
// animation 11 is "awf", for WILD_AWARD, while frame 11 is the dimmed wild, "bw".
constexpr const char* kAnimations[] = {"aw", "ap", "ay",  "at", "ah",  "aa",   "ak",
                                       "aq", "aj", "a10", "ar", "awf", "awon", "aron"};
// Most clips are looked up by name and may move, but line1 to line20 must stay together and in
// order, because FindLineSounds counts on from line1.
constexpr const char* kClips[] = {
    "stop",   "button",     "num",    "numstop",  "sget",      "bget",   "spin",     "reela",  "reelb",
    "reelc",  "reeld",      "breela", "breelb",   "breelc",    "fsa",    "fsb",      "fsc",    "fsd",
    "fse",    "sreel",      "bigwin", "superwin", "megawin",   "fsbgm",  "bonuswin", "fsget",  "fspop",
    "expand", "bonuswinum", "orb",    "orbsel",   "expandget", "line1",  "line2",    "line3",  "line4",
    "line5",  "line6",      "line7",  "line8",    "line9",     "line10", "line11",   "line12", "line13",
    "line14", "line15",     "line16", "line17",   "line18",    "line19", "line20"};

constexpr CountStyle::Step kSmallWins[] = {{1, 2}, {6, 4}, {8, 6}, {10, 8}}, kTotals[] = {{0, 4}};

// Starts from the sounds found by name and then overrides two of them, so the assignments have to
// follow NameSounds. All reels stop with the same clip.
constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.spin = 0;  // the machine plays it with the sound of the reels
    sounds.stops.fill(FindSound(kClips, "stop"));
    return sounds;
}

constexpr std::array<int, kElvindraLines> FindLineSounds() {
    std::array<int, kElvindraLines> sounds{};
    for (int line = 0; line < kElvindraLines; line++)
        sounds[size_t(line)] = FindSound(kClips, "line1") + line;
    return sounds;
}
constexpr auto kLineSounds = FindLineSounds();

// A copy of the family's choices with a few panel settings changed; whatever is not set here
// follows kExpandingChoices.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kExpandingChoices;
    choices.panel.plate = FreespinPlate::None;
    choices.panel.freespinSign = "ImageAutoFree";
    choices.panel.payPages = "Image{0}";
    return choices;
}();

}  // namespace

// The header declares these extern, which gives the constants external linkage; without that
// declaration they would be local to this unit and the machine could not link to them.
const int SND_SPIN = FindSound(kClips, "spin"), SND_SMALL_WIN = FindSound(kClips, "sget"),
          SND_WIN = FindSound(kClips, "bget"), SND_BONUS_WIN = FindSound(kClips, "expandget"),
          SND_ORB = FindSound(kClips, "orb"), SND_BONUS_SYMBOL = FindSound(kClips, "orbsel");
const std::array<int, 4> SND_REELS = {FindSound(kClips, "reela"), FindSound(kClips, "reelb"),
                                      FindSound(kClips, "reelc"), FindSound(kClips, "reeld")};
const std::array<int, 3> SND_SPECIAL_REELS = {FindSound(kClips, "breela"), FindSound(kClips, "breelb"),
                                              FindSound(kClips, "breelc")};

// Designated initializers must keep the order in which the fields are declared, and fields left
// out keep their defaults. The dimmed form is taken from CReelControlVund::kDimmed, which has to
// equal the number of undimmed symbols in kSymbols, 11. The limit tables are already raised for
// the extra bet, while vipLounge is given as it stands.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Vund",
    .rules = MakeTitleRules<CElvindraResult>(kElvindraTables),
    .limits = {.levels = kLevelLimits, .vipLevels = kVipLimits, .vipLounge = 525'000'000},
    .choices = kChoices,
    .reels = {.base = MakeReelBase(1800, 169, -172),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .accelatorTime = 0.1f,
              .firstStop = 0.7f,
              .stopDelay = 0.3025f,
              .suspenseTime = 1.05f,
              .suspenseZoomBack = 1,
              .atlas = "bgat",
              .symbols = kSymbols,
              .depth = 3,
              .specialSymbol = WILD_CARD},
    .animations = {.templates = kAnimations,
                   .specialWin = nullptr,
                   .losingAlpha = 1,
                   .dimmedForm = CReelControlVund::kDimmed},
    .drawnLines = {.size = {171, 170},
                   .creditY = 84.2f,
                   .atlas = "bgat",
                   .boxSprite = "bx{0}",
                   .lineSprite = "l{0}",
                   .plateSprite = "cb{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins,
              .stages = {21.05f, 9.58f, 20.37f},
              .loneBigStage = 20.42f,
              .series = kSmallWins,
              .totals = kTotals,
              .stagedTotals = true,
              .bigScoreY = -180,
              .spinColor = Color::Hex(0x9600ff),
              .seriesColor = Color::Hex(0xdc143c)},
    .panel = {.namesBet = true, .lineCredit = "Reels/TextWinCredit"},
    .background = "",
    .ground = "nbg",
    .freeGround = "fbg",
    .flameY = -157,
    .bigCoinsDelay = 0.8f,
    .freespinShowTime = 5,
};

// The line sounds are indexed by line from 0, as FindLineSounds lays them out.
const ExpandingStyle kExpanding{
    .turnSound = FindSound(kClips, "expand"), .lineSounds = kLineSounds, .lineTime = 0.15f};

}  // namespace elvindra
