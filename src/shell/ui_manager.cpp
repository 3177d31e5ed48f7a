/*
 * Gives the rest of the game one place to open, close and notify the main scene's panels, loading
 * screen and big win overlays. Most calls go to a slot in panels, which is asked for its panel
 * each time, since it may hold none. Notices to absent panels are dropped, whereas big win
 * requests without an overlay still answer their callback. Overlays made here from templates are
 * kept in references and reused; Clear drops those references together with the panels, boxes and
 * arrows. InitMainLoading and PrepareCommonBigwinPopup have to run before the screens they create
 * can appear.
 */
#include "shell/ui_manager.h"

#include "base/log.h"
#include "base/string_id.h"
#include "engine/bundles/resources.h"
#include "foundation/call_safely.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/game_configure_manager.h"
#include "net/new_vip_system.h"
#include "net/user_data.h"
#include "shell/popups/level_up_popup.h"
#include "shell/popups/login_select.h"
#include "shell/popups/tivanne_coin.h"
#include "shell/scene/game_manager.h"
#include "shell/spinner.h"
#include "shell/top/ui_top.h"
#include "slot/common_bigwin.h"

CUIManager& CUIManager::GetInstance() {
    static CUIManager instance;
    return instance;
}

// The members below are only set to null here, not deleted. A new member that refers to a scene
// object needs a line here too, or it would carry over into the next scene.
void CUIManager::Clear() {
    ClearRoots();
    ClearBoxes();
    ClearArrows();
    ForEachPanel([](PanelSlotBase& panel) { panel.Forget(); });
    mMainLoading = nullptr;
    mLoginSelect = nullptr;
    mTivanneCoin = nullptr;
    mBigwinCong = nullptr;
    mCommonBigwin = nullptr;
}

void CUIManager::Reposition() {
    ForEachPanel([](PanelSlotBase& panel) { panel.Reposition(); });
    if (mBigwinCong) mBigwinCong->Reposition();
    ResetArrowPos();
}

// Maps

void CUIManager::OpenVipLounge(bool showLoading) {
    OpenMap(panels.lounge, CMainLoadingControl::MODE_VIP_LOUNGE, showLoading, false);
}

void CUIManager::OpenLobby(bool showLoading, bool needCreditUpdate) {
    OpenMap(panels.lobby, CMainLoadingControl::MODE_LOBBY, showLoading, needCreditUpdate);
}

void CUIManager::OpenVipLobby(bool showLoading, bool needCreditUpdate) {
    OpenMap(panels.vipLobby, CMainLoadingControl::MODE_VIP_LOBBY, showLoading, needCreditUpdate);
}

template <class Map>
void CUIManager::OpenMap(PanelSlot<Map>& map, CMainLoadingControl::LOADING_MODE mode, bool showLoading,
                         bool needCreditUpdate) {
    // The listener is set before Open, so a load that Open starts already finds it. It is replaced
    // on every call because it holds this call's showLoading and needCreditUpdate.
    map.SetLoadingListener([this, mode, showLoading, needCreditUpdate](CAssetInfo* asset) {
        if (showLoading) OpenMainLoading(mode, asset, needCreditUpdate);
    });
    map.Open();
}

// Returns the first map that exists, the lounge before the two lobbies, or null when there is
// none. Callers must check for null.
WalkMap* CUIManager::GetMap() const {
    if (WalkMap* lounge = panels.lounge.Get()) return lounge;
    if (WalkMap* lobby = panels.lobby.Get()) return lobby;
    return panels.vipLobby.Get();
}

void CUIManager::InitMainLoading() {
    Object* screen = CUIUtil::FindChild(GetLoadingCanvas(), "ImageMainLoading");
    // Without this child mMainLoading stays null, and the loading methods below do nothing.
    if (!screen) return;
    CUIUtil::Show(screen, true);
    mMainLoading = screen->Add<CMainLoadingControl>();
    mMainLoading->Close();
}

void CUIManager::OpenMainLoading(CMainLoadingControl::LOADING_MODE mode, CAssetInfo* asset,
                                 bool needCreditUpdate) {
    if (!mMainLoading) return;
    mMainLoading->Open(mode, needCreditUpdate);
    mMainLoading->SetTargetAsset(asset);
}

