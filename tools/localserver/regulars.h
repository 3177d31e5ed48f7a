#pragma once

#include <optional>
#include <string_view>

#include "player.h"

inline constexpr int64_t kFirstRegular = 9'000'001, kRegularCount = 10;  // their game keys

std::optional<Player> FindRegular(std::string_view id);
std::optional<Player> FindRegular(int64_t gameKey);  // one of those who are always on the floor
