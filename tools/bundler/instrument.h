#pragma once

#include <string>
#include <vector>

inline constexpr int kSoundRate = 32000;
using Samples = std::vector<float>;

// One tone of a bell or string: how high above the note, how loud, how fast it fades beside the others.
struct Partial {
    float ratio, level, fade;
};

enum class Wave { Sine, Triangle, Square, Saw, Noise, Partials, String };

// How a voice sounds. The ready-made ones are in instrument.cpp; recipes change single values.
struct Instrument {
    Wave wave = Wave::Sine;
    std::vector<Partial> partials;
    float volume = 0.5f;
    float attack = 0.005f, decay = 0.2f, sustain = 0.6f, release = 0.1f;  // seconds; sustain is a level
    float pitch = 440;                                                    // of a note written "x"
    float low = 0, lowEnd = 0;    // filter: nothing above; glides to the second within `sweep`
    float high = 0, highEnd = 0;  // filter: nothing below
    float sweep = 0.3f;
    float drop = 0, dropTime = 0.05f;  // starts that many semitones higher
    float vibratoRate = 0, vibratoDepth = 0;
    float detune = 0;  // cents between three voices in unison
    float breath = 0;  // noise mixed in

    bool Set(const std::string& option, const std::string& value);  // false for an unknown option
    static bool Find(const std::string& name, Instrument& instrument);
};

struct Note {
    float start = 0, length = 0;  // seconds
    float from = 440, to = 440;   // hertz
    float volume = 1;
    unsigned seed = 1;
};

// Adds the note to the mix, which grows as needed.
void PlayNote(const Instrument& instrument, const Note& note, Samples& mix);