void CUIManager::SetLoadingDone() {
    if (mMainLoading) mMainLoading->SetLoadingDone();
}

void CUIManager::CloseLoading() {
    if (mMainLoading) mMainLoading->Close();
}

bool CUIManager::IsMainLoadingShown() const {
    return mMainLoading && mMainLoading->Owner()->IsActive();
}

// The top bar

void CUIManager::OpenTop() {
    panels.top.Open();
}

CUITop* CUIManager::GetTopUI() const {
    return panels.top.Get();
}

void CUIManager::CloseMenus() {
    if (GetTopUI()) GetTopUI()->CloseMenus();
}

Vec2 CUIManager::GetCoinPos() const {
    // Without a top bar the result is a default Vec2, so callers can't tell that case from a real
    // position.
    return GetTopUI() ? GetTopUI()->GetCoinPos() : Vec2{};
}

void CUIManager::ShowCoinGetResult(bool visible) {
    if (GetTopUI()) GetTopUI()->ShowCoinGetResult(visible, false);
}

void CUIManager::OnGameBgClick() {
    if (GetTopUI()) GetTopUI()->OnGameBGClick();
}

// Progress and company

bool CUIManager::CloseAchievement() {
    // The first result is stored so that both panels get closed. Joining the two calls directly
    // with || would skip the second whenever the first returned true.
    bool closedPopup = panels.achievement.Close();
    return panels.achievementMini.Close() || closedPopup;
}

void CUIManager::OpenMission(bool openTask) {
    // The mission panel opens now, so a pending request is cleared; otherwise OnUIClosed would
    // open the panel a second time.
    mNeedMissionOpen = false;
    panels.mission.Open(openTask);
}

void CUIManager::OnMailContentUpdated() {
    // Only a visible mail panel in inbox mode is selected again, so an update doesn't pull the
    // player out of another mode.
    if (panels.mail.IsVisible() && panels.mail.Get()->IsInboxMode()) panels.mail.Get()->SelectInBox();
}

void CUIManager::OpenLevelUp(int level) {
    panels.levelUp.Open(level);
}

void CUIManager::OpenHotTimeReward(int gameCode, int64_t totalBet, int64_t reward, float bonusScale) {
    panels.hotTime.Open(gameCode, totalBet, reward, bonusScale);
}

// Shop and VIP

void CUIManager::OpenStarterPack(int packageType) {
    // Type 0 is built from PanelStarter and type 1 from PanelValue; any other type ends in
    // NotOpened. To add a pack, append a row, as the type is the index.
    struct Pack {
        const char *bundle, *templateName;
    };
    static constexpr Pack kPacks[] = {{"starter", "PanelStarter"}, {"valuepack", "PanelValue"}};
    if (packageType < 0 || packageType >= int(std::size(kPacks))) return panels.starterPack.NotOpened();

    StarterPackPanel* open = panels.starterPack.Get();
    // Both packs share one slot. A panel of the other type was built from the other template, so
    // it is deleted before the new template is chosen; one of the same type is kept.
    if (open && open->GetPackageType() != packageType) panels.starterPack.Delete();
    panels.starterPack.Choose(kPacks[packageType].bundle, kPacks[packageType].templateName);
    panels.starterPack.Open(packageType);
}

// Uses the card already held by the VIP system. Without one nothing is requested and no panel
// opens, only a log line is written.
void CUIManager::OpenMyVip() {
    if (const CLoadVipResult* card = CNewVipSystem::GetInstance().GetPlayerVipInfo())
        panels.vip.Open(true, *card);
    else
        LogInfo("player vip info not ready");
}

