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
std::vector<ScriptLine> ReadScript(const std::string& path, std::string& error);
