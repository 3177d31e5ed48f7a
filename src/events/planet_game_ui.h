#pragma once

#include "events/planet_field.h"
#include "events/planet_result.h"
#include "net/reward.h"
#include "shell/bought_play.h"
#include "shell/panel_types.h"
#include "shell/play_requests.h"
#include "shop/item_sale.h"

// The claw game Zintaro. The player catches planets; what they are worth is the server's to say. The machine
// is taller than the screen and scrolls up to show it.
class CPlanetGameUI : public PlanetGamePanel {
  public:
    CPlanetGameUI();
    void Open(bool bonusGame) override;
    bool CanClose() const override { return mStatus == PGS_IDLE; }
    void Reposition() override;

  protected:
    void OnWake() override;
    void OnDestroy() override;

  private:
    enum PG_STATUS { PGS_IDLE, PGS_PURCHASE, PGS_PLAYING };
    enum PurchaseType { ONE_RUBY, BOUGHT, BONUS, TEN_RUBIES };  // as the server knows them

    void SetIdleStatus();
    void OnClickClose();
    void OpenBuyPanel();
    void OnClickBuyClose();
    void OnClickRuby(PurchaseType type, int rubies);
    void OnClickBuyPurchase();
    void SetStarting(PurchaseType type);

    BoughtPlay& GetKeptPlay() { return mPurchaseType == BONUS ? mWonPlay : mBoughtPlay; }
    void OnPlanetsCaught();
    void RequestResult();
    void OnResult(bool success, Reward reward, const std::vector<int>& list);
    Routine ShowResult();
    Routine EndResult();
    void Scroll(float y);

    PanelSounds mSounds;
    PlayRequests mRequests;
    ItemSale mSale;
    BoughtPlay mBoughtPlay, mWonPlay;
    Ref<CPlanetField> mField;
    Ref<CPlanetResult> mResult;
    Ref<Object> mBuyBox;

    PG_STATUS mStatus = PGS_IDLE;
    PurchaseType mPurchaseType = ONE_RUBY;
    Reward mReward;
    float mMachineStartPos = 0;
    bool mIsAtResult = false;
};
