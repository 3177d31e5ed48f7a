#pragma once

#include <functional>

#include "engine/callback.h"
#include "engine/math.h"
#include "engine/motion/ease.h"

class Object;
class Component;
class Drawable;
class CanvasGroup;

// A running tween. The start functions return it so that it can be shaped in one expression:
//
//     TweenScale(panel, 1, 0.3f).SetEase(Ease::OutBack).OnDone(this, [this] { Opened(); });
//
// The start value is the present one at the first step, or after the delay. Several may run on one target.
// They run and complete on hidden objects too, and die with their target.
class Tween {
  public:
    Tween() = default;
    Tween& SetEase(Ease ease);  // OutQuad when not set
    Tween& SetDelay(float seconds);
    Tween& OnDone(Callback<> callback);
    template <class F>
    Tween& OnDone(const Referable* owner, F function) {
        return OnDone(Callback<>(owner, std::move(function)));
    }
    bool IsRunning() const;

  private:
    friend class TweenRunner;
    Tween(uint32_t slot, uint32_t generation) : mSlot(slot), mGeneration(generation) {}
    uint32_t mSlot = 0;
    uint32_t mGeneration = 0;
};

Tween TweenPosition(Object* target, Vec2 to, float seconds);
Tween TweenX(Object* target, float to, float seconds);
Tween TweenY(Object* target, float to, float seconds);
Tween TweenScale(Object* target, float to, float seconds);
Tween TweenScale(Object* target, Vec2 to, float seconds);
// Turns by the whole difference to the given degrees, several turns included.
Tween TweenRotation(Object* target, Vec3 to, float seconds);
// Turns the shortest way.
Tween TweenAngle(Object* target, float to, float seconds);
Tween TweenAlpha(Drawable* target, float to, float seconds);
Tween TweenAlpha(CanvasGroup* target, float to, float seconds);
// Any other value: `step` gets it each frame.
Tween TweenValue(const Referable* owner, float from, float to, float seconds,
                 std::function<void(float)> step);

// Ends all tweens that run on the object or on one of its components. Values stay, and nothing is called.
void KillTweens(const Object* target);
