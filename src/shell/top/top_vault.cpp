/*
 * Shows what the vault holds while the pointer is on the bar's vault or on the panel. mOnOver and
 * mThisOver keep the two places apart, and OnUpdate starts the hiding animation when neither has
 * the pointer and the timer has reached two seconds. mPassedTime then times that animation too,
 * and mClosing tells which of the two it is measuring.
 */
#include "shell/top/top_vault.h"

#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "net/credit_updater.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kBelowBar = 199;
constexpr float kIdleTime = 2, kVaultCloseTime = 0.34f;

}  // namespace

void CTopVault::OnWake() {
    mCoinText = CUIUtil::FindText(Owner(), "ImageCoin/Text");
    CUIUtil::AddButtonListener(Owner(), "ButtonUnlock", {this, [this] { OnClickUnlock(); }});
    Owner()->Add<CButtonOverHandler>()->SetCallback({this, [this](bool over) { OnOverListener(over); }});
}

void CTopVault::Open() {
    // A panel on its way out finishes first; an open one only gets its timer restarted, without
    // playing the animation again.
    if (mClosing) return;
    mOnOver = true;
    mPassedTime = 0;
    if (IsVisible()) return;
    Show();
    CUIUtil::PlayState(Owner(), "vpon");
    UpdateInfo();
}

void CTopVault::UpdateInfo() {
    const CUserData& user = CUserData::GetInstance();
    const bool isFull = user.IsVaultMax();
    CUIUtil::Show(Owner(), "ImageYour", isFull);
    CUIUtil::Show(Owner(), "ImageMax", isFull);
    CUIUtil::Show(Owner(), "ImageCoin", !isFull);
    if (mCoinText) mCoinText->SetText(CNumberUtil::GetNumber(user.vaultCredit));
}

void CTopVault::OnUpdate(float seconds) {
    mPassedTime += seconds;
    if (mClosing) {
        if (mPassedTime < kVaultCloseTime) return;
        mClosing = false;
        Close();
    } else if (!mOnOver && !mThisOver && mPassedTime >= kIdleTime) {
        mPassedTime = 0;
        mClosing = true;
        CUIUtil::PlayState(Owner(), "vphide");
    }
}

void CTopVault::OnOverListener(bool over) {
    mPassedTime = 0;
    mThisOver = over;
}

void CTopVault::OnClickUnlock() {
    PlayClick();
    if (CCreditUpdater::GetInstance().IsCreditLoading()) return;
    // Open returns while this is set, so leaving it on would keep the panel from opening again.
    mClosing = false;
    Close();
    CUIManager::GetInstance().OpenVault();
}

void CTopVault::RepositionBelow(float barY) {
    Owner()->SetY(barY + kBelowBar);
}
