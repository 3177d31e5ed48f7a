/*
 * Tracks which drink the player has and how long it lasts. Loading asks for the present drink and
 * buying orders a new one; both end in Serve, which sets the type and starts the timer. mReady
 * tells whether this state can be used without loading it again.
 */
#include "gamedata/cocktail_service.h"

#include "base/byte_util.h"
#include "net/shell_hooks.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

// In seconds.
constexpr float kCocktailTime = 3600;
constexpr const char* kWish = "A dream you have will come true.";

// Having no drink is a proper answer too, so the load succeeds with either code.
bool IsDrinkKnown(int ret) {
    return ret == 0 || ret == -1;  // -1: there is none
}

}  // namespace

void CocktailService::LoadCocktailInfo(OnRequestResult1 callback) {
    static const CallSpec kLoad{.path = CURLInfo::URL_COCKTAIL_TIME, .succeeds = IsDrinkKnown};
    mLoad.Call(kLoad, {}, std::move(callback), [this](ServerAnswer& answer) {
        if (answer.ret == 0)
            Serve(answer.json.GetInt("ct", 0), answer.json.GetInt("tm", 0));
        else
            Clear();
        // Set last, because Clear above resets it.
        return mReady = true;
    });
}

void CocktailService::BuyCocktail(bool vip, int type, OnRequestResult9 callback) {
    static const CallSpec kBuy{
        .path = CURLInfo::URL_COCKTAIL_GET, .seesFailures = true, .carriesValue = true};
    mBuy.Call(kBuy, {{"bt", vip ? 1 : 0}, {"ct", type}}, std::move(callback),
              [this](ServerAnswer& answer) -> CallResult<int, std::string> {
                  // The order may have gone through without an answer, so the drink has to be
                  // loaded again. This must come before the failure return.
                  if (answer.IsUnknown()) mReady = false;
                  if (!answer.IsSucceeded()) return kFailed;
                  Serve(answer.json.GetInt("ct", 0), 0);
                  mReady = true;
                  const int64_t change = answer.json.GetChange("cs");
                  // Credit is booked only for an order that the answer marks as not VIP, while the
                  // callback gets the change in both cases.
                  if (answer.json.GetInt("bt", 0) == 0 && change != 0) {
                      CUserData::GetInstance().AddWebCredit(change);
                      ShellHooks::Get().OnCreditChanged();
                  }
                  std::string wish = CByteUtil::FromBase64UTF8(answer.json.GetString("ms"));
                  // A missing wish is replaced by the standard one.
                  return {int(change), wish.empty() ? kWish : wish};
              });
}

void CocktailService::Serve(int type, int passedSeconds) {
    mType = type;
    mTime.Start(kCocktailTime, passedSeconds);
    // Holds for the moment of serving: 3000 seconds passed leave 600 and enable the drink, 3600
    // leave none. CheckCocktailTime asks the running timer instead.
    mEnabled = !mTime.IsOver();
}

void CocktailService::Clear() {
    mTime.Stop();
    mType = 0;
    mEnabled = false;
    mReady = false;
}
