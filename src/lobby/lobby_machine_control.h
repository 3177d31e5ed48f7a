#pragma once

#include "engine/motion/skeleton.h"
#include "foundation/asset_info.h"
#include "lobby/map_voice.h"

class CLobbyUnit;

// A machine of the lobby at which one of the guests plays: its reels spin and stop, and now and then it
// celebrates a big win with a burst of coins. No credit changes by it.
class CLobbyMachineControl : public Behaviour {
  public:
    enum MSTATUS { MS_IDLE, MS_SPIN, MS_STOP, MS_BIGWIN };

    CLobbyMachineControl(const CAssetInfo* asset, int gameCode, int slotType, bool isVipMachine);

    bool IsIdle() const { return mStatus == MS_IDLE; }
    void StartSpinEvent(CLobbyUnit* target);
    void StartBigwinEvent();
    void SetSoundVolume(float volume);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override { mEffect.Stop(); }

  private:
    struct Reels;
    float GetCoinHeight() const;
    void SetStatus(MSTATUS status);
    void OnReelsStopped();
    void StepBigwin();
    void PlayReels(bool spin);
    void PlayCoins(const char* animation, bool loop);

    const CAssetInfo* mAsset;
    const Reels* mReels;
    const char *mStandingAniName, *mJackpotAniName;
    Ref<Skeleton> mMachineAni, mReel, mCoinAni;
    Ref<CLobbyUnit> mTargetUnit;
    MapVoice mEffect;
    float mSoundVolume = 1;
    float mPassedTime = 0;
    int mSubStep = 0;
    MSTATUS mStatus = MS_IDLE;
    bool mVipMachine;
};
