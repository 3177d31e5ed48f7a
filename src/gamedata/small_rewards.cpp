/*
 * Sends the small requests that need no state of their own: presents, codes, ruby payments,
 * support messages and logs. Each has its own call slot, so one kind of request doesn't occupy
 * another's, and a handler turns the answer into the value its callback receives. Where no handler
 * is given, the callback learns only whether the call succeeded. Waiting is the only thing
 * remembered here between calls.
 */
#include "gamedata/small_rewards.h"

#include "base/byte_util.h"
#include "net/account_info.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kWelcome{
    .path = CURLInfo::URL_WELCOME_REWARD, .sessionErrors = false, .carriesValue = true};
constexpr CallSpec kLevelup{.path = CURLInfo::URL_GET_LEVEL_COIN, .carriesValue = true};
constexpr CallSpec kCode{.path = CURLInfo::URL_SDCD_REWARD,
                         .keys = SessionKeys::None,
                         .sessionErrors = false,
                         .whileBusy = WhileBusy::Refuse,
                         .seesFailures = true};
constexpr CallSpec kStarter{.path = CURLInfo::URL_DIS_STARTER_PACK, .sessionErrors = false};
// Every ret is accepted, since the caller gets the whole answer and judges it.
constexpr CallSpec kAllin{.path = CURLInfo::URL_ALLIN_CHECK, .succeeds = IsAnyRet};
constexpr CallSpec kCheckLike{.path = CURLInfo::URL_LIKE_CHECK};
constexpr CallSpec kLike{.path = CURLInfo::URL_LIKE_REWARD, .sessionErrors = false};
constexpr CallSpec kSpendRuby{.path = CURLInfo::URL_RSPD, .sessionErrors = false, .carriesValue = true};

}  // namespace

void SmallRewards::GetWelcomeReward(OnReward callback) {
    mWelcome.Call(kWelcome, {}, std::move(callback),
                  [](ServerAnswer& answer) { return Reward(answer.json.GetAmount("cn")); });
}

void SmallRewards::GetLevelUpCoin(OnReward callback) {
    mLevelupCoin.Call(kLevelup, {}, std::move(callback),
                      [](ServerAnswer& answer) { return Reward(answer.json.GetAmount("lc")); });
}

void SmallRewards::RequestSDCDReward(const std::string& code, OnRequestResult3 callback) {
    mCode.Call(kCode, {{"userid", CAccountInfo::GetInstance().id}, {"sdcd", code}}, std::move(callback),
               [](ServerAnswer& answer) -> CallResult<bool> {
                   // A non-zero "or" is the success, and its value is false because the server did
                   // answer.
                   if (answer.IsSucceeded() && answer.json.GetInt("or", 0) != 0) return false;
                   // The failure's value tells the two cases apart: true if no answer arrived, so
                   // the code may be sent again, and false if the server answered but gave
                   // nothing.
                   return CallResult<bool>::Failed(!answer.HasArrived());
               });
}

void SmallRewards::UpdateStarterPack(int status, OnRequestResult1 callback) {
    mStarter.Call(kStarter, {{"st", status}}, std::move(callback));
}

void SmallRewards::CheckAllin(OnRequestResult8 callback) {
    mAllin.Call(kAllin, {}, std::move(callback), [](ServerAnswer& answer) { return answer.json; });
}

void SmallRewards::CheckLike(OnRequestResult3 callback) {
    mCheckLike.Call(kCheckLike, {}, std::move(callback), [](ServerAnswer& answer) -> CallResult<bool> {
        // The call's own success isn't enough; msg must say SUCCESS as well, or the state of the
        // present is unknown.
        if (!answer.json.TestString("msg", "SUCCESS")) return kFailed;
        // A likechk of 1 gives false: the present is no longer there.
        return !answer.json.TestString("likechk", "1");
    });
}

void SmallRewards::GetLikeReward(OnRequestResult1 callback) {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    // Form fields are text, so the numeric game key is converted first.
    mLike.Call(kLike, CallInfo::Form({{"userid", account.id}, {"gk", std::to_string(account.gameKey)}}),
               std::move(callback));
}

void SmallRewards::SpendRuby(int64_t serial, int spendType, int count, OnRequestResult1 callback) {
    mSpendRuby.Call(kSpendRuby, {{"rc", count}, {"st", spendType}, {"sr", serial}}, std::move(callback),
                    [](ServerAnswer& answer) {
                        // The amount comes from the server's answer, not from the count asked for,
                        // so the local balance follows what the server reports. This runs before
                        // the callback's result is returned.
                        PayRubies(answer.json.GetAmount("rc"));
                        return true;
                    });
}

void SmallRewards::SendSupportMsg(const std::string& email, const std::string& message,
                                  OnRequestResult1 callback) {
    // The address is built once, on the first call. It must be static and stand before the spec,
    // which takes only a pointer to its characters.
    static const std::string url = CURLInfo::GetSupportUrl();
    static const CallSpec kSupport{.path = url.c_str(), .sessionErrors = false};
    const CAccountInfo& account = CAccountInfo::GetInstance();
    FormFields form = {{"email", email},
                       {"msg", message},
                       {"userid", account.id},
                       {"gamekey", std::to_string(account.gameKey)},
                       {"username", account.userName}};
    mSupport.Call(kSupport, CallInfo::Form(std::move(form)), std::move(callback));
}

void SmallRewards::SendStringLog(const std::string& log) {
    static const std::string url = CURLInfo::GetStringLogUrl();
    static const CallSpec kStringLog{.path = url.c_str(), .sessionErrors = false};
    // Nothing is queued: a log that comes while another is on its way is lost, so that logging
    // never piles up calls.
    if (log.empty() || mStringLog.IsWait()) return;
    // Plain Base64 can contain plus signs and slashes, which have a meaning of their own in forms
    // and addresses, hence the second conversion.
    mStringLog.Call(kStringLog, CallInfo::Form({{"log", CByteUtil::ToUrlSafe(CByteUtil::ToBase64UTF8(log))}}),
                    {});
}
