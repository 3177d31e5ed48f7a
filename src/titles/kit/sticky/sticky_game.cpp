#include "titles/kit/sticky/sticky_game.h"

#include "rules/sticky_rules.h"
#include "slot/reel_control.h"

CStickyGame::CStickyGame(const SlotTitleData& title)
    : CSlotTitleGame(title, std::make_unique<CSlotTitleApi>(title)) {}

// The second and the fourth reel begin without the special symbol, so the first screen looks like no award.
void CStickyGame::InitReel() {
    constexpr int kRandomSymbols = 8;
    MakeReels<CReelControl, CSymbolObject>([this](CSymbolObject& cell, int reel) {
        cell.SetTotalSymbolCount(kRandomSymbols);
        cell.SetRandomFrame2(-1, reel % 2 == 1 ? mTitle.reels.specialSymbol : -1);
    });
}

int CStickyGame::FindFirstSuspenseReel() const {
    int last = GetResult<StickyScreen>().sreel;
    return last > 0 && !mIsFreespin ? last + 1 : kNoSuspense;
}

bool CStickyGame::CaughtCellOn(int reelIndex) const {
    for (int cell = reelIndex; cell < int(mSpinResult->symbols.size()); cell += mTitle.reels.reels)
        if (GetNewHeldMask() >> cell & 1) return true;
    return false;
}
