/*
 * Describes Drimora to the shared slot kit, mostly with the common settings of the sticky titles
 * and its own pictures, sounds and timing.
 */
#include "titles/drimora/drimora_title.h"

#include "titles/drimora/rules.h"
#include "titles/kit/sticky/sticky_style.h"

namespace drimora {

namespace {

// The place is the symbol number. The first seven have two animations each, seven entries apart in
// kAnimations; ss, at 7, has none.
constexpr const char* kSymbols[] = {"s7", "sb", "sk", "sw", "sg", "sl", "sc", "ss"};
// Each symbol wins, and each can start the re-spins.
constexpr const char* kAnimations[] = {"a7",   "ab",   "ak",   "aw",   "ag",   "al",   "ac",
                                       "a7on", "abon", "akon", "awon", "agon", "alon", "acon"};
constexpr const char* kClips[] = {"spin",    "button", "stop",     "numstart", "num",
                                  "numstop", "bigwin", "superwin", "megawin",  "sreel",
                                  "bgm",     "repop",  "rebgm",    "bonuswin", "bonuswinum"};

// The common names are filled in first, then the popup and the music of the re-spins get their own
// clips.
constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameStickySounds(kClips);
    sounds.freespinPopup = FindSound(kClips, "repop");
    sounds.freespinMusic = FindSound(kClips, "rebgm");
    return sounds;
}

}  // namespace

// The names here must match the scene: InitReel fills heldMark with cell numbers from 1, and it
// looks for the grounds of held cells under fbg, which is also the freeGround.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "drimora",
    .rules = MakeTitleRules<CDrimoraResult>(kDrimoraTables),
    .limits = kStickyLimits,
    .choices = MakeStickyChoices(SharedOverlay::Popups, DrawnLines::None, IntroEnd::NoIntro),
    .reels = {.base = MakeReelBase(2200, 169, -169),
              .bound = kStickyBound,
              .firstStop = 0.6f,
              .stopDelay = 0.4f,
              .suspenseTime = 1.2f,
              .atlas = "bgat",
              .symbols = kSymbols,
              .heldMark = "sp{0}"},
    .animations = {.templates = kAnimations, .specialWin = nullptr, .losingAlpha = 0.6f},
    .sounds = MakeSounds(),
    .count = {.small = kStickyWins, .stages = {8, 8, 8}, .totals = kStickyTotals, .bigScoreY = -218},
    .panel = {.autoCount = ""},
    .background = "",
    .ground = "nbg",
    .freeGround = "fbg",
    .flameY = -192.4f,
};

}  // namespace drimora
