#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

// "C4", "F#5", "Bb3" or a number of hertz. A named note is moved by `transpose` semitones.
std::optional<float> ReadPitch(const std::string& text, float transpose);

// The keynote of the major scale whose notes a key has, in semitones above C: 0 for "C" and for "Am".
std::optional<int> ReadKey(const std::string& name);

// The chords of a piece, beat by beat. Bass lines and accompaniments are written once against them, in notes
// that begin with "@" (content/README.md), and then fit every piece.
class Harmony {
  public:
    bool Add(double beat, const std::string& name, int transpose);  // "C", "F#m", "Bb7"; false for no chord
    // In hertz, none of them lower than `lowest`. None for an unknown note, or before the first chord.
    std::vector<float> Tones(double beat, const std::string& note, float lowest) const;
    // For a second voice: of the chord's tones under this one, the first, the second ... in hertz.
    float Under(double beat, float hertz, int count) const;

  private:
    struct Chord {
        int root = 0;            // semitones above C
        std::vector<int> steps;  // semitones above the root

        int Degree(int number) const;
        std::vector<int> KeysFrom(int lowest, size_t count) const;
    };
    std::map<double, Chord> mChords;
};
