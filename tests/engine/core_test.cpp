// What the game relies on: objects, components, destroying, references, scenes, routines.
#include <gtest/gtest.h>

#include "base/log.h"
#include "engine/callback.h"
#include "engine/component.h"
#include "engine/draw/image.h"
#include "engine/ui/layout_group.h"
#include "engine/world.h"

namespace {

constexpr float kFrame = 1 / 60.0f;

// One list for all witnesses, so that the order between different components can be checked too.
std::vector<std::string> events;

void Note(const std::string& event) {
    events.push_back(event);
}

std::vector<std::string> TakeEvents() {
    // Leaves the list empty, so each check sees only what happened since the one before.
    return std::exchange(events, {});
}
using Events = std::vector<std::string>;

// Notes what it is told, and may do something at its update.
class Witness : public Behaviour {
  public:
    explicit Witness(std::string name, std::function<void()> onUpdate = nullptr)
        : mName(std::move(name)), mOnUpdate(std::move(onUpdate)) {}

  protected:
    void OnWake() override { Note(mName + " wake"); }
    void OnShow() override { Note(mName + " show"); }
    void OnHide() override { Note(mName + " hide"); }
    void OnStart() override { Note(mName + " start"); }
    void OnUpdate(float) override {
        Note(mName + " update");
        if (mOnUpdate) mOnUpdate();
    }
    void OnPause(bool paused) override { Note(mName + (paused ? " pause" : " resume")); }
    void OnDestroy() override { Note(mName + " destroy"); }

  private:
    std::string mName;
    std::function<void()> mOnUpdate;
};

class CoreTest : public testing::Test {
  protected:
    void TearDown() override {
        // The world goes first: whatever witnesses note while it is cleared must not reach the
        // next test.
        World::Get().Clear();
        events.clear();
    }
};

TEST_F(CoreTest, FindGoesByPathAndSeesHiddenObjects) {
    Object* panel = Object::Create("panel");
    Object* part = Object::Create("Image Back", panel);
    Object* leaf = Object::Create("Text", part);
    part->SetActive(false);
    EXPECT_EQ(panel->Find("Image Back/Text"), leaf);
    EXPECT_EQ(World::Get().Root()->Find("panel/Image Back"), part);
    EXPECT_EQ(panel->Find("Image Back/Button"), nullptr);
    // Find follows the path one level at a time from the object itself; a grandchild's bare name
    // is not searched for in depth.
    EXPECT_EQ(panel->Find("Text"), nullptr);
}

TEST_F(CoreTest, ComponentsWakeWhenShownAndStartBeforeTheirFirstUpdate) {
    Object* object = Object::Create("object");
    object->SetActive(false);
    object->Add<Witness>("a");
    World::Get().Step(kFrame);
    // A component added to a hidden object is not told anything, not even by a step, until the
    // object is shown.
    EXPECT_EQ(TakeEvents(), Events{});
    object->SetActive(true);
    EXPECT_EQ(TakeEvents(), (Events{"a wake", "a show"}));
    object->Add<Witness>("b");
    EXPECT_EQ(TakeEvents(), (Events{"b wake", "b show"}));
    World::Get().Step(kFrame);
    // Waking and showing happen inside the call that causes them, but starting waits for the step,
    // where all starts come before the first update.
    EXPECT_EQ(TakeEvents(), (Events{"a start", "b start", "a update", "b update"}));

    World::Get().Pause(true);
    EXPECT_EQ(TakeEvents(), (Events{"a pause", "b pause"}));
    // Hiding the root reaches every component below it at once, even while paused, and the step
    // after it adds no update.
    World::Get().Root()->SetActive(false);
    World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(), (Events{"a hide", "b hide"}));
}

TEST_F(CoreTest, WhatAnUpdateCreatesStartsInTheSameFrameAndUpdatesInTheNext) {
    Object* object = Object::Create("object");
    // The flag lives in the lambda and lets it add b only once; otherwise each update would add
    // another.
    object->Add<Witness>("a", [object, created = false]() mutable {
        if (!std::exchange(created, true)) object->Add<Witness>("b");
    });
    World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(),
              (Events{"a wake", "a show", "a start", "a update", "b wake", "b show", "b start"}));
    World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(), (Events{"a update", "b update"}));
}

