#pragma once

#include <string>
#include <vector>

// One line of a script: its words, of which those in quotes hold blanks.
struct ScriptLine {
    int number = 0;
    std::string text;
    std::vector<std::string> words;
};

// Comments and empty lines are left out. Empty, with a sentence in `error`, when the file can't be read.
// Of the lines that begin with "in", only those for this case are kept.
std::vector<ScriptLine> ReadScript(const std::string& path, const std::string& caseName, std::string& error);

// What the script's line "cases" names; without one, a single case that has no name.
std::vector<std::string> ReadCases(const std::string& path);
