/*
 * Swaps the plain buy button for a smaller one and the deal's button while a super deal applies.
 * Refresh decides and keeps the result in mDealOn; EachSecond then writes the countdown and asks
 * for a new decision once the time has run out. Update only times the pointing hand.
 */
#include "shell/top/top_deal.h"

#include "base/countdown_text.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "net/user_data.h"

namespace {

constexpr int kDealBought = 2;
constexpr float kHandTime = 3;

}  // namespace

void TopDeal::Init(Object* elements) {
    mBuyButton = CUIUtil::FindChild(elements, "BUY_BTN");
    mBuyButtonSmall = CUIUtil::FindChild(elements, "SMALL_BUY_BTN");
    mDealButton = CUIUtil::FindChild(elements, "DEAL_BTN");
    mTime = CUIUtil::FindText(elements, "DEAL_BTN/Text");
    mHand = CUIUtil::FindChild(elements, "ImageHandDeal");
    CUIUtil::Show(mHand, false);
    Refresh();
}

void TopDeal::Refresh() {
    const CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
    bool isOffered = hotTime.IsSuperDeal1Enabled() || hotTime.IsSuperDeal2Enabled();
    // A user's hot time holds the deal back, so Refresh has to be called again whenever one starts
    // or ends.
    mDealOn = isOffered && CUserData::GetInstance().superDealStatus != kDealBought &&
              !hotTime.IsUserHotTimeEnabled();
    CUIUtil::Show(mBuyButton, !mDealOn);
    CUIUtil::Show(mBuyButtonSmall, mDealOn);
    CUIUtil::Show(mDealButton, mDealOn);
    // Blank until the next EachSecond, so that no old time shows.
    if (mTime) mTime->SetText("");
}

void TopDeal::EachSecond() {
    if (!mDealOn) return;
    int left = CHotTimeManager::GetInstance().GetSuperDealRemainedTime();
    if (left < 1) return Refresh();
    if (mTime) mTime->SetText(CountdownText(left));
}

void TopDeal::ShowHandOnce() {
    if (!mNeedHand || !mHand) return;
    mNeedHand = false;
    mHandTime = kHandTime;
    CUIUtil::Show(mHand, true);
}

void TopDeal::Update(float seconds) {
    if (mHandTime <= 0) return;
    mHandTime -= seconds;
    if (mHandTime <= 0) CUIUtil::Show(mHand, false);
}
