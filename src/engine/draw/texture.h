#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/math.h"

struct SDL_Surface;
struct SDL_Texture;

// One page of pixels that pictures are parts of. It can be made on any thread and before there is a window:
// its pixels go to the graphics card when it is first drawn.
class Texture {
  public:
    // From PNG or JPEG data. None when it can't be read or is larger than `limit` on a side.
    static std::shared_ptr<Texture> Decode(std::string_view bytes, int limit = 4096);
    // An empty page to write into, and to write into again.
    static std::shared_ptr<Texture> Blank(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    static size_t BytesInUse();  // of all pages that exist now, for measuring

    int Width() const { return mWidth; }
    int Height() const { return mHeight; }

    // Copies pixels (red, green, blue, alpha; colours multiplied by alpha) into a blank page.
    void Write(int x, int y, int width, int height, const uint32_t* pixels, int pixelsPerRow);

    // Remembers this part, in pixels, when nothing shines through it. Only until the page is first drawn.
    void NoteIfSolid(const Rect& part);
    bool IsSolidAt(Vec2 uv) const;

  private:
    friend class Renderer;
    Texture(SDL_Surface* pixels, bool keepPixels);

    SDL_Surface* mPixels = nullptr;  // until they are on the graphics card; kept by pages that change
    SDL_Texture* mCard = nullptr;
    uint32_t mRendererRun = 0;  // the window that it was made for; it dies with it
    int mWidth = 0, mHeight = 0;
    int mChangedTop = 0, mChangedBottom = 0;  // rows that the card doesn't have yet
    bool mKeepPixels = false;
    std::vector<Rect> mSolidParts;
};
