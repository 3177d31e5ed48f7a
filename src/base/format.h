#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

// One value for `Format`.
class FormatArg {
  public:
    template <std::integral T>
    FormatArg(T value) : mValue(static_cast<int64_t>(value)) {}
    FormatArg(double value) : mValue(value) {}
    FormatArg(float value) : mValue(value) {}
    FormatArg(const char* text) : mValue(std::string_view(text)) {}
    FormatArg(std::string_view text) : mValue(text) {}
    FormatArg(const std::string& text) : mValue(std::string_view(text)) {}

    std::string Text(std::string_view pattern) const;

  private:
    std::variant<int64_t, double, float, std::string_view> mValue;
};

std::string FormatList(std::string_view format, std::initializer_list<FormatArg> args);

// Fills the marks of a text of ours: "{0}", and for numbers also "{0:n0}" (1,234,567), "{0:00}" (at least two
// digits), "{0:0.##}" (at most two decimals) and their like. The same in every language of the phone.
// A text from outside is only ever a value here, never the format.
template <class... Args>
std::string Format(std::string_view format, const Args&... args) {
    return FormatList(format, {FormatArg(args)...});
}
