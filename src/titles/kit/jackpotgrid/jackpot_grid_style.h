/*
 * Builds the title records as constants, from the general to the particular. MakeJackpotGrid fills
 * in what all the grid titles have in common, and MakeForestGrid takes that record and overwrites
 * the reel timing, animations, sounds and ground. A title then changes the returned copy without
 * touching the others. A change in the first function therefore reaches the forest titles too,
 * unless the second sets the same field.
 */
#pragma once

#include "rules/jackpot_grid_rules.h"
#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"

// Data that Wendrix, Tobrun and Yelbrin share.

// The record that each of them completes.
constexpr SlotTitleData MakeJackpotGrid(int gameCode, const char* machineTemplate, const char* background,
                                        const TitleChoices& choices) {
    // Each cell of the grid is a reel of its own, hence kGridCells reels. Fields that aren't named
    // keep their defaults; the sounds are among them, so a title that doesn't go through
    // MakeForestGrid has to set its own.
    return {.gameCode = gameCode,
            .machineTemplate = machineTemplate,
            .rules = MakeTitleRules<CWendrixResult>(kGridTables),
            .limits = kThirtyLineLimits,
            .choices = choices,
            .reels = {.cellPath = "Reels/Mask{2}/sym{3}{1}",
                      .reels = kGridCells,
                      .cells = 5,
                      .stopSpread = 0.05f,
                      .specialSymbol = CWendrixResult::kFreespinSymbol},
            .animations = {.parent = "Reels", .losingAlpha = 1},
            .panel = {.namesBet = true},
            .background = background,
            .freespinShowTime = 0.983f};
}

constexpr SoundStyle NameGridSounds(Clips clips) {
    // The clips have to be named first, because the two repeated lists are made from the named
    // ones.
    SoundStyle sounds = NameSounds(clips);
    sounds.greetings = RepeatSounds(sounds.greetings);
    sounds.stops = RepeatSounds(sounds.stops);  // by column, where there are only three
    return sounds;
}

// Tobrun and Yelbrin sound alike; the last clip is Tobrun's.
inline constexpr const char* kForestClips[] = {
    "spin",   "button",   "numstart", "num",   "numstop",  "stopa",      "stopb", "stopc",
    "bigwin", "superwin", "megawin",  "bgm",   "fsbgm",    "1jp",        "2jp",   "3jp",
    "4jp",    "5jp",      "6jp",      "7jp",   "8jp",      "9jp",        "fsa",   "fsb",
    "fsc",    "fsd",      "fse",      "fsget", "bonuswin", "bonuswinum", "fspop"};
// Both numbers rise from step to step, from {1, 0.5f} to {10, 7}; there is no step at 8 or 9.
inline constexpr CountStyle::Step kForestWins[] = {{1, 0.5f}, {2, 1}, {3, 2}, {4, 3},
                                                   {5, 4},    {6, 5}, {7, 6}, {10, 7}};

// The common record has to come first, as the lines after it replace single fields. Reel fields
// not named here, such as the stopSpread of 0.05, stay as MakeJackpotGrid set them.
constexpr SlotTitleData MakeForestGrid(int gameCode, const char* machineTemplate, const char* background,
                                       const TitleChoices& choices, Clips clips) {
    SlotTitleData title = MakeJackpotGrid(gameCode, machineTemplate, background, choices);
    // This replaces the whole bound, so members not named here go back to their defaults.
    title.reels.bound = {
        .downBoundTime = 0.2f, .downBoundDistance = 70, .downBoundType = ReelBound::DOWN_BOUND_SMOOTH};
    title.reels.firstStop = 0.7f;
    // Both delays get the same 0.25; a title that needs them to differ sets them after this call.
    title.reels.stopDelay = title.reels.lateStop = 0.25f;
    title.animations.specialWin = nullptr;
    title.animations.dimmedForm = kGridCells;
    title.sounds = NameGridSounds(clips);
    title.ground = "nbg";
    return title;
}
