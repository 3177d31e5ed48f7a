#include "script.h"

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

}  // namespace

std::vector<ScriptLine> ReadScript(const std::string& path, std::string& error) {
    auto content = ReadFile(path);
    if (!content) {
        error = "The script " + path + " can't be read.";
        return {};
    }
    std::vector<ScriptLine> lines;
    std::istringstream stream(*content);
    std::string line;
    for (int number = 1; std::getline(stream, line); ++number)
        if (auto words = SplitWords(line); !words.empty()) lines.push_back({number, line, std::move(words)});
    if (lines.empty()) error = "The script " + path + " is empty.";
    return lines;
}
