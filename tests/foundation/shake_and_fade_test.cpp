/*
 * Steps a fader and a vibrator through time and checks their values on the way, at the end and
 * after it. The fader gets its time through Update, the vibrator takes it from the world.
 */
#include <gtest/gtest.h>

#include "engine/world.h"
#include "foundation/my_fader.h"
#include "foundation/vibrator.h"

namespace {

TEST(FaderTest, RunsOnceAgainOrBackAndForth) {
    struct {
        CMyFader::FADE_TYPE type;
        float atEnd, after;
    } const cases[] = {{CMyFader::FADE_TYPE_DIRECTION, 1, 1},
                       {CMyFader::FADE_TYPE_ROTATE_DIRECTION, 0, 0.25f},
                       {CMyFader::FADE_TYPE_ROTATE, 1, 0.75f}};
    for (auto& expected : cases) {
        CMyFader fader;
        fader.SetFade(false, 2, expected.type);
        // 0.5 of 2 seconds gives 0.25, and 1.5 more reach the end, which Update reports with true.
        // Another 0.5 then stays at 1, starts again from 0 to 0.25, or turns back to 0.75.
        EXPECT_FALSE(fader.Update(0.5f));
        EXPECT_FLOAT_EQ(fader.GetValue(), 0.25f);
        EXPECT_TRUE(fader.Update(1.5f));
        EXPECT_FLOAT_EQ(fader.GetValue(), expected.atEnd);
        fader.Update(0.5f);
        EXPECT_FLOAT_EQ(fader.GetValue(), expected.after);
    }
}

TEST(VibratorTest, ShakesUntilItsTimeIsOver) {
    CNVibrator shake;
    shake.SetVibrateType6();
    World::Get().Step(0.02f);
    EXPECT_TRUE(shake.Update());
    EXPECT_NE(shake.GetDeltaX(), 0);
    EXPECT_LE(std::abs(shake.GetDeltaY()), 0.5f);
    // 0.27 seconds have passed in all, so the shaking is over and the offset must return to zero.
    World::Get().Step(0.25f);
    EXPECT_FALSE(shake.Update());
    EXPECT_EQ(shake.GetDeltaX(), 0);
}

}  // namespace
