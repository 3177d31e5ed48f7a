#pragma once

#include <string>

#include "bundler/instrument.h"
#include "bundler/problems.h"

class Score;

// Renders the recipes of sounds and music (content/README.md).
class SoundRecipes {
  public:
    SoundRecipes(std::string sharedFolder, Problems& problems)
        : mShared(std::move(sharedFolder)), mProblems(problems) {}
    Samples Render(const std::string& file);
    // All that the sound is made of: its recipe, those that it is like, and the level that its name gives it.
    std::string WholeText(const std::string& file) const;

  private:
    std::string TextWithLikes(const std::string& file, int depth) const;
    void ReadFile(const std::string& file, Score& score, int depth);

    std::string mShared;
    Problems& mProblems;
};
