/*
 * Shows the new level with its coins and collects them once the player claims. The button and the
 * automatic claim in OnUpdate both end in OnClickClaim, which closes the popup, shares if the
 * toggle is on, and asks the scene for the reward. Delete asks for it as well when the popup is
 * still on screen.
 */
#include "shell/popups/level_up_popup.h"

#include <algorithm>

#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "net/credit_updater.h"
#include "net/facebook_manager.h"
#include "net/struct_manager.h"
#include "net/url_info.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

CLevelUpPopup::CLevelUpPopup() : PanelWith(PanelStyle{.popupMask = POPUPMASK_LEVELUP}) {}

void CLevelUpPopup::OnWake() {
    mAni = CUIUtil::FindChild(Owner(), "Ani");
    mSpineAni = CUIUtil::FindChildSkeletonAnimation(Owner(), "Ani");
    mInfoAni = CUIUtil::FindChildAnimator(Owner(), "Info");
    mLevel = CUIUtil::FindText(Owner(), "Info/TextLevel");
    mCoin = CUIUtil::FindText(Owner(), "Info/TextCoin");
    mShareToggle = CUIUtil::FindToggle(Owner(), "Info/ToggleShare");
    mClaim = CUIUtil::FindChild(Owner(), "Info/ButtonShare");
    CUIUtil::AddButtonListener(mClaim.Get(), {this, [this] { OnClickClaim(); }});
    if (mSpineAni) mSpineAni->SetSorting(SortingLayer::Popup, 0);
    // The clip comes from this popup's own asset, so OnDestroy takes it out of the sound manager
    // again.
    CSoundManager* sounds = CSoundManager::GetInstance();
    if (sounds && GetAsset())
        sounds->AddClip(CSoundManager::LEVELUP_SND, GetAsset()->LoadSoundClip("levelup"));
}

void CLevelUpPopup::Open(int level) {
    mTargetLevel = level;
    mAutoClose.Start();
    if (mLevel) mLevel->SetText(std::to_string(level));
    // A high bet can skip levels, and their coins come with the last one's.
    const int rewarded = std::min(CUserData::GetInstance().rewardedLevel, level - 1);
    // With rewardedLevel 10 and level 13 the call gets (10, 13). If rewardedLevel is already 13,
    // the cap makes it (12, 13), so the first level is always below the second.
    const int64_t coins = CStructManager::GetInstance().GetLevelRewards(rewarded, level);
    if (mCoin) mCoin->SetText(CNumberUtil::GetNumber(coins));
    // A choice from an earlier level must not carry over.
    if (mShareToggle) mShareToggle->SetOn(false);
    CUIUtil::Show(mAni, true);
    Show();
    if (mSpineAni) mSpineAni->Play("animation", false);
    if (mInfoAni) mInfoAni->Play("onani");

    CUIManager& hub = CUIManager::GetInstance();
    // The two never stand over each other.
    TournamentPanel* tournament = hub.panels.tournament.Get();
    if (tournament && tournament->IsResultVisible()) tournament->ForceClaimResultReward();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->PlayEffect(CSoundManager::LEVELUP_SND);
}

void CLevelUpPopup::OnUpdate(float seconds) {
    if (!mAutoClose.IsDue(seconds)) return;
    // A claim that nobody tapped must not share anything, even if the toggle was on.
    if (mShareToggle) mShareToggle->SetOn(false);
    OnClickClaim();
}

// While a credit loads, the tap is dropped without a click and the popup stays open, so the claim
// can be made later.
void CLevelUpPopup::OnClickClaim() {
    // The new coins would race with a credit that is being loaded.
    if (CCreditUpdater::GetInstance().IsCreditLoading()) return;
    PlayClick();
    Close();
    if (mShareToggle && mShareToggle->IsOn())
        CFacebookManager::GetInstance().ShareLink(CURLInfo::GetShareLevel(mTargetLevel));
    CGameManager* scene = CGameManager::GetInstance();
    if (!scene) return;
    scene->GetLevelUpReward();
    scene->ShowCoinGetFrom(mClaim.Get());
}

void CLevelUpPopup::Close() {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->StopEffect(CSoundManager::LEVELUP_SND);
    if (mSpineAni) mSpineAni->Clear();
    CPanel::Close();
}

// Its coins are the player's, claimed or not.
void CLevelUpPopup::Delete() {
    CGameManager* scene = CGameManager::GetInstance();
    // Has to be asked before the base class deletes the panel. A popup that is no longer visible
    // was closed by a claim, which has already asked for the reward.
    if (scene && IsVisible()) scene->GetLevelUpReward();
    PanelWith::Delete();
}

void CLevelUpPopup::OnDestroy() {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->RemoveClip(CSoundManager::LEVELUP_SND);
    PanelWith::OnDestroy();
}
