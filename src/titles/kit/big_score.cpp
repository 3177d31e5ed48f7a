#include "titles/kit/big_score.h"

#include "engine/motion/tween.h"
#include "foundation/ui_util.h"

void CBigScore::Init(const CAssetInfo* asset, Object* parent, float y) {
    mY = y;
    TemplateRef source = asset ? asset->LoadTemplate("BigScore") : nullptr;
    if (!source) return;
    mObject = source->Instantiate(parent);
    mText = CUIUtil::FindText(mObject.Get(), "Text");
    Hide();
}

void CBigScore::Delete() {
    if (mObject) mObject->Destroy();
}

void CBigScore::Show() {
    if (!mObject) return;
    KillTweens(mObject.Get());
    CUIUtil::Show(mObject, true);
    mObject->SetPosition(Vec2{0, mY});
    mObject->SetScale(1);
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
