#pragma once

#include "engine/text/text.h"

// The time bonus in the coin shop: its coins and a button that collects them, or the time until they come.
class ShopTimeBonus {
  public:
    void Init(Component* shop, Object* field);
    void Refresh();  // asks the server first when it hasn't told yet
    void Update(float seconds);

  private:
    void OnClickCollect();
    void ShowState();

    Component* mShop = nullptr;
    Ref<Text> mTimeBonus;
    Ref<Object> mCollect;
    bool mIsCounting = false;
    float mCheckTime = 0;
};
