/*
 * Moves a map's view by following a drag, gliding to a neighbouring view or running to a place at
 * constant speed. Drag calls shift the view directly, while UpdateMove advances glides and runs;
 * mMoveMode tells which is active and returns to MOVE_NONE at rest. mCenter is the middle of the
 * view in design units. It keeps its old value during a glide, so Snap has to come before anything
 * that cuts the glide short or measures from mCenter.
 */
#include "lobby/scroll_map.h"

#include <algorithm>
#include <cmath>

#include "engine/screen.h"
#include "lobby/walker.h"

namespace {

constexpr float FAST_DRAG_TIME = 0.2f;   // a longer drag is no flick
constexpr float kFastDragShare = 0.04f;  // of the screen's width: a shorter one neither
constexpr float kGlideTime = 0.3f;
constexpr float kStartWalkShare = 0.9f;  // of a glide: then the avatar sets off
constexpr float kNearEnd = 2, kNearTarget = 1;

}  // namespace

void CScrollMap::InitMap() {
    mScaleRev = Screen::kDesignHeight / float(Screen::Height());
    mViewSize = mScaleRev * float(Screen::Width());
    // With a view of 1000 and a margin of 60, the avatar stays within 440 of the middle.
    mPlayerLimit = mViewSize / 2 - mShape.margin;
    mFastDrag = mScaleRev * float(Screen::Width()) * kFastDragShare;
    if (mNeedSetCenter) SetCenter(mShape.start + mViewSize / 2);
    mNeedSetCenter = false;
    if (mScene.IsHeld()) LimitMapPos();
    mMoveMode = MOVE_NONE;
    PullPlayerIntoView(mCenter);
    HaltPlayer();
}

void CScrollMap::HaltPlayer() const {
    CWalker* player = mScene.GetPlayer();
    if (!player) return;
    player->StopMove();
    player->PlayStanding();
}

void CScrollMap::SetStartPos(float x) {
    SetCenter(x);
    LimitMapPos();
    // The avatar gets the asked place, not the limited center, so near an end of the map it stands
    // off the middle.
    if (CWalker* player = mScene.GetPlayer()) player->SetPosX(x);
    PullPlayerIntoView(mCenter);
    mScene.CheckArrowButtonStatus();
}

Vec2 CScrollMap::ToView(Vec2 pixel) const {
    return {(pixel.x - float(Screen::Width()) * 0.5f) * mScaleRev,
            (pixel.y - float(Screen::Height() / 2)) * mScaleRev};
}

bool CScrollMap::IsAtStart() const {
    return std::abs(mCenter - mViewSize / 2 - mShape.start) < kNearEnd;
}

bool CScrollMap::IsAtEnd() const {
    return std::abs(mCenter + mViewSize / 2 - mShape.end) < kNearEnd;
}

void CScrollMap::SetCenter(float center) {
    mCenter = center;
    mScene.SetMapPos(center);
}

// When the view is wider than the map, the right end wins.
float CScrollMap::Clamp(float center) const {
    // On a map from 0 to 2000, a view of 800 keeps its center between 400 and 1600. A view of 2400
    // gets 800, which puts its right side at 2000.
    return std::min(std::max(center, mShape.start + mViewSize / 2), mShape.end - mViewSize / 2);
}

void CScrollMap::LimitMapPos() {
    if (Clamp(mCenter) != mCenter) SetCenter(Clamp(mCenter));
}

// Takes the center as a parameter because during a glide the visible one isn't in mCenter.
void CScrollMap::PullPlayerIntoView(float center) const {
    CWalker* player = mScene.GetPlayer();
    if (!player) return;
    float x = player->GetPosX();
    if (x < center - mPlayerLimit)
        player->SetPosX(center - mPlayerLimit);
    else if (x > center + mPlayerLimit)
        player->SetPosX(center + mPlayerLimit);
}

// Moves

void CScrollMap::UpdateMove(float seconds) {
    if (mMoveMode == MOVE_TARGET) StepRun(seconds);
    if (mMoveMode == MOVE_PAGE) StepGlide(seconds);
}

void CScrollMap::StepRun(float seconds) {
    float step = seconds * mMoveSpeed, rest = std::abs(mTargetPos - mCenter);
    if (step > rest) {
        // The last step is cut to what is left, so the view lands on the target instead of passing
        // it.
        step = rest;
        mMoveMode = MOVE_NONE;
    }
    SetCenter(mCenter + step * mMoveDirection);
    if (mScene.IsHeld()) LimitMapPos();
    // The mode is cleared before this call, since a scene may ignore the arrows while the view
    // still moves.
    if (mMoveMode == MOVE_NONE) EndMove();
}

void CScrollMap::StepGlide(float seconds) {
    mScrollTime += seconds;
    CWalker* player = mScene.GetPlayer();
    // Due after 0.27 of the 0.3 seconds. It is tested before the glide's end, so that one long
    // frame can't skip the walk.
    if (mPlayerStartMove && mScrollTime >= kGlideTime * kStartWalkShare) {
        mPlayerStartMove = false;
        if (player) player->SetMove(mTargetPos, MOVE_SPEED, 1);
    }
    if (mScrollTime < kGlideTime) {
        float center = GetGlidePos();
        mScene.SetMapPos(center);
        return PullPlayerIntoView(center);
    }
    mMoveMode = MOVE_NONE;
    SetCenter(mTargetPos);
    EndMove();
}

