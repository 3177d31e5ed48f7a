/*
 * Drives CScrollMap on a manual clock and checks where the view and the player's figure end up.
 * The fixture is itself the map's Scene: the map reports the view's middle through SetMapPos,
 * which keeps it in shown, and gets the figure from GetPlayer. Run plays time in steps of 0.05 s,
 * and Drag plays a whole gesture of the finger. The last test needs no map and checks which taps a
 * lobby button takes.
 */
#include "lobby/scroll_map.h"

#include <gtest/gtest.h>

#include "base/clock.h"
#include "engine/world.h"
#include "lobby/lobby_my_button.h"
#include "lobby/walker.h"

namespace {

class Figure : public CWalker {
  public:
    void Step(float seconds) {
        if (IsMoving()) MoveUnit(seconds);
    }
};

// The casino floor on a screen of 1366 x 768: the view's middle goes from 0 to 4828.
class ScrollMapTest : public testing::Test, public CScrollMap::Scene {
  protected:
    // The map member is built before this body runs, when figure is not set yet, so InitMap has to
    // wait until the figure exists.
    ScrollMapTest() {
        Clock::UseManual(*DateTime::From(2026, 1, 1, 12));
        figure = Object::Create("figure")->Add<Figure>();
        map.InitMap();
    }
    ~ScrollMapTest() override {
        World::Get().Clear();
        Clock::UseSystem();
    }
    void SetMapPos(float center) override { shown = center; }
    CWalker* GetPlayer() const override { return figure; }
    void CheckArrowButtonStatus() override {}

    void Run(float seconds) {
        for (float time = 0; time < seconds; time += 0.05f) {
            Clock::Advance(0.05f);
            figure->Step(0.05f);
            map.UpdateMove(0.05f);
        }
    }
    // The whole time of the gesture passes on the clock between press and move. The map gets no
    // update meanwhile, so what follows from the release shows only in a later Run.
    void Drag(float pixels, float seconds) {
        map.StartDrag({700, 300});
        Clock::Advance(seconds);
        map.MoveDrag({700 + pixels, 300});
        map.EndDrag({700 + pixels, 300}, false);
    }

    // The edges lie half a screen, 683, outside the range of the middle: -683 + 683 = 0 and 5511 -
    // 683 = 4828.
    CScrollMap map{*this, {-683, 5511, 131}};
    Figure* figure;
    // Lies outside the range, so finding 0 here proves that the map has reported a position.
    float shown = -1;
};

}  // namespace

TEST_F(ScrollMapTest, StaysOnTheMap) {
    EXPECT_EQ(shown, 0);
    EXPECT_TRUE(map.IsAtStart());
    map.RunTo(9000, {100'000, 1});  // beyond the end: only the view goes
    Run(0.2f);
    EXPECT_EQ(shown, 4828);
    EXPECT_TRUE(map.IsAtEnd());
    EXPECT_FALSE(map.Page(1));
    EXPECT_FALSE(figure->IsMoving());
}

// A flick is quick and long enough; everything else brings the avatar to the middle of the view.
TEST_F(ScrollMapTest, TellsFlicksFromDrags) {
    // A flick adds a whole screen to the dragged distance: 2000 + 60 + 1366 = 3426. The third case
    // is too slow and the fourth too short, so they move by the drag alone.
    struct {
        float pixels, seconds, center;
    } cases[] = {{-60, 0.15f, 2000 + 60 + 1366},
                 {60, 0.15f, 2000 - 60 - 1366},
                 {-60, 0.25f, 2060},
                 {-50, 0.15f, 2050}};
    for (auto& drag : cases) {
        map.SetStartPos(2000);
        Drag(drag.pixels, drag.seconds);
        Run(6);
        EXPECT_FLOAT_EQ(shown, drag.center) << drag.pixels << " in " << drag.seconds;
        EXPECT_NEAR(figure->GetPosX(), drag.center, 1);
    }
}

TEST_F(ScrollMapTest, SmallStepsOfAFingerAddUp) {
    map.SetStartPos(2000);
    figure->SetReservedAction(2);
    map.StartDrag({700, 300});
    // 0.6 pixels is less than a whole step. The next event is 1.2 from the press and moves the
    // view by 1; measured from event to event, both would be lost.
    EXPECT_FALSE(map.MoveDrag({699.4f, 300}));
    EXPECT_EQ(shown, 2000);
    EXPECT_TRUE(map.MoveDrag({698.8f, 300}));
    EXPECT_EQ(shown, 2001);
    EXPECT_EQ(figure->GetPosX(), 2001);

    // A long, still press ends like a drag: nothing that was planned before happens after it.
    map.EndDrag({698.8f, 300}, false);
    EXPECT_EQ(figure->GetReservedAction(), 0);
}

TEST_F(ScrollMapTest, AGlideStopsWhereItIs) {
    map.SetStartPos(2000);
    ASSERT_TRUE(map.Page(1));
    Run(0.15f);
    map.Snap();
    // 0.7071 is the sine of 45 degrees, as an easing along a sine gives at half its time: about
    // 2966, well short of the full page at 3366.
    EXPECT_NEAR(shown, 2000 + 1366 * 0.7071f, 1);
}

TEST(LobbyMyButton, HitsItsHalfOpenRectangle) {
    int pressed = 0;
    CLobbyMyButton button(CLobbyMyButton::BARE, 7, 1, false, nullptr, {10, 20, 40, 30},
                          CLobbyMyButton::Listener::Process([&](int id) { pressed += id; }), true);
    // The hits fit (x + 100) / 2 from 10 up to 20 and y / 2 from 30 up to 40, without the upper
    // ends: x = -80 gives 10 and hits, x = -60 gives 20 and misses.
    struct {
        float x, y;
        bool hit;
    } cases[] = {
        {-80, 60, true}, {-60.1f, 79.9f, true}, {-60, 60, false}, {-80.1f, 60, false}, {-80, 80, false}};
    for (auto& tap : cases)
        EXPECT_EQ(button.CheckClick(true, 100, tap.x, tap.y, 0, 2), tap.hit) << tap.x << " " << tap.y;
    // Two of the five taps hit, and each adds the button's id, 7.
    EXPECT_EQ(pressed, 14);
    button.Enable(false);
    EXPECT_FALSE(button.CheckClick(true, 100, -80, 60, 0, 2));
}
