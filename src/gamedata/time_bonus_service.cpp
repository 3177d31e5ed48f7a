/*
 * Follows the recurring coin bonus: loading it takes over the credit and a period that is already
 * running, collecting it starts the next period from zero. Both go through StartPeriod, so credit
 * and timer change together.
 */
#include "gamedata/time_bonus_service.h"

#include "net/url_info.h"

namespace {

constexpr int kPeriodOver = 3;

bool IsBonusKnown(int ret) {
    // A ret of 3 passes too, as the bonus is then known and its period over.
    return ret != 1 && ret != 2;
}

constexpr CallSpec kLoadTimeBonus{
    .path = CURLInfo::URL_SHOP_BONUS_TIME, .succeeds = IsBonusKnown, .seesFailures = true};
constexpr CallSpec kCollect{.path = CURLInfo::URL_SHOP_BONUS_GET, .carriesValue = true};

}  // namespace

void TimeBonusService::LoadShopBonus(OnRequestResult1 callback) {
    mLoad.Call(kLoadTimeBonus, {}, std::move(callback), [this](ServerAnswer& answer) {
        mReady = answer.IsSucceeded();
        if (!mReady) return false;
        StartPeriod(answer.json, answer.json.GetInt("tm", 0));
        // This must follow StartPeriod, which sets the credit but also starts the timer.
        if (answer.ret == kPeriodOver) mPeriod.Stop();
        return true;
    });
}

void TimeBonusService::RequestShopBonus(OnReward callback) {
    mCollect.Call(kCollect, {}, std::move(callback), [this](ServerAnswer& answer) {
        StartPeriod(answer.json, 0);
        // The coins just collected are in bc; bs, read by StartPeriod, is the credit of the next
        // bonus.
        return Reward(answer.json.GetAmount("bc"));
    });
}

void TimeBonusService::StartPeriod(const CJSONMng2& json, int passed) {
    mCredit = json.GetInt("bs", 0);
    mPeriod.Start(json.GetInt("bt", 0), passed);
}

void TimeBonusService::Clear() {
    mReady = false;
    mCredit = 0;
    mPeriod.Stop();
}
