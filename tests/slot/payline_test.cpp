/*
 * Checks the segments that FindWay lays for a payline across a grid of five columns and three
 * rows. Lay feeds it the test grid, the cell of each column and a mask of the columns that have a
 * box; ExpectSegment compares the ends and the stretch. A line stops at the edge of a box but runs
 * through the centre of a cell without one.
 */
#include <gtest/gtest.h>

#include <vector>

#include "slot/payline_style.h"

using namespace PAYLINE_UTIL;

namespace {

// Cells 170 apart with a box of 155, the first one at the origin.
std::vector<Vec2> Centers() {
    std::vector<Vec2> centers;
    for (int cell = 0; cell < 15; cell++)
        centers.push_back({float(cell % 5 * 170), float(cell / 5 * -155)});
    return centers;
}

// The lowest bit of mask belongs to the first column.
PaylineWay Lay(const PaylineStyle& style, size_t payline, std::array<int, 5> cells, int mask) {
    return FindWay(style, payline, {cells, mask}, Centers(), {155, 155});
}

void ExpectSegment(const PaylineSegment& segment, Vec2 from, Vec2 to, float stretch) {
    EXPECT_NEAR(segment.from.x, from.x, 0.01f);
    EXPECT_NEAR(segment.from.y, from.y, 0.01f);
    EXPECT_NEAR(segment.to.x, to.x, 0.01f);
    EXPECT_NEAR(segment.to.y, to.y, 0.01f);
    EXPECT_FLOAT_EQ(segment.stretch, stretch);
}

constexpr std::array<int, 5> kMiddle{5, 6, 7, 8, 9}, kFirstDown{0, 6, 7, 8, 9};

}  // namespace

TEST(Payline, JoinsBoxesAndRunsThroughOtherCells) {
    PaylineWay way = Lay(kPlainPaylines, 0, kFirstDown, 0b11111);
    ASSERT_EQ(way.count, 4);
    ExpectSegment(way.segments[0], {73.742f, -73.742f}, {96.258f, -77.5f}, 1.025f);
    // The ends lie 73.742 from the centres, a little inside the box edge at 77.5: 170 + 73.742 =
    // 243.742 and 340 - 73.742 = 266.258.
    ExpectSegment(way.segments[1], {243.742f, -155}, {266.258f, -155}, 1);

    way = Lay(kPlainPaylines, 0, kMiddle, 0b00110);  // boxes on the second and third cell
    // The way in, four stretches between the five cells and the way out. With all five boxed, as
    // above, only the four gaps remain.
    ASSERT_EQ(way.count, 6);
    ExpectSegment(way.segments[0], {-73.742f, -155}, {0, -155}, 1);  // the way in
    ExpectSegment(way.segments[1], {0, -155}, {96.258f, -155}, 1);
    ExpectSegment(way.segments[4], {510, -155}, {680, -155}, 1);
    ExpectSegment(way.segments[5], {680, -155}, {753.742f, -155}, 1);  // and out
}

TEST(Payline, VelmoLinesKeepApart) {
    // About 67, which is 10.5 inside the box edge.
    constexpr float kHigh = 77.5f - 155 * 0.06779661f;
    PaylineWay way = Lay(kVelmoPaylines, 1, kMiddle, 0b11111);
    ExpectSegment(way.segments[0], {73.742f, -155 - 155 * 0.125f}, {96.258f, -155 - 155 * 0.125f}, 1);
    // The change from top to bottom falls on the third cell, between segments 1 and 2.
    way = Lay(kVelmoPaylines, 7, {0, 1, 2, 3, 4}, 0b11111);  // first along the top, then along the bottom
    ExpectSegment(way.segments[1], {243.742f, kHigh}, {266.258f, kHigh}, 1);
    ExpectSegment(way.segments[2], {413.742f, -kHigh}, {436.258f, -kHigh}, 1);
    way = Lay(kVelmoPaylines, 8, {0, 1, 2, 3, 4}, 0);
    ExpectSegment(way.segments[0], {-73.742f, -kHigh}, {0, -kHigh}, 1);
    way = Lay(kVelmoPaylines, 12, kFirstDown, 0b11111);  // further lines look like the first
    // Same ends as the plain line, but with the stretch of this style.
    ExpectSegment(way.segments[0], {73.742f, -73.742f}, {96.258f, -77.5f}, 1.01f);
}
