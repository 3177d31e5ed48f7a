/*
 * Helpers for words, numbers, file contents and folder listings. They keep no state, and apart
 * from FilesBelow, which sorts with NaturalLess, they don't rely on each other.
 */
#include "bundler/names.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>

// A quote counts at the start of a word: a "b c" d gives three words, and "" an empty one. A quote
// left open runs to the end.
std::vector<std::string> SplitWords(std::string_view text) {
    std::vector<std::string> words;
    size_t at = 0;
    while (true) {
        at = text.find_first_not_of(" \t\r\n", at);
        if (at == std::string_view::npos) return words;
        bool quoted = text[at] == '"';
        size_t start = at + (quoted ? 1 : 0);
        size_t end = std::min(text.find_first_of(quoted ? "\"" : " \t\r\n", start), text.size());
        words.emplace_back(text.substr(start, end - start));
        at = end + (quoted ? 1 : 0);
        if (at >= text.size()) return words;
    }
}

// Reading through the buffer leaves the stream's flags as opening set them, so an empty file is a
// success and a failed open is not.
bool ReadWholeFile(const std::string& path, std::string& content) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream all;
    all << file.rdbuf();
    content = std::move(all).str();
    return bool(file) || file.eof();
}

// Narrowing to float drops the noise of double sums: 0.1 + 0.2 gives "0.3".
std::string NumberText(double value) {
    char text[40];
    auto written = std::to_chars(text, text + sizeof text, float(value));
    return std::string(text, written.ptr);
}

// The whole text has to be a number: "5px" gives false, though `value` is 5 by then. Empty text
// leaves `value` as it was, which Steps relies on for its zeros.
bool ParseDouble(std::string_view text, double& value) {
    if (!text.empty() && text.front() == '+') text.remove_prefix(1);
    auto read = std::from_chars(text.data(), text.data() + text.size(), value);
    return read.ec == std::errc() && read.ptr == text.data() + text.size();
}

// Runs of digits compare by value, so "a2" comes before "a10", while "a01" and "a1" rank equal.
bool NaturalLess(const std::string& a, const std::string& b) {
    size_t i = 0, j = 0;
    auto takeNumber = [](const std::string& text, size_t& at) {
        size_t start = at;
        while (at < text.size() && std::isdigit(static_cast<unsigned char>(text[at])))
            ++at;
        // Eighteen digits fit in 64 bits, so stoull can't overflow; further digits are skipped.
        return std::stoull("0" + text.substr(start, std::min<size_t>(at - start, 18)));
    };
    while (i < a.size() && j < b.size()) {
        if (std::isdigit(static_cast<unsigned char>(a[i])) &&
            std::isdigit(static_cast<unsigned char>(b[j]))) {
            auto left = takeNumber(a, i), right = takeNumber(b, j);
            if (left != right) return left < right;
        } else if (a[i] != b[j]) {
            return a[i] < b[j];
        } else {
            ++i;
            ++j;
        }
    }
    return a.size() - i < b.size() - j;
}

std::vector<SourceFile> FilesBelow(const std::string& folder, const std::string& ending) {
    std::vector<SourceFile> files;
    if (!std::filesystem::is_directory(folder)) return files;
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        std::string path = entry.path().string();
        if (!entry.is_regular_file() || !path.ends_with(ending)) continue;
        // One separator is assumed, so `folder` comes without a slash at its end. For "art" and
        // ".xml", "art/ui/box.xml" is named "ui/box".
        size_t start = folder.size() + 1;
        files.push_back({path, path.substr(start, path.size() - start - ending.size())});
    }
    std::sort(files.begin(), files.end(),
              [](const SourceFile& a, const SourceFile& b) { return NaturalLess(a.name, b.name); });
    return files;
}