TEST_F(CoreTest, DestroyHidesAtOnceAndFreesAtTheEndOfTheFrameInTheOrderAsked) {
    Object* first = Object::Create("first");
    Object* second = Object::Create("second");
    Object* child = Object::Create("child", second);
    Witness* inChild = child->Add<Witness>("child");
    child->SetActive(false);
    first->Add<Witness>("never woken")->SetEnabled(false);
    Object* unseen = Object::Create("unseen");
    unseen->SetActive(false);
    // Added to a hidden object, this one is never woken, yet it is still told of its destruction
    // below.
    unseen->Add<Witness>("unseen");
    int calls = 0;
    // The callback is tied to inChild: the second call, after the destroy, does nothing, so calls
    // stays at 1.
    Callback<> callback(inChild, [&calls] { ++calls; });
    const Ref<Witness> ref = inChild;
    const Ref<Object> other = second;
    // Drops what the setup noted, so that the list checked after the step holds destroys alone.
    TakeEvents();

    callback();
    // The destroy notes come at the end of the step in the order of these three calls, while
    // references turn false and Find stops seeing the objects at once. The child goes along with
    // its parent.
    second->Destroy();
    first->Destroy();
    unseen->Destroy();
    callback();
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(ref);
    EXPECT_FALSE(other);
    EXPECT_EQ(World::Get().Root()->Find("second"), nullptr);
    EXPECT_EQ(second->Find("child"), nullptr);
    EXPECT_EQ(child->Name(), "child");  // its memory stays until the frame is over
    World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(), (Events{"child destroy", "never woken destroy", "unseen destroy"}));
    EXPECT_TRUE(World::Get().Root()->Children().empty());

    // A reference to a destroyed object must not come alive again when a new object is given the
    // same memory.
    const Ref<Object> newcomer = Object::Create("newcomer");  // may take the same slot
    EXPECT_TRUE(newcomer);
    EXPECT_FALSE(other);
}

TEST_F(CoreTest, TheTreeMayChangeWhileItIsWalkedShownAndDestroyed) {
    // Changes the tree from inside each kind of walk: it adds a child while being woken, moves its
    // owner among the siblings while being shown, and adds objects while being destroyed.
    struct Restless : Behaviour {
        void OnWake() override { Object::Create("made at wake", Owner())->Add<Witness>("made"); }
        void OnShow() override { Owner()->MoveToFront(); }
        void OnDestroy() override {
            Object::Create("made at destroy", Owner())->Add<Witness>("late");
            Object::Create("made at the root")->Add<Witness>("root");
        }
        void OnUpdate(float) override { Owner()->Destroy(); }
    };
    Object* parent = Object::Create("parent");
    parent->SetActive(false);
    for (int i = 0; i < 3; ++i)
        Object::Create("child", parent)->Add<Restless>();
    parent->SetActive(true);
    EXPECT_EQ(TakeEvents(),
              (Events{"made wake", "made show", "made wake", "made show", "made wake", "made show"}));
    World::Get().Step(kFrame);
    EXPECT_TRUE(parent->Children().empty());
    // What is created below an object that is being destroyed goes with it in the same step,
    // whereas what is created at the root is woken and stays.
    EXPECT_EQ(std::count(events.begin(), events.end(), "late destroy"), 3);
    EXPECT_EQ(std::count(events.begin(), events.end(), "root wake"), 3);
}

TEST_F(CoreTest, ChildrenThatChangePlacesWhileTheyAreShownAreAllTold) {
    struct Shuffler : Component {
        void OnShow() override {
            Object* parent = Owner()->Parent();
            // Taking one sibling out and moving another shifts the places around the child being
            // shown. A walk by plain index could skip "last" or meet it twice; it must be told
            // exactly once.
            parent->Find("first")->SetParent(nullptr);
            parent->Find("last")->MoveToBack();
        }
    };
    Object* parent = Object::Create("parent");
    parent->SetActive(false);
    Object::Create("first", parent);
    Object::Create("second", parent)->Add<Shuffler>();
    Object::Create("last", parent)->Add<Witness>("last");
    parent->SetActive(true);
    EXPECT_EQ(TakeEvents(), (Events{"last wake", "last show"}));
}

