/*
 * Plays a spin in which a bonus symbol can spread over whole reels and pay a second time. The
 * ordinary wins are presented first; if there is bonus credit, AfterResult starts the Expand
 * routine, which turns the cells, runs through the bonus lines, counts the credit and finishes the
 * result. DoSkip reaches into that routine through mIsSkipped, while mOnBonusLines tells ShowLine
 * which kind of line to draw. Around a free-spin series, the bonus symbol is set on the animations
 * and reels and taken off again.
 */
#include "titles/kit/expanding/expanding_game.h"

#include <algorithm>
#include <bit>

#include "slot/reel_control.h"

namespace {

constexpr int kReels = 5;
constexpr float kTurnTime = 0.5f;

// The cells of some reels.
int CellsOf(int reelMask) {
    // Copies the reel bits into each of three rows: reel 1 alone, mask 2, gives cells 1, 6 and 11.
    return reelMask | reelMask << kReels | reelMask << 2 * kReels;
}

}  // namespace

void CExpandingGame::SetPopupUI(CExpandingPopup* popup) {
    CSlotTitleGame::SetPopupUI(popup);
    // Kept a second time under its own type, for the calls that the base class's popup does not
    // cover. It may be null, so users check it.
    mFreePopup = popup;
}

void CExpandingGame::DoSkip() {
    if (mFreePopup) mFreePopup->Close();
    // The flag ends the waits between turning cells; once the bonus lines are running, they have
    // to be skipped as well.
    if (mStatus == GS_EXPAND) {
        mIsSkipped = true;
        if (mOnBonusLines) SkipBonusLines();
    }
    CSlotTitleGame::DoSkip();
}

// The reels stop

int CExpandingGame::FindFirstSuspenseReel() const {
    int suspense = GetExpandingResult().onSreel;
    // A value of 1 starts the suspense at reel 3, and 2 at reel 4.
    return suspense == 0 ? kNoSuspense : suspense + 2;
}

void CExpandingGame::OnSpinDone(int reelIndex) {
    if (GetExpandingResult().GetFreeSymbolCountInReel(reelIndex) > 0) PlayGreeting();
    CSlotTitleGame::OnSpinDone(reelIndex);
}

// The result

void CExpandingGame::PresentResult() {
    const auto& result = GetExpandingResult();
    // Must be cleared before RotateLines, or ShowLine would draw these wins as bonus lines.
    mOnBonusLines = false;
    AnimateWins(result.paylineMask, 0);
    RotateLines(int(result.listWin.size()));
    size_t longest = 0;
    for (const LineWin& win : result.listWin)
        longest = std::max(longest, win.winSymbols.size());
    PlayWin(GetFirstWin(), int(longest), false);
}

void CExpandingGame::ShowLine(int win) {
    if (win < 0) return mLines.Hide();
    if (mOnBonusLines) return ShowBonusLine(win);
    const LineWin& shown = GetExpandingResult().listWin[size_t(win)];
    mLines.Show(shown);
    if (IsFirstPass()) PlayLineSound(shown);
}

// The bonus symbol covers reels

bool CExpandingGame::AfterResult() {
    // Returning true means the result is not finished yet; Expand then has to call FinishResult at
    // its end.
    if (GetExpandingResult().bonusWinCredit <= 0) return false;
    SetStatus(GS_EXPAND);
    StartRoutine(Expand());
    return true;
}

// Keeps a reference to the result across its waits, so the result must stay in place until the
// routine ends.
Routine CExpandingGame::Expand() {
    const auto& result = GetExpandingResult();
    int covered = CellsOf(result.GetExpandMask());
    ClearPresentation();
    DimCells(~covered);
    mIsSkipped = false;
    HoldFor(kTurnTime);  // The lines wait so long even when no cell is left to turn.
    for (int reel = 0; reel < kReels; reel++)
        for (int cell = reel; cell < kReels * kRows; cell += kReels) {
            // Passes over cells outside the covered reels and those that IsExpandSymbol rejects,
            // so a covered reel may turn fewer cells than it has.
            if ((covered >> cell & 1) == 0 || !result.IsExpandSymbol(cell)) continue;
            TurnCell(cell);
            // After a skip the remaining cells still turn, but without a pause between them.
            if (mIsSkipped) continue;
            HoldFor(kTurnTime);
            co_await Until([this] { return mIsSkipped || !IsHolding(); });
        }
    co_await Until([this] { return !IsHolding(); });
    ShowBonusLines();
    co_await Until([this] { return !IsFirstPass(); });
    // The second value is the number of covered reels: a mask of 22 has three bits set and gives
    // 3.
    PlayWin(result.bonusWinCredit, std::popcount(unsigned(result.GetExpandMask())), true);
    CountSeriesWin(result.bonusWinCredit);
    co_await Until([this] { return IsCounted(); });
    FinishResult();
}

