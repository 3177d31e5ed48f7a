/*
 * Shows the outcome of a Drimora spin and carries the held cells through a series of re-spins.
 * InitReel collects a marker and a ground for each cell, and ShowSpecials turns them on by mask:
 * the new cells when a series is entered, the old ones after each result within it. A jackpot
 * overrules the re-spins, since it both blocks an award and ends a running series.
 */
#include "titles/drimora/drimora_game.h"

#include "rules/screen_index.h"
#include "slot/reel_control.h"
#include "titles/drimora/rules.h"
#include "titles/kit/register_slot.h"

namespace {

constexpr int kSymbolCount = CDrimoraResult::kSymbols;
constexpr float kHighlightTime = 1, kSevenHighlightTime = 2;

}  // namespace

CDrimoraGame::CDrimoraGame() : CStickyGame(drimora::kTitle) {}

// The popup is also kept under its own type, because OpenFreespinPopup calls a method that
// CDrimoraPopup adds.
void CDrimoraGame::SetPopupUI(CDrimoraPopup* popup) {
    CSlotTitleGame::SetPopupUI(popup);
    mOwnPopup = popup;
}

void CDrimoraGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>([](CSymbolObject& cell, int) {
        cell.SetTotalSymbolCount(kSymbolCount);
        cell.SetRandomFrame();
    });
    mSymbols = LoadSymbolSprite();
    // Scene names count from 1 but the lists from 0, so sp1 and fbg/f1 belong to cell 0.
    for (int cell = 1; cell <= CSCScreenIndex::kCells; cell++) {
        mSpecialOnSymbol.push_back(CUIUtil::FindImage(Owner(), Format(mTitle.reels.heldMark, cell)));
        mSpecialBgSymbol.push_back(CUIUtil::FindChild(Owner(), Format("fbg/f{0}", cell)));
    }
    HideAllSpecialBg();
}

// The result

void CDrimoraGame::PresentResult() {
    const auto& result = GetResult<CDrimoraResult>();
    // Without a win the held marks stay as they are.
    if (result.winCredit <= 0) return;
    ClearHeldMarks();
    ShowWinCells(result.paylineMask);
}

CSlotTitleScreen::CellAni CDrimoraGame::GetWinAni(int cell) const {
    int symbol = mSpinResult->symbols[size_t(cell)];
    // Symbol 3 plays animation 3 in a normal spin and 7 + 3 = 10, its second form, in a re-spin. A
    // symbol from 7 up has no animation and gets -1.
    if (symbol >= kSymbolCount) return {-1};
    return {mStatus == GS_FREESPIN ? kSymbolCount + symbol : symbol};
}

bool CDrimoraGame::WonJackpot() const {
    return GetResult<CDrimoraResult>().CheckJackpot();
}

bool CDrimoraGame::AfterResult() {
    // This ends in MarkHeldCells, which brings back the marks that PresentResult clears for a win.
    if (mIsFreespin) ShowSpecials(mSpinResult->oldFreespinMask);
    return false;
}

// Re-spins

bool CDrimoraGame::AwardsFreeSpins() const {
    return CSlotTitleGame::AwardsFreeSpins() && !WonJackpot();
}

void CDrimoraGame::ShowFreespinAward() {
    ShowWinCells(CellsWith(GetHeldSymbol()));
    // Symbol 0, the seven, is shown for two seconds, the others for one.
    HoldFor(GetHeldSymbol() == 0 ? kSevenHighlightTime : kHighlightTime);
}

void CDrimoraGame::OpenFreespinPopup(bool more) {
    mOwnPopup->OpenFreespin(more, {this, [this] { OnFreespinPopupClosed(); }});
}

void CDrimoraGame::EnterFreespins(bool) {
    ShowSpecials(mSpinResult->newFreespinMask);
}

bool CDrimoraGame::IsSeriesOver() const {
    return CSlotTitleGame::IsSeriesOver() || WonJackpot();
}

int CDrimoraGame::GetHeldSymbol() const {
    return GetResult<CDrimoraResult>().freespinSymbolIndex;
}

// With a symbol that has no picture, the markers keep the one they had.
void CDrimoraGame::ShowSpecials(int mask) {
    const int symbol = GetHeldSymbol();
    const bool hasPicture = symbol >= 0 && symbol < int(mSymbols->size());
    for (size_t cell = 0; cell < mSpecialOnSymbol.size(); cell++) {
        // A mask of 5 lights cells 0 and 2. Cells outside it are not hidden, so grounds add up
        // until the series is left.
        if (!(mask >> cell & 1)) continue;
        if (hasPicture && mSpecialOnSymbol[cell])
            mSpecialOnSymbol[cell]->SetPicture((*mSymbols)[size_t(symbol)]);
        CUIUtil::Show(mSpecialBgSymbol[cell], true);
    }
    MarkHeldCells(mask);
}

void CDrimoraGame::HideAllSpecialBg() {
    for (auto& ground : mSpecialBgSymbol)
        CUIUtil::Show(ground, false);
}

namespace drimora {

void Register() {
    RegisterSlot<CDrimoraGame, CDrimoraBetting, CDrimoraPopup>(kTitle);
}

}  // namespace drimora
