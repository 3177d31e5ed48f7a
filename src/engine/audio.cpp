/*
 * Plays sounds through SDL_mixer, giving a source one mixer channel for its whole life: its index
 * in `voices`. Whether a source is playing is reckoned from the clock and the clip's length, not
 * asked of the mixer, so the answer is the same when no device is open. SetPaused halts the mixer
 * and this sound time together, so that the two stay in step.
 */
#include "engine/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <array>
#include <limits>

#include "base/clock.h"
#include "base/log.h"
#include "engine/sound_data.h"
#include "engine/sound_format.h"

namespace {

constexpr int kVoices = 32;
constexpr int kBufferSamples = 1024;

std::array<AudioSource*, kVoices> voices{};
bool isOpen = false;
bool isPaused = false;
int64_t pausedAt = 0, pausedTicks = 0;

// The game's stopwatch time without the app's pauses.
double SoundTime() {
    // Paused at tick 500 after 100 ticks of earlier pauses, the time stands at 400. Resuming at
    // tick 800 makes `pausedTicks` 400, and it goes on from 400 without a jump.
    return double((isPaused ? pausedAt : Clock::Ticks()) - pausedTicks) / DateTime::kTicksPerSecond;
}

// With all 32 voices taken the answer is -1: such a source keeps time but is not heard.
int TakeVoice(AudioSource* source) {
    for (int i = 0; i < kVoices; i++)
        if (!voices[i]) return voices[i] = source, i;
    return -1;
}

}  // namespace

AudioClip::AudioClip(std::string name, std::shared_ptr<const SoundData> data, float seconds)
    : mName(std::move(name)), mData(std::move(data)), mSeconds(seconds) {}

AudioSource::AudioSource() : mVoice(TakeVoice(this)) {}

AudioSource::~AudioSource() {
    Stop();
    if (mVoice >= 0) voices[mVoice] = nullptr;
}

void AudioSource::SetClip(AudioClipRef clip) {
    if (clip == mClip) return;
    Stop();
    mClip = std::move(clip);
}

void AudioSource::SetVolume(float volume) {
    if (volume == mVolume) return;
    mVolume = volume;
    ApplyVolume();
}

void AudioSource::SetMuted(bool muted) {
    if (muted == mMuted) return;
    mMuted = muted;
    ApplyVolume();
}

void AudioSource::ApplyVolume() {
    if (isOpen && mVoice >= 0) Mix_Volume(mVoice, mMuted ? 0 : int(mVolume * MIX_MAX_VOLUME + 0.5f));
}

void AudioSource::Play() {
    Start(mClip, mLoop);
}

void AudioSource::PlayOneShot(AudioClipRef clip) {
    Start(clip, false);
}

void AudioSource::Start(const AudioClipRef& clip, bool loop) {
    Stop();
    if (!clip) return;
    // Keeps the clip alive while the mixer reads its samples, since a one-shot clip need not be
    // `mClip`.
    mPlayed = clip;
    mEndsAt = loop ? std::numeric_limits<double>::infinity() : SoundTime() + clip->Length();
    if (!isOpen || mVoice < 0 || !clip->Data()) return;
    ApplyVolume();
    if (Mix_Chunk* chunk = clip->Data()->Chunk()) Mix_PlayChannel(mVoice, chunk, loop ? -1 : 0);
}

void AudioSource::Stop() {
    if (!mPlayed) return;
    if (isOpen && mVoice >= 0) Mix_HaltChannel(mVoice);
    mPlayed = nullptr;
    mPausedAt = -1;
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    mPausedAt = SoundTime();
    if (isOpen && mVoice >= 0) Mix_Pause(mVoice);
}

void AudioSource::Resume() {
    if (mPausedAt < 0) return;
    // The end moves by the length of the pause: due at 10, paused at 4 and resumed at 7, it ends
    // at 13.
    mEndsAt += SoundTime() - mPausedAt;
    mPausedAt = -1;
    if (isOpen && mVoice >= 0) Mix_Resume(mVoice);
}

bool AudioSource::IsPlaying() const {
    return mPlayed && mPausedAt < 0 && SoundTime() < mEndsAt;
}

void AudioDevice::Open() {
    if (isOpen || Clock::IsManual()) return;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        Mix_OpenAudioDevice(kSoundRate, AUDIO_S16SYS, kSoundChannels, kBufferSamples, nullptr, 0) != 0) {
        LogInfo(std::string("The game runs without sound: ") + SDL_GetError());
        return;
    }
    Mix_AllocateChannels(kVoices);
    isOpen = true;
    // Volumes set before the device was open have not reached the mixer yet.
    for (AudioSource* source : voices)
        if (source) source->ApplyVolume();
}

void AudioDevice::Close() {
    if (!isOpen) return;
    // Cleared first, so that sources destroyed later leave the closed mixer alone.
    isOpen = false;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void AudioDevice::SetPaused(bool paused) {
    if (paused == isPaused) return;
    if (paused)
        pausedAt = Clock::Ticks();
    else
        pausedTicks += Clock::Ticks() - pausedAt;
    isPaused = paused;
    if (!isOpen) return;
    for (int i = 0; i < kVoices; i++) {
        // On the way back, a source that was paused by its own Pause stays silent.
        if (paused)
            Mix_Pause(i);
        else if (voices[i] && voices[i]->mPausedAt < 0)
            Mix_Resume(i);
    }
}
