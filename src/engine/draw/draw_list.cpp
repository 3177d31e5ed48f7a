/*
 * Turns rectangles into batches of coloured corners for the renderer. Begin starts a frame and
 * SetContext sets the mask, fading and shift for what is added next, so both must come before the
 * adding. AddRect places four corners and AddQuad shifts them, drops what misses the window and
 * cuts what a mask crosses. Store then writes the result in screen places into the batch that
 * BatchFor picks. Colours are worked out beforehand by Shade, under the same context.
 */
#include "engine/draw/draw_list.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/texture.h"

namespace {

constexpr int kLookBack = 12;  // batches that a rectangle may pass to join one of its page

uint32_t Pack(float r, float g, float b, float a) {
    auto byte = [](float value) { return uint32_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
    return byte(r) | byte(g) << 8 | byte(b) << 16 | byte(a) << 24;
}

uint32_t MixColors(uint32_t from, uint32_t to, float t) {
    if (from == to) return from;
    uint32_t mixed = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        float a = float(from >> shift & 255), b = float(to >> shift & 255);
        mixed |= uint32_t(a + (b - a) * t + 0.5f) << shift;
    }
    return mixed;
}

DrawCorner Between(const DrawCorner& a, const DrawCorner& b, float t) {
    return {a.at + (b.at - a.at) * t, MixColors(a.color, b.color, t), a.uv + (b.uv - a.uv) * t};
}

// Keeps what lies on the inner side of one edge. `inside` gives the distance from it.
template <class F>
int CutEdge(const DrawCorner* in, int count, DrawCorner* out, F inside) {
    // A corner right on the edge is kept but makes no crossing, so it isn't added twice. Distances
    // 3 and -1 put the new corner at 3 / 4 of the way.
    int kept = 0;
    for (int i = 0; i < count; ++i) {
        const DrawCorner &from = in[i], &to = in[(i + 1) % count];
        float a = inside(from.at), b = inside(to.at);
        if (a >= 0) out[kept++] = from;
        if ((a > 0 && b < 0) || (a < 0 && b > 0)) out[kept++] = Between(from, to, a / (a - b));
    }
    return kept;
}

// Both hold the near corner in x, y and the far one in w, h.
bool Meet(const Rect& a, const Rect& b) {
    // Strict, so rectangles that only touch don't meet and can still share batches across each
    // other.
    return a.x < b.w && b.x < a.w && a.y < b.h && b.y < a.h;
}

Rect BoundsOf(const DrawCorner* corners, int count) {
    Rect bounds{corners[0].at.x, corners[0].at.y, corners[0].at.x, corners[0].at.y};
    for (int i = 1; i < count; ++i) {
        Vec2 at = corners[i].at;
        bounds.x = std::min(bounds.x, at.x);
        bounds.y = std::min(bounds.y, at.y);
        bounds.w = std::max(bounds.w, at.x);
        bounds.h = std::max(bounds.h, at.y);
    }
    return bounds;
}

}  // namespace

// Here the window holds a size, not a far corner. Each cut adds at most one corner to a convex
// shape, so after three cuts `a` needs room for `count` + 3: `count` may be 9 at most. The two
// arrays take turns because CutEdge can't write over what it still reads.
int CutShape(const DrawCorner* corners, int count, const Rect& window, DrawCorner* out) {
    constexpr int kMost = 12;
    DrawCorner a[kMost], b[kMost];
    count = CutEdge(corners, count, a, [&](Vec2 p) { return p.x - window.x; });
    count = CutEdge(a, count, b, [&](Vec2 p) { return window.x + window.w - p.x; });
    count = CutEdge(b, count, a, [&](Vec2 p) { return p.y - window.y; });
    return CutEdge(a, count, out, [&](Vec2 p) { return window.y + window.h - p.y; });
}

void DrawList::Begin(Vec2 screen, bool glowBatches) {
    // Only the count goes back: the old batches stay for BatchFor to refill.
    mCount = 0;
    mMiddle = screen * 0.5f;
    mGlowBatches = glowBatches;
}

void DrawList::SetContext(const DrawContext& context) {
    mContext = context;
    if (mGlowBatches) {  // such a driver can't mix whole layers: their parts fade
        mContext.alpha *= context.layerAlpha;
        mContext.layer = 0;
    }
    // LeftOpen speaks of one context only, so it must be read before the next is set.
    mLeftOpen.reset();
}

uint32_t DrawList::Shade(Color color) const {
    float alpha = std::clamp(color.a * mContext.alpha, 0.f, 1.f);
    if (mContext.grey) {
        float light = color.r * 0.3f + color.g * 0.59f + color.b * 0.11f;
        color = {light, light, light, color.a};
    }
    float shade = mContext.shade;
    if (mGlowBatches) return Pack(color.r * shade, color.g * shade, color.b * shade, alpha);
    // Colours are multiplied by alpha here. A glowing one keeps that strength but carries alpha 0,
    // which lets it share a batch with the others.
    shade *= alpha;
    return Pack(color.r * shade, color.g * shade, color.b * shade, mContext.glow ? 0 : alpha);
}

