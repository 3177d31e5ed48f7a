/*
 * Draws letters once for each font, size and edge and packs them into shared pages of 1024 by 1024
 * pixels. Find looks up the key and on a miss calls Render, which picks RenderColored or
 * RenderShape; both use Store, which fills the pages row by row. Clear starts over, raises the
 * generation and stores a white block first. Pictures hold plain pointers to pages, so they are
 * not to be used once the generation has changed.
 */
#include "engine/text/glyph_cache.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>

#include "engine/draw/texture.h"
#include "engine/text/font.h"

namespace {

constexpr int kPageSize = 1024;
constexpr size_t kReadyPages = 3, kMostPages = 8;
constexpr int kPlainSize = 4;
constexpr int kLetterBorder = 1;  // empty pixels around a letter, over whatever the page held before

// White, multiplied by its alpha.
std::vector<uint32_t> WhiteShape(const FT_Bitmap& shape) {
    std::vector<uint32_t> pixels;
    pixels.reserve(size_t(shape.width) * shape.rows);
    // The alpha is copied into all four bytes: 0x80 becomes 0x80808080. Rows are found by the
    // pitch, which can be larger than the width.
    for (unsigned y = 0; y < shape.rows; ++y)
        for (unsigned x = 0; x < shape.width; ++x)
            pixels.push_back(shape.buffer[int(y) * shape.pitch + int(x)] * 0x01010101u);
    return pixels;
}

// Colour letters come in one size only. Each pixel here is the mean of those that it covers there.
std::vector<uint32_t> ShrinkColors(const FT_Bitmap& from, int width, int height) {
    std::vector<uint32_t> pixels(size_t(width) * height);
    for (int y = 0; y < height; ++y) {
        // With 10 rows shrunk to 4, row 1 covers rows 2 to 4. The max keeps at least one source
        // row when the picture is enlarged, so the count below can't be 0.
        int top = y * int(from.rows) / height, bottom = std::max(top + 1, (y + 1) * int(from.rows) / height);
        for (int x = 0; x < width; ++x) {
            int left = x * int(from.width) / width;
            int right = std::max(left + 1, (x + 1) * int(from.width) / width);
            unsigned sum[4] = {0, 0, 0, 0}, count = unsigned((bottom - top) * (right - left));
            for (int v = top; v < bottom; ++v)
                for (int u = left; u < right; ++u)
                    for (int i = 0; i < 4; ++i)
                        sum[i] += from.buffer[v * from.pitch + u * 4 + i];
            // They are stored as blue, green, red, alpha.
            pixels[size_t(y) * width + x] =
                sum[2] / count | sum[1] / count << 8 | sum[0] / count << 16 | sum[3] / count << 24;
        }
    }
    return pixels;
}

// Replaces the letter's shape by one that is larger by `radius` (in 1/64 pixels) all round.
void Grow(FT_Library library, FT_Glyph& glyph, int radius) {
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(library, &stroker) != 0) return;
    FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // The false picks the outer border; the true frees the old glyph once the new one has taken
    // its place.
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
}

}  // namespace

GlyphCache& GlyphCache::Get() {
    static GlyphCache* cache = new GlyphCache;  // drawables may outlive everything else
    return *cache;
}

GlyphCache::GlyphCache() {
    Clear();
}

void GlyphCache::Tidy() {
    if (mPages.size() > kMostPages) Clear();
}

void GlyphCache::Clear() {
    mGlyphs.clear();
    ++mGeneration;
    // Pages beyond the first three are dropped from the list. The kept ones aren't wiped; Store
    // writes over them as it goes.
    mPages.resize(kReadyPages);
    for (std::shared_ptr<Texture>& page : mPages)
        if (!page) page = Texture::Blank(kPageSize, kPageSize);
    mPage = 0;
    mRowX = mRowY = mRowHeight = 0;
    const std::vector<uint32_t> white(kPlainSize * kPlainSize, 0xffffffffu);
    // Must be the first Store after the reset, because PlainPage and PlainPlace expect the block
    // in the corner of the first page.
    Store(white.data(), kPlainSize, kPlainSize);
    PlainPage()->NoteIfSolid({kLetterBorder, kLetterBorder, kPlainSize, kPlainSize});
}

void GlyphCache::TurnPage() {
    if (++mPage == mPages.size()) mPages.push_back(Texture::Blank(kPageSize, kPageSize));
    mRowX = mRowY = mRowHeight = 0;
}

Texture* GlyphCache::PlainPage() {
    return mPages.front().get();
}

Rect GlyphCache::PlainPlace() {
    // The middle of the white block, (1 + 2) / 1024. With a size of zero, the whole rectangle
    // reads that one spot.
    constexpr float kMiddle =
        (kLetterBorder + 0.5f * kPlainSize) / kPageSize;  // never near what lies beside it
    return {kMiddle, kMiddle, 0, 0};
}

