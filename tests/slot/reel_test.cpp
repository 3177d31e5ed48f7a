/*
 * Spins a single reel frame by frame and checks when it stops, which symbols it shows and where
 * its cells come to rest. A test gives the reel a move and a result, then feeds it frames through
 * Run or directly through Update. The stop comes in two stages: the complete trigger sets stopped
 * while the reel still counts as moving, and the final callback sets settled after the bounce.
 * Both times are -1 until then.
 */
#include <gtest/gtest.h>

#include "engine/world.h"
#include "slot/abrov_reel_control.h"
#include "slot/reel_control.h"

namespace {

constexpr float kFrame = 1 / 60.0f;
constexpr float kStep = 171;

// One reel with 8 cells and 11 symbols, and when it stopped.
template <class Reel, class Cell>
struct ReelFixture : testing::Test {
    Reel reel;
    std::vector<Cell*> cells;
    float time = 0, stopped = -1, settled = -1;

    void SetUp() override {
        World::Get().Clear();
        auto sprites = std::make_shared<std::vector<PictureRef>>(11);
        // The belt moves 1800 a second and rests with its lowest visible cell at -171, or at -85.5
        // for the second limit. Cells may sink to -342 before they return to the top.
        reel.SetBaseInfo({.moveSpeed = 1800,
                          .stepHeight = kStep,
                          .bottomLimit = -kStep,
                          .bottomLimit2 = -kStep / 2,
                          .bottomOutsidePos = -2 * kStep});
        SetBound(ReelBound::DOWN_BOUND_SMOOTH, 80);
        for (int i = 0; i < 8; i++) {
            Object* object = Object::Create("sym");
            object->template Add<Image>();
            cells.push_back(object->template Add<Cell>());
            cells.back()->SetSymbolSprite(sprites);
            reel.AddSymbol(cells.back());
        }
        // Needs the cells to be on the reel already, as it gives them their places.
        reel.RepositionAllSymbols();
        reel.SetSpinCompleteTrigger(Callback<int>::Process([this](int index) {
                                        EXPECT_EQ(index, 3);
                                        EXPECT_FALSE(reel.IsCompleted());
                                        stopped = time;
                                    }),
                                    3);
        reel.SetFinalCallback(Callback<int>::Process([this](int) {
            EXPECT_TRUE(reel.IsCompleted());
            settled = time;
        }));
    }
    void TearDown() override { World::Get().Clear(); }

    void SetBound(ReelBound::Type type, float distance) {
        reel.SetBoundInfo({.downBoundTime = 0.2f, .downBoundDistance = distance, .downBoundType = type});
    }
    void Run(float seconds) {
        // Ends early once the reel has settled, so time stays at that moment. A test that spins
        // again has to set settled back to -1 first, or this loop does nothing.
        for (float end = time + seconds; time < end && !(settled >= 0);) {
            time += kFrame;
            reel.Update(kFrame);
        }
    }
    // Row 0 is the top one: with bottom at -171 the rows lie at 171, 0 and -171.
    void ExpectResult(std::vector<int> symbols, float bottom) {
        for (int row = 0; row < 3; row++) {
            EXPECT_EQ(reel.GetFinalSymbol(row)->GetLastSymbolFrame(), symbols[size_t(row)]);
            EXPECT_NEAR(reel.GetFinalSymbol(row)->GetY(), bottom + kStep * float(2 - row), 0.1f);
        }
    }
};

using AbrovReel = ReelFixture<CAbrovReelControl, CAbrovSymbolObject>;
using PlainReel = ReelFixture<CReelControl, CSymbolObject>;

}  // namespace

TEST_F(AbrovReel, SpinsUntilItsResultIsKnownAndStopsOnIt) {
    reel.SetMove(0, 0.7f, false, true);
    // Keeps the reel turning past its 0.7 seconds, as the result is not known yet.
    reel.EnableTimeLimit(false);
    Run(5);
    EXPECT_FALSE(reel.IsCompleted());
    EXPECT_LT(stopped, 0);

    float known = time;
    reel.SetResultSymbol(1, 9, 4);
    reel.EnableTimeLimit(true);
    Run(2);
    // Three to four steps and the overshoot at full speed, then the settling.
    EXPECT_NEAR(stopped - known, (3.5f * kStep + 80) / 1800, 0.06f);
    // The settling takes the downBoundTime from SetBound.
    EXPECT_NEAR(settled - stopped, 0.2f, 0.02f);
    ExpectResult({1, 9, 4}, -kStep);
}

TEST_F(AbrovReel, ASkipStopsAtOnceOnlyWhileItTurns) {
    reel.SetMove(0, 2, false, true);
    reel.SetResultSymbol(1, 2, 3);
    Run(0.5f);
    reel.SetSpinSkip();
    EXPECT_TRUE(reel.IsSpinSkipped());
    Run(3);
    // The skip at 0.5 cuts the spin of 2 seconds short.
    EXPECT_LT(stopped, 0.9f);

    settled = -1;
    reel.SetMove(0, 0, false, true);
    Run(0.1f);  // in its stop already
    reel.SetSpinSkip();
    EXPECT_FALSE(reel.IsSpinSkipped());
}

