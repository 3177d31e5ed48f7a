/*
 * Sells drinks: a click on a button is checked against the lobby and the player's credit, then
 * goes to the server, and the answer swaps the buying panel for the result. The spinner marks an
 * open order and locks both drinks and closing until the answer is in. The callback given to Open
 * gets one result for an order, whether it is refused here, fails or is served.
 */
#include "events/cocktail_ui.h"

#include "base/string_id.h"
#include "base/text.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "net/log_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"

// The last two repeat types 0 and 1 at no cost, for the VIP lobby.
constexpr CCocktailUI::Drink CCocktailUI::kDrinks[] = {
    {"Button1", 0, 1'000, false}, {"Button2", 1, 2'000, false}, {"Button3", 2, 3'000, false},
    {"Button4", 3, 4'000, false}, {"Button5", 4, 5'000, false}, {"Button11", 0, 0, true},
    {"Button21", 1, 0, true}};

void CCocktailUI::OnWake() {
    mResult = CUIUtil::FindChild(Owner(), "PanelResult");
    mBuy = CUIUtil::FindChild(Owner(), "PanelBuy");
    // The listeners keep references into kDrinks, which is static and so outlives them.
    for (const Drink& drink : kDrinks)
        CUIUtil::AddButtonListener(mBuy.Get(), drink.button, {this, [this, &drink] { OnClickDrink(drink); }});
    for (const Object* panel : {mBuy.Get(), mResult.Get()})
        CUIUtil::AddButtonListener(panel, "ButtonClose", {this, [this] { OnClickClose(); }});
}

void CCocktailUI::Open(bool fromVip, OnRequestResult7 callback) {
    mFromVip = fromVip;
    mCallback = std::move(callback);
    // Drinks 3 to 5 stay for sale in both lobbies.
    for (const char* button : {"Button1", "Button2"})
        CUIUtil::Show(mBuy.Get(), button, !fromVip);
    for (const char* button : {"Button11", "Button21"})
        CUIUtil::Show(mBuy.Get(), button, fromVip);
    CUIUtil::Show(mResult, false);
    CUIUtil::Show(mBuy, true);
    Show();
    if (mBuy) PopIn(mBuy.Get());
}

void CCocktailUI::OnClickDrink(const Drink& drink) {
    const bool isBusy = mSpinner.IsOpen() || CTivanneManager::GetInstance().IsCocktailInfoLoading();
    if (isBusy || (drink.vip && !mFromVip)) return;
    BuyCocktail(drink);
    PlayClick();
    // Logged even if BuyCocktail has just refused for lack of coins: this counts clicks,
    // SC_COCKTAIL_BUY_COM the drinks served.
    CLogManager::GetInstance().SetLog(CLogManager::SC_COCKTAIL1 + drink.type);
}

void CCocktailUI::BuyCocktail(const Drink& drink) {
    CUIManager& hub = CUIManager::GetInstance();
    // With 2,999 coins the drink for 3,000 ends here and no request is sent; with 3,000 it goes
    // out.
    if (CUserData::GetInstance().GetTotalCredit() < drink.coins) {
        hub.OpenMessageBox(UI_CODE_COCKTAIL, {}, "", CStringId::ST_COIN, CStringId::ST_OK);
        return mCallback(NOT_ENOUGH_COINS);
    }
    mSpinner.Open();
    CTivanneManager::GetInstance().BuyCocktail(
        drink.vip, drink.type,
        {this, [this](bool success, int, std::string message) { OnBuyCocktailResult(success, message); }});
}

void CCocktailUI::OnBuyCocktailResult(bool success, const std::string& message) {
    mSpinner.Close();
    CUIManager& hub = CUIManager::GetInstance();
    if (!success) {
        hub.OpenConnectionError(UI_CODE_COCKTAIL);
        return mCallback(FAILED);
    }
    mCallback(SERVED);
    // The server's text marks its line breaks with "{0}".
    CUIUtil::SetText(mResult.Get(), "TextMsg", ReplaceAll(message, "{0}", "\n"));
    CUIUtil::Show(mBuy, false);
    CUIUtil::Show(mResult, true);
    if (mResult) PopIn(mResult.Get());
    CLogManager::GetInstance().SetLog(CLogManager::SC_COCKTAIL_BUY_COM);
}

void CCocktailUI::OnClickClose() {
    if (mSpinner.IsOpen()) return;
    Close();
    PlayClick();
}
