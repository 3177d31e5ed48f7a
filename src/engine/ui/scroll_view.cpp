/*
 * Moves a content object inside its view by finger, wheel, scroll bar or SetPlace. Nothing about
 * the position is stored: Spare and Offset measure it anew from the objects, and MoveBy alone
 * writes it. While a drag lasts, OnDrag moves the content and adds up the way, from which OnUpdate
 * derives a speed; after it Glide uses that speed up and pulls the content back from beyond its
 * ends.
 */
#include "engine/ui/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/drawable.h"

namespace {

constexpr float kWheelStep = 60;  // units
constexpr float kSlowing = 0.1f;  // what is left of the speed after a second
constexpr float kSpring = 12;     // the larger, the faster it is back at its end
constexpr float kStill = 8;       // units a second
constexpr float kStretch = 0.4f;  // of the finger's way, beyond the ends

Vec2 IntoSpaceOf(const Object& object, const PointerEvent& event) {
    return object.FromWorld(event.world) - object.FromWorld(event.world - event.delta);
}

// Back into the range that keeps the view filled; a smaller content stays where the layout put it.
float Inside(float offset, float spare) {
    // With a spare of 300 the range is 0 to 300, with -50 it is -50 to 0. The min and max keep the
    // bounds in the order that std::clamp demands.
    return std::clamp(offset, std::min(0.f, spare), std::max(0.f, spare));
}

}  // namespace

void ScrollView::OnWake() {
    mContent = Owner()->Find("Content");
    if (!mContent) mContent = Owner()->Find("Viewport/Content");
    if (!Owner()->Get<Drawable>()) Owner()->Add<TouchArea>();
    ShowPlace();
}

void ScrollView::SetScrollBar(ScrollBar* bar) {
    mBar = bar;
    if (!bar) return;
    // SetPlace ends in ShowPlace, which sets the bar's value without telling its listener, so the
    // two do not call each other in a circle.
    bar->SetListener(Callback<float>(this, [this](float value) {
        mSpeed = {};
        SetPlace(mVertical ? Vec2{Place().x, value} : Vec2{value, Place().y});
    }));
    ShowPlace();
}

Vec2 ScrollView::Spare() const {
    if (!mContent) return {};
    // The content's scale counts: 500 units at scale 2 in a view of 400 leave 600 to scroll. The
    // result is negative for a smaller content.
    Vec2 view = Owner()->Size(), content = mContent->Size(), scale = mContent->Scale();
    return {content.x * scale.x - view.x, content.y * scale.y - view.y};
}

Vec2 ScrollView::Offset() const {
    if (!mContent) return {};
    Rect view = Owner()->LocalRect(), content = mContent->LocalRect();
    // The content's upper left corner goes through world space into the view's, so that a viewport
    // in between is accounted for.
    Vec2 corner = Owner()->FromWorld(mContent->World().Apply({content.x, content.y + content.h}));
    return {view.x - corner.x, corner.y - view.y - view.h};
}

void ScrollView::MoveBy(Vec2 offset) {
    if (!mContent || offset == Vec2()) return;
    Vec3 at = mContent->Position();
    // Offsets grow to the left and up, hence the opposite signs.
    mContent->SetPosition(Vec2{at.x - offset.x, at.y + offset.y});
}

Vec2 ScrollView::Place() const {
    Vec2 spare = Spare(), offset = Offset();
    // A side with nothing to scroll is at 0, which also avoids dividing by zero.
    return {spare.x > 0 ? std::clamp(offset.x / spare.x, 0.f, 1.f) : 0,
            spare.y > 0 ? std::clamp(offset.y / spare.y, 0.f, 1.f) : 0};
}

void ScrollView::SetPlace(Vec2 place) {
    Vec2 spare = Spare(), offset = Offset();
    // The place is not clamped here. One outside 0..1 puts the content beyond its end, and Glide
    // brings it back.
    MoveBy({mHorizontal && spare.x > 0 ? place.x * spare.x - offset.x : 0,
            mVertical && spare.y > 0 ? place.y * spare.y - offset.y : 0});
    mSpeed = {};
    ShowPlace();
}

