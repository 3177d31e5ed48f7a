#pragma once

#include <vector>

#include "engine/picture.h"

// A game's small picture. Guests without a picture of their own get one of these too.
struct CLobbyMiniIcon {
    int gameCode = 0;
    PictureRef icon;
};
using MiniIconList = std::vector<CLobbyMiniIcon>;
