/*
 * Runs the coin shop panel and its rows. Open shows the packs at once if the data is fresh;
 * otherwise it hides them until mLoading calls OnLoaded. Replies and finished sales come back to
 * RefreshItemInfo, which redraws every row. A tap travels from the row to OnClickBuy and on to
 * mSale, which reports through the callbacks set in the constructor.
 */
#include "shop/shop_ui.h"

#include "base/format.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/shop_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"
#include "shop/shop_item.h"
#include "slot/game_common_info.h"

namespace {

// The order is that of the rows: 1007 belongs to ImageItem1 and 1002 to ImageItem6.
constexpr int kCoinPacks[] = {1007, 1006, 1005, 1004, 1003, 1002};

}  // namespace

CShopUI::CShopUI()
    : ShopPanel(PanelStyle{.popupMask = POPUPMASK_SHOP, .popIn = true}),
      mSale(*this, {.code = UI_CODE_SHOP,
                    .onBought =
                        [this](const CPurchaseResult& goods) {
                            // Relies on OnClickBuy, which sets mLastBuyItem before it starts the
                            // sale.
                            if (goods.rc > 0) mLastBuyItem->ShowCoinGet();
                        },
                    .onDone = [this] { RefreshItemInfo(); }}),
      mLoading(*this, CStringId::ST_SHOP, [this] { OnLoaded(); }) {}

void CShopUI::OnWake() {
    for (int itemCode : kCoinPacks) {
        std::string path = Format("CoinList/Viewport/Content/ImageItem{0}", mCoinItems.size() + 1);
        Object* row = CUIUtil::FindChild(Owner(), path);
        // A missing row is never stored, so the loops over mCoinItems need no null test.
        if (!row) continue;
        mCoinItems.push_back(row->Add<CShopItem>(
            itemCode, Callback<CShopItem&>(this, [this](CShopItem& item) { OnClickBuy(item); })));
    }
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    mTimeBonus.Init(this, CUIUtil::FindChild(Owner(), "ImageTimeBonus"));
}

void CShopUI::Open(std::string location) {
    // An empty location keeps the one from the last opening, which then goes with the order.
    if (!location.empty()) mLocation = std::move(location);
    Show();
    mTimeBonus.Refresh();
    LoadHotTimes();
    if (ShopLoading::IsFresh()) {
        RefreshItemInfo();
        // The catalogue can be young enough and still carry another day's bonuses, for instance
        // just after midnight.
        if (CShopManager::GetInstance().IsTodayOld()) LoadTodayList();
    } else {
        for (CShopItem* item : mCoinItems)
            CUIUtil::Show(item, false);
        mLoading.Start();
    }
}

// A new catalogue knows nothing of today's bonuses.
void CShopUI::OnLoaded() {
    RefreshItemInfo();
    LoadTodayList();
}

// The list may have been lost, another screen may have loaded the catalogue anew, or a new day begun.
void CShopUI::OnUpdate(float seconds) {
    mTimeBonus.Update(seconds);
    const CShopManager& shop = CShopManager::GetInstance();
    // The pause is tested last, so it is given time only while the catalogue is there and today's
    // list is not.
    if (!shop.IsReady() || shop.HasToday() || !mRepeat.IsOver(seconds, shop.IsTodayLoading())) return;
    LoadHotTimes();
    LoadTodayList();
}

void CShopUI::LoadHotTimes() {
    CHotTimeManager& hotTimes = CHotTimeManager::GetInstance();
    if (hotTimes.IsShopHotTimeOld()) hotTimes.LoadShopHotTime({}, false);
}

void CShopUI::LoadTodayList() {
    CShopManager::GetInstance().LoadTodayList({this, [this](bool) { RefreshItemInfo(); }});
}

void CShopUI::RefreshItemInfo() {
    // The reply to the today list can arrive when the catalogue or the store isn't ready; the rows
    // then stay as they are.
    if (!ShopLoading::IsReady()) return;
    for (CShopItem* item : mCoinItems)
        item->Refresh();
}

void CShopUI::OnClickBuy(CShopItem& item) {
    if (mSale.IsBusy()) return;
    const CShopManager& shop = CShopManager::GetInstance();
    const CShopItemInfo* info = shop.GetItemByCode(item.GetTargetItemCode());
    // Another day's percentages may be on their way or lost, and would count for the order.
    const bool isUnsure = info && info->todayupto > 0 && shop.IsTodayUnsure();
    // Only a pack with a bonus waits for a sure list. One with todayupto 0 can be bought
    // meanwhile.
    if (isUnsure || !ItemSale::IsPossible()) return mSale.Refuse();
    CLogManager::GetInstance().SetLog(CLogManager::SC_SHOP_BUY);
    mLastBuyItem = &item;
    mSale.Buy(mLocation, item.GetTargetItemCode(), item.GetHotTimeType());
}

void CShopUI::OnClickClose() {
    PlayClick();
    Close();
    // Only the close button reports this. When the player gives up loading, Close runs alone.
    CUIManager::GetInstance().OnUIClosed(UI_CODE_SHOP);
}

void CShopUI::Close() {
    // Stops the wait first, so that its spinner goes and OnLoaded can't run on a closed panel.
    mLoading.Stop();
    ShopPanel::Close();
}
