/*
 * Turns the lines of a recipe into the samples of one sound. ReadLine sends a line to the method
 * for its first word. Settings, voices and chords change the state that later lines use, while a
 * line of notes goes through PlayTune, PlayTone and Mix into mMix at once. So the order of lines
 * counts: a voice must come before its notes, and the tempo before a length in beats. Finish comes
 * last, works on the whole mix and gives it away.
 */
#include "bundler/score.h"

#include <algorithm>
#include <cmath>

#include "bundler/names.h"
#include "bundler/sound_room.h"

namespace {

constexpr float kLongest = 120;          // seconds
constexpr float kShortestMusic = 5;      // seconds
constexpr float kShortestFade = 0.004f;  // or a clip would begin or end with a crack
constexpr double kHair = 0.01;           // beats; steps such as 0.333 don't quite add up to one
constexpr unsigned kTakesOfANote = 3;    // with other noise in each, or a drum would sound like a machine

// Takes the kind off a chord such as "C4maj" or "A3min". Its steps are semitones; a single note has one.
std::vector<float> TakeChordSteps(std::string& note) {
    static const std::map<std::string, std::vector<float>> chords = {{"maj", {0, 4, 7}},
                                                                     {"min", {0, 3, 7}},
                                                                     {"dom", {0, 4, 7, 10}},
                                                                     {"sus", {0, 5, 7}},
                                                                     {"dim", {0, 3, 6}}};
    for (const auto& [kind, steps] : chords) {
        if (!note.ends_with(kind)) continue;
        // The caller goes on with the bare note: "A3min" becomes "A3", with the steps 0, 3 and 7.
        note.resize(note.size() - kind.size());
        return steps;
    }
    return {0};
}

// What sounds beyond the end of a loop belongs to its beginning.
void FoldTail(Samples& mix, size_t length) {
    // With a length of 1000, sample 2300 is added to sample 300, so a long tail goes round more
    // than once. The length must not be 0.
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

// Of a voice's options, only the pitch may be written as a note.
bool SetOption(Instrument& instrument, const std::string& word) {
    const std::vector<std::string> option = SplitAt(word, '=');
    if (option.size() != 2) return false;
    if (option[0] != "pitch") return instrument.Set(option[0], option[1]);
    // The 0 stands where notes pass their transposition, so lines "up" don't move a voice's own
    // pitch.
    const std::optional<float> pitch = ReadPitch(option[1], 0);
    if (pitch) instrument.pitch = *pitch;
    return pitch.has_value();
}

}  // namespace

bool Score::ReadLine(const Words& words, std::string& problem) {
    const std::string& kind = words[0];
    // Voices are looked up first, so one that has the name of a command hides that command from
    // then on.
    if (mVoices.count(kind)) return ReadNotes(words, problem);
    if (kind == "tune") return ReadTune(words, mTune, problem);
    if (kind == "voice") return ReadVoice(words, problem);
    if (kind == "role") return ReadRole(words, problem);
    if (kind == "chords") return ReadChords(words, problem);
    if (kind == "loop") return mLoops = true;
    // Set before the numbers are read, this counts only when false is returned. A "like" that gets
    // here is one that SoundRecipes has not worked out.
    problem = kind == "like" && words.size() > 1 ? "there is no tune or shared sound \"" + words[1] + "\""
                                                 : "\"" + kind + "\" is no voice and no command";
    std::vector<double> values(words.size() - 1);
    for (size_t i = 0; i < values.size(); ++i)
        if (!ParseDouble(words[i + 1], values[i])) return false;
    return !values.empty() && ReadSetting(kind, values);
}

bool Score::ReadVoice(const Words& words, std::string& problem) {
    Voice voice;
    problem = "a voice is written: voice NAME INSTRUMENT [option=value ...]";
    if (words.size() < 3) return false;
    problem = "there is no instrument \"" + words[2] + "\"";
    if (!Instrument::Find(words[2], voice.instrument)) return false;
    for (size_t i = 3; i < words.size(); ++i) {
        if (SetOption(voice.instrument, words[i])) continue;
        problem = "can't read \"" + words[i] + "\"";
        return false;
    }
    // A voice that is declared again loses its kept notes too, as they were played on the old
    // instrument.
    mVoices[words[1]] = std::move(voice);
    return true;
}

bool Score::ReadRole(const Words& words, std::string& problem) {
    mRole = words.size() == 2 ? FindRole(words[1]) : nullptr;
    problem = "there is no such role";
    return mRole != nullptr;
}

bool Score::ReadSetting(const std::string& kind, const std::vector<double>& values) {
    const float first = float(values[0]), second = values.size() > 1 ? float(values[1]) : 0;
    if (kind == "tempo" && first > 0) {
        mBeat = 60 / first;
        mHasTempo = true;
    } else if (kind == "length") {
        // Given in beats, kept in seconds by the tempo so far: at a tempo of 120 a beat takes 0.5
        // seconds, and 16 beats make 8.
        mLength = std::min(first * mBeat, kLongest);
    } else if (kind == "section" && values.size() > 1) {
        mSectionLength = first;
        // After "section 8 0 16", lines of notes play from beat 0 and again from beat 16, for 8
        // beats at most.
        mSectionStarts.assign(values.begin() + 1, values.end());
    } else if (kind == "swing") {
        mSwing = first;
    } else if (kind == "up") {
        // Adds to earlier lines instead of replacing them; SoundRecipes::AddLines relies on this,
        // since it writes differences.
        mTranspose += first;
    } else if (kind == "room") {
        mRoom = first;
    } else if (kind == "echo") {
        mEchoTime = first * mBeat;
        mEchoShare = second;
    } else if (kind == "fade") {
        mFadeIn = first;
        mFadeOut = second;
    } else {
        return false;
    }
    return true;
}

// Chords that are joined by commas share one step.
bool Score::ReadChords(const Words& words, std::string& problem) {
    double step = 0;
    problem = "chords are written: chords STEP C Am Dm7,G7 ...";
    if (words.size() < 3 || !ParseDouble(words[1], step)) return false;
    for (size_t i = 2; i < words.size(); ++i) {
        const std::vector<std::string> names = SplitAt(words[i], ',');
        for (size_t n = 0; n < names.size(); ++n) {
            // With a step of 4, "C Am Dm7,G7" puts C at beat 0, Am at 4, Dm7 at 8 and G7 at 10.
            const double beat = (double(i - 2) + double(n) / double(names.size())) * step;
            if (beat > EndOfSection() - kHair) return true;
            problem = "unknown chord \"" + names[n] + "\"";
            for (double start : mSectionStarts)
                if (!mHarmony.Add(start + beat, names[n], int(mTranspose))) return false;
        }
    }
    return true;
}

bool Score::ReadTune(const Words& words, Tune& tune, std::string& problem) {
    const bool isWritten = words.size() < 2 || words[1] != "tune";
    // This must be a copy, because `tune` may be mTune itself, which is cleared next.
    const Tune before = isWritten ? mLastPlayed : mTune;
    tune = {};
    // Written notes take the transposition of this moment; a tune that was brought earlier keeps
    // the one it was written under.
    tune.moved = isWritten ? mTranspose : before.moved;
    return tune.Read(words, before, problem);
}

bool Score::ReadNotes(const Words& words, std::string& problem) {
    Tune tune;
    if (!ReadTune(words, tune, problem)) return false;
    mLastPlayed = tune;
    for (double start : mSectionStarts)
        if (!PlayTune(mVoices[words[0]], tune, start, problem)) return false;
    return true;
}

bool Score::PlayTune(Voice& voice, const Tune& tune, double sectionStart, std::string& problem) {
    if (tune.notes.empty()) return true;
    const int written = int(tune.times) * int(tune.notes.size());
    // The hair keeps a sliver of time from counting as a step: one beat holds 3.003 steps of
    // 0.333, less 0.01 is 2.993, rounded up to 3 instead of 4. A start beyond the section's end
    // leaves nothing to play.
    const int fitting = int(std::ceil((EndOfSection() - tune.start) / tune.step - kHair));
    const int steps = tune.times == Tune::kFillsSection ? fitting : std::min(written, fitting);
    for (int step = 0; step < steps; ++step) {
        const size_t i = size_t(step) % tune.notes.size();
        if (tune.notes[i] == "-" || tune.notes[i] == "_") continue;
        const double beat = sectionStart + tune.start + step * tune.step;
        Note note;
        note.start = SecondsAt(beat);
        // Even a held note ends with the last step that is played.
        note.length = float(std::min(tune.StepsFrom(i), double(steps - step)) * tune.step) * mBeat;
        // `step` doesn't start over when the tune repeats, so the change goes on: a volume of 0.8
        // with a grow of 0.5 gives 0.8, 0.4, 0.2.
        note.volume = float(tune.volume * std::pow(tune.grow, step));
        for (const std::string& tone : SplitAt(tune.notes[i], '+')) {
            if (PlayTone(voice, tone, tune, beat, note)) continue;
            problem = "unknown note \"" + tone + "\"";
            return false;
        }
    }
    return true;
}

// Swing stretches the first half of each beat and shortens the second.
float Score::SecondsAt(double beat) const {
    const double within = beat - std::floor(beat);
    // The delay is greatest in the middle of a beat, and whole beats stay in place. With a swing
    // of 0.1, beat 2.25 moves to 2.3, 2.5 to 2.6 and 2.75 to 2.8.
    return float(beat + 2 * mSwing * std::min(within, 1 - within)) * mBeat;
}

// One note or chord, perhaps gliding: "C4", "A3min", "C4>C5", "x", "@5".
bool Score::PlayTone(Voice& voice, const std::string& tone, const Tune& tune, double beat, Note note) {
    const float up = float(tune.up);
    auto place = [&](float hertz, float semitones) {
        return (tune.under > 0 ? mHarmony.Under(beat, hertz, int(tune.under)) : hertz) *
               std::exp2(semitones / 12);
    };
    auto play = [&](float from, float to, float semitones) {
        note.from = place(from, semitones);
        note.to = place(to, semitones);
        Mix(voice, note);
    };
    if (tone.starts_with('@')) {
        // tune.moved isn't used here, as the chords were already moved when ReadChords added them.
        const std::vector<float> tones = mHarmony.Tones(beat, tone, voice.instrument.pitch);
        for (float hertz : tones)
            play(hertz, hertz, up);
        return !tones.empty();
    }
    std::vector<std::string> glide = SplitAt(tone, '>');
    // Comes before the pitch is read, since it shortens glide[0]. The steps of the chord move both
    // ends of a glide.
    const std::vector<float> steps = TakeChordSteps(glide[0]);
    const auto from = glide[0] == "x" ? voice.instrument.pitch : ReadPitch(glide[0], tune.moved);
    const auto to = glide.size() > 1 ? ReadPitch(glide[1], tune.moved) : from;
    if (!from || !to) return false;
    for (float step : steps)
        play(*from, *to, step + up);
    return true;
}

void Score::Mix(Voice& voice, Note note) {
    if (note.start < 0 || note.start >= kLongest) return;
    const unsigned take = 1 + ++mNotes % kTakesOfANote;
    // The volume isn't part of the key, because it is applied while mixing; loud and soft notes
    // share their samples.
    Samples& alone = voice.played[{note.from, note.to, note.length, take}];
    if (alone.empty()) {
        // Keeps the seeds of neighbouring pitches apart: 440 hertz gives 1321 to 1323, and 441
        // goes on with 1324.
        const unsigned seed = take + kTakesOfANote * unsigned(note.from);
        PlayNote(voice.instrument, {.length = note.length, .from = note.from, .to = note.to, .seed = seed},
                 alone);
    }
    const size_t start = size_t(note.start * kSoundRate);
    mMix.resize(std::max(mMix.size(), start + alone.size()));
    for (size_t i = 0; i < alone.size(); ++i)
        mMix[start + i] += alone[i] * note.volume;
}

// Of a tune for a whole piece, a shorter section takes the beginning.
double Score::EndOfSection() const {
    constexpr double kEndless = 1e6;
    if (mSectionLength > 0) return mSectionLength;
    return mLength > 0 ? double(mLength / mBeat) : kEndless;
}

bool Score::IsMusic() const {
    // A loop of 4 seconds, or one without a tempo, counts as an effect.
    return mLoops && mHasTempo && mLength >= kShortestMusic;
}

const Role& Score::WhatFor() const {
    return mRole ? *mRole : *FindRole(IsMusic() ? "music" : "effect");
}

Samples Score::Finish() {
    // Echo and room come before the cut to length, so that a loop's beginning gets their tails as
    // well.
    AddEcho(mMix, mEchoTime, mEchoShare);
    AddRoom(mMix, mRoom);
    const size_t length = size_t(mLength * kSoundRate);
    if (mLoops && length > 0)
        FoldTail(mMix, length);
    else if (length > 0)
        mMix.resize(length);
    // Fades would leave a dip at the seam of a loop.
    if (!mLoops) {
        CutSilence(mMix);
        Fade(mMix, std::max(mFadeIn, kShortestFade), std::max(mFadeOut, kShortestFade));
    }

    // Comes after the steps that still change the level.
    SetLoudness(mMix, WhatFor());
    return std::move(mMix);
}
