#pragma once

#include "engine/routine.h"
#include "slot/game_instance.h"
#include "titles/kit/big_score.h"
#include "titles/kit/title_sounds.h"
#include "titles/kit/win_count_host.h"

// Counts wins up on the betting panel and over the reels. It tells the machine when a stage of a big win
// begins, and when the whole has ended: once for each count, for a win of 0 too.
class CWinCounter {
  public:
    explicit CWinCounter(WinCountPanel& panel) : mPanel(panel) {}
    void Init(CGameInstance& machine, WinCountHost& host, const CountChoices& choices, float bigScoreY);
    void Delete();
    void SetColor(Color color) { mBigScore.SetColor(color); }  // of the number over the reels

    void StartSpinWin(int64_t win, bool hotTime) { StartWin(SPIN_WIN, 0, win, hotTime); }
    // Within a series, or for the spin that wins it: the panel counts on from the series' total so far.
    void StartSeriesWin(int64_t startCredit, int64_t win, bool hotTime) {
        StartWin(SERIES_WIN, startCredit, win, hotTime);
    }
    void StartSeriesTotal(int64_t userCredit, int64_t totalWin) {  // moves into the balance
        StartTotal(SERIES_TOTAL, userCredit, totalWin);
    }
    // Of a feature: its wins so far, and this one. Their sum is paid at its end.
    void StartBonusWin(int64_t startCredit, int64_t win, bool hotTime) {
        StartWin(BONUS_WIN, startCredit, win, hotTime);
    }
    void StartBonusTotal(int64_t userCredit, int64_t totalWin) {
        StartTotal(BONUS_TOTAL, userCredit, totalWin);
    }

    void Update(float seconds);
    bool Skip();                                  // the running count ends on the next frame
    bool WasSkipped() const { return mSkipped; }  // the latest count
    bool IsRunning() const { return mRunning; }
    void ShowCoinEffect();

  private:
    enum Kind { SPIN_WIN, SERIES_WIN, BONUS_WIN, SERIES_TOTAL, BONUS_TOTAL };
    bool IsTotal() const { return mKind >= SERIES_TOTAL; }

    void StartWin(Kind kind, int64_t startCredit, int64_t win, bool hotTime);
    void StartTotal(Kind kind, int64_t userCredit, int64_t totalWin);
    void Start(Kind kind, int64_t win, const WinCount& count);
    CTitleSounds::CountKind FindCountKind() const;
    bool HasShower(bool lastWasBig) const;
    bool HasEndSound() const;
    void Show(int64_t counted);
    void ShowBigScore();
    void ShowFirstNumber();
    void ShowBigNumber(int64_t counted);
    void AnnounceStage();
    void End();
    Routine FadeBigText();
    void Report();

    WinCountPanel& mPanel;
    Ref<CGameInstance> mMachine;
    WinCountHost* mHost = nullptr;  // the same machine
    const CountChoices* mChoices = nullptr;
    CBigScore mBigScore;

    Kind mKind = SPIN_WIN;
    WinCount mCount;
    int64_t mWin = 0;
    int64_t mStartCredit = 0;  // of the text that counts on, or of the balance for a total
    float mPassedTime = 0;
    bool mRunning = false;
    bool mSkipped = false;
    bool mOnHotTime = false;
    WinStage mStage = NO_BIG_WIN;
};
