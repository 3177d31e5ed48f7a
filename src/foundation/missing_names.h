#pragma once

#include <string>
#include <string_view>
#include <vector>

class Object;

// Names that code looked for in a layout or bundle and did not find, each with the screen that lacks it.
// A test opens all screens and expects none.
class MissingNames {
  public:
    static void Report(const Object* parent, std::string_view path, std::string_view kind);
    static void Report(std::string_view place, std::string_view name, std::string_view kind);
    static const std::vector<std::string>& List();
};
