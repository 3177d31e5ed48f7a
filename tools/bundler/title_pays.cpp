/*
 * Reads a table of words into Variables, with one entry per number and two gathered lists per row.
 * Each line is matched word by word against the current columns, which a header line replaces.
 */
#include "bundler/title_pays.h"

#include <algorithm>
#include <sstream>

#include "bundler/names.h"

Variables ReadPays(const std::string& scoreFile, Problems& problems) {
    Variables pays;
    std::string text;
    if (!ReadWholeFile(scoreFile, text)) problems.Add(scoreFile, "can't be read");
    std::istringstream lines(text);
    std::vector<std::string> columns{"name", "two", "three", "four", "five"};  // of a table without a header
    for (std::string line; std::getline(lines, line);) {
        const std::vector<std::string> words = SplitWords(line);
        if (words.empty()) continue;
        // Known by its first word, a header may come anywhere and holds for the rows below it.
        if (words[0] == "row" || words[0] == "name") {
            columns = words;
            continue;
        }
        std::string row, all, lower;
        for (size_t i = 0; i < std::min(words.size(), columns.size()) && columns[i] != "type"; ++i) {
            if (columns[i] == "name") row = words[i];
            double number = 0;
            // Words that are no number set nothing; a 0 gets its own entry but stays out of the
            // lists.
            if (row.empty() || columns[i] == "name" || !ParseDouble(words[i], number)) continue;
            pays.Set(row + "." + columns[i], words[i]);
            if (number <= 0) continue;
            lower = all;
            // The last number leads, so the best comes first only if the columns rise from left to
            // right.
            all = words[i] + (all.empty() ? "" : " ") + all;
        }
        pays.Set(row + ".pays", all);
        pays.Set(row + ".lower", lower);
    }
    return pays;
}
