#pragma once

#include <memory>

#include "titles/kit/slot_title_api.h"
#include "titles/kit/slot_title_betting.h"
#include "titles/kit/slot_title_popup.h"
#include "titles/kit/slot_title_screen.h"
#include "titles/kit/spin_request.h"
#include "titles/kit/title_celebration.h"

// The machine of every slot title: start-up, the road of a spin, its wins, free-spin series, automatic spins,
// credit, failures and the end. A title gives it a record of data and overrides the steps in which it
// differs, here and among those of the reels (titles/kit/slot_title_screen.h).
//
//     ready -> spin -> result -> ready
//                        |-> free spins won -> ready ... the last one's result -> total -> ready
class CSlotTitleGame : public CSlotTitleScreen, public WinCountHost {
  public:
    CSlotTitleGame(const SlotTitleData& title, std::unique_ptr<CSlotTitleApi> api);

    void SetBettingUI(CSlotTitleBetting* betting) { mBetting = betting; }
    void SetPopupUI(CSlotTitlePopup* popup) { mPopup = popup; }
    void Delete() override;
    void OnVipPlanUpdated() override;
    void OnSpaceKey() override;

    // For the betting panel.
    CSlotTitleApi& GetApi() const { return *mApi; }
    CTitleCelebration& Celebration() override { return mCelebration; }
    bool DoSpin();                     // false when it is refused
    virtual void DoSkip();             // hurries the reels or the count-up
    void SetAutoSpinCount(int count);  // -1 endless
    void StopAutoSpin();
    void OnPayTable();
    void PressSpin();  // the button went down
    void PlayButton() { mSounds.PlayEffect(mTitle.sounds.button); }

    // Reports of its count-ups. Each ends with the last one, a win of 0 too.
    WinCount PlanWin(int64_t win, bool inSeries) const override {
        return inSeries ? WinCount::OfSeriesWin(win, GetTotalBet(), mTitle.count)
                        : WinCount(win, GetTotalBet(), mTitle.count);
    }
    WinCount PlanTotal(int64_t total) const override {
        return WinCount::OfTotal(total, GetTotalBet(), mTitle.count);
    }
    bool IsHotTimeResult() const override { return mSpinResult && mSpinResult->hotTimeEnabled; }
    void OnBigWinStart(WinStage stage, WinStage finalStage) override;
    void OnWinCreditShowEnd(WinStage finalStage, int64_t win) override;

  protected:
    // The steps of a title. One that takes time calls HoldFor, and the machine goes on after it; one that
    // waits for the player holds for ever and ends it with HoldFor(0).
    virtual void InitReel() = 0;     // builds the reels (MakeReels), finds its own objects
    virtual void OnTablesReady() {}  // the pay tables came
    virtual bool HoldsNextSpin() const { return false; }  // no spin starts by itself now
    virtual void BeforeSpin() {}       // sounds and counters; the last result is cleared already
    virtual void PlayFeature() {}      // the reels stand, and the win has not begun to count up
    virtual void PresentResult() = 0;  // the cells and lines that won
    virtual int64_t GetFirstWin() const {
        return mSpinResult->winCredit;
    }                                             // a title may count the rest later
    virtual bool AfterResult() { return false; }  // true: the title goes on by itself
    void FinishResult();  // what comes then: free spins, their total, or the next spin
    virtual void HoldCells() { MarkHeldCells(GetNewHeldMask()); }  // for the next free spin

    // Its great wins.
    virtual void ShowBigWin(bool /*on*/) {}                  // besides coins, music and overlays
    virtual void OpenWinPopup(WinStage stage, int64_t win);  // at the end; ends with OnBigwinClosed
    virtual bool WonJackpot() const { return false; }        // reported whatever it is worth

    // Its free spins. `more`: won within a series.
    virtual bool AwardsFreeSpins() const { return mSpinResult->freeGameCount > 0; }
    virtual void ShowFreespinAward();
    virtual void OpenFreespinPopup(bool more);  // ends with OnFreespinPopupClosed
    virtual void EnterFreespins(bool /*more*/) {}
    virtual void OpenTotalPopup(int64_t total);  // ends with OnTotalWinClosed
    virtual void LeaveFreespins() {}
    virtual bool IsSeriesOver() const;
    // The answer that won a series holds all of it. Others ask the server for each of its spins.
    virtual bool IsNextInHand() const { return mIsFreespin; }

    virtual void OnTitleDelete() {}

    void HoldFor(float seconds) { mHoldTime = seconds; }
    bool IsHolding() const { return mHoldTime > 0; }
    void OnBigwinClosed(bool share, int64_t credit);
    void OnFreespinPopupClosed() { mFreespinPopupClosed = true; }
    void OnTotalWinClosed(bool share, int64_t credit);

    // A title's feature whose wins are paid together at its end. `IsCounted`: and any claim is closed.
    void ShowBonus(int64_t win, int64_t total) { mBetting->SetBonusCreditText(win, total); }  // -1 hides them
    void CountSeriesWin(int64_t win);  // on top of the series' total
    void CountBonusWin(int64_t win);
    void CountBonusTotal();
    bool IsCounted() const { return mCreditShowEnd; }

    void PlayBGM();
    void StopBGM();
    void PayTotalWin();
    void ReturnToReady();
    int GetNewHeldMask() const { return mSpinResult->newFreespinMask & ~mSpinResult->oldFreespinMask; }
    int64_t GetTotalBet() const { return mBetting->GetTotalBet(); }
    Object* GetPanel() const { return mBetting ? mBetting->Owner() : nullptr; }

  private:
    void Init() override;
    void UpdateGame(float seconds) override;
    void OnDestroy() override;

    void StartMusic();
    void PrepareGameData();
    void OnGameDataReady(bool success);

    void SetReady();
    void UpdateReady(float seconds);
    void RefreshCredit();
    bool WantsSpin(float seconds);

    bool CheckCredit();
    void CountAutoSpin();
    void TakeBet();
    void OnSpinResult();
    void UpdateSpin();

    void SetResult();
    Routine ShowResult();
    bool IsHotTimeWin(int64_t win) const;
    bool IsReportedBigWin(int64_t win) const;
    bool BeginCount(int64_t win);
    void StartWinCredit();
    void OnResultShown();
    Routine EndSpin();

    void SetFreeSpinWin();
    Routine AwardFreespins();
    void StartFreeGame(bool more);
    void SetTotalResult();
    Routine ShowTotalResult();
    void EndFreespins();

    void PrepareObserver();
    void OnObserverPrepare(bool success);
    void PrepareObserverspin() override;
    void OnObserverSpin(bool success) override;
    void TakeObserverState();

    bool IsSpinReady() const { return mStatus == GS_SPIN && mSubStep == kAnswered; }

    static constexpr int kAnswered = 1;  // sub-step of GS_SPIN

    std::unique_ptr<CSlotTitleApi> mApi;
    CSpinRequest mSpinRequest;
    Ref<CSlotTitleBetting> mBetting;
    Ref<CSlotTitlePopup> mPopup;
    CTitleCelebration mCelebration;

    int mDataFailures = 0;
    int mAutoSpinCount = 0;  // -1 endless
    float mAutoSpinDelay = 0;
    float mHoldTime = 0;
    bool mCreditShowEnd = false;
    bool mFreespinPopupClosed = false;
};
