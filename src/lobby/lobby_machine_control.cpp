/*
 * Runs a slot machine on the floor through timed states. StartSpinEvent leads from spin to stop to
 * idle and may then tell the target unit whether it won; StartBigwinEvent plays three steps of
 * coins and returns to idle. OnUpdate compares mPassedTime with the length of the current state,
 * and SetStatus resets time and step together, so a state must be entered through it. A game
 * without an entry in the reel table still goes through the states, but its reels show no
 * animation.
 */
#include "lobby/lobby_machine_control.h"

#include "base/log.h"
#include "base/random_util.h"
#include "lobby/lobby_sounds.h"
#include "lobby/lobby_unit.h"
#include "net/game_configure_manager.h"

// How the reels of a title move, and how high its machine is.
struct CLobbyMachineControl::Reels {
    int gameCode;
    const char *spin, *stop;
    float stopTime;
    bool high;
};

namespace {

constexpr float kSpinTime = 0.999f;
constexpr float kNewsChance = 30, kWinChance = 50;  // percent
constexpr float kBigwinSteps[] = {1.267f, 2, 1.5f};
constexpr float kCoinHeight = 36.5f, kHighCoinHeight = 159, kVipCoinHeight = 209;

}  // namespace

CLobbyMachineControl::CLobbyMachineControl(const CAssetInfo* asset, int gameCode, int slotType,
                                           bool isVipMachine)
    : mAsset(asset), mVipMachine(isVipMachine) {
    static constexpr Reels kReels[] = {
        {4, "wexmoor5_spin", "wexmoor5_stop", 1.133f, true},
        {10, "istrada_spin", "istrada_stop", 1.133f, false},
        {12, "mirtago win_spin", "mirtago win_stop", 0.8f, false},
        {14, "pellomar_spin", "pellomar_stop", 0.8f, false},
        {24, "hexalo_spin", "hexalo_stop", 1.133f, true},
        {35, "carvello_spin", "carvello_stop", 1.133f, false},
        {40, "rondelo_spin", "rondelo_stop", 1.133f, false},
        {41, "qaltimo_spin", "qaltimo_stop", 1.133f, true},
    };
    mReels = nullptr;
    // The table is static, so the pointer stays valid after the constructor; an unknown code
    // leaves it null.
    for (const Reels& reels : kReels)
        if (reels.gameCode == gameCode) mReels = &reels;
    mStandingAniName = slotType == 0 ? "1slot_standing" : "3slot_standing";
    mJackpotAniName = slotType == 0 ? "1slot_jackpot" : "3slot_jackpot";
}

void CLobbyMachineControl::OnWake() {
    mMachineAni = Owner()->Get<Skeleton>();
    Object* reel = Owner()->Find("reel");
    mReel = reel ? reel->Get<Skeleton>() : nullptr;
    TemplateRef coins = mAsset ? mAsset->LoadTemplate(mVipMachine ? "coinani" : "coinpref") : nullptr;
    // The reels are already looked up, so a machine without coins can still spin.
    if (!coins) return LogWarn("coin prefab not found.");
    Object* burst = coins->Instantiate(Owner());
    burst->SetPosition(Vec3{0, GetCoinHeight(), -2});
    burst->SetActive(false);
    mCoinAni = burst->Get<Skeleton>();
}

float CLobbyMachineControl::GetCoinHeight() const {
    // A high machine is decided before a VIP one: code 4 gets 159 either way, while code 14 gets
    // 209 as a VIP machine and 36.5 otherwise.
    if (mReels && mReels->high) return kHighCoinHeight;
    return mReels && mVipMachine ? kVipCoinHeight : kCoinHeight;
}

void CLobbyMachineControl::OnUpdate(float seconds) {
    mPassedTime += seconds;
    if (mStatus == MS_SPIN && mPassedTime >= kSpinTime) {
        SetStatus(MS_STOP);
        PlayReels(false);
    } else if (mStatus == MS_STOP && mPassedTime >= (mReels ? mReels->stopTime : 0)) {
        // Idle comes before the news, so that an event which the unit starts in answer is not
        // overwritten.
        SetStatus(MS_IDLE);
        OnReelsStopped();
    } else if (mStatus == MS_BIGWIN && mPassedTime >= kBigwinSteps[mSubStep]) {
        StepBigwin();
    }
}

void CLobbyMachineControl::SetStatus(MSTATUS status) {
    mStatus = status;
    mPassedTime = 0;
    mSubStep = 0;
}

void CLobbyMachineControl::StartSpinEvent(CLobbyUnit* target) {
    mTargetUnit = target;
    SetStatus(MS_SPIN);
    PlayReels(true);
}

void CLobbyMachineControl::OnReelsStopped() {
    // With a target, about 30 in 100 spins bring news, and half of it is a win: some 15 each way.
    if (mTargetUnit && CRandomUtil::GetPercentF() < kNewsChance)
        mTargetUnit->OnMachineEvent(CRandomUtil::GetPercent() < kWinChance);
}

void CLobbyMachineControl::PlayReels(bool spin) {
    if (!mReel) return;
    if (!mReels) return mReel->Clear();
    mReel->Play(spin ? mReels->spin : mReels->stop, spin);
}

// The big win

void CLobbyMachineControl::StartBigwinEvent() {
    SetStatus(MS_BIGWIN);
    if (mMachineAni) mMachineAni->Play(mJackpotAniName, true);
    PlayCoins("coin_big_effect_coin_move_start", false);
    if (CGameConfigureManager::GetInstance().IsSoundOn())
        mEffect.Play(mVipMachine ? int(VSND_BIGWIN) : int(LSND_BIGWIN), false, mSoundVolume);
}

void CLobbyMachineControl::StepBigwin() {
    mPassedTime = 0;
    if (mSubStep == 0) PlayCoins("coin_big_effect_coin_move_ing", true);
    if (mSubStep == 1) PlayCoins("coin_big_effect_coin_move_end", false);
    // mSubStep is also the index into kBigwinSteps, so after the third step, 1.267 + 2 + 1.5 =
    // 4.767 seconds in all, SetStatus has to bring it back to 0.
    if (++mSubStep < 3) return;
    mEffect.Stop();
    if (mMachineAni) mMachineAni->Play(mStandingAniName, true);
    if (mCoinAni) mCoinAni->Owner()->SetActive(false);
    SetStatus(MS_IDLE);
}

void CLobbyMachineControl::PlayCoins(const char* animation, bool loop) {
    if (!mCoinAni) return;
    mCoinAni->Owner()->SetActive(true);
    mCoinAni->Play(animation, loop);
}

void CLobbyMachineControl::SetSoundVolume(float volume) {
    // Kept for the next big win as well as applied to the effect that sounds now.
    mSoundVolume = volume;
    mEffect.SetVolume(volume);
}
