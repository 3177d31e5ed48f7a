/*
 * Turns the screen positions of one pointer into calls on listeners. Press, Move and Release each
 * build an event, bring the hovered object up to date and only then deal with the press or the
 * drag, so a listener hears that it was entered before it hears of the press. Objects are held by
 * Ref between the calls, since a listener may destroy them.
 */
#include "engine/ui/pointer_dispatch.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/component.h"
#include "engine/draw/renderer.h"
#include "engine/screen.h"

namespace {

constexpr float kDragStart = 10;  // pixels on a screen of the design's height

using Step = void (PointerListener::*)(const PointerEvent&);

// Disabled components do not count, so an object whose listeners are all disabled lets the pointer
// through to its parent.
PointerListener* ListenerIn(const std::unique_ptr<Component>& component) {
    return component->IsEnabled() ? dynamic_cast<PointerListener*>(component.get()) : nullptr;
}

bool HasListener(const Object& object) {
    const auto& components = object.Components();
    return std::any_of(components.begin(), components.end(), ListenerIn);
}

// A step may destroy the object, or what comes after it on the same object.
void Tell(Ref<Object> object, Step step, const PointerEvent& event) {
    // Goes by index and checks object and size anew each round, as iterators would not survive
    // such a change.
    for (size_t i = 0; object && i < object->Components().size(); ++i)
        if (PointerListener* listener = ListenerIn(object->Components()[i])) (listener->*step)(event);
}

Object* ListenerAt(Vec2 world) {
    Object* object = Renderer::Get().ElementAt(world);
    while (object && !HasListener(*object))
        object = object->Parent();
    return object;
}

bool TakesDrag(Object* object, const PointerEvent& event) {
    bool taken = false;
    for (size_t i = 0; i < object->Components().size(); ++i)
        if (PointerListener* listener = ListenerIn(object->Components()[i]))
            taken |= listener->OnDragBegin(event);
    // No early exit above: each enabled listener is asked, even after one has accepted.
    return taken;
}

}  // namespace

PointerEvent PointerDispatch::EventAt(Vec2 screen) {
    PointerEvent event;
    event.screen = screen;
    event.world = Screen::ToWorld(screen);
    event.delta = screen - mLast;
    event.finger = mFinger;
    // Moves mLast on, so this is called once for each event.
    mLast = screen;
    return event;
}

void PointerDispatch::Hover(const PointerEvent& event) {
    Ref<Object> under = ListenerAt(event.world);
    if (under == mHovered) return;
    // mHovered is already the new object when the listeners are told.
    Ref<Object> left = std::exchange(mHovered, under);
    Tell(left, &PointerListener::OnPointerExit, event);
    Tell(under, &PointerListener::OnPointerEnter, event);
}

void PointerDispatch::Press(Vec2 screen) {
    // Makes the delta of the press zero, however far away the pointer was last seen.
    mLast = mPressedAt = screen;
    PointerEvent event = EventAt(screen);
    Hover(event);
    mDown = true;
    mWandered = false;
    mDragged = nullptr;
    // Relies on the Hover above, which has just found what is under the finger.
    mPressed = mHovered;
    Tell(mPressed, &PointerListener::OnPointerDown, event);
}

void PointerDispatch::Move(Vec2 screen) {
    // Compared before EventAt, which overwrites mLast.
    bool moved = !(screen == mLast);
    PointerEvent event = EventAt(screen);
    Hover(event);  // elements move under a finger that rests, too
    if (!mDown || !moved) return;
    if (!mWandered) BeginDrag(event);
    Tell(mDragged, &PointerListener::OnDrag, event);
}

// The nearest element upwards that wants the drag gets it. The press is over then, and gives no click.
void PointerDispatch::BeginDrag(const PointerEvent& event) {
    // A screen twice as high as the design needs 20 pixels, a lower one still 10.
    float start = kDragStart * std::max(1.f, float(Screen::Height()) / Screen::kDesignHeight);
    if ((event.screen - mPressedAt).Length() < start) return;
    // Set even if nobody takes the drag, so listeners are asked once for a press. The press then
    // stays as it was and can still end in a click.
    mWandered = true;
    PointerEvent begin = event;
    // The drag starts where the finger went down, not where it passed the threshold.
    begin.screen = mPressedAt;
    begin.world = Screen::ToWorld(mPressedAt);
    for (Object* object = mPressed.Get(); object; object = object->Parent()) {
        if (!TakesDrag(object, begin)) continue;
        mDragged = object;
        // Emptying mPressed keeps EndPress from sending a second OnPointerUp, and a click.
        Tell(std::exchange(mPressed, nullptr), &PointerListener::OnPointerUp, event);
        return;
    }
}

void PointerDispatch::Release(Vec2 screen) {
    PointerEvent event = EventAt(screen);
    Hover(event);
    EndPress(event, true);
}

void PointerDispatch::Cancel() {
    // The pressed object still gets its OnPointerUp, and a drag its end.
    EndPress(EventAt(mLast), false);
    Leave();
}

void PointerDispatch::EndPress(const PointerEvent& event, bool canClick) {
    if (!mDown) return;
    mDown = false;
    Ref<Object> pressed = std::exchange(mPressed, nullptr);
    Tell(pressed, &PointerListener::OnPointerUp, event);
    // Asked after OnPointerUp, which may have destroyed or hidden the object. The finger must also
    // be over the same object as at the press.
    if (canClick && pressed && pressed == mHovered && pressed->IsShown())
        Tell(pressed, &PointerListener::OnPointerClick, event);
    Tell(std::exchange(mDragged, nullptr), &PointerListener::OnDragEnd, event);
}

void PointerDispatch::Leave() {
    Tell(std::exchange(mHovered, nullptr), &PointerListener::OnPointerExit, EventAt(mLast));
}
