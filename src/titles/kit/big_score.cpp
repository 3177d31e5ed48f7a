/*
 * Shows one large number and moves it through the end of a count. Init builds it from a template;
 * without one the references stay empty, which the showing, moving and text methods check for.
 * Show and ShowCompact bring it back to its starting place and scale, from which Grow and Settle
 * then tween it.
 */
#include "titles/kit/big_score.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kPlateEnds = 136;  // beside the number, both together
constexpr float kNarrowestPlate = 260;
constexpr char kWidestDigit = '0';

}  // namespace

void CBigScore::Init(const CAssetInfo* asset, Object* parent, float y) {
    mY = y;
    TemplateRef source = asset ? asset->LoadTemplate("BigScore") : nullptr;
    if (!source) return;
    mObject = source->Instantiate(parent);
    mText = CUIUtil::FindText(mObject.Get(), "Text");
    mPlate = CUIUtil::FindChild(mObject.Get(), "Plate");
    // Kept before ShowCompact can narrow the plate, so that Show can restore it.
    if (mPlate) mPlateSize = mPlate->Size();
    mLooks = mObject->Get<Animator>();
    Hide();
}

void CBigScore::Delete() {
    if (mObject) mObject->Destroy();
}

void CBigScore::Show() {
    if (!mObject) return;
    // A tween left over from Grow or Settle would go on changing the position and scale set below.
    KillTweens(mObject.Get());
    CUIUtil::Show(mObject, true);
    mObject->SetPosition(Vec2{0, mY});
    mObject->SetScale(1);
    if (mPlate) mPlate->SetSize(mPlateSize);
    if (mLooks) mLooks->Play("full");
}

void CBigScore::ShowCompact(std::string lastText) {
    Show();
    if (!mPlate || !mText || !mLooks) return;
    mLooks->Play("compact");
    // With its digits made 0, "1,250" is measured as "0,000", so the plate need not change while
    // the number counts up.
    std::ranges::replace_if(
        lastText, [](char c) { return c >= '1' && c <= '9'; }, kWidestDigit);
    mText->SetText(lastText);
    // A text 200 wide gives 336, and one of 100 gives 260 instead of 236; the layout's own width
    // is the upper bound.
    float width = std::max(mText->PreferredWidth() + kPlateEnds, kNarrowestPlate);
    mPlate->SetSize({std::min(width, mPlateSize.x), mPlateSize.y});
}

void CBigScore::Hide() {
    CUIUtil::Show(mObject, false);
}

void CBigScore::SetText(std::string_view text) {
    if (mText) mText->SetText(text);
}

void CBigScore::SetColor(Color color) {
    if (mText) mText->SetColor(color);
}

void CBigScore::Grow() {
    MoveTo(mY + 32, 1.3f, kGrow);
}

// Reckoned from mY, not from where Grow ended: the number sinks from mY + 32 to mY + 11.
void CBigScore::Settle() {
    MoveTo(mY + 11, 0.7f, kSettle);
}

void CBigScore::MoveTo(float y, float scale, float seconds) {
    if (!mObject) return;
    TweenPosition(mObject.Get(), {0, y}, seconds).SetEase(Ease::OutQuint);
    TweenScale(mObject.Get(), scale, seconds).SetEase(Ease::OutQuint);
}

bool CBigScore::GetWorldPosition(Vec2& position) const {
    if (!mObject) return false;
    position = mObject->WorldPosition();
    return true;
}
