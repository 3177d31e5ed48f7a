#include "events/lotto_result_popup.h"

#include "base/format.h"
#include "base/string_id.h"
#include "events/lotto_popup.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

void CLottoResultPopup::OnWake() {
    for (size_t slot = 0; slot < mTickets.size(); ++slot)
        if (Object* ticket = CUIUtil::FindChild(Owner(), Format("ImageTicket{0}", slot + 1)))
            mTickets[slot] = ticket->Add<CLottoResultTicket>();
    mClaimBtn = CUIUtil::AddButtonListener(Owner(), "ButtonClaim", {this, [this] { OnClickClaim(); }});
}

void CLottoResultPopup::Open(const CLottoResult& lotto, const CAssetInfo& asset) {
    mOnGetReward = false;
    CUIUtil::Show(Owner(), true);
    for (size_t slot = 0; slot < mTickets.size(); ++slot) {
        const CLottoReward* reward = slot < lotto.reward.size() ? &lotto.reward[slot] : nullptr;
        if (mTickets[slot]) mTickets[slot]->Open(reward, asset);
        CUIUtil::Show(Owner(), Format("ImageNoCont{0}", slot + 1), !reward);
    }
    CUIUtil::Show(mClaimBtn, true);
    WriteLottoNumbers(Owner(), "ImageNum/Text{0}", lotto.PreviousNumbers());
    PopIn(Owner());
}

void CLottoResultPopup::OnClickClaim() {
    PlayClick();
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    const CLottoResult* lotto = tivanne.GetLottoInfo();
    if (!lotto || tivanne.IsLottoWating() || mOnClaimAni) return;
    CUIManager::GetInstance().OpenLoadingProgress(UI_CODE_LOTTO);
    tivanne.RequestLottoReward(lotto->lottoSerial - 1, {this, [this](bool success, int64_t coins) {
                                                            OnRequestRewardResult(success, coins);
                                                        }});
}

void CLottoResultPopup::OnRequestRewardResult(bool success, int64_t coins) {
    CUIManager::GetInstance().CloseLoadingProgress(UI_CODE_LOTTO);
    if (!success) return mPopup.ShowMessage(CStringId::ST_CON);
    if (coins < 1) return;
    mOnClaimAni = mOnGetReward = true;
    Callback<> onDone(this, [this, coins] { OnGetAniDone(coins); });
    for (auto& ticket : mTickets)
        if (ticket && ticket->IsVisible())
            ticket->StartGetAni(mClaimBtn ? mClaimBtn->Owner() : nullptr, std::exchange(onDone, {}));
}

void CLottoResultPopup::OnGetAniDone(int64_t coins) {
    mOnClaimAni = false;
    CUserData::GetInstance().AddWebCredit(coins);
    CGameManager* scene = CGameManager::GetInstance();
    if (mClaimBtn) scene->ShowCoinGetFrom(mClaimBtn->Owner());
    CUIUtil::Show(mClaimBtn, false);
}
