/*
 * Finds pictures by name and wraps decoded image data as a picture that takes up its whole page.
 */
#include "engine/draw/picture.h"

#include "engine/draw/texture.h"

// Searches in order, so the first of several with one name is found.
PictureRef Atlas::GetSprite(std::string_view name) const {
    for (const PictureRef& picture : mPictures)
        if (picture->name == name) return picture;
    return nullptr;
}

PictureRef DecodePicture(std::string_view bytes, float unitsPerPixel) {
    constexpr int kLargest = 2048;
    std::shared_ptr<Texture> texture = Texture::Decode(bytes, kLargest);
    if (!texture) return nullptr;
    auto picture = std::make_shared<Picture>();
    // 200 pixels at 0.5 units each make 100 units.
    picture->size = Vec2{float(texture->Width()), float(texture->Height())} * unitsPerPixel;
    picture->trimmed = {0, 0, picture->size.x, picture->size.y};
    picture->uv = {0, 0, 1, 1};
    picture->texture = std::move(texture);
    return picture;
}
