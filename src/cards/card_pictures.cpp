/*
 * Loads the card pictures from one atlas, index by index.
 */
#include "cards/card_pictures.h"

#include "base/format.h"
#include "base/log.h"

CardPictures LoadCardPictures(const CAssetInfo& asset) {
    CardPictures pictures;
    auto atlas = asset.LoadAtlas("card");
    for (int card = 0; card <= kCardBack; card++) {
        std::string name = card == kCardBack ? "back" : Format("card{0}", card);
        // A missing picture still takes its place as null, so the later indexes stay right.
        pictures.push_back(atlas ? atlas->GetSprite(name) : nullptr);
        if (!pictures.back()) LogError(Format("card not found : {0}", name));
    }
    return pictures;
}
