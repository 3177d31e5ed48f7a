#pragma once

#include "rules/points_rules.h"
#include "titles/kit/classic/classic_game.h"
#include "titles/kit/points/points_api.h"
#include "titles/kit/points/points_popup.h"

// The machine of Vossel and Carvello, whose jackpot symbols add up to points. The player chooses his free
// spins, and each of them is a spin of its own for the server.
class CPointsGame : public CClassicGame {
  public:
    void SetPopupUI(CPointsPopup* popup);

  protected:
    CPointsGame(const SlotTitleData& title, std::unique_ptr<CPointsApi> api);

    void InitReel() override;
    void BeforeSpin() override;
    void OnSpinDone(int reelIndex) override;
    // Is called for a reel that stops with a jackpot symbol, unless a free-spin symbol on it is greeted.
    virtual void PlayJackpotSymbolSound() = 0;
    bool WonJackpot() const override { return Result().IsGreateWin(); }
    void OnBigwinClosed(bool share, int64_t credit) override;

    bool IsNextInHand() const override { return false; }
    void ShowFreespinAward() override;
    void OpenFreespinPopup(bool more) override;
    void EnterFreespins(bool more) override;
    void ClearFreeGameInfo() override;
    void JoinWatchedSeries() override;

    const PointsScreen& Result() const { return GetResult<PointsScreen>(); }
    CPointsApi& Api() const { return static_cast<CPointsApi&>(GetApi()); }

  private:
    void ChooseSeries(int scale);
    void StartSeries(int gameCount);
    void PrepareObserverNextSpin();
    void OnObserverFreeSpin(bool success);

    Ref<CPointsPopup> mChoice;
    int mWatchFailures = 0;  // So many requests in a row for a watched player's choice have failed.
};
