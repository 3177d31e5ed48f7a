/*
 * Keeps tweens in numbered slots and moves them on by the world's time. Begin takes a free slot
 * and appends it to the order; Step walks that order, Advance works out how far each tween has
 * come, and Write hands the value over. Ending a tween only clears its `alive` flag, and Release
 * gives the slot back after the walk.
 */
#include "engine/motion/tween_runner.h"

#include <algorithm>

#include "engine/component.h"
#include "engine/world.h"

namespace {

constexpr double kTolerance = 1e-4;  // so that half a second ends on the 30th frame

// A dead target is null and fails the cast, and so does an owner that is neither object nor
// component.
bool BelongsTo(const Referable* target, const Object* object) {
    if (target == object) return true;
    const auto* component = dynamic_cast<const Component*>(target);
    return component && component->Owner() == object;
}

}  // namespace

TweenRunner& TweenRunner::Get() {
    // Never deleted, so it can still be reached while other statics are destroyed at exit.
    static TweenRunner& runner = *new TweenRunner;
    return runner;
}

TweenRunner::Running& TweenRunner::Begin(const Referable* target, Values to, float seconds) {
    if (mFree.empty()) {
        mFree.push_back(static_cast<uint32_t>(mSlots.size()));
        mSlots.emplace_back();
    }
    const uint32_t slot = mFree.back();
    mFree.pop_back();
    mOrder.push_back(slot);

    Running& tween = mSlots[slot];
    // Carried over the reset below, which would set it to 0 and let old handles match a later
    // tween in this slot.
    const uint32_t generation = tween.generation + 1;
    tween = Running();
    tween.generation = generation;
    tween.target = const_cast<Referable*>(target);
    tween.to = to;
    tween.seconds = seconds;
    tween.startTime = World::Get().Time();
    tween.alive = true;
    return tween;
}

Tween TweenRunner::Start(Referable* target, Access access, Values to, float seconds) {
    if (!target) return {};
    const Running& tween = Begin(target, to, seconds);
    // Begin has just appended the slot, so the last of the order is this tween.
    mSlots[mOrder.back()].access = access;
    return {mOrder.back(), tween.generation};
}

Tween TweenRunner::Start(const Referable* owner, float from, float to, float seconds,
                         std::function<void(float)> step) {
    if (!owner) return {};
    Running& tween = Begin(owner, {to}, seconds);
    // No access is set, so Advance has no `read` to call and leaves this start value alone.
    tween.from = {from};
    tween.step = std::move(step);
    return {mOrder.back(), tween.generation};
}

TweenRunner::Running* TweenRunner::Find(const Tween& tween) {
    if (tween.mSlot >= mSlots.size()) return nullptr;
    Running& running = mSlots[tween.mSlot];
    return running.alive && running.generation == tween.mGeneration ? &running : nullptr;
}

void TweenRunner::Kill(const Object* target) {
    // Only marks them: Step may be walking this list when a callback gets here.
    for (uint32_t slot : mOrder)
        if (mSlots[slot].alive && BelongsTo(mSlots[slot].target.Get(), target)) mSlots[slot].alive = false;
}

// Callbacks may start and kill tweens: new ones have their first step in the next frame, and slots are only
// used again after the walk.
void TweenRunner::Step() {
    const double time = World::Get().Time();
    for (size_t i = 0, count = mOrder.size(); i < count; ++i) {
        Running& tween = mSlots[mOrder[i]];
        if (!tween.target) tween.alive = false;
        if (tween.alive && time >= tween.startTime - kTolerance) Advance(tween, time);
    }
    Release();
}

void TweenRunner::Advance(Running& tween, double time) {
    if (!tween.begun) {
        tween.begun = true;
        if (tween.access.read) tween.from = tween.access.read(*tween.target, tween.to);
    }
    const double elapsed = time - tween.startTime;
    // A length of zero ends here at its first step, so the division below never meets it.
    if (elapsed >= double(tween.seconds) - kTolerance) {
        Write(tween, 1);
        // Cleared before `done` fires, so the callback already finds the tween ended. If the step
        // killed it or destroyed the target, `done` is not called.
        const bool lives = std::exchange(tween.alive, false) && tween.target;  // its own step may end it
        if (!lives) return;
        return tween.done.Fire();
    }
    // The tolerance lets a tween begin slightly early, hence the clamp to 0.
    Write(tween, EaseAt(tween.ease, float(std::max(elapsed, 0.0) / tween.seconds)));
}

void TweenRunner::Write(Running& tween, float share) {
    Values values = tween.to;  // exactly, at the end
    // From 2 to 6 a share of 0.25 gives 3; a share above 1 goes past the end.
    for (size_t i = 0; share != 1 && i < values.size(); ++i)
        values[i] = tween.from[i] + (tween.to[i] - tween.from[i]) * share;
    if (tween.step)
        tween.step(values[0]);
    else
        tween.access.write(*tween.target, values);
}

void TweenRunner::Release() {
    std::erase_if(mOrder, [this](uint32_t slot) {
        Running& tween = mSlots[slot];
        if (tween.alive) return false;
        // Lets go of what the callbacks captured now, not when the slot is next used.
        tween.step = nullptr;
        tween.done = nullptr;
        mFree.push_back(slot);
        return true;
    });
}
