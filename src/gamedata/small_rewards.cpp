#include "gamedata/small_rewards.h"

#include "net/account_info.h"
#include "net/url_info.h"

void SmallRewards::GetWelcomeReward(OnRequestResult5 callback) {
    static const CallSpec kWelcome{.path = CURLInfo::URL_WELCOME_REWARD, .sessionErrors = false};
    mWelcome.Call(kWelcome, {}, std::move(callback),
                  [](ServerAnswer& answer) { return answer.json.GetLong("cn", 0); });
}

void SmallRewards::GetLevelUpCoin(OnRequestResult2 callback) {
    static const CallSpec kLevelup{.path = CURLInfo::URL_GET_LEVEL_COIN};
    mLevelupCoin.Call(kLevelup, {}, std::move(callback),
                      [](ServerAnswer& answer) { return answer.json.GetInt("lc", 0); });
}

void SmallRewards::RequestSDCDReward(const std::string& code, OnRequestResult3 callback) {
    static const CallSpec kCode{.path = CURLInfo::URL_SDCD_REWARD,
                                .keys = SessionKeys::None,
                                .sessionErrors = false,
                                .whileBusy = WhileBusy::Refuse,
                                .seesFailures = true};
    mCode.Call(kCode, {{"userid", CAccountInfo::GetInstance().id}, {"sdcd", code}}, std::move(callback),
               [](ServerAnswer& answer) -> CallResult<bool> {
                   if (answer.IsSucceeded() && answer.json.GetInt("or", 0) != 0) return false;
                   return CallResult<bool>::Failed(answer.state == ServerAnswer::Lost);
               });
}

void SmallRewards::UpdateStarterPack(int status, OnRequestResult1 callback) {
    static const CallSpec kStarter{.path = CURLInfo::URL_DIS_STARTER_PACK, .sessionErrors = false};
    mStarter.Call(kStarter, {{"st", status}}, std::move(callback), [](ServerAnswer&) { return true; });
}

void SmallRewards::SendSupportMsg(const std::string& email, const std::string& message,
                                  OnRequestResult1 callback) {
    static const std::string url = CURLInfo::GetSupportUrl();
    static const CallSpec kSupport{.path = url.c_str(), .sessionErrors = false};
    const CAccountInfo& account = CAccountInfo::GetInstance();
    FormFields form = {{"email", email},
                       {"msg", message},
                       {"userid", account.id},
                       {"gamekey", std::to_string(account.gameKey)},
                       {"username", account.userName}};
    mSupport.Call(kSupport, CallInfo::Form(std::move(form)), std::move(callback),
                  [](ServerAnswer&) { return true; });
}
