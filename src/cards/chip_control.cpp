/*
 * Turns an amount into a stack of equal chips with a short text, and shows, hides or slides that
 * stack. Init has to come first: it finds the images and keeps a pointer to the caller's picture
 * list, which must outlive the stack.
 */
#include "cards/chip_control.h"

#include <algorithm>

#include "base/format.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"

ChipCount CalcChipCount(int64_t credit) {
    // The value just before the first one above the credit is the largest that fits. 450 stops at
    // 500, so it becomes four chips of 100; an amount below 10 still gets one chip of 10.
    auto above = std::ranges::upper_bound(kChipValues, credit);
    int chip = std::max(int(above - std::begin(kChipValues)) - 1, 0);
    return {chip, int(std::clamp<int64_t>(credit / kChipValues[chip], 1, 10))};
}

std::string GetCreditText(int64_t credit) {
    if (credit >= 1'000'000'000) return Format("{0:0.##}B", double(credit) / 1e9);
    if (credit >= 1'000'000) return Format("{0:0.##}M", double(credit) / 1e6);
    if (credit >= 10'000) return Format("{0:0.##}K", double(credit) / 1e3);
    return Format("{0:n0}", credit);
}

void CChipControl::Init(Object* target, const Pictures* chipSprite) {
    mTarget = target;
    mChipSprite = chipSprite;
    mCoinText = CUIUtil::FindText(target, "Text");
    for (int i = 0; i < kSlots; i++)
        mChips[size_t(i)] = CUIUtil::FindImage(target, Format("chip{0}", i + 1));
    Hide();
}

void CChipControl::Show(int64_t credit, Vec2 place) {
    if (credit <= 0 || !mTarget) return;
    ChipCount chips = CalcChipCount(credit);
    for (int i = 0; i < kSlots; i++) {
        Image* chip = mChips[size_t(i)].Get();
        CUIUtil::Show(chip, i < chips.count);
        if (chip) chip->SetPicture((*mChipSprite)[size_t(chips.chipIndex)]);
    }
    SetCredit(credit);
    // A flight still under way would pull the stack off its new place.
    KillTweens(mTarget.Get());
    mTarget->SetPosition(place);
    CUIUtil::Show(mTarget, true);
}

void CChipControl::SetCredit(int64_t credit) {
    if (mCoinText) mCoinText->SetText(GetCreditText(credit));
}

void CChipControl::Hide() {
    CUIUtil::Show(mTarget, false);
}

float CChipControl::MoveTo(Vec2 place, bool hideThere) {
    constexpr float kFlight = 0.5f;
    // The time is the same without a target, so a caller that waits for it keeps its rhythm.
    if (!mTarget) return kFlight;
    TweenPosition(mTarget.Get(), place, kFlight)
        .SetEase(Ease::OutQuint)
        .OnDone(mTarget.Get(), [target = mTarget, hideThere] { CUIUtil::Show(target, !hideThere); });
    return kFlight;
}
