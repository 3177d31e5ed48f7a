#pragma once

#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "foundation/pointer_handlers.h"
#include "slot/game_ui_common.h"
#include "titles/kit/jackpot_meters.h"
#include "titles/kit/vip_only_tip.h"
#include "titles/kit/win_counter.h"

class CSlotTitleApi;
class CSlotTitleGame;

// A title's bottom panel. It owns the player's bet, shows bet, win and balance, and turns taps into commands
// for the machine.
class CSlotTitleBetting : public CGameUICommon, public WinCountPanel {
  public:
    void SetGameInstance(CSlotTitleGame* machine);
    void InitBetting();  // the game's data came: the default bet and the first texts
    void DeleteUI();

    // The bet.
    int GetBetIndex() const { return mBetIndex; }
    int64_t GetTotalBet() const;
    void SetSpecifiedBet(int betIndex);  // of a player who is watched
    void OnVipPlanUpdated();             // The new plan may bring other bet limits.

    // What it shows.
    void SetBalanceCreditText(int64_t credit) override;
    void SetWinCreditText(int64_t credit) override;
    virtual void SetSpinMode(bool isFreespin);
    void SetNormalMode();
    void EnableAuto(bool isEnabled);
    void RefreshAutoMode() { EnableAuto(mAutoOn); }
    bool IsAutoOn() const { return mAutoOn; }
    void SetAutoCount(int count);  // -1 endless
    void SetAutoFreespin();
    void UpdateFreespinCount(int count, int maxCount);             // -1, -1: none
    void SetBonusCreditText(int64_t win, int64_t total) override;  // of a feature; -1 empties them
    Text* FindLineCredit() const;                                  // may be none
    void RefreshJackpots() { mMeters.Refresh(); }

    // The panel leaves the screen and comes back. Meanwhile it takes neither taps nor the space key.
    void StartFadeOut();
    void StartFadeIn();

    CWinCounter& Counter() { return mCounter; }

    void OnSpace();

  protected:
    void OnStart() override { PrepareBetting(); }
    void OnUpdate(float seconds) override;

    bool CanBet() const;          // now, by the player
    virtual void ShowTotalBet();  // whenever the bet has changed

  private:
    void PrepareBetting();
    void FindTexts();
    Button* BindButton(const char* name, void (CSlotTitleBetting::*onClick)());
    Object* BindHoldButton(const char* name,
                           void (CSlotTitleBetting::*onAction)(CButtonHandler::MYBTN_ACTION));

    void OnClickSpin(CButtonHandler::MYBTN_ACTION action);
    void OnClickCollect(CButtonHandler::MYBTN_ACTION action);
    void OnClickInfo();
    void OnClickToLobby();
    void OnClickBetDown();
    void OnClickBetUp();
    void OnClickMaxBet();
    void OnClickBetUpMax();
    void OnClickAuto();
    void OnClickAutoStop();
    void OnClickGoVip();
    void StartSpin();
    void PlaySpin();

    enum class BetChange { Step, MaxBet, NewLimit };
    void ChangeBet(int betIndex, BetChange change, int sound);
    void SetBet(int betIndex, BetChange change);
    bool HoldsJackpotRequest(BetChange change) const;
    int FindDefaultBet() const;
    int FindCeiling() const;
    void UpdateBetButtonStatus();
    void EnableButtonForSpin(bool isEnabled);

    bool IsVipEntitled() const;

    CSlotTitleApi& Api() const;  // the machine's
    const PanelChoices& Choices() const;

    Ref<CSlotTitleGame> mGameInstance;
    bool mPrepared = false;
    bool mInitialized = false;

    int mBetIndex = 0;
    int mMaxBetIndex = 0;

    Ref<Object> mRoot;
    Ref<Button> mBetDown, mBetUp, mBetUpMax, mMaxBet, mAuto, mAutoStop;
    Ref<Object> mSpinButton, mCollectButton, mAutoFreespin, mImageTotalBet, mImageMaxBet;
    Ref<Object> mFreespinBoard;
    Ref<Text> mTotalBet, mLineBet, mWin, mBalance, mAutoCount, mCenterMsg, mFreespinsLeft;
    Ref<Text> mBonusWin, mBonusTotal;
    bool mOnSpinMode = false;
    bool mAutoOn = false;
    bool mOnFadeOut = false;

    CVipOnlyTip mVipOnlyTip;
    CWinCounter mCounter{*this};
    CJackpotMeters mMeters;
};
