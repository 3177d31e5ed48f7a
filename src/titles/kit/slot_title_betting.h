#pragma once

#include "engine/button.h"
#include "engine/image.h"
#include "engine/text.h"
#include "foundation/pointer_handlers.h"
#include "slot/game_ui_common.h"
#include "titles/kit/big_score.h"
#include "titles/kit/win_count.h"

class CSlotTitleApi;
class CSlotTitleGame;

// A title's bottom panel. It owns the player's bet, shows bet, win and balance, turns taps into commands for
// the machine, and counts wins up. Of every count-up the machine is told when a big-win stage begins and when
// it has ended.
class CSlotTitleBetting : public CGameUICommon {
  public:
    void SetGameInstance(CSlotTitleGame* machine) { mGameInstance = machine; }
    void InitBetting();  // the game's data came: the default bet and the first texts
    void DeleteUI();

    // The bet.
    int GetBetIndex() const { return mBetIndex; }
    int64_t GetTotalBet() const;
    void SetSpecifiedBet(int betIndex);  // of a player who is watched
    void OnVipPlanUpdated();             // other limits

    // What it shows.
    void SetBalanceCreditText(int64_t credit);
    void SetWinCreditText(int64_t credit);
    void SetSpinMode(bool isFreespin);
    void SetNormalMode();
    void EnableAuto(bool isEnabled);
    void RefreshAutoMode() { EnableAuto(mAutoOn); }
    bool IsAutoOn() const { return mAutoOn; }
    void SetAutoCount(int count);  // -1 endless
    void SetAutoFreespin();
    void UpdateFreespinCount(int count, int maxCount);  // -1, -1: none

    // Count-ups. Those of a series start from its total so far.
    void StartWinCreditNormalSpin(int64_t win, bool hotTime) { StartWinCredit(SPIN_WIN, 0, win, hotTime); }
    void StartWinCreditFreespin(int64_t startCredit, int64_t win, bool hotTime) {
        StartWinCredit(FREESPIN_WIN, startCredit, win, hotTime);
    }
    void StartTotalWinCredit(int64_t userCredit, int64_t totalWin);
    bool Skip();  // the running one ends on the next frame
    void ShowCoinEffect();

    void OnSpace();

  protected:
    void OnStart() override { PrepareBetting(); }
    void OnUpdate(float seconds) override;

  private:
    enum CountKind { SPIN_WIN, FREESPIN_WIN, SERIES_TOTAL };

    void PrepareBetting();
    Button* BindButton(const char* name, void (CSlotTitleBetting::*onClick)());
    Object* BindHoldButton(const char* name,
                           void (CSlotTitleBetting::*onAction)(CButtonHandler::MYBTN_ACTION));

    void OnClickSpin(CButtonHandler::MYBTN_ACTION action);
    void OnClickCollect(CButtonHandler::MYBTN_ACTION action);
    void OnClickInfo();
    void OnClickBetDown();
    void OnClickBetUp();
    void OnClickMaxBet();
    void OnClickBetUpMax();
    void OnClickAuto();
    void OnClickAutoStop();
    void OnClickGoVip();

    bool CanBet() const;  // now, by the player
    void ChangeBet(int betIndex);
    int FindDefaultBet() const;
    int FindCeiling() const;
    void ShowTotalBet();
    void UpdateBetButtonStatus();
    void EnableButtonForSpin(bool isEnabled);

    bool IsVipEntitled() const;
    void ShowVipOnlyTip(bool visible, bool atOnce);
    void UpdateVipOnlyTip(float seconds);

    void StartWinCredit(CountKind kind, int64_t startCredit, int64_t win, bool hotTime);
    void StartCount(CountKind kind, int64_t win, const WinCount& count);
    void UpdateCount(float seconds);
    void ShowCount(int64_t counted);
    void AnnounceStage();
    void EndCount();
    Routine FadeBigText();
    void SendWinCreditEnd();

    CSlotTitleApi& Api() const;  // the machine's

    Ref<CSlotTitleGame> mGameInstance;
    bool mPrepared = false;
    bool mInitialized = false;

    int mBetIndex = 0;
    int mMaxBetIndex = 0;

    Ref<Object> mRoot;
    Ref<Button> mBetDown, mBetUp, mBetUpMax, mMaxBet, mAuto, mAutoStop, mGoVip;
    Ref<Object> mSpinButton, mCollectButton, mAutoFreespin, mImageTotalBet, mImageMaxBet;
    Ref<Text> mTotalBet, mWin, mBalance, mAutoCount, mCenterMsg;
    bool mOnSpinMode = false;
    bool mAutoOn = false;

    Ref<Image> mVipOnly;
    float mVipOnlyTime = -1;  // since the tip was shown; below 0 it is not

    CBigScore mBigScore;
    CountKind mCountKind = SPIN_WIN;
    WinCount mCount;
    bool mCountOn = false;
    float mPassedTime = 0;
    int64_t mLastWinCredit = 0;
    int64_t mWinStart = 0;         // of the win text
    int64_t mUserCreditStart = 0;  // of the balance, for a series' total
    WinStage mStage = NO_BIG_WIN;
    bool mOnHotTime = false;
};
