#include "titles/kit/grid_title_game.h"

#include "slot/reel_control.h"

namespace {

constexpr int kCells = 9, kShownRow = 2;  // the lowest row of each reel is the one that shows

}  // namespace

void CGridTitleGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>();
}

void CGridTitleGame::LayResult() {
    for (int cell = 0; cell < kCells; cell++)
        GetReel<CReelControl>(cell).SetResultSymbol1(GetSymbol(cell));
}

SymbolCell* CGridTitleGame::GetCell(int cell) const {
    return GetReel<CReelControl>(cell).GetResultCell(kShownRow);
}

Vec2 CGridTitleGame::GetCellPlace(int cell) const {
    return CSlotTitleGame::GetCellPlace(kShownRow * kCells + cell);
}
