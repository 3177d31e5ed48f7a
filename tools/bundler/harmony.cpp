/*
 * Turns the names of notes, keys and chords into pitches. Names become whole semitone keys first,
 * the reckoning is done on those, and hertz come back at the end. Add files a chord under its
 * beat; Tones and Under then take the last chord begun by a beat and walk the keys up or down,
 * keeping those whose distance from the root is among the chord's steps.
 */
#include "bundler/harmony.h"

#include <algorithm>
#include <cmath>

#include "bundler/names.h"

namespace {

constexpr int kOctave = 12, kDegrees = 7;
constexpr int kKeyOfA4 = 57;  // keys count semitones from C0
constexpr float kHertzOfA4 = 440;
constexpr double kHair = 0.01;  // steps such as 0.333 don't quite add up to a beat

float HertzOf(float key) {
    return kHertzOfA4 * std::exp2((key - kKeyOfA4) / kOctave);
}

// Rounds to the nearest key, so 450 hertz still counts as A4. The hertz must be above zero for the
// logarithm.
int KeyOf(float hertz) {
    return kKeyOfA4 + int(std::lround(kOctave * std::log2(hertz / kHertzOfA4)));
}

// How far up it is from one key to the next one with the name of the other.
int WayUp(int from, int to) {
    // % keeps the sign in C++, hence the second round: from 9 to 0 is -9, then 3.
    return ((to - from) % kOctave + kOctave) % kOctave;
}

// Takes a letter and its sharps or flats off the front of the text.
std::optional<int> TakeNoteName(std::string_view& text) {
    // A letter's place in this string is its semitone: C at 0, E at 4, F at 5, B at 11. The gaps
    // are the black keys, so a space in the text has to be refused first.
    constexpr std::string_view kLetters = "C D EF G A B";
    const size_t letter = text.empty() || text[0] == ' ' ? std::string::npos : kLetters.find(text[0]);
    if (letter == std::string::npos) return std::nullopt;
    int key = int(letter);
    // The key may leave 0 to 11: "Cb4" is -1 + 48 = 47, the same as "B3".
    for (text.remove_prefix(1); text.starts_with('#') || text.starts_with('b'); text.remove_prefix(1))
        key += text[0] == '#' ? 1 : -1;
    return key;
}

}  // namespace

std::optional<float> ReadPitch(const std::string& text, float transpose) {
    double number = 0;
    if (ParseDouble(text, number)) return number > 0 ? std::optional(float(number)) : std::nullopt;
    std::string_view rest = text;
    const std::optional<int> key = TakeNoteName(rest);
    if (!key || !ParseDouble(rest, number)) return std::nullopt;
    // "Bb3" is 10 + 36 = 46, eleven semitones under A4, about 233 hertz.
    return HertzOf(float(*key) + transpose + float(number) * kOctave);
}

std::optional<int> ReadKey(const std::string& name) {
    constexpr int kFromMinorToMajor = 3;
    std::string_view rest = name;
    const std::optional<int> key = TakeNoteName(rest);
    if (!key || (!rest.empty() && rest != "m")) return std::nullopt;
    // A minor key shares its notes with the major key three semitones up: "Bm" is 11 + 3 = 14,
    // wrapped to 2, D major.
    return WayUp(0, *key + (rest.empty() ? 0 : kFromMinorToMajor));
}

bool Harmony::Add(double beat, const std::string& name, int transpose) {
    static const std::map<std::string_view, std::vector<int>> kinds = {
        {"", {0, 4, 7}},       {"m", {0, 3, 7}},        {"7", {0, 4, 7, 10}}, {"M7", {0, 4, 7, 11}},
        {"m7", {0, 3, 7, 10}}, {"m7b5", {0, 3, 6, 10}}, {"6", {0, 4, 7, 9}},  {"m6", {0, 3, 7, 9}},
        {"sus", {0, 5, 7}},    {"dim", {0, 3, 6, 9}},   {"aug", {0, 4, 8}}};
    std::string_view rest = name;
    const std::optional<int> root = TakeNoteName(rest);
    const auto kind = kinds.find(rest);
    if (!root || kind == kinds.end()) return false;
    // A chord already at this beat is replaced. The root may lie outside 0 to 11, since WayUp
    // wraps it wherever it is used.
    mChords[beat] = {*root + transpose, kind->second};
    return true;
}

std::vector<float> Harmony::Tones(double beat, const std::string& note, float lowest) const {
    // The first chord after the beat; the one before it is sounding. With the hair, beat 0.999
    // already gets the chord of beat 1.
    const auto next = mChords.upper_bound(beat + kHair);
    if (next == mChords.begin()) return {};
    const Chord& chord = std::prev(next)->second;
    const int low = KeyOf(lowest);
    // Drops the "@". The note must have at least one character, or substr throws.
    const std::string which = note.substr(1);

    std::vector<int> keys;
    if (which.empty()) {
        keys = chord.KeysFrom(low, chord.steps.size());
    } else if (which == "<") {
        // After the last chord comes the first again.
        const Chord& coming = (next == mChords.end() ? mChords.begin() : next)->second;
        // A semitone under the coming root, to lead into it: from C1 with G coming, 12 + 7 - 1 =
        // 18, F#1.
        keys = {low + WayUp(low, coming.root) - 1};
    } else if (which.size() == 1 && which[0] >= 'a' && which[0] <= 'z') {
        // Counts chord tones upwards from the lowest key: over C from E1, "a" is E1 and "b" is G1.
        keys = {chord.KeysFrom(low, size_t(which[0] - 'a') + 1).back()};
    } else if (double degree = 0; ParseDouble(which, degree) && degree >= 1 && degree < 100) {
        keys = {low + WayUp(low, chord.root) + chord.Degree(int(degree))};
    }
    std::vector<float> tones;
    for (int key : keys)
        tones.push_back(HertzOf(float(key)));
    return tones;
}

// A tone next to that of the tune would rub against it, so the second voice leaves it out.
float Harmony::Under(double beat, float hertz, int count) const {
    constexpr int kNearest = 3;
    const auto next = mChords.upper_bound(beat + kHair);
    if (next == mChords.begin()) return hertz;
    const Chord& chord = std::prev(next)->second;
    // The loop steps down before it looks, so the first key tried is three below the tune. Under
    // E4 in C major, count 1 gives C4 and count 2 gives G3.
    int key = KeyOf(hertz) - kNearest + 1;
    while (count > 0)
        if (std::ranges::count(chord.steps, WayUp(chord.root, --key))) --count;
    return HertzOf(float(key));
}

// Third, fifth and seventh are the chord's own; one without a seventh gives its octave.
int Harmony::Chord::Degree(int number) const {
    const int degrees[kDegrees] = {0, 2, steps[1], 5, steps[2], 9, steps.size() > 3 ? steps[3] : kOctave};
    // Degrees past 7 start again an octave up: 9 gives 2 + 12 = 14.
    return degrees[(number - 1) % kDegrees] + (number - 1) / kDegrees * kOctave;
}

std::vector<int> Harmony::Chord::KeysFrom(int lowest, size_t count) const {
    std::vector<int> keys;
    // Ends because the chords that Add files have steps, so some key in each octave fits.
    for (int key = lowest; keys.size() < count; ++key)
        if (std::ranges::count(steps, WayUp(root, key))) keys.push_back(key);
    return keys;
}
