#pragma once

#include "cards/double_up.h"
#include "engine/motion/animation.h"
#include "engine/text/text.h"
#include "engine/ui/toggle.h"
#include "shell/spinner.h"
#include "slot/game_ui_common.h"

// What the video poker shows over its table: hints, the pay table, and the window of a great total, which may
// be collected or doubled up.
class CTOBPopup : public CGameUICommon {
  public:
    void SetGameInstance(CTOBGame* instance);
    void DeleteUI();

    void ShowGoodLuck(bool visible);
    void ShowSelect(bool visible);
    void TogglePayTable();
    bool IsPaytableVisible() const;

    // After a double-up it can only be collected.
    void OpenTotal(int64_t totalWin, bool finalMode);

  protected:
    void OnWake() override;

  private:
    void FindTotal();
    void CloseTotal();
    void OnClickCollect();
    void OnClickDoubleUp();
    void RequestGamble();
    void OnGambleStartResult(bool success, const CTOBGambleStartInfo& info);
    void OnDoubleUpEnd(bool won);
    void RequestGambleReward();
    void OnGambleReward(bool success, int64_t credit);
    void OnGambleStartConfirm(bool retry);
    void OnGambleRewardConfirm(bool retry);
    // Four times by itself, then the player is asked.
    void TryAgain(void (CTOBPopup::*request)(), Callback<bool> onChoice);

    Ref<CTOBGame> mGameInstance;
    Ref<Object> mGoodLuck, mSelectCard, mPayTable;
    Ref<Object> mTotalPop, mTotalAniObj, mTotalCollect, mTotalDoubleUp, mTotalCollectOnly;
    Ref<Text> mTotalWin;
    Ref<Toggle> mShare;
    Ref<CTOBDoubleUpPop> mDoublePop;

    int64_t mTotalWinCredit = 0;
    int64_t mGambleSerial = -1;
    int mRetryCount = 0;
    Spinner mSpinner{UI_CODE_GAME};
};
