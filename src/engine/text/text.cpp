/*
 * Turns a string and its style into textured quads in three steps, each kept until its input
 * changes. The layout in units is made when first asked for after a change of text, style or
 * rectangle. From it come the glyphs, made anew when the layout, the pixel scale or the glyph
 * cache's generation differs from what they were made with. Quads are written in each draw with
 * the present colours and alpha, so fading costs neither of the earlier steps.
 */
#include "engine/text/text.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/draw_list.h"
#include "engine/screen.h"
#include "engine/text/font.h"
#include "engine/text/glyph_cache.h"

namespace {

constexpr float kLargestLetters = 256;  // pixels; larger letters are drawn stretched
constexpr float kSlant = 0.2f;

Color Mix(Color a, Color b, float t) {
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

// So much that the screen's middle and the texts' letters lie on whole pixels.
Vec2 ToWholePixels(Vec2 world) {
    // With an odd size the middle lies on half a pixel: at a width of 1081 it is 540.5, and world
    // x 0 becomes 541 - 540.5 = 0.5.
    Vec2 middle{float(Screen::Width()) / 2, float(Screen::Height()) / 2};
    return {std::round(world.x + middle.x) - middle.x, std::round(world.y + middle.y) - middle.y};
}

}  // namespace

void Text::SetText(std::string_view text) {
    if (mText == text) return;
    mText.assign(text);
    ContentChanged();
}

void Text::SetStyle(TextStyle style) {
    if (mStyle == style) return;
    mStyle = std::move(style);
    ContentChanged();
}

void Text::ContentChanged() {
    mStale = true;
    if (Owner()) Owner()->ContentSizeChanged();
}

float Text::PreferredWidth() const {
    return Layout().Preferred().x;
}
float Text::PreferredHeight() const {
    return Layout().Preferred().y;
}

Rect Text::Area() const {
    Rect area = Box();
    const Vec2 letters = Layout().Preferred();
    constexpr float kShares[] = {0, 0.5f, 1};  // how much of the letters lies before the pivot
    // Without a width the letters spread from the pivot as aligned: 100 units of centred text
    // start at -50, right-aligned at -100. Vertically the share is turned round, since y grows
    // upwards and Top hangs below the pivot.
    if (area.w == 0) area = {-letters.x * kShares[int(mStyle.align)], area.y, letters.x, area.h};
    if (area.h == 0) area = {area.x, -letters.y * (1 - kShares[int(mStyle.vertical)]), area.w, letters.y};
    return area;
}

Vec2 Text::End() const {
    return Layout().End();
}

Rect Text::Box() const {
    return Owner() ? Owner()->LocalRect() : Rect();
}

const TextLayout& Text::Layout() const {
    Rect box = Box();
    // The rectangle is compared on each call, because it can change without any call to this
    // object. The count tells Draw that its glyphs are of an older layout.
    if (mStale || !(box == mLaidOutIn)) {
        mLayout.Arrange(mText, mStyle, box);
        mLaidOutIn = box;
        mStale = false;
        ++mLayoutCount;
    }
    return mLayout;
}

// Letters are drawn at their real size on the screen. While something grows or shrinks they keep the last
// one, so that they need not be drawn anew in each frame.
float Text::PixelsPerUnit(const Affine& place) {
    // The root of the area's growth, which turning leaves alone: scales of 1 and 4 along the axes
    // give 2.
    float scale = std::sqrt(std::abs(place.a * place.d - place.b * place.c));
    // Two draws in a row must agree before a new scale is taken.
    bool settled = scale == mLastScale && scale > 0;
    mLastScale = scale;
    if (settled) return scale;
    if (mScale > 0) return mScale;
    // Nothing has been rendered yet, so there is no scale to keep. The screen's own scale is the
    // least, which also keeps a text that starts at size 0 from dividing by zero in AddGlyph.
    return std::max(scale, float(Screen::Height()) / Screen::kDesignHeight);
}

void Text::Draw(DrawList& list) {
    if (mText.empty()) return;
    const TextLayout& layout = Layout();
    Affine place = Owner()->World();
    float scale = PixelsPerUnit(place);
    uint32_t generation = GlyphCache::Get().Generation();
    if (scale != mScale || mRendered != mLayoutCount || mGeneration != generation) {
        mScale = scale;
        mRendered = mLayoutCount;
        mGeneration = generation;
        Render(layout);
    }

    Vec2 at{place.tx, place.ty};
    // Only a text that rests and is not turned is moved to whole pixels; rounding a moving one
    // would make it jerk. The unrounded place is remembered, so the comparison stays exact.
    if (at == mLastPlace && place.b == 0 && place.c == 0) {
        Vec2 whole = ToWholePixels(at);
        place.tx = whole.x;
        place.ty = whole.y;
    }
    mLastPlace = at;
    Color outline = mStyle.outline.WithAlpha(mStyle.outline.a * Alpha());
    for (size_t i = 0; i < mEdges; ++i)
        DrawGlyph(list, place, mGlyphs[i], outline, outline);
    Color low = mStyle.gradient ? mStyle.lower.WithAlpha(mStyle.lower.a * Alpha()) : GetColor();
    for (size_t i = mEdges; i < mGlyphs.size(); ++i)
        DrawGlyph(list, place, mGlyphs[i], GetColor(), low);
}

void Text::Render(const TextLayout& layout) {
    mGlyphs.clear();
    if (mStyle.outlineWidth > 0) {
        // In half pixels: 2 units, shrunk to 0.5, at 1.5 pixels for a unit give 3. At least 1,
        // since 0 asks AddGlyph for the plain letter.
        int halfPixels = std::max(1, int(std::lround(mStyle.outlineWidth * layout.Scale() * mScale * 2)));
        for (const TextLayout::Letter& letter : layout.Letters())
            AddGlyph(letter, layout.Scale(), halfPixels);
    }
    mEdges = mGlyphs.size();
    for (const TextLayout::Letter& letter : layout.Letters())
        AddGlyph(letter, layout.Scale(), 0);
}

void Text::AddGlyph(const TextLayout::Letter& letter, float shrink, int edge) {
    if (letter.code == U' ' || letter.code == U'\n') return;
    float size = letter.look.size * shrink, wanted = size * mScale;
    float pixels = std::clamp(std::round(wanted), 1.f, kLargestLetters);
    // One pixel of the letter is one of the screen, unless it is too large for that.
    float unit = wanted > kLargestLetters ? size / pixels : 1 / mScale;
    // The edge is stretched along with the letter: at 512 wanted pixels the picture has 256, so an
    // edge of 6 becomes 3.
    if (wanted > kLargestLetters) edge = int(float(edge) * pixels / wanted);
    const GlyphPicture& picture = GlyphCache::Get().Find(*letter.font, letter.code, int(pixels), edge);
    if (!picture.page) return;

    // The pen is rounded in the picture's pixels: 10.3 units at 0.5 for a pixel become 21 pixels,
    // or 10.5 units.
    Vec2 pen{std::round(letter.pen.x / unit), std::round(letter.pen.y / unit)};
    Glyph glyph;
    glyph.page = picture.page;
    glyph.uv = picture.uv;
    glyph.area = {(pen.x + picture.area.x) * unit, (pen.y + picture.area.y) * unit, picture.area.w * unit,
                  picture.area.h * unit};
    float height = letter.font->CapHeight() * size, above = glyph.area.y - letter.pen.y;
    // The gradient runs from the capitals' top (0) to the baseline (1), the same for all letters
    // of a size. A letter of 0.7 of that height starts at 0.3; what hangs below the baseline stays
    // at 1.
    glyph.shadeLow = std::clamp(1 - above / height, 0.f, 1.f);
    glyph.shadeTop = std::clamp(1 - (above + glyph.area.h) / height, 0.f, 1.f);
    glyph.slant = letter.look.slanted ? kSlant : 0;
    glyph.base = letter.pen.y;
    glyph.tinted = letter.look.tinted && edge == 0;
    glyph.tint = letter.look.tint;
    glyph.colored = picture.colored;
    mGlyphs.push_back(glyph);
}

void Text::DrawGlyph(DrawList& list, const Affine& place, const Glyph& glyph, Color top, Color low) const {
    if (glyph.tinted) top = low = glyph.tint.WithAlpha(glyph.tint.a * Alpha());
    // Coming after the tint, this wins over it: coloured pictures keep their own colours and take
    // only the alpha.
    if (glyph.colored) top = low = Color{1, 1, 1, Alpha()};
    bool even = top == low;
    uint32_t first = list.Shade(even ? top : Mix(top, low, glyph.shadeTop));
    uint32_t last = even ? first : list.Shade(Mix(top, low, glyph.shadeLow));
    const Rect &area = glyph.area, &uv = glyph.uv;
    // The lean is measured from the baseline, so slanted letters keep their footing: 20 units
    // above it shift right by 4, parts below it shift left.
    float leanLow = (area.y - glyph.base) * glyph.slant, leanTop = leanLow + area.h * glyph.slant;
    list.AddQuad(glyph.page,
                 {{place.Apply({area.x + leanLow, area.y}), last, {uv.x, uv.y + uv.h}},
                  {place.Apply({area.x + area.w + leanLow, area.y}), last, {uv.x + uv.w, uv.y + uv.h}},
                  {place.Apply({area.x + area.w + leanTop, area.y + area.h}), first, {uv.x + uv.w, uv.y}},
                  {place.Apply({area.x + leanTop, area.y + area.h}), first, {uv.x, uv.y}}});
}