void CExpandingGame::TurnCell(int cell) {
    const auto& result = GetExpandingResult();
    bool isRing = result.FindBonusSymbolInReel(ReelOf(cell)) == CExpandingResult::BY_RING;
    if (CSymbolObject* symbol = GetSymbol(cell))
        symbol->SetSymbolFrame(isRing ? CExpandingResult::kRing : result.bonusSymbol, result.bonusSymbol);
    mSounds.PlayEffect(mStyle.turnSound);
    if (mStyle.turnAnimation < 0) return;
    // Clears the previous cell's animation, so that one turn shows at a time.
    mAnimations.HideAll();
    mAnimations.Show(mStyle.turnAnimation, GetCellPlace(cell));
}

void CExpandingGame::ShowBonusLines() {
    const auto& result = GetExpandingResult();
    mAnimations.HideAll();
    for (int cell = 0; cell < kReels * kRows; cell++) {
        auto expansion = result.FindBonusSymbolInReel(ReelOf(cell));
        if (expansion == CExpandingResult::NOT_EXPANDED) continue;
        // A reel spread by a ring shows rings throughout; on other spread reels just the cells
        // that hold a ring do.
        bool isRing = expansion == CExpandingResult::BY_RING || result.IsRing(cell);
        mAnimations.Show(isRing ? CExpandingResult::kRing : result.bonusSymbol, GetCellPlace(cell));
        // The animation takes the symbol's place, so the symbol beneath is hidden.
        if (SymbolCell* symbol = GetCell(cell)) symbol->Show(false);
    }
    // Set before the rotation starts, since ShowLine reads it. The skip flag is reset so that a
    // skip during the turning does not also silence the line sounds.
    mOnBonusLines = true;
    mIsSkipped = false;
    RotateLines(mTitle.rules.tables.lines, mStyle.lineTime, mStyle.lineTime);
}

void CExpandingGame::ShowBonusLine(int line) {
    const auto& result = GetExpandingResult();
    // Back at the first line after a full pass, the pace changes for the repeats.
    if (line == 0 && !IsFirstPass()) SetLineTime(kLaterLineTime);
    // The lines share the credit equally: 5000 over 10 lines shows 500 on each.
    mLines.ShowReels(line, result.GetExpandMask(), result.bonusWinCredit / mTitle.rules.tables.lines);
    if (IsFirstPass() && !mIsSkipped)
        mSounds.PlayEffect(mStyle.lineSounds[size_t(line) % mStyle.lineSounds.size()]);
}

// The series

void CExpandingGame::OpenFreespinPopup(bool more) {
    Callback<> onClosed{this, [this] { OnFreespinPopupClosed(); }};
    // Without a popup the callback fires at once, so the series goes on as if one had been closed.
    if (!mFreePopup) return onClosed.Fire();
    if (more) return mFreePopup->OpenFreespinMore(std::move(onClosed));
    mFreePopup->OpenFreespin(GetExpandingResult().bonusSymbol, std::move(onClosed));
}

void CExpandingGame::EnterFreespins(bool more) {
    // Further spins won within a series keep the symbol it began with.
    if (!more) SetBonusSymbol(GetExpandingResult().bonusSymbol);
}

void CExpandingGame::LeaveFreespins() {
    // -1 stands for no bonus symbol, for the animations and the reels alike.
    SetBonusSymbol(-1);
}

void CExpandingGame::SetBonusSymbol(int symbol) {
    mAnimations.SetBonusIndex(symbol);
    ShowBonusOnReels(symbol);
}

void CExpandingGame::ShowBonusOnReels(int symbol) {
    for (int reel = 0; reel < kReels; reel++) {
        GetReel<CReelControl>(reel).SetBonusSymbolIndex(symbol);
        GetReel<CReelControl>(reel).ShowBonusSymbol();
    }
}
