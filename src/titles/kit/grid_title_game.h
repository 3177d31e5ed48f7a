#pragma once

#include "titles/kit/slot_title_game.h"

// The machine of the titles on a 3 x 3 grid: nine reels, each of which shows a single cell.
class CGridTitleGame : public CSlotTitleGame {
  protected:
    using CSlotTitleGame::CSlotTitleGame;
    void InitReel() override;
    void LayResult() override;
    SymbolCell* GetCell(int cell) const override;
    Vec2 GetCellPlace(int cell) const override;

    int GetSymbol(int cell) const { return mSpinResult->symbols[size_t(cell)]; }
};
