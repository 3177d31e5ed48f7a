/*
 * Keeps a table of ready-made instruments and renders notes with them into a buffer of samples.
 * Find hands out a copy from the table, Set changes single values of it, and PlayNote computes the
 * sound sample by sample: waves or partials, then noise, filter and envelope, added to what the
 * mix already holds. Plucked strings branch off to PlayString, which makes its sound from a loop
 * of noise instead. Phases, filter and noise belong to one note, so notes share nothing but the
 * mix, and the same seed gives the same noise.
 */
#include "bundler/instrument.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>

#include "bundler/names.h"

namespace {

constexpr float kTurn = 6.2831853f;
constexpr float kSecondsPerSample = 1.0f / kSoundRate;

// With a sustain of 0, Envelope and PlayNote ignore the note's length, so the sound rings out in
// its own time.
Instrument Struck(std::vector<Partial> partials, float decay, float volume) {
    Instrument made;
    made.wave = Wave::Partials;
    made.partials = std::move(partials);
    made.attack = 0.002f;
    made.decay = decay;
    made.sustain = 0;
    made.release = decay;
    made.volume = volume;
    return made;
}

// For tones that last as long as the note: the sustain is above 0, so the release begins at the
// note's end. `low` is where the filter starts to take off the top.
Instrument Blown(Wave wave, float attack, float low, float detune, float volume) {
    Instrument made;
    made.wave = wave;
    made.attack = attack;
    made.decay = 0.2f;
    made.sustain = 0.8f;
    made.release = 0.15f;
    made.low = low;
    made.detune = detune;
    made.volume = volume;
    return made;
}

// Rings out like Struck, but from a plain wave. A 0 for `high` or `low` leaves that side of the
// filter off.
Instrument Drum(Wave wave, float decay, float pitch, float high, float low, float volume) {
    Instrument made;
    made.wave = wave;
    made.attack = 0.001f;
    made.decay = decay;
    made.sustain = 0;
    made.release = decay;
    made.pitch = pitch;
    made.high = high;
    made.low = low;
    made.volume = volume;
    return made;
}

using Instruments = std::map<std::string, Instrument>;

void AddPlainWaves(Instruments& all) {
    for (auto& [name, wave] : {std::pair{"sine", Wave::Sine},
                               {"triangle", Wave::Triangle},
                               {"square", Wave::Square},
                               {"saw", Wave::Saw},
                               {"noise", Wave::Noise}})
        all[name].wave = wave;
}

void AddStruck(Instruments& all) {
    // The triples are ratio, level and fade. Ratios between the whole numbers make the ring of
    // metal, while the piano below keeps to whole ones. Fades grow with the ratio, so the high
    // tones die first and the sound mellows.
    all["bell"] = Struck({{1, 1, 1}, {2, 0.6f, 1.4f}, {2.76f, 0.35f, 2}, {5.4f, 0.2f, 4}, {8.9f, 0.08f, 7}},
                         1.2f, 0.4f);
    all["chime"] =
        Struck({{1, 1, 1}, {2.71f, 0.55f, 1.6f}, {5.15f, 0.3f, 3}, {8.43f, 0.12f, 6}}, 0.7f, 0.35f);
    all["coin"] =
        Struck({{1, 0.8f, 1}, {1.48f, 0.7f, 1.2f}, {2.43f, 0.5f, 2}, {3.9f, 0.35f, 4}}, 0.22f, 0.3f);
    all["marimba"] = Struck({{1, 1, 1}, {3.93f, 0.25f, 5}, {9.2f, 0.08f, 12}}, 0.35f, 0.5f);
    all["vibes"] = Struck({{1, 1, 1}, {4, 0.18f, 3}, {10, 0.05f, 8}}, 1.5f, 0.45f);
    all["piano"] = Struck({{1, 1, 1},
                           {2, 0.55f, 1.3f},
                           {3, 0.35f, 1.7f},
                           {4, 0.2f, 2.2f},
                           {5, 0.12f, 3},
                           {6, 0.08f, 4},
                           {7, 0.05f, 5}},
                          1.1f, 0.4f);

    // The partials stay empty because PlayString doesn't use them. There the decay sets how much
    // the loop loses on a round.
    Instrument& pluck = all["pluck"] = Struck({}, 0.9f, 0.6f);
    pluck.wave = Wave::String;
}

void AddHeld(Instruments& all) {
    all["brass"] = Blown(Wave::Saw, 0.03f, 900, 6, 0.3f);
    // The filter opens from 900 to 3200 hertz at the start of the note, so the tone brightens; the
    // bass below goes the other way, from 700 to 260.
    all["brass"].lowEnd = 3200;
    all["brass"].sweep = 0.08f;
    all["strings"] = Blown(Wave::Saw, 0.15f, 2600, 12, 0.22f);
    all["strings"].release = 0.35f;
    all["pad"] = Blown(Wave::Saw, 0.5f, 1100, 14, 0.2f);
    all["pad"].release = 0.9f;
    all["bass"] = Blown(Wave::Saw, 0.005f, 700, 0, 0.5f);
    all["bass"].sustain = 0.5f;
    all["bass"].lowEnd = 260;
    all["bass"].sweep = 0.15f;
    all["flute"] = Blown(Wave::Triangle, 0.05f, 3000, 0, 0.4f);
    all["flute"].breath = 0.04f;
    all["flute"].vibratoRate = 5;
    all["flute"].vibratoDepth = 0.15f;
    // Struck is used for its partials only. A fade of 0 adds no fading of their own, and the
    // sustain and release set below turn the ringing tone into a held one.
    all["organ"] =
        Struck({{1, 1, 0}, {2, 0.6f, 0}, {3, 0.35f, 0}, {4, 0.25f, 0}, {8, 0.08f, 0}}, 0.1f, 0.25f);
    all["organ"].sustain = 0.9f;
    all["organ"].release = 0.08f;
}

void AddDrums(Instruments& all) {
    Instrument& kick = all["kick"] = Drum(Wave::Sine, 0.28f, 52, 0, 0, 0.9f);
    // At its own pitch of 52 hertz the kick starts 22 semitones higher, near 185, and falls back
    // within a few hundredths of a second. That fall is the thump.
    kick.drop = 22;
    kick.dropTime = 0.03f;
    Instrument& tom = all["tom"] = Drum(Wave::Sine, 0.25f, 110, 0, 0, 0.7f);
    tom.drop = 8;
    tom.dropTime = 0.06f;
    Instrument& snare = all["snare"] = Drum(Wave::Triangle, 0.16f, 190, 0, 6500, 0.45f);
    // More noise than tone, for the rattle. It is mixed in before the filter, so the 6500 limit
    // dulls it too.
    snare.breath = 1.2f;
    // Noise has no pitch, so the 440 makes no difference to the sound of this and the other noise
    // drums.
    all["hat"] = Drum(Wave::Noise, 0.05f, 440, 7000, 0, 0.25f);
    all["cymbal"] = Drum(Wave::Noise, 0.9f, 440, 5000, 0, 0.22f);
    all["shaker"] = Drum(Wave::Noise, 0.07f, 440, 4500, 9000, 0.25f);
    all["shaker"].attack = 0.02f;
    all["tick"] = Drum(Wave::Triangle, 0.02f, 1400, 0, 5000, 0.5f);
    all["thud"] = Drum(Wave::Sine, 0.12f, 85, 0, 0, 0.9f);
    all["thud"].drop = 12;
    all["thud"].breath = 0.15f;
    Instrument& whoosh = all["whoosh"] = Drum(Wave::Noise, 0.4f, 440, 300, 700, 0.5f);
    whoosh.attack = 0.15f;
    whoosh.lowEnd = 5000;
    whoosh.sweep = 0.4f;
}

Instruments MakeInstruments() {
    Instruments all;
    AddPlainWaves(all);
    AddStruck(all);
    AddHeld(all);
    AddDrums(all);
    return all;
}

// The factor for a frequency: 12 gives 2, -12 gives 0.5. The test for 0 spares the power for the
// many samples without a bend.
float SemitonesUp(float semitones) {
    return semitones == 0 ? 1 : std::exp2(semitones / 12);
}

// By how many semitones a tone is off its note: it may fall into its place, and tremble.
float BendAt(const Instrument& i, float time) {
    // After dropTime about 37% of the drop is left, after three times that about 5%.
    const float drop = i.drop == 0 ? 0 : i.drop * std::exp(-time / i.dropTime);
    return i.vibratoDepth == 0 ? drop : drop + i.vibratoDepth * std::sin(kTurn * i.vibratoRate * time);
}

// A xorshift generator, small and repeatable. The shifts of 13, 17 and 5 belong together for 32
// bits; other numbers may shorten the cycle.
class Noise {
  public:
    // The factor spreads neighbouring seeds apart. The 1 keeps the state from being zero, from
    // which the shifts would never get away.
    explicit Noise(unsigned seed) : mState(seed * 2654435761u | 1) {}
    float Next() {
        mState ^= mState << 13;
        mState ^= mState >> 17;
        mState ^= mState << 5;
        // Brings the 32 bits to the range from -1 to 1.
        return float(mState) / 2147483648.0f - 1;
    }

