/*
 * Tests taps and hovers against a rectangle on a scrolling layer and switches the button's child
 * looks to match. The looks are found once, at construction, and afterwards are just shown or
 * hidden. A press shows the click look and calls the listener at once; Update brings the resting
 * look back after kPressTime, so it has to run while a press is showing.
 */
#include "lobby/lobby_my_button.h"

#include "foundation/ui_util.h"

namespace {

constexpr float kPressTime = 0.1f;
constexpr float kSelectedDepth = -5, kRestingDepth = -1;

}  // namespace

CLobbyMyButton::CLobbyMyButton(ButtonType type, int id, int layer, bool selected, Object* element, Area area,
                               Listener listener, bool clickEnabled)
    : mButtonType(type),
      mButtonId(id),
      mLayer(layer),
      mArea(area),
      mElement(element),
      mListener(std::move(listener)),
      mOnSelected(selected) {
    // A bare button has no looks to find, but it still takes hits and calls its listener.
    if (type == BARE) return;
    mOver = FindLook("over");
    if (clickEnabled) mClick = FindLook("click");
    if (type == WITH_DEFAULT) mDefault = FindLook("def");
    if (type == TAB) {
        mNormal = FindLook("normal");
        mTitle = FindLook("title");
        mLine = FindLook("line");
    }
    ShowResting();
}

// Without the element or the child the ref stays empty, and the other methods hand it to
// CUIUtil::Show as it is.
Ref<Object> CLobbyMyButton::FindLook(const char* name) const {
    return mElement ? mElement->Find(name) : nullptr;
}

void CLobbyMyButton::ShowResting() {
    if (mButtonType == TAB) return SetSelected(mOnSelected);
    CUIUtil::Show(mDefault, true);
    CUIUtil::Show(mOver, false);
    CUIUtil::Show(mClick, false);
}

// The area moves with its layer: at scale 1 and a layer centre of 1350, an area from 1413.8 to
// 1556.3 is hit for x from 63.8 up to, but not including, 206.3. y grows upwards, so bottom is the
// lower bound.
bool CLobbyMyButton::CheckOverOnly(float center, float x, float y, float centerY, float scale) const {
    return mIsEnabled && x >= mArea.left * scale - center && x < mArea.right * scale - center &&
           y >= mArea.bottom * scale + centerY && y < mArea.top * scale + centerY;
}

bool CLobbyMyButton::CheckClick(bool fromTouch, float center, float x, float y, float centerY, float scale) {
    if (!CheckOverOnly(center, x, y, centerY, scale)) return false;
    mDownStatus = fromTouch ? BY_TOUCH : BY_MOUSE;
    mTime = 0;
    CUIUtil::Show(mDefault, false);
    CUIUtil::Show(mOver, false);
    CUIUtil::Show(mClick, true);
    // The listener comes last, so looks it changes through SetSelected are not overwritten here.
    mListener(mButtonId);
    return true;
}

bool CLobbyMyButton::CheckOver(float center, float x, float y, float centerY, float scale) {
    if (!mIsEnabled) return false;
    bool hit = CheckOverOnly(center, x, y, centerY, scale);
    CUIUtil::Show(mDefault, !hit);
    if (hit) CUIUtil::Show(mClick, false);
    CUIUtil::Show(mOver, hit);
    return hit;
}

void CLobbyMyButton::Update(float seconds) {
    if (mDownStatus == RESTING) return;
    mTime += seconds;
    if (mTime < kPressTime) return;
    mDownStatus = RESTING;
    // Enable(false) during a press has hidden the looks, and they must stay hidden.
    if (!mIsEnabled || mOnSelected) return;
    CUIUtil::Show(mDefault, true);
    CUIUtil::Show(mClick, false);
}

void CLobbyMyButton::Enable(bool enabled) {
    mIsEnabled = enabled;
    if (enabled) {
        mDownStatus = RESTING;
        return ShowResting();
    }
    for (Ref<Object>* look : {&mDefault, &mOver, &mClick, &mNormal, &mTitle, &mLine})
        CUIUtil::Show(*look, false);
}

void CLobbyMyButton::SetSelected(bool selected) {
    CUIUtil::Show(mOver, false);
    CUIUtil::Show(mClick, false);
    CUIUtil::Show(mNormal, !selected);
    CUIUtil::Show(mTitle, selected);
    CUIUtil::Show(mLine, selected);
    if (!mElement) return;
    Vec3 place = mElement->Position();
    mElement->SetPosition(Vec3{place.x, place.y, selected ? kSelectedDepth : kRestingDepth});
}

void CLobbyMyButton::SetPos(float x, float y) {
    if (mElement) mElement->SetPosition(Vec2{x, y});
}
