/*
 * Fills numbered marks in a text with values. FormatList copies the plain parts and hands what
 * stands after a mark's colon to FormatArg::Text. With no pattern a number gets its shortest form;
 * otherwise ReadPattern reads the pattern, and the Arrange for the number's type makes plain
 * digits. Sign, padding and commas are then applied in one place, the Arrange that takes finished
 * digits.
 */
#include "base/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

// What a number pattern asks for: "n0", "00", "0.##", "0,0".
struct Pattern {
    int minDigits = 1;  // before the decimal point
    int minDecimals = 0;
    int maxDecimals = 0;
    bool groups = false;
};

Pattern ReadPattern(std::string_view text) {
    Pattern pattern;
    if (text.starts_with('n')) {
        pattern.groups = true;
        pattern.minDecimals = pattern.maxDecimals = text.size() > 1 ? text[1] - '0' : 2;
        return pattern;
    }
    const std::string_view whole = text.substr(0, text.find('.'));
    // Without a point `whole` is the entire text, and the min keeps substr from starting past its
    // end, which would throw.
    const std::string_view decimals = text.substr(std::min(whole.size() + 1, text.size()));
    // "0.##" gives 1 digit and 0 to 2 decimals; "0,0" gives groups and 2 digits, so 5 becomes
    // "05".
    pattern.minDigits = static_cast<int>(std::ranges::count(whole, '0'));
    pattern.groups = whole.find(',') != whole.npos;
    pattern.minDecimals = static_cast<int>(std::ranges::count(decimals, '0'));
    pattern.maxDecimals = static_cast<int>(decimals.size());
    return pattern;
}

// `digits` is the number without its sign, "1234.50".
std::string Arrange(std::string digits, bool negative, const Pattern& pattern) {
    size_t point = std::min(digits.find('.'), digits.size());
    // With "0.##", "1234.50" loses its last zero, and "1234.00" both zeros and then the point.
    while (point < digits.size() && static_cast<int>(digits.size() - point - 1) > pattern.minDecimals &&
           digits.back() == '0') {
        digits.pop_back();
    }
    if (digits.ends_with('.')) digits.pop_back();
    if (static_cast<int>(point) < pattern.minDigits) {
        digits.insert(0, pattern.minDigits - point, '0');
        point = pattern.minDigits;
    }
    // Settled before the commas come in, which would count as other than zero. A -0.004 shown as
    // "0.00" loses its minus.
    const bool isZero = digits.find_first_not_of("0.") == digits.npos;
    if (pattern.groups) {
        // Goes from the point leftwards, so that the places still to come don't shift: 1234567
        // gets commas at 4 and then at 1.
        for (size_t i = point; i > 3; i -= 3)
            digits.insert(i - 3, 1, ',');
    }
    return negative && !isZero ? "-" + digits : digits;
}

std::string Shortest(int64_t number) {
    char text[24];
    return std::string(text, std::to_chars(text, text + sizeof text, number).ptr);
}

// The fewest digits that tell the number from its neighbours, without an exponent unless it is huge or tiny.
template <std::floating_point T>
std::string Shortest(T number) {
    char text[40];
    const T size = std::fabs(number);
    const bool isPlain = size == 0 || (size >= T(1e-5) && size < T(1e15));
    const auto notation = isPlain ? std::chars_format::fixed : std::chars_format::scientific;
    return std::string(text, std::to_chars(text, text + sizeof text, number, notation).ptr);
}

std::string Arrange(int64_t number, const Pattern& pattern) {
    std::string digits = Shortest(number);
    // The sign is cut from the text, as the smallest int64_t has no positive counterpart.
    if (number < 0) digits.erase(0, 1);
    if (pattern.minDecimals > 0) digits.append(1, '.').append(pattern.minDecimals, '0');
    return Arrange(std::move(digits), number < 0, pattern);
}

std::string Arrange(double number, const Pattern& pattern) {
    if (!std::isfinite(number)) return Shortest(number);
    char digits[400];  // the largest double has 309 digits
    char* const end = std::to_chars(digits, digits + sizeof digits, std::fabs(number),
                                    std::chars_format::fixed, pattern.maxDecimals)
                          .ptr;
    return Arrange(std::string(digits, end), number < 0, pattern);
}

}  // namespace

std::string FormatArg::Text(std::string_view pattern) const {
    if (const auto* text = std::get_if<std::string_view>(&mValue)) return std::string(*text);
    if (const auto* number = std::get_if<int64_t>(&mValue)) {
        return pattern.empty() ? Shortest(*number) : Arrange(*number, ReadPattern(pattern));
    }
    const auto* single = std::get_if<float>(&mValue);
    const double number = single ? *single : std::get<double>(mValue);
    if (!pattern.empty()) return Arrange(number, ReadPattern(pattern));
    // A float is not widened here: 0.1f gives "0.1", but as a double "0.10000000149011612".
    return single ? Shortest(*single) : Shortest(number);
}

std::string FormatList(std::string_view format, std::initializer_list<FormatArg> args) {
    std::string result;
    for (;;) {
        const size_t open = format.find('{');
        result.append(format.substr(0, open));
        if (open == format.npos) return result;
        format.remove_prefix(open + 1);

        const size_t close = format.find('}');
        // One character makes the index; one below '0' wraps round to a huge number and fails the
        // next test.
        const size_t index = format.empty() ? args.size() : static_cast<size_t>(format[0] - '0');
        if (close == format.npos || index >= args.size()) {
            result += '{';  // no mark of ours: it stays as it is
            continue;
        }
        // "0:n0" leaves "n0" and "0" leaves nothing; the min stops at the end of the mark.
        const std::string_view pattern = format.substr(0, close).substr(std::min<size_t>(close, 2));
        // The value goes straight into `result`, so braces inside it are not read as marks.
        result += args.begin()[index].Text(pattern);
        format.remove_prefix(close + 1);
    }
}
