#pragma once

#include "engine/draw/image.h"
#include "events/board_view.h"
#include "foundation/pointer_handlers.h"
#include "gamedata/board_game_service.h"
#include "shell/bought_play.h"
#include "shell/panel_sounds.h"
#include "shell/panel_types.h"
#include "shell/play_requests.h"
#include "shop/item_sale.h"

// The dice board Kabrino. The longer the button is held, the harder the throw; the server rolls. The avatar
// walks on by the dice, some cells send it further, and where it ends there is a prize.
class CBoardGameUI : public BoardGamePanel {
  public:
    CBoardGameUI();
    void Open() override;
    bool CanClose() const override;
    void RestoreAvatar() override;
    void HideAvatar() override { mView->ShowAvatar(false); }
    void Reposition() override { ResizeBoardGameBG(); }

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    enum BOARD_GAME_STATUS { BGS_WAIT_DATA, BGS_IDLE, BGS_WAIT_ROLL, BGS_ROLL, BGS_MOVE_PLAYER };

    void ResizeBoardGameBG();
    void OnBoardGameReady(bool success);
    void UpdateBoardGameStatus();
    void UpdateCompletionStatus();
    void ShowButtons(bool bought, bool free, bool more);
    void OnClickClose();
    void OnRollMore();
    void OnClickClaim();
    void RequestClaim();

    void OnRollEvent(CButtonHandler::MYBTN_ACTION action);
    void SetGaugeFrame(int frame);
    void PlayDice();
    void RequestDiceResult();
    void OnDiceResult(bool success, DiceRoll roll);
    void GiveUpRoll();
    Routine PlayMove();
    void OpenLapBox(bool endsHere);
    float GetRewardTime() const;
    void ShowLapBonus(bool endsHere);
    void ShowReward();
    void OfferWaitingPlay();
    void GiveWonPlay(int itemCode);
    void StartHotTime();

    PanelSounds mSounds;
    PlayRequests mRollRequests, mOtherRequests;
    ItemSale mSale;
    BoughtPlay mBoughtRoll;
    Spinner mSpinner{UI_CODE_BOARD_GAME};  // until the board's state is known
    Ref<CBoardView> mView;
    Ref<Object> mDiceBG;
    Ref<Image> mGauge;

    BOARD_GAME_STATUS mStatus = BGS_WAIT_DATA;
    bool mPurchased = false;  // a bought roll waits
    int mGaugeFrame = 0;
    float mFrameTime = 0;  // since the gauge last grew
    int mBoardGamePos = 0;
    int mDicePower = 1;

    DiceRoll mRoll;  // the server's answer
};
