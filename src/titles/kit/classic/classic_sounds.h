#pragma once

#include "titles/kit/sound_names.h"

// The clips of the fruit titles. Their reels run with one sound; `rising` begins the names of the tones that
// rise from reel to reel.
constexpr SoundStyle NameClassicSounds(Clips clips, std::span<const int> reels, std::string_view rising) {
    SoundStyle sounds = NameSounds(clips);
    sounds.reels = reels;
    sounds.greetings = FindSoundRow(clips, rising);
    sounds.music = FindSound(clips, "bg");
    return sounds;
}
