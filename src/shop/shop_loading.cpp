/*
 * Gets the catalogue and the store's products ready while a spinner is open. Start sends the
 * requests that are needed and runs Wait on the panel, which ends in mOnLoaded or in a question;
 * its answer either calls Start again or closes the panel. A nonzero mRoutine means that a wait is
 * on, and both Stop and Wait reset it.
 */
#include "shop/shop_loading.h"

#include <utility>

#include "base/string_id.h"
#include "gamedata/shop_manager.h"
#include "net/mobile_inapp_manager.h"
#include "shell/ui_manager.h"

namespace {

// A catalogue aged exactly 180 still counts as fresh.
constexpr float kCatalogueLife = 180;
// Four waits with at most three reloads between them, because the last failure leaves the loop
// before it loads again.
constexpr int kTries = 4;
constexpr float kPause = 2;

CShopManager& Catalogue() {
    return CShopManager::GetInstance();
}

CMobileInappManager& Store() {
    return CMobileInappManager::GetInstance();
}

bool HasFreshCatalogue() {
    return Catalogue().IsReady() && Catalogue().GetPassedTime() <= kCatalogueLife;
}

}  // namespace

bool ShopLoading::IsReady() {
    return Catalogue().IsReady() && Store().IsReady();
}

bool ShopLoading::IsFresh() {
    return HasFreshCatalogue() && Store().IsReady();
}

void ShopLoading::Start() {
    // Ends an earlier wait, so that two routines never share mRoutine and the spinner.
    Stop();
    if (!HasFreshCatalogue() && !Catalogue().IsLoading()) Catalogue().LoadItem({}, false);
    if (Store().IsError()) Store().ReloadAndroidProduct();
    mSpinner.Open(Store().IsReady() ? "Shop Loading..." : "Products Loading...");
    mRoutine = mPanel.StartRoutine(Wait());
}

void ShopLoading::Stop() {
    if (!IsWaiting()) return;
    mPanel.StopRoutine(std::exchange(mRoutine, 0));
    mSpinner.Close();
}

Routine ShopLoading::Wait() {
    for (int tries = 1;; tries++) {
        // A store error ends the wait as well, or the spinner could stay for good. The loop
        // retries only the catalogue; the store is reloaded by Start.
        co_await Until([] { return !Catalogue().IsLoading() && (Store().IsReady() || Store().IsError()); });
        if (Catalogue().IsReady() || tries == kTries) break;
        Catalogue().LoadItem({}, false);
        co_await Seconds(kPause);
    }
    // Reset before the callbacks, so that IsWaiting is already false in them and a new Start
    // doesn't stop the routine it is called from.
    mRoutine = 0;
    mSpinner.Close();
    if (!Catalogue().IsReady())
        Ask(CStringId::ST_PURCHASE10);
    else if (!Store().IsReady())
        Ask(CStringId::ST_PURCHASE11);
    else
        mOnLoaded();
}

void ShopLoading::Ask(std::string_view problem) {
    CUIManager::GetInstance().Ask({UI_CODE_SHOP_DATA,
                                   {&mPanel, [this](bool again) { again ? Start() : mPanel.Close(); }},
                                   std::string(mTitle),
                                   std::string(problem),
                                   CStringId::ST_RETRY,
                                   CStringId::ST_CANCEL});
}