  private:
    unsigned mState;
};

// Rounds the corner of a jump, or high notes would whistle.
float CornerOf(float phase, float step) {
    // The phase runs from 0 to 1 and the step is its advance per sample, so these are distances
    // from the jump in samples. The correction goes up to 1 just before the jump and from -1 back
    // to 0 after it. A saw at phase 0 would be -1; minus the -1 from here it is 0, midway through
    // its jump. The step must stay under 0.5, or the two zones would overlap.
    const float after = phase / step, before = (phase - 1) / step;
    if (phase < step) return after + after - after * after - 1;
    if (phase > 1 - step) return before * before + before + before + 1;
    return 0;
}

float WaveAt(Wave wave, float phase, float step, Noise& noise) {
    switch (wave) {
        case Wave::Triangle:
            // Runs from -1 at phase 0 to 1 at 0.5 and back. It has corners but no jump, so nothing
            // needs rounding.
            return 1 - 4 * std::abs(phase - 0.5f);
        case Wave::Saw:
            return 2 * phase - 1 - CornerOf(phase, step);
        case Wave::Square:
            // Two jumps in a turn: up at 0 and down at 0.5. The second correction is therefore
            // shifted by half a turn and subtracted.
            return (phase < 0.5f ? 1.0f : -1.0f) + CornerOf(phase, step) -
                   CornerOf(std::fmod(phase + 0.5f, 1.0f), step);
        case Wave::Noise:
            return noise.Next();
        // Sine alone gets here: PlayNote skips this call for partials and returns early for
        // strings.
        default:
            return std::sin(phase * kTurn);
    }
}

// Loudness over time: up, down to the held level, away after the note's end.
float Envelope(const Instrument& i, float time, float length) {
    auto held = [&](float t) {
        if (t < i.attack) return t / i.attack;
        // The factor 4 leaves about 2% of the way to the sustain level once the decay time has
        // passed.
        return i.sustain + (1 - i.sustain) * std::exp(-(t - i.attack) * 4 / i.decay);
    };
    if (i.sustain <= 0 || time < length) return held(time);
    // Fades from the level reached at the note's end, not from the sustain. A pad with an attack
    // of 0.5 seconds, let go after 0.25, fades from 0.5; starting elsewhere would click.
    return held(length) * std::exp(-(time - length) * 5 / i.release);
}

// Two smoothing steps in a row take off the top, and one more takes off the bottom. The levels
// carry over from sample to sample, so a filter serves one note and is run once per sample, in
// order.
class Filter {
  public:
    float Run(float sample, float lowest, float highest) {
        if (highest > 0) {
            const float share = mAbove.Share(highest);
            mLow += (sample - mLow) * share;
            mLow2 += (mLow - mLow2) * share;
            sample = mLow2;
        }
        if (lowest > 0) {
            // mHigh follows the slow part of the sound. Taking it away leaves what is faster than
            // the limit.
            mHigh += (sample - mHigh) * mBelow.Share(lowest);
            sample -= mHigh;
        }
        return sample;
    }

