/*
 * Runs the top bar: it joins the balance, badges, deal, hot time, notice and menu parts, places
 * them and answers the taps. OnWake finds the bar, sets up the parts and ends with Reposition;
 * OnUpdate then feeds the parts that move and calls EachSecond for the slower checks. The buttons
 * in kButtons share OnClick, which clears mini-games, closes other panels by a bit mask and then
 * calls the row's function. News of a hot time is only noted in mNeedUpdateHotTime and picked up
 * by EachSecond.
 */
#include "shell/top/ui_top.h"

#include "engine/screen.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "net/game_configure_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/top/top_gift.h"
#include "shell/top/top_setting.h"
#include "shell/top/top_vault.h"
#include "shell/top/top_vault_icon.h"
#include "shell/ui_manager.h"

namespace {

constexpr int SND_SHOP_OVER = 500, SND_SHOP_CLICK = 501;
constexpr float kSlotMenuHandTime = 10;

// How far the elements at the right stand from the screen's edge.
struct RightElement {
    const char* name;
    float distance;
};
// With a half width of 640, HOME_BTN stands at 640 - 45.3 = 594.7.
constexpr RightElement kRightElements[] = {
    {"MAIL_BTN", 284.7f}, {"ACHIEVEMENT_BTN", 207.1f}, {"MENU_BTN", 125.3f},
    {"HOME_BTN", 45.3f},  {"ImageMailNoti", 308.2f},   {"ImageAchNoti", 234.7f},
};
// From the left edge: the button's X is this less the half width, 59 - 640 = -581 on the same
// screen.
constexpr float kGameMenuLeft = 59;

}  // namespace

struct CUITop::ButtonRow {
    const char* name;
    // Bits for CloseOthers; 0 where the row's function closes the rest itself.
    int closes;
    int logCode;
    void (CUITop::*open)();
    int sound = CSoundManager::CLICK;
};

// A toggle's row doesn't name its own panel in closes: OnClick closes before it calls the
// function, which would then find the panel shut and open it again on every tap.
const CUITop::ButtonRow CUITop::kButtons[] = {
    {"BUY_BTN", CLOSE_OWN | CLOSE_GAME_LIST, CLogManager::SC_SHOP, &CUITop::OpenShop, SND_SHOP_CLICK},
    {"SMALL_BUY_BTN", CLOSE_OWN | CLOSE_GAME_LIST, CLogManager::SC_SHOP, &CUITop::OpenShop, SND_SHOP_CLICK},
    {"DEAL_BTN", CLOSE_OWN | CLOSE_GAME_LIST, CLogManager::SC_SUPER_DEAL, &CUITop::OpenSuperDeal},
    {"MAIL_BTN", 0, CLogManager::SC_MENU, &CUITop::ToggleGift},
    {"ACHIEVEMENT_BTN", CLOSE_GIFT | CLOSE_OPTION | CLOSE_GAME_LIST, CLogManager::SC_ACHIEVEMENT,
     &CUITop::ToggleAchievement},
    {"MENU_BTN", 0, CLogManager::SC_SETMENU, &CUITop::ToggleOption},
};

// Construction

void CUITop::OnWake() {
    mBar = CUIUtil::FindChild(Owner(), "BAR");
    if (!mBar) return;
    InitSounds();
    mBalance.Init(this, mBar.Get());
    mBadges.Init(mBar.Get());
    mDeal.Init(mBar.Get());
    mHotTime.Init(this, CUIUtil::FindChild(mBar.Get(), "ImageHotTime"));
    mHotTime.Show(false);
    if (Object* gift = CUIUtil::FindChild(mBar.Get(), "PanelGift")) mGift = gift->Add<CTopGift>();
    InitButtons();
    mVipBadge.Init(this, mBar.Get(), {this, [this] { OnClickVip(); }});
    mOption.Init(this, GetAsset(), {this, [this] { OnClickSetting(); }});
    InitSetting();
    InitVault();
    // Last, because it moves the menu and the gift, setting and vault panels made above.
    Reposition();
}

