#pragma once

#include <cstdint>
#include <string>

// A silent sound file of that length, small enough for any.
inline std::string SampleWav(float seconds) {
    constexpr uint32_t kRate = 1000;
    const auto samples = uint32_t(seconds * kRate);
    const auto word = [](uint32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
    return "RIFF" + word(36 + samples) + "WAVEfmt " + word(16) + word(1 | 1 << 16) + word(kRate) +
           word(kRate) + word(1 | 8 << 16) + "data" + word(samples) + std::string(samples, '\x80');
}
