/*
 * Runs the lottery's three requests: loading the record, buying a ticket and claiming prizes. A
 * load replaces mInfo as a whole, while a purchase or a claim patches the held record in place, so
 * that the new state shows without another load. Either patch is skipped when there is no record,
 * since it may be cleared while an answer is on its way. The two clock functions use the server's
 * time alone and work before anything is loaded.
 */
#include "gamedata/lotto_service.h"

#include "base/player_name.h"
#include "net/profile_loader.h"
#include "net/server_time_manager.h"
#include "net/url_info.h"

namespace {

// With 1000 seconds left in the day GetSecondsToDrawing gives 700; with 200 left it gives -100.
constexpr int kDrawTime = 300;  // seconds before midnight

constexpr CallSpec kLoadLotto{.path = CURLInfo::URL_LOTTO_LOAD, .missingRet = 0};
constexpr CallSpec kBuy{.path = CURLInfo::URL_LOTTO_BUY, .carriesValue = true};
constexpr CallSpec kLottoReward{.path = CURLInfo::URL_LOTTO_REWARD, .carriesValue = true};

// The inner braces fill the LottoNumbers base and "li" the ticket's own lottoIndex. A missing key
// reads as 0.
CLottoNumber ReadTicket(const CJSONMng2& json) {
    auto number = [&json](const char* key) { return json.GetInt(key, 0); };
    return {{number("n1"), number("n2"), number("n3"), number("n4"), number("n5"), number("n6")},
            number("li")};
}

}  // namespace

void LottoService::LoadLottoInfo(OnRequestResult1 callback) {
    mLoad.Call(kLoadLotto, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto info = answer.Map<CLottoResult>();
        // An answer that can't be mapped leaves the former record in place.
        if (!info) return false;
        for (CLottoWinnerInfo& winner : info->winner)
            winner.userName = CNameUtil::MakeConvertedName(winner.userName);
        mInfo = std::move(info);
        return true;
    });
}

void LottoService::LottoBuy(int type, int lottoSerial, int lottoTime, int lottoIndex,
                            const LottoNumbers& numbers, OnRequestResult1 callback) {
    const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile();
    CallInfo info{{"pt", type},
                  {"ls", lottoSerial},
                  {"lt", lottoTime},
                  {"li", lottoIndex},
                  {"n1", numbers.num1},
                  {"n2", numbers.num2},
                  {"n3", numbers.num3},
                  {"n4", numbers.num4},
                  {"n5", numbers.num5},
                  {"n6", numbers.num6},
                  {"av", profile ? profile->avatar : 0}};
    mBuy.Call(kBuy, info, std::move(callback), [this](ServerAnswer& answer) {
        // Without the day's record the next load brings the ticket.
        if (mInfo) mInfo->result.push_back(ReadTicket(answer.json));
        // The answer's "pt" decides here, not the type that was asked for. Without it the default
        // 0 equals TICKET_FREE, and no rubies are taken.
        if (answer.json.GetInt("pt", 0) != TICKET_FREE) PayRubies(answer.json.GetAmount("pc"));
        return true;
    });
}

void LottoService::RequestLottoReward(int lottoSerial, OnReward callback) {
    mReward.Call(kLottoReward, {{"ls", lottoSerial}}, std::move(callback), [this](ServerAnswer& answer) {
        if (mInfo) mInfo->reward.clear();
        return Reward(answer.json.GetAmount("rc"));
    });
}

bool LottoService::IsLottoDrawing() {
    const CServerTimeManager& clock = CServerTimeManager::GetInstance();
    return clock.IsDiffrentDay() || clock.CheckLottoDrawingTime();
}

int64_t LottoService::GetSecondsToDrawing() {
    const CServerTimeManager& clock = CServerTimeManager::GetInstance();
    // Once the server's day has changed, the time until tomorrow belongs to the next draw, so 0 is
    // given instead.
    return clock.IsDiffrentDay() ? 0 : clock.GetRemainedTimeUntilTomorrow() - kDrawTime;
}

void LottoService::Clear() {
    mInfo.reset();
}
