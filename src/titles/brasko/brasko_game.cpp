/*
 * Sets plain fruits on fire before the wins are shown. PlayFeature holds the game and starts a
 * routine that goes from reel to reel, covers each marked cell with flames and puts the hot fruit
 * beneath; the end of the routine lifts the hold.
 */
#include "titles/brasko/brasko_game.h"

#include "slot/reel_control.h"
#include "titles/brasko/rules.h"
#include "titles/kit/register_slot.h"

using namespace brasko;

namespace {

constexpr int kReels = 5;
constexpr float kReelTime = 0.1f;   // from reel to reel
constexpr float kUntilDone = 1e9f;  // the routine ends the wait

}  // namespace

CBraskoGame::CBraskoGame() : CClassicGame(kTitle) {}

void CBraskoGame::PlayFeature() {
    if (GetResult<CBraskoResult>().wildOnMask == 0) return;
    HoldFor(kUntilDone);
    StartRoutine(SetOnFire());
}

Routine CBraskoGame::SetOnFire() {
    for (int reel = 0; reel < kReels; reel++) {
        bool burns = SetReelOnFire(reel);
        // Reels without fire cost no time, except the last, after which there is a pause in any
        // case.
        if (burns || IsLastReel(reel)) co_await Seconds(kReelTime);
    }
    // Without this the game would sit out kUntilDone.
    HoldFor(0);
}

bool CBraskoGame::SetReelOnFire(int reelIndex) {
    const auto& result = GetResult<CBraskoResult>();
    bool burns = false;
    for (int cell = reelIndex; cell < int(result.symbols.size()); cell += kReels) {
        if ((result.wildOnMask >> cell & 1) == 0) continue;
        int symbol = result.symbols[size_t(cell)];
        // Plain fruit 9 takes flame 16 and frame 2, its hot form.
        mAnimations.Show(symbol + kBraskoFruits, GetCellPlace(cell));
        if (CSymbolObject* fruit = GetReel<CReelControl>(reelIndex).GetFinalSymbol(RowOf(cell)))
            fruit->SetSymbolFrame(symbol - kBraskoFruits);
        burns = true;
    }
    if (burns) mSounds.PlayEffect(SND_WILD_EXPAND);
    return burns;
}

// Taken from the paid screen, so a fruit that caught fire wins as a hot one.
CBraskoGame::CellAni CBraskoGame::GetWinAni(int cell) const {
    return {GetResult<CBraskoResult>().swapSymbols[size_t(cell)]};
}

namespace brasko {

void Register() {
    RegisterSlot<CBraskoGame>(kTitle);
}

}  // namespace brasko
