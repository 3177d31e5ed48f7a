/*
 * Keeps the state of the running game in one shared object and derives from it which reel set to
 * ask for and how long popups stay up during automatic play. InitNewGame resets nearly every
 * field, so it has to run before the game's data is stored. OnGameDataReady comes after that,
 * because it reads the reel count and the new-game flag.
 */
#include "slot/game_common_info.h"

#include <algorithm>

#include "base/random_util.h"
#include "net/user_data.h"

namespace {

constexpr float kAutoCloseTime = 2;
constexpr float kAutoCloseTimeTouched = 10;

constexpr int kNewGameMode = 1, kLowCreditMode = 2;
constexpr int64_t kNewGameCredit = 499'999;
constexpr float kNewGamePercent = 20;

constexpr int64_t kLowCredit = 300'000;

// Less credit means a better chance: 99'999 gives 15 percent, 100'000 gives 7 and 200'000 gives 5.
float LowCreditPercent(int64_t credit) {
    if (credit <= 99'999) return 15;
    return credit <= 199'999 ? 7 : 5;
}

}  // namespace

CGameCommonInfo& CGameCommonInfo::GetInstance() {
    static CGameCommonInfo info;
    return info;
}

void CGameCommonInfo::InitNewGame(int newGameCode, std::string newGameName, bool observer,
                                  int64_t newObGameKey, bool vip, int freeGames) {
    int64_t serial = gameSerial;  // stays until the pay tables bring the new one
    *this = {};
    gameSerial = serial;
    gameCode = newGameCode;
    gameName = std::move(newGameName);
    observerMode = observer;
    obGameKey = newObGameKey;
    fromVip = vip;
    freeGameCount = freeGames;
}

void CGameCommonInfo::OnGameDataReady() {
    // With fewer than two sets there is no other set to draw.
    if (reelCount < 2) return;
    int64_t credit = CUserData::GetInstance().GetTotalCredit();
    // The flag is cleared before the draw, so a new game gets one chance whether it wins or not. A
    // lost draw doesn't fall through to the low-credit one: a new game with 250'000 credit draws
    // at 20 percent, not at 5.
    if (newGame && credit <= kNewGameCredit) {
        newGame = false;
        DrawReelMode(kNewGameMode, kNewGamePercent);
    } else if (credit <= kLowCredit) {
        DrawReelMode(kLowCreditMode, LowCreditPercent(credit));
    }
}

void CGameCommonInfo::DrawReelMode(int mode, float percent) {
    if (CRandomUtil::GetPercentF() > percent) return;
    reelMode = mode;
    reelCode = 1;
}

int64_t CGameCommonInfo::GetReelCodeCeiling() const {
    if (reelMode == kNewGameMode) return 2'000'000;
    if (reelMode == kLowCreditMode) return 1'500'000;
    return 1'000'000;
}

int CGameCommonInfo::GetReelCodeForSpin(bool isRich) {
    // The 0 is written back to the field, so later spins stay on the first set too, even if the
    // credit drops again. The second test does the same for a code the title has no set for.
    if (isRich || reelCode >= reelCount) reelCode = 0;
    return reelCode;
}

int CGameCommonInfo::DecFreeGameCount() {
    return freeGameCount = std::max(freeGameCount - 1, 0);
}

void CGameCommonInfo::SetAutoSpin(bool on) {
    autoSpin = on;
    ResetAutoClose();
}

void CGameCommonInfo::ResetAutoClose() {
    autoCloseTime = kAutoCloseTime;
    mTouched = false;
    mUntouchedTime = 0;
}

void CGameCommonInfo::UpdateAutoSpin(bool touched, float seconds) {
    if (!autoSpin) return;
    if (touched) {
        // The first touch raises the closing time from 2 to 10 seconds. Each further touch
        // restarts the untouched count, and 10 seconds without one bring back the 2.
        if (!mTouched) autoCloseTime = kAutoCloseTimeTouched;
        mTouched = true;
        mUntouchedTime = 0;
    } else if (mTouched) {
        mUntouchedTime += seconds;
        if (mUntouchedTime >= kAutoCloseTimeTouched) ResetAutoClose();
    }
}
