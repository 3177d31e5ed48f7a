#pragma once

#include "net/request_result.h"
#include "shell/panel.h"
#include "shell/spinner.h"

// The bartender's popup: five drinks for coins. In the VIP lobby the first two are on the house. Who opens it
// hears what came of each order.
class CCocktailUI : public PanelWith<bool, OnRequestResult7> {
  public:
    enum Result { NOT_ENOUGH_COINS = -2, FAILED = -1, SERVED = 0 };

    void Open(bool fromVip, OnRequestResult7 callback) override;

  protected:
    void OnWake() override;

  private:
    struct Drink {
        const char* button;
        int type;
        int64_t coins;  // at least these; the server takes its price
        bool vip;
    };
    static const Drink kDrinks[];

    void OnClickDrink(const Drink& drink);
    void BuyCocktail(const Drink& drink);
    void OnBuyCocktailResult(bool success, const std::string& message);
    void OnClickClose();

    Ref<Object> mResult, mBuy;
    OnRequestResult7 mCallback;
    bool mFromVip = false;
    Spinner mSpinner{UI_CODE_COCKTAIL};
};
