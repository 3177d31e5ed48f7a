#pragma once

// What sounds are packed and mixed in.
constexpr int kSoundRate = 32000;
constexpr int kSoundChannels = 1;
