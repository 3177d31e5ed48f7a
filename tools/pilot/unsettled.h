#pragma once

#include <optional>
#include <string>

// What keeps the screen from being at rest, in one sentence: a spinner, a backdrop or loading screen that
// nobody will take away, coins or rubies that are not the server's.
std::optional<std::string> FindUnsettled(const std::string& server);
