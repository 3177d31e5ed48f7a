#pragma once

#include <map>
#include <string>

#include "bundler/instrument.h"
#include "bundler/problems.h"

// Renders the recipes of sounds and music (content/README.md).
class SoundRecipes {
  public:
    SoundRecipes(std::string sharedFolder, Problems& problems)
        : mShared(std::move(sharedFolder)), mProblems(problems) {}
    Samples Render(const std::string& file);
    // All that the sound is made of: its recipe, with those that it is like.
    std::string WholeText(const std::string& file, int depth = 0) const;

  private:
    struct Score;
    void ReadFile(const std::string& file, Score& score, int depth);
    bool ReadLine(const std::vector<std::string>& words, Score& score, int depth, std::string& problem);
    static bool ReadVoice(const std::vector<std::string>& words, Score& score, std::string& problem);
    static bool ReadSetting(const std::vector<std::string>& words, Score& score);
    static bool ReadTune(const std::vector<std::string>& words, Score& score, std::string& problem);
    static bool PlayTone(const Instrument& voice, const std::string& tone, Note note, Score& score);

    std::string mShared;
    Problems& mProblems;
};
