#pragma once

#include "base/my_time.h"
#include "engine/math.h"

class CWalker;

// The scrolling of a map that an avatar walks: it follows a finger, glides by a whole view after a flick or
// an arrow, and runs to a place. The avatar stays in the view meanwhile. Both maps have one; what a tap means
// is theirs.
class CScrollMap {
  public:
    enum MOVE_MODE { MOVE_NONE, MOVE_TARGET, MOVE_DRAG, MOVE_PAGE };
    static constexpr float MOVE_SPEED = 400;  // of a walk, design units per second
    // Seconds for which the way out ignores taps once it has taken an arrow's place, so that who taps the
    // arrow once too often doesn't leave.
    static constexpr float kEndArrowDelay = 0.4f;

    // How fast view and avatar go, and the avatar's animation with them.
    struct Pace {
        float speed, timeScale;
    };
    static constexpr Pace kWalk = {MOVE_SPEED, 1}, kRun = {2 * MOVE_SPEED, 2}, kHurry = {3 * MOVE_SPEED, 3};

    struct Shape {
        float start, end;  // of the map
        float margin;      // the avatar keeps this distance from the view's sides
    };
    class Scene {
      public:
        virtual void SetMapPos(float center) = 0;  // places the layers
        virtual CWalker* GetPlayer() const = 0;
        virtual void CheckArrowButtonStatus() = 0;    // the view has come to rest, or was taken up
        virtual bool IsHeld() const { return true; }  // the view stays within the map's ends

      protected:
        ~Scene() = default;
    };

    CScrollMap(Scene& scene, Shape shape) : mScene(scene), mShape(shape) {}

    void InitMap();  // for the present size of the screen; the first time it starts at the left end
    void SetStartPos(float x);
    void UpdateMove(float seconds);

    // Where a point of the screen lies, in design units from the middle of the view.
    Vec2 ToView(Vec2 pixel) const;
    float GetCenter() const { return mCenter; }
    MOVE_MODE GetMoveMode() const { return mMoveMode; }
    bool IsAtStart() const;
    bool IsAtEnd() const;
    bool Contains(float x) const { return x > mShape.start && x < mShape.end; }
    float Clamp(float center) const;  // so that the view stays on the map

    void Snap();  // fixes the view where a glide is at this moment
    void Stop();  // ends whatever moves the view, and the avatar's walk
    // The view runs there, and so does the avatar unless the place is beyond the ends.
    void RunTo(float x, Pace pace);
    void RunView(float center, float speed);
    void MovePlayerToCenter();
    void PullPlayerIntoView(float center) const;

    void StartDrag(Vec2 pixel);
    bool MoveDrag(Vec2 pixel);  // true when the finger has moved by a whole unit
    void EndDrag(Vec2 pixel, bool click);
    // One view to the left (-1) or right (+1). False when the view is at that end already.
    bool Page(int direction);
    bool PageByArrow(int direction);  // calls off what the avatar had planned

  private:
    void SetCenter(float center);
    void LimitMapPos();
    void HaltPlayer() const;
    float GetGlidePos() const;
    void StepGlide(float seconds);
    void StepRun(float seconds);
    void EndMove();

    Scene& mScene;
    Shape mShape;
    float mScaleRev = 1;  // design units for a pixel
    float mViewSize = 0, mPlayerLimit = 0, mFastDrag = 0;
    float mCenter = 0;
    float mTargetPos = 0, mMoveSpeed = 0, mMoveDirection = 1;
    float mScrollTime = 0, mScrollStartPos = 0;
    Vec2 mDragPos, mDragStartPos;
    CMyTime mDragTime;
    MOVE_MODE mMoveMode = MOVE_NONE;
    bool mPlayerStartMove = false;
    bool mNeedSetCenter = true;
};
