/*
 * Keeps the player's hot time, the claims for big win bonuses, and the shop's offers. Hot time and
 * offers come from server answers and live in memory until Clear(). Bonuses are written to the
 * preferences under the account's key, so they outlast a session. A claim leaves its stored place
 * before it is sent, and goes into the list of unsent ones if the server has not taken it; a
 * delayed action then tries the list again.
 */
#include "gamedata/hot_time_manager.h"

#include <span>

#include "base/format.h"
#include "engine/preferences.h"
#include "net/account_info.h"
#include "net/paid_order.h"
#include "net/shell_hooks.h"
#include "net/url_info.h"

namespace {

// Seconds: two days, 172800.
constexpr int kSuperDealTime = 48 * 60 * 60;

// Any ret is let through to the handler, because one other than 0 is an answer too: the player has
// no hot time.
constexpr CallSpec kLoadUser{.path = CURLInfo::URL_HOTTIME_GET, .succeeds = IsAnyRet};
constexpr CallSpec kStart{.path = CURLInfo::URL_HOTTIME_START};
// The handler must see failures, since it decides by their kind whether a claim may be sent again.
constexpr CallSpec kReward{.path = CURLInfo::URL_HOTTIME_REWARD, .seesFailures = true, .carriesValue = true};
constexpr CallSpec kLoadShop{.path = CURLInfo::URL_SHOPHOTTIME, .seesFailures = true};

// One key for each account, so that a bonus is not claimed by another player on the same phone.
std::string GetBonusKey() {
    return Format("hottimebonus.{0}", CAccountInfo::GetInstance().gameKey);
}

std::string GetUnsentKey() {
    return Format("hottimeclaims.{0}", CAccountInfo::GetInstance().gameKey);
}

// Claim() reads these short names back from the preferences, so both must change together, and
// bonuses already stored carry the old ones.
Json DescribeBonus(int gameCode, int64_t totalBet, int64_t reward, int hotTimeScale) {
    return Json::Object().Set("gc", gameCode).Set("tb", totalBet).Set("rw", reward).Set("hs", hotTimeScale);
}

// Missing or unreadable text gives an empty Json, which the callers take for a list without items.
Json LoadStored(const std::string& key) {
    return Json::Parse(Preferences::Get().GetText(key)).value_or(Json());
}

void StoreUnsent(std::span<const Json> bonuses) {
    if (bonuses.empty()) return Preferences::Get().Delete(GetUnsentKey());
    Json list = Json::Array();
    for (const Json& bonus : bonuses)
        list.Push(bonus);
    Preferences::Get().SetText(GetUnsentKey(), list.Dump());
}

}  // namespace

CHotTimeManager& CHotTimeManager::GetInstance() {
    static CHotTimeManager instance;
    return instance;
}

