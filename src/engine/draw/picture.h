#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math.h"

class Texture;

// One picture to draw: a part of a texture page, cut to what is not empty. Shared, so that whoever shows it
// keeps its page alive, even after its bundle has gone.
struct Picture {
    std::string name;
    std::shared_ptr<Texture> texture;
    Rect uv;       // in the page, 0..1, y down
    Vec2 size;     // of the whole picture, in units
    Rect trimmed;  // the drawn part, from the lower left corner of the whole
    Vec2 pivot{0.5f, 0.5f};
    float slice[4] = {0, 0, 0, 0};                // left, top, right, bottom borders that are not stretched
    bool hollow = false;                          // nothing is drawn between those borders
    mutable std::shared_ptr<const Picture> grey;  // for buttons that are off, made when first needed
};
using PictureRef = std::shared_ptr<const Picture>;

// A set of pictures, in the order of its source.
class Atlas {
  public:
    PictureRef GetSprite(std::string_view name) const;  // none when it has none of that name
    const std::vector<PictureRef>& Pictures() const { return mPictures; }
    void Add(PictureRef picture) { mPictures.push_back(std::move(picture)); }

  private:
    std::vector<PictureRef> mPictures;
};

// Decodes PNG or JPEG data from outside. None when it can't be read or is larger than 2048 x 2048.
PictureRef DecodePicture(std::string_view bytes, float unitsPerPixel = 1);
