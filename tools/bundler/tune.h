#pragma once

#include <string>
#include <vector>

// A line of a recipe that plays notes, as it is written: VOICE START STEP NOTE ... [option=value ...]
struct Tune {
    static constexpr double kFillsSection = -1;  // times=all

    double start = 0, step = 0;
    double volume = 1, times = 1, gate = 0.95, grow = 1, up = 0;
    float moved = 0;   // semitones, by what the recipe says before it
    double under = 0;  // a second voice: so many of the chord's tones below the tune
    std::vector<std::string> notes;

    // "VOICE same" and "VOICE tune" take the start, the step and the notes of `before`.
    bool Read(const std::vector<std::string>& words, const Tune& before, std::string& problem);
    double StepsFrom(size_t note) const;  // how long it sounds: each "_" after it holds it on
};

std::vector<std::string> SplitAt(const std::string& text, char separator);
