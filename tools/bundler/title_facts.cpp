/*
 * Turns text files into Variables that can be looked up by name. ReadTitles collects the facts of
 * each title folder and TitleCodes narrows them to one code per folder, while ReadFigures reads a
 * table, row by row, into the figures of the caller.
 */
#include "bundler/title_facts.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <utility>

#include "bundler/names.h"

std::vector<TitleFacts> ReadTitles(const std::string& contentFolder) {
    std::vector<TitleFacts> titles;
    for (const auto& folder : std::filesystem::directory_iterator(contentFolder)) {
        std::ifstream file(folder.path() / "title.txt");
        if (!file) continue;
        TitleFacts& title = titles.emplace_back();
        title.file = folder.path() / "title.txt";
        title.facts.Set("folder", folder.path().filename());
        for (std::string name, value; file >> name && std::getline(file >> std::ws, value);)
            title.facts.Set(name, value);
    }
    // directory_iterator promises no order; sorting gives the same list on each run.
    std::ranges::sort(titles, {}, &TitleFacts::file);
    return titles;
}

Variables TitleCodes(const std::string& contentFolder) {
    Variables codes;
    for (const TitleFacts& title : ReadTitles(contentFolder))
        codes.Set(*title.facts.Find("folder"), *title.facts.Find("code"));
    return codes;
}

void ReadFigures(const std::string& table, Variables& figures, Problems& problems) {
    std::string text;
    if (!ReadWholeFile(table, text)) problems.Add(table, "can't be read");
    std::istringstream lines(text);
    std::vector<std::string> columns{"name", "two", "three", "four", "five"};  // of a table without a header
    bool isFirst = true;
    for (std::string line; std::getline(lines, line);) {
        const std::vector<std::string> words = SplitWords(line);
        if (words.empty()) continue;
        // Only the first line with words can be a header, and its last word "end" tells it from a
        // row.
        if (std::exchange(isFirst, false) && words.back() == "end") {
            columns = words;
            continue;
        }
        std::string row, all, lower;
        for (size_t i = 0; i < std::min(words.size(), columns.size()) && columns[i] != "type"; ++i) {
            const bool isName = columns[i] == "name" || columns[i] == "label";
            if (isName) row = words[i];
            if (row.empty() || isName) continue;
            figures.Set(row + "." + columns[i], words[i]);
            double number = 0;
            if (!ParseDouble(words[i], number) || number <= 0) continue;
            // Each positive number goes in front, and lower keeps the list from before it. With
            // the default columns "bell 0 5 20 100" gives pays "100 20 5" and lower "20 5"; the 0
            // is set as bell.two but joins neither.
            lower = all;
            all = words[i] + (all.empty() ? "" : " ") + all;
        }
        figures.Set(row + ".pays", all);
        figures.Set(row + ".lower", lower);
    }
}
