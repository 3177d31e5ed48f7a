#include "gamedata/bonus_coins_service.h"

#include "base/format.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr int kManyPlays = 10;

constexpr CallSpec kMiniCoin{.path = CURLInfo::URL_MINI_COIN, .sessionErrors = false};
constexpr CallSpec kClaw{.path = CURLInfo::URL_PM_GAME, .sessionErrors = false};
constexpr CallSpec kSisterCoin{.path = CURLInfo::URL_QXLUMO_COIN, .sessionErrors = false};

std::vector<int> ReadResults(const CJSONMng2& json) {
    std::vector<int> results;
    if (json.GetInt("gt", 0) != 1) return results;
    for (int i = 1; i <= kManyPlays; ++i)
        results.push_back(json.GetInt(Format("gr{0}", i), 0));
    return results;
}

}  // namespace

void BonusCoinsService::GetMiniCoin(int requestType, OnRequestResult5 callback) {
    mMiniCoin.Call(kMiniCoin, {{"rt", requestType}}, std::move(callback),
                   [this](ServerAnswer& answer) -> CallResult<int64_t> {
                       int type = answer.json.GetInt("rt", -1);
                       if (type != MINI_COIN_TOTAL && type != MINI_COIN_COLLECT) return kFailed;
                       mTotalMiniCoin = answer.json.GetInt("tc", 0);
                       return type == MINI_COIN_COLLECT ? answer.json.GetLong("cn", 0) : mTotalMiniCoin;
                   });
}

void BonusCoinsService::RequestPM(int64_t serial, int purchaseType,
                                  const std::optional<std::string>& orderNumber, OnRequestResult11 callback) {
    CallInfo info{{"pt", purchaseType}, {"sr", serial}};
    if (orderNumber) info.Add("on", *orderNumber);
    mClaw.Call(kClaw, info, std::move(callback),
               [](ServerAnswer& answer) -> CallResult<int64_t, std::vector<int>> {
                   int rubies = answer.json.GetInt("rb", 0);
                   if (rubies > 0) CUserData::GetInstance().AddRuby(-rubies);
                   return {answer.json.GetLong("cn", 0), ReadResults(answer.json)};
               });
}

void BonusCoinsService::GetQXTivanneCoin(const std::optional<std::string>& promotion,
                                         OnRequestResult5 callback) {
    CallInfo info;
    if (promotion) info.Add("pi", *promotion);
    mSisterCoin.Call(kSisterCoin, info, std::move(callback),
                     [](ServerAnswer& answer) { return answer.json.GetLong("rc", 0); });
}
