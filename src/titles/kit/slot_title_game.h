#pragma once

#include <memory>
#include <vector>

#include "base/format.h"
#include "foundation/ui_util.h"
#include "slot/game_instance.h"
#include "slot/reel_core.h"
#include "titles/kit/slot_title_api.h"
#include "titles/kit/slot_title_betting.h"
#include "titles/kit/slot_title_popup.h"
#include "titles/kit/title_celebration.h"
#include "titles/kit/win_ani_pool.h"

// The machine of every slot title: start-up, the road of a spin, its wins, free-spin series, automatic spins,
// credit, failures and the end. A title gives it a record of data and overrides the steps below in which it
// differs.
//
//     ready -> spin -> result -> ready
//                        |-> free spins won -> ready ... the last one's result -> total -> ready
class CSlotTitleGame : public CGameInstance {
  public:
    CSlotTitleGame(const SlotTitleData& title, std::unique_ptr<CSlotTitleApi> api);

    void SetBettingUI(CSlotTitleBetting* betting) { mBetting = betting; }
    void SetPopupUI(CSlotTitlePopup* popup) { mPopup = popup; }
    void Delete() override;
    void OnScreenSizeChanged() override;
    void OnVipPlanUpdated() override;
    void OnSpaceKey() override;

    // For the betting panel.
    const SlotTitleData& GetTitle() const { return mTitle; }
    CSlotTitleApi& GetApi() const { return *mApi; }
    CTitleSounds& Sounds() { return mSounds; }
    CTitleCelebration& Celebration() { return mCelebration; }
    bool DoSpin();                     // false when it is refused
    virtual void DoSkip();             // hurries the reels or the count-up
    void SetAutoSpinCount(int count);  // -1 endless
    void StopAutoSpin();
    void OnPayTable();
    void PressSpin();  // the button went down
    void PlayButton() { mSounds.PlayEffect(mTitle.sounds.button); }

    // Reports of its count-ups. Each ends with one of the last two, a win of 0 too.
    bool IsHotTimeResult() const { return mSpinResult && mSpinResult->hotTimeEnabled; }
    void OnBigWinStart(int64_t win, WinStage stage, WinStage finalStage);
    void OnWinCreditShowEnd(WinStage finalStage, int64_t win);
    void OnTotalWinEnd();

  protected:
    // The steps of a title. One that takes time calls HoldFor, and the machine goes on after it.
    virtual void InitReel() = 0;         // builds the reels (MakeReels) and finds the title's own objects
    virtual void OnTablesReady() {}      // the pay tables came
    virtual void BeforeSpin() {}         // sounds and counters; the last result is cleared already
    virtual void EnableReelTimeLimit();  // the result is known: when each reel stops
    virtual void ReleaseReel(int reelIndex);           // one that was held back: its left neighbour stands
    virtual void OnSpinDone(int reelIndex);            // a reel stands
    virtual void PlayFeature() {}                      // all stand, and the win has not begun to count up
    virtual void PresentResult() = 0;                  // the cells and lines that won
    virtual void ShowLine(int /*win*/) {}              // of those given to RotateLines; -1 shows none
    virtual void ShowBigWin(bool /*on*/) {}            // besides coins, music and overlays
    virtual bool WonJackpot() const { return false; }  // reported whatever it is worth
    virtual bool AwardsFreeSpins() const { return mSpinResult->freeGameCount > 0; }
    virtual bool AfterResult() { return false; }  // true: the title goes on by itself
    virtual void ShowFreespinAward();
    virtual void EnterFreespins(bool /*more*/) {}  // more: within a series
    virtual void LeaveFreespins() {}
    virtual void OnTitleDelete() {}

    Object* GetBackground() const { return mGameBg.Get(); }  // behind the machine; may be none
    void HoldFor(float seconds) { mHoldTime = seconds; }

    template <class Reel, class Cell>
    void MakeReels() {
        MakeReels<Reel, Cell>([](Cell& cell, int) { cell.SetRandomFrame(); });
    }
    // `showFirst` gives each cell its first symbol: (cell, reel).
    template <class Reel, class Cell, class F>
    void MakeReels(F showFirst);
    template <class Reel>
    Reel& GetReel(int reelIndex) const {
        return static_cast<Reel&>(*mReels[size_t(reelIndex)]);
    }
    template <class Result>
    const Result& GetResult() const {
        return static_cast<const Result&>(*mSpinResult);
    }
    bool IsLastReel(int reelIndex) const { return reelIndex == int(mReels.size()) - 1; }

