/*
 * Reads the words of a recipe's tune line into a Tune and tells how long a note sounds. Tune::Read
 * takes start, step and notes from the words or from an earlier tune, hands words with "=" to
 * ReadOption, and last lets TakeOutBarLines check and remove the bars.
 */
#include "bundler/tune.h"

#include <algorithm>
#include <map>

#include "bundler/names.h"

namespace {

bool ReadOption(const std::string& word, Tune& tune) {
    static const std::map<std::string, double Tune::*> options = {
        {"volume", &Tune::volume}, {"times", &Tune::times}, {"gate", &Tune::gate},
        {"grow", &Tune::grow},     {"up", &Tune::up},       {"under", &Tune::under}};
    // "all" is no number, so it is caught before the parse. It needs a positive step, which Read
    // has set by then.
    if (word == "times=all") {
        tune.times = Tune::kFillsSection;
        return tune.step > 0;
    }
    const std::vector<std::string> parts = SplitAt(word, '=');
    const auto option = options.find(parts[0]);
    return option != options.end() && ParseDouble(parts[1], tune.*option->second);
}

// Bar lines play nothing. They catch a note too many or too few, which would shift all that follows.
bool TakeOutBarLines(std::vector<std::string>& notes, std::string& problem) {
    // Counts the steps of each bar, holds included. "a b | c d | e" gives 2, 2 and 1, and the
    // problem names bar 3. A "|" at the very end opens an empty bar, so bar lines belong between
    // bars.
    std::vector<int> bars(1);
    for (const std::string& note : notes)
        if (note == "|")
            bars.push_back(0);
        else
            ++bars.back();
    std::erase(notes, "|");
    const auto odd = std::ranges::find_if(bars, [&](int steps) { return steps != bars[0]; });
    if (odd == bars.end()) return true;
    problem = "bar " + std::to_string(odd - bars.begin() + 1) + " is not as long as the first";
    return false;
}

}  // namespace

bool Tune::Read(const std::vector<std::string>& words, const Tune& before, std::string& problem) {
    const bool isSame = words.size() > 1 && (words[1] == "same" || words[1] == "tune");
    // The options of the earlier tune are not taken over, and further notes are added behind its
    // own.
    if (isSame) {
        start = before.start;
        step = before.step;
        notes = before.notes;
    } else if (words.size() < 4 || !ParseDouble(words[1], start) || !ParseDouble(words[2], step)) {
        problem = "a tune is written: VOICE START STEP NOTE ...";
        return false;
    }
    for (size_t i = isSame ? 2 : 3; i < words.size(); ++i) {
        if (words[i].find('=') == std::string::npos) {
            notes.push_back(words[i]);
        } else if (!ReadOption(words[i], *this)) {
            problem = "can't read \"" + words[i] + "\"";
            return false;
        }
    }
    return TakeOutBarLines(notes, problem);
}

double Tune::StepsFrom(size_t note) const {
    // The gate shortens only the last step: 0.95 and two "_" after the note give 2.95.
    double steps = gate;
    while (++note < notes.size() && notes[note] == "_")
        steps += 1;
    return steps;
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