void CScrollMap::EndMove() {
    mScene.CheckArrowButtonStatus();
}

float CScrollMap::GetGlidePos() const {
    // A quarter of a sine wave starts fast and slows down: after half the time, about 71 percent
    // of the way is done.
    float share = std::sin(std::min(mScrollTime / kGlideTime, 1.0f) * 3.14159265f / 2);
    return mScrollStartPos + (mTargetPos - mScrollStartPos) * share;
}

void CScrollMap::Snap() {
    if (mMoveMode == MOVE_PAGE) SetCenter(GetGlidePos());
}

void CScrollMap::Stop() {
    mMoveMode = MOVE_NONE;
    if (CWalker* player = mScene.GetPlayer()) player->StopMove();
}

// The center is taken as given; RunTo limits it first. A running glide needs Snap before, as the
// direction is judged from mCenter.
void CScrollMap::RunView(float center, float speed) {
    mTargetPos = center;
    mMoveSpeed = speed;
    mMoveDirection = mCenter < center ? 1.0f : -1.0f;
    mMoveMode = MOVE_TARGET;
}

void CScrollMap::RunTo(float x, Pace pace) {
    RunView(Clamp(x), pace.speed);
    CWalker* player = mScene.GetPlayer();
    // The avatar heads for x itself, while the view stops at its limit.
    if (player && Contains(x)) player->SetMove(x, pace.speed, pace.timeScale);
}

void CScrollMap::MovePlayerToCenter() {
    CWalker* player = mScene.GetPlayer();
    if (!player) return;
    player->SetReservedAction(0);
    if (std::abs(player->GetPosX() - mCenter) >= kNearTarget) return player->SetMove(mCenter, MOVE_SPEED, 1);
    HaltPlayer();
}

// The finger

void CScrollMap::StartDrag(Vec2 pixel) {
    mScene.CheckArrowButtonStatus();
    // Snap must precede Stop, which clears the mode that Snap looks for; otherwise the view would
    // jump back to the glide's start.
    Snap();
    if (mMoveMode != MOVE_NONE) Stop();
    mDragTime.Catch();
    mMoveMode = MOVE_DRAG;
    mDragPos = mDragStartPos = pixel;
}

bool CScrollMap::MoveDrag(Vec2 pixel) {
    if (mMoveMode != MOVE_DRAG) return false;
    float way = std::trunc((pixel.x - mDragPos.x) * mScaleRev);
    if (way == 0) return false;  // small steps add up
    mDragPos = pixel;
    CWalker* player = mScene.GetPlayer();
    if (player) {
        player->StopMove();
        player->PlayingMoving(CWalker::WALKING);
    }

    float before = mCenter;
    SetCenter(mCenter - way);  // the map follows the finger
    LimitMapPos();
    // Counts what the view really moved. If the finger asks for 30 but the map's end allows 10,
    // the avatar shifts by 10 as well.
    float moved = std::trunc(mCenter - before);
    if (!player || moved == 0) return true;
    moved < 0 ? player->SetLeft() : player->SetRight();
    player->MovePosX(moved);  // keeps its place on the screen
    return true;
}

void CScrollMap::EndDrag(Vec2 pixel, bool click) {
    if (mMoveMode != MOVE_DRAG) return;
    mMoveMode = MOVE_NONE;
    CWalker* player = mScene.GetPlayer();
    if (click) {  // the press had stopped a walk, and the tap started no other
        if (player && !player->IsMoving()) player->PlayStanding();
        return mScene.CheckArrowButtonStatus();
    }
    if (player) player->StopMove();
    float way = std::trunc(pixel.x - mDragStartPos.x);
    bool flick = mDragTime.GetSecond() < FAST_DRAG_TIME && std::abs(way) >= mFastDrag;
    // A finger going right uncovers what lies left, hence -1. When Page refuses at an end, the
    // avatar walks to the middle as after a slow drag.
    if (flick && Page(way > 0 ? -1 : 1)) return;
    mScene.CheckArrowButtonStatus();
    MovePlayerToCenter();
}

bool CScrollMap::PageByArrow(int direction) {
    Snap();
    Stop();
    bool isPaging = Page(direction);
    CWalker* player = mScene.GetPlayer();
    if (player) isPaging ? player->SetReservedAction(0) : player->PlayStanding();
    return isPaging;
}

bool CScrollMap::Page(int direction) {
    // The last page may be shorter: from 1300 with a view of 800 and a limit of 1600, it glides
    // only 300.
    float target = Clamp(mCenter + float(direction) * mViewSize);
    if (std::abs(target - mCenter) < kNearTarget) return false;
    mMoveMode = MOVE_PAGE;
    mTargetPos = target;
    mScrollTime = 0;
    mScrollStartPos = mCenter;
    mPlayerStartMove = true;
    CWalker* player = mScene.GetPlayer();
    if (!player) return true;
    player->StopMove();
    // It only plays the walk for now, pulled along by the view's edge if needed; StepGlide orders
    // the real walk near the end.
    player->PlayingMoving(CWalker::WALKING);
    direction < 0 ? player->SetLeft() : player->SetRight();
    return true;
}
