/*
 * Feeds touches and mouse states to the input system and checks which clicks and drags it reports.
 * Play hands a step to Input, runs one frame and then moves the manual clock, so the durations are
 * exact. The two listeners write a letter for each event into a string, which is compared with the
 * expected one. The input system is a singleton, so the destructor clears it together with Input
 * and the clock.
 */
#include "foundation/input_system.h"

#include <gtest/gtest.h>

#include "base/clock.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/screen.h"
#include "engine/ui/input.h"
#include "engine/world.h"
#include "foundation/mobile_event_listener.h"

namespace {

// A finger (0 or 1) or the mouse (m), what it does, where, and the seconds that pass after it.
struct Step {
    char who;
    char does;  // d own, m oves, u p, c ancelled, - nothing
    Vec2 at;
    float then;
};

struct Case {
    const char* name;
    std::vector<Step> steps;
    std::string expected;  // S tart, m ove, C lick, E nd, e nd of a click
};

TouchPhase PhaseOf(char does) {
    return does == 'd'   ? TouchPhase::Began
           : does == 'u' ? TouchPhase::Ended
           : does == 'c' ? TouchPhase::Cancelled
                         : TouchPhase::Moved;
}

class InputSystemTest : public testing::TestWithParam<Case> {
  protected:
    InputSystemTest() {
        Clock::UseManual({});
        CInputSystem& input = CInputSystem::GetInstance();
        input.SetClickListener(CInputSystem::OnClickEvent::Process([this](bool, Vec2) { events += 'C'; }));
        input.SetDragListener(
            CInputSystem::OnDragEvent::Process([this](CInputSystem::DRAG_STATUS status, Vec2 at, bool click) {
                // The click flag is looked at just for the end of a drag, where it tells a tap (e)
                // from a real drag (E).
                events += status == CInputSystem::DS_START  ? 'S'
                          : status == CInputSystem::DS_MOVE ? 'm'
                          : click                           ? 'e'
                                                            : 'E';
                last = at;
            }));
    }
    ~InputSystemTest() override {
        CInputSystem::ClearInstance();
        Input::Get().Reset();
        Clock::UseSystem();
    }
    void Frame() {
        // Update has to run between these two calls, while what was fed counts as this frame's
        // input.
        Input::Get().BeginFrame();
        CInputSystem::GetInstance().Update();
        Input::Get().EndFrame();
    }
    void Play(const Step& step) {
        // The mouse is fed as a position and a pressed state, so every step but 'u' means that the
        // button is down.
        if (step.who == 'm')
            Input::Get().FeedMouse(step.at, step.does != 'u');
        else if (step.does != '-')
            Input::Get().FeedTouch(step.who - '0', PhaseOf(step.does), step.at);
        Frame();
        // Time passes after the frame, so a finger put down with 0.1 has been down for 0.1 seconds
        // when the next step is handled.
        Clock::Advance(step.then);
    }

    std::string events;
    Vec2 last;
};

TEST_P(InputSystemTest, TellsClicksFromDrags) {
    for (const Step& step : GetParam().steps)
        Play(step);
    EXPECT_EQ(events, GetParam().expected);
}

// A click needs a short touch that stays near its start: (104, 103) is 5 away from (100, 100) and
// counts, 10 away does not, nor does holding for 0.3 seconds. A click is reported before the end
// of its drag. A resting finger adds no 'm', and a second finger changes nothing while the first
// is down.
INSTANTIATE_TEST_SUITE_P(
    , InputSystemTest,
    testing::Values(Case{"tap", {{'0', 'd', {100, 100}, 0.1f}, {'0', 'u', {104, 103}, 0}}, "SCe"},
                    Case{"held", {{'0', 'd', {100, 100}, 0.3f}, {'0', 'u', {100, 100}, 0}}, "SE"},
                    Case{"tenPixelsAway", {{'0', 'd', {100, 100}, 0.1f}, {'0', 'u', {110, 100}, 0}}, "SE"},
                    Case{"drag",
                         {{'0', 'd', {100, 100}, 0.1f},
                          {'0', 'm', {140, 100}, 0.1f},
                          {'0', '-', {}, 0.1f},
                          {'0', 'u', {150, 100}, 0}},
                         "SmE"},
                    Case{"secondFinger",
                         {{'0', 'd', {100, 100}, 0.1f},
                          {'1', 'd', {300, 300}, 0},
                          {'1', 'u', {300, 300}, 0},
                          {'0', 'u', {100, 100}, 0}},
                         "SCe"},
                    Case{"mouse",
                         {{'m', 'd', {100, 100}, 0}, {'m', 'd', {100, 100}, 0}, {'m', 'u', {101, 100}, 0}},
                         "SCe"}),
    [](const auto& info) { return info.param.name; });

TEST_F(InputSystemTest, ADragEndsAtItsLastMove) {
    Play({'0', 'd', {100, 100}, 0.1f});
    Play({'0', 'm', {140, 100}, 0.3f});
    // The finger is lifted 50 further on, but the end reports the place of the last move, 140.
    Play({'0', 'u', {190, 100}, 0});
    EXPECT_EQ(last, (Vec2{140, 100}));
}

TEST_F(InputSystemTest, UiOverTheMapKeepsItsTouchesUnlessItPassesThemOn) {
    Object* button = Object::Create("button", Object::Create("canvas"));
    button->Parent()->Add<Canvas>(1);
    button->SetSize({100, 100});
    // This makes the picture take the touch, so the map below hears nothing of it.
    button->Add<Image>()->SetCatchesPointer(true);
    const Vec2 at = Screen::FromWorld(button->WorldPosition());
    Play({'0', 'd', at, 0.1f});
    Play({'0', 'u', at, 0});
    EXPECT_EQ(events, "");

    // With this component on the button the same touch reaches the map as well.
    button->Add<CMobileEventListener>();
    Play({'0', 'd', at, 0.1f});
    Play({'0', 'u', at, 0});
    EXPECT_EQ(events, "SCe");
    World::Get().Clear();
}

TEST_F(InputSystemTest, MayBeForgottenFromItsOwnListener) {
    CInputSystem::GetInstance().SetClickListener(
        CInputSystem::OnClickEvent::Process([this](bool byTouch, Vec2) {
            // The system is cleared while its own Update is still running. The click goes out
            // first, and the end of the drag must still reach its listener: "S", "touch", "e".
            CInputSystem::ClearInstance();
            events += byTouch ? "touch" : "mouse";
        }));
    Play({'0', 'd', {100, 100}, 0.1f});
    Play({'0', 'u', {100, 100}, 0});
    EXPECT_EQ(events, "Stouche");
}

}  // namespace