TEST_F(CoreTest, AnOldSceneIsToldBeforeTheNewOneWakesAndKeptObjectsStay) {
    World& world = World::Get();
    world.AddScene("one", [](Object* root) {
        root->Add<Witness>("one");
        // The object is made under the scene's root and would go with it if it were not kept.
        World::Get().KeepAcrossScenes(Object::Create("kept", root));
    });
    world.AddScene("two", [](Object* root) { root->Add<Witness>("two"); });
    world.LoadScene("one");
    world.Step(kFrame);
    const Ref<Object> kept = world.Top()->Find("kept");
    TakeEvents();
    world.LoadScene("two");
    // LoadScene only asks for the change. It happens in the next step, after the old scene's last
    // update, and the new scene wakes and starts within that same step.
    EXPECT_EQ(world.SceneName(), "one");
    world.Step(kFrame);
    EXPECT_EQ(TakeEvents(),
              (Events{"one update", "one hide", "one destroy", "two wake", "two show", "two start"}));
    EXPECT_TRUE(kept);
    LogCapture log;
    // A name that was never added is reported in the log, which has to be captured before the
    // call.
    world.LoadScene("three");
    EXPECT_TRUE(log.Has("three"));
}

TEST_F(CoreTest, PlacesFollowParentsAnchorsAndRotation) {
    Object* panel = Object::Create("panel");
    panel->SetSize({200, 100});
    panel->SetPosition(Vec2{10, 20});
    panel->SetScale(2);
    Object* corner = Object::Create("corner", panel);
    corner->SetAnchor({1, 1});
    corner->SetPosition(Vec2{-5, -5});
    // The anchor is the panel's upper right corner, (100, 50) from its middle. With the offset
    // that is (95, 45), doubled by the scale (190, 90), and moved by the panel's position (200,
    // 110).
    EXPECT_EQ(corner->WorldPosition(), (Vec2{200, 110}));
    Object* wide = Object::Create("wide", panel);
    wide->SetStretch(true, false);
    // Along a stretched side the size is a difference to the parent's: 200 - 20 = 180. The other
    // side is taken as it is.
    wide->SetSize({-20, 30});
    EXPECT_EQ(wide->Size(), (Vec2{180, 30}));
    LayoutStyle toTheLeft;
    toTheLeft.align = {0, 0};
    wide->Add<LayoutGroup>(toTheLeft);
    Object* label = Object::Create("label", wide);
    // The label has no size, so it sits right on the left edge, at minus half of 180.
    EXPECT_EQ(label->Position().x, -90);
    panel->SetSize({100, 100});
    // No step lies between the new size and these reads: anchored, stretched and laid out places
    // must follow as soon as they are asked for.
    EXPECT_EQ(corner->WorldPosition(), (Vec2{100, 110}));
    EXPECT_EQ(wide->Size(), (Vec2{80, 30}));
    EXPECT_EQ(label->Position().x, -40);
    // The rotation set next replaces this turn: 2 * cos 60° gives 1, while a remaining quarter
    // turn would bring the value to 0.
    panel->SetAngle(90);
    panel->SetRotation({0, 60, 0});  // half turned away: seen half as wide
    EXPECT_NEAR(panel->World().a, 1, 1e-3);
}

