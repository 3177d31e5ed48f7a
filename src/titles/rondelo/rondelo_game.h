#pragma once

#include <array>

#include "titles/kit/classic/classic_game.h"
#include "titles/rondelo/reel_control_rondelo.h"
#include "titles/rondelo/rondelo_title.h"
#include "titles/rondelo/rules.h"

// The machine of Rondelo. Reels under a coin turn wild before the wins are shown, and a free-spin symbol on
// such a reel stays in sight as a small badge. A winning line is shown by a box that slides along each reel.
class CRondeloGame : public CClassicGame {
  public:
    CRondeloGame();

    WinCount PlanWin(int64_t win, bool inSeries) const override;
    void OnWinCreditShowEnd(WinStage finalStage, int64_t win) override;

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    void LayResult() override;
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override;
    void PresentResult() override;
    void ShowLine(int win) override;
    void ShowAllFinalSymbol() override { ResetFinalSymbols(); }

    void ShowFreespinAward() override;
    void OpenFreespinPopup(bool more) override;
    void EnterFreespins(bool more) override;

  private:
    static constexpr int kReels = 5;

    // The reels turn wild (rondelo_expand.cpp).
    Routine UpdateExpand();
    bool PlayFullExpand();
    int FindExpandedFreespinCell(int reel) const;
    bool PlayFreespinSymbolExpand();
    void MoveExpandedFreespinSymbol();
    void ChangeToExpandedFreespinSymbol();
    void PlayFullWildTransform();
    bool HasBigWild(int reel) const;
    void ShowBigWild();
    void PlayWinSymbolAni();
    void PlayBigWild(int reel);
    void ResetFinalSymbols();
    void PlayFreespinAni(int cell);

    Routine CountFreeGames();

    const CRondeloResult& Result() const { return GetResult<CRondeloResult>(); }
    // Gives a cell of the result. The one in the top row, whose number is the reel's, carries coin and big
    // wild.
    CSymbolObjectRondelo* GetSymbol(int cell) const {
        return static_cast<CSymbolObjectRondelo*>(GetCell(cell));
    }

    std::array<Ref<Object>, kReels> mBoxes, mFreeExpands;
    int mFullExpandedReel = 0;  // On these reels an animation stands in for the big wild.
    int mHiddenBadges = 0;      // On these the award's animation stands in for the badge.
    int mCoinSoundId = 0;       // This goes with the running count.
};
