#pragma once

#include <map>
#include <string>
#include <tuple>
#include <vector>

#include "bundler/harmony.h"
#include "bundler/instrument.h"
#include "bundler/loudness.h"
#include "bundler/tune.h"

// One sound while its recipe is read: what the lines have set so far, and the mix of what they have played.
class Score {
  public:
    using Words = std::vector<std::string>;
    bool ReadLine(const Words& words, std::string& problem);
    bool IsEmpty() const { return mMix.empty() && mLength <= 0; }
    // With room, fades and loudness.
    Samples Finish();
    // What the recipe says that it is for; else music, or an effect.
    const Role& WhatFor() const;

  private:
    // Music plays the same few notes hundreds of times, so a voice keeps those that it has played.
    struct Voice {
        Instrument instrument;
        std::map<std::tuple<float, float, float, unsigned>, Samples> played;
    };

    bool ReadVoice(const Words& words, std::string& problem);
    bool ReadRole(const Words& words, std::string& problem);
    bool ReadSetting(const std::string& kind, const std::vector<double>& values);
    bool ReadChords(const Words& words, std::string& problem);
    bool ReadTune(const Words& words, Tune& tune, std::string& problem);
    bool ReadNotes(const Words& words, std::string& problem);
    bool PlayTune(Voice& voice, const Tune& tune, double sectionStart, std::string& problem);
    bool PlayTone(Voice& voice, const std::string& tone, const Tune& tune, double beat, Note note);
    void Mix(Voice& voice, Note note);
    double EndOfSection() const;
    float SecondsAt(double beat) const;
    bool IsMusic() const;

    std::map<std::string, Voice> mVoices;
    Harmony mHarmony;
    Tune mTune;        // the one that a line "tune" has brought, for any voice
    Tune mLastPlayed;  // for the next line's "same"
    Samples mMix;
    std::vector<double> mSectionStarts = {0};  // beats
    double mSectionLength = 0;                 // beats; 0: the whole
    float mBeat = 1;                           // seconds
    float mSwing = 0;                          // beats
    float mLength = 0;                         // seconds; 0: until all has died away
    float mTranspose = 0;                      // semitones
    const Role* mRole = nullptr;
    float mRoom = 0, mEchoTime = 0, mEchoShare = 0;
    float mFadeIn = 0, mFadeOut = 0;
    bool mLoops = false, mHasTempo = false;
    unsigned mNotes = 0;
};
