/*
 * Shows how many mails and daily bonuses wait, and leads to them or to the fan page. OnWake finds
 * the badges, binds the buttons and leaves the panel closed; ToggleGift then opens or closes it
 * when the bar asks. The counts are set on opening and again about once a second by OnUpdate. A
 * tap on one of the three buttons plays the click, is logged and closes the panel.
 */
#include "shell/top/top_gift.h"

#include "base/settings.h"
#include "engine/device.h"
#include "foundation/ui_util.h"
#include "gamedata/mail_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/top/drop_down.h"
#include "shell/top/top_badges.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kRightEdge = 357;  // from the screen's right side

}  // namespace

void CTopGift::OnWake() {
    mMail = {CUIUtil::FindChild(Owner(), "ButtonMail/ImageNoti"),
             CUIUtil::FindText(Owner(), "ButtonMail/ImageNoti/TextCount")};
    mBonus = {CUIUtil::FindChild(Owner(), "ButtonBonus/ImageNew"),
              CUIUtil::FindText(Owner(), "ButtonBonus/ImageNew/TextCount")};
    CUIUtil::AddButtonListener(Owner(), "ButtonMail", {this, [this] { OnClickMail(); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonBonus", {this, [this] { OnClickBonus(); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonFreeCoin", {this, [this] { OnClickFreeCoin(); }});
    Close();
}

bool CTopGift::ToggleGift() {
    // The answer is read after the change, so the caller learns the new state and can close other
    // panels when it is true.
    IsVisible() ? Close() : Open();
    return IsVisible();
}

void CTopGift::Open() {
    mMail.Show(CMailManager::GetInstance().GetMailCount());
    mBonus.Show(CountDailyBonuses());
    Reposition();
    Show();
    DropDown(Owner());
}

void CTopGift::Reposition() {
    // X counts from the middle of the screen: with a half width of 640 the panel stands at 640 -
    // 357 = 283. Without a scene it stays where it is.
    if (CGameManager* scene = CGameManager::GetInstance())
        Owner()->SetX(scene->GetFit().HalfWidth() - kRightEdge);
}

void CTopGift::OnUpdate(float seconds) {
    mUpdateTime += seconds;
    if (mUpdateTime < 1) return;
    mUpdateTime = 0;
    mMail.Show(CMailManager::GetInstance().GetMailCount() + CountStarterMail());
    mBonus.Show(CountDailyBonuses());
}

void CTopGift::OnClickMail() {
    Close();
    CUIManager::GetInstance().OpenMail();
    PlayClick();
    CLogManager::GetInstance().SetLog(CLogManager::SC_MENU_MAIL);
}

void CTopGift::OnClickBonus() {
    PlayClick();
    CUIManager::GetInstance().OpenMission(false);
    CLogManager::GetInstance().SetLog(CLogManager::SC_MENU_TIME_BONUS);
    Close();
}

void CTopGift::OnClickFreeCoin() {
    PlayClick();
    Close();
    CLogManager::GetInstance().SetLog(CLogManager::SC_SETTING_FANPAGE2);
    Device::OpenWebAddress(Settings().fanPage);
}
