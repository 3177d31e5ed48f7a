/*
 * Measures, crops and encodes RGBA pictures, judging what is drawn by the alpha channel. Pixel
 * rows count from the top, while left and bottom are in units from the lower left corner of the
 * picture's size, so y is turned over and density converts between the two. Trim moves left and
 * bottom along with the pixels it cuts, so the other functions can still measure a trimmed
 * drawing.
 */
#include "bundler/drawing.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <sstream>

namespace {

bool IsRowEmpty(const Drawing& drawing, int y) {
    for (int x = 0; x < drawing.width; ++x)
        if (drawing.At(x, y)[3]) return false;
    return true;
}

bool IsColumnEmpty(const Drawing& drawing, int x, int top, int bottom) {
    for (int y = top; y < bottom; ++y)
        if (drawing.At(x, y)[3]) return false;
    return true;
}

}  // namespace

Bounds SolidBounds(const Drawing& drawing) {
    // Weaker pixels don't count, so a soft shadow doesn't widen the bounds.
    constexpr int kSolid = 200;
    int left = drawing.width, right = 0, top = drawing.height, bottom = 0;
    for (int y = 0; y < drawing.height; ++y)
        for (int x = 0; x < drawing.width; ++x) {
            if (drawing.At(x, y)[3] < kSolid) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = y + 1;
        }
    // Nothing is solid: the whole size stands in, since callers divide by the width and height.
    if (right <= left) return {0, 0, drawing.sizeX, drawing.sizeY};
    const double unit = 1 / drawing.density;
    // With height 100, bottom row 80 and density 2, the thing begins (100 - 80) / 2 = 10 units
    // above the lowest pixels.
    return {drawing.left + left * unit, drawing.bottom + (drawing.height - bottom) * unit,
            (right - left) * unit, (bottom - top) * unit};
}

void Trim(Drawing& drawing) {
    int top = 0, bottom = drawing.height, left = 0, right = drawing.width;
    // These loops stop at one row and one column, so even a wholly empty picture keeps some
    // pixels.
    while (top < bottom - 1 && IsRowEmpty(drawing, top))
        ++top;
    while (bottom > top + 1 && IsRowEmpty(drawing, bottom - 1))
        --bottom;
    while (left < right - 1 && IsColumnEmpty(drawing, left, top, bottom))
        ++left;
    while (right > left + 1 && IsColumnEmpty(drawing, right - 1, top, bottom))
        --right;
    // One empty pixel stays where there is one: edges are then smooth when the picture turns.
    top = std::max(0, top - 1);
    left = std::max(0, left - 1);
    bottom = std::min(drawing.height, bottom + 1);
    right = std::min(drawing.width, right + 1);
    std::vector<uint8_t> kept;
    for (int y = top; y < bottom; ++y)
        kept.insert(kept.end(), drawing.At(left, y), drawing.At(left, y) + (right - left) * 4);
    // The pixels were copied first because At counts with the old width, and bottom still needs
    // the old height. Cutting 6 columns at density 2 moves left by 3. The size in units stays the
    // same.
    drawing.left += left / drawing.density;
    drawing.bottom += (drawing.height - bottom) / drawing.density;
    drawing.width = right - left;
    drawing.height = bottom - top;
    drawing.pixels = std::move(kept);
}

bool IsHollow(const Drawing& drawing) {
    constexpr int kUnseenAlpha = 2;  // of 255: the last trace of a soft shadow
    double left = 0, top = 0, right = 0, bottom = 0;
    // Four widths in units, counted inwards from the edges of the size. Fewer than four numbers
    // mean that the picture isn't sliced.
    if (!(std::istringstream(drawing.slice) >> left >> top >> right >> bottom)) return false;
    auto column = [&](double x) {
        return std::clamp(int(std::lround((x - drawing.left) * drawing.density)), 0, drawing.width);
    };
    auto row = [&](double y) {
        // With density 2, bottom -5 and height 100, y = 10 lies 30 pixels from below, which is row
        // 70.
        const int fromBelow = int(std::lround((y - drawing.bottom) * drawing.density));
        return std::clamp(drawing.height - fromBelow, 0, drawing.height);
    };
    const int x0 = column(left), x1 = column(drawing.sizeX - right);
    const int y0 = row(drawing.sizeY - top), y1 = row(bottom);
    for (int y = y0; y < y1; ++y)
        for (int x = x0; x < x1; ++x)
            if (drawing.At(x, y)[3] > kUnseenAlpha) return false;
    // Borders that leave no pixels between them don't count as hollow.
    return x0 < x1 && y0 < y1;
}

std::string EncodePng(const uint8_t* rgba, int width, int height) {
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(rgba), width, height, 32,
                                                              width * 4, SDL_PIXELFORMAT_RGBA32);
    // The memory stream can't grow, so there is room for 5 bytes a pixel and some more. If the
    // writing fails, the result is empty.
    std::string png(size_t(width) * size_t(height) * 5 + 4096, '\0');
    SDL_RWops* out = SDL_RWFromMem(png.data(), int(png.size()));
    // The 0 keeps the stream open, because its position afterwards is the length of the PNG.
    bool written = surface && out && IMG_SavePNG_RW(surface, out, 0) == 0;
    png.resize(written ? size_t(SDL_RWtell(out)) : 0);
    if (out) SDL_RWclose(out);
    SDL_FreeSurface(surface);
    return png;
}