void CUIManager::OpenPlayerVip(int64_t gameKey) {
    CNewVipSystem& system = CNewVipSystem::GetInstance();
    // One card loads at a time. The check comes before the spinner opens, so a refused call leaves
    // no spinner turning.
    if (system.IsLoading()) return LogInfo("already loading");
    // Shared because the callback runs after this method may have returned and still has to close
    // it. It closes on success and failure alike.
    auto spinner = std::make_shared<Spinner>(UI_CODE_PLAYER_VIP);
    spinner->Open();
    system.LoadUserVipInfo(gameKey,
                           {CGameManager::GetInstance(), [this, spinner](bool success, CLoadVipResult card) {
                                spinner->Close();
                                if (success)
                                    panels.vip.Open(false, card);
                                else
                                    LogInfo("user vip info could not loaded");
                            }});
}

void CUIManager::OpenPreviousVip() {
    if (panels.vip.Get()) panels.vip.Get()->OpenPrevious();
}

void CUIManager::OpenVipOnly() {
    // The callback is tied to the main scene; the box's button then leads to the VIP plan.
    OpenMessageBox(UI_CODE_LOBBY, {CGameManager::GetInstance(), [this] { OpenVipPlan(false); }},
                   CStringId::ST_VIP_LOBBY, CStringId::ST_VIP_LOBBY_ERROR, CStringId::ST_OK);
}

// Rewards and mini-games

void CUIManager::OpenWheel(bool bonusSpin) {
    panels.wheel.Open(bonusSpin, CUserData::GetInstance().GetVipLevel());
}

void CUIManager::OpenVipWheel(bool bonusSpin) {
    panels.vipWheel.Open(bonusSpin, CUserData::GetInstance().GetVipLevel());
}

void CUIManager::OnWheelOpened(bool visible) {
    if (panels.checkin.IsVisible()) panels.checkin.Get()->OnGoldenWheelOpened(visible);
}

void CUIManager::OpenCheckin(bool autoPopup, bool vipMode) {
    // The bundle must be chosen before Open. Both modes use a template of the same name, so only
    // the bundle tells them apart.
    panels.checkin.Choose(vipMode ? "vipcheckin" : "checkin", "PanelCheckin");
    panels.checkin.Open(autoPopup);
}

void CUIManager::OnCheckinClosed() {
    if (panels.lounge.Get()) panels.lounge.Get()->OnCheckinClosed();
}

void CUIManager::OpenBoardGame() {
    // Both wheels are deleted, not just closed, before the board game opens.
    panels.wheel.Delete();
    panels.vipWheel.Delete();
    panels.boardGame.Open();
}

void CUIManager::OnPlanetGameDestroyed() {
    if (WalkMap* map = GetMap()) map->OnZintaroDestroyed();
}

void CUIManager::OpenQuorrin(bool twoXQuorrin) {
    panels.quorrin.Choose(twoXQuorrin ? "tquorrin" : "quorrin", "GameUI");
    panels.quorrin.Open(twoXQuorrin);
}

// Made on the first call and reused afterwards. Returns null when the template can't be loaded,
// and the next call tries again.
CTivanneCoin* CUIManager::OpenTivanneCoin() {
    constexpr float kBelowCentre = -45;
    if (!mTivanneCoin) {
        TemplateRef shape = Resources::LoadTemplate("PanelTivanne");
        if (!shape) {
            LogInfo("PanelTivanne not found");
            return nullptr;
        }
        mTivanneCoin = shape->Instantiate(GetLoadingCanvas())->Add<CTivanneCoin>();
        mTivanneCoin->Owner()->SetY(kBelowCentre);
    }
    mTivanneCoin->Open();
    return mTivanneCoin.Get();
}

// Another sign-in

void CUIManager::SetLoginSelect(CLoginSelect* loginSelect) {
    mLoginSelect = loginSelect;
}

void CUIManager::OpenLoginSelect() {
    if (mLoginSelect) mLoginSelect->Open();
}

// Big wins

void CUIManager::PrepareCommonBigwinPopup() {
    if (mCommonBigwin) return;
    TemplateRef shape = Resources::LoadTemplate("bigwin/BigwinAni");
    if (!shape) return;
    mCommonBigwin = shape->Instantiate(GetPopupCanvas())->Add<CCommonBigwin>();
    mCommonBigwin->Show(false);
}

void CUIManager::DeleteCommonPopup() {
    if (mCommonBigwin) mCommonBigwin->Delete();
    mCommonBigwin = nullptr;
}

