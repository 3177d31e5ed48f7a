#include "bundler/sound_recipe.h"

#include <algorithm>
#include <cmath>
#include <fstream>

#include "bundler/names.h"
#include "bundler/sound_room.h"

struct SoundRecipes::Score {
    std::map<std::string, Instrument> voices;
    Samples mix;
    float beat = 1;       // seconds
    float length = 0;     // seconds; 0: until all has died away
    float transpose = 0;  // semitones
    float volume = 0.8f;
    float room = 0, echoTime = 0, echoShare = 0;
    float fadeIn = 0, fadeOut = 0;
    bool loop = false;
    unsigned notes = 0;
};

namespace {

constexpr float kLongest = 120;
constexpr int kDeepestLike = 10;

// "C4", "F#5", "Bb3" or a number of hertz.
bool ReadPitch(const std::string& text, float transpose, float& hertz) {
    double plain = 0;
    if (ParseDouble(text, plain)) return hertz = float(plain), plain > 0;
    static const std::string letters = "C D EF G A B";
    size_t letter = text.empty() ? std::string::npos : letters.find(text[0]);
    if (letter == std::string::npos || text[0] == ' ') return false;
    size_t at = 1;
    float key = float(letter);
    for (; at < text.size() && (text[at] == '#' || text[at] == 'b'); ++at)
        key += text[at] == '#' ? 1 : -1;
    double octave = 0;
    if (!ParseDouble(text.substr(at), octave)) return false;
    hertz = 440 * std::exp2((key - 9 + transpose) / 12 + float(octave) - 4);
    return true;
}

// Chords by name: "C4maj", "A3min", "G3dom", "E4sus", "B3dim".
bool SplitChord(const std::string& text, std::string& root, std::vector<float>& steps) {
    static const std::map<std::string, std::vector<float>> chords = {{"maj", {0, 4, 7}},
                                                                     {"min", {0, 3, 7}},
                                                                     {"dom", {0, 4, 7, 10}},
                                                                     {"sus", {0, 5, 7}},
                                                                     {"dim", {0, 3, 6}}};
    steps = {0};
    root = text;
    if (text.size() < 5) return false;
    auto found = chords.find(text.substr(text.size() - 3));
    if (found == chords.end()) return false;
    root = text.substr(0, text.size() - 3);
    steps = found->second;
    return true;
}

std::vector<std::string> SplitAt(const std::string& text, char separator) {
    std::vector<std::string> parts(1);
    for (char c : text)
        if (c == separator)
            parts.emplace_back();
        else
            parts.back() += c;
    return parts;
}

// What sounds beyond the end of a loop belongs to its beginning.
void FoldTail(Samples& mix, size_t length) {
    for (size_t i = length; i < mix.size(); ++i)
        mix[i % length] += mix[i];
    mix.resize(length);
}

void CutSilence(Samples& mix) {
    while (!mix.empty() && std::abs(mix.back()) < 0.0008f)
        mix.pop_back();
}

void Fade(Samples& mix, float in, float out) {
    size_t first = std::min(size_t(in * kSoundRate), mix.size()),
           last = std::min(size_t(out * kSoundRate), mix.size());
    for (size_t i = 0; i < first; ++i)
        mix[i] *= float(i) / float(first);
    for (size_t i = 0; i < last; ++i)
        mix[mix.size() - 1 - i] *= float(i) / float(last);
}

void SetLoudness(Samples& mix, float volume) {
    float peak = 0.0001f;
    for (float sample : mix)
        peak = std::max(peak, std::abs(sample));
    // Peaks are rounded off first, so that a single clash doesn't make all the rest faint.
    float drive = 1.6f / peak;
    float loudest = std::tanh(1.6f);
    for (float& sample : mix)
        sample = std::tanh(sample * drive) / loudest * volume;
}

// A line that plays: VOICE START STEP NOTE ... [volume=1] [times=1] [gate=0.95] [grow=1]
struct Tune {
    double start = 0, step = 0, volume = 1, times = 1, gate = 0.95, grow = 1;
    std::vector<std::string> notes;

    bool Read(const std::vector<std::string>& words, std::string& problem) {
        if (words.size() < 4 || !ParseDouble(words[1], start) || !ParseDouble(words[2], step)) {
            problem = "a tune is written: VOICE START STEP NOTE ...";
            return false;
        }
        for (size_t i = 3; i < words.size(); ++i) {
            std::vector<std::string> option = SplitAt(words[i], '=');
            if (option.size() == 1) {
                notes.push_back(words[i]);
            } else if (double* target = Find(option[0]); !target || !ParseDouble(option[1], *target)) {
                problem = "can't read \"" + words[i] + "\"";
                return false;
            }
        }
        return true;
    }
    double* Find(const std::string& option) {
        if (option == "volume") return &volume;
        if (option == "times") return &times;
        if (option == "gate") return &gate;
        return option == "grow" ? &grow : nullptr;
    }
    // How many steps the note sounds: each "_" after it holds it on.
    double StepsFrom(size_t note) const {
        double steps = gate;
        while (++note < notes.size() && notes[note] == "_")
            steps += 1;
        return steps;
    }
};

}  // namespace

