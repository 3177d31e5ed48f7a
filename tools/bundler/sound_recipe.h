#pragma once

#include <optional>
#include <string>
#include <vector>

#include "bundler/instrument.h"
#include "bundler/problems.h"

struct Role;

// Renders the recipes of sounds and music (content/README.md) for one folder of the content, whose key and
// tunes they take.
class SoundRecipes {
  public:
    struct Sound {
        Samples samples;  // none after a problem
        const Role* role = nullptr;
    };

    SoundRecipes(const std::string& contentFolder, const std::string& name, Problems& problems);
    Sound Render(const std::string& file);
    // All that the sound is made of: its lines, those of the recipes that it is like, and its role.
    std::string WholeText(const std::string& file) const;

  private:
    struct Line {
        std::string place;
        std::vector<std::string> words;
    };
    // Lines "like" and "key" are worked out, except those that can't be.
    std::vector<Line> ReadLines(const std::string& file) const;
    void AddLines(const std::string& file, int depth, int moved, std::vector<Line>& lines) const;
    std::string FindLike(const std::string& name) const;
    std::optional<int> FindWayFrom(const std::string& key) const;

    std::string mShared, mTunes;
    std::optional<int> mKey;  // semitones above C
    Problems& mProblems;
};
