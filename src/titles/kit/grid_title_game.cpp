#include "titles/kit/grid_title_game.h"

#include "slot/reel_control.h"

namespace {

constexpr int kCells = 9, kSide = 3;

}  // namespace

void CGridTitleGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>();
}

void CGridTitleGame::LayResult() {
    for (int cell = 0; cell < kCells; cell++)
        GetReel<CReelControl>(cell).SetResultSymbol1(GetSymbol(cell));
}

SymbolCell* CGridTitleGame::GetCell(int cell) const {
    return GetReel<CReelControl>(cell).GetResultCell(kSide - 1);  // the lowest row is the one that shows
}

Vec2 CGridTitleGame::GetCellPlace(int cell) const {
    return {mTitle.reels.cellX[size_t(cell % kSide)], mTitle.reels.cellY[size_t(cell / kSide)]};
}
