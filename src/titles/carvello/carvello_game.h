#pragma once

#include "titles/carvello/carvello_betting.h"
#include "titles/carvello/carvello_title.h"
#include "titles/kit/points/points_game.h"

class CCarvelloPopup : public CPointsPopup {
  public:
    CCarvelloPopup() : CPointsPopup({"Button28", "Button14", "Button9"}) {}
};

// The machine of Carvello. Masks and free-spin symbols light up as they land. No lines are drawn: the cells
// of each win come alive one after the other.
class CCarvelloGame : public CPointsGame {
  public:
    explicit CCarvelloGame(std::unique_ptr<CPointsApi> api = nullptr)
        : CPointsGame(carvello::kTitle, std::move(api)) {}
    void OnWinCreditShowEnd(WinStage finalStage, int64_t win) override;

  protected:
    void OnSpinDone(int reelIndex) override;
    void PlayJackpotSymbolSound() override { mSounds.PlayEffect(carvello::SND_CARVELLO); }
    void PresentResult() override;
    void ShowLine(int win) override;
    void EnterFreespins(bool more) override;
    void LeaveFreespins() override { Betting().SetFreespinScale(-1); }

  private:
    void PlaySpecialAni(int reelIndex);
    void StopSpecialAni();
    void OnPlayAni(int cell);
    CCarvelloBetting& Betting() const { return static_cast<CCarvelloBetting&>(GetBetting()); }

    int mTurn = 0;  // This counts the changes of the win on show, so that cells of an earlier one stay away.
};
