/*
 * Shows the place and prize of a finished tournament and hands out the prize when it is collected.
 * Open stores both, fills the texts, shows the panel and starts the timer. A click, the timer and
 * a forced claim from outside all end in OnClickCollect, which closes the popup, takes the coins
 * and shares a link if the box is ticked.
 */
#include "social/tm_result_popup.h"

#include "base/number_util.h"
#include "engine/motion/animation.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/facebook_manager.h"
#include "net/url_info.h"
#include "shell/click_sound.h"
#include "shell/popups/level_up_popup.h"
#include "shell/take_coins.h"
#include "slot/game_common_info.h"
#include "social/panel_request.h"

namespace {

constexpr int kWinnerPictureSize = 128;

}  // namespace

CTMResultPopup::CTMResultPopup(const MiniIconList& icons)
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_TMRESULT}), mGuestIcons(icons) {}

void CTMResultPopup::OnWake() {
    mShare = CUIUtil::FindToggle(Owner(), "Ani/Btn/ToggleShare");
    mCollect = CUIUtil::FindChild(Owner(), "Ani/Btn/ButtonCollect");
    mIcon.SetTarget(CUIUtil::FindImage(Owner(), "Ani/ImageIconBg/ImageIcon"));
    CUIUtil::AddButtonListener(mCollect.Get(), {this, [this] { OnClickCollect(); }});
}

void CTMResultPopup::Open(int rank, Reward reward) {
    mRank = rank;
    mReward = std::move(reward);
    CUIUtil::SetText(Owner(), "Ani/TextRank", std::to_string(rank));
    CUIUtil::SetText(Owner(), "Ani/Coin/Text", CNumberUtil::GetNumber2(mReward.GetCoins()));
    // The popup is used again for later prizes, so a tick from the last time must not stay.
    if (mShare) mShare->SetOn(false);
    CUIManager& hub = CUIManager::GetInstance();
    hub.CloseMenus();
    Show();
    CUIUtil::PlayState(CUIUtil::FindChild(Owner(), "Ani"), "uiani");
    const CAccountInfo& account = CAccountInfo::GetInstance();
    mIcon.ShowPlayer(this, account.id, kWinnerPictureSize, FindGuestIcon(mGuestIcons, account.gameKey));
    mAutoClose.Start();

    // The two never stand over each other.
    if (hub.panels.levelUp.IsVisible()) hub.panels.levelUp.Get()->OnClickClaim();
    // The clip for TM_SND is added by CTournamentUI when it wakes and removed when it is
    // destroyed.
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(CSoundManager::TM_SND, false, true);
}

// Nobody has ticked the box who isn't there.
void CTMResultPopup::OnUpdate(float seconds) {
    if (!mAutoClose.IsDue(seconds)) return;
    if (mShare) mShare->SetOn(false);
    OnClickCollect();
}

void CTMResultPopup::OnClickCollect() {
    PlayClick();
    Close();
    // Read before the next line moves the reward away, because the shared link needs the amount
    // afterwards.
    const int64_t coins = mReward.GetCoins();
    TakeCoins(std::move(mReward), mCollect.Get());
    if (mShare && mShare->IsOn())
        CFacebookManager::GetInstance().ShareLink(CURLInfo::GetShareTournament(mRank, coins));
}
