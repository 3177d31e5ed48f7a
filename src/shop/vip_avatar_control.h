#pragma once

#include <array>

#include "engine/text/text.h"
#include "shell/spinner.h"
#include "shop/vip_avatar.h"

class CVIPUI;

// The outfitter inside the player's own VIP card: man or woman, what the avatar wears, and the three costumes
// that cost rubies.
class CVipAvatarControl : public Behaviour {
  public:
    explicit CVipAvatarControl(CVIPUI* ui) : mVipUI(ui) {}

    void Open();
    void Close();
    void Clear();  // a late answer reaches nobody
    bool CheckPurchase() const { return mWaitBuy; }

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    // A button with its marks. Only costumes that cost something have the last three.
    struct Costume {
        Ref<Object> button, check, wear, ruby, price, eye;
    };
    struct Look {
        int avatarCode;
        int rubies;  // for what is not owned yet
    };
    Look GetLook() const;
    bool IsOwned(size_t costume) const;
    bool IsChosen(size_t costume) const;

    void TakeProfile();
    void RefreshAvatar();
    void RefreshBuyBtn();
    void OnClickGender(bool woman);
    void OnClickCostume(size_t costume);
    void OnClickConfirm();
    void OnClickBuy();
    void OnBuyConfirm(bool yes);
    void SendAvatar(int requestType, int avatarCode, void (CVipAvatarControl::*then)());
    void OnChanged();
    void OnBought();

    Ref<CVIPUI> mVipUI;
    Ref<CVipAvatar> mAvatar;
    std::array<Costume, 6> mCostumes;
    Ref<Object> mConfirmBtn, mBuyBtn;
    Ref<Text> mRubyCount;
    CAvatarSkin mSkin;  // This is what the player has chosen.
    int64_t mLastRubyCount = -1;
    bool mWaitBuy = false;
    Spinner mSpinner{UI_CODE_VIP_AVATAR};
};