void CUITop::InitSounds() {
    CSoundManager* sounds = CSoundManager::GetInstance();
    if (!sounds || !GetAsset()) return;
    sounds->AddClip(SND_SHOP_OVER, GetAsset()->LoadSoundClip("buymo"));
    sounds->AddClip(SND_SHOP_CLICK, GetAsset()->LoadSoundClip("buyclick"));
}

void CUITop::InitButtons() {
    // Each lambda keeps a reference to its row, which holds because kButtons is static and not a
    // local table.
    for (const ButtonRow& row : kButtons)
        CUIUtil::AddButtonListener(mBar.Get(), row.name, {this, [this, &row] { OnClick(row); }});
    CUIUtil::AddButtonListener(mBar.Get(), "HOME_BTN", {this, [this] { OnClickHome(); }});
    CUIUtil::AddButtonListener(mBar.Get(), "ButtonMenuOpen", {this, [this] { OnClickGameListOpen(); }});
    CUIUtil::AddButtonListener(mBar.Get(), "ButtonTest", {this, [] { OnClickTest(); }});
    CUIUtil::Show(mBar.Get(), "ButtonTest", false);
    mHomeButton = mBar->Find("HOME_BTN");
    mGameMenuOpen = mBar->Find("ButtonMenuOpen");
    mNewSlot = CUIUtil::FindChild(mBar.Get(), "ButtonMenuOpen/ImageNewSlot");
    mNewSlotHand = CUIUtil::FindChild(mBar.Get(), "ButtonMenuOpen/ImageHand");
    CUIUtil::Show(mNewSlotHand, false);
    ShowGameMenuButton(false);

    if (Object* buy = mBar->Find("BUY_BTN"))
        buy->Add<CButtonOverHandler>()->SetCallback({this, [](bool over) {
                                                         CSoundManager* sounds = CSoundManager::GetInstance();
                                                         if (over && sounds)
                                                             sounds->PlayEffect(SND_SHOP_OVER);
                                                     }});
}

void CUITop::InitSetting() {
    TemplateRef shape = GetAsset() ? GetAsset()->LoadTemplate("PanelSetting") : nullptr;
    if (!shape) return;
    mSetting = shape->Instantiate(CUIManager::GetInstance().GetTopCanvas())->Add<CTopSetting>();
    mSetting->SetGuestIcons(LoadGuestIcons(GetAsset(), "topat2", "gic"));
}

// The bar keeps its vault hidden.
void CUITop::InitVault() {
    TemplateRef shape = GetAsset() ? GetAsset()->LoadTemplate("PanelVaultPop") : nullptr;
    Object* icon = CUIUtil::Show(mBar.Get(), "ImageVault", false);
    // Past this point both the panel and the icon get made, and only then are the listeners bound.
    // OnVaultOver and OnClickVault rely on that and use mVault and mVaultIcon without a null test.
    if (!shape || !icon) return;
    mVault = shape->Instantiate(CUIManager::GetInstance().GetTopCanvas())->Add<CTopVault>();
    mVault->Close();
    mVaultIcon = icon->Add<TopVaultIcon>();
    icon->Add<CButtonOverHandler>()->SetCallback({this, [this](bool over) { OnVaultOver(over); }});
    CUIUtil::AddButtonListener(icon, {this, [this] { OnClickVault(); }});
}

void CUITop::OnDestroy() {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) {
        sounds->RemoveClip(SND_SHOP_OVER);
        sounds->RemoveClip(SND_SHOP_CLICK);
    }
    PanelWith::OnDestroy();
}

// Placement

void CUITop::Open() {
    CUIUtil::Show(Owner(), true);
}

