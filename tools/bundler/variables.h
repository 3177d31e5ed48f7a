#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

// The values that a repeat or a part gives to the attributes below it.
class Variables {
  public:
    void Set(const std::string& name, std::string value);
    const std::string* Find(std::string_view name) const;

    // With every "{name}" and "{sum}" worked out: "{i+1}", "{i*50-25}", "{size.x-16}". Braces that start with
    // a digit are left: the code fills those. False, with the reason, for a name that nobody set.
    bool Fill(std::string& text, std::string& problem) const;

  private:
    std::vector<std::pair<std::string, std::string>> mValues;
};
