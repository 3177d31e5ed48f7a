/*
 * Reads numbers strictly: blanks are trimmed, a plus sign is removed, and std::from_chars must
 * then consume the whole rest. Any failure gives an empty result instead of a partly read number.
 */
#include "base/number_text.h"

#include <charconv>
#include <string>

namespace {

std::string_view Trim(std::string_view text) {
    constexpr std::string_view blanks = " \t\n\v\f\r";
    const size_t first = text.find_first_not_of(blanks);
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

// std::from_chars knows no plus sign.
bool DropPlus(std::string_view& text) {
    if (!text.starts_with('+')) return true;
    text.remove_prefix(1);
    return !text.starts_with('-');
}

template <class T>
std::optional<T> Convert(std::string_view text) {
    T value;
    const char* end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, value);
    // The end check rejects trailing characters, as in "12abc"; the error code covers empty and
    // overflowing input.
    if (result.ec != std::errc() || result.ptr != end) return std::nullopt;
    return value;
}

// Drops the commas between the digits before the decimal point.
std::string WithoutGroups(std::string_view text) {
    std::string plain;
    // In "-1,234.5e3" the whole part ends at index 6, so the comma at 2 is dropped and "-1234.5e3"
    // remains. A comma that leads, follows the minus or stands after the point is kept, which
    // makes Convert fail.
    const size_t wholeEnd = std::min(text.find_first_of(".eE"), text.size());
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isGroupMark = text[i] == ',' && i < wholeEnd && !plain.empty() && plain.back() != '-';
        if (!isGroupMark) plain += text[i];
    }
    return plain;
}

}  // namespace

std::optional<int64_t> ReadInteger(std::string_view text, int64_t min, int64_t max) {
    text = Trim(text);
    if (!DropPlus(text)) return std::nullopt;
    const auto value = Convert<int64_t>(text);
    if (!value || *value < min || *value > max) return std::nullopt;
    return value;
}

std::optional<double> ReadReal(std::string_view text) {
    text = Trim(text);
    if (!DropPlus(text)) return std::nullopt;
    if (text.find_first_not_of("0123456789.,-+eE") != text.npos) return std::nullopt;  // "inf" and "nan"
    return text.find(',') == text.npos ? Convert<double>(text) : Convert<double>(WithoutGroups(text));
}
