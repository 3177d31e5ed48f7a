#pragma once

#include "titles/kit/slot_title_popup.h"
#include "titles/zorvel/bonus_wheel.h"

// Zorvel's pay table, its wheel, and the banners before the wheel and over five equal symbols.
class CZorvelPopup : public CSlotTitlePopup {
  public:
    CBonusWheel& Wheel() { return mWheel; }
    bool TakeGo() { return std::exchange(mOnGo, false); }  // whether the wheel's button was pressed

    void ShowFiveKind() { ShowBanner(mFiveKind); }
    void ShowWheelBonus() { ShowBanner(mWheelBonus); }
    void HideSpecialWin() { CUIUtil::Show(mPopup, false); }

  protected:
    void OnWake() override;

  private:
    void ShowBanner(const Ref<Object>& banner);

    CBonusWheel mWheel;
    bool mOnGo = false;
    Ref<Object> mPopup, mFiveKind, mWheelBonus;
};
