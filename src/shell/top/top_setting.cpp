/*
 * Lets the player switch sound, music, sharing and congratulations, and leads on to other screens.
 * OnWake binds everything once; Open takes a snapshot of the switches into mSaved, sets the
 * toggles from it and slides the panel in. A toggle applies its change at once through one of the
 * Switch functions, but this panel saves the configuration only in SaveSwitches, which Close calls
 * and which compares with the snapshot. The player's picture is loaded on the first opening that
 * needs it and then kept.
 */
#include "shell/top/top_setting.h"

#include "base/settings.h"
#include "base/string_id.h"
#include "engine/device.h"
#include "engine/motion/tween.h"
#include "engine/screen.h"
#include "foundation/ui_util.h"
#include "gamedata/bigwin_manager.h"
#include "net/account_info.h"
#include "net/facebook_manager.h"
#include "net/game_configure_manager.h"
#include "net/log_manager.h"
#include "net/url_info.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

constexpr float kSettingRightEdge = 234.1f;  // from the screen's right side
constexpr float kSlideTime = 0.3f;
constexpr int kPictureSize = 100;

// Half the design width serves while there is no scene to ask.
float HalfScreenWidth() {
    CGameManager* scene = CGameManager::GetInstance();
    return scene ? scene->GetFit().HalfWidth() : Screen::kDesignWidth / 2;
}

void Log(int code) {
    CLogManager::GetInstance().SetLog(code);
}

void SwitchSound(bool on) {
    CGameConfigureManager::GetInstance().EnableSound(on);
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->MuteSound(!on);
}

void SwitchMusic(bool on) {
    CGameConfigureManager::GetInstance().EnableMusic(on);
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->MuteMusic(!on);
}

void SwitchShare(bool on) {
    CGameConfigureManager::GetInstance().EnableShare(on);
    CUIManager::GetInstance().RefreshShareStatusForBigwin();
}

void SwitchCong(bool on) {
    CGameConfigureManager::GetInstance().EnableCong(on);
    CBigwinManager::GetInstance().ClearLastBigwinId();
}

}  // namespace

CTopSetting::CTopSetting() : CPanel({.popupMask = POPUPMASK_SETTING}) {}

void CTopSetting::OnWake() {
    mName = CUIUtil::FindText(Owner(), "NameArea/TextName");
    mIcon = CUIUtil::FindImage(Owner(), "ImageIconBg/ImageIcon");
    BindSwitches();
    BindButtons();
    Reposition();
    // Hidden directly, because Close can also go on to SaveSwitches, and mSaved holds only its
    // defaults before the first Open.
    CUIUtil::Show(Owner(), false);
}

void CTopSetting::BindSwitches() {
    // The function and both log codes go into the lambda by value, since the parameters here are
    // gone when a toggle fires.
    auto bind = [this](const char* name, void (*apply)(bool), int logOn, int logOff) {
        return CUIUtil::AddToggleListener(Owner(), name, {this, [=](bool on) {
                                                              PlayClick();
                                                              Log(on ? logOn : logOff);
                                                              apply(on);
                                                          }});
    };
    mSound =
        bind("ToggleSound", SwitchSound, CLogManager::SC_SETTING_SOUND_ON, CLogManager::SC_SETTING_SOUND_OFF);
    mMusic =
        bind("ToggleMusic", SwitchMusic, CLogManager::SC_SETTING_MUSIC_ON, CLogManager::SC_SETTING_MUSIC_OFF);
    mShare =
        bind("ToggleShare", SwitchShare, CLogManager::SC_SETTING_SHARE_ON, CLogManager::SC_SETTING_SHARE_OFF);
    mCongrats = bind("ToggleCongrats", SwitchCong, CLogManager::SC_SETTING_CONGRATS_ON,
                     CLogManager::SC_SETTING_CONGRATS_OFF);
}

