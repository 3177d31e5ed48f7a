#pragma once

#include <array>

#include "events/ambrelo_popup.h"
#include "lobby/ambrelo_panel.h"
#include "net/reward.h"
#include "shell/bought_play.h"
#include "shell/panel_sounds.h"
#include "shell/play_requests.h"
#include "shop/item_sale.h"
#include "slot/reel_control.h"
#include "titles/kit/win_ani_pool.h"

// The bonus slot Ambrelo, a machine in the lounge. Each play is bought; the server decides the three sevens,
// gold or silver, and what they pay.
class CAmbreloUI : public AmbreloPanel {
  public:
    CAmbreloUI(const CAssetInfo* asset, LoungeBonusSlot& lounge);

    void OnCloseUp() override;
    void OnClickInfo() override;
    void OnPurchase() override;
    void OnClickSpin() override;
    void OnClickBackToGame() override;
    void OnClickClose() override;
    void OnSpinReadyDone() override;
    void OnCreditChanged() override;
    bool IsPlayWaiting() const override { return mStatus != READY; }

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    enum Status { READY, SPIN_READY, SPIN, RESULT };
    struct Result {
        int64_t win;
        std::array<int, 3> symbols;
    };

    bool CanPlay() const { return mStatus == READY && !mSale.IsBusy(); }
    void OnBought();
    void ClosePaytable();
    void StartAmbrelo();
    void Leave();

    Routine PlaySpin();
    Routine PlayExplosions();
    void StartReels();
    void RequestSpin();
    void OnSpinResult(const Result& result, Reward reward);
    void OnSpinDone(int reelIndex);
    bool IsSpinOver() const;
    void ShowResult();
    void Pay();

    void ShowGoldSevens();
    void ShowIdle(const char* lever);
    void PlayState(const char* name, const char* state);  // and shows it
    void HideEffects();

    const CAssetInfo* mGameAsset;
    LoungeBonusSlot& mLounge;
    ItemSale mSale;
    BoughtPlay mBoughtPlay;
    PlayRequests mRequests;
    PanelSounds mSounds;
    Ref<CAmbreloPopup> mUI;
    std::array<std::unique_ptr<CReelControl>, 3> mReels;
    CWinAniPool mAnimations;

    Status mStatus = READY;
    std::optional<Result> mResult;  // of the running play, once the server has answered
    Reward mReward;                 // its win, until the count has ended
};
