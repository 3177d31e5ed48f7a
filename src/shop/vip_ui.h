#pragma once

#include <vector>

#include "engine/draw/image.h"
#include "net/vip_result.h"
#include "shell/panel_types.h"
#include "shop/vip_avatar_control.h"
#include "shop/vip_day_control.h"
#include "shop/vip_info_item.h"

// The VIP card of one player. The player's own also shows the way to the next tier and the days of the VIP
// plan, and leads to the benefits, the plans and the outfitter.
class CVIPUI : public VipPanel {
  public:
    CVIPUI();
    void Open(bool myInfo, const CLoadVipResult& card) override;
    void OpenPrevious() override { Open(mMyInfo, CLoadVipResult(mCard)); }
    void Close() override;

    // By the outfitter.
    void OnAvatarWindowClosed(bool changed);
    void OnAvatarChanged();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void ShowMyCard();
    void ShowFriendCard();
    void ShowInfo(int vipLevel);
    void ShowGauge(int vipLevel);
    void DressAvatar();
    Routine PlayVipDays();
    void OnClickClose();
    void OnClickSeeAll();
    void OnClickGetVip();
    void OnClickOutfitter();

    bool mMyInfo = false;
    CLoadVipResult mCard;
    std::vector<CVipInfoItem> mInfoItems;  // by tier
    Ref<CVipAvatar> mAvatar;
    Ref<CVipAvatarControl> mAvatarControl;
    CVipDayControl mVipDays;
    Ref<Image> mGage;
    Ref<Text> mVipExp, mAddDays;
    int mOldVipDays = -1;  // as last shown
};
