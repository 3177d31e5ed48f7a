#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/draw/picture.h"
#include "foundation/asset_info.h"

// A small picture under a number: a game's, or one for guests.
struct CLobbyMiniIcon {
    int gameCode = 0;
    PictureRef icon;
};
using MiniIconList = std::vector<CLobbyMiniIcon>;

// Pictures for players without one of their own, from an atlas of the bundle: the prefix and a number.
MiniIconList LoadGuestIcons(const CAssetInfo* asset, std::string_view atlas, std::string_view prefix);

PictureRef FindMiniIcon(const MiniIconList& icons, int gameCode);  // none when it has none of that code
// The same guest always looks the same; without a game key (below 0) any will do.
PictureRef FindGuestIcon(const MiniIconList& icons, int64_t gameKey);
