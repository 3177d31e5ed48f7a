#include "titles/rondelo/reel_control_rondelo.h"

#include "base/random_util.h"
#include "titles/rondelo/rondelo_title.h"

namespace {

// These places count from the lowest cell. A passing coin hangs below the result, so it never lands on it.
constexpr int kTopResultPlace = 12, kPassingCoinPlace = 9;
constexpr float kPassingCoinTime = 0.3f, kPassingCoinPercent = 20;

}  // namespace

CSymbolObjectRondelo* CReelControlRondelo::GetSymbolReverse(int fromBottom) const {
    return static_cast<CSymbolObjectRondelo*>(CellAt(CellCount() - 1 - fromBottom));
}

void CReelControlRondelo::SetMove(float startDelayTime, float totalSpinTime, bool isUpBoundEnabled,
                                  bool isDownBoundEnabled) {
    mRandomCoinBgTime = 0;
    ReelCore::SetMove(startDelayTime, totalSpinTime, isUpBoundEnabled, isDownBoundEnabled);
}

void CReelControlRondelo::Update(float passedTime) {
    if (mRandomCoinBgTime > 0) mRandomCoinBgTime -= passedTime;
    mRenewsNext = true;
    ReelCore::Update(passedTime);
}

void CReelControlRondelo::OnScrolled() {
    if (mRandomCoinBgTime > 0) return;
    mRandomCoinBgTime = kPassingCoinTime;
    CSymbolObjectRondelo* cell = GetSymbolReverse(kPassingCoinPlace);
    if (!cell || CRandomUtil::GetPercent() > kPassingCoinPercent) return;
    cell->SetCoinBGPos(0);
    cell->ShowCoinBg(true);
}

// Every other cell gets a new symbol, and so does each one that a big wild had left blank.
void CReelControlRondelo::OnWrapCell(SymbolCell& cell, bool, bool stopping) {
    auto& symbol = static_cast<CSymbolObjectRondelo&>(cell);
    symbol.ShowCoinBg(false);
    if (symbol.ShowBigWild(false) || symbol.GetLastSymbolFrame() == rondelo::FRAME_BLANK) mRenewsNext = true;
    if (mRenewsNext && !stopping) symbol.SetRandomFrame();
    mRenewsNext = !mRenewsNext;
}

void CReelControlRondelo::PlaceResult() {
    CSymbolObjectRondelo* top = GetSymbolReverse(kTopResultPlace);
    for (int row = 0; row < 3; row++) {
        CSymbolObjectRondelo* cell = top ? GetSymbolReverse(kTopResultPlace - row) : nullptr;
        if (cell) cell->SetSymbolFrame(mResultSymbol[row]);
        SetFinalCell(row, cell);
    }
    if (!top || mExpandMode == -1) return;
    top->SetCoinBGPos(mExpandMode);
    top->ShowCoinBg(true);
}