  private:
    // Mostly the same as for the sample before.
    struct Edge {
        float hertz = 0, share = 0;
        float Share(float now) {
            // The share of the gap to the new sample that is closed in one step: about 13% at 700
            // hertz. Run asks for limits above 0, so the first call does work it out.
            if (now != hertz) share = 1 - std::exp(-kTurn * now * kSecondsPerSample);
            hertz = now;
            return share;
        }
    };
    Edge mAbove, mBelow;
    float mLow = 0, mLow2 = 0, mHigh = 0;
};

// Moves by equal ratios, as the ear hears pitch: halfway from 900 to 3200 is about 1697, not 2050.
// A target of 0 means no glide, which is how an unset lowEnd or highEnd works. Testing the time
// first also keeps a `within` of 0 out of the division.
float Glide(float from, float to, float time, float within) {
    if (to <= 0 || from <= 0 || to == from) return from;
    if (time >= within) return to;
    return from * std::pow(to / from, time / within);
}

// A plucked string: noise that runs round a loop and loses its edges. The loop is a whole number of samples
// long, so it is read a little faster or slower to be in tune.
void PlayString(const Instrument& instrument, const Note& note, float* out, size_t count) {
    Noise noise(note.seed);
    // One round is one period: 440 hertz gives 72 samples of 72.7. The note plays at `from`
    // throughout; `to` has no part here.
    std::vector<float> loop(std::max<size_t>(2, size_t(kSoundRate / note.from)));
    std::ranges::generate(loop, [&] { return noise.Next(); });
    // The averaging below can't smooth away a constant, so the mean of the noise would stay as a
    // slowly fading offset. It is taken out first.
    const float offset = std::reduce(loop.begin(), loop.end()) / float(loop.size());
    // The loss per round. There are `from` rounds in a second, so after the decay time e^-5 is
    // left, under 1%.
    const float keep = std::exp(-5.0f / (instrument.decay * note.from));
    // Averaging two neighbours shortens the round by half a sample. At 440 hertz it is 71.5
    // samples, read at a speed of 0.983 to last the right 72.7.
    const double speed = (double(loop.size()) - 0.5) * note.from / kSoundRate;

    // Two more than the length, because the reading below also looks at the sample after the last
    // one it reaches.
    Samples string(size_t(double(count) * speed) + 2);
    for (float& value : loop)
        value -= offset;
    for (size_t i = 0, at = 0; i < string.size(); ++i, at = (at + 1) % loop.size()) {
        string[i] = loop[at];
        // Averaging neighbours wears down the high tones fastest, as on a real string.
        loop[at] = (loop[at] + loop[(at + 1) % loop.size()]) * 0.5f * keep;
    }
    Filter filter;
    for (size_t i = 0; i < count; ++i) {
        const double at = double(i) * speed;
        const float sample =
            std::lerp(string[size_t(at)], string[size_t(at) + 1], float(at - std::floor(at)));
        out[i] += filter.Run(sample, instrument.high, instrument.low) * note.volume * instrument.volume;
    }
}

}  // namespace

