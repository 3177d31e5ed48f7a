/*
 * Takes one purchase from the order to the thanks. Buy places the order; its answer goes to
 * Deliveries for the goods, then to OnResult if the panel still stands. From there the sale either
 * thanks and finishes at once, or waits for the hot time, retrying it, and finishes when that
 * runs. The order number goes along through the retries, so that a late answer can be told from
 * the current sale.
 */
#include "shop/item_sale.h"

#include "net/credit_updater.h"
#include "net/inapp_manager.h"
#include "net/user_data.h"
#include "shell/scene/deliveries.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kHotTimeRetries = 2;
constexpr float kHotTimePause = 1;

}  // namespace

// The empty thanks title makes Thank return early, so `onBought` has to show the player that the
// play was bought.
SaleStyle MakePlaySale(UiCode code, std::string_view title, std::function<void()> onBought) {
    return {.code = code,
            .title = title,
            .thanksTitle = "",
            .refusal = CStringId::ST_PURCHASE13,
            .onBought = [onBought](const CPurchaseResult& goods) {
                if (goods.rc > 0) CGameManager::GetInstance()->ShowCoinGet({});
                onBought();
            }};
}

bool ItemSale::IsPossible() {
    return !CInappManager::GetInstance().IsWating() && !CCreditUpdater::GetInstance().IsCreditLoading();
}

void ItemSale::Refuse() const {
    Hub().OpenMessageBox(mStyle.code, {}, mStyle.title, mStyle.refusal, CStringId::ST_OK);
}

bool ItemSale::Buy(const std::string& location, int itemCode, int hotTimeType) {
    if (CInappManager::GetInstance().IsWating()) {
        Refuse();
        return false;
    }
    mIsBusy = true;
    mNumber.clear();
    mItemCode = itemCode;
    // With tellsVipLater the level from before the first purchase is kept: after rises from 2 to 3
    // and from 3 to 4 the comparison is still with 2. TellVipChange sets -1 again.
    if (!mStyle.tellsVipLater || mOldVipLevel == -1) mOldVipLevel = CUserData::GetInstance().GetVipLevel();
    auto spinner = std::make_shared<Spinner>(mStyle.code);
    spinner->Open(mStyle.spinnerTitle);

    // The scene takes the answer, since the panel may be gone by then.
    auto onResult = [this, panel = Ref<Component>(&mPanel), spinner, title = mStyle.title](
                        int resultCode, int, const CPurchaseResult* result) {
        spinner->Close();
        if (resultCode == CInappManager::PR_NO_ROOM)
            Hub().OpenMessageBox(UI_CODE_SHOP, {}, title, CStringId::ST_PURCHASE14, CStringId::ST_OK);
        else if (Hub().OpenCommonPurchaseErrorPopup(resultCode, title))
            Deliveries::Get().Deliver(CInappManager::GetInstance().GetLastOrderNumber(), *result,
                                      panel.Get());
        // The sale is a part of its panel, so `this` may be used only after this test. The spinner
        // and the title are captured by themselves to work without it.
        if (panel) OnResult(result);
    };
    CInappManager::GetInstance().PurchaseItem(location, itemCode, 0, false,
                                              {CGameManager::GetInstance(), onResult}, hotTimeType);
    return true;
}

void ItemSale::OnResult(const CPurchaseResult* result) {
    if (!result) {
        mIsBusy = false;
        return;
    }
    const std::string number = mNumber = CInappManager::GetInstance().GetLastOrderNumber();
    mHasNewPass = result->membership != 0;
    mStyle.onBought(*result);
    const bool startsHotTime = Deliveries::Get().HasHotTime(number);
    if (startsHotTime) mHotTimeSpinner.Open(CStringId::ST_COMPLETING);
    // An item with a hot time gets no thanks here; TellHotTime speaks up once it runs.
    startsHotTime ? StartHotTime(number, 0) : Thank();
    // Must follow Thank, which compares with the old VIP level that TellVipChange forgets.
    if (!mStyle.tellsVipLater || !mPanel.Owner()->IsActive()) TellVipChange();
    if (!startsHotTime) Finish(number);
}

void ItemSale::Thank() {
    if (mStyle.thanksTitle.empty() || (HasVipRisen() && !mStyle.alwaysThanks)) return;
    Hub().OpenMessageBox(mStyle.code, {}, mStyle.thanksTitle, CStringId::ST_PURCHASE1, CStringId::ST_OK);
}

void ItemSale::Finish(const std::string& number) {
    // When the hot time of an earlier order starts during a newer sale, the sale stays busy, but
    // the panel still hears of it through onDone.
    if (number == mNumber) mIsBusy = false;
    mStyle.onDone();
}

// The VIP tier

bool ItemSale::HasVipRisen() const {
    int level = CUserData::GetInstance().GetVipLevel();
    // Reaching tier 1 from 0 doesn't count, reaching 2 from 1 does.
    return mOldVipLevel != -1 && level != mOldVipLevel && level > 1;
}

void ItemSale::TellVipChange() {
    Deliveries::TellVipChange(HasVipRisen(), std::exchange(mHasNewPass, false));
    mOldVipLevel = -1;
}

// The hot time that comes with an item

void ItemSale::StartHotTime(const std::string& number, int failures) {
    auto onResult = [this, number, failures](bool success) {
        if (!success) return OnHotTimeFailed(number, failures + 1);
        mHotTimeSpinner.Close();
        Deliveries::TellHotTime(UI_CODE_SHOP, mStyle.hotTimeTitle);
        Finish(number);
    };
    Deliveries::Get().StartHotTime(number, {&mPanel, onResult});
}

void ItemSale::OnHotTimeFailed(const std::string& number, int failures) {
    // The first and the second failure each lead to another try after a pause; the third, with
    // `failures` at 3, brings the box.
    if (failures <= kHotTimeRetries) {
        mPanel.StartRoutine(RetryHotTime(number, failures));
        return;
    }
    mHotTimeSpinner.Close();
    if (number == mNumber) mIsBusy = mStyle.sellsOnce;  // The server may refuse it for good.
    // The answer is ignored: however the box is left, the count starts again from 0.
    auto again = [this, number](bool) {
        mHotTimeSpinner.Open();
        StartHotTime(number, 0);
    };
    Hub().Ask({mStyle.code, {&mPanel, again}, CStringId::ST_ERROR, CStringId::ST_CON, CStringId::ST_OK});
}

// The number is taken by value, since a reference could dangle by the time the pause is over.
Routine ItemSale::RetryHotTime(std::string number, int failures) {
    co_await Seconds(kHotTimePause);
    StartHotTime(number, failures);
}
