#pragma once

#include <string>

#include "engine/callback.h"

// The phone's app store. It answers with JSON texts:
//   a payment   {"ret": 1, "oj": purchase data, "sig": its signature}, or {"ret": 0, "error": why not}
//   products    {"cnt": 2, "sk0": product id, "pr0": its price as a text, "sk1": ...}
// The purchase data hold the payload of the payment as "developerPayload". A payment that was finished while
// the app was away is reported too.
class StoreBilling {
  public:
    virtual void Listen(Callback<const std::string&> onPayment, Callback<const std::string&> onProducts) = 0;

    virtual void InitIap(const std::string& publicKey) = 0;
    virtual void QueryInventory() = 0;  // reports payments that nobody has heard of
    virtual void QueryItemInfo(const std::string& products) = 0;
    virtual bool Purchase(const std::string& productId, const std::string& payload) = 0;  // false: refused

  protected:
    ~StoreBilling() = default;
};