bool Instrument::Find(const std::string& name, Instrument& instrument) {
    // Built at the first call and then kept. The caller gets a copy, so later changes don't reach
    // the table; for an unknown name its instrument stays as it was.
    static const std::map<std::string, Instrument> all = MakeInstruments();
    auto found = all.find(name);
    if (found == all.end()) return false;
    instrument = found->second;
    return true;
}

bool Instrument::Set(const std::string& option, const std::string& value) {
    // Without a comma the whole value is the first number. Both numbers are read before anything
    // is stored, so a bad value changes nothing.
    size_t comma = std::min(value.find(','), value.size());
    double first = 0, second = 0;
    if (!ParseDouble(value.substr(0, comma), first)) return false;
    bool pair = comma < value.size();
    if (pair && !ParseDouble(value.substr(comma + 1), second)) return false;
    // A missing second number leaves its field alone: "8" for drop keeps the old dropTime.
    auto set = [&](float& one, float* two = nullptr) {
        one = float(first);
        if (pair && two) *two = float(second);
        return true;
    };
    // Without clearing the end, brass set to low 1000 would still glide on to its own 3200.
    auto setFilter = [&](float& start, float& end) {
        end = 0;  // A single value does not glide.
        return set(start, &end);
    };
    if (option == "volume") return set(volume);
    if (option == "attack") return set(attack);
    if (option == "decay") return set(decay);
    if (option == "sustain") return set(sustain);
    if (option == "release") return set(release);
    if (option == "pitch") return set(pitch);
    if (option == "low") return setFilter(low, lowEnd);
    if (option == "high") return setFilter(high, highEnd);
    if (option == "sweep") return set(sweep);
    if (option == "drop") return set(drop, &dropTime);
    if (option == "vibrato") return set(vibratoRate, &vibratoDepth);
    if (option == "detune") return set(detune);
    if (option == "breath") return set(breath);
    return false;
}

