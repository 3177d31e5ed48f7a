#pragma once

#include "shell/panel_types.h"
#include "social/tm_ranker_ui.h"
#include "social/tm_result_popup.h"

// The slot tournament beside a running title: the time that is left, the player's place and those around it,
// and the prizes. Between tournaments a small panel counts down to the next one.
class CTournamentUI : public TournamentPanel {
  public:
    void Open() override;
    void Delete() override;
    void Reposition() override;
    bool IsResultVisible() const override { return mResultPopup && mResultPopup->IsVisible(); }
    void RefreshTM() override;  // starts over with what the server says
    void ForceClaimResultReward() override;
    void OnGameListOpened(bool visible) override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    enum TM_STATUS { TM_LOADING, TM_IDLE, TM_PLAYING, TM_WAIT_FINAL, TM_WAIT_STATUS };
    using Step = void (CTournamentUI::*)();
    void Later(float seconds, Step step);
    Routine CallLater(float seconds, Step step);

    void LoadTM();
    void OnLoaded(bool success);
    void Play();
    void Finish();
    void OpenResult(int place, Reward reward);
    void WaitForNext();
    void CheckNext();
    void WaitUntilEnabled();
    void CheckEnabled();

    void ShowPanel(bool isBig);
    void ShowPrize(bool visible);
    void ShowPrizeClose(bool visible);  // It takes the place of the big panel's prize button.
    void Refresh();
    void RefreshRankers();
    void RefreshTime();

    TM_STATUS mStatus = TM_LOADING;
    MiniIconList mIcons;
    TMPictures mPictures;
    std::vector<std::unique_ptr<CTMRankerUI>> mRankers;
    Ref<Object> mBig, mMini, mPrize;
    Ref<CTMResultPopup> mResultPopup;
    TemplateRef mResultShape;
    int mFinishedTM = -1;  // whose result is awaited
    int mShownTime = -1;
    bool mOnGameList = false;
};
