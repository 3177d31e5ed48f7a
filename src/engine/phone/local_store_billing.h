#pragma once

#include <string>
#include <string_view>

#include "engine/phone/store_billing.h"

// A store where everything is paid at once, until a script wants it otherwise. A payment that it kept silent
// about, or declined at first, is still there after a restart.
class LocalStoreBilling final : public StoreBilling {
  public:
    bool Steer(std::string_view command);

    void Listen(Callback<const std::string&> onPayment, Callback<const std::string&> onProducts) override;
    void InitIap(const std::string&) override {}
    void QueryInventory() override;
    void QueryItemInfo(const std::string& products) override;
    bool Purchase(const std::string& productId, const std::string& payload) override;

  private:
    enum class Outcome { Pay, Cancel, Silent, ApproveLater, Empty };

    Outcome TakeOutcome();

    Callback<const std::string&> mOnPayment;
    Callback<const std::string&> mOnProducts;
    int mOrderCount = 0;
    Outcome mOutcome = Outcome::Pay;
};