void CHotTimeManager::LoadUserHotTimeInfo(OnRequestResult1 callback) {
    mLoadUser.Call(kLoadUser, {}, std::move(callback), [this](ServerAnswer& answer) {
        if (answer.ret == 0) TakeHotTime(answer.json);
        // Covers both a refusal and a hot time that has already run out.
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
    // Without a length there is no hot time, whatever the kind. A missing kind, or one that is not
    // the multiplier, counts as HT_BRIMSEL.
    mHotTimeMode = length <= 0                                 ? HT_NONE
                   : kind == CShopHotTimeInfo::KIND_MULTIPLIER ? HT_MULTIPLIER
                                                               : HT_BRIMSEL;
}

float CHotTimeManager::GetUserBrimselBonusPer() const {
    return mHotTimeMode == HT_BRIMSEL && !mHotTime.IsOver() ? mHotTimeBonus : -1;
}

void CHotTimeManager::RequestHotTimeReward(int gameCode, int64_t totalBet, int64_t reward, int hotTimeScale,
                                           OnReward callback) {
    const Json bonus = DescribeBonus(gameCode, totalBet, reward, hotTimeScale);
    // One claim is under way at a time. A second one goes to the unsent list and its caller hears
    // of failure at once, though the bonus is still claimed later.
    if (IsWatingReward()) {
        ClaimLater(bonus);
        return callback(false, {});
    }
    mReward.Call(kReward, {{"gc", gameCode}, {"tb", totalBet}, {"rw", reward}, {"hs", hotTimeScale}},
                 std::move(callback), [this, bonus](ServerAnswer& answer) -> CallResult<Reward> {
                     constexpr int kMostRefusals = 5;
                     const bool isRefused = answer.state == ServerAnswer::Refused;
                     // A claim that was not sent is kept every time. Refused ones are kept up to
                     // the fourth in a row; the fifth and those after it are given up until a paid
                     // claim sets the count back. After other failures the server may have paid,
                     // so the claim is not repeated.
                     if (answer.state == ServerAnswer::NotSent || (isRefused && ++mRefusals < kMostRefusals))
                         ClaimLater(bonus);
                     if (!answer.IsSucceeded()) return kFailed;
                     mRefusals = 0;
                     return Reward(answer.json.GetAmount("bv"));
                 });
}

// There is room for one bonus: a new one replaces one that is still kept.
void CHotTimeManager::KeepBonus(int gameCode, int64_t totalBet, int64_t reward, int hotTimeScale) {
    Preferences::Get().SetText(GetBonusKey(), DescribeBonus(gameCode, totalBet, reward, hotTimeScale).Dump());
}

bool CHotTimeManager::IsBonusKept() const {
    return Preferences::Get().Has(GetBonusKey());
}

void CHotTimeManager::ClaimKeptBonus(OnReward callback) {
    if (!IsBonusKept()) return callback(false, {});
    const Json bonus = LoadStored(GetBonusKey());
    // Removed before the claim goes out, so that it cannot be claimed twice. From here on the
    // unsent list takes it if need be.
    Preferences::Get().Delete(GetBonusKey());
    Claim(bonus, std::move(callback));
}

void CHotTimeManager::ResumeClaims() {
    // The number is taken once, because claims that find the slot busy go back to the list and it
    // might not get empty. With three unsent, the first goes out, the others return to the end,
    // and the loop stops after three.
    for (size_t left = LoadStored(GetUnsentKey()).Size(); left > 0; --left)
        ClaimFirstUnsent();
    ClaimKeptBonus({});
}

void CHotTimeManager::Claim(const Json& bonus, OnReward callback) {
    RequestHotTimeReward(int(bonus["gc"].AsInt()), bonus["tb"].AsInt(), bonus["rw"].AsInt(),
                         int(bonus["hs"].AsInt()), std::move(callback));
}

void CHotTimeManager::ClaimLater(const Json& bonus) {
    constexpr float kClaimPause = 1;
    std::vector<Json> unsent = LoadStored(GetUnsentKey()).Items();
    unsent.push_back(bonus);
    StoreUnsent(unsent);
    // Each bonus put back brings one more try after a second. It takes the first of the list,
    // which need not be this bonus.
    auto again = Callback<>::Process([this] { ClaimFirstUnsent(); });
    ShellHooks::Get().AddDelayedActon(CDelayedAction::Create().Set(0, kClaimPause, std::move(again)));
}

// It leaves the phone's list before it is sent: from then on the server may have paid it.
void CHotTimeManager::ClaimFirstUnsent() {
    const std::vector<Json> unsent = LoadStored(GetUnsentKey()).Items();
    if (unsent.empty()) return;
    StoreUnsent(std::span(unsent).subspan(1));
    Claim(unsent.front(), {});
}

void CHotTimeManager::LoadShopHotTime(OnRequestResult1 callback, bool needCallback) {
    // A silent reload passes on the callback of a load that is still waiting, so that its caller
    // is not forgotten; the one given here is dropped.
    if (!needCallback) callback = mLoadShop.TakeCallback();
    mLoadShop.Call(kLoadShop, {}, std::move(callback), [this](ServerAnswer& answer) {
        // Caught before the answer is read, so a bad answer also restarts the age that
        // IsShopHotTimeOld() checks.
        mShopRecvTime.Catch();
        auto offers = answer.Map<CShopHotTimeResult>();
        if (!offers) return false;
        mHotTimeList = std::move(offers->hottimeList);
        mSuperDeals[0] = offers->sd1 != 0 ? ServerTimer(kSuperDealTime, offers->sdtime1) : ServerTimer();
        mSuperDeals[1] = offers->sd2 != 0 ? ServerTimer(kSuperDealTime, offers->sdtime2) : ServerTimer();
        mShopHotTimeReady = true;
        // Comes last, so that whoever is told finds the new offers and deals in place.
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
    // Until the player's own hot time is known, no offer is made.
    return mUserHotTimeReady && !IsUserHotTimeEnabled() ? FindShopHotTime(itemCode) : nullptr;
}

int CHotTimeManager::FindShopHotTimeType(int itemCode) const {
    if (const CShopHotTimeInfo* offer = FindShopHotTime(itemCode)) return offer->htype;
    // Without an offer the age of the list decides: a fresh one proves that there is none, an old
    // or missing one leaves it open and gives 0.
    return IsShopHotTimeOld() ? 0 : PaidOrder::NO_HOT_TIME;
}

int CHotTimeManager::GetSuperDealRemainedTime() const {
    // The bool is the index: 0 while the first deal is open, 1 once it is over, so the second is
    // then asked even if it is over as well.
    return int(mSuperDeals[mSuperDeals[0].IsOver()].Remaining());
}

// The bonuses in the preferences stay: ResumeClaims() picks them up when the account is back.
void CHotTimeManager::Clear() {
    mRefusals = 0;
    DisableHotTime();
    mHotTimeBonus = 0;
    mHotTime.Stop();
    mUserHotTimeReady = false;
    mHotTimeList.clear();
    mSuperDeals = {};
    mShopHotTimeReady = false;
}
