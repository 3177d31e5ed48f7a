/*
 * Command line of the bundler: packs content into a file, writes out a floor's spots, or prints
 * how loud rendered clips are. The first word picks one of the three, and main prints the problems
 * it gathered to stderr whether or not the work was done.
 */
#include <cstdio>

#include "bundler/bundle_packer.h"
#include "bundler/loudness.h"
#include "bundler/sound_recipe.h"

namespace {

using Arguments = std::vector<std::string>;

// The slash is part of the match, so a bare "score.txt" without a folder counts as a table.
bool IsForLayouts(const std::string& file) {
    return file.ends_with("/score.txt") || file.ends_with("/payrows.txt") || file.ends_with("/shop.txt");
}

bool Pack(const Arguments& words, Problems& problems) {
    BundlePacker packer(words[0], words[1], problems);
    for (size_t i = 3; i < words.size(); ++i)
        IsForLayouts(words[i]) ? packer.LearnFigures(words[i]) : packer.AddTable(words[i]);
    if (!packer.Write(words[2])) return false;
    packer.WriteDependencies(words[2]);
    return true;
}

// main vouches for three words, but the flag is one of them, so the fourth is checked before it is
// read.
bool WriteSpots(const Arguments& words, Problems& problems) {
    return words.size() > 3 && BundlePacker(words[1], words[2], problems).WriteSpots(words[3]);
}

// For whoever writes a recipe and can't listen to it on a phone.
bool Measure(const Arguments& words, Problems& problems) {
    std::printf("seconds  role    level  wanted\n");
    for (size_t i = 3; i < words.size(); ++i) {
        SoundRecipes recipes(words[1], words[2], problems);
        const auto& [sound, role] =
            recipes.Render(words[1] + "/" + words[2] + "/sounds/" + words[i] + ".txt");
        // A clip without sound is left out of the table and the others go on; problems noted on
        // the way show in the return value.
        if (sound.empty()) continue;
        std::printf("%7.1f  %-7s %5.1f  %6.1f  %s\n", double(sound.size()) / kSoundRate, role->name.data(),
                    LoudnessOf(sound, *role), role->level, words[i].c_str());
    }
    return !problems.Any();
}

}  // namespace

int main(int count, char** arguments) {
    const Arguments words(arguments + 1, arguments + count);
    if (words.size() < 3) {
        std::fprintf(stderr,
                     "usage: bundler CONTENT_FOLDER NAME OUT_FILE [TABLE_FILE ...]\n"
                     "           (the server's score.txt, payrows.txt and shop.txt are not packed:\n"
                     "           layouts show their figures)\n"
                     "       bundler --spots CONTENT_FOLDER FLOOR OUT_FILE\n"
                     "       bundler --measure CONTENT_FOLDER NAME CLIP ...\n");
        // 2 stands for a wrong call, 1 below for work that failed.
        return 2;
    }
    Problems problems;
    const bool done = words[0] == "--measure" ? Measure(words, problems)
                      : words[0] == "--spots" ? WriteSpots(words, problems)
                                              : Pack(words, problems);
    for (const std::string& line : problems.Lines())
        std::fprintf(stderr, "%s\n", line.c_str());
    return done ? 0 : 1;
}
