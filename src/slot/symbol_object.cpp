/*
 * Adds a bonus background to the cell and picks random symbols for it. Frames go through
 * SetSymbolFrame, which sets the frame first and then matches the background to it.
 */
#include "slot/symbol_object.h"

#include <algorithm>

#include "base/random_util.h"

void CSymbolObject::OnWake() {
    SymbolCell::OnWake();
    mBonusBg = Owner()->Find("freebg");
    ShowBonusBg(false);
}

void CSymbolObject::SetSymbolFrame(int frameIndex, int bonusSymbol) {
    // An int picks the overload that compares it with the frame just recorded. If the frame fails,
    // the background stays as it was.
    if (SetFrame(frameIndex) && bonusSymbol != -1) ShowBonusBg(bonusSymbol);
}

void CSymbolObject::SetRandomFrame2(int bonusSymbol, int exSymbol) {
    int count = mSymbolTotalCount > 0 ? std::min(mSymbolTotalCount, FrameCount()) : FrameCount();
    if (!HasPicture() || count < 1) return;
    int frame = CRandomUtil::Get(count);
    // The excluded frame gives way to the last one, or to the first if it is the last itself: with
    // a count of 9, 4 becomes 8 and 8 becomes 0.
    if (exSymbol != -1 && frame == exSymbol) frame = exSymbol == count - 1 ? 0 : count - 1;
    SetSymbolFrame(frame, bonusSymbol);
}

void CSymbolObject::SetRandomFrameForTobrun(int reelIndex) {
    if (!HasPicture()) return;
    int frame = 18 + CRandomUtil::Get(9);
    // On odd reels 19 gives way to 20, so this method shows frame 19 on even reels only.
    SetSymbolFrame(frame == 19 && reelIndex % 2 == 1 ? 20 : frame);
}

void CSymbolObject::ShowBonusBg(bool visible) {
    if (mBonusBg && mBonusBg->IsActive() != visible) mBonusBg->SetActive(visible);
}

void CSymbolObject::TintBackground(Color color) {
    if (!mBonusBg) return;
    if (Image* picture = mBonusBg->Get<Image>()) picture->SetColor(color);
}
