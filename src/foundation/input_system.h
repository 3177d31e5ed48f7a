#pragma once

#include <memory>

#include "base/my_time.h"
#include "engine/callback.h"
#include "engine/math.h"

inline namespace INPUT_SYSTEM {

// Tells clicks from drags on the walkable maps, while the UI over them keeps its own touches. The map's
// controller sets the two listeners, calls Update each frame and forgets the instance when it goes.
class CInputSystem {
  public:
    static constexpr float CLICK_LIMIT = 10;         // pixels: a release nearer than this may be a click
    static constexpr float DRAG_CHECK_TIME = 0.25f;  // seconds: after this it is a drag

    enum DRAG_STATUS { DS_START, DS_MOVE, DS_END, DS_OVER };
    using OnClickEvent = Callback<bool, Vec2>;              // by touch?, where on the screen
    using OnDragEvent = Callback<DRAG_STATUS, Vec2, bool>;  // where, was a click

    static CInputSystem& GetInstance();
    static void ClearInstance();                                // also from inside a listener
    static bool IsListening() { return sInstance != nullptr; }  // a walkable map is there

    void SetClickListener(OnClickEvent listener) { mClickListener = std::move(listener); }
    void SetDragListener(OnDragEvent listener) { mDragListener = std::move(listener); }

    // Every press gives one DS_START, any number of moves, at most one click, and one DS_END.
    void Update();
    void ProcessTouchDown();  // starts a press from an element that takes it itself

  private:
    void LookForPress();
    void StartPress(Vec2 position, bool fromMouse, int finger);
    void FollowMouse();
    void FollowTouch();
    void EndPress(Vec2 release, Vec2 reported, bool mayClick);
    void Move(Vec2 position);
    void InvokeDragEvent(DRAG_STATUS status, Vec2 position, bool click);

    static std::shared_ptr<CInputSystem> sInstance;
    OnClickEvent mClickListener;
    OnDragEvent mDragListener;
    CMyTime mTimeCatch;
    Vec2 mStartPos, mLastPos;
    int mTouchFingerId = -1;
    bool mOnDown = false, mFromMouse = false, mOnDrag = false;
};

}  // namespace INPUT_SYSTEM
