#pragma once

#include <cstdint>
#include <vector>

#include "engine/picture.h"

// A game's small picture. Guests without a picture of their own get one of these too.
struct CLobbyMiniIcon {
    int gameCode = 0;
    PictureRef icon;
};
using MiniIconList = std::vector<CLobbyMiniIcon>;

PictureRef FindMiniIcon(const MiniIconList& icons, int gameCode);  // none when it has none of that code
// The same guest always looks the same; without a game key (below 0) any will do.
PictureRef FindGuestIcon(const MiniIconList& icons, int64_t gameKey);
