#pragma once

#include <array>
#include <span>

#include "engine/math.h"

// How the paylines of a 5 x 3 screen run over its cells. A line's segments go from anchor to anchor: around a
// boxed cell they end at the box, through another one they run at the line's own height.
namespace PAYLINE_UTIL {

// The anchors of a cell, in percent of its box from the upper left corner.
enum Anchor {
    CENTER,
    RIGHT,
    BOTTOM_RIGHT,
    BOTTOM_HALF_RIGHT,
    BOTTOM_HALF_LEFT,
    BOTTOM_LEFT,
    LEFT,
    TOP_LEFT,
    TOP_HALF_LEFT,
    TOP_HALF_RIGHT,
    TOP_RIGHT,
    RIGHT_HIGH,
    RIGHT_LOW,
    LEFT_LOW,
    LEFT_HIGH,
    CENTER_HIGH,
    CENTER_LOW,
    ANCHOR_COUNT
};

struct LineLink {
    Anchor from, to;
};

// The link to the next cell: when both cells have a box, this one only, the next one only, neither.
using CLineLinkInfo = std::array<LineLink, 4>;

// By the reel that a segment leaves.
using ReelLinks = std::array<const CLineLinkInfo*, 4>;

struct PaylineLayout {
    std::array<Vec2, ANCHOR_COUNT> anchors;
    LineLink leadIn{LEFT, CENTER}, leadOut{CENTER, RIGHT};  // of a first and last cell without a box
    ReelLinks level, down, up;                              // to the same row, the next one, the one above
};

struct PaylineStyle {
    std::span<const PaylineLayout> layouts;  // by payline; further ones look like the first
    float diagonalStretch = 1;               // of segments from row to row
};

extern const PaylineStyle kPlainPaylines;
extern const PaylineStyle kVelmoPaylines;  // ten lines that keep apart where they cross the same cells

// One payline: the screen index of its cell on each reel, and where its win has boxes.
struct CPaylineDefine {
    std::array<int, 5> cells{};
    int mask = 0;  // reels whose cell has a box

    bool IsBoxed(int reel) const { return (mask >> reel & 1) != 0; }
    int GetFirstCell() const;  // the leftmost one with a box; -1 without any
};

struct PaylineSegment {
    Vec2 from, to;
    float stretch = 1;  // of its length, on both sides
};
// The way of a line over the cells with these centres and boxes of that size.
struct PaylineWay {
    std::array<PaylineSegment, 6> segments;
    int count = 0;
};
PaylineWay FindWay(const PaylineStyle& style, size_t payline, const CPaylineDefine& line,
                   std::span<const Vec2> centers, Vec2 box);

}  // namespace PAYLINE_UTIL
