/*
 * Runs one voice from start to end. Both ways of playing go through Start, which clears the
 * channel and then sets id, callback and clip. Update moves a running fade along, or ends the
 * sound once the voice has stopped. Both a sound that ends by itself and a fade-out that is over
 * end in Finish, the only place that calls the callback.
 */
#include "foundation/sound_source.h"

#include <utility>

CSoundSource& CSoundSource::Play(int soundId, AudioClipRef clip, float volume, bool loop,
                                 OnSoundCompletedCallback callback) {
    Start(soundId, std::move(clip), loop, std::move(callback));
    mMaxVolume = volume;
    mAudio.SetVolume(volume);
    return *this;
}

CSoundSource& CSoundSource::PlayFadeIn(int soundId, AudioClipRef clip, float volume, bool loop,
                                       float fadeTime, OnSoundCompletedCallback callback) {
    // Silent before the voice starts, so that nothing is heard at the volume of the sound before.
    mAudio.SetVolume(0);
    Start(soundId, std::move(clip), loop, std::move(callback));
    SetFadeIn(volume, fadeTime);
    return *this;
}

void CSoundSource::Start(int soundId, AudioClipRef clip, bool loop, OnSoundCompletedCallback callback) {
    Stop();
    mSoundId = soundId;
    mCallback = std::move(callback);
    mAudio.SetClip(std::move(clip));
    mAudio.SetLoop(loop);
    mAudio.Play();
    mIsEnabled = mWasStarted = true;
    mStartTime.Catch();
}

void CSoundSource::Stop() {
    if (!mIsEnabled) return;
    mAudio.Stop();
    mFadeMode = FADE_NONE;
    mCallback = {};
    mSoundId = -1;
    mIsEnabled = false;
}

void CSoundSource::SetFadeIn(float maxVolume, float fadeTime) {
    mMaxVolume = maxVolume;
    mAudio.SetVolume(0);
    mFadeMode = FADE_IN;
    mFadeTime = fadeTime;
    mTimeCheck.Catch();
}

void CSoundSource::SetFadeOut(float fadeTime) {
    // Starts from the present volume, so a fade-in cut short at 0.2 goes down from 0.2 without a
    // jump.
    mMaxVolume = mAudio.Volume();
    mFadeMode = FADE_OUT;
    mFadeTime = fadeTime;
    mTimeCheck.Catch();
}

void CSoundSource::VolumeOn(float maxVolume) {
    mAudio.SetMuted(false);
    if (!mIsEnabled) return;
    mMaxVolume = maxVolume;
    if (mFadeMode == FADE_NONE) mAudio.SetVolume(maxVolume);
}

float CSoundSource::GetPassedPlayTime() const {
    return mWasStarted ? mStartTime.GetSecond() : 0;
}

void CSoundSource::Update() {
    if (!mIsEnabled) return;
    if (mAudio.IsPlaying())
        StepFade();
    else
        Finish();
}

void CSoundSource::StepFade() {
    if (mFadeMode == FADE_NONE) return;
    const float passed = mTimeCheck.GetSecond();
    const bool isOver = passed >= mFadeTime;
    if (mFadeMode == FADE_IN) {
        // With a maximum of 0.5 and a fade time of 2, a passed time of 0.5 gives 0.125; a fade-out
        // would be at 0.375. A fade time of 0 is over at once and never divides.
        mAudio.SetVolume(isOver ? mMaxVolume : mMaxVolume * passed / mFadeTime);
        if (isOver) mFadeMode = FADE_NONE;
    } else if (isOver) {
        mAudio.SetVolume(0);
        Finish();
    } else {
        mAudio.SetVolume(mMaxVolume * (1 - passed / mFadeTime));
    }
}

// The channel is free before the callback runs, which may well start the next sound on it.
void CSoundSource::Finish() {
    // Callback and id are taken out first, as Stop empties the one and sets the other to -1.
    auto callback = std::exchange(mCallback, {});
    const int soundId = mSoundId;
    Stop();
    callback(soundId);
}
