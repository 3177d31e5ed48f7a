#pragma once

#include <cmath>

#include "base/server_timer.h"
#include "net/request_result.h"
#include "net/server_call.h"

// What a roll brought.
struct DiceRoll {
    int dice1 = 1, dice2 = 1;
    int prizeCode = 0;  // of the cell where it ends
    int wonItem = 0;    // if that cell gives a spin, a play or a hot time (gamedata/item_codes.h)
    Reward prize;       // if that cell pays coins or rubies
    Reward lapBonus;    // if it passes the start
};

// The dice board Kabrino: where the player stands, the free roll, and the event for completed laps. The
// server rolls the dice.
class BoardGameService {
  public:
    // What a roll's "rc" stands for.
    static constexpr int RC_COIN = 1, RC_RUBY = 2, RC_SKIP_FORWARD = 3, RC_SKIP_BACKWARD = 4, RC_WHEEL = 5,
                         RC_VIPWHEEL = 6, RC_HOTTIME = 7, RC_MINIGAME = 8, RC_START = 9;

    // A caller with a callback joins a check that is on its way; one without leaves the callback in its
    // place.
    void CheckBoardGame(OnRequestResult1 callback);
    void PlayBoardGame(int64_t serial, Callback<bool, DiceRoll> callback);
    // Of a free roll that got no answer, or -1. Sent again, it tells where the player stands and what he
    // won. It is given once, since a server that refuses it would do so for ever.
    int64_t TakeUnansweredSerial() { return std::exchange(mUnansweredSerial, -1); }
    void GiveUpRoll();  // Unless it can be sent again, only a new check tells how the board stands.
    void GetBDCompReward(OnReward callback);
    void UpdateBoardGameCooldown(OnRequestResult1 callback);
    bool IsWaitBoardGameApi() const { return mGroup.IsWait(); }

    bool IsBoardGameDataReady() const { return mReady; }
    int GetBoardPos() const { return mPos; }  // 0 to 31
    bool CheckFreeBoardGameOn() const { return mFreeOn; }
    int GetRemainedCooldownTime() const { return int(std::ceil(mCooldown.Remaining())); }  // to a free roll
    void ClearBoardGameInfo();                                                             // a new day

    bool IsBoardGameEventOn() const { return mEventOn; }
    int GetBoardGameCompEventCount() const { return mCompCount; }  // laps
    int64_t GetBoardGameCompReward() const { return mCompReward; }
    bool IsBoardGameEventRewardOn() const { return mEventRewardOn; }

    void Clear();

  private:
    DiceRoll TakeRoll(const CJSONMng2& json);
    void TakeEvent(const CJSONMng2& json);

    bool mReady = false;
    int mPos = 0;
    int64_t mUnansweredSerial = -1;
    bool mFreeOn = false;
    ServerTimer mCooldown;
    bool mEventOn = false;
    int mCompCount = 0;
    int64_t mCompReward = 0;
    bool mEventRewardOn = false;

    CallGroup mGroup;
    CallSlot<> mCheck{&mGroup}, mRestartCooldown{&mGroup};
    CallSlot<DiceRoll> mPlay{&mGroup};
    CallSlot<Reward> mCompletion{&mGroup};
};
