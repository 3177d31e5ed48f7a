#pragma once

#include <optional>

#include "player.h"

std::optional<Player> FindRegular(int64_t gameKey);  // one of those who are always on the floor
