/*
 * Shows the wins of the Wexmoor slot one after the other, on the reels and on the pay board beside
 * them. PresentResult reads the finished CWexmoor5Result, lights the entries that won and starts
 * the rotation, which relies on ShowLine for each win. BeforeSpin undoes the board and the count
 * of wild reels for the next spin.
 */
#include "titles/wexmoor/wexmoor_game.h"

#include "titles/kit/register_slot.h"
#include "titles/wexmoor/rules.h"

using namespace wexmoor;

CWexmoorFGame::CWexmoorFGame() : CClassicGame(kTitle) {}

// The intro ends with the press of the button, before the first automatic spin starts.
void CWexmoorFGame::OnAutoStart(int count) {
    mSounds.FadeMusic(mTitle.sounds.intro);
    CClassicGame::OnAutoStart(count);
}

void CWexmoorFGame::BeforeSpin() {
    mPayBoard.EnableAllScore();
    mWildReels = 0;
}

void CWexmoorFGame::OnSpinDone(int reelIndex) {
    // The shift binds tighter than the &, so this tests the bit of this reel. With a mask of 20
    // reels 2 and 4 sound, with the first and second clip of the row.
    if (GetResult<CWexmoor5Result>().wildMask >> reelIndex & 1)
        mWildReels = mSounds.PlayNext(SND_WILDS, mWildReels);
    CClassicGame::OnSpinDone(reelIndex);
}

// The result

void CWexmoorFGame::PresentResult() {
    const auto& result = GetResult<CWexmoor5Result>();
    if (result.listWin.empty()) return;
    // Everything goes dark before the loop, as TurnOnScore never dims. Several wins can thus be
    // lit together.
    mPayBoard.DisableAllScore();
    for (const LineWin& win : result.listWin)
        mPayBoard.TurnOnScore(win.winSymbol, int(win.winSymbols.size()));
    // Cells outside every win are dimmed.
    DimCells(~result.paylineMask);
    RotateLines(int(result.listWin.size()));
}

void CWexmoorFGame::ShowLine(int win) {
    if (win < 0) return;
    const auto& result = GetResult<CWexmoor5Result>();
    const LineWin& line = result.listWin[size_t(win)];
    bool isProud = line.winSymbol == CWexmoor5Result::kWild || line.winSymbol == CWexmoor5Result::kTitle;
    // The previous win is cleared first: its animations go and all symbols return. Otherwise cells
    // that are not in this win would stay empty.
    mAnimations.HideAll();
    for (int cell = 0; cell < int(result.symbols.size()); cell++)
        if (SymbolCell* symbol = GetCell(cell)) symbol->Show(true);
    // Each cell is animated by its own symbol, not the win's: a wild within a line of lemons plays
    // the wild's animation. The still picture is hidden so that the two do not overlap.
    for (int cell : line.winSymbols) {
        if (SymbolCell* symbol = GetCell(cell)) symbol->Show(false);
        mAnimations.Show(result.symbols[size_t(cell)], GetCellPlace(cell), isProud ? "ani1" : nullptr);
    }
}

// The flag is the only trace of this win in the result, because SettleGrandJackpot sets the line's
// score and credit to 0.
bool CWexmoorFGame::WonJackpot() const {
    return GetResult<CWexmoor5Result>().grandJackpot;
}

namespace wexmoor {

void Register() {
    RegisterSlot<CWexmoorFGame>(kTitle);
}

}  // namespace wexmoor
