#pragma once

#include "engine/object.h"
#include "engine/ui/pointer.h"

// Carries one finger's moves (or the mouse's) to the elements under it. Input has one for each that is down.
class PointerDispatch {
  public:
    explicit PointerDispatch(int finger) : mFinger(finger) {}

    void Press(Vec2 screen);
    void Move(Vec2 screen);
    void Release(Vec2 screen);
    void Cancel();  // the finger is lost: no click
    void Leave();   // it no longer hovers over anything

    int Finger() const { return mFinger; }

  private:
    PointerEvent EventAt(Vec2 screen);
    void Hover(const PointerEvent& event);
    void BeginDrag(const PointerEvent& event);
    void EndPress(const PointerEvent& event, bool canClick);

    int mFinger;
    bool mDown = false;
    bool mWandered = false;  // far enough from the press to be a drag
    Vec2 mPressedAt, mLast;
    Ref<Object> mPressed, mHovered, mDragged;
};
