/*
 * Four separate server requests that bring coins, or in one case the parameter for a link. Each
 * has its own call slot, and its step turns the answer straight into what the callback gets.
 * Today's mini coin total is the one value kept between calls.
 */
#include "gamedata/bonus_coins_service.h"

#include "base/format.h"
#include "engine/web/percent_encode.h"
#include "net/url_info.h"

namespace {

constexpr int kManyPlays = 10;

constexpr CallSpec kClaw{.path = CURLInfo::URL_PM_GAME, .sessionErrors = false, .carriesValue = true};
constexpr CallSpec kSisterCoin{
    .path = CURLInfo::URL_QXLUMO_COIN, .sessionErrors = false, .carriesValue = true};
constexpr CallSpec kSisterLink{.path = CURLInfo::URL_LUMOQX_COIN, .sessionErrors = false};

// Empty unless "gt" is 1. Otherwise it has exactly ten entries, from "gr1" to "gr10", with 0 for a
// missing one.
std::vector<int> ReadResults(const CJSONMng2& json) {
    std::vector<int> results;
    if (json.GetInt("gt", 0) != 1) return results;
    for (int i = 1; i <= kManyPlays; ++i)
        results.push_back(json.GetInt(Format("gr{0}", i), 0));
    return results;
}

}  // namespace

void BonusCoinsService::GetMiniCoin(int requestType, OnReward callback) {
    // Built for each call, because collecting carries value and asking for the total doesn't.
    const CallSpec spec{.path = CURLInfo::URL_MINI_COIN,
                        .sessionErrors = false,
                        .carriesValue = requestType == MINI_COIN_COLLECT};
    mMiniCoin.Call(spec, {{"rt", requestType}}, std::move(callback),
                   [this](ServerAnswer& answer) -> CallResult<Reward> {
                       // The kind is taken from the answer, not from the request. Without a known
                       // kind the call fails and the stored total stays as it was.
                       int type = answer.json.GetInt("rt", -1);
                       if (type != MINI_COIN_TOTAL && type != MINI_COIN_COLLECT) return kFailed;
                       mTotalMiniCoin = answer.json.GetInt("tc", 0);
                       // Asking for the total succeeds with an empty reward.
                       return Reward(type == MINI_COIN_COLLECT ? answer.json.GetAmount("cn") : 0);
                   });
}

void BonusCoinsService::RequestPM(int64_t serial, int purchaseType,
                                  const std::optional<std::string>& orderNumber, OnRequestResult11 callback) {
    CallInfo info{{"pt", purchaseType}, {"sr", serial}};
    // Without an order number the key is left out altogether.
    if (orderNumber) info.Add("on", *orderNumber);
    mClaw.Call(kClaw, info, std::move(callback),
               [](ServerAnswer& answer) -> CallResult<Reward, std::vector<int>> {
                   // The rubies are booked by the amount in the answer, before the callback gets
                   // the coins and results.
                   PayRubies(answer.json.GetAmount("rb"));
                   return {Reward(answer.json.GetAmount("cn")), ReadResults(answer.json)};
               });
}

void BonusCoinsService::GetQXTivanneCoin(const std::optional<std::string>& promotion, OnReward callback) {
    CallInfo info;
    if (promotion) info.Add("pi", *promotion);
    mSisterCoin.Call(kSisterCoin, info, std::move(callback),
                     [](ServerAnswer& answer) { return Reward(answer.json.GetAmount("rc")); });
}

void BonusCoinsService::RequestLumoQXCoin(OnRequestResult6 callback) {
    mSisterLink.Call(kSisterLink, {}, std::move(callback),
                     [](ServerAnswer& answer) { return PercentEncode(answer.json.GetString("param")); });
}
