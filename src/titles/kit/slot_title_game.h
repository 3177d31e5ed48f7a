#pragma once

#include <memory>

#include "titles/kit/slot_title_api.h"
#include "titles/kit/slot_title_betting.h"
#include "titles/kit/slot_title_popup.h"
#include "titles/kit/slot_title_screen.h"
#include "titles/kit/spin_request.h"
#include "titles/kit/title_celebration.h"

// The machine of every slot title: start-up, the road of a spin, its wins, free-spin series, automatic spins,
// credit, failures and the end. A title gives it a record (titles/kit/slot_title.h) and overrides the steps
// in which it differs, here and among those of the reels (titles/kit/slot_title_screen.h).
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
    void OnScreenSizeChanged() override;

    // The betting panel calls these.

    CSlotTitleApi& GetApi() const { return *mApi; }
    // Starts a spin, or answers false when the credit does not cover it.
    bool DoSpin();
    // Hurries the reels or the count-up.
    virtual void DoSkip();
    // Starts so many automatic spins; -1 is without end.
    void SetAutoSpinCount(int count);
    void StopAutoSpin();
    void OnPayTable();
    void PlayButton() { mSounds.PlayEffect(mTitle.sounds.button); }

    // The count-up calls these. A title with other times than its record can hold overrides the two plans.

    CTitleCelebration& Celebration() override { return mCelebration; }
    WinCount PlanWin(int64_t win, bool inSeries) const override;
    WinCount PlanTotal(int64_t total) const override;
    bool IsHotTimeResult() const override { return mSpinResult && mSpinResult->hotTimeEnabled; }
    void OnBigWinStart(WinStage stage, WinStage finalStage) override;
    void OnWinCreditShowEnd(WinStage finalStage, int64_t win) override;

  protected:
    // The steps of a title, in their order. A step that "may take time" calls HoldFor, and the machine goes
    // on when that has run out; one that waits for the player holds for ever and ends it with HoldFor(0).

    // Builds the reels with MakeReels and finds the title's own objects, in the first frame.
    virtual void InitReel() = 0;
    // Is called once, when the pay tables have come.
    virtual void OnTablesReady() {}
    // Is asked in each frame of the ready state. While it answers true, no spin starts by itself.
    virtual bool HoldsNextSpin() const { return false; }
    // Plays the sound of a spin that has started by itself: an automatic, a free or a watched one.
    virtual void PlayAutoSpinSound() { mSounds.PlayEffect(mTitle.sounds.autoSpin); }
    // Is called as a spin starts, after the last result's display has been cleared.
    virtual void BeforeSpin() {}
    // Is called when all reels stand, before any win is shown. It may take time.
    virtual void PlayFeature() {}
    // Shows the cells and lines that won. It may take time; the count-up follows.
    virtual void PresentResult() = 0;
    // Gives the credits that count up first. A title that keeps some back counts them in AfterResult.
    virtual int64_t GetFirstWin() const { return mSpinResult->winCredit; }
    // Gives the credits that tournaments and achievements are told of, as that count starts.
    virtual int64_t GetReportedWin() const { return mSpinResult->winCredit; }
    // Says whether the result is reported as a jackpot, however little it pays.
    virtual bool WonJackpot() const { return false; }
    // Is called when the count has ended. A title that answers true goes on by itself, to FinishResult.
    virtual bool AfterResult() { return false; }

    // The steps of a win of 10 times the total bet or more.

    // Shows the title's own decoration from the start of the count to its end.
    virtual void ShowBigWin(bool /*on*/) {}
    // Lets the player claim the win, when the count has ended. The popup must call OnBigwinClosed.
    virtual void OpenWinPopup(WinStage stage, int64_t win);
    virtual void OnBigwinClosed(bool share, int64_t credit);
    // Says whether the claimed win goes to the balance now, so that its coins fly there.
    virtual bool IsPaidOnClaim() const;
    // Says whether the app's popups for wins and totals show their character.
    virtual bool ShowsCharacter() const { return false; }

    // The steps of free spins. `more` is true for an award within a series.

    // Says whether the result that was just shown awards free spins.
    virtual bool AwardsFreeSpins() const { return mSpinResult->freeGameCount > 0; }
    // Says whether an award within a series has its show, its music and its report, or only its popup.
    virtual bool CelebratesMoreSpins() const { return true; }
    // Lets the symbols show the award. It may take time.
    virtual void ShowFreespinAward();
    // Announces the award next. The popup must call OnFreespinPopupClosed.
    virtual void OpenFreespinPopup(bool more);
    // Changes the scenery when that popup has closed. It may take time.
    virtual void EnterFreespins(bool /*more*/) {}
    // Marks the cells that are held from the start of a series, right after that. It may take time.
    virtual void HoldFirstCells() {}
    // Says whether the next spin's result came with the last answer. If not, the server is asked for it.
    virtual bool IsNextInHand() const { return mIsFreespin; }
    // Is asked after each free spin that awards no more of them.
    virtual bool IsSeriesOver() const { return mCurrentFreeGame >= mTotalFreeGame; }
    // Marks the cells that a free spin has caught, if the series goes on. It may take time.
    virtual void HoldCells() { MarkHeldCells(GetNewHeldMask()); }
    // Shows what the series has won. The popup must call OnTotalWinClosed; the total then counts up.
    virtual void OpenTotalPopup(int64_t total);
    // Changes the scenery back, when the total is paid. It may take time.
    virtual void LeaveFreespins() {}

    // Starts the looping music of the base game or of a series, unless it plays already.
    virtual void PlayTune(int music) { mSounds.PlayMusic(music); }
    // Says whether the music of a series' total fades when its popup closes, or plays on through the count.
    virtual bool FadesTotalMusicOnClaim() const { return true; }
    // Is called when a spectator's first spin has come, which may belong to a running series.
    virtual void JoinWatchedSeries() {}
    // Is called first when the player leaves the title.
    virtual void OnTitleDelete() {}

    // What the steps work with.

    void HoldFor(float seconds) { mHoldTime = seconds; }
    bool IsHolding() const { return mHoldTime > 0; }
    void OnFreespinPopupClosed() { mFreespinPopupClosed = true; }
    void OnTotalWinClosed(bool share, int64_t credit);
    // Goes on to what follows a result: an award, a series' total, or the next spin.
    void FinishResult();

    // Counts a further win up, on top of what the spin or its series has won so far.
    void CountSeriesWin(int64_t win);
    // A feature whose wins are paid together shows and counts them with these; -1 empties a text.
    void ShowBonus(int64_t win, int64_t total) { mBetting->SetBonusCreditText(win, total); }
    void CountBonusWin(int64_t win);
    void CountBonusTotal();
    // Says whether the latest count has ended and its popup, if any, has closed.
    bool IsCounted() const { return mCreditShowEnd; }
    // Adds what has been counted to the credit.
    void PayTotalWin();
    void ReturnToReady();

    // Start and fade the music that belongs to the moment: that of a series, or of the base game.
    void PlayBGM();
    void StopBGM();

    int GetNewHeldMask() const { return mSpinResult->newFreespinMask & ~mSpinResult->oldFreespinMask; }
    int64_t GetTotalBet() const { return mBetting->GetTotalBet(); }
    CSlotTitleBetting& GetBetting() const { return *mBetting; }
    Object* GetPanel() const { return mBetting ? mBetting->Owner() : nullptr; }

  private:
    void Init() override;
    void UpdateGame(float seconds) override;
    void OnDestroy() override;

    void StartMusic();
    void PrepareGameData();
    void OnGameDataReady(bool success);

    void SetReady();
    void CompareCredit();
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
    void CountFreespin(FreespinCount moment);
    bool IsHotTimeWin(int64_t win) const;
    bool IsReportedBigWin(int64_t win) const;
    bool BeginCount(int64_t win);
    void StartWinCredit();
    bool FadesBigMusicAtCountEnd() const;
    void OnResultShown();
    Routine EndSpin();

    void SetFreeSpinWin();
    Routine AwardFreespins();
    void StartAwardMusic();
    void StartPopupMusic();
    void EndAwardMusic(bool more);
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

    static constexpr int kAnswered = 1;  // This sub-step of GS_SPIN begins when the result is known.

    std::unique_ptr<CSlotTitleApi> mApi;
    CSpinRequest mSpinRequest;
    Ref<CSlotTitleBetting> mBetting;
    Ref<CSlotTitlePopup> mPopup;
    CTitleCelebration mCelebration;

    int mDataFailures = 0;
    int mAutoSpinCount = 0;  // It is -1 while they have no end.
    float mAutoSpinDelay = 0;
    float mHoldTime = 0;
    bool mCreditShowEnd = false;
    bool mFreespinPopupClosed = false;
};