TEST_F(CoreTest, LaidOutPositionsCanBeReadInTheSameFrame) {
    Object* list = Object::Create("list");
    LayoutStyle row;
    row.kind = LayoutKind::Horizontal;
    row.spacing = {10, 0};
    row.fitSize = true;
    list->Add<LayoutGroup>(row);
    Object* items[3];
    for (Object*& item : items) {
        item = Object::Create("item", list);
        item->SetSize({50, 20});
    }
    // Three items of 50 and two gaps of 10 make 170, centred on the list: the first middle lies at
    // -85 + 25 = -60. Without the hidden item 110 remain, and the last middle lies at 55 - 25 =
    // 30.
    EXPECT_EQ(items[0]->WorldPosition().x, -60);
    EXPECT_EQ(items[2]->Position().x, 60);
    items[1]->SetActive(false);
    EXPECT_EQ(items[2]->WorldPosition().x, 30);
    EXPECT_EQ(list->Size(), (Vec2{110, 20}));
    items[0]->Destroy();
    EXPECT_EQ(items[2]->Position().x, 0);

    auto picture = std::make_shared<Picture>();
    picture->size = {30, 10};
    Object* icon = Object::Create("icon", list);  // without a size: as large as its picture
    icon->Add<Image>(picture);
    // The row is now 50 + 10 + 30 = 90 wide, so the icon's middle is at 45 - 15 = 30.
    EXPECT_EQ(icon->Position().x, 30);
    EXPECT_EQ(list->Size(), (Vec2{90, 20}));
    auto wider = std::make_shared<Picture>();
    wider->size = {50, 10};
    icon->Get<Image>()->SetPicture(wider);
    EXPECT_EQ(list->Size(), (Vec2{110, 20}));

    Object* back = Object::Create("back", list);  // as large as the list, with something in its corner
    // This element takes no place in the row: the list stays 110 wide, then grows to 50 + 50 + 50
    // + 20 = 170 when the hidden item returns, and the mark follows the left edge from -55 to -85.
    back->Add<LayoutElement>(Vec2{-1, -1}, true);
    back->SetStretch(true, true);
    LayoutStyle cornered;
    cornered.align = {0, 0};
    back->Add<LayoutGroup>(cornered);
    Object* mark = Object::Create("mark", back);
    EXPECT_EQ(mark->Position().x, -55);
    items[1]->SetActive(true);
    EXPECT_EQ(mark->Position().x, -85);

    Object* board = Object::Create("board");
    board->SetSize({100, 100});
    LayoutStyle grid;
    grid.kind = LayoutKind::Grid;
    grid.cell = {40, 40};
    grid.align = {0, 0};
    board->Add<LayoutGroup>(grid);
    for (Object*& item : items)
        item = Object::Create("item", board);
    // Two cells of 40 fit into 100, so the third starts a new row. Counted from the upper left
    // corner, the first middle is (-50 + 20, 50 - 20) = (-30, 30), and the others lie 40 further
    // right or down.
    EXPECT_EQ(items[1]->Position().XY(), (Vec2{10, 30}));
    EXPECT_EQ(items[2]->Position().XY(), (Vec2{-30, -10}));
}

TEST_F(CoreTest, AListenerMayReplaceItself) {
    Callback<> listener;
    std::string heard;
    listener = Callback<>::Process([&, text = std::string(100, 'x')] {
        // Replaces the listener while its own function is running, then reads a captured text too
        // long to be stored inside the string object. The callback therefore has to keep the
        // function alive until the call returns.
        listener = {};
        heard = text;
    });
    listener();
    EXPECT_EQ(heard, std::string(100, 'x'));
    EXPECT_FALSE(listener);
}

// A component whose routine waits in each of the ways.
class Waiter : public Component {
  public:
    Routine Run() {
        Note("begins");
        co_await NextFrame();
        Note("next frame");
        co_await Seconds(0.5f);
        Note("after half a second");
        co_await Until([this] { return ready; });
        Note("ready");
    }
    Routine StopSelf() {
        // Stops the routine from within, before its first wait; it must not be resumed after that.
        // The test starts it before Run so that Run is not stopped as well.
        StopRoutines();
        co_await NextFrame();
        Note("never");
    }
    bool ready = false;
};

TEST_F(CoreTest, RoutinesWaitSurviveHidingAndEndWithTheirOwner) {
    Object* object = Object::Create("object");
    auto* waiter = object->Add<Waiter>();
    waiter->StartRoutine(waiter->StopSelf());
    waiter->StartRoutine(waiter->Run());
    // A routine runs up to its first wait inside StartRoutine, without waiting for a step.
    EXPECT_EQ(TakeEvents(), Events{"begins"});
    object->SetActive(false);
    World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(), Events{"next frame"});
    // The wait began in the step before; 29 frames fall just short of half a second and the 30th
    // reaches it. The object is hidden all the while, which does not hold routines up.
    for (int i = 0; i < 29; ++i)
        World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(), Events{});
    World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(), Events{"after half a second"});
    World::Get().Step(kFrame);
    object->Destroy();
    // The component may still be written to, as its memory stays until the step is over. Although
    // the condition now holds, the routine must not go on, because its owner was destroyed.
    waiter->ready = true;
    World::Get().Step(kFrame);
    EXPECT_EQ(TakeEvents(), Events{});
}

}  // namespace
