#include "bundler/loudness.h"

#include <glib.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <numbers>

#include "bundler/names.h"

namespace {

constexpr Role kRoles[] = {
    {"music", 0, true, "bg *bgm"},
    // A spin. What sounds at each one is clear, but no event; what runs for seconds lies under the music.
    {"spin", 1, false, "*spin"},
    {"reels", -8, true, "reel reel?"},
    {"stop", 0, false, "stop stop? stop?2 ?stop fstop?"},
    {"button", 3, false, "*button *click betup betdown"},
    // A win is the loudest usual event. A promise is not above it, and its count stays near the music.
    {"greet", 4, false, "fs? scat? seven? wild? jp jp? ?jp sreel"},
    {"win", 7, false, "numstart sget bget fsget"},
    {"count", -1, true, "*num"},
    {"end", 5, false, "numend numstop"},
    // What stands in for the music, and a great win's, which rises from stage to stage.
    {"solo", 0, true, "intro fspop"},
    {"total", 5, true, "bonuswin"},
    {"big", 4, true, "bigwin"},
    {"super", 5, true, "superwin"},
    {"mega", 6, true, "megawin"},
    {"coins", -6, true, "coins"},
    // All else: a step or a murmur, most things, and a jackpot or a feature's best moment.
    {"soft", -4, false, ""},
    {"effect", 3, false, ""},
    {"event", 8, false, "jpget"},
};

constexpr float kMusicLevel = -20;  // decibels below full scale
constexpr float kCeiling = 0.88f;   // packing a sound can raise its peaks a little

float GainOf(float decibels) {
    return std::pow(10.f, decibels / 20);
}

// Only what rises over the knee is rounded off, so that a single clash neither clips nor makes all the rest
// faint, and a steady tone stays as it is.
void RoundPeaks(Samples& mix, float gain) {
    constexpr float kKnee = 0.6f, kRoom = kCeiling - kKnee;
    for (float& sample : mix) {
        sample *= gain;
        const float over = std::abs(sample) - kKnee;
        if (over > 0) sample = std::copysign(kKnee + kRoom * std::tanh(over / kRoom), sample);
    }
}

// A small speaker gives nothing of the lowest tones, and the ear is keenest for the high ones.
class Phone {
  public:
    float Hear(float sample) { return mEar.Hear(mSpeaker[1].Hear(mSpeaker[0].Hear(sample))); }

  private:
    static constexpr double kTurn = std::numbers::pi / kSoundRate;

    // A Butterworth filter of the second order; two make a speaker.
    struct Speaker {
        static constexpr double kLowest = 300;
        const double k = std::tan(kTurn * kLowest), damping = std::numbers::sqrt2 * k;
        const double scale = 1 / (1 + damping + k * k);
        const double first = 2 * (k * k - 1) * scale, second = (1 - damping + k * k) * scale;
        double near = 0, far = 0;

        float Hear(float sample) {
            const double now = sample - first * near - second * far;
            const double heard = scale * (now - 2 * near + far);
            far = near;
            near = now;
            return float(heard);
        }
    };

    struct Ear {
        static constexpr double kMiddle = 1500, kKeener = 0.6;
        const double k = std::tan(kTurn * kMiddle), share = k / (1 + k);
        double low = 0, before = 0;

        float Hear(float sample) {
            low += share * (sample + before - 2 * low);
            before = sample;
            return float(sample + kKeener * (sample - low));
        }
    };

    Speaker mSpeaker[2];
    Ear mEar;
};

// The ear takes about a quarter of a second to judge a loudness. What follows a sound's last tone doesn't
// count.
float Judge(const Samples& mix, bool isSteady) {
    constexpr size_t kStep = 2048, kSteps = 4;
    constexpr float kSilence = 1e-10f, kSounding = 0.01f;
    std::vector<float> steps(std::max(mix.size() / kStep, kSteps));
    for (size_t i = 0; i < std::min(mix.size(), steps.size() * kStep); ++i)
        steps[i / kStep] += mix[i] * mix[i] / float(kStep * kSteps);
    std::vector<float> powers;
    for (size_t i = 0; i + kSteps <= steps.size(); ++i)
        powers.push_back(kSilence + steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3]);

    float power = *std::ranges::max_element(powers);
    if (isSteady) {
        std::erase_if(powers, [&, loudest = power](float each) { return each < loudest * kSounding; });
        power = 0;
        for (float each : powers)
            power += each / float(powers.size());
    }
    return 10 * std::log10(power) - kMusicLevel;
}

}  // namespace

const Role* FindRole(std::string_view name) {
    const Role* role = std::ranges::find(kRoles, name, &Role::name);
    return role == std::end(kRoles) ? nullptr : role;
}

const Role* RoleOfClip(const std::string& file) {
    const std::string clip = std::filesystem::path(file).stem();
    const Role* role = std::ranges::find_if(kRoles, [&](const Role& each) {
        return std::ranges::any_of(SplitWords(each.clips), [&](const std::string& pattern) {
            return g_pattern_match_simple(pattern.c_str(), clip.c_str());
        });
    });
    return role == std::end(kRoles) ? nullptr : role;
}

float LoudnessOf(Samples mix, const Role& role) {
    Phone phone;
    for (float& sample : mix)
        sample = phone.Hear(sample);
    return Judge(mix, role.isSteady);
}

// Rounding the peaks takes some of the loudness away, so the gain is found in two rounds. A sound that a
// phone gives hardly anything of would burst elsewhere: it stays fainter, and needs a voice that a phone can
// play.
void SetLoudness(Samples& mix, const Role& role) {
    constexpr float kMostRounded = 2, kMostBelowPhone = 6;
    float peak = 0.0001f;
    for (float sample : mix)
        peak = std::max(peak, std::abs(sample));
    const float highest = std::min(kMostRounded * kCeiling / peak,
                                   GainOf(role.level + kMostBelowPhone - Judge(mix, role.isSteady)));
    const float gain = std::min(highest, GainOf(role.level - LoudnessOf(mix, role)));
    Samples rounded = mix;
    RoundPeaks(rounded, gain);
    const float lost = role.level - LoudnessOf(std::move(rounded), role);
    RoundPeaks(mix, std::min(highest, gain * GainOf(std::max(lost, 0.f))));
}
