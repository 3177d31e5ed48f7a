/*
 * Fits the shoot-out and the title's own panels into the course of a spin that the classic game
 * runs. PlayFeature holds the game while the board plays, PresentResult then adds the badges, and
 * the board is cleared before the next spin or a free-spin award. Panels answer through callbacks
 * that hand control back to the classic game. Each of these steps also has a way on when the popup
 * is missing, so that the game doesn't wait for an answer that can't come.
 */
#include "titles/qaltimo/qaltimo_game.h"

#include <algorithm>
#include <limits>

#include "rules/screen_index.h"
#include "titles/kit/register_slot.h"
#include "titles/qaltimo/rules.h"

using namespace qaltimo;

namespace {

// Less than so many coins count up in this time, whatever the bet.
constexpr int64_t kFewCoins = 100;
// In seconds. A win of 99 that isn't a big one takes this long, while 100 follows the usual plan.
constexpr float kFewCoinsTime = 1;

constexpr Vec2 kAwardShift{14.7f, 1.9f};  // The symbols of an award stand so far from their cells' centres.

}  // namespace

CQaltimoGame::CQaltimoGame() : CClassicGame(kTitle) {}

void CQaltimoGame::SetPopupUI(CQaltimoPopup* popup) {
    CClassicGame::SetPopupUI(popup);
    mQaltimoPopup = popup;
}

void CQaltimoGame::InitReel() {
    CClassicGame::InitReel();
    mBoard.InitMultipler(Owner());
}

void CQaltimoGame::OnSpinDone(int reelIndex) {
    // Cells are numbered row by row, so those of one reel lie `kReels` apart.
    for (int cell = reelIndex; cell < CSCScreenIndex::kCells; cell += CSCScreenIndex::kReels)
        if (SymbolCell* symbol = GetCell(cell)) symbol->RefreshSortingOrder();
    const auto& result = GetResult<CQaltimoResult>();
    // A reel that also shows a free-spin symbol stays without this sound: with wilds on reels 1
    // and 3 and a free-spin symbol on 1, only reel 3 plays it.
    if (result.multiplerOn && (result.wildMask & ~result.risingMask) >> reelIndex & 1)
        mSounds.PlayEffect(SND_WILD_ON);
    CClassicGame::OnSpinDone(reelIndex);
}

// The result

// Gives the place of the result's value in `kMultiplers`. The machine has no picture for any other value.
std::optional<size_t> CQaltimoGame::FindMultipler() const {
    auto found = std::ranges::find(kMultiplers, GetResult<CQaltimoResult>().multipler);
    if (found == kMultiplers.end()) return std::nullopt;
    return size_t(found - kMultiplers.begin());
}

void CQaltimoGame::PlayFeature() {
    std::optional<size_t> chosen = FindMultipler();
    if (!chosen || !GetResult<CQaltimoResult>().multiplerOn) return;
    // The shoot-out's length depends on whether a banner opens it, so the hold has no end of its
    // own and the callback lifts it.
    HoldFor(std::numeric_limits<float>::infinity());
    StartRoutine(mBoard.Play(*chosen, mIsFreespin, {this, [this] { HoldFor(0); }}));
}

void CQaltimoGame::PresentResult() {
    CClassicGame::PresentResult();
    ShowFinalMultipler();
}

void CQaltimoGame::ShowFinalMultipler() {
    int place = int(FindMultipler().value_or(0));
    // Place 0 stands both for the value 1 and for a value without a picture; neither gets a badge.
    if (place == 0) return;
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++)
        if (GetResult<CQaltimoResult>().paylineMask >> cell & 1)
            mAnimations.Show(kFirstBadge + place - 1, GetCellPlace(cell));
}

WinCount CQaltimoGame::PlanWin(int64_t win, bool inSeries) const {
    WinCount count = CClassicGame::PlanWin(win, inSeries);
    // The usual plan is needed first, because even a win of few coins can be a big one and then
    // keeps its stages.
    bool isFew = win > 0 && win < kFewCoins && count.FinalStage() == NO_BIG_WIN;
    return isFew ? WinCount::Lasting(win, kFewCoinsTime) : count;
}

WinCount CQaltimoGame::PlanTotal(int64_t total) const {
    return total < kFewCoins ? WinCount::Lasting(total, kFewCoinsTime) : CClassicGame::PlanTotal(total);
}

void CQaltimoGame::OpenWinPopup(WinStage, int64_t win) {
    if (!mQaltimoPopup) return OnBigwinClosed(false, win);
    mQaltimoPopup->OpenBigwin(win,
                              {this, [this](bool share, int64_t credit) { OnBigwinClosed(share, credit); }});
}

// Free spins

void CQaltimoGame::ShowFreespinAward() {
    // The values of a shoot-out may still hang over the reels.
    mBoard.SetMultiplerSpinMode();
    const int cells = CellsWith(CQaltimoResult::kFreespin);
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++) {
        SymbolCell* symbol = cells >> cell & 1 ? GetCell(cell) : nullptr;
        // The symbol is hidden only if its animation did appear, or the cell would be left empty.
        if (symbol && mAnimations.Show(CQaltimoResult::kFreespin, GetCellPlace(cell) + kAwardShift))
            symbol->Show(false);
    }
    HoldFor(mTitle.freespinShowTime);
}

void CQaltimoGame::OpenFreespinPopup(bool more) {
    if (!mQaltimoPopup) return OnFreespinPopupClosed();
    mQaltimoPopup->OpenFreespinWin(more, {this, [this] { OnFreespinPopupClosed(); }});
}

void CQaltimoGame::OpenTotalPopup(int64_t total) {
    if (!mQaltimoPopup) return OnTotalWinClosed(false, total);
    mQaltimoPopup->OpenTotalwin(
        total, {this, [this](bool share, int64_t credit) { OnTotalWinClosed(share, credit); }});
}

namespace qaltimo {

void Register() {
    RegisterSlot<CQaltimoGame, CSlotTitleBetting, CQaltimoPopup>(kTitle);
}

}  // namespace qaltimo
