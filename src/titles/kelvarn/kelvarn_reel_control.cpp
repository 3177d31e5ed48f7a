/*
 * Moves one column of six blocks through a spin: shaking, falling out, falling in, and rest. The
 * first three places of mSymbols hold the waiting blocks and the last three those in the window;
 * Settle swaps the halves after each fall. StartVibrator has to come before StartDrop, because it
 * clears the time limit, and Update drives the rest.
 */
#include "titles/kelvarn/kelvarn_reel_control.h"

#include <algorithm>

#include "foundation/ui_util.h"

namespace {

// Heights of the lowest block: waiting above the window, in it, and fallen out of it.
constexpr float kTopPos = 488, kCenterPos = -201, kBottomPos = -687;
// From the top, the rows in the window lie at 123, -39 and -201, and those waiting at 812, 650 and
// 488.
constexpr float kSymbolHeight = 162;

// The top block of reel 4 starts to fall out after 4 x 0.1 + 2 x 0.05 = 0.5 seconds. Falling in
// needs no delay per reel, as each begins when its own window is empty.
constexpr float kReelDelay = 0.1f, kOutDelay = 0.05f, kInDelay = 0.1f;  // from one to the next

// Of a row, from the top.
float HeightOf(float lowest, size_t row) {
    return lowest + float(2 - row) * kSymbolHeight;
}

}  // namespace

void CKelvarnReelControl::SetSpinCompleteTrigger(OnSpinCompletedCallback shakeDone,
                                                 OnSpinCompletedCallback landed, int reelIndex) {
    mShakeDone = std::move(shakeDone);
    mLanded = std::move(landed);
    mReelIndex = reelIndex;
}

void CKelvarnReelControl::RepositionAllSymbols() {
    for (size_t row = 0; row < kRows; row++) {
        mSymbols[row]->SetY(HeightOf(kTopPos, row));
        mSymbols[kRows + row]->SetY(HeightOf(kCenterPos, row));
    }
}

void CKelvarnReelControl::SetBonusSymbol(int symbol, const PictureRef& background) {
    // Kept for SetResultSymbol, which passes it on with the faces of later spins.
    mBonusSymbol = symbol;
    for (auto& block : mSymbols) {
        if (background) CUIUtil::ChangeImageSprite(block->Owner()->Find("freebg"), background);
        block->ShowBonusBg(symbol);
    }
}

CKelvarnSymbol* CKelvarnReelControl::GetFinalSymbol(int row) const {
    return row >= 0 && row < int(kRows) ? mSymbols[kRows + size_t(row)].Get() : nullptr;
}

// A spin

void CKelvarnReelControl::StartVibrator() {
    mStatus = RS_VIB;
    mPassedTime = 0;
    mVibTime = -1;
    for (size_t row = 0; row < kRows; row++)
        mSymbols[kRows + row]->StartVibrator();
}

void CKelvarnReelControl::SetResultSymbol(int row1, int row2, int row3) {
    const int faces[] = {row1, row2, row3};
    for (size_t row = 0; row < kRows; row++)
        mSymbols[row]->SetSymbolFrame(faces[row], mBonusSymbol);
}

void CKelvarnReelControl::StartDrop(float vibTime) {
    mVibTime = vibTime;
}

void CKelvarnReelControl::Update(float seconds) {
    if (mStatus == RS_IDLE) return;
    mPassedTime += seconds;
    // Until StartDrop is called the limit is -1, and the blocks shake on without end.
    if (mStatus == RS_VIB && mVibTime >= 0 && mPassedTime >= mVibTime) DropOut();
    for (auto& symbol : mSymbols)
        symbol->UpdateSymbol(seconds);
    // The top block leaves last, so once it has landed the window is empty.
    if (mStatus == RS_DROP_OUT && mSymbols[kRows]->HasLanded()) DropIn();
    if (mStatus == RS_DROP_IN) Settle();
}

// The lowest one goes first.
void CKelvarnReelControl::DropOut() {
    mStatus = RS_DROP_OUT;
    for (size_t row = 0; row < kRows; row++)
        mSymbols[kRows + row]->StartDrop(kReelDelay * float(mReelIndex) + kOutDelay * float(2 - row),
                                         HeightOf(kBottomPos, row), false);
    mShakeDone(mReelIndex);
}

void CKelvarnReelControl::DropIn() {
    mStatus = RS_DROP_IN;
    mHasLanded = false;
    for (size_t row = 0; row < kRows; row++)
        mSymbols[row]->StartDrop(kInDelay * float(2 - row), HeightOf(kCenterPos, row), true);
}

// Once all rest, those that fell out wait above the window again.
void CKelvarnReelControl::Settle() {
    // The lowest new block lands first. The flag keeps the callback to one call while the others
    // still fall or bounce.
    if (!mHasLanded && mSymbols[kRows - 1]->HasLanded()) {
        mHasLanded = true;
        mLanded(mReelIndex);
    }
    auto fallen = mSymbols.begin() + kRows;
    // IsIdle is stricter than HasLanded: it also waits for the bounce to end.
    if (!std::all_of(mSymbols.begin(), fallen, [](auto& symbol) { return symbol->IsIdle(); })) return;
    mStatus = RS_IDLE;
    // Turns new, old into old, new, so that GetFinalSymbol finds the new blocks and the next
    // result goes to the old ones.
    std::rotate(mSymbols.begin(), fallen, mSymbols.end());
    RepositionAllSymbols();
}
