/*
 * Turns encoded pictures or written pixels into pages in main memory, with colours multiplied by
 * alpha. A decoded page is finished at once, while a blank one is filled by later writes that
 * widen the range of changed rows. Parts found to be fully opaque are noted from those pixels and
 * looked up later by texture coordinates. One byte count is shared by all pages and follows their
 * making and destruction.
 */
#include "engine/draw/texture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <atomic>
#include <cstring>

#include "engine/draw/picture_size.h"
#include "engine/draw/renderer.h"

namespace {

std::atomic<size_t> sBytes{0};

// Colours are kept multiplied by their alpha: edges stay clean when scaled, and glowing pictures go into the
// same batch as all others.
void MultiplyByAlpha(SDL_Surface& surface) {
    for (int y = 0; y < surface.h; ++y) {
        auto* pixel = static_cast<uint8_t*>(surface.pixels) + size_t(y) * surface.pitch;
        for (int x = 0; x < surface.w; ++x, pixel += 4) {
            unsigned alpha = pixel[3];
            if (alpha == 255) continue;
            // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 25727 / 255, which is
            // 100.
            for (int i = 0; i < 3; ++i)
                pixel[i] = uint8_t((pixel[i] * alpha + 127) / 255);
        }
    }
}

}  // namespace

// Takes over the surface, which the destructor frees. All rows start as changed, so a new page
// counts as not yet sent.
Texture::Texture(SDL_Surface* pixels, bool keepPixels)
    : mPixels(pixels),
      mWidth(pixels->w),
      mHeight(pixels->h),
      mChangedBottom(pixels->h),
      mKeepPixels(keepPixels) {
    sBytes += size_t(mWidth) * size_t(mHeight) * 4;
}

Texture::~Texture() {
    sBytes -= size_t(mWidth) * size_t(mHeight) * 4;
    if (mPixels) SDL_FreeSurface(mPixels);
    // A card texture from an earlier window has died with that window, so it may be destroyed only
    // while the run is still the same.
    if (mCard && mRendererRun == Renderer::Get().Run()) SDL_DestroyTexture(mCard);
}

size_t Texture::BytesInUse() {
    return sBytes;
}

std::shared_ptr<Texture> Texture::Decode(std::string_view bytes, int limit) {
    const auto size = PictureSize::Of(bytes);
    // The size is checked before decoding, so an oversized picture never gets its pixels unpacked.
    if (!size || size->width > limit || size->height > limit) return nullptr;
    SDL_Surface* decoded = IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1);
    if (!decoded) return nullptr;
    SDL_Surface* pixels = SDL_ConvertSurfaceFormat(decoded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(decoded);
    if (!pixels) return nullptr;
    MultiplyByAlpha(*pixels);
    return std::shared_ptr<Texture>(new Texture(pixels, false));
}

std::shared_ptr<Texture> Texture::Blank(int width, int height) {
    SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    if (!pixels) return nullptr;
    return std::shared_ptr<Texture>(new Texture(pixels, true));
}

void Texture::Write(int x, int y, int width, int height, const uint32_t* pixels, int pixelsPerRow) {
    if (!mPixels || x < 0 || y < 0 || x + width > mWidth || y + height > mHeight) return;
    for (int row = 0; row < height; ++row) {
        auto* to = static_cast<uint8_t*>(mPixels->pixels) + size_t(y + row) * mPixels->pitch + size_t(x) * 4;
        std::memcpy(to, pixels + size_t(row) * pixelsPerRow, size_t(width) * 4);
    }
    // Equal bounds mean that no rows are waiting, so the old position must not be joined in.
    // Otherwise the range grows: rows 10 to 20 and a write to 30 to 40 give 10 to 40.
    if (mChangedTop == mChangedBottom) {
        mChangedTop = y;
        mChangedBottom = y + height;
    }
    mChangedTop = std::min(mChangedTop, y);
    mChangedBottom = std::max(mChangedBottom, y + height);
}

void Texture::NoteIfSolid(const Rect& part) {
    if (!mPixels) return;
    for (int y = int(part.y); y < int(part.y + part.h); ++y) {
        const auto* row = static_cast<const uint8_t*>(mPixels->pixels) + size_t(y) * mPixels->pitch;
        for (int x = int(part.x); x < int(part.x + part.w); ++x)
            if (row[x * 4 + 3] != 255) return;
    }
    if (std::ranges::find(mSolidParts, part) == mSolidParts.end()) mSolidParts.push_back(part);
}

// The noted parts are in pixels, so 0.5 on a page 1024 wide is looked up at 512.
bool Texture::IsSolidAt(Vec2 uv) const {
    const Vec2 pixel{uv.x * float(mWidth), uv.y * float(mHeight)};
    return std::ranges::any_of(mSolidParts, [&](const Rect& part) { return part.Contains(pixel); });
}
