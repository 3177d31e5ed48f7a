#pragma once

#include <vector>

#include "engine/draw/picture.h"
#include "foundation/asset_info.h"

// The faces of the 52 cards, by suit x 13 + rank from the two to the ace (spades, diamonds, clubs, hearts),
// and behind them the back. Both card games have the same ones.
using CardPictures = std::vector<PictureRef>;
inline constexpr int kCardBack = 52;

CardPictures LoadCardPictures(const CAssetInfo& asset);
