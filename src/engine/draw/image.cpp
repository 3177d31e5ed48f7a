/*
 * Turns an image into textured rectangles for the draw list. DrawCopy settles the page, the place
 * and the shaded colour once in a Target; a clockwise fill that isn't full then goes to DrawClock,
 * everything else to DrawPieces, which cuts the picture at its borders and sends each piece
 * through DrawPiece to be flipped and filled. The rectangle counts y upwards but the page counts
 * it downwards, so vertical places in the page are measured from the upper edge.
 */
#include "engine/draw/image.h"

#include <algorithm>

#include "engine/draw/draw_list.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"
#include "engine/text/glyph_cache.h"

namespace {

constexpr float kTurn = 6.2831853f;

// The borders of a stretched picture along one axis: its own places, and where they lie in the rectangle.
struct Stretch {
    float from[4], to[4];
    // With a size of 100, borders of 20 and an area of 200, the middle is stretched by 160 / 60,
    // so place(50) gives 100. In an area of 20 the borders don't fit: shrink becomes 0.5 and the
    // middle 0, which leaves an empty piece that DrawPieces skips.
    Stretch(float size, float near, float far, float trimStart, float trimEnd, float area) {
        float borders = near + far;
        float shrink = borders > area && borders > 0 ? area / borders : 1;
        float middle = size > borders ? (area - borders * shrink) / (size - borders) : 0;
        auto place = [&](float p) {
            if (p <= near) return p * shrink;
            if (p >= size - far) return area - (size - p) * shrink;
            return near * shrink + (p - near) * middle;
        };
        // The cuts stay inside the trimmed part, so a border that was trimmed away becomes a piece
        // without width and never reaches into a neighbour on the page.
        const float cuts[4] = {trimStart, std::clamp(near, trimStart, trimEnd),
                               std::clamp(size - far, trimStart, trimEnd), trimEnd};
        for (int i = 0; i < 4; ++i) {
            from[i] = cuts[i];
            to[i] = place(cuts[i]);
        }
    }
};

// The part of the rectangle that a fill shows.
Rect FilledPart(const Rect& area, FillMode mode, float amount) {
    Rect part = area;
    if (mode == FillMode::FromLeft || mode == FillMode::FromRight) part.w *= amount;
    if (mode == FillMode::FromBottom || mode == FillMode::FromTop) part.h *= amount;
    // Fills from the right or the top keep their far edge: 0.3 of a width of 100 is 30 wide and
    // starts at 70.
    if (mode == FillMode::FromRight) part.x += area.w - part.w;
    if (mode == FillMode::FromTop) part.y += area.h - part.h;
    return part;
}

const Picture* Grey(const Picture& picture) {
    // Kept with the picture, so all who show it share one grey copy. If none can be made the
    // coloured picture serves, and the next call tries again.
    if (!picture.grey) picture.grey = Renderer::Get().MakeGrey(picture);
    return picture.grey ? picture.grey.get() : &picture;
}

}  // namespace

void Image::SetPicture(PictureRef picture) {
    // Compared before the old picture is replaced. Going to or from no picture counts as a new
    // size.
    const bool isResized = !mPicture || !picture || picture->size != mPicture->size;
    mPicture = std::move(picture);
    // Setting an empty picture therefore hides the image; it doesn't become a plain rectangle
    // again.
    mPlain = false;
    if (isResized && Owner()) Owner()->ContentSizeChanged();
}

void Image::SetNativeSize() {
    if (mPicture) Owner()->SetSize(mPicture->size);
}