void DrawList::AddRect(Texture* texture, const Affine& place, const Rect& rect, const Rect& uv,
                       uint32_t color) {
    float right = rect.x + rect.w, top = rect.y + rect.h;
    // The picture's v runs downwards: the lower corners take uv.y + uv.h.
    DrawCorner corners[4] = {{place.Apply({rect.x, rect.y}), color, {uv.x, uv.y + uv.h}},
                             {place.Apply({right, rect.y}), color, {uv.x + uv.w, uv.y + uv.h}},
                             {place.Apply({right, top}), color, {uv.x + uv.w, uv.y}},
                             {place.Apply({rect.x, top}), color, {uv.x, uv.y}}};
    if (place.b == 0 && place.c == 0) NoteCover(*texture, corners);
    AddQuad(texture, corners);
}

// The corners are those of an upright rectangle.
void DrawList::NoteCover(const Texture& texture, const DrawCorner (&corners)[4]) {
    constexpr float kSlack = 0.4f;  // a pixel is painted when its middle is covered
    if (corners[0].color >> 24 != 255 || mContext.glow || mContext.masked || mContext.layer) return;
    const Rect bounds = BoundsOf(corners, 4);
    const Vec2 low = Vec2{bounds.x - kSlack, bounds.y - kSlack} + mContext.shift;
    const Vec2 high = Vec2{bounds.w + kSlack, bounds.h + kSlack} + mContext.shift;
    // It must reach the left, right and lower edges and at least three quarters of the height: on
    // a screen 800 high, the top must be at 200 or more above the middle.
    if (low.x > -mMiddle.x || low.y > -mMiddle.y || high.x < mMiddle.x || high.y < mMiddle.y / 2) return;
    if (!texture.IsSolidAt((corners[0].uv + corners[2].uv) * 0.5f)) return;
    // One row more than the gap, to be sure it is covered: with the middle at 400 and the top at
    // 350.4 including the slack, 49.6 becomes 50, then 51.
    const float height = high.y >= mMiddle.y ? 0 : std::ceil(mMiddle.y - high.y) + 1;
    mLeftOpen = Rect{-mMiddle.x, mMiddle.y - height, 2 * mMiddle.x, height};
}

void DrawList::AddQuad(Texture* texture, const DrawCorner (&corners)[4]) {
    DrawCorner moved[4] = {corners[0], corners[1], corners[2], corners[3]};
    for (DrawCorner& corner : moved)
        corner.at = corner.at + mContext.shift;
    Rect bounds = BoundsOf(moved, 4);
    const Rect& window = mContext.window;
    Rect edges{window.x, window.y, window.x + window.w, window.y + window.h};
    if (!Meet(bounds, edges)) return;
    bool whole = bounds.x >= edges.x && bounds.y >= edges.y && bounds.w <= edges.w && bounds.h <= edges.h;
    // Without a mask the window is the screen, so a rectangle that sticks out is stored uncut.
    if (whole || !mContext.masked) return Store(texture, moved, bounds);

    DrawCorner cut[8];
    int count = CutShape(moved, 4, window, cut);
    // A fan around the first corner, two triangles to a part. Five corners give 0, 1, 2, 3 and
    // then 0, 3, 4, 4, whose last corner is doubled to fill the four. Fewer than three corners
    // store nothing.
    for (int i = 2; i < count; i += 2) {
        DrawCorner part[4] = {cut[0], cut[i - 1], cut[i], cut[std::min(i + 1, count - 1)]};
        Store(texture, part, BoundsOf(part, 4));
    }
}

void DrawList::Store(Texture* texture, const DrawCorner* corners, const Rect& bounds) {
    // From the middle with y up to the top left with y down: on a screen of 600 by 800, (-300,
    // 400) becomes (0, 0).
    Batch& batch = BatchFor(texture, bounds);
    for (int i = 0; i < 4; ++i)
        batch.corners.push_back(
            {{corners[i].at.x + mMiddle.x, mMiddle.y - corners[i].at.y}, corners[i].color, corners[i].uv});
}

DrawList::Batch& DrawList::BatchFor(Texture* texture, const Rect& bounds) {
    bool glow = mGlowBatches && mContext.glow;
    // Looks at the last 12 batches, newest first.
    for (size_t i = mCount; i > 0 && i + kLookBack > mCount; --i) {
        Batch& batch = mBatches[i - 1];
        // Going past another layer's batch would tear this layer's batches apart.
        if (mContext.layer && batch.layer != mContext.layer) break;
        if (batch.texture == texture && batch.glow == glow && batch.layer == mContext.layer) {
            batch.bounds = {std::min(batch.bounds.x, bounds.x), std::min(batch.bounds.y, bounds.y),
                            std::max(batch.bounds.w, bounds.w), std::max(batch.bounds.h, bounds.h)};
            return batch;
        }
        // Asked after the test for a match: overlapping the batch it joins is harmless, as corners
        // added later are drawn later. Passing a different batch that it meets would put it
        // underneath.
        if (Meet(batch.bounds, bounds)) break;
    }
    // Growing may move the batches, so a reference from an earlier call no longer holds.
    if (mCount == mBatches.size()) mBatches.emplace_back();
    Batch& batch = mBatches[mCount++];
    batch.texture = texture;
    batch.glow = glow;
    batch.layer = mContext.layer;
    batch.layerAlpha = mContext.layerAlpha;
    batch.bounds = bounds;
    batch.corners.clear();
    return batch;
}