void CTopSetting::BindButtons() {
    // Each button clicks before it acts, so a tap that then does nothing, such as a guest's
    // invite, still sounds.
    auto bind = [this](const char* name, std::function<void()> then) {
        CUIUtil::AddButtonListener(Owner(), name, {this, [then = std::move(then)] {
                                                       PlayClick();
                                                       then();
                                                   }});
    };
    // The way to another screen: this one closes first.
    auto bindWay = [this, &bind](const char* name, int logCode, std::function<void()> open) {
        bind(name, [this, logCode, open = std::move(open)] {
            Close();
            Log(logCode);
            open();
        });
    };
    // hub refers to the singleton itself, so the lambdas that capture it by reference stay valid
    // after this function returns.
    CUIManager& hub = CUIManager::GetInstance();
    bindWay("NameArea/ButtonProfile", CLogManager::SC_SETTING_PROFILE, [&hub] { hub.OpenMyVip(); });
    bindWay("ButtonFriend", CLogManager::SC_SETTING_FRIEND, [&hub] { hub.OpenFriend(); });
    bindWay("ButtonHelp", CLogManager::SC_SETTING_NEEDHELP, [&hub] { hub.OpenSupport(false); });
    bindWay("ButtonFanpage", CLogManager::SC_SETTING_FANPAGE,
            [] { Device::OpenWebAddress(Settings().fanPage); });
    bind("ButtonInvite", [this] { OnClickInvite(); });
    // Another sign-in ends the scene without closing anything.
    bind("ButtonConnect", [this, &hub] {
        SaveSwitches();
        hub.OpenLoginSelect();
    });
    bind("ButtonClose", [this] { Close(); });
}

void CTopSetting::OnClickInvite() {
    if (CAccountInfo::GetInstance().guest) return;
    Close();
    Log(CLogManager::SC_SETTING_INVITE);
    CFacebookManager::GetInstance().SendInvite(CStringId::ST_INVITE, CStringId::ST_INVITE_MSG);
}

void CTopSetting::Reposition() {
    // The resting place: with a half width of 640 it is 640 - 234.1 = 405.9. Open slides to the
    // same X.
    Owner()->SetPosition(Vec2{HalfScreenWidth() - kSettingRightEdge, 0});
}

CTopSetting::Switches CTopSetting::Switches::Now() {
    const CGameConfigureManager& settings = CGameConfigureManager::GetInstance();
    return {settings.IsSoundOn(), settings.IsMusicOn(), settings.IsShareOn(), settings.IsCongOn()};
}

void CTopSetting::Open() {
    // Taken first, so that Close compares with the state before the player touched anything.
    mSaved = Switches::Now();
    if (mSound) mSound->SetOn(mSaved.sound, true);
    if (mMusic) mMusic->SetOn(mSaved.music, true);
    if (mShare) mShare->SetOn(mSaved.share, true);
    if (mCongrats) mCongrats->SetOn(mSaved.cong, true);
    ShowIcon();
    if (mName) mName->SetText(CAccountInfo::GetInstance().shortName);
    Show();
    // Starts with its X on the screen's right edge and moves 234.1 to the left in 0.3 seconds.
    Owner()->SetX(HalfScreenWidth());
    TweenX(Owner(), HalfScreenWidth() - kSettingRightEdge, kSlideTime);
}

void CTopSetting::Close() {
    // The bar's CloseOthers doesn't ask whether the panel is open, so a hidden one returns here.
    if (!IsVisible()) return;
    CPanel::Close();
    SaveSwitches();
}

void CTopSetting::SaveSwitches() {
    // A switch turned off and on again equals the snapshot, and nothing is written.
    if (Switches::Now() == mSaved) return;
    // The new snapshot keeps a later call, such as Close after the sign-in button, from saving the
    // same state again.
    mSaved = Switches::Now();
    CGameConfigureManager::GetInstance().SaveGameConfig();
}

// The player's picture

void CTopSetting::ShowIcon() {
    // A failed load leaves both mUserIcon and mIconLoading unset, so the next opening tries again;
    // a load still running isn't started twice.
    if (CAccountInfo::GetInstance().guest)
        ShowGuestIcon();
    else if (!mUserIcon && !mIconLoading)
        LoadUserIcon();
}

// A guest always gets the same one.
void CTopSetting::ShowGuestIcon() {
    if (mIcon) mIcon->SetPicture(FindGuestIcon(mGuestIcons, CAccountInfo::GetInstance().gameKey));
}

void CTopSetting::LoadUserIcon() {
    // Set before the request: if the answer came within the call, setting it afterwards would
    // leave it true and block later loads.
    mIconLoading = true;
    std::string url = CURLInfo::GetUserImageUrl(CAccountInfo::GetInstance().id, kPictureSize, kPictureSize);
    CSpriteLoader::GetInstance().LoadSprite(url, 0, {this, [this](bool success, int, CSpriteLoadInfo* info) {
                                                         mIconLoading = false;
                                                         if (success) {
                                                             // Taken before Invalidate below, which runs after a
                                                             // failure as well.
                                                             mUserIcon = info->sprite;
                                                             if (mIcon) mIcon->SetPicture(mUserIcon);
                                                         }
                                                         info->Invalidate();
                                                     }});
}