Rect Image::Area() const {
    Rect area = Owner()->LocalRect();
    // A rectangle with just one side of zero is kept as it is. The picture's own size is laid out
    // with its pivot on the object's origin.
    if (!mPicture || area.w != 0 || area.h != 0) return area;
    Vec2 size = mPicture->size, pivot = mPicture->pivot;
    return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

void Image::DrawCopy(DrawList& list, Vec2 shift, Color color) const {
    if (!mPicture && !mPlain) return;
    const Picture* picture = mPicture && list.IsGrey() ? Grey(*mPicture) : mPicture.get();
    Texture* page = picture ? picture->texture.get() : GlyphCache::Get().PlainPage();
    Target target{list, Owner()->World(), page, picture, Area(), list.Shade(color)};
    // The inset acts in the object's own space. The shift is added afterwards, so the object's
    // turn and scale don't touch it.
    if (mHasInset) target.place = target.place * mInset;
    target.place.tx += shift.x;
    target.place.ty += shift.y;
    if (mFillMode == FillMode::Clockwise && mFill < 1)
        DrawClock(target);
    else
        DrawPieces(target);
}

void Image::DrawPieces(const Target& target) const {
    const Rect& area = target.area;
    if (!target.picture) return DrawPiece(target, {area, GlyphCache::Get().PlainPlace()});
    const Picture& picture = *target.picture;
    const Rect &trimmed = picture.trimmed, &uv = picture.uv;
    const float(&slice)[4] = picture.slice;
    // The slices are stored left, top, right, bottom. As y goes up, the bottom border is the near
    // one here.
    Stretch across(picture.size.x, slice[0], slice[2], trimmed.x, trimmed.x + trimmed.w, area.w);
    Stretch up(picture.size.y, slice[3], slice[1], trimmed.y, trimmed.y + trimmed.h, area.h);
    float u = uv.w / trimmed.w, v = uv.h / trimmed.h;
    for (int row = 0; row < 3; ++row) {
        float height = up.to[row + 1] - up.to[row];
        if (height <= 0) continue;
        for (int column = 0; column < 3; ++column) {
            float width = across.to[column + 1] - across.to[column];
            if (width <= 0 || (picture.hollow && row == 1 && column == 1)) continue;
            Piece piece;
            piece.area = {area.x + across.to[column], area.y + up.to[row], width, height};
            // A piece starts in the page at its upper edge, which is the row's far cut,
            // up.from[row + 1].
            piece.uv = {uv.x + (across.from[column] - trimmed.x) * u,
                        uv.y + (trimmed.y + trimmed.h - up.from[row + 1]) * v,
                        (across.from[column + 1] - across.from[column]) * u,
                        (up.from[row + 1] - up.from[row]) * v};
            DrawPiece(target, piece);
        }
    }
}

void Image::DrawPiece(const Target& target, Piece piece) const {
    const Rect& whole = target.area;
    if (mFlipX) {
        // Mirrored within the whole: a piece 20 wide at 0 in a width of 100 moves to 80. The
        // negative width in the page mirrors what is in it.
        piece.area.x = 2 * whole.x + whole.w - piece.area.x - piece.area.w;
        piece.uv = {piece.uv.x + piece.uv.w, piece.uv.y, -piece.uv.w, piece.uv.h};
    }
    if (mFlipY) {
        piece.area.y = 2 * whole.y + whole.h - piece.area.y - piece.area.h;
        piece.uv = {piece.uv.x, piece.uv.y + piece.uv.h, piece.uv.w, -piece.uv.h};
    }
    // Filling comes after flipping, so FromLeft still begins at the left of a mirrored picture.
    if (mFillMode != FillMode::None && mFill < 1) {
        Rect part = FilledPart(whole, mFillMode, std::clamp(mFill, 0.f, 1.f));
        const Rect full = piece.area;
        float left = std::max(full.x, part.x), right = std::min(full.x + full.w, part.x + part.w);
        float low = std::max(full.y, part.y), high = std::min(full.y + full.h, part.y + part.h);
        if (right <= left || high <= low) return;
        piece.area = {left, low, right - left, high - low};
        // Page units per unit of the uncut piece. They are negative for a flipped one, so the same
        // sums serve both.
        float u = piece.uv.w / full.w, v = piece.uv.h / full.h;
        piece.uv = {piece.uv.x + (left - full.x) * u, piece.uv.y + (full.y + full.h - high) * v,
                    (right - left) * u, (high - low) * v};
    }
    target.list.AddRect(target.page, target.place, piece.area, piece.uv, target.color);
}

// A hand that goes round from the top: the picture is cut into the sectors between its corners.
void Image::DrawClock(const Target& target) const {
    if (mFill <= 0) return;
    Rect uv = target.picture ? target.picture->uv : GlyphCache::Get().PlainPlace();
    const Rect& whole = target.area;
    Rect area = whole;
    if (target.picture) {
        // The picture is scaled as a whole here, and its trimmed part keeps its share of the
        // rectangle.
        float x = whole.w / target.picture->size.x, y = whole.h / target.picture->size.y;
        const Rect& trimmed = target.picture->trimmed;
        area = {whole.x + trimmed.x * x, whole.y + trimmed.y * y, trimmed.w * x, trimmed.h * y};
    }
    Vec2 half{area.w / 2, area.h / 2}, middle{area.x + half.x, area.y + half.y};
    auto corner = [&](float turn) {  // the edge's point in that direction, and its place in the page
        Vec2 way{std::sin(turn * kTurn), std::cos(turn * kTurn)};
        // Makes the longer side 1, which pushes the point out to the edge: a turn of 0 is the
        // middle of the top, 0.125 the upper right corner.
        way = way * (1 / std::max(std::abs(way.x), std::abs(way.y)));
        return DrawCorner{target.place.Apply({middle.x + way.x * half.x, middle.y + way.y * half.y}),
                          target.color,
                          {uv.x + uv.w * (1 + way.x) / 2, uv.y + uv.h * (1 - way.y) / 2}};
    };
    DrawCorner center{target.place.Apply(middle), target.color, {uv.x + uv.w / 2, uv.y + uv.h / 2}};
    // One quad for each quarter begun, bent at the corner it passes. A fill of 0.3 gives 0 to 0.25
    // in full, then 0.25 to 0.3, where bend and end coincide and the second triangle is empty.
    for (float start = 0; start < mFill; start += 0.25f) {
        float end = std::min(mFill, start + 0.25f), bend = std::min(end, start + 0.125f);
        target.list.AddQuad(target.page, {center, corner(start), corner(bend), corner(end)});
    }
}
