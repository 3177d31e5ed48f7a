#pragma once

#include <optional>
#include <string>

#include "bundler/instrument.h"

// Levels are the mean power of a whole sound, in decibels below full scale.
inline constexpr float kMusicLevel = -20, kGreatWinLevel = -15;

// The level that a sound has because of its name, in whatever title it stands. None for most.
std::optional<float> LevelByName(const std::string& file);

void SetPeak(Samples& mix, float volume);  // 0..1, of the loudest point
void SetLevel(Samples& mix, float level);

float LevelOf(const Samples& mix);
float LevelOnPhone(Samples mix);  // without the low tones, which a small speaker can't play
