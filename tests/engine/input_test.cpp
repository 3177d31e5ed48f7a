// Fingers and mouse reach the right element, and only a real click counts.
#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/draw/image.h"
#include "engine/screen.h"
#include "engine/ui/button.h"
#include "engine/ui/input.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "engine/world.h"

namespace {

// Tests build elements in the shared world, feed fingers, mouse or keys to Input, and run whole
// frames so that the elements react. Listeners append to clicks, which then shows both who was
// told and in which order.
class InputTest : public testing::Test {
  protected:
    void TearDown() override {
        Input::Get().Reset();
        World::Get().Clear();
    }

    Button* AddButton(const std::string& name, Vec2 at, Object* parent = nullptr) {
        Object* object = Object::Create(name, parent);
        object->SetSize({100, 50});
        object->SetPosition(at);
        object->Add<Image>();
        auto* button = object->Add<Button>();
        // The name is captured by copy because the listener outlives this call.
        button->AddListener(Callback<>::Process([this, name] { clicks += name; }));
        return button;
    }

    // Events must be fed before this: BeginFrame makes them visible, Step lets the elements act on
    // them, and EndFrame closes the frame so that what was held back can come next.
    static void Frame() {
        Input::Get().BeginFrame();
        World::Get().Step(1 / 60.0f);
        Input::Get().EndFrame();
    }
    // Tests speak in world positions while Input takes screen positions, hence the conversion.
    // Each phase gets a frame of its own.
    static void Finger(TouchPhase phase, Vec2 world) {
        Input::Get().FeedTouch(0, phase, Screen::FromWorld(world));
        Frame();
    }
    static void Tap(Vec2 world) {
        Finger(TouchPhase::Began, world);
        Finger(TouchPhase::Ended, world);
    }

