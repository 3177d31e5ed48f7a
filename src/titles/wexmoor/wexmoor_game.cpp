#include "titles/wexmoor/wexmoor_game.h"

#include "titles/wexmoor/rules.h"

using namespace wexmoor;

CWexmoorFGame::CWexmoorFGame() : CClassicGame(kTitle) {}

void CWexmoorFGame::BeforeSpin() {
    mPayBoard.EnableAllScore();
    mWildReels = 0;
}

void CWexmoorFGame::OnSpinDone(int reelIndex) {
    if (GetResult<CWexmoorResult>().wildMask >> reelIndex & 1)
        mWildReels = mSounds.PlayNext(SND_WILDS, mWildReels);
    CClassicGame::OnSpinDone(reelIndex);
}

// The result

void CWexmoorFGame::PresentResult() {
    const auto& result = GetResult<CWexmoorResult>();
    if (result.listWin.empty()) return;
    mPayBoard.DisableAllScore();
    for (const LineWin& win : result.listWin)
        mPayBoard.TurnOnScore(win.winSymbol, int(win.winSymbols.size()));
    DimCells(~result.paylineMask);
    RotateLines(int(result.listWin.size()));
}

void CWexmoorFGame::ShowLine(int win) {
    if (win < 0) return;
    const auto& result = GetResult<CWexmoorResult>();
    const LineWin& line = result.listWin[size_t(win)];
    bool isProud = line.winSymbol == CWexmoorResult::kWild || line.winSymbol == CWexmoorResult::kTitle;
    mAnimations.HideAll();
    for (int cell = 0; cell < int(result.symbols.size()); cell++)
        if (SymbolCell* symbol = GetCell(cell)) symbol->Show(true);
    for (int cell : line.winSymbols) {
        if (SymbolCell* symbol = GetCell(cell)) symbol->Show(false);
        mAnimations.Show(result.symbols[size_t(cell)], GetCellPlace(cell), isProud ? "ani1" : nullptr);
    }
}

bool CWexmoorFGame::WonJackpot() const {
    return GetResult<CWexmoorResult>().grandJackpot;
}
