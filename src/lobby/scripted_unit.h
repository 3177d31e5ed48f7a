#pragma once

#include "lobby/map_voice.h"
#include "lobby/unit_script.h"
#include "lobby/walker.h"

// A character of a map: it walks, follows its script, and is heard the louder the nearer the player's avatar
// is. The maps' own classes say what their scene has to do with it.
class CScriptedUnit : public CWalker {
  public:
    bool IsUnitReady() const { return mIsUnitReady; }
    void EnableSound(bool enabled) { mSoundEnabled = enabled; }

    // Another character, or the scene, tells it something.
    virtual void OnAction(int fromCode, int actionCode);

  protected:
    using CWalker::CWalker;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

    virtual const UnitScript* FindUnitScript() const = 0;
    virtual void Tell(int unitCode) = 0;
    virtual void Call(UnitCall /*call*/) {}
    virtual float GetPlayerDistance() const = 0;  // in design units
    virtual bool MaySound() const { return mSoundEnabled; }
    virtual bool IsVipUnit() const { return false; }
    virtual void Init();
    virtual void Behave(float seconds);  // when it doesn't walk to somewhere
    virtual void OnVolumeChanged(float /*volume*/) {}

    void StartStep(int step);
    void PlaySound(int sound);
    int GetStep() const { return mSubStep; }
    void SetStep(int step) {
        mSubStep = step;
        mTime = 0;
    }
    float GetTime() const { return mTime; }

  private:
    void UpdateSoundVolume();
    void UpdateGreeting(float seconds);
    bool Greet();
    void BackToIdle();
    void PlayLoopSound();
    float GetStepLength(const UnitStep& step) const;

    const UnitScript* mScript = nullptr;
    int mSubStep = 0;
    float mTime = 0;          // in this step
    float mGreetCheck = 0;    // since the last look for the avatar
    float mGreetingTime = 0;  // until it looks whether the avatar is gone
    bool mInsidePlayerArea = false;
    bool mNeedInit = true, mIsUnitReady = false;
    bool mSoundEnabled = true;
    float mLastSoundVolume = 1;
    MapVoice mEffectSound, mLoopSound;
};
