#pragma once

#include <string>

#include "engine/text/text.h"

// The VIP card has a face for each tier: its medal, the player's numbers, and on the own card what the tier
// brings.
class CVipInfoItem {
  public:
    CVipInfoItem(const Object* card, int vipLevel);

    void ShowInfo(bool visible, bool forFriend);
    void SetLevel(int level);
    void SetMedal(int count);
    void SetCoin(int64_t coin);
    void SetMaxBet(const std::string& maxBet);
    void SetName(const std::string& name, bool forFriend);

    static std::string GetCoinText(int64_t coin);  // 1.2 MILLION

  private:
    Ref<Object> mInfo;
    Ref<Text> mBetting, mLevel, mLevel2, mMedal, mCoin, mName;
};
