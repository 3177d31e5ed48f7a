/*
 * Asks the server for the time of the last gift, opens boxes and keeps the day's reward count.
 * Both the time request and an opened box pass through TakeTimes, which stores the last gift's
 * date together with the server's present date. GetLastGiftTime then works from that pair.
 */
#include "gamedata/random_box_manager.h"

#include <algorithm>

#include "net/url_info.h"

namespace {

constexpr int kSilverBox = 11, kOtherBox = 12;
// In seconds, about eleven and a half days.
constexpr float kLongAgo = 1'000'000;

bool IsCountKnown(int ret) {
    return ret == 1;
}

constexpr CallSpec kLoadTime{.path = CURLInfo::URL_BOX_TIME};
constexpr CallSpec kOpen{.path = CURLInfo::URL_BOX_OPENE, .seesFailures = true};
constexpr CallSpec kLoadCount{.path = CURLInfo::URL_BOX_COUNT, .succeeds = IsCountKnown};

std::optional<CServerTimeCheck> ReadDate(const Json& record, const std::string& prefix) {
    // The prefix completes each key, as in prom_year or cu_year.
    auto part = [&](const char* name) { return int(record[prefix + name].AsInt()); };
    CServerTimeCheck date;
    if (!date.SetServerTime(part("year"), part("month"), part("day"), part("hour"), part("minute"),
                            part("second")))
        return std::nullopt;
    return date;
}

}  // namespace

CRandomBoxManager& CRandomBoxManager::GetInstance() {
    static CRandomBoxManager instance;
    return instance;
}

void CRandomBoxManager::LoadPreviousDataFromServer() {
    mLoadTime.Call(kLoadTime, {{"prom_idx", kSilverBox}}, {},
                   [this](ServerAnswer& answer) { return TakeTimes(answer.json); });
}

bool CRandomBoxManager::TakeTimes(const CJSONMng2& json) {
    auto last = ReadDate(json.GetNode("upinfo"), "prom_");
    auto now = ReadDate(json.GetNode("currentDate"), "cu_");
    // Both dates must be valid before either is stored, so a bad answer leaves the former pair
    // untouched and the two never come from different answers.
    if (!last || !now) return false;
    mLastGift = last;
    mNow = now;
    return true;
}

float CRandomBoxManager::GetLastGiftTime() const {
    if (!mLastGift || !mNow) return kLongAgo;
    // A gift dated after the present date counts as just received, not as a negative time.
    return std::max(0.0f,
                    float(mNow->GetCurrentServerDate().SecondsSince(mLastGift->GetCurrentServerDate())));
}

void CRandomBoxManager::RequestRandomBoxResult(bool isSilverBox, OnRequestResult2 callback) {
    mOpen.Call(kOpen, {{"prom_idx", isSilverBox ? kSilverBox : kOtherBox}}, std::move(callback),
               [this](ServerAnswer& answer) {
                   // A box whose answer lacks valid dates is reported as failed with -1, even if
                   // the server accepted the request. For either kind of box the new dates replace
                   // the stored ones.
                   if (!answer.IsSucceeded() || !TakeTimes(answer.json)) return CallResult<int>::Failed(-1);
                   return CallResult<int>(int(answer.json.GetNode("upinfo")["result_code"].AsInt()));
               });
}

void CRandomBoxManager::LoadRewardCount(OnRequestResult1 callback) {
    mLoadCount.Call(kLoadCount, {}, std::move(callback), [this](ServerAnswer& answer) {
        // Without todayCount the call still succeeds, but -1 keeps IsRewardCountReady false.
        mRewardCount = answer.json.GetInt("todayCount", -1);
        return true;
    });
}

void CRandomBoxManager::Clear() {
    mLastGift.reset();
    mNow.reset();
    mRewardCount = -1;
}
