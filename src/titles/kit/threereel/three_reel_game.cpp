#include "titles/kit/threereel/three_reel_game.h"

#include "base/random_util.h"
#include "slot/reel_control.h"

namespace {

constexpr int kFirstOnPayline = 2;  // With the next two symbols it wins nothing in either title.

}  // namespace

// The belts begin in the order of the symbols: by chance they could show a win that is never paid.
void CThreeReelGame::InitReel() {
    const int cells = mTitle.reels.cells, symbols = int(mTitle.reels.symbols.size());
    const int paylineCell = cells - 2;
    int made = 0;
    MakeReels<CReelControl, CSymbolObject>([&](CSymbolObject& cell, int reel) {
        int belowPayline = made++ % cells - paylineCell;
        cell.SetSymbolFrame((kFirstOnPayline + reel + belowPayline + symbols) % symbols);
    });
}

// What stands above and below the payline means nothing.
void CThreeReelGame::LayResult() {
    auto any = [this] { return CRandomUtil::Get(int(mTitle.reels.symbols.size())); };
    for (int r = 0; r < kThreeReels; r++) {
        int symbol = GetScreen().GetSymbol(r);
        GetReel<CReelControl>(r).SetResultSymbol(any(), symbol < 0 ? any() : symbol, any(),
                                                 GetScreen().CheckReelStatus(r) ? 0 : 1);
    }
}

int CThreeReelGame::FindFirstSuspenseReel() const {
    return GetScreen().chain > 0 ? 1 : kNoSuspense;
}

// The last reel runs longer only when the second one carries the chain on.
void CThreeReelGame::EnableReelTimeLimit() {
    CSlotTitleGame::EnableReelTimeLimit();
    if (GetScreen().chain == 1) GetReel<CReelControl>(2).SetTotalSpinTime(mTitle.reels.stopDelay);
}

void CThreeReelGame::ReleaseReel(int reelIndex) {
    auto& reel = GetReel<CReelControl>(reelIndex);
    reel.EnableTimeLimit(true);
    reel.SetCurrentSpinTime(0);
}

void CThreeReelGame::PresentResult() {
    if (GetScreen().winCredit <= 0) return;
    AnimateWins((GetScreen().winMask & GetScreen().reelMask) << ThreeReelScreen::CellOf(0), 0);
}
