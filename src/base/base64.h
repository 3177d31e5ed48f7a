#pragma once

#include <optional>
#include <string>
#include <string_view>

// Base64 over bytes held in a string: the standard alphabet with '=' at the end.
std::string EncodeBase64(std::string_view bytes);
std::optional<std::string> DecodeBase64(std::string_view text);