TEST_F(AbrovReel, ALongFrameMovesTheBeltByFiveStepsAtMost) {
    const float top = reel.GetTopSymbolPos();
    reel.SetMove(0, 10, false, true);
    reel.Update(1);
    // One second at 1800 would be more than 10 steps. The belt has only 8 cells, and with 5 steps
    // the front one comes down from the top without going round.
    EXPECT_NEAR(cells.front()->GetY(), top - 5 * kStep, 0.1f);
    EXPECT_GE(reel.GetBottomSymbolPos(), -2 * kStep);
}

TEST_F(PlainReel, TheResultComesFromAboveTheWindow) {
    // Frames of 0.045 move the belt by 81, less than half a step, so the varied spin times end at
    // different positions within a step.
    for (float spinTime = 0.5f; spinTime < 0.7f; spinTime += 0.013f) {
        reel.SetMove(0, spinTime, false, true);
        while (!reel.CheckSpinTime())
            reel.Update(0.045f);
        // The top row rests at one step, so the lowest result cell must still be at least a step
        // above it when the spin time ends. Otherwise a symbol would change in plain sight.
        EXPECT_GE(reel.GetFinalSymbol(2)->GetY(), 2 * kStep - 0.1f) << spinTime;
        while (!reel.IsCompleted())
            reel.Update(0.045f);
    }
}

TEST_F(PlainReel, ALongLastFrameLeavesNoGapAboveTheResult) {
    SetBound(ReelBound::DOWN_BOUND_SPRING, 30);
    reel.SetMove(0, 0, false, true);
    reel.SetResultSymbol(1, 9, 4, 0);
    Run(kFrame);  // lays the result
    // Each frame is longer than the whole bounce of 0.2 seconds, so the reel passes its stop and
    // its settling in one go.
    while (!reel.IsCompleted())
        reel.Update(0.5f);
    ExpectResult({1, 9, 4}, -kStep);
    EXPECT_GE(reel.GetBottomSymbolPos(), -2 * kStep - 0.1f);
}

// The wild of Orvani hides the symbols of its reel and of the next one; none hides nothing.
TEST_F(AbrovReel, AGrownWildCoversTwoReels) {
    // Only 2 and 3 hide the symbols, and only 3 also shows the picture on this reel; 0 and -1
    // leave it as it is.
    struct {
        int expand;
        bool hidden, picture;
    } cases[] = {{-1, false, false}, {3, true, true}, {2, true, false}, {0, false, false}};
    reel.SetOrvaniGame(true);
    for (auto& c : cases) {
        // The fixture is used for four spins, and Run would return at once with the old settled.
        stopped = settled = -1;
        reel.SetFullExpand(c.expand);
        reel.SetResultSymbol(1, 2, 3);
        reel.SetMove(0, 0.1f, false, true);
        Run(3);
        EXPECT_EQ(reel.GetFinalSymbol(1)->IsColorChanged(), c.hidden) << c.expand;
        EXPECT_EQ(reel.GetFinalSymbol(0)->GetBonusBgOn(), c.picture ? 1 : 0) << c.expand;
    }
}

TEST_F(PlainReel, StopsOnTheSecondLimitOrWithASingleCell) {
    SetBound(ReelBound::DOWN_BOUND_SPRING, 25);
    // The last argument picks the limit: 1 rests the lowest row at -85.5, while 0 in the test
    // above rests it at -171.
    reel.SetResultSymbol(1, 2, 3, 1);
    reel.SetMove(0, 0.3f, false, true);
    Run(2);
    ExpectResult({1, 2, 3}, -kStep / 2);

    stopped = settled = -1;
    reel.SetResultSymbol1(7);
    reel.SetMove(0, 0.3f, false, true);
    Run(2);
    // The single symbol belongs to the lowest row, which rests on the first limit again.
    EXPECT_EQ(reel.GetFinalSymbol(2)->GetLastSymbolFrame(), 7);
    EXPECT_NEAR(reel.GetFinalSymbol(2)->GetY(), -kStep, 0.1f);
}

TEST(ReelMotion, TheSpringSwingsOnceAndRests) {
    // Swings to one side, then half of its 25 to the other, and is at rest when its 0.3 seconds
    // are over.
    struct {
        float time, offset;
    } cases[] = {{0.1f, -21.65f}, {0.2f, 12.5f}, {0.3f, 0}};
    for (auto& c : cases) {
        CBouncyControl spring;
        spring.SetBound(25, 0.3f, 1.5f, 0);
        EXPECT_NEAR(spring.GetCurrentBouncyDelta(c.time), c.offset, 0.1f) << c.time;
    }
}
