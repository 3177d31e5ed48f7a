/*
 * Flattens recipes into lists of lines and renders them. ReadLines starts with the role found for
 * the file, and AddLines puts in what "like" and "key" stand for. Render feeds these lines to a
 * Score, while WholeText joins them as text. The folder's key is read once, in the constructor,
 * and decides how far a recipe with a key of its own is moved.
 */
#include "bundler/sound_recipe.h"

#include <filesystem>
#include <fstream>

#include "bundler/harmony.h"
#include "bundler/loudness.h"
#include "bundler/names.h"
#include "bundler/score.h"

namespace {

constexpr int kDeepestLike = 10;

bool IsCommand(const std::vector<std::string>& words, std::string_view command) {
    return words.size() == 2 && words[0] == command;
}

}  // namespace

SoundRecipes::SoundRecipes(const std::string& contentFolder, const std::string& name, Problems& problems)
    : mShared(contentFolder + "/shared/sounds/"),
      mTunes(contentFolder + "/" + name + "/tunes/"),
      mProblems(problems) {
    const std::string file = contentFolder + "/" + name + "/key.txt";
    std::string key;
    // A folder without a key is no problem; mKey stays empty.
    if (!(std::ifstream(file) >> key)) return;
    mKey = ReadKey(key);
    if (!mKey) mProblems.Add(file, "\"" + key + "\" is no key; write one such as Bb or F#m");
}

SoundRecipes::Sound SoundRecipes::Render(const std::string& file) {
    Score score;
    std::string problem;
    for (const Line& line : ReadLines(file))
        if (!score.ReadLine(line.words, problem)) mProblems.Add(line.place, problem);
    if (!mProblems.Any() && score.IsEmpty()) mProblems.Add(file, "nothing is played");
    // mProblems belongs to the caller, so a problem noted before this recipe leaves its sound
    // empty as well.
    if (mProblems.Any()) return {};
    const Role& role = score.WhatFor();
    return {score.Finish(), &role};
}

std::string SoundRecipes::WholeText(const std::string& file) const {
    std::string text;
    for (const Line& line : ReadLines(file)) {
        for (const std::string& word : line.words)
            text += word + " ";
        text += "\n";
    }
    return text;
}

std::vector<SoundRecipes::Line> SoundRecipes::ReadLines(const std::string& file) const {
    std::vector<Line> lines;
    // Comes first, so that a line "role" in the recipe can replace it.
    if (const Role* role = RoleOfClip(file)) lines.push_back({file, {"role", std::string(role->name)}});
    AddLines(file, 0, 0, lines);
    return lines;
}

// `moved` tells by how much a line "key" around this recipe has moved it. One of its own takes the place of
// that, up to its end.
void SoundRecipes::AddLines(const std::string& file, int depth, int moved, std::vector<Line>& lines) const {
    std::ifstream in(file);
    std::string text;
    int way = moved;
    auto move = [&](const std::string& place, int to) {
        // Score adds up these lines, so the difference is written. Inside a recipe moved by 2, a
        // key that needs -3 gives "up -5", and the end of the file "up 5".
        if (to != way) lines.push_back({place, {"up", std::to_string(to - way)}});
        way = to;
    };
    for (int number = 1; std::getline(in, text); ++number) {
        const std::string place = file + ":" + std::to_string(number);
        const std::vector<std::string> words = SplitWords(text);
        if (words.empty() || words[0] == "#") continue;
        const std::string like = IsCommand(words, "like") ? FindLike(words[1]) : "";
        const std::optional<int> own = IsCommand(words, "key") ? FindWayFrom(words[1]) : std::nullopt;
        // The limit ends a recipe that is like itself. What can't be worked out stays a line, for
        // Score to refuse.
        if (!like.empty() && depth < kDeepestLike)
            AddLines(like, depth + 1, way, lines);
        else if (own)
            move(place, *own);
        else
            lines.push_back({place, words});
    }
    move(file, moved);
}

std::string SoundRecipes::FindLike(const std::string& name) const {
    // A tune of the folder hides a shared sound of the same name.
    for (const std::string& folder : {mTunes, mShared})
        if (std::filesystem::exists(folder + name + ".txt")) return folder + name + ".txt";
    return "";
}

// The shorter way from a key to that of the folder, in semitones. Without one, all stays as it is written.
std::optional<int> SoundRecipes::FindWayFrom(const std::string& key) const {
    constexpr int kOctave = 12, kFarthestDown = 5;
    const std::optional<int> written = ReadKey(key);
    if (!written || !mKey) return written ? std::optional(0) : std::nullopt;
    // Gives -5 to 6. From G (7) to C (0), the remainder 10 less 5 is 5 up, instead of 7 down. The
    // added octave keeps the remainder from being negative.
    return (*mKey - *written + kFarthestDown + kOctave) % kOctave - kFarthestDown;
}
