#include "gamedata/board_game_service.h"

#include "net/url_info.h"

namespace {

constexpr int kFreeRollTime = 600;

constexpr CallSpec kCheck{.path = CURLInfo::URL_BOARD_CHECK, .succeeds = IsAnyRet};
constexpr CallSpec kPlay{.path = CURLInfo::URL_BOARD_PLAY};
constexpr CallSpec kCompletion{.path = CURLInfo::URL_BOARD_COMP_REWARD, .seesFailures = true};
constexpr CallSpec kCooldown{.path = CURLInfo::URL_BOARD_COOLDOWN};

}  // namespace

void BoardGameService::CheckBoardGame(OnRequestResult1 callback) {
    if (!callback) callback = mCheck.TakeCallback();
    mCheck.Call(kCheck, {}, std::move(callback), [this](ServerAnswer& answer) {
        mFreeOn = answer.ret == 0;
        mPos = answer.json.GetInt("pos", 0);
        int passed = answer.json.GetInt("cd", 0);
        mCooldown = passed < 0 ? ServerTimer() : ServerTimer(kFreeRollTime, passed);
        mCompCount = answer.json.GetInt("bdcomcnt", 0);
        mCompReward = answer.json.GetLong("bdcomrw", 0);
        TakeEvent(answer.json);
        return mReady = true;
    });
}

void BoardGameService::PlayBoardGame(int64_t serial, OnRequestResult8 callback) {
    mPlay.Call(kPlay, {{"sr", serial}}, std::move(callback), [this](ServerAnswer& answer) {
        mFreeOn = false;
        mPos = answer.json.GetInt("np", 0);
        mCompCount = answer.json.GetInt("bdcomcnt", mCompCount);
        TakeEvent(answer.json);
        mReady = true;
        return answer.json;
    });
}

void BoardGameService::TakeEvent(const CJSONMng2& json) {
    mEventOn = json.GetInt("bdcome", 0) != 0;
    mEventRewardOn = json.GetInt("bdcomr", 0) != 0;
}

void BoardGameService::GetBDCompReward(OnRequestResult5 callback) {
    mCompletion.Call(kCompletion, {}, std::move(callback),
                     [this](ServerAnswer& answer) -> CallResult<int64_t> {
                         if (answer.state == ServerAnswer::SessionOver)
                             return 0;  // so that the screen doesn't ask again
                         if (!answer.IsSucceeded()) return kFailed;
                         mEventRewardOn = false;
                         mCompCount = 0;
                         return answer.json.GetLong("cn", 0);
                     });
}

void BoardGameService::UpdateBoardGameCooldown(OnRequestResult1 callback) {
    mRestartCooldown.Call(kCooldown, {}, std::move(callback), [this](ServerAnswer&) {
        mCooldown.Start(kFreeRollTime);
        return true;
    });
}

void BoardGameService::Clear() {
    ClearBoardGameInfo();
    mPos = 0;
    mCooldown.Stop();
}