void CUITop::Reposition() {
    CGameManager* scene = CGameManager::GetInstance();
    if (!scene || !mBar) return;
    float right = scene->GetFit().HalfWidth(), top = scene->GetFit().HalfHeight();
    // The bar follows the screen's top edge: for a design height of 720 and a half height of 400
    // it goes up by 400 - 360 = 40.
    Owner()->SetY(top - Screen::kDesignHeight / 2);
    CUIUtil::SetUIWidth(mBar.Get(), right * 2);
    for (const RightElement& element : kRightElements)
        CUIUtil::SetRectPosX(mBar->Find(element.name), right - element.distance);
    CUIUtil::SetRectPosX(mGameMenuOpen.Get(), kGameMenuLeft - right);
    mOption.Reposition(right, top);
    if (mGift) mGift->Reposition();
    if (mSetting) mSetting->Reposition();
    if (mVault) mVault->RepositionBelow(top - Screen::kDesignHeight / 2);
}

Vec2 CUITop::GetCoinPos() const {
    CGameManager* scene = CGameManager::GetInstance();
    // The coin's place in game coordinates; without a scene or a coin it is a default Vec2, which
    // a caller can't tell from a real place.
    return scene && mBalance.GetCoin() ? scene->WorldToGame(mBalance.GetCoin()->WorldPosition()) : Vec2{};
}

// The frames

void CUITop::OnUpdate(float seconds) {
    // What the loading screen covers is counted when it can be seen.
    if (!CUIManager::GetInstance().IsMainLoadingShown()) mBalance.Update(seconds);
    mNotice.Update(seconds);
    mDeal.Update(seconds);
    if (mSecond.GetSecond() > 1) {
        mSecond.Catch();
        EachSecond();
    }
    // Has to stay last: with no hand showing the function ends here.
    if (mNewSlotHandTime <= 0) return;
    mNewSlotHandTime -= seconds;
    if (mNewSlotHandTime <= 0) CUIUtil::Show(mNewSlotHand, false);
}

void CUITop::EachSecond() {
    mBadges.Refresh();
    mVipBadge.Refresh();
    // Stays set until the manager is ready, so the question is repeated each second. Asking before
    // RefreshHotTime lets a hot time found now be updated in the same pass.
    if (mNeedUpdateHotTime) mNeedUpdateHotTime = !SetHotTimeInfo();
    if (mHotTimeEnabled) RefreshHotTime();
    mDeal.EachSecond();
}

// Hot times

bool CUITop::SetHotTimeInfo() {
    const CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
    mDeal.Refresh();
    if (!hotTime.IsUserHotTimeReady()) return false;
    mHotTimeEnabled = hotTime.IsUserHotTimeEnabled();
    mHotTime.Show(mHotTimeEnabled);
    return true;
}

// The watch isn't touched here; the next EachSecond does that through SetHotTimeInfo.
void CUITop::OnHotTimeInfoUpdated() {
    mDeal.Refresh();
    mNeedUpdateHotTime = true;
}

void CUITop::RefreshHotTime() {
    CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
    // Read before DisableHotTime, because the scene is told which mode has just ended.
    int mode = hotTime.GetUserHottimeInfo();
    if (hotTime.GetHotTimeRemainedTime() >= 1 && mode != CHotTimeManager::HT_NONE)
        return mHotTime.UpdateTime();
    mHotTimeEnabled = false;
    mHotTime.Show(false);
    hotTime.DisableHotTime();
    if (CGameManager* scene = CGameManager::GetInstance()) scene->OnUserHotTimeDisabled(mode);
    // After DisableHotTime, since a deal is held back while a user hot time is enabled and may now
    // appear.
    mDeal.Refresh();
}

void CUITop::OnHotTimeCoinOn() {
    if (mHotTimeEnabled) mHotTime.PlayBig();
}

void CUITop::OnHotTimeCoinOff() {
    if (mHotTimeEnabled) mHotTime.PlaySmall();
}

// Where the player is

void CUITop::OnGameLobbyEntered(bool) {
    ShowGameMenuButton(true);
    CloseOthers(CLOSE_GIFT | CLOSE_OPTION);
    ShowHomeButton(true);
    mNotice.Init(this, mBar.Get());
}

