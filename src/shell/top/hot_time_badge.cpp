/*
 * Switches a badge between its kinds by showing the one picture, and on request the one tip, whose
 * index is mKind. Init has to come first, as it finds the parts that the other methods show and
 * hide.
 */
#include "shell/top/hot_time_badge.h"

#include "foundation/ui_util.h"
#include "gamedata/shop_hot_time.h"

void HotTimeBadge::Init(Object* badge, const char* time, const Names& pictures, const Names& tips) {
    mBadge = badge;
    if (!badge) return;
    mTime = CUIUtil::FindText(badge, time);
    for (int i = 0; i < kKinds; i++) {
        mPictures[i] = CUIUtil::FindChild(badge, pictures[i]);
        mTips[i] = CUIUtil::FindChild(badge, tips[i]);
    }
    ShowTip(false);
}

void HotTimeBadge::Hide() {
    CUIUtil::Show(mBadge, false);
}

void HotTimeBadge::Show(bool isMultiplier, int bonus) {
    // No multiplier gives 0, a bonus of 2 gives 1 and a bonus of 3 gives 2. Any other bonus gives
    // -1, which matches no index: the badge then shows without picture or tip.
    mKind = !isMultiplier ? 0 : bonus == 2 ? 1 : bonus == 3 ? 2 : -1;
    for (int i = 0; i < kKinds; i++)
        CUIUtil::Show(mPictures[i], i == mKind);
    ShowTip(false);
    CUIUtil::Show(mBadge, true);
}

void HotTimeBadge::ShowOffer(const CShopHotTimeInfo* offer) {
    if (!offer) return Hide();
    Show(offer->htype == CShopHotTimeInfo::KIND_MULTIPLIER, int(offer->bonus));
    SetTime(offer->GetTimeLength2());
}

void HotTimeBadge::ShowTip(bool visible) {
    for (int i = 0; i < kKinds; i++)
        CUIUtil::Show(mTips[i], visible && i == mKind);
}

void HotTimeBadge::SetTime(std::string_view time) {
    if (mTime) mTime->SetText(time);
}
