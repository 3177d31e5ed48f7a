/*
 * Turns a finger on the drawn joystick into one of four directions or none. Pressing and dragging
 * pass through Follow, letting go passes through Release, and both end in SetDirection, which
 * stores the direction and shows the matching picture. The play field switches the stick on and
 * off with Enable.
 */
#include "events/planet_joystick.h"

#include "foundation/ui_util.h"

namespace {

// In the machine's space; nothing moves while the finger is in the middle.
constexpr Rect kBox{-505, 253, 295, 264}, kMiddle{-403, 373, 98, 69};
constexpr const char* kPictures[] = {"idle", "left", "right", "back", "front"};

}  // namespace

void CPlanetJoystick::Enable(bool on) {
    mIsEnabled = on;
    // Releasing in both cases clears mIsHeld, so a drag that goes on after the stick is disabled
    // no longer steers.
    Release();
    CUIUtil::Show(mMachine.Get(), "Center_bg/stick2", on);
}

void CPlanetJoystick::Release() {
    mIsHeld = mIsDragged = false;
    SetDirection({}, "idle");
    CUIUtil::Show(mMachine.Get(), "Center_bg/stick2/hold", true);
    CUIUtil::Show(mMachine.Get(), "Center_bg/stick2/tilt", false);
}

void CPlanetJoystick::OnPointerDown(const PointerEvent& event) {
    if (!mIsEnabled || mIsHeld || !mMachine || !kBox.Contains(mMachine->FromWorld(event.world))) return;
    mIsHeld = true;
    CUIUtil::Show(mMachine.Get(), "Center_bg/stick2/hold", false);
    CUIUtil::Show(mMachine.Get(), "Center_bg/stick2/tilt", true);
    Follow(event);
}

// A press that becomes a drag is over, but the finger still holds the stick.
void CPlanetJoystick::OnPointerUp(const PointerEvent&) {
    if (mIsHeld && !mIsDragged) Release();
}

bool CPlanetJoystick::OnDragBegin(const PointerEvent&) {
    return mIsDragged = mIsHeld;
}

void CPlanetJoystick::OnDrag(const PointerEvent& event) {
    if (mIsHeld) Follow(event);
}

void CPlanetJoystick::OnDragEnd(const PointerEvent&) {
    if (mIsHeld) Release();
}

void CPlanetJoystick::Follow(const PointerEvent& event) {
    if (!mMachine) return;
    const Vec2 finger = mMachine->FromWorld(event.world);
    // Outside the box the last direction stays in force until the finger returns or lets go.
    if (!kBox.Contains(finger)) return;
    // Sideways is tested first: (-450, 480) lies both left of and above the middle and counts as
    // left, while (-350, 460) is only above it and gives back.
    if (finger.x < kMiddle.x) return SetDirection({-1, 0}, "left");
    if (finger.x > kMiddle.x + kMiddle.w) return SetDirection({1, 0}, "right");
    if (finger.y > kMiddle.y + kMiddle.h) return SetDirection({0, 1}, "back");
    if (finger.y < kMiddle.y) return SetDirection({0, -1}, "front");
    SetDirection({}, "idle");
}

void CPlanetJoystick::SetDirection(Vec2 direction, const char* picture) {
    mDirection = direction;
    const Object* stick = CUIUtil::FindChild(mMachine.Get(), "Center_bg/stick");
    for (const char* name : kPictures)
        CUIUtil::Show(stick, name, name == std::string_view(picture));
}
