#include "bundler/loudness.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <numbers>

namespace {

constexpr float kCeiling = 0.88f;  // packing a sound can raise its peaks a little
constexpr float kLowestOnPhone = 300;

// Peaks are rounded off, so that a single clash neither clips nor makes all the rest faint.
Samples Limited(Samples mix, float gain) {
    for (float& sample : mix)
        sample = kCeiling * std::tanh(sample * gain / kCeiling);
    return mix;
}

float GainOf(float decibels) {
    return std::pow(10.f, decibels / 20);
}

// A Butterworth filter of the second order.
void CutBelow(Samples& mix, float hertz) {
    const double k = std::tan(std::numbers::pi * hertz / kSoundRate), damping = std::numbers::sqrt2 * k;
    const double scale = 1 / (1 + damping + k * k);
    const double first = 2 * (k * k - 1) * scale, second = (1 - damping + k * k) * scale;
    double near = 0, far = 0;
    for (float& sample : mix) {
        const double now = sample - first * near - second * far;
        sample = float(scale * (now - 2 * near + far));
        far = near;
        near = now;
    }
}

}  // namespace

std::optional<float> LevelByName(const std::string& file) {
    const std::string name = std::filesystem::path(file).stem();
    if (name == "bigwin" || name == "superwin" || name == "megawin") return kGreatWinLevel;
    if (name == "bg" || name.ends_with("bgm")) return kMusicLevel;
    return std::nullopt;
}

void SetPeak(Samples& mix, float volume) {
    constexpr float kRounding = 1.6f;
    float peak = 0.0001f;
    for (float sample : mix)
        peak = std::max(peak, std::abs(sample));
    const float drive = kRounding / peak, loudest = std::tanh(kRounding);
    for (float& sample : mix)
        sample = std::tanh(sample * drive) / loudest * volume;
}

// Rounding the peaks takes some of the level away, so the gain is found in a few rounds.
void SetLevel(Samples& mix, float level) {
    constexpr int kRounds = 2;
    float gain = GainOf(level - LevelOf(mix));
    for (int round = 0; round < kRounds; ++round)
        gain *= GainOf(level - LevelOf(Limited(mix, gain)));
    mix = Limited(std::move(mix), gain);
}

float LevelOf(const Samples& mix) {
    constexpr double kSilence = 1e-10;
    double power = 0;
    for (float sample : mix)
        power += double(sample) * sample;
    return float(10 * std::log10(kSilence + power / double(std::max<size_t>(1, mix.size()))));
}

float LevelOnPhone(Samples mix) {
    CutBelow(mix, kLowestOnPhone);
    CutBelow(mix, kLowestOnPhone);
    return LevelOf(mix);
}
