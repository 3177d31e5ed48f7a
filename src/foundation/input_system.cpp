/*
 * Follows one press at a time, from the mouse or from one finger, and reports it to the two
 * listeners. Update looks for a new press while none is on; otherwise it follows the one that
 * StartPress recorded, until EndPress clears mOnDown. Time held and distance from the start decide
 * whether the release is a click.
 */
#include "foundation/input_system.h"

#include <cmath>

#include "engine/ui/input.h"

std::shared_ptr<CInputSystem> CInputSystem::sInstance;

namespace {

const Touch* FindFinger(int finger) {
    for (auto& touch : Input::Get().Touches())
        if (touch.finger == finger) return &touch;
    return nullptr;
}

// Only the first touch counts, and only while its phase is Began; a finger added later starts
// nothing.
const Touch* NewTouch() {
    const auto& touches = Input::Get().Touches();
    return !touches.empty() && touches[0].phase == TouchPhase::Began ? &touches[0] : nullptr;
}

}  // namespace

CInputSystem& CInputSystem::GetInstance() {
    if (!sInstance) sInstance = std::make_shared<CInputSystem>();
    return *sInstance;
}

void CInputSystem::ClearInstance() {
    sInstance = nullptr;
}

void CInputSystem::Update() {
    const auto alive = sInstance;  // a listener may clear the instance
    if (!mOnDown) return LookForPress();
    // A press held for 0.25 seconds becomes a drag even if it never moved, so its release gives no
    // click.
    if (mTimeCatch.GetSecond() >= DRAG_CHECK_TIME) mOnDrag = true;
    if (mFromMouse)
        FollowMouse();
    else
        FollowTouch();
}

void CInputSystem::LookForPress() {
    const Input& input = Input::Get();
    if (!input.Touches().empty()) {
        const Touch* touch = NewTouch();
        if (touch && !input.IsPointerOverUi(touch->finger)) StartPress(touch->position, false, touch->finger);
    } else if (input.MouseDown() && !input.IsPointerOverUi()) {
        StartPress(input.MousePosition(), true, -1);
    }
}

// Leaves out the UI test of LookForPress, which the calling element under the finger would fail.
void CInputSystem::ProcessTouchDown() {
    const auto alive = sInstance;
    if (const Touch* touch = NewTouch()) StartPress(touch->position, false, touch->finger);
}

void CInputSystem::StartPress(Vec2 position, bool fromMouse, int finger) {
    mOnDown = true;
    mOnDrag = false;
    mFromMouse = fromMouse;
    mTouchFingerId = finger;
    mStartPos = mLastPos = position;
    mTimeCatch.Catch();
    InvokeDragEvent(DS_START, position, false);
}

void CInputSystem::FollowMouse() {
    const Input& input = Input::Get();
    const Vec2 position = input.MousePosition();
    if (!input.MouseHeld())
        EndPress(position, position, !input.IsPointerOverUi());
    else if (position != mLastPos)
        Move(position);
}

void CInputSystem::FollowTouch() {
    const Touch* touch = FindFinger(mTouchFingerId);
    // A finger that is gone without an end phase still has to close the press: it ends at the last
    // known place, without a click.
    if (!touch)
        EndPress(mLastPos, mLastPos, false);
    else if (touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled)
        EndPress(touch->position, mLastPos, true);
    else if (touch->phase == TouchPhase::Moved)
        Move(touch->position);
}

void CInputSystem::Move(Vec2 position) {
    mLastPos = position;
    InvokeDragEvent(DS_MOVE, position, false);
}

// The release point decides about the click, while the drag listener gets the reported one. From
// (100, 100), a quick release at (109, 95) is a click; one at (110, 100) is not, as the limit
// itself is excluded.
void CInputSystem::EndPress(Vec2 release, Vec2 reported, bool mayClick) {
    const Vec2 way = release - mStartPos;
    const bool isClick =
        mayClick && !mOnDrag && std::abs(way.x) < CLICK_LIMIT && std::abs(way.y) < CLICK_LIMIT;
    const bool fromTouch = !mFromMouse;
    // The press is over before the listeners run, so a failing one can't leave it open. fromTouch
    // is read earlier because mFromMouse is reset here too.
    mOnDown = mFromMouse = false;
    if (isClick) mClickListener(fromTouch, release);
    InvokeDragEvent(DS_END, reported, isClick);
}

void CInputSystem::InvokeDragEvent(DRAG_STATUS status, Vec2 position, bool click) {
    mDragListener(status, position, click);
}
