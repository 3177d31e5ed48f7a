#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/math.h"

class Texture;

// One corner of a rectangle to draw, in the world's space. The colour comes from DrawList::Shade.
struct DrawCorner {
    Vec2 at;
    uint32_t color = 0;
    Vec2 uv;
};

// What holds for everything that a drawable adds: its mask, the fading of the groups above it, its glow.
struct DrawContext {
    Rect window;          // what lies outside is cut off
    bool masked = false;  // else the window is the screen, which cuts by itself
    float alpha = 1, shade = 1;
    Vec2 shift;
    bool grey = false, glow = false;
    int layer = 0;  // drawn as one picture with others of this number, which then fades
    float layerAlpha = 1;
};

// Collects the rectangles of a frame in as few batches as their pages allow. Drawables add theirs from back
// to front; one that meets nothing of the batches between may join an earlier batch of its page.
class DrawList {
  public:
    // For drawables.
    uint32_t Shade(Color color) const;
    bool IsGrey() const { return mContext.grey; }
    void AddRect(Texture* texture, const Affine& place, const Rect& rect, const Rect& uv, uint32_t color);
    void AddQuad(Texture* texture, const DrawCorner (&corners)[4]);  // in the order around its edge

    // For the renderer.
    struct Batch {
        Texture* texture = nullptr;
        bool glow = false;
        int layer = 0;  // its batches follow each other
        float layerAlpha = 1;
        Rect bounds;  // x, y to w, h: the far corner, not the size
        std::vector<DrawCorner> corners;
    };
    // `glowBatches`: glowing rectangles need batches of their own.
    void Begin(Vec2 screen, bool glowBatches);
    void SetContext(const DrawContext& context);
    const Batch* begin() const { return mBatches.data(); }
    const Batch* end() const { return mBatches.data() + mCount; }
    // When a solid picture added under this context covers the screen, or all but a strip at its top: the
    // part that it leaves open, which may have no height.
    const std::optional<Rect>& LeftOpen() const { return mLeftOpen; }

  private:
    void NoteCover(const Texture& texture, const DrawCorner (&corners)[4]);
    void Store(Texture* texture, const DrawCorner* corners, const Rect& bounds);
    Batch& BatchFor(Texture* texture, const Rect& bounds);
    std::vector<Batch> mBatches;  // kept with their memory from frame to frame
    size_t mCount = 0;
    DrawContext mContext;
    Vec2 mMiddle;
    bool mGlowBatches = false;
    std::optional<Rect> mLeftOpen;
};

// Cuts a convex shape at a rectangle, with places in the picture and colours worked out for the new corners.
// `out` has room for `count` + 4 corners; answers how many there are.
int CutShape(const DrawCorner* corners, int count, const Rect& window, DrawCorner* out);
