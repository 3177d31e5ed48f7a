#pragma once

#include <string>
#include <string_view>
#include <vector>

// The pieces between the separators, empty ones too. They point into `text`.
std::vector<std::string_view> Split(std::string_view text, char separator);

// Every `from`, one after the other. An empty `from` changes nothing.
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);
