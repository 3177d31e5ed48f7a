#include "shop/item_sale.h"

#include "foundation/sound_manager.h"
#include "gamedata/hot_time_manager.h"
#include "net/credit_updater.h"
#include "net/inapp_manager.h"
#include "net/new_vip_system.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kHotTimeRetries = 2;
constexpr float kHotTimePause = 1;

void Deliver(const CPurchaseResult& goods, int itemCode) {
    goods.ApplyToPlayer();
    CGameManager* scene = CGameManager::GetInstance();
    if (goods.rc > 0) scene->OnCreditChanged();
    scene->OnPurchase(itemCode, 1);
}

}  // namespace

bool ItemSale::IsPossible() {
    return !CInappManager::GetInstance().IsWating() && !CCreditUpdater::GetInstance().IsCreditLoading();
}

void ItemSale::Refuse() const {
    Hub().OpenMessageBox(mStyle.code, {}, mStyle.title, CStringId::ST_PURCHASE3, CStringId::ST_OK);
}

bool ItemSale::Buy(const std::string& location, int itemCode) {
    if (!IsPossible()) return Refuse(), false;
    mIsBusy = true;
    mItemCode = itemCode;
    mOldVipLevel = CUserData::GetInstance().GetVipLevel();
    Hub().OpenLoadingProgress(mStyle.code, CStringId::ST_ORDERING);

    // What was paid is the player's, also when the panel is gone by then.
    Callback<const CPurchaseResult*> toPanel(&mPanel,
                                             [this](const CPurchaseResult* result) { OnResult(result); });
    auto onResult = [code = mStyle.code, title = mStyle.title, itemCode, toPanel](
                        int resultCode, int, const CPurchaseResult* result) {
        Hub().CloseLoadingProgress(code);
        if (Hub().OpenCommonPurchaseErrorPopup(resultCode, title)) Deliver(*result, itemCode);
        toPanel(result);
    };
    CInappManager::GetInstance().PurchaseItem(location, itemCode, 0, false,
                                              {CGameManager::GetInstance(), onResult});
    return true;
}

void ItemSale::OnResult(const CPurchaseResult* result) {
    if (!result) return void(mIsBusy = false);
    mHasNewPass = result->membership != 0;
    mStyle.onBought(*result);
    bool startsHotTime = FindHotTime();
    if (startsHotTime) {
        Hub().OpenLoadingProgress(mStyle.code);
        StartHotTime();
    } else {
        Thank();
    }
    if (!mStyle.tellsVipLater) TellVipChange();
    if (!startsHotTime) Finish();
}

void ItemSale::Thank() {
    if (mStyle.thanksTitle.empty() || (HasVipRisen() && !mStyle.alwaysThanks)) return;
    Hub().OpenMessageBox(mStyle.code, {}, mStyle.thanksTitle, CStringId::ST_PURCHASE1, CStringId::ST_OK);
}

void ItemSale::Finish() {
    mIsBusy = false;
    mStyle.onDone();
}

// The VIP tier

bool ItemSale::HasVipRisen() const {
    int level = CUserData::GetInstance().GetVipLevel();
    return mOldVipLevel != -1 && level != mOldVipLevel && level > 1;
}

void ItemSale::TellVipChange() {
    bool hasRisen = HasVipRisen(), hasNewPass = std::exchange(mHasNewPass, false);
    mOldVipLevel = -1;
    CGameManager* scene = CGameManager::GetInstance();
    if (hasRisen)
        scene->OnVipLevelChanged(CUserData::GetInstance().GetVipLevel());
    else if (hasNewPass && CNewVipSystem::GetInstance().CheckNewVip())
        scene->RefreshVipPlan();
}

// The hot time that comes with an item

bool ItemSale::FindHotTime() {
    const CHotTimeManager& hotTimes = CHotTimeManager::GetInstance();
    const CShopHotTimeInfo* offer = mStyle.hotTime == SaleStyle::NoHotTime ? nullptr
                                    : mStyle.hotTime == SaleStyle::IfNoneRuns
                                        ? hotTimes.FindNewHotTime(mItemCode)
                                        : hotTimes.FindShopHotTime(mItemCode);
    if (!offer) return false;
    bool isMultiplier = offer->htype == CShopHotTimeInfo::KIND_MULTIPLIER;
    mHotTimeType = isMultiplier ? CShopHotTimeInfo::KIND_MULTIPLIER : CShopHotTimeInfo::KIND_BRIMSEL;
    mHotTimeFailures = 0;
    return true;
}

void ItemSale::StartHotTime() {
    CHotTimeManager::GetInstance().StartHotTime(
        mHotTimeType, mItemCode,
        {&mPanel, [this](bool success) { success ? OnHotTimeStarted() : OnHotTimeFailed(); }});
}

void ItemSale::OnHotTimeStarted() {
    Hub().CloseLoadingProgress(mStyle.code);
    TellHotTime(UI_CODE_SHOP, mStyle.hotTimeTitle);
    Finish();
}

void ItemSale::TellHotTime(UiCode code, std::string_view title) {
    if (CUITop* top = Hub().GetTopUI()) top->SetHotTimeInfo();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) {
        sounds->InitHotTimeStartSound();
        if (CGameManager::GetInstance()->IsGamePlaying()) sounds->InitHotTimePlaySound();
        sounds->PlayEffect(CSoundManager::HOT_START, false, true);
    }
    int mode = CHotTimeManager::GetInstance().GetUserHottimeInfo();
    if (mode != CHotTimeManager::HT_NONE)
        Hub().OpenMessageBox(code, {}, title,
                             mode == CHotTimeManager::HT_MULTIPLIER ? CStringId::ST_HOTTIME_START
                                                                    : CStringId::ST_BRIMSEL_START,
                             CStringId::ST_OK);
}

void ItemSale::OnHotTimeFailed() {
    if (++mHotTimeFailures <= kHotTimeRetries) return void(mPanel.StartRoutine(RetryHotTime()));
    Hub().CloseLoadingProgress(mStyle.code);
    auto again = [this] {
        mHotTimeFailures = 0;
        Hub().OpenLoadingProgress(mStyle.code);
        StartHotTime();
    };
    Hub().OpenMessageBox(mStyle.code, {&mPanel, again}, CStringId::ST_ERROR, CStringId::ST_CON,
                         CStringId::ST_OK);
}

Routine ItemSale::RetryHotTime() {
    co_await Seconds(kHotTimePause);
    StartHotTime();
}
