#pragma once

#include "base/my_time.h"
#include "shell/lobby_mini_icon.h"
#include "shell/panel.h"
#include "shell/top/top_badges.h"
#include "shell/top/top_balance.h"
#include "shell/top/top_deal.h"
#include "shell/top/top_hot_time.h"
#include "shell/top/top_notice.h"
#include "shell/top/top_option.h"
#include "shell/top/top_vip_badge.h"

class CTopGift;
class CTopSetting;
class CTopVault;
class TopVaultIcon;

// The bar across the top of the main scene: credit, rubies, level, notices, timers, and the buttons that open
// everything else. It follows the player's balances by itself.
class CUITop : public PanelWith<> {
  public:
    void Open() override;
    void Reposition() override;

    // Where the player is now.
    void OnGameLobbyEntered(bool isVipLobby);
    void OnLoungeEntered();
    void OnGameStarted() { CloseMenus(); }
    void OnGameFinished();
    void OnGameBGClick() { CloseOthers(CLOSE_GIFT | CLOSE_OPTION); }
    void OnQuorrinCheckinShow();
    void CloseMenus() { CloseOthers(CLOSE_OWN); }  // gifts, settings, sound
    void ShowHomeButton(bool visible);
    void ShowSlotMenuHand();     // at most once, at the button of the title menu
    void OnClickGameListOpen();  // opens or closes the title menu

    // Hot times and deals.
    bool SetHotTimeInfo();  // one was started; false while its data isn't loaded
    void OnHotTimeInfoUpdated();
    void OnHotTimeInfoLoaded() { mDeal.Refresh(); }
    void OnHotTimeCoinOn();
    void OnHotTimeCoinOff();
    void OnSuperDealClosed() { mDeal.ShowHandOnce(); }

    Vec2 GetCoinPos() const;  // where coins fly to, in the game root's space
    void ShowCoinGetResult(bool visible, bool force) { mBalance.ShowCoinFlash(visible, force); }

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    // What a tap closes before it opens its own screen.
    enum CloseFirst {
        CLOSE_GIFT = 1,
        CLOSE_SETTING = 2,
        CLOSE_OPTION = 4,
        CLOSE_OWN = 7,
        CLOSE_GAME_LIST = 8,
        CLOSE_ACHIEVEMENT = 16
    };
    struct ButtonRow;
    static const ButtonRow kButtons[];

    void InitSounds();
    void InitButtons();
    void InitSetting();
    void InitVault();

    void EachSecond();
    void RefreshHotTime();
    void ShowGameMenuButton(bool visible);

    static bool ClearMiniGames();  // false when one refuses to close: the tap is then ignored
    void CloseOthers(int which);
    void OnClick(const ButtonRow& row);
    void OpenShop();
    void OpenSuperDeal();
    void ToggleGift();
    void ToggleAchievement();
    void ToggleOption();
    void OnClickVip();
    void OnVaultOver(bool over);
    void OnClickVault();
    static void OnClickTest();
    void OnClickHome();
    void GoHome();
    void OnClickSetting();

    TopBalance mBalance;
    TopBadges mBadges;
    TopDeal mDeal;
    TopNotice mNotice;
    TopVipBadge mVipBadge;
    TopOption mOption;
    CTopHotTime mHotTime;
    Ref<CTopGift> mGift;
    Ref<CTopSetting> mSetting;
    Ref<CTopVault> mVault;
    Ref<TopVaultIcon> mVaultIcon;
    Ref<Object> mBar, mHomeButton, mGameMenuOpen, mNewSlot, mNewSlotHand;
    CMyTime mSecond;
    float mNewSlotHandTime = 0;
    bool mFirstEnterLobby = true;
    bool mHotTimeEnabled = false;
    bool mNeedUpdateHotTime = true;
};
