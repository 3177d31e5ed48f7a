/*
 * Runs a slot machine with named jackpots and a separate background for free spins, by overriding
 * hooks of the shared game. The precomputed fields of CPumbrixResult steer the show: which reels
 * greet, where suspense begins and which jackpot was won. Jackpots and notices of more free spins
 * go to the machine's own popup, whose callbacks lead back into the shared game; without that
 * popup the shared ones are used.
 */
#include "titles/pumbrix/pumbrix_game.h"

#include "titles/kit/register_slot.h"
#include "titles/pumbrix/pumbrix_reel_control.h"
#include "titles/pumbrix/rules.h"

using namespace pumbrix;

namespace {

constexpr float kJackpotTime = 1.333f;

}  // namespace

CPumbrixGame::CPumbrixGame() : CSlotTitleGame(kTitle, std::make_unique<CSlotTitleApi>(kTitle)) {}

// Gives the popup to the base class and also keeps it under its own type, since OpenJackpot and
// OpenFreespinMore are called through that.
void CPumbrixGame::SetPopupUI(CPumbrixPopup* popup) {
    CSlotTitleGame::SetPopupUI(popup);
    mPumbrixPopup = popup;
}

void CPumbrixGame::InitReel() {
    // The second and the fourth reel begin without free-spin symbols, so that nothing seems to be won.
    MakeReels<CPumbrixReelControl, CPumbrixSymbolObject>([](CPumbrixSymbolObject& cell, int reel) {
        cell.SetTotalSymbolCount(CPumbrixReelControl::kSymbols);
        cell.SetRandomFrame();
        // Reels count from 0, so an odd index is the second or the fourth reel.
        if (reel % 2 == 1 && cell.GetLastSymbolFrame() == FREE) cell.SetSymbolFrame(SWEET3);
    });
    for (int reel = 0; reel < mTitle.reels.reels; reel++)
        GetReel<CPumbrixReelControl>(reel).SetFinalCallback(
            {this, [this](int settled) { GetReel<CPumbrixReelControl>(settled).ClearAll(); }});
    mFreeBg = CUIUtil::FindChild(Owner(), "free_bg");
    CUIUtil::Show(mFreeBg, false);
}

void CPumbrixGame::BeforeSpin() {
    mWilds = 0;
}

// The reels stop

int CPumbrixGame::FindFirstSuspenseReel() const {
    return GetResult<CPumbrixResult>().firstSuspenseReel;
}

void CPumbrixGame::OnSpinDone(int reelIndex) {
    const auto& result = GetResult<CPumbrixResult>();
    // ShowOnCells has to stand first in the condition: it also starts the animation, which is
    // wanted on later reels too. Only the greeting is limited to reels up to freeOnReel. The wilds
    // below work the same way with jackpotOnReel.
    if (ShowOnCells(reelIndex, FREE, FREE_LANDS) && reelIndex <= result.freeOnReel) PlayGreeting();
    if (ShowOnCells(reelIndex, WILD_CARD, WILD_LANDS) && reelIndex <= result.jackpotOnReel)
        mWilds = mSounds.PlayNext(SND_WILDS, mWilds);
    bool hasSweet = false;
    // The landing animations run against the order of the sweets: SWEET1 takes SWEET1_LANDS
    // itself, and a sweet numbered one lower takes the next one up. The |= does not stop at the
    // first find, so several kinds on one reel are all animated, while the sound plays once.
    for (int sweet = SWEET3; sweet <= SWEET1; sweet++)
        hasSweet |= ShowOnCells(reelIndex, sweet, SWEET1_LANDS + SWEET1 - sweet);
    if (hasSweet) mSounds.PlayEffect(SND_SWEET);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

// The result

void CPumbrixGame::PresentResult() {
    const auto& result = GetResult<CPumbrixResult>();
    if (result.winCredit > 0) ShowWinCells(result.paylineMask);
    // Only this mode has the extra sound and pause. Other modes than 0 still count as jackpots in
    // WonJackpot and get the jackpot popup.
    if (result.jackpotMode != CPumbrixResult::JACKPOT) return;
    mSounds.PlayEffect(SND_JACKPOT);
    HoldFor(kJackpotTime);
}

CSlotTitleScreen::CellAni CPumbrixGame::GetWinAni(int cell) const {
    int symbol = mSpinResult->symbols[size_t(cell)];
    // A wild outside the jackpot's cells only completes a line and gets an animation of its own;
    // one inside them keeps that of its symbol.
    bool helps = symbol == WILD_CARD && !(GetResult<CPumbrixResult>().jackpotMask >> cell & 1);
    return {helps ? WILD_HELPS : symbol};
}

bool CPumbrixGame::WonJackpot() const {
    return GetResult<CPumbrixResult>().jackpotMode != 0;
}

void CPumbrixGame::OpenWinPopup(WinStage stage, int64_t win) {
    const auto& result = GetResult<CPumbrixResult>();
    if (result.jackpotMode == 0 || !mPumbrixPopup) return CSlotTitleGame::OpenWinPopup(stage, win);
    // Closing it calls OnBigwinClosed with the share choice and the credit, through which the game
    // goes on.
    mPumbrixPopup->OpenJackpot(result.jackpotMode, win,
                               {this, [this](bool share, int64_t credit) { OnBigwinClosed(share, credit); }});
}

// Free spins

void CPumbrixGame::ShowFreespinAward() {
    AnimateSymbols(FREE, nullptr);
    // The complement of the free-spin cells, so that these alone stay bright.
    DimCells(~CellsWith(FREE));
    HoldFor(mTitle.freespinShowTime);
}

// More of them are a short notice.
void CPumbrixGame::OpenFreespinPopup(bool more) {
    // The first award keeps the shared popup, as does a machine without its own.
    if (!more || !mPumbrixPopup) return CSlotTitleGame::OpenFreespinPopup(more);
    mPumbrixPopup->OpenFreespinMore(mSpinResult->freeGameCount, {this, [this] { OnFreespinPopupClosed(); }});
}

void CPumbrixGame::EnterFreespins(bool) {
    // Entering again during a series changes nothing, since the background is already shown.
    CUIUtil::Show(mFreeBg, true);
}

void CPumbrixGame::LeaveFreespins() {
    CUIUtil::Show(mFreeBg, false);
}

namespace pumbrix {

void Register() {
    RegisterSlot<CPumbrixGame, CSlotTitleBetting, CPumbrixPopup>(kTitle);
}

}  // namespace pumbrix
