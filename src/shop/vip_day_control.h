#pragma once

#include <array>

#include "engine/object.h"

// The days that are left of the VIP plan, on the player's own card: three rolls of digits, each seen through
// a window at height 0. From the ruby tier on a mark for life stands in their place.
class CVipDayControl {
  public:
    void Init(const Object* gauge);

    void Show(bool visible);
    void ShowLifeTime(bool visible);
    void ResetPos();         // all show 0
    void SetDays(int days);  // they roll there; at most 999
    void Update(float seconds);

  private:
    struct Roll {
        std::array<Ref<Object>, 10> digits;
        Ref<Object> target;  // none while it stands still
    };
    static void StackAbove(Roll& roll);

    std::array<Roll, 3> mRolls;  // hundreds, tens, ones
    std::array<Ref<Object>, 7> mParts;
    Ref<Object> mLifeTime;
};
