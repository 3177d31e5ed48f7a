/*
 * Lights cells while the reels stop, then shows the wins in turn and lets a won jackpot's meter
 * shine until the win has been counted. The cells of a win start one after another through delayed
 * calls, and mTurn tells those that are still wanted from those of an earlier line.
 */
#include "titles/carvello/carvello_game.h"

#include "rules/screen_index.h"
#include "titles/kit/register_slot.h"

namespace {

constexpr int kLitFreespinFrame = 13, kFirstLitMaskFrame = 14;
constexpr float PAYLINE_ROTATE_TIME = 1.533f;
constexpr float kCellDelay = 0.1f;  // Each cell of a win comes alive so long after the one before.

}  // namespace

// The reels

void CCarvelloGame::OnSpinDone(int reelIndex) {
    PlaySpecialAni(reelIndex);
    CPointsGame::OnSpinDone(reelIndex);
    // The lit frames last only until the last reel stands; then each cell gets its own symbol
    // back.
    if (IsLastReel(reelIndex)) StopSpecialAni();
}

void CCarvelloGame::PlaySpecialAni(int reelIndex) {
    for (int cell = reelIndex; cell < CSCScreenIndex::kCells; cell += CSCScreenIndex::kReels) {
        SymbolCell* shown = GetCell(cell);
        if (!shown) continue;
        int symbol = Result().symbols[size_t(cell)];
        if (Result().hopefulCells >> cell & 1) shown->ShowSpriteOnly(kLitFreespinFrame);
        // Comes second, so a cell in both masks ends up with its jackpot frame. The first jackpot
        // symbol takes frame 14, the next 15.
        if (Result().jackpotCells >> cell & 1 && PointsScreen::HasJackpotPicture(symbol))
            shown->ShowSpriteOnly(kFirstLitMaskFrame + symbol - PointsScreen::kFirstJackpotSymbol);
    }
}

void CCarvelloGame::StopSpecialAni() {
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++)
        if (SymbolCell* shown = GetCell(cell)) shown->ShowSpriteOnly(shown->GetLastSymbolFrame());
}

// The result

void CCarvelloGame::PresentResult() {
    RotateLines(int(Result().listWin.size()), PAYLINE_ROTATE_TIME, PAYLINE_ROTATE_TIME);
    if (Result().jackpotMode != 0) Betting().PlayJackpotAni(Result().jackpotMode);
}

void CCarvelloGame::ShowLine(int win) {
    // Makes the delayed calls of the line before stale; without it, their cells would come alive
    // over the new line.
    mTurn++;
    mAnimations.HideAll();
    ShowAllFinalSymbol();
    // A negative number only clears the screen.
    if (win < 0) return;
    const std::vector<int>& cells = Result().listWin[size_t(win)].winSymbols;
    OnPlayAni(cells.front());
    for (size_t i = 1; i < cells.size(); i++) {
        // Keeps the turn as it is now, to compare when the call comes due. In a win of four cells
        // the others follow after 0.1, 0.2 and 0.3 seconds.
        auto play = [this, turn = mTurn, cell = cells[i]] {
            if (turn == mTurn) OnPlayAni(cell);
        };
        After(kCellDelay * float(i), {this, play});
    }
}

void CCarvelloGame::OnPlayAni(int cell) {
    int symbol = Result().symbols[size_t(cell)];
    bool isSpecial = symbol == PointsScreen::kFreespinSymbol || PointsScreen::HasJackpotPicture(symbol);
    // If no animation shows, the symbol stays visible; otherwise it is hidden beneath, until
    // ShowLine brings all symbols back.
    if (!mAnimations.Show(symbol, GetCellPlace(cell), isSpecial ? mTitle.animations.specialWin : nullptr))
        return;
    if (SymbolCell* shown = GetCell(cell)) shown->Show(false);
}

void CCarvelloGame::OnWinCreditShowEnd(WinStage finalStage, int64_t win) {
    Betting().StopJackpotAni();
    CPointsGame::OnWinCreditShowEnd(finalStage, win);
}

void CCarvelloGame::EnterFreespins(bool more) {
    CPointsGame::EnterFreespins(more);
    // Runs for added free spins as well, so the panel takes up the current scale each time.
    Betting().SetFreespinScale(Api().GetFreespinScale());
}

namespace carvello {

void Register() {
    RegisterSlot<CCarvelloGame, CCarvelloBetting, CCarvelloPopup>(kTitle);
}

}  // namespace carvello