    // The cells of the result, numbered row by row.
    static constexpr int kRows = 3;
    int ReelOf(int cell) const { return cell % int(mReels.size()); }
    int RowOf(int cell) const { return cell / int(mReels.size()); }
    SymbolCell* GetCell(int cell) const;
    Vec2 GetCellPlace(int cell) const;
    void ShowAllFinalSymbol();
    // An animation over each winning cell in place of its symbol; the others dim. Covered cells are left out.
    void AnimateWins(int winMask, int coveredMask);
    void AnimateSymbols(int symbol, const char* state);
    // An animation on each of a reel's cells that shows the symbol, until the result is shown; whether any
    // did.
    bool ShowOnCells(int reelIndex, int symbol, int animation, const char* state = nullptr);
    void PlayGreeting() { mGreetings = mSounds.PlayNext(mTitle.sounds.greetings, mGreetings); }
    bool HasGreeted() const { return mGreetings > 0; }  // in this spin
    void RotateLines(int count);                        // shows one after the other, until the next spin
    void ClearPresentation();

    // A title's feature whose wins are paid together at its end. `IsCounted`: and any claim is closed.
    void ShowBonus(int64_t win, int64_t total) { mBetting->SetBonusCreditText(win, total); }  // -1 hides them
    void CountBonusWin(int64_t win);
    void CountBonusTotal();
    bool IsCounted() const { return mCreditShowEnd; }

    void PlayBGM();
    void StopBGM();
    void PayTotalWin();
    void ReturnToReady();
    int64_t GetTotalBet() const { return mBetting->GetTotalBet(); }

    const SlotTitleData& mTitle;
    CTitleSounds mSounds;
    CWinAniPool mAnimations;
    std::shared_ptr<const SlotScreen> mSpinResult;
    int mFirstHeldReel = kNoReelHeld;  // suspense: this reel and those after it wait for their left neighbour
    static constexpr int kNoReelHeld = 100;

  private:
    void Init() override;
    void UpdateGame(float seconds) override;
    void OnDestroy() override;

    void InitBg();
    void InitSuspenseFrames();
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
    void SetMoveReel();
    void SendSpin();
    void OnSpinResult(bool success);
    void OnSpinFailed();
    void AskForRetry();
    void UpdateSpin();
    void PlayReelSound();
    void ShowSuspenseFrame(int reelIndex);

    void SetResult();
    Routine ShowResult();
    bool IsHotTimeWin(int64_t win) const;
    void StartWinCredit();
    void OnResultShown();
    void OnBigwinClosed(bool share, int64_t credit);

    void SetFreeSpinWin();
    Routine AwardFreespins();
    void StartFreeGame(bool more);
    void SetTotalResult();
    Routine ShowTotalResult();
    void OnTotalWinClosed(bool share, int64_t credit);
    void EndFreespins();

    void PrepareObserver();
    void OnObserverPrepare(bool success);
    void PrepareObserverspin() override;
    void OnObserverSpin(bool success) override;
    void TakeObserverState();

    bool IsSpinReady() const { return mStatus == GS_SPIN && mSubStep == kAnswered; }
    void ConfigureReel(ReelCore& reel, int reelIndex);
    SymbolSprites LoadSymbolSprite() const;
    void UpdateLines();

    static constexpr int kAnswered = 1;  // sub-step of GS_SPIN

    std::unique_ptr<CSlotTitleApi> mApi;
    Ref<CSlotTitleBetting> mBetting;
    Ref<CSlotTitlePopup> mPopup;
    Ref<Object> mGameBg;
    CTitleCelebration mCelebration;
    std::vector<std::unique_ptr<ReelCore>> mReels;
    std::vector<Ref<Object>> mSuspenseFrames;  // of the last reels

    int mRetryCount = 0;
    bool mRetryAsked = false;  // the box with the question shows, or should
    int mAutoSpinCount = 0;    // -1 endless
    float mAutoSpinDelay = 0;
    float mHoldTime = 0;
    bool mCreditShowEnd = false;
    bool mFreespinPopupClosed = false;

    int mGreetings = 0;      // reels that greeted a free-spin symbol in this spin
    size_t mReelSounds = 0;  // so far
    int mReelSound = 0;      // that runs

    int mLineCount = 0, mCurrentLine = 0;
    CMyTime mLineTime;
};

template <class Reel, class Cell, class F>
void CSlotTitleGame::MakeReels(F showFirst) {
    const ReelStyle& style = mTitle.reels;
    SymbolSprites sprites = LoadSymbolSprite();
    for (int r = 0; r < style.reels; r++) {
        auto reel = std::make_unique<Reel>();
        ConfigureReel(*reel, r);
        for (int i = 1; i <= style.cells; i++) {
            Object* object = CUIUtil::FindChild(Owner(), Format(style.cellPath, r + 1, i));
            if (!object) continue;
            Cell* cell = object->Add<Cell>();
            cell->SetSymbolSprite(sprites);
            cell->SetDepthInfo(style.depth, style.depth + 1, style.specialSymbol);
            showFirst(*cell, r);
            cell->RefreshSortingOrder();
            reel->AddSymbol(cell);
        }
        reel->RepositionAllSymbols();
        mReels.push_back(std::move(reel));
    }
}
