#include "bundler/sound_recipe.h"

#include <fstream>

#include "bundler/loudness.h"
#include "bundler/names.h"
#include "bundler/score.h"

namespace {

constexpr int kDeepestLike = 10;

bool IsLike(const std::vector<std::string>& words) {
    return words.size() > 1 && words[0] == "like";
}

}  // namespace

Samples SoundRecipes::Render(const std::string& file) {
    Score score;
    ReadFile(file, score, 0);
    if (mProblems.Any()) return {};
    if (score.IsEmpty()) {
        mProblems.Add(file, "nothing is played");
        return {};
    }
    return score.Finish(LevelByName(file));
}

std::string SoundRecipes::WholeText(const std::string& file) const {
    return TextWithLikes(file, 0) + NumberText(LevelByName(file).value_or(0));
}

std::string SoundRecipes::TextWithLikes(const std::string& file, int depth) const {
    std::ifstream in(file);
    std::string text;
    for (std::string line; depth <= kDeepestLike && std::getline(in, line);) {
        text += line + "\n";
        const std::vector<std::string> words = SplitWords(line);
        if (IsLike(words)) text += TextWithLikes(mShared + "/" + words[1] + ".txt", depth + 1);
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
        const std::vector<std::string> words = SplitWords(line);
        if (words.empty() || words[0] == "#") continue;
        if (IsLike(words))
            ReadFile(mShared + "/" + words[1] + ".txt", score, depth + 1);
        else if (!score.ReadLine(words, problem))
            mProblems.Add(file + ":" + std::to_string(number), problem);
    }
}
