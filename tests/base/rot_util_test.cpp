/*
 * Turns axis vectors by right angles. The first three rows fix the sense of each single turn; the
 * last depends on the order, since turning about y first and z last would take x to -x.
 */
#include "base/rot_util.h"

#include <gtest/gtest.h>

TEST(RotUtil, TurnsAboutZThenXThenY) {
    using Vector = CRotateMatUtil::Vector;
    const struct {
        Vector angles, from, to;
    } cases[] = {
        {{0, 90, 0}, {0, 0, 1}, {1, 0, 0}},
        {{90, 0, 0}, {0, 1, 0}, {0, 0, 1}},
        {{0, 0, 90}, {1, 0, 0}, {0, 1, 0}},
        {{90, 90, 90}, {1, 0, 0}, {1, 0, 0}},  // x to y, y to z, z to x
    };
    for (const auto& c : cases) {
        const Vector result = CRotateMatUtil(c.angles[0], c.angles[1], c.angles[2]).RotateVector(c.from);
        for (int i = 0; i < 3; ++i)
            EXPECT_NEAR(result[i], c.to[i], 1e-6);
    }
    EXPECT_EQ(CRotUtil::RotateVector({1, 2, 3}), Vector());
    EXPECT_NEAR(CRotUtil::RotateVector({0, 0, 1}, 90)[0], 1, 1e-6);
    EXPECT_NEAR(CRotUtil::RotateVector({0, 0, 1})[0], 1, 1e-6);
}
