/*
 * Turns a script file into one flat list of lines, each with its number, its text and its split
 * words. AddLines fills the given words into the whole file, splits it, drops what belongs to
 * other cases and calls itself at each "play", so that a played script's lines land where the
 * "play" stood. ReadScript then removes the "cases" lines and may add a closing check, while
 * ReadCases does the same reading only to find the names.
 */
#include "script.h"

#include <algorithm>
#include <filesystem>
#include <optional>
#include <sstream>
#include <utility>

#include "base/file.h"

namespace {

std::vector<std::string> SplitWords(const std::string& line) {
    std::vector<std::string> words;
    std::string word;
    bool quoted = false, open = false;
    for (char c : line) {
        if (c == '"') {
            quoted = !quoted;
            // Quotes alone begin a word, so "" gives an empty one instead of none.
            open = true;
        } else if (!quoted && c == '#') {
            break;
        } else if (!quoted && (c == ' ' || c == '\t' || c == '\r')) {
            if (open) words.push_back(std::exchange(word, {}));
            open = false;
        } else {
            word += c;
            open = true;
        }
    }
    if (open) words.push_back(word);
    return words;
}

// "$1" stands for the first word behind the file's name in the "play" that asked for this script.
std::string FillIn(std::string text, const std::vector<std::string>& given) {
    for (size_t i = 0; i < given.size(); ++i) {
        const std::string mark = "$" + std::to_string(i + 1);
        // The search goes on behind the inserted value, so a value that holds its own mark can't
        // loop forever.
        for (size_t at = text.find(mark); at != std::string::npos; at = text.find(mark, at + given[i].size()))
            text.replace(at, mark.size(), given[i]);
    }
    return text;
}

// "in one,two COMMAND" becomes the command, or nothing.
void ChooseCase(std::vector<std::string>& words, const std::string& caseName) {
    if (words.size() < 3 || words[0] != "in") return;
    // The commas around both sides compare whole names: ",one,two," holds ",two," but not ",tw,".
    // For case "two", "in one,two tap Play" becomes "tap Play"; for "three" no words are left and
    // AddLines skips the line.
    const bool isMeant = ("," + words[1] + ",").find("," + caseName + ",") != std::string::npos;
    words.erase(words.begin(), isMeant ? words.begin() + 2 : words.end());
}

// With the lines of the scripts that it begins with or goes on with.
bool AddLines(const std::string& path, const std::string& caseName, const std::vector<std::string>& given,
              int depth, std::vector<ScriptLine>& lines, std::string& error) {
    constexpr int kDeepest = 5;
    // Depth 5 counts as unreadable, which ends a script that plays itself.
    auto content = depth < kDeepest ? ReadFile(path) : std::nullopt;
    if (!content) {
        error = "The script " + path + " can't be read.";
        return false;
    }
    // Filling in comes before the splitting, so a value with blanks becomes several words unless
    // its mark stands in quotes.
    std::istringstream stream(FillIn(*content, given));
    std::string line;
    // Counts skipped lines too, and starts at 1 again in each played script.
    for (int number = 1; std::getline(stream, line); ++number) {
        auto words = SplitWords(line);
        ChooseCase(words, caseName);
        if (words.empty()) continue;
        if (words[0] != "play" || words.size() < 2) {
            lines.push_back({number, line, std::move(words)});
        } else if (auto folder = std::filesystem::path(path).parent_path();
                   !AddLines(folder / words[1], caseName, {words.begin() + 2, words.end()}, depth + 1, lines,
                             error)) {
            return false;
        }
    }
    return true;
}

// Whether the key was there shows only when its answer has come, so the script's end asks for it.
bool IsDrop(const ScriptLine& line) {
    return line.words.size() > 2 && line.words[0] == "server" && line.words[2] == "drop";
}

}  // namespace

std::vector<ScriptLine> ReadScript(const std::string& path, const std::string& caseName, std::string& error) {
    std::vector<ScriptLine> lines;
    if (!AddLines(path, caseName, {}, 0, lines, error)) return {};
    std::erase_if(lines, [](const ScriptLine& line) { return line.words[0] == "cases"; });
    if (lines.empty()) error = "The script " + path + " is empty.";
    // One check is enough for several drops; it carries the first one's number.
    if (auto drop = std::ranges::find_if(lines, IsDrop); drop != lines.end())
        lines.push_back({drop->number, "server dropped", {"server", "dropped"}});
    return lines;
}

std::vector<std::string> ReadCases(const std::string& path) {
    std::vector<ScriptLine> lines;
    std::string error;
    AddLines(path, "", {}, 0, lines, error);
    for (const ScriptLine& line : lines)
        if (line.words[0] == "cases" && line.words.size() > 1)
            return {line.words.begin() + 1, line.words.end()};
    // A script that can't be read ends here too, unless a "cases" line was read before the
    // failure.
    return {""};
}
