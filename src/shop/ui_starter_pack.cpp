/*
 * Sells one of two packs, picked by the packageType given to Open(). Two routines then run side by
 * side: LoadCatalogue() repeats until the shop is ready, and ShowHotTime() waits for an offer on
 * this pack and puts it on the badge. OnClickBuy() hands the item to mSale together with the kind
 * of hot time that was shown. The end of the sale or a click on close deletes the panel, and
 * OnDestroy() tells the scene.
 */
#include "shop/ui_starter_pack.h"

#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "net/log_manager.h"
#include "net/paid_order.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

struct Pack {
    int itemCode, logCode;
    const char* title;
};
// Indexed by packageType, so the order is fixed: 0 is the starter pack, 1 the value pack, and no
// other value may reach Open().
constexpr Pack kPacks[] = {{ITEM_STARTER_PACK, CLogManager::SC_STARTER_PACK, CStringId::ST_STARTER},
                           {ITEM_VALUE_PACK, CLogManager::SC_VALUE_PACK, CStringId::ST_VALUEPACK}};
constexpr float kReloadPause = 2;

}  // namespace

CUIStarterPack::CUIStarterPack()
    : StarterPackPanel(PanelStyle{.popupMask = POPUPMASK_STARTER, .popIn = true}),
      mSale(*this, {.code = UI_CODE_STARTER,
                    .sellsOnce = true,
                    .onBought =
                        [](const CPurchaseResult& goods) {
                            if (goods.rc > 0) CGameManager::GetInstance()->ShowCoinGet({}, 0.7f);
                        },
                    .onDone = [this] { Delete(); }}) {}

void CUIStarterPack::OnWake() {
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonBuy", {this, [this] { OnClickBuy(); }});
    mHotTime.Init(CUIUtil::FindChild(Owner(), "ImageHot"), "Text",
                  {"ImageFlame/ImageBrimsel", "ImageFlame/Image2x", "ImageFlame/Image3x"},
                  {"ImageTip", "ImageTip2x", "ImageTip3x"});
}

void CUIStarterPack::Open(int packageType) {
    // Set before ShowHotTime() starts, because FindHotTime() picks the pack by it.
    mPackageType = packageType;
    mSale.SetTitle(kPacks[packageType].title);
    Show();
    StartRoutine(LoadCatalogue());
    StartRoutine(ShowHotTime());
}

// None while the player has one, or until it is known whether he has.
const CShopHotTimeInfo* CUIStarterPack::FindHotTime() const {
    return CHotTimeManager::GetInstance().FindNewHotTime(kPacks[mPackageType].itemCode);
}

// Until it is there, nothing can be bought.
Routine CUIStarterPack::LoadCatalogue() {
    CShopManager& shop = CShopManager::GetInstance();
    while (!shop.IsReady()) {
        // A load that something else started is waited for, not doubled. If the shop is still not
        // ready afterwards, the loop pauses two seconds and tries again, with no limit on the
        // attempts.
        if (!shop.IsLoading()) shop.LoadItem({}, true);
        co_await Until([] { return !CShopManager::GetInstance().IsLoading(); });
        if (!shop.IsReady()) co_await Seconds(kReloadPause);
    }
}

Routine CUIStarterPack::ShowHotTime() {
    mHotTime.Hide();
    mHotTimeType = 0;
    CHotTimeManager& hotTimes = CHotTimeManager::GetInstance();
    if (!hotTimes.IsShopHotTimeReady() && !hotTimes.IsShopHotTimeInfoLoading())
        hotTimes.LoadShopHotTime({}, false);
    co_await Until([this] { return FindHotTime() != nullptr; });
    const CShopHotTimeInfo* offer = FindHotTime();
    const bool isMultiplier = offer->htype == CShopHotTimeInfo::KIND_MULTIPLIER;
    mHotTimeType = isMultiplier ? CShopHotTimeInfo::KIND_MULTIPLIER : CShopHotTimeInfo::KIND_BRIMSEL;
    // Only a bonus of 2 passes 2; a bonus of 5, for example, passes 3.
    mHotTime.Show(isMultiplier, int(offer->bonus) == 2 ? 2 : 3);
    mHotTime.SetTime(offer->GetTimeLength2());
    mHotTime.ShowTip(true);
}

void CUIStarterPack::OnClickBuy() {
    PlayClick();
    if (mSale.IsBusy()) return;
    if (!CShopManager::GetInstance().IsReady() || !ItemSale::IsPossible()) return mSale.Refuse();
    CLogManager::GetInstance().SetLog(kPacks[mPackageType].logCode);
    // Without an offer on the badge the order would carry 0; while IsUserHotTimeEnabled() holds it
    // carries NO_HOT_TIME instead. The value stays for later clicks until ShowHotTime() finds an
    // offer.
    if (mHotTimeType == 0 && CHotTimeManager::GetInstance().IsUserHotTimeEnabled())
        mHotTimeType = PaidOrder::NO_HOT_TIME;
    mSale.Buy(CGameManager::GetInstance()->GetCurrentGameName(), kPacks[mPackageType].itemCode, mHotTimeType);
}

void CUIStarterPack::OnClickClose() {
    PlayClick();
    // During a sale the click only makes its sound, so that the panel, which owns mSale, is not
    // deleted in the middle of a purchase.
    if (!mSale.IsBusy()) Delete();
}

void CUIStarterPack::OnDestroy() {
    StarterPackPanel::OnDestroy();
    if (CGameManager* scene = CGameManager::GetInstance()) scene->OnStarterPackClosed();
}
