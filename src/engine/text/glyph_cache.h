#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/math.h"

class Font;
class Texture;
struct FT_FaceRec_;

// One letter as drawn at one size in pixels.
struct GlyphPicture {
    Texture* page = nullptr;  // none for a blank
    Rect uv;
    Rect area;  // in pixels, from the place on the line where the letter starts
    bool colored = false;
};

// The letters that texts have needed so far, drawn once for each size into pages that they share.
class GlyphCache {
  public:
    static GlyphCache& Get();

    // `edge`: the letter grown by so many half pixels, to lie behind it.
    const GlyphPicture& Find(const Font& font, char32_t letter, int pixels, int edge);

    // A place that is all white, for plain rectangles.
    Texture* PlainPage();
    Rect PlainPlace();

    // Before a frame: forgets everything once too much has gathered. Pictures found earlier hold while the
    // generation stays the same.
    void Tidy();
    // Forgets all letters and keeps a few empty pages ready. Called while a title loads, so that none
    // has to be made in the middle of a celebration.
    void Clear();
    const std::vector<std::shared_ptr<Texture>>& Pages() const { return mPages; }
    uint32_t Generation() const { return mGeneration; }

  private:
    GlyphCache();
    GlyphPicture Render(const Font& font, char32_t letter, int pixels, int edge);
    GlyphPicture RenderColored(FT_FaceRec_* face, unsigned index, int pixels);
    GlyphPicture RenderShape(FT_FaceRec_* face, unsigned index, int pixels, int edge);
    GlyphPicture Store(const uint32_t* pixels, int width, int height);
    void TurnPage();

    std::unordered_map<uint64_t, GlyphPicture> mGlyphs;
    std::vector<std::shared_ptr<Texture>> mPages;
    size_t mPage = 0;                          // the one that is being filled
    int mRowX = 0, mRowY = 0, mRowHeight = 0;  // where the next letter goes on it
    uint32_t mGeneration = 1;
};
