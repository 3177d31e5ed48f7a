/*
 * Plays an app store that answers with JSON texts on a later frame, through the two callbacks
 * given to Listen. Steer picks an outcome, and the next Purchase or QueryItemInfo uses it up.
 * Payments that were silent or approved later wait in Preferences until QueryInventory reports
 * them. The callbacks are read when an answer is delivered, so Listen has to come before that.
 */
#include "engine/phone/local_store_billing.h"

#include <utility>

#include "base/format.h"
#include "base/json.h"
#include "base/text.h"
#include "engine/phone/local_phone.h"
#include "engine/preferences.h"

namespace {

constexpr const char* kUnreported = "local.store.unreported";  // one payment a line

// Product ids end with their price in cents: "lumo.coins.499".
std::string MakePrice(std::string_view productId) {
    // In "lumo.coins.499" the last character that isn't a digit is at 10, so digits is 11 and the
    // price 4.99. For an id of digits alone npos + 1 wraps to 0, and the whole id counts.
    const size_t digits = productId.find_last_not_of("0123456789") + 1;
    const Json cents(productId.substr(digits));
    return Format("${0:0.00}", static_cast<double>(cents.AsInt(499)) / 100);
}

}  // namespace

bool LocalStoreBilling::Steer(std::string_view command) {
    constexpr std::pair<std::string_view, Outcome> kOutcomes[] = {{"pay", Outcome::Pay},
                                                                  {"cancel", Outcome::Cancel},
                                                                  {"silent", Outcome::Silent},
                                                                  {"approve", Outcome::ApproveLater},
                                                                  {"empty", Outcome::Empty}};
    for (auto [name, outcome] : kOutcomes) {
        if (name != command) continue;
        mOutcome = outcome;
        return true;
    }
    return false;
}

LocalStoreBilling::Outcome LocalStoreBilling::TakeOutcome() {
    // Reading the outcome sets Pay again, so a command holds for one call.
    return std::exchange(mOutcome, Outcome::Pay);
}

void LocalStoreBilling::Listen(Callback<const std::string&> onPayment,
                               Callback<const std::string&> onProducts) {
    mOnPayment = std::move(onPayment);
    mOnProducts = std::move(onProducts);
}

void LocalStoreBilling::QueryInventory() {
    const std::string payments = Preferences::Get().GetText(kUnreported);
    if (payments.empty()) return;
    // The stored payments are forgotten here, so a second call doesn't report them again.
    Preferences::Get().Delete(kUnreported);
    for (std::string_view payment : Split(payments, '\n'))
        LocalPhone::NextFrame([this, text = std::string(payment)] { mOnPayment(text); });
}

void LocalStoreBilling::QueryItemInfo(const std::string& products) {
    const Json asked = Json::Parse(products).value_or(Json());
    const int64_t count = TakeOutcome() == Outcome::Empty ? 0 : asked["cnt"].AsInt();
    Json answer = Json::Object().Set("cnt", count);
    for (int64_t i = 0; i < count; ++i) {
        // The question names its ids "sku0", "sku1" and so on; the answer names them "sk0", "sk1",
        // with the prices beside them as "pr0", "pr1".
        const std::string id = asked["sku" + std::to_string(i)].AsText();
        answer.Set("sk" + std::to_string(i), id).Set("pr" + std::to_string(i), MakePrice(id));
    }
    LocalPhone::NextFrame([this, text = answer.Dump()] { mOnProducts(text); });
}

bool LocalStoreBilling::Purchase(const std::string& productId, const std::string& payload) {
    const Outcome outcome = TakeOutcome();
    const Json purchase = Json::Object()
                              .Set("orderId", "LOCAL-" + std::to_string(++mOrderCount))
                              .Set("productId", productId)
                              .Set("developerPayload", payload);
    Json answer =
        Json::Object().Set("ret", 1).Set("oj", purchase.Dump()).Set("sig", "local+signature/of=" + payload);
    // Both outcomes store the paid answer for QueryInventory. Silent then tells the listener
    // nothing, while ApproveLater goes on to the "cancelled" answer, so one purchase is declined
    // now and reported as paid later.
    if (outcome == Outcome::Silent || outcome == Outcome::ApproveLater) {
        const std::string earlier = Preferences::Get().GetText(kUnreported);
        Preferences::Get().SetText(kUnreported, (earlier.empty() ? "" : earlier + '\n') + answer.Dump());
    }
    if (outcome == Outcome::Silent) return true;
    if (outcome != Outcome::Pay) answer = Json::Object().Set("ret", 0).Set("error", "cancelled");
    LocalPhone::NextFrame([this, text = answer.Dump()] { mOnPayment(text); });
    return true;
}
