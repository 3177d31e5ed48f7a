#pragma once

#include <array>

#include "events/lotto_result_ticket.h"
#include "net/reward.h"
#include "shell/spinner.h"

class CLottoPopup;

// The lottery's result page, for who has won: the tickets of the last draw, and a button that pays for all.
class CLottoResultPopup : public Component {
  public:
    explicit CLottoResultPopup(CLottoPopup& popup) : mPopup(popup) {}
    void Open(const CLottoResult& lotto, const CAssetInfo& asset);
    bool IsPaying() const { return mOnClaimAni; }
    bool HasPaid() const { return mOnGetReward; }

  protected:
    void OnWake() override;
    void OnHide() override { mLastReward.Book(); }

  private:
    void OnClickClaim();
    void OnRequestRewardResult(bool success, Reward reward);
    void OnGetAniDone();

    CLottoPopup& mPopup;
    std::array<Ref<CLottoResultTicket>, 3> mTickets;
    Ref<Button> mClaimBtn;
    bool mOnClaimAni = false;
    bool mOnGetReward = false;  // since the page was opened
    Spinner mSpinner{UI_CODE_LOTTO};
    Reward mLastReward;
};
