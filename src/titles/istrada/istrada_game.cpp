/*
 * Fits the shared expanding-symbol game with Istrada's data, plain reels and line sounds; Register
 * ties it to its betting and popup classes under kTitle.
 */
#include "titles/istrada/istrada_game.h"

#include "slot/reel_control.h"
#include "titles/kit/register_slot.h"

using namespace istrada;

CIstradaGame::CIstradaGame() : CIstradaGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

CIstradaGame::CIstradaGame(std::unique_ptr<CSlotTitleApi> api)
    : CExpandingGame(kTitle, kExpanding, std::move(api)) {}

void CIstradaGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>();
}

void CIstradaGame::PlayLineSound(const LineWin& win) {
    mSounds.PlayEffect(FindLineSound(win.winSymbol, int(win.winSymbols.size())));
}

// The books that won go on shining among the dimmed cells until the next spin.
void CIstradaGame::EnterFreespins(bool more) {
    CExpandingGame::EnterFreespins(more);
    // CellsWith gives the cells of the books as a bit mask; inverted, it dims the others and
    // leaves the books bright.
    DimCells(~CellsWith(BOOK));
    AnimateSymbols(BOOK, mTitle.animations.specialWin);
}

namespace istrada {

void Register() {
    RegisterSlot<CIstradaGame, CSlotTitleBetting, CIstradaPopup>(kTitle);
}

}  // namespace istrada
