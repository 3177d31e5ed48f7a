#pragma once

#include <array>

#include "engine/text/text.h"
#include "net/reward.h"
#include "shell/panel.h"
#include "shell/panel_sounds.h"
#include "shell/play_requests.h"
#include "slot/big_coin_control.h"
#include "slot/reel_control.h"
#include "titles/kit/win_ani_pool.h"

// The weekly reel, in some weeks the check-in before the casino. Each day has a reel of its own: four win
// coins, the fifth multiplies their sum. The reels of the days before turn again first.
class CQuorrin : public PanelWith<bool> {  // in a week that always doubles
  public:
    CQuorrin();
    void Open(bool twoXQuorrin) override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    static constexpr int kDays = 5, kLastDay = 4;
    enum QUORRIN_MODE { QM_IDLE, QM_WAIT_SPIN, QM_SPIN, QM_RESULT, QM_SPIN_FOR_PREV };
    enum Shower { SMALL, BIG, MEGA };
    struct Celebration;

    void SetMode(QUORRIN_MODE mode);
    void MakeReels();
    void ShowTotals();
    void ShowButtons(bool spin, bool collect);
    void ShowPayTable(bool visible);
    int GetSymbolCount(int day) const;  // that its reel may show

    Routine PlayWeek();
    void StartReplay();
    void EndReplay();
    bool AreReelsAtRest() const;
    void ShowBestMultiplier();
    void InviteSpin();

    void OnClickSpin();
    void OnClickCollect();
    void OnClickClose();
    Routine PlaySpin();
    void RequestCheckin();
    void OnCheckinResult(bool success, Reward reward);
    void OnSpinDone(int day);
    void ShowSymbol();

    Routine PlayResult();
    void StartCelebration(const Celebration& show);
    void EndCelebration(const Celebration& show);
    void WriteWin(float part);
    void Collect();

    PanelSounds mSounds;
    PlayRequests mRequests;
    std::array<std::unique_ptr<CReelControl>, kDays> mReels;
    std::array<Ref<CBigCoinControl>, 3> mCoins;
    CWinAniPool mAnimations;
    Ref<Object> mBigText;
    Ref<Text> mBigScore, mSubTotal, mFinale, mGrandTotal;

    QUORRIN_MODE mMode = QM_IDLE;
    bool mTwoXQuorrin = false;
    bool mHasResult = false;  // today's symbol is known
    int mDay = 0;             // today's reel, or the nearest one when the server's day lies outside the week
    Reward mReward;           // today's win, on the last day that of the week
};
