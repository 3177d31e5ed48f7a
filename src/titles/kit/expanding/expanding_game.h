#pragma once

#include "rules/expanding_rules.h"
#include "slot/symbol_object.h"
#include "titles/kit/expanding/expanding_popup.h"
#include "titles/kit/slot_title_game.h"

// How a title shows that the bonus symbol covers reels.
struct ExpandingStyle {
    int turnSound = 0;                // This plays when a cell turns into it.
    std::span<const int> lineSounds;  // These take turns with the lines that it wins.
    float lineTime = 0.3f;            // Each line stands so many seconds in the first pass.
    int turnAnimation = -1;           // This template stands over a cell that turns; -1 is none.
};

// The machine that Istrada, Kelvarn and Elvindra share. A free-spin series begins with a popup that reveals
// its bonus symbol. When that symbol covers reels, they turn cell by cell, all lines light up, and their win
// counts up after that of the plain lines.
class CExpandingGame : public CSlotTitleGame {
  public:
    void SetPopupUI(CExpandingPopup* popup);
    void DoSkip() override;

  protected:
    CExpandingGame(const SlotTitleData& title, const ExpandingStyle& style,
                   std::unique_ptr<CSlotTitleApi> api)
        : CSlotTitleGame(title, std::move(api)), mStyle(style) {}

    // Marks the bonus symbol on all reels, or none for -1.
    virtual void ShowBonusOnReels(int symbol);
    // Is called as a win begins to count up, with the length of its longest line or the covered reels.
    virtual void PlayWin(int64_t /*win*/, int /*cells*/, bool /*isBonus*/) {}
    // Is called when a line is shown for the first time.
    virtual void PlayLineSound(const LineWin&) {}
    // Lets the bonus win count up at once. The lines keep their quick pace to the end of their pass.
    virtual void SkipBonusLines() { EndFirstPass(); }

    static constexpr float kLaterLineTime = 1;  // Each bonus line stands so many seconds after that pass.
    CSymbolObject* GetSymbol(int cell) const { return static_cast<CSymbolObject*>(GetCell(cell)); }
    const CExpandingResult& GetExpandingResult() const { return GetResult<CExpandingResult>(); }

    int FindFirstSuspenseReel() const override;
    void OnSpinDone(int reelIndex) override;
    int64_t GetFirstWin() const override { return GetExpandingResult().GetWinCreditOnly(); }
    void PresentResult() override;
    void ShowLine(int win) override;
    bool AfterResult() override;
    void OpenFreespinPopup(bool more) override;
    void EnterFreespins(bool more) override;
    void LeaveFreespins() override;

  private:
    Routine Expand();
    void SetBonusSymbol(int symbol);
    void TurnCell(int cell);
    void ShowBonusLines();
    void ShowBonusLine(int line);

    const ExpandingStyle& mStyle;
    Ref<CExpandingPopup> mFreePopup;
    bool mOnBonusLines = false;  // The lines shown are those of the bonus symbol.
    bool mIsSkipped = false;     // The player has skipped the present step of the expansion.
};
