// Whatever callbacks do to the tree, everyone in it is told the truth, once and in order.
#include <gtest/gtest.h>

#include <random>

#include "engine/component.h"
#include "engine/motion/tween.h"
#include "engine/world.h"

namespace {

// Each change may call back into units that change the tree again. Without this bound the
// recursion could run on until the stack is full.
constexpr int kDeepest = 9;  // callbacks within callbacks

// All choices draw from this one generator, seeded anew per round, so a failing seed replays the
// same storm. Any additional draw shifts everything after it.
std::mt19937 sRandom;
// Objects are destroyed while still listed here, hence references and not plain pointers. The list
// is only emptied at the next seed.
std::vector<Ref<Object>> sObjects;
int sUnits = 0, sDepth = 0;

void ChangeSomething();

bool OneIn(unsigned times) {
    return sRandom() % times == 0;
}

void MaybeChangeSomething(unsigned oneIn) {
    if (sDepth == kDeepest || !OneIn(oneIn)) return;
    ++sDepth;
    ChangeSomething();
    --sDepth;
}

// Knows what it has been told, and may change the tree each time.
class Unit : public Behaviour {
  public:
    Unit() { ++sUnits; }
    ~Unit() override {
        // A unit may be deleted only after it was told of its destruction, and a seen one must
        // have been hidden before that.
        EXPECT_TRUE(mIsDestroyed && !mIsSeen);
        --sUnits;
    }
    bool IsSeen() const { return mIsSeen; }

  protected:
    void OnWake() override {
        // The exchange notes the new state and hands back the old one, so a second call fails. It
        // comes before the nested change, which may already bring this unit its next callback.
        EXPECT_FALSE(std::exchange(mIsAwake, true) || mIsDestroyed);
        MaybeChangeSomething(4);
    }
    void OnShow() override {
        EXPECT_TRUE(mIsAwake && !std::exchange(mIsSeen, true));
        MaybeChangeSomething(4);
    }
    void OnHide() override {
        EXPECT_TRUE(std::exchange(mIsSeen, false));
        MaybeChangeSomething(4);
    }
    void OnStart() override {
        EXPECT_TRUE(mIsSeen && !std::exchange(mIsStarted, true));
        StartRoutine(Wander());
    }
    void OnUpdate(float) override {
        EXPECT_TRUE(mIsStarted && mIsSeen && Owner()->IsShown());
        // Fails if the same unit is updated twice within one frame, for instance after being moved
        // in the tree.
        EXPECT_NE(std::exchange(mLastFrame, World::Get().Frame()), World::Get().Frame());
        MaybeChangeSomething(10);
    }
    void OnDestroy() override {
        EXPECT_FALSE(std::exchange(mIsDestroyed, true));
        MaybeChangeSomething(3);
    }

  private:
    Routine Wander() {
        while (!OneIn(5)) {
            EXPECT_FALSE(mIsDestroyed);
            MaybeChangeSomething(4);
            // Stops the routine from inside itself. It still runs on to the co_await and must not
            // be resumed from there.
            if (OneIn(10)) StopRoutines();
            co_await NextFrame();
        }
    }

    bool mIsAwake = false, mIsSeen = false, mIsStarted = false, mIsDestroyed = false;
    uint64_t mLastFrame = 0;
};

Object* Pick() {
    return sObjects.empty() ? nullptr : sObjects[sRandom() % sObjects.size()].Get();
}

void AddObject(Object* parent) {
    Object* object = Object::Create("object", parent);
    sObjects.emplace_back(object);
    if (OneIn(2)) object->Add<Unit>();
}

void ChangeSomething() {
    Object *one = Pick(), *other = Pick();
    // Of 14 outcomes three add an object, two destroy, two hide and three show. Showing outweighs
    // hiding so that enough of the tree stays awake.
    const unsigned choice = sRandom() % 14;
    if (!one || choice < 3) return AddObject(one);
    if (choice < 5) return one->Destroy();
    if (choice < 7) return one->SetActive(false);
    if (choice < 10) return one->SetActive(true);
    // Both were picked blindly, so other may be the object itself or sit below it, and SetParent
    // has to cope with that.
    if (choice == 10) return one->SetParent(other);
    if (choice == 11) return OneIn(2) ? one->MoveToFront() : one->MoveToBack();
    if (choice == 12) TweenX(one, 5, 0.03f).OnDone(other, [] { MaybeChangeSomething(2); });
    if (choice == 13 && OneIn(10)) World::Get().LoadScene("fresh");
}

void ExpectAllToldRight(const Object& object, bool isSeen) {
    // Worked out from the top down: one inactive ancestor hides everything below. The result is
    // held against what the unit was told through its callbacks.
    isSeen = isSeen && object.IsActive();
    if (object.IsDestroyed()) return;
    if (const Unit* unit = object.Get<Unit>()) {
        EXPECT_EQ(unit->IsSeen(), isSeen);
    }
    for (const Object* child : object.Children())
        ExpectAllToldRight(*child, isSeen);
}

TEST(StormTest, EveryoneIsToldTheTruth) {
    World& world = World::Get();
    world.AddScene("fresh", AddObject);
    // Ends after the first seed that fails, and the trace below puts its number into the message.
    for (unsigned seed = 1; seed <= 150 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        sRandom.seed(seed);
        sObjects.clear();
        for (int frame = 0; frame < 25; ++frame) {
            for (int i = 0; i < 12; ++i)
                ChangeSomething();
            world.Step(1 / 60.0f);
            ExpectAllToldRight(*world.Top(), true);
        }
        world.Clear();
        // Clearing the world must delete every unit, including those destroyed or hidden in the
        // middle of a callback.
        EXPECT_EQ(sUnits, 0);
    }
}

}  // namespace