    std::string clicks;
};

TEST_F(InputTest, AClickNeedsPressAndReleaseOnTheSameShownButton) {
    Button* a = AddButton("a", {});
    AddButton("b", {0, 100});
    Tap({});
    EXPECT_EQ(clicks, "a");

    Finger(TouchPhase::Began, {});
    EXPECT_TRUE(a->IsPressed());
    // The finger slides from a to b. Leaving a ends its pressed look, and b gets no click on
    // release because the press did not begin there.
    Finger(TouchPhase::Moved, {0, 100});
    EXPECT_FALSE(a->IsPressed());
    Finger(TouchPhase::Ended, {0, 100});
    EXPECT_EQ(clicks, "a");

    // Three ways to lose a click between press and release: the button stops being interactable,
    // its object is hidden, or the system cancels the touch. Each is undone before the next press,
    // so none can hide behind another.
    Finger(TouchPhase::Began, {});
    a->SetInteractable(false);
    Finger(TouchPhase::Ended, {});
    a->SetInteractable(true);
    Finger(TouchPhase::Began, {});
    a->Owner()->SetActive(false);
    Finger(TouchPhase::Ended, {});
    a->Owner()->SetActive(true);
    Finger(TouchPhase::Began, {});
    Finger(TouchPhase::Cancelled, {});
    EXPECT_EQ(clicks, "a");
    a->SetEnabled(false);
    Tap({});
    a->SetEnabled(true);
    EXPECT_EQ(clicks, "a");

    Finger(TouchPhase::Began, {});
    // The pressed button is gone before the release, so Input must not reach for it any more.
    a->Owner()->Destroy();
    Finger(TouchPhase::Ended, {});
    EXPECT_EQ(clicks, "a");
}

TEST_F(InputTest, ACoverKeepsTheFinger) {
    AddButton("a", {});
    Object* cover = Object::Create("cover");
    cover->SetSize({500, 500});
    // Made after the button, the cover lies above it. It has no listener of its own, yet it keeps
    // the finger from what is below.
    cover->Add<Image>()->SetCatchesPointer(true);
    Tap({});
    EXPECT_EQ(clicks, "");
    cover->Get<Image>()->SetCatchesPointer(false);
    Tap({});
    EXPECT_EQ(clicks, "a");
}

TEST_F(InputTest, ADragOnAButtonInAScrollViewScrollsAndDropsTheClick) {
    Object* view = Object::Create("view");
    view->SetSize({200, 200});
    Object* content = Object::Create("Content", view);
    content->SetSize({200, 600});
    content->SetPosition(Vec2{0, -200});
    // The row's 200 cancels the content's -200, which puts the row at the world's origin, where
    // the taps go.
    AddButton("row", {0, 200}, content);
    auto* scroll = view->Add<ScrollView>(false, true);
    Frame();
    EXPECT_FLOAT_EQ(scroll->Place().y, 0);

    Tap({});
    EXPECT_EQ(clicks, "row");
    Finger(TouchPhase::Began, {});
    for (int i = 1; i <= 10; ++i)
        Finger(TouchPhase::Moved, {0, float(i * 10)});
    // Content of 600 in a view of 200 can travel 400, so a drag of 100 is 100 / 400 = 0.25. The
    // tolerance of 0.03 stands for 12 units of content.
    EXPECT_NEAR(scroll->Place().y, 0.25f, 0.03f);
    Finger(TouchPhase::Ended, {0, 100});
    // The finger was pressed on the row, but the drag belongs to the view now, so the release adds
    // no second click.
    EXPECT_EQ(clicks, "row");

    scroll->SetPlace({0, 1});
    Finger(TouchPhase::Began, {});
    Finger(TouchPhase::Moved, {0, 90});  // beyond its end: springs back
    EXPECT_GT(content->Position().y, 200);
    Finger(TouchPhase::Ended, {0, 90});
    // 120 frames are two seconds, time enough for the content to settle back at its end, 200.
    for (int i = 0; i < 120; ++i)
        Frame();
    EXPECT_NEAR(content->Position().y, 200, 1);
}

TEST_F(InputTest, AnElementMayGoWhenItsDragBegins) {
    // Destroys its own object while Input is still handing out the event. Input has to get through
    // the rest of the drag and the release without that object or the button on it.
    struct Fleeting : Component, PointerListener {
        bool OnDragBegin(const PointerEvent&) override {
            Owner()->Destroy();
            return false;
        }
    };
    AddButton("a", {})->Owner()->Add<Fleeting>();
    Finger(TouchPhase::Began, {});
    Finger(TouchPhase::Moved, {20, 0});
    Finger(TouchPhase::Ended, {20, 0});
    EXPECT_EQ(clicks, "");
}

TEST_F(InputTest, APressAndReleaseInOneFrameAreSeenInTwo) {
    Input& input = Input::Get();
    // Press and release both arrive before the first frame. Without holding the release back, a
    // quick tap would never be seen as pressed.
    input.FeedMouse({5, 5}, true);
    input.FeedMouse({5, 5}, false);
    input.FeedTouch(3, TouchPhase::Began, {7, 7});
    input.FeedTouch(3, TouchPhase::Moved, {8, 7});
    input.FeedTouch(3, TouchPhase::Ended, {9, 7});
    input.BeginFrame();
    EXPECT_TRUE(input.MouseDown() && input.MouseHeld());
    ASSERT_EQ(input.Touches().size(), 1u);
    // The move in between gets no frame of its own: the first frame shows Began, the second Ended.
    EXPECT_EQ(input.Touches()[0].phase, TouchPhase::Began);
    input.EndFrame();
    input.BeginFrame();
    EXPECT_TRUE(!input.MouseDown() && !input.MouseHeld());
    ASSERT_EQ(input.Touches().size(), 1u);
    EXPECT_EQ(input.Touches()[0].phase, TouchPhase::Ended);
    input.EndFrame();
    // An ended touch lasts for one frame and is dropped at its end.
    EXPECT_TRUE(input.Touches().empty());

    AddButton("a", {});
    Finger(TouchPhase::Began, {});
    // The cancel and the new press come with the same finger id before a single frame. The
    // cancelled press must not click, the tap after it must, so exactly one click is left once the
    // two extra frames have let out what was held back.
    input.FeedTouch(0, TouchPhase::Cancelled, Screen::FromWorld({}));
    Tap({});
    Frame();
    Frame();
    EXPECT_EQ(clicks, "a");
}

TEST_F(InputTest, ATogglesListenersHearThePlayerButNotTheCode) {
    Object* group = Object::Create("group");
    Toggle* toggles[2];
    for (int i = 0; i < 2; ++i) {
        Object* object = Object::Create("toggle", group);
        object->SetSize({50, 50});
        object->SetPosition(Vec2{i * 100.0f, 0});
        object->Add<Image>();
        toggles[i] = object->Add<Toggle>();
        toggles[i]->SetGroup(group);
        toggles[i]->AddListener(
            Callback<bool>::Process([this, i](bool on) { clicks += std::to_string(i) + (on ? "+" : "-"); }));
    }
    // Set from code, so no listener is called. This also gives the group a toggle to switch off
    // when the player taps the other one.
    toggles[0]->SetOn(true);
    EXPECT_EQ(clicks, "");
    Tap({100, 0});
    // Toggle 0 reports that it went off before toggle 1 reports that it is on, so listeners never
    // see two on at once.
    EXPECT_EQ(clicks, "0-1+");
    EXPECT_FALSE(toggles[0]->IsOn());
}

TEST_F(InputTest, AFieldShowsTheEndOfWhatIsTooLongForIt) {
    for (bool multiline : {false, true}) {
        Object* object = Object::Create("field");
        auto* shown = Object::Create("Text", object)->Add<Text>(TextStyle{.size = 20, .wrap = multiline});
        shown->Owner()->SetSize({200, 80});
        auto* field = object->Add<InputField>();
        field->SetMultiline(multiline);
        // Forty words are 270 letters, far too many for the box. The two-byte letter in each would
        // show a cut made between bytes.
        for (int word = 0; word < 40; ++word)
            field->Type("w\xC3\xB6rd" + std::to_string(word) + " ");
        EXPECT_TRUE(field->GetText().starts_with("w\xC3\xB6rd0 "));
        // GetText keeps everything typed, and only the shown text is shortened, from the front.
        EXPECT_TRUE(field->GetText().ends_with(shown->GetText()));
        EXPECT_LE(shown->PreferredWidth(), 200);
        EXPECT_LE(shown->PreferredHeight(), 80);
        // A lower bound, since an empty text would pass the checks above. A single line must fill
        // over 120 of 200 in width, several lines over 48 of 80 in height.
        EXPECT_GT(multiline ? shown->PreferredHeight() / 80 : shown->PreferredWidth() / 200, 0.6f);
    }
}

TEST_F(InputTest, AFieldTakesTheKeyboardWhenTouchedAndGivesItBack) {
    Object* object = Object::Create("field");
    object->SetSize({200, 50});
    object->Add<Image>();
    Object::Create("Text", object)->Add<Text>();
    auto* field = object->Add<InputField>();
    // The limit counts letters, not bytes: the first is two bytes long, the second three, then
    // comes b. That makes three letters in six bytes, and c is dropped.
    field->SetLimit(3);
    Input::Get().FeedText("x");
    Tap({});
    // Split in two because b and c are hex digits and would otherwise be read as part of the
    // escape before them.
    Input::Get().FeedText(
        "\xC3\xA4\xED\x95\x9C"
        "bc");
    Frame();
    EXPECT_EQ(field->GetText(),
              "\xC3\xA4\xED\x95\x9C"
              "b");
    // One press of the key takes away one letter, the b, even though down and up arrive together.
    Input::Get().FeedKey(Key::Erase, true);
    Input::Get().FeedKey(Key::Erase, false);
    Frame();
    Frame();
    // A tap beside the field ends the typing, so the z that follows goes nowhere.
    Tap({0, 200});
    Input::Get().FeedText("z");
    Frame();
    EXPECT_EQ(field->GetText(), "\xC3\xA4\xED\x95\x9C");
    EXPECT_FALSE(SDL_IsTextInputActive());

    Tap({});
    EXPECT_TRUE(SDL_IsTextInputActive());
    object->Destroy();  // a dialog that closes takes its keyboard along
    Frame();
    EXPECT_FALSE(SDL_IsTextInputActive());
}

}  // namespace
