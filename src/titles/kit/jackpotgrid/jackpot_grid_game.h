#pragma once

#include "rules/jackpot_grid_rules.h"
#include "titles/kit/grid_title_game.h"
#include "titles/kit/jackpotgrid/jackpot_grid_popup.h"

// In what the three titles differ besides their data.
struct JackpotGridStyle {
    ReelSounds jackpotSounds{};     // of jackpot symbols, in the order of their landing
    int freelessStep = 2;           // One in so many reels begins without free-spin symbols.
    std::array<int, 2> landings{};  // animations on a jackpot and a free-spin symbol that lands; -1 none
    bool claimsByStage = false;     // a super win is claimed as one; else every plain great win as a big one
};

// The machine that Wendrix, Tobrun and Yelbrin share. Jackpot and free-spin symbols are greeted as they land,
// the winning symbols show one after the other, and five or more jackpot symbols end in a popup of their own.
class CJackpotGridGame : public CGridTitleGame {
  public:
    void SetPopupUI(CJackpotGridPopup* popup);

  protected:
    CJackpotGridGame(const SlotTitleData& title, const JackpotGridStyle& style)
        : CGridTitleGame(title, std::make_unique<CSlotTitleApi>(title)), mStyle(style) {}

    void InitReel() override;
    void BeforeSpin() override { mJackpotSymbols = 0; }
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;
    void ShowLine(int win) override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    void OpenFreespinPopup(bool more) override;
    bool WonJackpot() const override { return GetGridResult().IsGreateWin(); }

    const CWendrixResult& GetGridResult() const { return GetResult<CWendrixResult>(); }

    // Shows an animation in place of the symbol of a reel that stops; it moves with the reel.
    void ShowLanding(int reelIndex, int animation);

  private:
    void GreetSymbol(int reelIndex);

    const JackpotGridStyle& mStyle;
    Ref<CJackpotGridPopup> mJackpotPopup;
    int mJackpotSymbols = 0;  // that have landed in this spin
};
