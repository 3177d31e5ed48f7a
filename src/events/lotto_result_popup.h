#pragma once

#include <array>

#include "events/lotto_result_ticket.h"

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

  private:
    void OnClickClaim();
    void OnRequestRewardResult(bool success, int64_t coins);
    void OnGetAniDone(int64_t coins);

    CLottoPopup& mPopup;
    std::array<Ref<CLottoResultTicket>, 3> mTickets;
    Ref<Button> mClaimBtn;
    bool mOnClaimAni = false;
    bool mOnGetReward = false;  // since the page was opened
};
