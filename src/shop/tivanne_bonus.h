#pragma once

#include "engine/motion/skeleton.h"
#include "engine/text/text.h"
#include "net/reward.h"
#include "shell/panel.h"
#include "shell/spinner.h"

// The mascot hands over the coins of a mail, times the player's VIP tier. The mail is read, and the coins are
// booked, when the player claims them.
class CTivanneBonus : public PanelWith<int64_t> {  // the mail's id
  public:
    void Open(int64_t bonusMailIdx) override;

  protected:
    void OnWake() override;
    void OnDestroy() override;

  private:
    Routine PlayShow(int64_t coins);
    void SetCoin(int64_t coins);
    void OnClickClaim();
    void OnMailReadCompleted(bool success, Reward reward);

    Ref<Skeleton> mTivanne, mLight, mVip;
    Ref<Object> mCoinImage;
    Ref<Text> mCoin;
    int64_t mMailIdx = -1;
    bool mCanClaim = false;
    Spinner mSpinner{UI_CODE_TIVANNE_BONUS};
};
