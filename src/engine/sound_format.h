#pragma once

// What the mixer works in. Clips are brought to it when they are decoded.
constexpr int kSoundRate = 44100;
constexpr int kSoundChannels = 2;
