/*
 * Shows the winning tickets and pays them out in one claim. A click sends the request, the answer
 * starts the tickets' badges flying to the button, and the end of that flight hands over the
 * coins. Until then the reward waits in mLastReward, and hiding the page books it, so it isn't
 * lost if the animation is cut short.
 */
#include "events/lotto_result_popup.h"

#include "base/format.h"
#include "base/string_id.h"
#include "events/lotto_popup.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "shell/click_sound.h"
#include "shell/take_coins.h"

void CLottoResultPopup::OnWake() {
    for (size_t slot = 0; slot < mTickets.size(); ++slot)
        if (Object* ticket = CUIUtil::FindChild(Owner(), Format("ImageTicket{0}", slot + 1)))
            mTickets[slot] = ticket->Add<CLottoResultTicket>();
    mClaimBtn = CUIUtil::AddButtonListener(Owner(), "ButtonClaim", {this, [this] { OnClickClaim(); }});
}

// Prizes that were left here are of earlier draws. The numbers are those of the latest one that has won.
void CLottoResultPopup::Open(const CLottoResult& lotto, const CAssetInfo& asset) {
    const int draw = lotto.reward.empty() ? 0 : lotto.reward.front().lottoSerial;
    mOnGetReward = false;
    CUIUtil::Show(Owner(), true);
    // With two rewards, tickets 1 and 2 open and the third place shows its "ImageNoCont3" instead.
    for (size_t slot = 0; slot < mTickets.size(); ++slot) {
        const CLottoReward* reward = slot < lotto.reward.size() ? &lotto.reward[slot] : nullptr;
        if (mTickets[slot]) mTickets[slot]->Open(reward, asset, draw);
        CUIUtil::Show(Owner(), Format("ImageNoCont{0}", slot + 1), !reward);
    }
    CUIUtil::Show(mClaimBtn, true);
    const auto drawn = lotto.DrawnNumbers(draw);
    CUIUtil::Show(Owner(), "ImageNum", drawn.has_value());
    if (drawn) WriteLottoNumbers(Owner(), "ImageNum/Text{0}", *drawn);
    PopIn(Owner());
}

void CLottoResultPopup::OnClickClaim() {
    PlayClick();
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    const CLottoResult* lotto = tivanne.GetLottoInfo();
    // One claim at a time: neither during a request nor while the badges fly.
    if (!lotto || tivanne.IsLottoWating() || mOnClaimAni) return;
    mSpinner.Open();
    // The prizes are of the draw before the current one: at serial 120 the claim is for 119.
    tivanne.RequestLottoReward(lotto->lottoSerial - 1, {this, [this](bool success, Reward reward) {
                                                            OnRequestRewardResult(success, std::move(reward));
                                                        }});
}

void CLottoResultPopup::OnRequestRewardResult(bool success, Reward reward) {
    mSpinner.Close();
    if (!success) return mPopup.ShowMessage(CStringId::ST_CON);
    // An answer without coins changes no flag, so the button stays and the page counts as unpaid.
    if (reward.GetCoins() < 1) return;
    mLastReward = std::move(reward);
    mOnClaimAni = mOnGetReward = true;
    Callback<> onDone(this, [this] { OnGetAniDone(); });
    for (auto& ticket : mTickets)
        if (ticket && ticket->IsVisible())
            ticket->StartGetAni(mClaimBtn ? mClaimBtn->Owner() : nullptr, std::exchange(onDone, {}));
    onDone();  // unless a ticket has taken it
}

void CLottoResultPopup::OnGetAniDone() {
    mOnClaimAni = false;
    // The coins start from the button, so it is hidden afterwards.
    TakeCoins(std::move(mLastReward), mClaimBtn ? mClaimBtn->Owner() : nullptr);
    CUIUtil::Show(mClaimBtn, false);
}
