#pragma once

#include "engine/object.h"
#include "lobby/floor_feature.h"

// The large wheel that turns in the VIP lobby. A tap opens the one that can be won on.
class CVipLobbyWheel : public FloorFeature {
  public:
    explicit CVipLobbyWheel(const Object* root);
    void Update(float seconds) override;
    void OnButtonClick(int buttonId) override;

  private:
    Ref<Object> mVipWheel, mVipWheelMulti;
    float mWheelAngle = 0;
};