Samples SoundRecipes::Render(const std::string& file) {
    Score score;
    ReadFile(file, score, 0);
    if (mProblems.Any()) return {};
    if (score.mix.empty() && score.length <= 0) {
        mProblems.Add(file, "nothing is played");
        return {};
    }
    AddEcho(score.mix, score.echoTime, score.echoShare);
    AddRoom(score.mix, score.room);
    size_t length = size_t(score.length * kSoundRate);
    if (score.loop && length > 0)
        FoldTail(score.mix, length);
    else if (length > 0)
        score.mix.resize(length);
    else
        CutSilence(score.mix);
    if (!score.loop) Fade(score.mix, score.fadeIn, std::max(score.fadeOut, 0.004f));
    SetLoudness(score.mix, score.volume);
    return std::move(score.mix);
}

std::string SoundRecipes::WholeText(const std::string& file, int depth) const {
    std::ifstream in(file);
    std::string text;
    for (std::string line; depth <= kDeepestLike && std::getline(in, line);) {
        text += line + "\n";
        const std::vector<std::string> words = SplitWords(line);
        if (words.size() > 1 && words[0] == "like")
            text += WholeText(mShared + "/" + words[1] + ".txt", depth + 1);
    }
    return text;
}

void SoundRecipes::ReadFile(const std::string& file, Score& score, int depth) {
    std::ifstream in(file);
    if (!in || depth > kDeepestLike) {
        mProblems.Add(file, "can't be read");
        return;
    }
    std::string line, problem;
    for (int number = 1; std::getline(in, line); ++number) {
        std::vector<std::string> words = SplitWords(line);
        if (words.empty() || words[0] == "#") continue;
        if (!ReadLine(words, score, depth, problem))
            mProblems.Add(file + ":" + std::to_string(number), problem);
    }
}

bool SoundRecipes::ReadLine(const std::vector<std::string>& words, Score& score, int depth,
                            std::string& problem) {
    const std::string& kind = words[0];
    if (score.voices.count(kind)) return ReadTune(words, score, problem);
    if (kind == "loop") return score.loop = true;
    problem = "\"" + kind + "\" is no voice and no command";
    if (words.size() < 2) return false;
    if (kind == "like") return ReadFile(mShared + "/" + words[1] + ".txt", score, depth + 1), true;
    return kind == "voice" ? ReadVoice(words, score, problem) : ReadSetting(words, score);
}

bool SoundRecipes::ReadVoice(const std::vector<std::string>& words, Score& score, std::string& problem) {
    if (words.size() < 3 || !Instrument::Find(words[2], score.voices[words[1]])) {
        problem = "a voice is written: voice NAME INSTRUMENT [option=value ...]";
        return false;
    }
    for (size_t i = 3; i < words.size(); ++i) {
        std::vector<std::string> option = SplitAt(words[i], '=');
        if (option.size() == 2 && score.voices[words[1]].Set(option[0], option[1])) continue;
        problem = "can't read \"" + words[i] + "\"";
        return false;
    }
    return true;
}

bool SoundRecipes::ReadSetting(const std::vector<std::string>& words, Score& score) {
    const std::string& kind = words[0];
    double first = 0, second = 0;
    if (!ParseDouble(words[1], first) || (words.size() > 2 && !ParseDouble(words[2], second))) return false;
    if (kind == "tempo" && first > 0)
        score.beat = float(60 / first);
    else if (kind == "length")
        score.length = std::min(float(first) * score.beat, kLongest);
    else if (kind == "up")
        score.transpose += float(first);
    else if (kind == "volume")
        score.volume = float(first);
    else if (kind == "room")
        score.room = float(first);
    else if (kind == "echo")
        score.echoTime = float(first) * score.beat, score.echoShare = float(second);
    else if (kind == "fade")
        score.fadeIn = float(first), score.fadeOut = float(second);
    else
        return false;
    return true;
}

bool SoundRecipes::ReadTune(const std::vector<std::string>& words, Score& score, std::string& problem) {
    Tune tune;
    if (!tune.Read(words, problem)) return false;
    const Instrument& voice = score.voices[words[0]];
    double at = tune.start;
    for (int round = 0; round < int(tune.times); ++round)
        for (size_t i = 0; i < tune.notes.size(); ++i, at += tune.step, tune.volume *= tune.grow) {
            if (tune.notes[i] == "-" || tune.notes[i] == "_") continue;
            Note note;
            note.start = float(at) * score.beat;
            note.length = float(tune.StepsFrom(i) * tune.step) * score.beat;
            note.volume = float(tune.volume);
            for (const std::string& tone : SplitAt(tune.notes[i], '+'))
                if (!PlayTone(voice, tone, note, score))
                    return problem = "unknown note \"" + tone + "\"", false;
        }
    return true;
}

// One note or named chord, perhaps gliding: "C4", "A3min", "C4>C5", "x".
bool SoundRecipes::PlayTone(const Instrument& voice, const std::string& tone, Note note, Score& score) {
    std::vector<std::string> glide = SplitAt(tone, '>');
    std::string root;
    std::vector<float> chord;
    SplitChord(glide[0], root, chord);
    float from = voice.pitch;
    if (root != "x" && !ReadPitch(root, score.transpose, from)) return false;
    float to = from;
    if (glide.size() > 1 && !ReadPitch(glide[1], score.transpose, to)) return false;
    for (float up : chord) {
        note.from = from * std::exp2(up / 12);
        note.to = to * std::exp2(up / 12);
        note.seed = ++score.notes;
        if (note.start >= 0 && note.start < kLongest) PlayNote(voice, note, score.mix);
    }
    return true;
}
