/*
 * Sells two deals, each with a card that shows a buy button or a sold mark. The cards keep no
 * state of their own: ShowDeals asks the hot time manager again on opening, after a reload, with
 * each tick of the clock and after a purchase. A tap goes through OnClickBuy, sometimes a
 * question, then BuyItem and mSale, and returns in OnBought.
 */
#include "shop/super_deal_ui.h"

#include "base/countdown_text.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/item_codes.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

struct DealRow {
    int itemCode, logCode;
};
// Indexed by deal, so the order must match the cards in mDeals and the numbers in IsOnOffer.
constexpr DealRow kRows[] = {{ITEM_SUPER_DEAL_1, CLogManager::SC_SUPER_DEAL1},
                             {ITEM_SUPER_DEAL_2, CLogManager::SC_SUPER_DEAL2}};

CHotTimeManager& HotTimes() {
    return CHotTimeManager::GetInstance();
}

bool IsOnOffer(int deal) {
    return deal == 0 ? HotTimes().IsSuperDeal1Enabled() : HotTimes().IsSuperDeal2Enabled();
}

}  // namespace

// Nothing has to happen when loading ends, because OnUpdate then resumes and refreshes the time
// and the cards itself.
CSuperDealUI::CSuperDealUI()
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_SUPER_DEAL, .popIn = true}),
      mSale(*this, {.code = UI_CODE_SUPER_DEAL,
                    .title = CStringId::ST_SUPER_DEAL,
                    .hotTimeTitle = CStringId::ST_SUPER_DEAL,
                    .onBought = [this](const CPurchaseResult& goods) { OnBought(goods); }}),
      mLoading(*this, CStringId::ST_SUPER_DEAL, [] {}) {}

void CSuperDealUI::OnWake() {
    for (int i = 0; i < kDeals; i++) {
        // Deals count from 0 but the cards from 1: deal 0 is ImageDeal1. The click handler copies
        // i, as it runs long after the loop.
        Object* card = CUIUtil::FindChild(Owner(), Format("ImageDeal{0}", i + 1));
        mDeals[i] = {CUIUtil::FindChild(card, "ButtonBuy"), CUIUtil::FindChild(card, "ImageSold")};
        CUIUtil::AddButtonListener(mDeals[i].buy.Get(), {this, [this, i] { OnClickBuy(i); }});
    }
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    mDealTime = CUIUtil::FindText(Owner(), "ImageTimer/ImageTime/ImageTime2/Text");
}

void CSuperDealUI::Open(std::string location) {
    mLocation = std::move(location);
    Show();
    // Draws what is known now; the reply to the request below draws the cards again.
    ShowDeals();
    // Zero makes the first update after loading write the time at once. Until then the text is
    // empty, so no time from an earlier opening is seen.
    mDealTimeUpdate = 0;
    if (mDealTime) mDealTime->SetText("");
    if (HotTimes().IsShopHotTimeOld())
        HotTimes().LoadShopHotTime({this, [this](bool) { ShowDeals(); }}, true);
    if (!ShopLoading::IsFresh()) mLoading.Start();
}

void CSuperDealUI::ShowDeals() {
    for (int i = 0; i < kDeals; i++) {
        bool isOnOffer = IsOnOffer(i);
        CUIUtil::Show(mDeals[i].buy, isOnOffer);
        CUIUtil::Show(mDeals[i].sold, !isOnOffer);
    }
}

void CSuperDealUI::OnUpdate(float seconds) {
    if (mLoading.IsWaiting()) return;
    // Counts down from 1: with frames of 0.25 seconds the fourth one refreshes. The overshoot of a
    // frame is dropped, which adds up to no error because the time left is read from the manager.
    mDealTimeUpdate -= seconds;
    if (mDealTimeUpdate > 0) return;
    mDealTimeUpdate = 1;
    RefreshDealTime();
}

void CSuperDealUI::RefreshDealTime() {
    int left = HotTimes().GetSuperDealRemainedTime();
    if (mDealTime) mDealTime->SetText(left >= 1 ? CountdownText(left) : "expired!!");
    ShowDeals();  // a deal also ends by a late delivery
}

// Buying

void CSuperDealUI::OnClickBuy(int deal) {
    PlayClick();
    if (mSale.IsBusy()) return;
    // Ready is enough here, fresh isn't required. The hot times must be there too, since BuyItem
    // takes the order's hot time type from them.
    bool isReady = ShopLoading::IsReady() && HotTimes().IsShopHotTimeReady();
    if (!isReady || !ItemSale::IsPossible()) return mSale.Refuse();
    // While the user has a hot time running, the player must first agree; "NO" leaves everything
    // as it was.
    if (!HotTimes().IsUserHotTimeEnabled()) return BuyItem(deal);
    auto answer = [this, deal](bool yes) {
        if (yes) BuyItem(deal);
    };
    CUIManager::GetInstance().OpenMessageBox2(UI_CODE_SUPER_DEAL, {this, answer}, CStringId::ST_SUPER_DEAL,
                                              CStringId::ST_SUPER_DEAL_HOTTIMEQ, "YES", "NO");
}

void CSuperDealUI::BuyItem(int deal) {
    // Remembered for OnBought, which gets the goods but not the number of the deal.
    mBoughtDeal = deal;
    CLogManager::GetInstance().SetLog(kRows[deal].logCode);
    const int itemCode = kRows[deal].itemCode;
    // Looked up only now, so it is the type at the time of the order and not from before the
    // question.
    mSale.Buy(mLocation, itemCode, HotTimes().FindShopHotTimeType(itemCode));
}

void CSuperDealUI::OnBought(const CPurchaseResult& goods) {
    // The coins need a positive rc, but the cards are redrawn either way.
    if (goods.rc > 0) CGameManager::GetInstance()->ShowCoinGet2From(mDeals[mBoughtDeal].buy.Get());
    ShowDeals();
}

// Closing

void CSuperDealUI::OnClickClose() {
    PlayClick();
    // During a sale the tap is heard but the panel stays open. Close itself has no such test.
    if (!mSale.IsBusy()) Close();
}

void CSuperDealUI::Close() {
    mLoading.Stop();
    PanelWith::Close();
    // The scene is told last, when the panel is already closed, and there may be no scene to tell.
    if (CGameManager* scene = CGameManager::GetInstance()) scene->OnSuperDealClosed();
}
