#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <string_view>

// Numbers from texts, the same in every language of the phone. Blanks around a number are allowed.

// An optional sign and decimal digits. None for anything else and outside of the range.
std::optional<int64_t> ReadInteger(std::string_view text, int64_t min = std::numeric_limits<int64_t>::min(),
                                   int64_t max = std::numeric_limits<int64_t>::max());

// With decimal point, commas between groups of digits, and exponent: "-1,234.5e3".
std::optional<double> ReadReal(std::string_view text);

// A number of the given type, or 0.
template <std::integral T>
T ReadNumber(std::string_view text) {
    return static_cast<T>(
        ReadInteger(text, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()).value_or(0));
}
template <std::same_as<float> T>
T ReadNumber(std::string_view text) {
    double value = ReadReal(text).value_or(0);
    constexpr double max = std::numeric_limits<float>::max();
    return value >= -max && value <= max ? static_cast<float>(value) : 0;
}
