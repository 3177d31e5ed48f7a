// What moves by itself: tweens, state animations, figures; and that a steady frame allocates nothing.
#include <gtest/gtest.h>

#include "base/log.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/skeleton_slot.h"
#include "engine/motion/tween.h"
#include "engine/world.h"
#include "pilot/allocation_count.h"

namespace {

void Pass(float seconds) {
    constexpr float kFrame = 1 / 60.0f;
    for (int frames = static_cast<int>(seconds * 60 + 0.5f); frames > 0; --frames)
        World::Get().Step(kFrame);
}

class MotionTest : public testing::Test {
  protected:
    void TearDown() override { World::Get().Clear(); }
    // Created anew for each test and owned by the world, so clearing the world in TearDown
    // disposes of it.
    Object* object = Object::Create("object");
};

TEST_F(MotionTest, EveryEaseRunsFromItsStartToItsEnd) {
    struct Case {
        Ease ease;
        float half;
    };
    // The middle values follow from the curves: InSine is 1 - cos(45°) = 0.2929, OutCubic is 1 -
    // 0.5³ = 0.875. OutBack is past 1 at half time because it overshoots before it settles.
    const Case cases[] = {{Ease::Linear, 0.5f},      {Ease::InSine, 0.2929f},    {Ease::OutSine, 0.7071f},
                          {Ease::InOutSine, 0.5f},   {Ease::OutQuad, 0.75f},     {Ease::OutCubic, 0.875f},
                          {Ease::OutQuart, 0.9375f}, {Ease::OutQuint, 0.96875f}, {Ease::OutBack, 1.0877f},
                          {Ease::OutBounce, 0.7656f}};
    for (const Case& one : cases) {
        EXPECT_NEAR(EaseAt(one.ease, 0), 0, 1e-5) << int(one.ease);
        EXPECT_NEAR(EaseAt(one.ease, 0.5f), one.half, 1e-3) << int(one.ease);
        EXPECT_NEAR(EaseAt(one.ease, 1), 1, 1e-5) << int(one.ease);
    }
}

TEST_F(MotionTest, TweensStartFromWhatIsThereAfterTheirDelayAndTellWhenDone) {
    int done = 0;
    TweenX(object, 100, 0.5f).SetEase(Ease::Linear).SetDelay(0.5f).OnDone(object, [&] { ++done; });
    Pass(0.25f);
    object->SetX(50);
    object->SetActive(false);  // goes on
    Pass(0.5f);
    // At 0.75 seconds the delay is over and half of the move is done. From 50, set during the
    // delay, to 100 that is 75. A start value read at creation would have given 50.
    EXPECT_NEAR(object->Position().x, 75, 0.1);
    EXPECT_EQ(done, 0);
    Pass(0.25f);
    // Compared exactly: the last step sets the end value itself and not a sum of small steps.
    EXPECT_EQ(object->Position().x, 100);
    EXPECT_EQ(done, 1);
}

TEST_F(MotionTest, RotationsTurnAllTheWayAnglesTheShortOne) {
    object->SetAngle(350);
    TweenAngle(object, 10, 1).SetEase(Ease::Linear);
    Pass(0.25f);
    // The short way from 350 to 10 is 20 degrees forward. It runs from -10, so a quarter of it
    // ends at -5.
    EXPECT_NEAR(object->Rotation().z, -5, 0.1);
    Pass(0.75f);
    EXPECT_EQ(object->Rotation().z, 10);
    // Goes from 10 to 1090, three full turns, where the short way would not move at all. Half of
    // 1080 plus 10 is 550.
    TweenRotation(object, {0, 0, 1090}, 1).SetEase(Ease::Linear);
    Pass(0.5f);
    EXPECT_NEAR(object->Rotation().z, 550, 0.1);
}

TEST_F(MotionTest, KillingLeavesTheValue) {
    int done = 0;
    auto count = [&] { ++done; };
    auto* group = object->Add<CanvasGroup>();
    Tween fade = TweenAlpha(group, 0, 1).SetEase(Ease::Linear).OnDone(object, count);
    Tween grow = TweenScale(object, 3, 1).SetEase(Ease::Linear).OnDone(object, count);
    Pass(0.5f);
    EXPECT_TRUE(fade.IsRunning() && grow.IsRunning());
    // Reaches the fade too, although its target is a component of the object and not the object
    // itself. Both stop halfway, alpha at 0.5 and scale at 2, and neither tells that it is done.
    KillTweens(object);
    Pass(1);
    EXPECT_FALSE(fade.IsRunning() || grow.IsRunning());
    EXPECT_NEAR(group->Alpha(), 0.5, 0.02);
    EXPECT_NEAR(object->Scale().x, 2, 0.05);
    EXPECT_EQ(done, 0);
}

TEST_F(MotionTest, TweensDieWithTheirTargetAndMayStartOthers) {
    int steps = 0, done = 0;
    Object* other = Object::Create("other");
    // The value tween belongs to object while its OnDone is tied to other. When object is
    // destroyed, the steps must end and OnDone must stay silent, even though other lives on.
    TweenValue(object, 0, 1, 1, [&](float) { ++steps; }).OnDone(other, [&] { ++done; });
    TweenX(other, 5, 0.1f).OnDone(other, [&] {
        object->Destroy();
        // Fifty new tweens are started while the running ones are being stepped, so the list of
        // tweens must bear growing under the loop.
        for (int i = 0; i < 50; ++i)
            TweenY(other, float(i), 0.1f).OnDone(other, [&] { ++done; });
    });
    Pass(0.1f);
    const int stepsBefore = steps;
    Pass(1);
    EXPECT_EQ(steps, stepsBefore);
    // Fifty and not 51: the tween of the destroyed object did not count itself as done.
    EXPECT_EQ(done, 50);
    // All fifty move the same y at the same time. They run in the order of their start, so the
    // last one, going to 49, has the final word.
    EXPECT_EQ(other->Position().y, 49);

    Object* last = Object::Create("last");
    // With no duration, the first step is also the last, and the target destroys itself within it.
    // OnDone must not follow, although its owner is still there.
    TweenValue(last, 0, 1, 0, [last](float) { last->Destroy(); }).OnDone(other, [&] { ++done; });
    Pass(0.1f);
    EXPECT_EQ(done, 50);
}

AnimationTrack Track(std::string target, TrackKind kind, std::vector<AnimationKey> keys,
                     bool relative = false) {
    AnimationTrack track;
    track.target = std::move(target);
    track.kind = kind;
    track.relative = relative;
    track.keys = std::move(keys);
    return track;
}

// The tests lean on what each clip leaves out: idle only turns the light, while win hops, fades
// and blinks but has no angle. An angle left over from idle therefore shows up while win plays.
std::shared_ptr<const AnimationSet> Clips() {
    AnimationClip idle{"idle", 1, true, {Track("light", TrackKind::Angle, {{0, 0}, {1, 90}}, true)}};
    AnimationClip win{"win", 1, false, {}};
    win.tracks.push_back(Track("", TrackKind::Y, {{0, 0}, {0.5f, 20}, {1, 0}}, true));
    win.tracks.push_back(Track("light", TrackKind::Alpha, {{0, 0}, {1, 1}}));
    win.tracks.push_back(Track("light", TrackKind::Shown, {{0, 1}, {0.25f, 0}, {0.5f, 1}}));
    return std::make_shared<AnimationSet>(AnimationSet{idle, win});
}

TEST_F(MotionTest, StatesPlayWhileShownAndRestartTheDefault) {
    Object* light = Object::Create("light", object);
    auto* image = light->Add<Image>(PictureRef());
    // Hidden before the animator is added, so that its first showing happens under the test's
    // control.
    object->SetActive(false);
    object->SetY(100);
    auto* animator = object->Add<Animator>(Clips());
    animator->Play("win");  // hidden: lost
    object->SetActive(true);
    EXPECT_EQ(animator->CurrentState(), "idle");
    Pass(0.5f);
    EXPECT_NEAR(light->Rotation().z, 45, 2);

    animator->Play("win");
    EXPECT_EQ(light->Rotation().z, 0);  // only the former state moved it
    EXPECT_EQ(image->Alpha(), 0);       // the first frame shows at once
    Pass(0.3f);
    // 0.3 seconds lies between the keys at 0.25, where the light goes out, and 0.5, where it comes
    // back.
    EXPECT_FALSE(light->IsActive());
    Pass(0.2f);
    // The track is relative: its peak of 20 at half time is added to the 100 where the object
    // stood.
    EXPECT_NEAR(object->Position().y, 120, 1);
    object->SetY(300);  // moved by the game meanwhile
    Pass(1);
    // The game's 300 becomes the new base for the relative track, whose last key adds 0. The
    // object neither returns to 100 nor ends 20 too low.
    EXPECT_EQ(object->Position().y, 300);
    EXPECT_EQ(image->Alpha(), 1);

    // Hiding an ancestor counts as hiding. When shown again, the animator starts over with its
    // default state.
    World::Get().Root()->SetActive(false);
    World::Get().Root()->SetActive(true);
    EXPECT_EQ(animator->CurrentState(), "idle");
    LogCapture log;
    animator->Play("lose");
    EXPECT_TRUE(log.Has("lose"));
}

TEST_F(MotionTest, AParentThatWakesMayAlreadyPlayItsChild) {
    struct Opener : Component {
        // Runs while the parent wakes, when the child may not have woken yet. The child's own
        // waking must then not replace win with the default state.
        void OnWake() override { Owner()->Find("child")->Get<Animator>()->Play("win"); }
    };
    object->SetActive(false);
    Object* child = Object::Create("child", object);
    Object::Create("light", child)->Add<Image>(PictureRef());
    auto* animator = child->Add<Animator>(Clips());
    object->Add<Opener>();
    object->SetActive(true);
    EXPECT_EQ(animator->CurrentState(), "win");
}

TEST_F(MotionTest, FiguresChangeClothesAndKeepWalking) {
    auto red = std::make_shared<Picture>(), blue = std::make_shared<Picture>();
    // Named after the target of the clips' tracks, so idle turns this limb and what hangs below
    // it.
    Object* hip = Object::Create("light", object);
    Object* top = Object::Create("top", hip);
    hip->Add<Image>(PictureRef());
    auto* shirt = top->Add<Image>(PictureRef());
    std::vector<SkeletonAttachment> clothes(2);
    clothes[0] = {"red", red};
    clothes[1] = {"blue", blue};
    clothes[1].color = Color::Hex(0x0000ff);
    top->Add<SkeletonSlot>(clothes, "red");
    auto* figure = object->Add<Skeleton>(Clips());
    EXPECT_EQ(shirt->GetPicture(), red);

    // At double speed, 0.25 seconds plays half of the clip, which is 45 of 90 degrees.
    figure->Play("idle", true, 2);
    Pass(0.25f);
    EXPECT_NEAR(hip->Rotation().z, 45, 4);
    // Asking for what already plays does not restart it, or the angle would be back at 0.
    figure->Play("idle", true, 2);  // goes on
    EXPECT_NEAR(hip->Rotation().z, 45, 4);
    EXPECT_TRUE(figure->SetAttachment("top", "blue"));
    EXPECT_EQ(shirt->GetPicture(), blue);
    EXPECT_EQ(shirt->GetColor(), Color::Hex(0x0000ff));
    LogCapture log;
    // An unknown piece and an unknown slot both return false and are named in the log, and the
    // shirt stays as it was.
    EXPECT_FALSE(figure->SetAttachment("top", "green"));
    EXPECT_FALSE(figure->SetAttachment("hat", "red"));
    EXPECT_TRUE(log.Has("green") && log.Has("hat"));
    figure->SetAttachment("top", "");
    EXPECT_EQ(shirt->GetPicture(), nullptr);
    // Brings back both the first clothes and the pose from before any clip.
    figure->Clear();
    EXPECT_EQ(shirt->GetPicture(), red);
    EXPECT_EQ(hip->Rotation().z, 0);
}

TEST_F(MotionTest, LimbsGoFromPoseToPoseWithoutAJump) {
    Object* light = Object::Create("light", object);
    light->Add<Image>(PictureRef());
    // The last argument is the time in seconds that a limb takes to get from one clip's pose to
    // the next.
    auto* figure = object->Add<Skeleton>(Clips(), 0.1f);
    figure->Play("win", false);
    EXPECT_EQ(light->Rotation().z, 0);
    figure->Play("idle", true);
    Pass(0.5f);
    const float before = light->Rotation().z;
    EXPECT_NEAR(before, 45, 2);

    figure->Clear();
    figure->Play("win", false);
    figure->Advance(0);
    // No time has passed since win began, so the limb must still stand where it was last seen,
    // even with Clear in between.
    EXPECT_FLOAT_EQ(light->Rotation().z, before);
    Pass(0.05f);
    // Half of the 0.1 seconds is over. Since win does not turn the light, it is on its way to 0
    // and about halfway there.
    EXPECT_NEAR(light->Rotation().z, before / 2, 8);
    Pass(0.1f);
    EXPECT_EQ(light->Rotation().z, 0);

    figure->Play("idle", true);
    object->SetActive(false);  // nobody sees the next change
    // While hidden there is nothing to blend from, so the new pose holds at once when the figure
    // is shown.
    figure->Play("win", false);
    object->SetActive(true);
    EXPECT_EQ(light->Rotation().z, 0);
}

// Keeps a routine waiting in turn for time and for a condition, so that resuming routines is part
// of the measured frame.
class Worker : public Behaviour {
  public:
    Routine Wait() {
        while (true) {
            co_await Seconds(0.05f);
            co_await Until([this] { return updates % 2 == 0; });
        }
    }
    int updates = 0;

  protected:
    void OnStart() override { StartRoutine(Wait()); }
    void OnUpdate(float) override {
        ++updates;
        // The parent is already active, so this changes nothing, and such a call must not allocate
        // either.
        Owner()->Parent()->SetActive(true);
    }
};

TEST_F(MotionTest, ASteadyFrameAllocatesNothing) {
    const auto clips = Clips();
    for (int i = 0; i < 50; ++i) {
        Object* unit = Object::Create("unit", object);
        Object::Create("light", unit)->Add<Image>(PictureRef());
        unit->Add<Worker>();
        unit->Add<Animator>(clips);
        // Both tweens last 10 seconds and outlive the 3 seconds measured, so none ends and no new
        // one starts.
        TweenScale(unit, 2, 10);
        TweenValue(unit, 0, 1, 10, [unit](float value) { unit->SetX(value); });
    }
    // A second to warm up, in which lists and buffers may still grow to their final size.
    Pass(1);
    const size_t before = AllocationCount();
    // Proves that allocations are being counted at all. With a counter stuck at 0 the comparison
    // below would pass unearned.
    ASSERT_GT(before, 0u);
    Pass(2);
    EXPECT_EQ(AllocationCount(), before);
}

}  // namespace
