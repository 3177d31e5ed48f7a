#pragma once

#include "engine/text/text.h"

// The buy button, or while a super deal runs the smaller one beside the deal's button and its countdown.
class TopDeal {
  public:
    void Init(Object* elements);
    void Refresh();
    void EachSecond();
    void Update(float seconds);
    void ShowHandOnce();  // points at the deal's button for a moment

  private:
    Ref<Object> mBuyButton, mBuyButtonSmall, mDealButton, mHand;
    Ref<Text> mTime;
    bool mDealOn = false;
    bool mNeedHand = true;
    float mHandTime = 0;
};
