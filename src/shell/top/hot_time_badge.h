#pragma once

#include <array>

#include "engine/text/text.h"

struct CShopHotTimeInfo;

// Shows a hot time: a picture and a tip for each of its three kinds, and a text with its time. The top bar
// shows the one that runs; the shop's items and offers show the one that comes with them.
class HotTimeBadge {
  public:
    using Names = std::array<const char*, 3>;  // Brimsel, big wins that pay twice, three times

    void Init(Object* badge, const char* time, const Names& pictures, const Names& tips);
    void Hide();
    void Show(bool isMultiplier, int bonus);
    void ShowOffer(const CShopHotTimeInfo* offer);  // none hides it
    void ShowTip(bool visible);                     // hidden when the badge is shown
    void SetTime(std::string_view time);

  private:
    static constexpr int kKinds = 3;

    Ref<Object> mBadge;
    Ref<Text> mTime;
    std::array<Ref<Object>, kKinds> mPictures, mTips;
    int mKind = 0;
};
