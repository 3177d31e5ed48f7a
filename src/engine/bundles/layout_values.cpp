/*
 * Turns attribute text from a layout into numbers, colours, pairs, flags and eases. Malformed text
 * raises no error: the parsers give the caller's fallback or a fixed default. The element readers
 * fetch an attribute and hand its text on, so a number read from text is finite and within
 * kLargest.
 */
#include "engine/bundles/layout_values.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <pugixml.hpp>
#include <utility>

namespace {

constexpr float kLargest = 1e6f;

int HexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

}  // namespace

// from_chars takes no leading plus, so it is cut off first. Empty, unreadable or overflowing text
// gives `otherwise`, which is returned unclamped; "5e7" becomes 1000000.
float ParseNumber(std::string_view text, float otherwise) {
    if (!text.empty() && text.front() == '+') text.remove_prefix(1);
    float value = 0;
    auto read = std::from_chars(text.data(), text.data() + text.size(), value);
    if (read.ec != std::errc() || !std::isfinite(value)) return otherwise;
    return std::clamp(value, -kLargest, kLargest);
}

std::vector<std::string_view> Words(std::string_view text) {
    std::vector<std::string_view> words;
    while (true) {
        size_t start = text.find_first_not_of(" \t\r\n");
        if (start == std::string_view::npos) return words;
        size_t end = std::min(text.find_first_of(" \t\r\n", start), text.size());
        words.push_back(text.substr(start, end - start));
        text.remove_prefix(end);
    }
}

// A word that is no number still takes its slot, as 0. Slots past the count are left untouched, so
// callers can put defaults there beforehand.
int ReadFloats(std::string_view text, float* values, int capacity) {
    int count = 0;
    for (std::string_view word : Words(text))
        if (count < capacity) values[count++] = ParseNumber(word);
    return count;
}

Color ParseColor(std::string_view text, Color otherwise) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return otherwise;
    float parts[4] = {1, 1, 1, 1};
    for (size_t i = 1; i < text.size(); i += 2) {
        int high = HexDigit(text[i]), low = HexDigit(text[i + 1]);
        if (high < 0 || low < 0) return otherwise;
        // i runs 1, 3, 5, 7 and i / 2 gives 0 to 3. Seven characters never reach the fourth slot,
        // so alpha stays 1.
        parts[i / 2] = float(high * 16 + low) / 255;
    }
    return {parts[0], parts[1], parts[2], parts[3]};
}

Ease ParseEase(std::string_view name) {
    static const std::pair<std::string_view, Ease> eases[] = {
        {"in-sine", Ease::InSine},     {"out-sine", Ease::OutSine},   {"sine", Ease::InOutSine},
        {"out-quad", Ease::OutQuad},   {"out-cubic", Ease::OutCubic}, {"out-quart", Ease::OutQuart},
        {"out-quint", Ease::OutQuint}, {"out-back", Ease::OutBack},   {"out-bounce", Ease::OutBounce},
    };
    for (auto& [known, ease] : eases)
        if (known == name) return ease;
    return Ease::Linear;
}

float NumberOf(const pugi::xml_node& element, const char* name, float otherwise) {
    pugi::xml_attribute attribute = element.attribute(name);
    return attribute ? ParseNumber(attribute.value(), otherwise) : otherwise;
}

int WholeOf(const pugi::xml_node& element, const char* name, int otherwise) {
    // ParseNumber's limit keeps the text's value within int; halves round away from zero, 2.5 to
    // 3.
    return int(std::lround(NumberOf(element, name, float(otherwise))));
}

bool FlagOf(const pugi::xml_node& element, const char* name, bool otherwise) {
    pugi::xml_attribute attribute = element.attribute(name);
    // Only the exact word "true" counts: "1" gives false even where `otherwise` is true.
    return attribute ? std::string_view(attribute.value()) == "true" : otherwise;
}

Vec2 PairOf(const pugi::xml_node& element, const char* name, Vec2 otherwise) {
    float values[2];
    int count = ReadFloats(element.attribute(name).value(), values, 2);
    if (count == 0) return otherwise;
    return {values[0], count == 2 ? values[1] : values[0]};
}