void CUITop::OnLoungeEntered() {
    mBadges.ReportBonuses();
    ShowGameMenuButton(false);
    CloseOthers(CLOSE_GIFT | CLOSE_OPTION);
    ShowHomeButton(false);
    CUIManager::GetInstance().panels.gameList.Delete();  // nothing closes it there
    mNotice.Init(this, mBar.Get());
}

void CUITop::OnGameFinished() {
    OnHotTimeCoinOff();
    CloseMenus();
}

void CUITop::OnQuorrinCheckinShow() {
    CUIUtil::Show(mBar.Get(), "ButtonTest", false);
}

void CUITop::ShowHomeButton(bool visible) {
    CUIUtil::Show(mHomeButton, visible);
}

void CUITop::ShowGameMenuButton(bool visible) {
    CUIUtil::Show(mGameMenuOpen, visible);
    CUIUtil::Show(mNewSlot, visible && CGameConfigureManager::GetInstance().GetNewSlotTop());
}

void CUITop::ShowSlotMenuHand() {
    CGameConfigureManager& marks = CGameConfigureManager::GetInstance();
    // The exchange clears mFirstEnterLobby even when the setting then refuses, so the next call
    // ends here as well.
    if (!std::exchange(mFirstEnterLobby, false) || !marks.IsSlotMenuHandEnabled()) return;
    marks.DisableSlotMenuHand();
    CUIUtil::Show(mNewSlotHand, true);
    mNewSlotHandTime = kSlotMenuHandTime;
}

// Taps

void CUITop::OnClick(const ButtonRow& row) {
    // A mini-game that can't close yet stops the tap before anything happens: no sound, no log, no
    // panel closed.
    if (!ClearMiniGames()) return;
    CloseOthers(row.closes);
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->PlayEffect(row.sound, false, true);
    CLogManager::GetInstance().SetLog(row.logCode);
    (this->*row.open)();
}

bool CUITop::ClearMiniGames() {
    PanelTable& panels = CUIManager::GetInstance().panels;
    // Both are asked before either is deleted, so a refusal by the second leaves the first in
    // place.
    if (panels.boardGame.IsVisible() && !panels.boardGame.Get()->CanClose()) return false;
    if (panels.planetGame.IsVisible() && !panels.planetGame.Get()->CanClose()) return false;
    panels.boardGame.Delete();
    panels.planetGame.Delete();
    return true;
}

void CUITop::CloseOthers(int which) {
    CUIManager& hub = CUIManager::GetInstance();
    if (which & CLOSE_GIFT && mGift) mGift->Close();
    if (which & CLOSE_SETTING && mSetting) mSetting->Close();
    if (which & CLOSE_OPTION) mOption.Show(false);
    if (which & CLOSE_GAME_LIST) hub.panels.gameList.Close();
    if (which & CLOSE_ACHIEVEMENT) hub.CloseAchievement();
}

void CUITop::OpenShop() {
    CGameManager::GetInstance()->OpenShop();
}

void CUITop::OpenSuperDeal() {
    CUIManager& hub = CUIManager::GetInstance();
    if (!hub.panels.superDeal.IsVisible())
        hub.OpenSuperDeal(CGameManager::GetInstance()->GetCurrentGameName());
}

void CUITop::ToggleGift() {
    // The others give way only when the gift panel has opened; a tap that closes it leaves them
    // alone.
    if (mGift && mGift->ToggleGift())
        CloseOthers(CLOSE_SETTING | CLOSE_OPTION | CLOSE_ACHIEVEMENT | CLOSE_GAME_LIST);
}

void CUITop::ToggleAchievement() {
    CUIManager& hub = CUIManager::GetInstance();
    // True means there was one to close, so the tap is done and nothing opens.
    if (hub.CloseAchievement()) return;
    CGameManager::GetInstance()->IsGamePlaying() ? hub.OpenAchievementMini() : hub.OpenAchievementPopup();
}

void CUITop::ToggleOption() {
    mOption.Toggle();
    CloseOthers(CLOSE_GIFT | CLOSE_ACHIEVEMENT | CLOSE_GAME_LIST);
}

