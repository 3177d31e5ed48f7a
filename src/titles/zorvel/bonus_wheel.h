#pragma once

#include <array>

#include "engine/callback.h"
#include "foundation/ui_util.h"

// The wheel of Zorvel: a car starts, and its tyre turns until it stops at what the server has paid. The
// machine calls its steps in this order and times them.
class CBonusWheel {
  public:
    static constexpr float kTurnTime = 6;

    void Init(Object* root, Callback<> onGo);
    void Open();  // with its button
    void Go();
    void StartCar();
    void Turn(int bonusScore);
    void ShowPrize();
    void Close() { CUIUtil::Show(mBonusWheel, false); }

  private:
    static constexpr size_t kPlaces = 20;

    Ref<Object> mBonusWheel, mWheel, mStart, mSpark, mWoman, mArrow, mGoButton;
    std::array<Ref<Object>, kPlaces> mItems;
    size_t mPrize = kPlaces;  // where it stops; none when no place has that number
    float mAngle = 0;         // Where the disc stopped last, within one turn.
};
