#pragma once

#include "engine/object.h"

// How high and how near the lounge is seen: its lower floor, its upper floor, or the bonus slot close by. A
// change takes half a second.
class LoungeCamera {
  public:
    enum LOUNGE_POS { LS_NONE, LS_DOWN, LS_UP, LS_AMBRELO };

    void StartTo(LOUNGE_POS floor);  // not while it is changing
    bool Update(float seconds);      // true when it has just arrived
    void Apply(Object* map) const;

    LOUNGE_POS GetFloor() const { return mFloor; }  // where it is or goes
    bool IsChanging() const { return mIsChanging; }
    float GetOffset() const { return mNow.offset; }
    float GetScale() const { return mNow.scale; }
    float GetHeight() const { return mNow.height; }  // of the avatar over the lower floor

  private:
    struct View {
        float offset, scale, height;
    };
    static View ViewOf(LOUNGE_POS floor);

    LOUNGE_POS mFloor = LS_DOWN;
    View mStart = ViewOf(LS_DOWN), mNow = mStart;
    float mScaleTime = 0;
    bool mIsChanging = false;
};
