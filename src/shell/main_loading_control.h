#pragma once

#include "engine/draw/image.h"
#include "engine/text/text.h"
#include "foundation/asset_info.h"

// The screen that covers the main scene while a map or a game loads. It follows the bundle's progress. On the
// way back from a game it also reloads the player's credit, and only then shows the lobby. What that holds
// more was won by spins that nobody has seen to their end, such as free spins: its coins fly to the top bar.
class CMainLoadingControl : public Behaviour {
  public:
    enum LOADING_MODE { MODE_VIP_LOUNGE, MODE_LOBBY, MODE_VIP_LOBBY, MODE__GAME };

    void Open(LOADING_MODE mode, bool needCreditUpdate);
    void SetTargetAsset(CAssetInfo* asset) { mTargetAsset = asset; }
    void SetLoadingDone() { mDone = true; }  // a lobby has set itself up
    void Close();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void FollowProgress();
    void SetPercent(float per);
    void ShowConnecting(bool visible);
    void StepConnecting(float seconds);
    static bool IsRewardOnItsWay();
    void LoadCredit();
    void OnLoadCredit(bool success, int64_t credit);
    void ShowGain();

    Ref<Image> mGageBar;
    Ref<Text> mLoadingPer, mConText;
    Ref<Object> mConnecting;
    CAssetInfo* mTargetAsset = nullptr;
    float mLastPer = 0;
    float mConTime = 0;
    int mConStep = 0;
    uint32_t mLedgerStamp = 0;  // when the credit was asked for
    bool mOnCon = false;
    bool mDone = false;
    bool mCreditUpdated = true;
    bool mNeedCreditUpdate = false;
    bool mHasGained = false;
};
