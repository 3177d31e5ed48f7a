#pragma once

#include "base/my_time.h"
#include "engine/callback.h"
#include "engine/ref.h"
#include "engine/sound/audio.h"

using OnSoundCompletedCallback = Callback<int>;  // the sound id

inline namespace SOUND_MANAGER {

// One channel of the CSoundManager: a voice with a sound id, linear fades and a callback for the end. The
// callback is called when the sound ends by itself or at the end of a fade-out, never by Stop.
class CSoundSource : public Referable {
  public:
    enum FADE_MODE { FADE_NONE, FADE_IN, FADE_OUT };

    // Each stops what the channel played before.
    CSoundSource& Play(int soundId, AudioClipRef clip, float volume, bool loop,
                       OnSoundCompletedCallback callback = {});
    CSoundSource& PlayFadeIn(int soundId, AudioClipRef clip, float volume, bool loop, float fadeTime,
                             OnSoundCompletedCallback callback = {});
    void Stop();
    void Pause() { mAudio.Stop(); }  // counts as ended at the next step

    void SetFadeIn(float maxVolume, float fadeTime);
    void SetFadeOut(float fadeTime);
    void SetVolume(float volume) { mAudio.SetVolume(volume); }
    // The player's switch. It holds through fades and whatever volume is set.
    void Mute() { mAudio.SetMuted(true); }
    void VolumeOn(float maxVolume);

    bool IsEnabled() const { return mIsEnabled; }  // in use
    bool IsPlaying() const { return mIsEnabled && mAudio.IsPlaying(); }
    int GetSoundId() const { return mSoundId; }
    FADE_MODE GetFadeMode() const { return mFadeMode; }
    float GetPassedPlayTime() const;  // since the last start, also after the end

    void Update();  // each frame, by the manager

  private:
    void Start(int soundId, AudioClipRef clip, bool loop, OnSoundCompletedCallback callback);
    void StepFade();
    void Finish();

    AudioSource mAudio;
    OnSoundCompletedCallback mCallback;
    CMyTime mTimeCheck, mStartTime;
    float mMaxVolume = 0.5f, mFadeTime = 0;
    int mSoundId = -1;
    FADE_MODE mFadeMode = FADE_NONE;
    bool mIsEnabled = false, mWasStarted = false;
};

}  // namespace SOUND_MANAGER
