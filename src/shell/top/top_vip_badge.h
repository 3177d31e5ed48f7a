#pragma once

#include "engine/callback.h"
#include "engine/object.h"

// The VIP badge in the top bar: a face for each VIP level, with the player's level on it. It shrinks while it
// is pressed.
class TopVipBadge {
  public:
    void Init(const Referable* bar, Object* elements, Callback<> onClick);
    void Refresh();  // each second

  private:
    Ref<Object> mBadge;
    int mLastVipLevel = -1;
};