const GlyphPicture& GlyphCache::Find(const Font& font, char32_t letter, int pixels, int edge) {
    // The letter has bits 0 to 23, the size 24 to 39, the edge 40 to 55 and the font the rest. A
    // size or edge of 65536 or more would run into its neighbour.
    uint64_t key =
        uint64_t(letter) | uint64_t(pixels) << 24 | uint64_t(edge) << 40 | uint64_t(font.Number()) << 56;
    auto found = mGlyphs.find(key);
    // Blank results are kept too, so a letter that can't be drawn isn't tried again until Clear.
    // The returned reference survives later insertions, but not Clear.
    if (found == mGlyphs.end()) found = mGlyphs.emplace(key, Render(font, letter, pixels, edge)).first;
    return found->second;
}

GlyphPicture GlyphCache::Render(const Font& font, char32_t letter, int pixels, int edge) {
    FT_Face face = font.Face();
    unsigned index = FT_Get_Char_Index(face, letter);
    if (!FT_HAS_COLOR(face) || face->num_fixed_sizes == 0) return RenderShape(face, index, pixels, edge);
    return edge == 0 ? RenderColored(face, index, pixels) : GlyphPicture();
}

GlyphPicture GlyphCache::RenderColored(FT_FaceRec_* face, unsigned index, int pixels) {
    if (FT_Select_Size(face, 0) != 0 || FT_Load_Glyph(face, index, FT_LOAD_COLOR) != 0) return {};
    const FT_GlyphSlot slot = face->glyph;
    if (slot->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA || slot->bitmap.width == 0) return {};
    // A stored size of 100 pixels drawn at 25 gives 0.25, so a bitmap 120 wide becomes 30.
    float scale = float(pixels) / float(face->size->metrics.y_ppem);
    int width = std::max(1, int(float(slot->bitmap.width) * scale));
    int height = std::max(1, int(float(slot->bitmap.rows) * scale));
    GlyphPicture picture = Store(ShrinkColors(slot->bitmap, width, height).data(), width, height);
    float top = std::round(float(slot->bitmap_top) * scale);
    picture.area = {float(slot->bitmap_left) * scale, top - float(height), float(width), float(height)};
    picture.colored = true;
    return picture;
}

GlyphPicture GlyphCache::RenderShape(FT_FaceRec_* face, unsigned index, int pixels, int edge) {
    FT_Set_Pixel_Sizes(face, 0, unsigned(pixels));
    FT_Glyph glyph = nullptr;
    if (FT_Load_Glyph(face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return {};
    if (FT_Get_Glyph(face->glyph, &glyph) != 0) return {};
    // From half pixels to 1/64 pixels: an edge of 3 is 96, or 1.5 pixels.
    if (edge > 0) Grow(face->glyph->library, glyph, edge * 32);
    GlyphPicture picture;
    // On success the bitmap replaces the outline in `glyph`, so the one FT_Done_Glyph below frees
    // whichever it holds.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        int width = int(drawn->bitmap.width), height = int(drawn->bitmap.rows);
        if (width > 0 && height > 0) {
            picture = Store(WhiteShape(drawn->bitmap).data(), width, height);
            // The second value is the bottom edge, counted upwards from the line: a top of 20 and
            // a height of 25 give -5.
            picture.area = {float(drawn->left), float(drawn->top - height), float(width), float(height)};
        }
    }
    FT_Done_Glyph(glyph);
    return picture;
}

GlyphPicture GlyphCache::Store(const uint32_t* pixels, int width, int height) {
    const int wide = width + 2 * kLetterBorder, high = height + 2 * kLetterBorder;
    if (wide > kPageSize || high > kPageSize) return {};
    // At 1000, a letter 32 wide would end at 1032, so it opens a new row below the tallest letter
    // of this one. This comes before the height test, as the new row may no longer fit on the
    // page.
    if (mRowX + wide > kPageSize) {
        mRowY += mRowHeight;
        mRowX = mRowHeight = 0;
    }
    if (mRowY + high > kPageSize) TurnPage();
    std::vector<uint32_t> framed(size_t(wide) * size_t(high));
    for (int y = 0; y < height; ++y)
        std::copy_n(pixels + y * width, width, &framed[size_t((y + kLetterBorder) * wide + kLetterBorder)]);
    GlyphPicture picture;
    picture.page = mPages[mPage].get();
    picture.page->Write(mRowX, mRowY, wide, high, framed.data(), wide);
    constexpr float kUnit = 1.0f / kPageSize;
    picture.uv = {float(mRowX + kLetterBorder) * kUnit, float(mRowY + kLetterBorder) * kUnit,
                  float(width) * kUnit, float(height) * kUnit};
    mRowX += wide;
    mRowHeight = std::max(mRowHeight, high);
    return picture;
}
