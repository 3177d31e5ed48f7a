/*
 * Holds a value from 0 to 1 and keeps a handle at the matching point of its line. A finger's
 * position becomes a value in FollowFinger, and SetValue moves the handle and tells the listener,
 * but only if the value has changed.
 */
#include "engine/ui/slider.h"

#include <algorithm>

void Slider::SetValue(float value, bool tellListener) {
    value = std::clamp(value, 0.f, 1.f);
    if (value == mValue) return;
    mValue = value;
    PlaceHandle();
    if (tellListener) mListener(value);
}

void Slider::SetHandleSize(float share) {
    if (share == mHandle) return;
    mHandle = std::clamp(share, 0.f, 1.f);
    PlaceHandle();
}

void Slider::OnWake() {
    PlaceHandle();
}

void Slider::PlaceHandle() {
    Object* handle = Owner() ? Owner()->Find("Handle") : nullptr;
    if (!handle) return;
    Rect line = Owner()->LocalRect();
    Vec2 size = handle->Size();
    if (mHandle > 0) (mVertical ? size.y : size.x) = mHandle * (mVertical ? line.h : line.w);
    handle->SetSize(size);
    Vec2 anchor{line.x + line.w * handle->Anchor().x, line.y + line.h * handle->Anchor().y};
    // The handle's middle travels the line less the handle's length. On a line from 0 to 200 with
    // a handle of 50, value 0.5 puts it at 25 + 75 = 100.
    if (mVertical)
        handle->SetY(line.y + line.h - size.y / 2 - mValue * (line.h - size.y) - anchor.y);
    else
        handle->SetX(line.x + size.x / 2 + mValue * (line.w - size.x) - anchor.x);
}

void Slider::FollowFinger(const PointerEvent& event) {
    Object* handle = Owner()->Find("Handle");
    Rect line = Owner()->LocalRect();
    Vec2 at = Owner()->FromWorld(event.world), size = handle ? handle->Size() : Vec2();
    float way = mVertical ? line.h - size.y : line.w - size.x;
    // A handle that fills its line has nowhere to go.
    if (way <= 0) return;
    float done = mVertical ? line.y + line.h - size.y / 2 - at.y : at.x - line.x - size.x / 2;
    SetValue(done / way, true);
}

void Slider::OnPointerDown(const PointerEvent& event) {
    FollowFinger(event);
}
// Accepting the drag keeps it from a scroll view around the slider.
bool Slider::OnDragBegin(const PointerEvent&) {
    return true;
}
void Slider::OnDrag(const PointerEvent& event) {
    FollowFinger(event);
}
