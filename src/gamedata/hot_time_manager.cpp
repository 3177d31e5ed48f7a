#include "gamedata/hot_time_manager.h"

#include "base/format.h"
#include "engine/preferences.h"
#include "net/account_info.h"
#include "net/shell_hooks.h"
#include "net/url_info.h"

namespace {

constexpr int kSuperDealTime = 48 * 60 * 60;

constexpr CallSpec kLoadUser{.path = CURLInfo::URL_HOTTIME_GET, .succeeds = IsAnyRet};
constexpr CallSpec kStart{.path = CURLInfo::URL_HOTTIME_START};
constexpr CallSpec kReward{.path = CURLInfo::URL_HOTTIME_REWARD, .seesFailures = true, .carriesValue = true};
constexpr CallSpec kLoadShop{.path = CURLInfo::URL_SHOPHOTTIME, .seesFailures = true};

std::string GetBonusKey() {
    return Format("hottimebonus.{0}", CAccountInfo::GetInstance().gameKey);
}

}  // namespace

CHotTimeManager& CHotTimeManager::GetInstance() {
    static CHotTimeManager instance;
    return instance;
}

void CHotTimeManager::LoadUserHotTimeInfo(OnRequestResult1 callback) {
    mLoadUser.Call(kLoadUser, {}, std::move(callback), [this](ServerAnswer& answer) {
        if (answer.ret == 0) TakeHotTime(answer.json);
        if (answer.ret != 0 || mHotTime.IsOver()) DisableHotTime();
        return mUserHotTimeReady = true;
    });
}

void CHotTimeManager::StartHotTime(int type, int itemCode, OnRequestResult1 callback) {
    mStart.Call(kStart, {{"ht", type}, {"ic", itemCode}}, std::move(callback), [this](ServerAnswer& answer) {
        TakeHotTime(answer.json);
        return mUserHotTimeReady = true;
    });
}

void CHotTimeManager::TakeHotTime(const CJSONMng2& json) {
    float length = json.GetFloat("tt", 0);
    int kind = json.GetInt("hm", CShopHotTimeInfo::KIND_BRIMSEL);
    mHotTime.Start(length, json.GetFloat("pt", 0));
    mHotTimeBonus = json.GetFloat("bn", 0);
    mHotTimeMode = length <= 0                                 ? HT_NONE
                   : kind == CShopHotTimeInfo::KIND_MULTIPLIER ? HT_MULTIPLIER
                                                               : HT_BRIMSEL;
}

float CHotTimeManager::GetUserBrimselBonusPer() const {
    return mHotTimeMode == HT_BRIMSEL && !mHotTime.IsOver() ? mHotTimeBonus : -1;
}

void CHotTimeManager::RequestHotTimeReward(int gameCode, int64_t totalBet, int64_t reward, int hotTimeScale,
                                           OnReward callback) {
    if (IsBonusKept()) Preferences::Get().Delete(GetBonusKey());
    Claim({{"gc", gameCode}, {"tb", totalBet}, {"rw", reward}, {"hs", hotTimeScale}}, std::move(callback));
}

void CHotTimeManager::KeepBonus(int gameCode, int64_t totalBet, int64_t reward, int hotTimeScale) {
    const Json bonus =
        Json::Object().Set("gc", gameCode).Set("tb", totalBet).Set("rw", reward).Set("hs", hotTimeScale);
    Preferences::Get().SetText(GetBonusKey(), bonus.Dump());
}

bool CHotTimeManager::IsBonusKept() const {
    return Preferences::Get().Has(GetBonusKey());
}

void CHotTimeManager::ClaimKeptBonus() {
    if (!IsBonusKept()) return;
    const CJSONMng2 bonus = CJSONMng2::Create(Preferences::Get().GetText(GetBonusKey()));
    RequestHotTimeReward(bonus.GetInt("gc", 0), bonus.GetLong("tb", 0), bonus.GetLong("rw", 0),
                         bonus.GetInt("hs", 0), {});
}

void CHotTimeManager::Claim(const CallInfo& claim, OnReward callback) {
    if (IsWatingReward()) {
        ClaimLater(claim);
        return callback(false, {});
    }
    mReward.Call(kReward, claim, std::move(callback),
                 [this, claim](ServerAnswer& answer) -> CallResult<Reward> {
                     if (answer.state == ServerAnswer::NotSent) ClaimLater(claim);
                     if (!answer.IsSucceeded()) return kFailed;
                     return Reward(answer.json.GetLong("bv", 0));
                 });
}

void CHotTimeManager::ClaimLater(const CallInfo& claim) {
    constexpr float kClaimPause = 1;
    auto again = Callback<>::Process([this, claim] { Claim(claim, {}); });
    ShellHooks::Get().AddDelayedActon(CDelayedAction::Create().Set(0, kClaimPause, std::move(again)));
}

void CHotTimeManager::LoadShopHotTime(OnRequestResult1 callback, bool needCallback) {
    if (!needCallback) callback = mLoadShop.TakeCallback();
    mLoadShop.Call(kLoadShop, {}, std::move(callback), [this](ServerAnswer& answer) {
        mShopRecvTime.Catch();
        auto offers = answer.Map<CShopHotTimeResult>();
        if (!offers) return false;
        mHotTimeList = std::move(offers->hottimeList);
        mSuperDeals[0] = offers->sd1 != 0 ? ServerTimer(kSuperDealTime, offers->sdtime1) : ServerTimer();
        mSuperDeals[1] = offers->sd2 != 0 ? ServerTimer(kSuperDealTime, offers->sdtime2) : ServerTimer();
        mShopHotTimeReady = true;
        ShellHooks::Get().OnHotTimeInfoLoaded();
        return true;
    });
}

bool CHotTimeManager::IsShopHotTimeOld() const {
    constexpr float kHotTimesLife = 300;
    return !mShopHotTimeReady || GetShopHotTimeInfoRecvTime() >= kHotTimesLife;
}

const CShopHotTimeInfo* CHotTimeManager::FindShopHotTime(int itemCode) const {
    for (const CShopHotTimeInfo& item : mHotTimeList)
        if (item.itemcode == itemCode && item.enabled != 0 && item.IsTimeEnabled()) return &item;
    return nullptr;
}

const CShopHotTimeInfo* CHotTimeManager::FindNewHotTime(int itemCode) const {
    return mUserHotTimeReady && !IsUserHotTimeEnabled() ? FindShopHotTime(itemCode) : nullptr;
}

int CHotTimeManager::GetSuperDealRemainedTime() const {
    return int(mSuperDeals[mSuperDeals[0].IsOver()].Remaining());
}

void CHotTimeManager::Clear() {
    DisableHotTime();
    mHotTimeBonus = 0;
    mHotTime.Stop();
    mUserHotTimeReady = false;
    mHotTimeList.clear();
    mSuperDeals = {};
    mShopHotTimeReady = false;
}
