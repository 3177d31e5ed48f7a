#pragma once

#include "shell/lobby_arrows.h"
#include "shell/main_loading_control.h"
#include "shell/panel_table.h"
#include "shell/ui_boxes.h"
#include "shell/ui_roots.h"
#include "slot/bigwin_mode.h"

class CCommonBigwin;
class CLoginSelect;
class CTivanneCoin;

inline namespace GAME_UI {

// The hub of the main scene: whoever wants a panel, a box, the spinner or an arrow asks here. The scene's
// controller fills it in when it wakes and clears it when the scene ends.
//
// Panels are opened by the operations below, which know what is special about each. For everything else ask
// the panel's own place, which also works while there is no such panel:
//
//     hub.panels.shop.Close();   .Delete()   .IsVisible()   .Get()
class CUIManager : public UIRoots, public UIBoxes, public LobbyArrows {
  public:
    static CUIManager& GetInstance();
    void Clear();
    void Reposition();  // the screen has another size

    PanelTable panels;

    // The maps, behind the main loading screen when they are prepared.
    void PrepareVipLounge() { OpenVipLounge(true); }
    void PrepareLobby(bool needCreditUpdate) { OpenLobby(true, needCreditUpdate); }
    void PrepareVipLobby(bool needCreditUpdate) { OpenVipLobby(true, needCreditUpdate); }
    void OpenVipLounge(bool showLoading);
    void OpenLobby(bool showLoading, bool needCreditUpdate);
    void OpenVipLobby(bool showLoading, bool needCreditUpdate);
    WalkMap* GetMap() const;  // the one that stands, or none
    LoungeMap* GetVipLoungeInstance() const { return panels.lounge.Get(); }
    LobbyMap* GetLobbyInstance() const { return panels.lobby.Get(); }
    LobbyMap* GetVipLobbyInstance() const { return panels.vipLobby.Get(); }

    void InitMainLoading();
    void OpenMainLoading(CMainLoadingControl::LOADING_MODE mode, CAssetInfo* asset, bool needCreditUpdate);
    void SetLoadingDone();  // a lobby has set itself up
    void CloseLoading();
    bool IsMainLoadingShown() const;

    void OpenTop();
    CUITop* GetTopUI() const;
    void CloseMenus();        // of the bar, which lie over whatever opens beside them
    Vec2 GetCoinPos() const;  // where coins fly to; the zero vector without a top bar
    void ShowCoinGetResult(bool visible);
    void OnGameBgClick();  // a tap on a map's background

    // Progress and company.
    void OpenAchievementPopup() { panels.achievement.Open(); }
    void OpenAchievementMini() { panels.achievementMini.Open(); }
    bool CloseAchievement();  // both; true when one was open
    void OpenMission(bool openTask);
    void OpenTournament() { panels.tournament.Open(); }
    void OpenRanking() { panels.ranking.Open(); }
    void OpenFriend() { panels.friends.Open(); }
    void OpenMail() { panels.mail.Open(); }
    void OnMailContentUpdated();
    void OpenLevelUp(int level);
    void OpenHotTimeReward(int gameCode, int64_t totalBet, int64_t reward, float bonusScale);
    void OpenGameListMenu() { panels.gameList.Open(); }

    // Shop and VIP.
    void OpenShop(const std::string& location) { panels.shop.Open(location); }
    void OpenSuperDeal(const std::string& location) { panels.superDeal.Open(location); }
    void OpenStarterPack(int packageType);  // 0 starter pack, 1 value pack
    void OpenVault() { panels.vault.Open(); }
    void OpenVaultUpgrade() { panels.vaultUpgrade.Open(); }
    void OpenMyVip();
    void OpenPlayerVip(int64_t gameKey);
    void OpenPreviousVip();
    void OpenVipBenefit() { panels.vipBenefit.Open(); }
    void OpenVipPlan(bool fromVipUI) { panels.vipPlan.Open(fromVipUI); }
    void OpenVipOnly();  // a box that leads to the pass
    void OpenVipLevelUp(int level) { panels.vipLevelUp.Open(level); }

    // Rewards and mini-games.
    void OpenWheel(bool bonusSpin);
    void OpenVipWheel(bool bonusSpin);
    void OnWheelOpened(bool visible);
    void OpenCheckin(bool autoPopup, bool vipMode);
    void OnCheckinClosed();
    void OpenCocktail(bool fromVip, OnRequestResult7 callback) { panels.cocktail.Open(fromVip, callback); }
    void OpenLotto() { panels.lotto.Open(); }
    void OpenBoardGame();
    void OpenPlanetGame(bool bonusGame) { panels.planetGame.Open(bonusGame); }
    void OnPlanetGameDestroyed();
    void OpenQuorrin(bool twoXQuorrin);
    void OpenTivanneBonus(int64_t bonusMailIdx) { panels.tivanneBonus.Open(bonusMailIdx); }
    CTivanneCoin* OpenTivanneCoin();  // none when the app lacks its layout

    // Notices and help.
    void OpenWelcome() { panels.welcome.Open(); }
    void OpenSupport(bool supportDirect) { panels.support.Open(supportDirect); }
    void OpenLumoStop() { panels.lumoStop.Open(); }
    void SetLoginSelect(CLoginSelect* loginSelect);  // by itself, when it wakes
    void OpenLoginSelect();

    // What comes with the app: the overlay of a game's big wins, and the banner of the others'.
    void PrepareCommonBigwinPopup();
    void DeleteCommonPopup();
    // Without an overlay both answer at once.
    void OpenBigwin(BIGWIN_MODE mode, int64_t credit, bool showPellomar, OnRequestResult5 callback);
    void OpenFreespin(bool more, int count, OnRequestResult5 callback);
    void RefreshShareStatusForBigwin();
    void OpenBigwinCong();
    void RegisterBigwinFeed(std::function<BigwinFeed*(Object*)> make) { mMakeBigwinFeed = std::move(make); }
    void OnBigwin(int gameCode, int64_t totalBet, int64_t totalWin);
    void SetBigwinCongLayer();

    // What happens in the scene, passed on to whom it concerns.
    void OnGameStarted();
    void OnGameFinished();
    void OnGameListMenuStartShow();
    void OnGameListMenuShow() {}
    void OnGameListMenuHide();
    void OnAvatarChanged();
    void OnCreditChanged();
    // A mission was left for another panel: it opens again when that panel closes.
    void SetNeedMissionOpen(bool set) { mNeedMissionOpen = set; }
    void OnUIClosed(UiCode uiCode);

  private:
    CUIManager() = default;
    template <class Map>
    void OpenMap(PanelSlot<Map>& map, CMainLoadingControl::LOADING_MODE mode, bool showLoading,
                 bool needCreditUpdate);

    Ref<CMainLoadingControl> mMainLoading;
    Ref<CLoginSelect> mLoginSelect;
    Ref<CTivanneCoin> mTivanneCoin;
    Ref<BigwinFeed> mBigwinCong;
    Ref<CCommonBigwin> mCommonBigwin;
    std::function<BigwinFeed*(Object*)> mMakeBigwinFeed;
    bool mNeedMissionOpen = false;
};

}  // namespace GAME_UI

inline CUIManager& Hub() {
    return CUIManager::GetInstance();
}
