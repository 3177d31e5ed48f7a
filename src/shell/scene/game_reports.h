#pragma once

#include "slot/slot_host.h"

// What running games report and ask for, carried out by the main scene: counters, the vault's share, the feed
// of big wins, tournament scores, hot-time bonuses, boxes and overlays.
class GameReports : public SlotHost {
  public:
    static int64_t GetTournamentScore(int64_t win, int64_t totalBet);

    void OnGameStarted(bool error) override;
    void StopGame() override;
    void OnGameDone() override;
    void ChangeSleepStatus(bool neverSleep) override;

    void OnSpin(int gameCode, int64_t totalBet, bool freeSpin) override;
    void OnWin(int gameCode, int64_t win, int64_t totalBet) override;
    void OnNotEnoughCredit() override;
    void OnAllin(int gameCode) override;
    void OnFreeGame(int gameCode) override;
    void OnBigwinStart(bool hotTime, int64_t credit) override;
    void OnBigwinEnd(bool hotTime, int gameCode, int64_t totalBet, int64_t credit) override;
    void OnShare(int gameCode, int64_t credit) override;
    void SaveJackpot(int gameCode, int betIndex, int64_t win, int64_t totalBet) override;

    bool CheckBigwinHotTime() override;
    float GetUserBrimselBonusPer() override;
    void OnHotTimeFlameStart() override;
    void OnHotTimeFlameEnd() override;

    void ShowCoinGet(Vec2 from) override;
    void OpenBigwin(BIGWIN_MODE mode, int64_t credit, bool showPellomar, OnRequestResult5 callback) override;
    void OpenFreespin(bool more, int count, OnRequestResult5 callback) override;
    void OpenMessageBox2(int64_t code, Callback<bool> callback, std::string_view title, std::string_view text,
                         std::string_view yes, std::string_view no) override;
    void CloseMenus() override;
    void OpenVipPlan() override;
    void SetFromVip(bool fromVip) override;

    void ClearBigwinHotTime();  // A bonus that nobody has claimed is claimed unseen.

  private:
    void ReportTournament(int64_t win, int64_t totalBet);

    bool mOnBigwinHotTime = false;  // the present big win earns the bonus
    int mBigwinHotTimeScale = 0;
    int64_t mTotalBet = 0;  // of the last spin or win
};
