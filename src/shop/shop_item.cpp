/*
 * Fills one row of the shop from the catalogue entry that has its item code. OnWake looks up the
 * widgets once; Refresh can then run any number of times and writes them anew through
 * Amount::Show, ShowSale and ShowPrice. A positive todayupto switches the row from the plain
 * amounts to the raised ones. A tap on the buy button only hands the row to the callback given at
 * construction, so the purchase itself is up to the owner.
 */
#include "shop/shop_item.h"

#include <algorithm>

#include "base/format.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/shop_manager.h"
#include "net/mobile_inapp_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"

namespace {

// Each number here needs a child "ImageSale" plus that number under the Sale object, since
// ShowSale builds the name from it.
constexpr int kFixedBadges[] = {50, 90, 300, 500, 900};

// Zero or less empties the text instead of writing a 0. Amount::Show relies on this to blank the
// fields that don't apply.
void SetAmount(const Ref<Text>& text, int64_t amount) {
    if (text) text->SetText(amount > 0 ? Format("{0:n0}", amount) : "");
}

}  // namespace

void CShopItem::OnWake() {
    mCoins = FindAmount("TextCoin2", "Sale/TextCoin", "Sale/TextCoinOri");
    mRubies = FindAmount("TextCoin2/TextRuby", "Sale/TextRuby", "Sale/TextRubyOri");
    mRubyItem = CUIUtil::FindChild(Owner(), "ImageRuby");
    mSale = CUIUtil::FindChild(Owner(), "Sale");
    mPrice = CUIUtil::FindText(Owner(), "ButtonBuy/Text");
    mBuyButton = CUIUtil::FindChild(Owner(), "ButtonBuy");
    CUIUtil::AddButtonListener(mBuyButton.Get(), {this, [this] {
                                                      PlayClick();
                                                      mOnBuy(*this);
                                                  }});

    // The badge may be missing from a row. Init is still called then, and only the hover handler,
    // which needs a real object, is left out.
    Object* badge = CUIUtil::FindChild(Owner(), "HotTime");
    mHotTime.Init(badge, "TextTime", {"ImageTitle", "ImageHot2x", "ImageHot3x"},
                  {"ImageTip", "ImageTip2", "ImageTip3"});
    if (badge)
        badge->Add<CButtonOverHandler>()->SetCallback({this, [this](bool over) { mHotTime.ShowTip(over); }});
}

// The line is searched for below the "before" text, so without that text there is no line either.
CShopItem::Amount CShopItem::FindAmount(const char* plain, const char* raised, const char* before) const {
    Text* without = CUIUtil::FindText(Owner(), before);
    return {.plain = CUIUtil::FindText(Owner(), plain),
            .raised = CUIUtil::FindText(Owner(), raised),
            .before = without,
            .line = without ? CUIUtil::FindChild(without->Owner(), "ImageLine") : nullptr};
}

void CShopItem::Refresh() {
    const CShopItemInfo* item = CShopManager::GetInstance().GetItemByCode(mItemCode);
    CUIUtil::Show(Owner(), item != nullptr);
    // A hidden row keeps its old texts and hot time type; a later Refresh that finds the item
    // shows it again.
    if (!item) return;

    const CShopHotTimeInfo* hotTime = CHotTimeManager::GetInstance().FindNewHotTime(mItemCode);
    mHotTimeType = CHotTimeManager::GetInstance().FindShopHotTimeType(mItemCode);
    // Only these two kinds get as far as the badge. The filter doesn't touch mHotTimeType, which
    // goes with the order.
    if (hotTime && hotTime->htype != CShopHotTimeInfo::KIND_BRIMSEL &&
        hotTime->htype != CShopHotTimeInfo::KIND_MULTIPLIER)
        hotTime = nullptr;
    bool isRaised = item->todayupto > 0;
    CUIUtil::Show(mSale, isRaised);
    // A hot time takes the place of the percent badge: 0 hides it, while the amounts below still
    // show today's bonus.
    ShowSale(hotTime ? 0 : item->todayupto);
    mHotTime.ShowOffer(hotTime);
    mCoins.Show(item->GetTotalCoin(), item->GetTotalCoinOri(), isRaised);
    mRubies.Show(item->GetTotalRuby(), item->pay_bonus_point, isRaised);
    CUIUtil::Show(mRubyItem, item->pay_bonus_point > 0);
    ShowPrice(*item);
}

// With now = 1200 and without = 1000, a raised row shows 1200 in raised and a struck-through 1000
// in before, and plain is empty. Not raised, only plain is filled. The width is set last because
// it is measured from the text just written.
void CShopItem::Amount::Show(int64_t now, int64_t without, bool isRaised) const {
    SetAmount(plain, isRaised ? 0 : now);
    SetAmount(raised, isRaised ? now : 0);
    SetAmount(before, isRaised ? without : 0);
    CUIUtil::Show(line, isRaised && without > 0);
    if (line && before) CUIUtil::SetUIWidth(line.Get(), before->PreferredWidth());
}

// Some percents have a badge of their own.
void CShopItem::ShowSale(int percent) {
    // 50 shows ImageSale50 alone, 60 shows the general ImageSale with "60%", and 0 matches neither
    // and hides them all.
    bool isFixed = std::ranges::count(kFixedBadges, percent) > 0;
    CUIUtil::Show(mSale.Get(), "ImageSale", percent > 0 && !isFixed);
    CUIUtil::SetText(mSale.Get(), "ImageSale/Text1", Format("{0}%", percent));
    for (int fixed : kFixedBadges)
        CUIUtil::Show(mSale.Get(), Format("ImageSale{0}", fixed), percent == fixed);
}

void CShopItem::ShowPrice(const CShopItemInfo& item) {
    if (!mPrice) return;
    const CMbItemInfo* product =
        CMobileInappManager::GetInstance().GetItemInfoByItemCode(mItemCode, item.todayupto > 0);
    // The store's own price text wins. Without it the catalogue price is written in dollars, with
    // up to two decimals: 4.99 gives "$4.99" and 5 gives "$5".
    bool isKnown = product && !product->price.empty();
    mPrice->SetText(isKnown ? product->price : Format("${0:0.##}", item.itemprice));
}

void CShopItem::ShowCoinGet() const {
    CGameManager::GetInstance()->ShowCoinGet2From(mBuyButton.Get());
}