void CUIManager::OpenBigwin(BIGWIN_MODE mode, int64_t credit, bool showPellomar, OnRequestResult5 callback) {
    // Menus are closed only when the caller waits for an answer; a win without a callback leaves
    // them open.
    if (callback) CloseMenus();
    if (mCommonBigwin) return mCommonBigwin->Open(mode, showPellomar, credit, std::move(callback));
    LogWarn("no overlay for a big win");
    // Answers at once, so a game waiting for the overlay to finish can go on. The callback is
    // still intact here, since it is moved only on the path that returned above.
    callback.Fire(false, credit);
}

void CUIManager::OpenFreespin(bool more, int count, OnRequestResult5 callback) {
    CloseMenus();
    if (mCommonBigwin) return mCommonBigwin->OpenFreespin(more, count, std::move(callback));
    LogWarn("no overlay for free spins");
    // Same fallback as in OpenBigwin, but the answer carries the more flag and a credit of 0.
    callback.Fire(more, 0);
}

void CUIManager::RefreshShareStatusForBigwin() {
    // Sharing needs both an account that isn't a guest and the switch in the game configuration.
    bool canShare = !CAccountInfo::GetInstance().guest;
    if (mCommonBigwin)
        mCommonBigwin->RefreshShareStatus(canShare && CGameConfigureManager::GetInstance().IsShareOn());
}

void CUIManager::OpenBigwinCong() {
    // The feed is built by mMakeBigwinFeed, so without that function no object is instantiated. An
    // existing feed is kept.
    if (mBigwinCong || !mMakeBigwinFeed) return;
    if (TemplateRef shape = Resources::LoadTemplate("Bigwincong/BWCong"))
        mBigwinCong = mMakeBigwinFeed(shape->Instantiate(GetPopupCanvas()));
}

void CUIManager::OnBigwin(int gameCode, int64_t totalBet, int64_t totalWin) {
    if (mBigwinCong) mBigwinCong->SendBigwin(gameCode, totalBet, totalWin);
}

void CUIManager::SetBigwinCongLayer() {
    if (mBigwinCong) mBigwinCong->MoveLayerTop();
}

// What happens in the scene

void CUIManager::OnGameStarted() {
    // The top bar and the big win feed are told separately, as either can exist without the other.
    // OnGameFinished must mirror this, or the feed would go on believing that a game is running.
    if (GetTopUI()) GetTopUI()->OnGameStarted();
    if (mBigwinCong) mBigwinCong->SetOnPlayGame(true);
}

void CUIManager::OnGameFinished() {
    if (GetTopUI()) GetTopUI()->OnGameFinished();
    if (mBigwinCong) mBigwinCong->SetOnPlayGame(false);
}

void CUIManager::OnGameListMenuStartShow() {
    if (panels.tournament.Get()) panels.tournament.Get()->OnGameListOpened(true);
}

void CUIManager::OnGameListMenuHide() {
    if (panels.tournament.Get()) panels.tournament.Get()->OnGameListOpened(false);
}

void CUIManager::OnAvatarChanged() {
    if (WalkMap* map = GetMap()) map->OnAvatarChanged();
}

void CUIManager::OnCreditChanged() {
    if (panels.lounge.Get())
        CallSafely("OnCreditChanged failed : {0}", [this] { panels.lounge.Get()->OnCreditChanged(); });
}

// Opens a mission panel that was put off until a shop, wheel, lotto or board game closes. Other
// codes leave the request pending. A counted one uses it up, even if the check-in is visible or
// loading and the mission panel therefore stays shut.
void CUIManager::OnUIClosed(UiCode uiCode) {
    bool counts = uiCode == UI_CODE_SHOP || uiCode == UI_CODE_WHEEL || uiCode == UI_CODE_LOTTO ||
                  uiCode == UI_CODE_BOARD_GAME;
    if (!counts || !mNeedMissionOpen) return;
    mNeedMissionOpen = false;
    if (!panels.checkin.IsVisible() && !panels.checkin.IsLoading()) OpenMission(false);
}
