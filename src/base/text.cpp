/*
 * Both functions shorten a view from the front, so each round searches only what is left.
 */
#include "base/text.h"

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1)) {
        pieces.push_back(text.substr(0, end));
    }
    // What follows the last separator, even if empty: "a," gives "a" and "".
    pieces.push_back(text);
    return pieces;
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
    std::string result;
    // An empty `from` would be found at 0 each time, and the loop would never end.
    if (from.empty()) return std::string(text);
    for (size_t at; (at = text.find(from)) != text.npos; text.remove_prefix(at + from.size())) {
        result.append(text.substr(0, at)).append(to);
    }
    return result.append(text);
}