void ScrollView::Roll(float steps) {
    Vec2 place = Place(), spare = Spare();
    // A step is 60 units whatever the content's length: with a spare of 600 it changes the place
    // by 0.1. Positive steps go towards the top.
    if (mVertical && spare.y > 0)
        place.y -= steps * kWheelStep / spare.y;
    else if (mHorizontal && spare.x > 0)
        place.x -= steps * kWheelStep / spare.x;
    SetPlace({std::clamp(place.x, 0.f, 1.f), std::clamp(place.y, 0.f, 1.f)});
}

void ScrollView::OnPointerDown(const PointerEvent&) {
    // A touch stops the gliding.
    mSpeed = {};
}

bool ScrollView::OnDragBegin(const PointerEvent&) {
    mDragging = true;
    mSpeed = mMoved = {};
    return true;
}

void ScrollView::OnDrag(const PointerEvent& event) {
    Vec2 way = IntoSpaceOf(*Owner(), event), spare = Spare(), offset = Offset();
    Vec2 move{mHorizontal ? -way.x : 0, mVertical ? way.y : 0};
    // Beyond an end, or with nothing to scroll, 10 units of the finger move the content by 4.
    if (Inside(offset.x, spare.x) != offset.x || spare.x <= 0) move.x *= kStretch;
    if (Inside(offset.y, spare.y) != offset.y || spare.y <= 0) move.y *= kStretch;
    MoveBy(move);
    mMoved = mMoved + move;
}

void ScrollView::OnDragEnd(const PointerEvent&) {
    mDragging = false;
}

void ScrollView::OnUpdate(float seconds) {
    if (seconds <= 0) return;
    // The speed is 0.4 of the old and 0.6 of the new. A steady 10 units in frames of 0.02 seconds
    // gives 300, 420, 468 and so on towards 500. A finger that rests before it lets go brings it
    // down the same way.
    if (mDragging) {
        // A finger's way from frame to frame is uneven.
        mSpeed = mSpeed * 0.4f + mMoved * (0.6f / seconds);
        mMoved = {};
    } else {
        Glide(seconds);
    }
    ShowPlace();
}

void ScrollView::Glide(float seconds) {
    Vec2 spare = Spare(), offset = Offset();
    auto step = [&](float& speed, float at, float room) {
        float inside = Inside(at, room);
        // Beyond an end the speed is dropped and a share of the way back is made: at 60 frames a
        // second 12 / 60 = 0.2, so 100 units shrink to 80, then 64. The min keeps a long frame
        // from overshooting.
        if (std::abs(inside - at) > 0.5f) {
            speed = 0;
            return (inside - at) * std::min(1.f, kSpring * seconds);
        }
        // The power makes the slowing independent of the frame rate: 1000 units a second are 100 a
        // second later.
        speed = std::abs(speed) < kStill ? 0 : speed * std::pow(kSlowing, seconds);
        return speed * seconds;
    };
    Vec2 move;
    if (mHorizontal) move.x = step(mSpeed.x, offset.x, spare.x);
    if (mVertical) move.y = step(mSpeed.y, offset.y, spare.y);
    MoveBy(move);
}

void ScrollView::ShowPlace() {
    if (!mBar) return;
    Vec2 spare = Spare(), view = Owner()->Size();
    float room = mVertical ? spare.y : spare.x, seen = mVertical ? view.y : view.x;
    // The share of the content that is seen: a view of 400 with 1200 to spare gives 0.25. The
    // handle does not get shorter than 0.08 of the line.
    mBar->SetHandleSize(room > 0 && seen > 0 ? std::max(0.08f, seen / (seen + room)) : 1);
    mBar->SetValue(mVertical ? Place().y : Place().x);
}
