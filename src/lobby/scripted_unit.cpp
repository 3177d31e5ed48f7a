/*
 * Drives a map character by a data script. Each update refreshes its loudness, advances the step
 * clock and lets Behave choose what follows; a step's end, a roll, a greeting or a told action
 * then leads to StartStep. That resets the clock and starts the step's animation and sound, while
 * number 0 goes through BackToIdle. mSubStep and mTime hold the place in the script, which Init
 * looks up at the first update.
 */
#include "lobby/scripted_unit.h"

#include <algorithm>
#include <cmath>

#include "base/random_util.h"
#include "foundation/sound_manager.h"

namespace {

constexpr float kGreetDistance = 250, kGreetEvery = 1, kGreetPause = 15, kGoneEvery = 2;
constexpr float kHearing = 400;  // beyond this distance a character isn't heard
constexpr float kQuietest = 0.05f;
constexpr int kCalmSteps = 1;        // standing, and its own first act
constexpr float kBreathTime = 3.2f;  // of the standing animation, with one blink

}  // namespace

// The first script that lists the code wins. The result points into the vector, so that must stay
// alive and unchanged.
const UnitScript* FindScript(const std::vector<UnitScript>& scripts, int unitCode) {
    for (const UnitScript& script : scripts)
        if (std::find(script.codes.begin(), script.codes.end(), unitCode) != script.codes.end())
            return &script;
    return nullptr;
}

void CScriptedUnit::OnUpdate(float seconds) {
    if (mNeedInit) {
        mNeedInit = false;
        Init();
        mIsUnitReady = true;
    }
    UpdateSoundVolume();
    mTime += seconds;
    UpdateGreeting(seconds);
    Behave(seconds);
    if (IsMoving()) MoveUnit(seconds);
}

void CScriptedUnit::Init() {
    mScript = FindUnitScript();
    // PlayLoopSound starts at this volume; the distance is counted in right after Init.
    if (CSoundManager* sounds = CSoundManager::GetInstance()) mLastSoundVolume = sounds->GetEffectVolume();
    PlayStanding();
    if (IsPlayer()) SetRight();
    // Each begins at another point, by its place, or all would breathe and blink at once.
    if (mAni && !IsPlayer()) mAni->Advance(std::fmod(std::abs(GetPosX()), kBreathTime));
    PlayLoopSound();
}

void CScriptedUnit::OnDestroy() {
    mEffectSound.Stop();
    mLoopSound.Stop();
}

// The script

void CScriptedUnit::Behave(float /*seconds*/) {
    if (!mScript) return;
    if (mSubStep == 0 && Greet()) return;
    const UnitStep& step = mScript->steps[size_t(mSubStep)];
    // A step with a roll ignores its length and next. With every 5 and chance 30, the clock
    // restarts every 5 seconds, and about three rolls in ten leave the step.
    if (const UnitRoll& roll = step.roll; roll.every > 0) {
        if (mTime < roll.every) return;
        mTime = 0;
        if (CRandomUtil::GetPercentF() >= roll.chance) return;
        bool other = roll.orStep >= 0 && CRandomUtil::TrueFalse();
        return StartStep(other ? roll.orStep : roll.step);
    }
    bool endless = mSubStep == 0 || (step.loop && step.times == 0);
    if (!endless && mTime >= GetStepLength(step)) StartStep(step.next);
}

float CScriptedUnit::GetStepLength(const UnitStep& step) const {
    if (step.seconds > 0) return step.seconds;
    const CLobbyAni* animation = GetAnimation(step.animation);
    // A 2-second animation with times 3 lasts 6 seconds, with times 0 one length. A missing
    // animation gives 0, so the step ends at the next check.
    return (animation ? animation->time : 0) * std::max(step.times, 1.0f);
}

// Needs a script and a valid step number, as neither is checked here; OnAction sorts out kGoOn
// beforehand.
void CScriptedUnit::StartStep(int number) {
    if (number == 0) return BackToIdle();
    const UnitStep& step = mScript->steps[size_t(number)];
    SetStep(number);
    mGreetCheck = 0;
    PlayAnimation(step.animation, step.loop);
    if (mScript->loopPauses) mLoopSound.Stop();
    PlaySound(IsVipUnit() && step.vipSound ? step.vipSound : step.sound);
    for (int unit : step.tells)
        Tell(unit);
    if (step.call != UnitCall::None) Call(step.call);
}

void CScriptedUnit::BackToIdle() {
    SetStep(0);
    mGreetCheck = 0;
    // Forget, not Stop: the act's sound may ring out, but no longer follows the volume.
    mEffectSound.Forget();
    PlayStanding();
    PlayLoopSound();
}

void CScriptedUnit::OnAction(int fromCode, int actionCode) {
    if (!mScript) return;
    // The first fitting reply decides, even if it then does nothing, so special replies must come
    // before general ones.
    for (const UnitReply& reply : mScript->replies) {
        bool fits = (reply.from == kAnyone || reply.from == fromCode) &&
                    (reply.action == kAnything || reply.action == actionCode);
        if (!fits) continue;
        if (reply.step == kGoOn) return PlaySound(reply.sound);
        if (reply.step == 0 && mSubStep == 0) return;
        if (!reply.onlyCalm || mSubStep <= kCalmSteps) StartStep(reply.step);
        return;
    }
}

// It greets the avatar when that comes near, and again only after it was away for a while.
bool CScriptedUnit::Greet() {
    if (!mScript->greeting || mInsidePlayerArea || mGreetCheck < kGreetEvery) return false;
    mGreetCheck = 0;
    if (GetPlayerDistance() > kGreetDistance) return false;
    mInsidePlayerArea = true;
    // After 15 seconds it looks whether the avatar is gone, then every 2 seconds until it is.
    mGreetingTime = kGreetPause;
    StartStep(mScript->greeting);
    return true;
}

void CScriptedUnit::UpdateGreeting(float seconds) {
    mGreetCheck += seconds;
    if (!mInsidePlayerArea) return;
    mGreetingTime -= seconds;
    if (mGreetingTime > 0) return;
    mGreetingTime = kGoneEvery;
    if (GetPlayerDistance() > kGreetDistance) mInsidePlayerArea = false;
}

// Sounds

void CScriptedUnit::UpdateSoundVolume() {
    CSoundManager* sounds = CSoundManager::GetInstance();
    if (!sounds || IsPlayer()) return;
    float volume = sounds->GetEffectVolume();
    if (mSoundEnabled) {
        float near = 1 - GetPlayerDistance() / kHearing;
        // At distance 100, near is 0.75 and the factor 0.05 + 0.95 * 0.75 = 0.7625. From 400 on it
        // is silent.
        volume *= near > 0 ? kQuietest + (1 - kQuietest) * near : 0;
    }
    if (volume == mLastSoundVolume) return;
    mLastSoundVolume = volume;
    mEffectSound.SetVolume(volume);
    mLoopSound.SetVolume(volume);
    OnVolumeChanged(volume);
}

void CScriptedUnit::PlaySound(int sound) {
    mEffectSound.Forget();
    if (sound && MaySound()) mEffectSound.Play(sound, false, mLastSoundVolume);
}

void CScriptedUnit::PlayLoopSound() {
    // The test for playing keeps a second copy of the loop from starting when an act hadn't paused
    // it.
    if (mScript && mScript->loopSound && MaySound() && !mLoopSound.IsPlaying())
        mLoopSound.Play(mScript->loopSound, true, mLastSoundVolume);
}