// These two sound even when a mini-game refuses to close.

void CUITop::OnClickGameListOpen() {
    PlayClick();
    if (!ClearMiniGames()) return;
    CloseOthers(CLOSE_OWN | CLOSE_ACHIEVEMENT);
    // Opening the list settles the hints: the new mark is switched off in the configuration and
    // the hand's time is cut short.
    CGameConfigureManager::GetInstance().SetNewSlotTop(false);
    CUIUtil::Show(mNewSlot, false);
    CUIUtil::Show(mNewSlotHand, false);
    mNewSlotHandTime = 0;
    CUIManager& hub = CUIManager::GetInstance();
    // Close returns true if the list was open, which turns the tap into a toggle.
    if (!hub.panels.gameList.Close()) hub.OpenGameListMenu();
    CLogManager::GetInstance().SetLog(CLogManager::SC_GAMEMENU);
}

void CUITop::OnVaultOver(bool over) {
    mVaultIcon->SetOver(over);
    // Leaving is only reported to the panel, which stays while the pointer is on it and closes
    // itself later.
    over ? mVault->Open() : mVault->MouseOut();
}

void CUITop::OnClickVault() {
    if (!ClearMiniGames()) return;
    mVault->Open();
    CloseOthers(CLOSE_GIFT | CLOSE_OPTION);
    PlayClick();
}

void CUITop::OnClickVip() {
    PlayClick();
    CLogManager::GetInstance().SetLog(CLogManager::SC_PROFILE);
    // The sound and the log come before this test, so a refused tap is heard and logged, unlike
    // one from kButtons.
    if (!ClearMiniGames()) return;
    CloseOthers(CLOSE_GIFT | CLOSE_OPTION);
    CUIManager::GetInstance().OpenMyVip();
}

void CUITop::OnClickHome() {
    PlayClick();
    CLogManager::GetInstance().SetLog(CLogManager::SC_HOME);
    LoungeMap* lounge = CUIManager::GetInstance().GetVipLoungeInstance();
    if (lounge && lounge->IsAmbreloVisible()) lounge->CloseAmbrelo();
    if (ClearMiniGames()) GoHome();
}

// Closes whatever is open first; only then does a tap lead out of the place.
void CUITop::GoHome() {
    CUIManager& hub = CUIManager::GetInstance();
    CGameManager* scene = CGameManager::GetInstance();
    // One tap takes one step. With a game running it only stops the game; otherwise it closes the
    // gift panel, or else the settings, before the other menus are tried.
    if (scene->IsGamePlaying() && !scene->IsGamePreparing()) return scene->StopGame();
    if (mGift && mGift->IsVisible()) return mGift->Close();
    if (mSetting && mSetting->IsVisible()) return mSetting->Close();
    // Each call says whether it closed something, and || stops at the first that did, so two open
    // menus take two taps.
    if (mOption.Show(false) || hub.CloseAchievement() || hub.panels.gameList.Close()) return;
    // Only the two lobbies lead to the lounge; elsewhere the tap ends without effect.
    if (scene->GetMapPos() == CGameManager::MAP_POS_VIP_LOBBY && hub.GetVipLobbyInstance())
        hub.GetVipLobbyInstance()->EnterToLounge();
    if (scene->GetMapPos() == CGameManager::MAP_POS_LOBBY && hub.GetLobbyInstance())
        hub.GetLobbyInstance()->EnterToLounge();
}

void CUITop::OnClickTest() {
    constexpr int kValuePack = 1;
    CUIManager::GetInstance().OpenStarterPack(kValuePack);
    ClearMiniGames();
}

void CUITop::OnClickSetting() {
    CloseOthers(CLOSE_OPTION | CLOSE_GIFT);
    PlayClick();
    CLogManager::GetInstance().SetLog(CLogManager::SC_SETMENU_SETTING);
    if (mSetting) mSetting->Open();
    CloseOthers(CLOSE_ACHIEVEMENT | CLOSE_GAME_LIST);
}
