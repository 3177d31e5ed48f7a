#pragma once

#include <map>
#include <optional>
#include <string>
#include <tuple>
#include <vector>

#include "bundler/harmony.h"
#include "bundler/instrument.h"
#include "bundler/tune.h"

// One sound while its recipe is read: what the lines have set so far, and the mix of what they have played.
class Score {
  public:
    using Words = std::vector<std::string>;
    bool ReadLine(const Words& words, std::string& problem);
    bool IsEmpty() const { return mMix.empty() && mLength <= 0; }
    // With room, fades and loudness. `level` is what the sound's name asks for.
    Samples Finish(std::optional<float> level);

  private:
    // Music plays the same few notes hundreds of times, so a voice keeps those that it has played.
    struct Voice {
        Instrument instrument;
        std::map<std::tuple<float, float, float, unsigned>, Samples> played;
    };

    bool ReadVoice(const Words& words, std::string& problem);
    bool ReadSetting(const std::string& kind, const std::vector<double>& values);
    bool ReadChords(const Words& words, std::string& problem);
    bool ReadTune(const Words& words, std::string& problem);
    bool PlayTune(Voice& voice, const Tune& tune, double sectionStart, std::string& problem);
    bool PlayTone(Voice& voice, const std::string& tone, double beat, float up, Note note);
    void Mix(Voice& voice, Note note);
    float SecondsAt(double beat) const;
    bool IsMusic() const;

    std::map<std::string, Voice> mVoices;
    Harmony mHarmony;
    Tune mLastTune;
    Samples mMix;
    std::vector<double> mSectionStarts = {0};  // beats
    double mSectionLength = 0;                 // beats; 0: the whole
    float mBeat = 1;                           // seconds
    float mSwing = 0;                          // beats
    float mLength = 0;                         // seconds; 0: until all has died away
    float mTranspose = 0;                      // semitones
    float mVolume = 0.8f;
    std::optional<float> mLevel;
    float mRoom = 0, mEchoTime = 0, mEchoShare = 0;
    float mFadeIn = 0, mFadeOut = 0;
    bool mLoops = false, mHasTempo = false;
    unsigned mNotes = 0;
};
