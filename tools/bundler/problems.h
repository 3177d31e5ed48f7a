#pragma once

#include <string>
#include <vector>

// What is wrong in the sources, each with its file and line, as a compiler would say it.
class Problems {
  public:
    void Add(const std::string& where, const std::string& what) { mLines.push_back(where + ": " + what); }
    bool Any() const { return !mLines.empty(); }
    const std::vector<std::string>& Lines() const { return mLines; }

  private:
    std::vector<std::string> mLines;
};
