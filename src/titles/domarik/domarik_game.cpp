/*
 * Plays a sound when a reel stops with a wild, a free-spin or a title symbol, before the shared
 * handling of the stop goes on.
 */
#include "titles/domarik/domarik_game.h"

#include "titles/kit/register_slot.h"
#include "titles/wexmoor/rules.h"

using namespace domarik;

CDomarikGame::CDomarikGame() : CClassicGame(kTitle) {}

void CDomarikGame::OnSpinDone(int reelIndex) {
    GreetSymbols(reelIndex);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

// A wild drowns the others. The tone of a free-spin symbol beside it is left out.
void CDomarikGame::GreetSymbols(int reelIndex) {
    // The mask has one bit per reel: 5, binary 101, says yes for reels 0 and 2.
    auto shows = [&](int symbol) { return (FindReelsWith(*mSpinResult, symbol) >> reelIndex & 1) != 0; };
    if (shows(CWexmoor5Result::kWild)) {
        mSounds.PlayEffect(SND_WILD);
        // The silent tone still counts, so the next free-spin symbol does not repeat the step.
        if (shows(CWexmoor5Result::kFreespin)) mFreeSymbolIndex++;
        return;
    }
    if (shows(CWexmoor5Result::kFreespin))
        mFreeSymbolIndex = mSounds.PlayNext(mTitle.sounds.greetings, mFreeSymbolIndex);
    if (shows(CWexmoor5Result::kTitle)) mSounds.PlayEffect(SND_SUPER_SEVEN);
}

bool CDomarikGame::WonJackpot() const {
    return GetResult<CWexmoor5Result>().grandJackpot;
}

namespace domarik {

void Register() {
    RegisterSlot<CDomarikGame>(kTitle);
}

}  // namespace domarik