void PlayNote(const Instrument& instrument, const Note& note, Samples& mix) {
    // Either way the sound is computed until e^-8 is left, some 0.03%: twice the decay at a rate
    // of 4, or 1.6 times the release at a rate of 5.
    float fading = instrument.sustain <= 0 ? instrument.attack + instrument.decay * 2
                                           : note.length + instrument.release * 1.6f;
    // The start must not be negative, as it becomes an unsigned index.
    size_t start = size_t(note.start * kSoundRate), count = size_t(fading * kSoundRate);
    if (mix.size() < start + count) mix.resize(start + count);
    // Taken after the resize, which may move the samples.
    float* out = &mix[start];
    if (instrument.wave == Wave::String) return PlayString(instrument, note, out, count);

    Noise noise(note.seed);
    Filter filter;
    int voices = instrument.detune > 0 ? 3 : 1;
    // The voices start at different phases, or they would add up to one hard peak at the
    // beginning.
    float phases[3] = {0, 0.37f, 0.71f}, tuning[3] = {};
    // With three voices v - voices / 2 gives -1, 0 and 1; a single one gets 0 and stays in tune.
    // Dividing by the sound rate here makes hertz * tuning the phase step of a sample.
    for (int v = 0; v < voices; ++v)
        tuning[v] = SemitonesUp(float(v - voices / 2) * instrument.detune / 100) * kSecondsPerSample;
    std::vector<float> partialPhases(instrument.partials.size());
    for (size_t i = 0; i < count; ++i) {
        float time = float(i) * kSecondsPerSample;
        // The pitch glides over the whole note, and the bend goes on top as a factor.
        float hertz = Glide(note.from, note.to, time, std::max(note.length, 0.01f)) *
                      SemitonesUp(BendAt(instrument, time));
        float sample = 0;
        for (int v = 0; v < voices && instrument.wave != Wave::Partials; ++v) {
            // Under half a turn per sample, so CornerOf's zones stay apart and one subtraction is
            // enough to wrap the phase.
            const float step = std::min(hertz * tuning[v], 0.49f);
            sample += WaveAt(instrument.wave, phases[v], step, noise) / float(voices);
            // Adding up steps keeps the wave unbroken while the pitch moves; a phase worked out
            // from the time would jump.
            phases[v] += step;
            if (phases[v] >= 1) phases[v] -= 1;
        }
        for (size_t p = 0; p < partialPhases.size(); ++p) {
            const Partial& partial = instrument.partials[p];
            // Tones near half the sound rate would fold back as false ones. The bell's 8.9 on a
            // note of 1760 hertz would be 15664, over the limit of 14400, and is left out.
            if (hertz * partial.ratio > kSoundRate * 0.45f) continue;
            // The envelope already fades a struck note at rate 1, so this adds just the rest: a
            // fade of 2 dies twice as fast as the note.
            float fade = partial.fade > 1 ? std::exp(-time * 4 * (partial.fade - 1) / instrument.decay) : 1;
            sample += std::sin(partialPhases[p] * kTurn) * partial.level * fade;
            partialPhases[p] += hertz * partial.ratio * kSecondsPerSample;
            if (partialPhases[p] >= 1) partialPhases[p] -= 1;
        }
        if (instrument.breath > 0) sample += noise.Next() * instrument.breath;
        sample = filter.Run(sample, Glide(instrument.high, instrument.highEnd, time, instrument.sweep),
                            Glide(instrument.low, instrument.lowEnd, time, instrument.sweep));
        // Covers the last 200 samples, about 6 milliseconds.
        float ending = std::min(1.0f, float(count - i) / 200);  // no click at the cut
        out[i] += sample * Envelope(instrument, time, note.length) * instrument.volume * note.volume * ending;
    }
}
