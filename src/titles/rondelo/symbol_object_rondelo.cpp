/*
 * Shows and moves the two tall pictures of a cell, and switches the symbol's own picture apart
 * from them. OnWake finds both children and hides them, so later calls start from a known state. A
 * missing coin is passed over when it is to be placed, slid or tinted.
 */
#include "titles/rondelo/symbol_object_rondelo.h"

#include <array>
#include <utility>

#include "base/random_util.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"

namespace {

// Drawing from 13 frames keeps the expanded and the blank picture, 13 and 14, out of the random
// choice.
constexpr int kSymbolFrames = 13;
constexpr std::array<float, 5> kCoinHeights = {-151, 151, 0, -453, -302};  // These go by the expand mode.
constexpr float kSlidCoinHeight = -207, kCoinSlideTime = 0.3f;

}  // namespace

void CSymbolObjectRondelo::OnWake() {
    SymbolCell::OnWake();
    mCoinBg = Owner()->Find("coinreel");
    mBigWild = Owner()->Find("wbig");
    ShowCoinBg(false);
    ShowBigWild(false);
}

void CSymbolObjectRondelo::SetRandomFrame() {
    if (HasPicture()) SetFrame(CRandomUtil::Get(kSymbolFrames));
}

void CSymbolObjectRondelo::ShowCoinBg(bool visible) {
    CUIUtil::Show(mCoinBg, visible);
}

void CSymbolObjectRondelo::SetCoinBGPos(int type) {
    bool isKnown = type >= 0 && type < int(kCoinHeights.size());
    if (mCoinBg) mCoinBg->SetY(isKnown ? kCoinHeights[size_t(type)] : 0);
}

void CSymbolObjectRondelo::MoveCoinBgToCenter() {
    if (mCoinBg) TweenY(mCoinBg.Get(), kSlidCoinHeight, kCoinSlideTime).SetEase(Ease::OutQuint);
}

bool CSymbolObjectRondelo::ShowBigWild(bool visible) {
    CUIUtil::Show(mBigWild, visible);
    // The old state goes back to the caller: OnWrapCell renews a cell that had carried a big wild.
    return std::exchange(mBigWildVisible, visible);
}

void CSymbolObjectRondelo::EnableRenderer(bool enabled) {
    Image* picture = Owner()->Get<Image>();
    if (picture && picture->IsEnabled() != enabled) picture->SetEnabled(enabled);
}

void CSymbolObjectRondelo::ResetView() {
    EnableRenderer(true);
    Show(true);
}

void CSymbolObjectRondelo::TintBackground(Color color) {
    if (Image* coin = mCoinBg ? mCoinBg->Get<Image>() : nullptr) coin->SetColor(color);
}
