#pragma once

#include <cstddef>
#include <string>
#include <string_view>

// All texts of the program are UTF-8. These are for the places that care about single characters.

// Takes the first character off `rest`. A byte that belongs to no character gives U+FFFD.
char32_t TakeCodePoint(std::string_view& rest);
void AppendCodePoint(std::string& text, char32_t codePoint);

size_t CountCodePoints(std::string_view text);
std::string_view FirstCodePoint(std::string_view text);

bool IsUtf8(std::string_view text);
std::string CleanUtf8(std::string_view text);  // with U+FFFD for what isn't UTF-8
