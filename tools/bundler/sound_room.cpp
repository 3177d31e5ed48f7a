/*
 * Lengthens a mix in place and adds the sound's returns to it. AddEcho feeds the mix back into
 * itself at one delay; AddRoom runs four Comb rings side by side, averages them, blurs the result
 * with Smear and blends it in.
 */
#include "bundler/sound_room.h"

#include <cmath>

namespace {

// Sound that comes back, a little duller each time.
Samples Comb(const Samples& in, size_t delay, float keep) {
    Samples out(in.size());
    float dull = 0;
    for (size_t i = 0; i < in.size(); ++i) {
        float back = i >= delay ? out[i - delay] : 0;
        dull += (back - dull) * 0.6f;
        out[i] = in[i] + dull * keep;
    }
    return out;
}

void Smear(Samples& samples, size_t delay) {
    constexpr float kShare = 0.6f;
    Samples in = samples;
    for (size_t i = delay; i < samples.size(); ++i)
        samples[i] = -kShare * in[i] + in[i - delay] + kShare * samples[i - delay];
}

}  // namespace

void AddEcho(Samples& mix, float seconds, float share) {
    size_t delay = size_t(seconds * kSoundRate);
    if (delay == 0 || share <= 0 || share >= 0.95f) return;
    // Enough rounds for the echo to fall below a hundredth: with share 0.5 the quotient is 6.64,
    // so there are 7, and 0.5^7 is 0.008.
    size_t rounds = size_t(std::log(0.01f) / std::log(share)) + 1;
    mix.resize(mix.size() + delay * rounds);
    // Runs forward, so mix[i - delay] already holds its own echoes and one pass makes all rounds.
    for (size_t i = delay; i < mix.size(); ++i)
        mix[i] += mix[i - delay] * share;
}

void AddRoom(Samples& mix, float share) {
    if (share <= 0) return;
    mix.resize(mix.size() + size_t(1.2f * kSoundRate));
    Samples wet(mix.size());
    // The delays share no common factor, so the rings seldom return together.
    for (size_t delay : {949, 1019, 1153, 1277}) {
        Samples ring = Comb(mix, delay, 0.82f);
        for (size_t i = 0; i < wet.size(); ++i)
            wet[i] += ring[i] * 0.25f;
    }
    Smear(wet, 163);
    Smear(wet, 59);
    for (size_t i = 0; i < mix.size(); ++i)
        mix[i] += (wet[i] - mix[i]) * share;
}
