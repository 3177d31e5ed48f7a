/*
 * Turns each result into sounds, cell animations and popups. As a reel stops, GreetScatters reacts
 * to it; PresentResult then marks the winning cells, and GetWinAni says how each moves. The popups
 * open through mOwnPopup, which SetPopupUI has to set before, and their callbacks lead back into
 * the shared flow. Where the popup lacks the panel, the callback runs before the opening call
 * returns.
 */
#include "titles/nivalo/nivalo_game.h"

#include "titles/kit/register_slot.h"
#include "titles/nivalo/rules.h"

using namespace nivalo;

namespace {

constexpr int kManyHeld = 11;  // From so many held cells on, the scatters cheer more.

}  // namespace

CNivaloGame::CNivaloGame() : CStickyGame(kTitle) {}

void CNivaloGame::SetPopupUI(CNivaloPopup* popup) {
    CSlotTitleGame::SetPopupUI(popup);
    mOwnPopup = popup;
}

// The reels stop

void CNivaloGame::OnSpinDone(int reelIndex) {
    GreetScatters(reelIndex);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

void CNivaloGame::GreetScatters(int reelIndex) {
    const auto& result = GetResult<CNivaloResult>();
    constexpr int kScatter = CNivaloResult::kScatter;
    // The difference of the two counts is what this reel alone brought: for reel 2, reels 0 to 2
    // against 0 and 1.
    if (result.CountOnReels(kScatter, reelIndex + 1) == result.CountOnReels(kScatter, reelIndex)) return;
    if (!mIsFreespin) return PlayGreeting();
    // A scatter seen here may be one held from an earlier spin, so its presence alone isn't
    // enough.
    if (CaughtCellOn(reelIndex)) mSounds.PlayEffect(SND_NIVALO_ON);
}

// The result

void CNivaloGame::PresentResult() {
    const auto& result = GetResult<CNivaloResult>();
    if (result.winCredit <= 0) return;
    if (mIsFreespin) mSounds.PlayEffect(SND_NIVALO_GET);
    ShowWinCells(result.paylineMask);
}

CSlotTitleScreen::CellAni CNivaloGame::GetWinAni(int cell) const {
    const auto& result = GetResult<CNivaloResult>();
    int symbol = result.symbols[size_t(cell)];
    // The scatter's number 0 would pick the award animation, so it can't serve as its own
    // animation number like the other symbols.
    if (symbol == CNivaloResult::kScatter)
        return {mIsFreespin && result.nivaloCount >= kManyHeld ? SCATTER_WINS_MUCH : SCATTER_WINS};
    return {result.smallJackpotMask >> cell & 1 ? TAMBLOR_JACKPOT : symbol};
}

bool CNivaloGame::WonJackpot() const {
    return GetResult<CNivaloResult>().jackpotMode != 0;
}

void CNivaloGame::OpenWinPopup(WinStage, int64_t win) {
    auto mode = WonJackpot() ? CNivaloPopup::JACKPOT_POPUP : CNivaloPopup::BIG_WIN_POPUP;
    // A major jackpot also counts as one in WonJackpot, so this choice must come second.
    if (GetResult<CNivaloResult>().jackpotMode == CNivaloResult::JACKPOT_MAJOR)
        mode = CNivaloPopup::TAMBLOR_POPUP;
    mOwnPopup->OpenBigwin(mode, win,
                          {this, [this](bool share, int64_t credit) { OnBigwinClosed(share, credit); }});
}

// Free spins

void CNivaloGame::OpenFreespinPopup(bool) {
    mOwnPopup->OpenFreespin({this, [this] { OnFreespinPopupClosed(); }});
}

bool CNivaloGame::IsSeriesOver() const {
    // The grand jackpot ends the series even with free spins left.
    return CSlotTitleGame::IsSeriesOver() ||
           GetResult<CNivaloResult>().jackpotMode == CNivaloResult::JACKPOT_GRAND;
}

void CNivaloGame::OpenTotalPopup(int64_t total) {
    mOwnPopup->OpenBigwin(CNivaloPopup::TOTAL_POPUP, total,
                          {this, [this](bool share, int64_t credit) { OnTotalWinClosed(share, credit); }});
}

namespace nivalo {

void Register() {
    RegisterSlot<CNivaloGame, CSlotTitleBetting, CNivaloPopup>(kTitle);
}

}  // namespace nivalo
