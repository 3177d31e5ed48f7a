#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

// The text tables that ship with the app. The engine, which knows where they lie, fills in the source.
using BuiltinTextSource = std::function<std::optional<std::string>(std::string_view name)>;
void SetBuiltinTextSource(BuiltinTextSource source);
std::optional<std::string> BuiltinText(std::string_view name);
