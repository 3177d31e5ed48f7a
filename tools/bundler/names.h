#pragma once

#include <string>
#include <string_view>
#include <vector>

// Small readers shared by all kinds of sources.
std::vector<std::string> SplitWords(std::string_view text);  // "two words" in quotes count as one
bool ReadWholeFile(const std::string& path, std::string& content);
std::string NumberText(double value);                          // the shortest form: 12, -0.5
bool ParseDouble(std::string_view text, double& value);        // the whole text
bool NaturalLess(const std::string& a, const std::string& b);  // b2 before b10

struct SourceFile {
    std::string path;  // as it is opened
    std::string name;  // below the folder, without the ending
};
// All files with that ending in the folder and below, b2 before b10.
std::vector<SourceFile> FilesBelow(const std::string& folder, const std::string& ending);
