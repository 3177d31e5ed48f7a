#pragma once

#include <string>
#include <string_view>

// A player's name in its forms. Social networks give a first and a last name, which travel joined by "___".
struct PlayerName {
    std::string full;     // Anna___Smith
    std::string first;    // Anna; empty when the name has no parts
    std::string last;     // Smith
    std::string display;  // Anna Smith
    std::string brief;    // Anna S.

    static PlayerName FromFull(std::string_view full);
    static PlayerName FromBase64(std::string_view text);  // decoded once; a plain name is taken as it is
};

inline namespace G_UTIL {

// The short form of names in rankings, feeds and winner lists.
class CNameUtil {
  public:
    static std::string MakeConvertedName(std::string_view name);  // "Guest" for none
};

}  // namespace G_UTIL
