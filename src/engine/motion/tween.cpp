/*
 * Pairs each kind of property tween with the code that reads and writes its target, and passes the
 * starting, shaping and stopping on to the one TweenRunner. A start function packs its end value
 * into the first entries of a four-float array; the runner reads the start value once, at the
 * first step, and then writes a blend of both at each step. The returned handle holds only a slot
 * and a generation, so every setter looks the tween up again and does nothing once it has ended.
 */
#include "engine/motion/tween.h"

#include <cmath>

#include "engine/draw/canvas.h"
#include "engine/draw/drawable.h"
#include "engine/motion/tween_runner.h"

namespace {

using Values = TweenRunner::Values;

// Unchecked casts: an access built on them may only be started with an Object as its target.
const Object& AsObject(const Referable& target) {
    return static_cast<const Object&>(target);
}

Object& AsObject(Referable& target) {
    return static_cast<Object&>(target);
}

// Moves x and y only. The Vec2 overload keeps the z the object has at that moment, so the drawing
// order stays as it is.
constexpr TweenRunner::Access kPosition = {[](const Referable& target, const Values&) {
                                               const Vec3 at = AsObject(target).Position();
                                               return Values{at.x, at.y};
                                           },
                                           [](Referable& target, const Values& value) {
                                               AsObject(target).SetPosition(Vec2{value[0], value[1]});
                                           }};

// SetX takes y from the object at each write, so a tween of x and one of y can run on the same
// object together.
constexpr TweenRunner::Access kX = {
    [](const Referable& target, const Values&) { return Values{AsObject(target).Position().x}; },
    [](Referable& target, const Values& value) { AsObject(target).SetX(value[0]); }};

constexpr TweenRunner::Access kY = {
    [](const Referable& target, const Values&) { return Values{AsObject(target).Position().y}; },
    [](Referable& target, const Values& value) { AsObject(target).SetY(value[0]); }};

constexpr TweenRunner::Access kScale = {[](const Referable& target, const Values&) {
                                            const Vec2 scale = AsObject(target).Scale();
                                            return Values{scale.x, scale.y};
                                        },
                                        [](Referable& target, const Values& value) {
                                            AsObject(target).SetScale(Vec2{value[0], value[1]});
                                        }};

// The three angles are blended as plain numbers: from 350 to 10 about z runs back through 180, a
// turn of 340 degrees.
constexpr TweenRunner::Access kRotation = {[](const Referable& target, const Values&) {
                                               const Vec3 turned = AsObject(target).Rotation();
                                               return Values{turned.x, turned.y, turned.z};
                                           },
                                           [](Referable& target, const Values& value) {
                                               AsObject(target).SetRotation({value[0], value[1], value[2]});
                                           }};

// Starts from the equal angle that is nearest to the end, so that it ends at just the one asked.
constexpr TweenRunner::Access kAngle = {
    [](const Referable& target, const Values& to) {
        // The remainder lies within -180..180. From 350 to 10 the difference is -340, its
        // remainder 20, and the start becomes -10, which looks the same as 350 and leaves 20
        // degrees to turn. The writes go through SetAngle, which also sets the turns about x and y
        // to 0.
        return Values{to[0] - std::remainder(to[0] - AsObject(target).Rotation().z, 360.0f)};
    },
    [](Referable& target, const Values& value) { AsObject(target).SetAngle(value[0]); }};

// For everything that has an alpha of its own.
template <class T>
constexpr TweenRunner::Access kAlpha = {
    [](const Referable& target, const Values&) { return Values{static_cast<const T&>(target).Alpha()}; },
    [](Referable& target, const Values& value) { static_cast<T&>(target).SetAlpha(value[0]); }};

// Entries of `to` that a caller leaves out are zero; they are blended as well, but the accesses
// above write only their own.
Tween Start(Referable* target, const TweenRunner::Access& access, Values to, float seconds) {
    return TweenRunner::Get().Start(target, access, to, seconds);
}

}  // namespace

// Generations in use start at 1, so a default handle, with generation 0, finds nothing here.
Tween& Tween::SetEase(Ease ease) {
    if (auto* tween = TweenRunner::Get().Find(*this)) tween->ease = ease;
    return *this;
}

// Delays add up: 0.5 and then 0.25 start the tween 0.75 seconds late.
Tween& Tween::SetDelay(float seconds) {
    if (auto* tween = TweenRunner::Get().Find(*this)) tween->startTime += seconds;
    return *this;
}

// A later call replaces the callback of an earlier one.
Tween& Tween::OnDone(Callback<> callback) {
    if (auto* tween = TweenRunner::Get().Find(*this)) tween->done = std::move(callback);
    return *this;
}

// A tween still waiting for its delay counts as running. The target is checked too, since it may
// be gone before the next step clears the tween.
bool Tween::IsRunning() const {
    const auto* tween = TweenRunner::Get().Find(*this);
    return tween && tween->target;
}

Tween TweenPosition(Object* target, Vec2 to, float seconds) {
    return Start(target, kPosition, {to.x, to.y}, seconds);
}

Tween TweenX(Object* target, float to, float seconds) {
    return Start(target, kX, {to}, seconds);
}

Tween TweenY(Object* target, float to, float seconds) {
    return Start(target, kY, {to}, seconds);
}

Tween TweenScale(Object* target, float to, float seconds) {
    return TweenScale(target, Vec2{to, to}, seconds);
}

Tween TweenScale(Object* target, Vec2 to, float seconds) {
    return Start(target, kScale, {to.x, to.y}, seconds);
}

Tween TweenRotation(Object* target, Vec3 to, float seconds) {
    return Start(target, kRotation, {to.x, to.y, to.z}, seconds);
}

Tween TweenAngle(Object* target, float to, float seconds) {
    return Start(target, kAngle, {to}, seconds);
}

// The class given to kAlpha must be that of the parameter, because the access casts back to it
// unchecked.
Tween TweenAlpha(Drawable* target, float to, float seconds) {
    return Start(target, kAlpha<Drawable>, {to}, seconds);
}

Tween TweenAlpha(CanvasGroup* target, float to, float seconds) {
    return Start(target, kAlpha<CanvasGroup>, {to}, seconds);
}

// The owner is never written to; it only limits how long the tween lives. Without an owner nothing
// starts and `step` is never called.
Tween TweenValue(const Referable* owner, float from, float to, float seconds,
                 std::function<void(float)> step) {
    return TweenRunner::Get().Start(owner, from, to, seconds, std::move(step));
}

void KillTweens(const Object* target) {
    TweenRunner::Get().Kill(target);
}
