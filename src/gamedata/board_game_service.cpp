/*
 * Keeps a local picture of the board in step with the server, which decides the rolls. A check
 * fills in the position, free roll, cooldown and event; a play then moves the position and turns
 * the answer into a DiceRoll. The position has to come from a check first, since TakeRoll finds a
 * completed lap by comparing the new cell with the old one. mReady tells whether the picture still
 * holds: a new day or a roll given up resets it, and the next check sets it again.
 */
#include "gamedata/board_game_service.h"

#include <algorithm>

#include "gamedata/item_codes.h"
#include "net/url_info.h"

namespace {

// In seconds, so ten minutes from one free roll to the next.
constexpr int kFreeRollTime = 600;

// Any return code counts as success here, because the code itself tells whether the free roll is
// there.
constexpr CallSpec kCheck{.path = CURLInfo::URL_BOARD_CHECK, .succeeds = IsAnyRet};
// The step has to run on failures too, since that is where an unanswered free roll is noted.
constexpr CallSpec kPlay{.path = CURLInfo::URL_BOARD_PLAY, .seesFailures = true, .carriesValue = true};
constexpr CallSpec kCompletion{
    .path = CURLInfo::URL_BOARD_COMP_REWARD, .seesFailures = true, .carriesValue = true};
constexpr CallSpec kCooldown{.path = CURLInfo::URL_BOARD_COOLDOWN};

// Coins, rubies, skips and the start give 0, as they bring no item.
int FindWonItem(int prizeCode) {
    switch (prizeCode) {
        case BoardGameService::RC_WHEEL:
            return ITEM_WON_WHEEL;
        case BoardGameService::RC_VIPWHEEL:
            return ITEM_WON_VIP_WHEEL;
        case BoardGameService::RC_HOTTIME:
            return ITEM_WON_HOT_TIME;
        case BoardGameService::RC_MINIGAME:
            return ITEM_WON_CLAW_PLAY;
        default:
            return 0;
    }
}

}  // namespace

void BoardGameService::CheckBoardGame(OnRequestResult1 callback) {
    // A call without a callback carries on the one waiting in the slot, so a plain refresh doesn't
    // drop a caller.
    if (!callback) callback = mCheck.TakeCallback();
    mCheck.Call(kCheck, {}, std::move(callback), [this](ServerAnswer& answer) {
        mFreeOn = answer.ret == 0;
        mPos = answer.json.GetInt("pos", 0);
        int passed = answer.json.GetInt("cd", 0);
        // "cd" is the time already passed: 150 leaves 450 of the 600 seconds. A negative value
        // leaves the timer unstarted.
        mCooldown = passed < 0 ? ServerTimer() : ServerTimer(kFreeRollTime, passed);
        mCompCount = answer.json.GetInt("bdcomcnt", 0);
        mCompReward = answer.json.GetLong("bdcomrw", 0);
        TakeEvent(answer.json);
        return mReady = true;
    });
}

void BoardGameService::PlayBoardGame(int64_t serial, Callback<bool, DiceRoll> callback) {
    mPlay.Call(kPlay, {{"sr", serial}}, std::move(callback),
               [this, serial](ServerAnswer& answer) -> CallResult<DiceRoll> {
                   // This must come before the failure return. The server may have counted the
                   // free roll although its answer is lost, so the serial is kept for sending it
                   // again.
                   if (mFreeOn && (answer.IsUnknown() || !answer.HasArrived())) mUnansweredSerial = serial;
                   if (!answer.IsSucceeded()) return kFailed;
                   mUnansweredSerial = -1;
                   mFreeOn = false;
                   // Without the field the count stays as it was.
                   mCompCount = answer.json.GetInt("bdcomcnt", mCompCount);
                   TakeEvent(answer.json);
                   mReady = !answer.isOfOldDay;  // or the new day's free roll is still to be asked for
                   return TakeRoll(answer.json);
               });
}

void BoardGameService::GiveUpRoll() {
    // With a serial kept, the board stays ready so that the roll can be repeated. A roll that
    // wasn't free changes nothing here.
    if (mFreeOn && mUnansweredSerial == -1) mReady = false;
}

DiceRoll BoardGameService::TakeRoll(const CJSONMng2& json) {
    constexpr int kMostPips = 6;
    const int to = json.GetInt("np", -1);
    if (to < 0) Ledger::Doubt();  // a prize can't be told then
    // Takes the old cell and sets the new one in one step, as the lap test below needs both. A
    // missing "np" puts the player on the start.
    const int from = std::exchange(mPos, std::max(to, 0));
    // A missing or odd value is forced into 1 to 6, so a missing die shows 1.
    DiceRoll roll{.dice1 = std::clamp(json.GetInt("dc1", 0), 1, kMostPips),
                  .dice2 = std::clamp(json.GetInt("dc2", 0), 1, kMostPips)};
    // A lower cell than before means that the start was passed: from 28 to 3 pays the bonus, from
    // 3 to 9 doesn't. Landing on 0 counts as well, so this comes before the return below.
    if (mPos < from) roll.lapBonus = Reward(json.GetAmount("rv3"));
    if (mPos == 0) return roll;  // the start has no other prize

    roll.prizeCode = json.GetInt("rc", 0);
    if (roll.prizeCode == 0) Ledger::Doubt();
    // "rv1" holds the amount for both currencies, and the prize code tells which one it is.
    if (roll.prizeCode == RC_COIN) roll.prize = Reward(json.GetAmount("rv1"));
    if (roll.prizeCode == RC_RUBY) roll.prize = Reward(0, json.GetAmount("rv1"));
    roll.wonItem = FindWonItem(roll.prizeCode);
    return roll;
}

void BoardGameService::TakeEvent(const CJSONMng2& json) {
    mEventOn = json.GetInt("bdcome", 0) != 0;
    mEventRewardOn = json.GetInt("bdcomr", 0) != 0;
}

void BoardGameService::GetBDCompReward(OnReward callback) {
    mCompletion.Call(kCompletion, {}, std::move(callback),
                     [this](ServerAnswer& answer) -> CallResult<Reward> {
                         if (answer.state == ServerAnswer::SessionOver)
                             return Reward();  // so that the screen doesn't ask again
                         // The reward flag stays on after a failure, so the claim can be made
                         // again.
                         if (!answer.IsSucceeded()) return kFailed;
                         mEventRewardOn = false;
                         mCompCount = 0;
                         return Reward(answer.json.GetAmount("cn"));
                     });
}

void BoardGameService::UpdateBoardGameCooldown(OnRequestResult1 callback) {
    mRestartCooldown.Call(kCooldown, {}, std::move(callback), [this](ServerAnswer&) {
        // The full time runs from the moment of the answer.
        mCooldown.Start(kFreeRollTime);
        return true;
    });
}

void BoardGameService::ClearBoardGameInfo() {
    // Drops a check still on its way, whose answer would otherwise make yesterday's state ready
    // again. Position and cooldown carry over into the new day.
    mCheck.Clear();
    mReady = mFreeOn = false;
    mUnansweredSerial = -1;
}

void BoardGameService::Clear() {
    ClearBoardGameInfo();
    mPos = 0;
    mCooldown.Stop();
}
