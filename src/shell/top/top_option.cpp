/*
 * Builds the drop-down menu from a template and lets it switch sound and music together or take
 * the given way to the settings. The menu hangs on the top canvas and not on the bar, so the bar
 * has to pass the screen's edges to Reposition. When the template can't be loaded mPopup stays
 * null, and showing or moving the menu does nothing.
 */
#include "shell/top/top_option.h"

#include "foundation/ui_util.h"
#include "net/game_configure_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/top/drop_down.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kFromRight = 197, kFromTop = 165;

}  // namespace

void TopOption::Init(const Referable* bar, const CAssetInfo* asset, Callback<> openSettings) {
    TemplateRef shape = asset ? asset->LoadTemplate("MENUPOPUPM") : nullptr;
    if (!shape) return;
    Object* menu = shape->Instantiate(CUIManager::GetInstance().GetTopCanvas());
    mPopup = menu;
    mSoundOn = CUIUtil::FindChild(menu, "SOUNDON_BTN");
    mSoundOff = CUIUtil::FindChild(menu, "SOUNDOFF_BTN");
    CUIUtil::AddButtonListener(mSoundOn.Get(), {bar, [this] { OnClickSound(true); }});
    CUIUtil::AddButtonListener(mSoundOff.Get(), {bar, [this] { OnClickSound(false); }});
    CUIUtil::AddButtonListener(menu, "SETTINGS_BTN", std::move(openSettings));
    CUIUtil::Show(menu, false);
    RefreshSoundButtons();
}

void TopOption::Reposition(float right, float top) {
    if (mPopup) mPopup->SetPosition(Vec2{right - kFromRight, top - kFromTop});
}

bool TopOption::Show(bool visible) {
    if (!mPopup) return false;
    bool wasShown = mPopup->IsActive();
    CUIUtil::Show(mPopup, visible);
    if (visible) DropDown(mPopup.Get());
    // The state before the call, not after it: with Show(false) the caller learns whether there
    // was a menu to close.
    return wasShown;
}

void TopOption::Toggle() {
    // The switches may have been changed in the settings since the menu was last open.
    RefreshSoundButtons();
    Show(!mPopup || !mPopup->IsActive());
}

void TopOption::RefreshSoundButtons() {
    const CGameConfigureManager& settings = CGameConfigureManager::GetInstance();
    // Either one counts as on. With music on and sound off the player sees the off button, and a
    // tap on it turns both off.
    bool isOn = settings.IsSoundOn() || settings.IsMusicOn();
    CUIUtil::Show(mSoundOn, !isOn);
    CUIUtil::Show(mSoundOff, isOn);
}

void TopOption::OnClickSound(bool on) {
    CGameConfigureManager& settings = CGameConfigureManager::GetInstance();
    settings.EnableSound(on);
    settings.EnableMusic(on);
    settings.SaveGameConfig();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->Mute(!on);
    RefreshSoundButtons();
    Show(false);
    PlayClick();
    CLogManager::GetInstance().SetLog(CLogManager::SC_SETMENU_SOUND);
}
