/*
 * Plays clips on up to 32 mixer channels and keeps its own account of what plays and until when. A
 * source takes a slot in sVoices for its lifetime, and the slot's index is its mixer channel. Play
 * sets the end time and then tries the mixer; while the clip has no chunk yet, AudioDevice::Update
 * tries again. AudioWatch answers from the same slots, so it works with the device closed, but a
 * source that found no free slot is missing there.
 */
#include "engine/sound/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <array>
#include <limits>
#include <mutex>
#include <set>

#include "base/clock.h"
#include "base/log.h"
#include "engine/sound/audio_watch.h"
#include "engine/sound/sound_data.h"
#include "engine/sound/sound_format.h"

namespace {

constexpr int kVoices = 32;
constexpr int kBufferSamples = 1024;

std::array<AudioSource*, kVoices> sVoices{};
std::function<void(const std::string&)> sStartListener;
std::mutex sKnownClipsLock;  // Bundles are opened beside the main thread.
std::set<std::string> sKnownClips;
bool sIsOpen = false;
bool sIsPaused = false;
int64_t sPausedAt = 0, sPausedTicks = 0;

// The game's stopwatch time without the app's pauses.
double SoundTime() {
    // While paused the time stands at sPausedAt. Paused at tick 500 with 100 paused ticks so far
    // gives 400; resuming at 700 raises the sum to 300, and 700 - 300 is 400 again, so the time
    // doesn't jump.
    return double((sIsPaused ? sPausedAt : Clock::Ticks()) - sPausedTicks) / DateTime::kTicksPerSecond;
}

int TakeVoice(AudioSource* source) {
    for (int i = 0; i < kVoices; i++) {
        if (sVoices[i]) continue;
        sVoices[i] = source;
        return i;
    }
    return -1;
}

}  // namespace

AudioClip::AudioClip(std::string name, std::string packed, float seconds)
    : mName(std::move(name)), mData(std::make_shared<SoundData>(std::move(packed))), mSeconds(seconds) {
    std::scoped_lock lock(sKnownClipsLock);
    sKnownClips.insert(mName);
}

AudioSource::AudioSource() : mVoice(TakeVoice(this)) {}

AudioSource::~AudioSource() {
    // The channel is halted before the slot is freed, or the next source to take it would find
    // this one's sound still on its channel.
    Stop();
    if (mVoice >= 0) sVoices[mVoice] = nullptr;
}

void AudioSource::SetClip(AudioClipRef clip) {
    if (clip == mClip) return;
    // Stopping before the swap keeps the rule that a started source has a clip, which PlayingClips
    // and VolumeOf rely on when they read its name.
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
    if (sIsOpen && mVoice >= 0) Mix_Volume(mVoice, int(HeardVolume() * MIX_MAX_VOLUME + 0.5f));
}

void AudioSource::Play() {
    Stop();
    if (!mClip) return;
    mIsStarted = true;
    mEndsAt = mLoop ? std::numeric_limits<double>::infinity() : SoundTime() + mClip->Length();
    ApplyVolume();
    StartVoice();
    if (sStartListener) sStartListener(mClip->Name());
}

void AudioSource::StartVoice() {
    if (!sIsOpen || mVoice < 0) return;
    Mix_Chunk* chunk = mClip->Data()->Chunk();
    // A null chunk leaves mIsHeard false, which makes Update call again. The clip then starts from
    // its beginning, yet mEndsAt stays as Play set it.
    mIsHeard = chunk && Mix_PlayChannel(mVoice, chunk, mLoop ? -1 : 0) >= 0;
}

void AudioSource::Stop() {
    if (!mIsStarted) return;
    if (sIsOpen && mVoice >= 0) Mix_HaltChannel(mVoice);
    mIsStarted = mIsHeard = false;
}

bool AudioSource::IsPlaying() const {
    return mIsStarted && SoundTime() < mEndsAt;
}

void AudioDevice::Open() {
    if (sIsOpen || Clock::IsManual()) return;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        Mix_OpenAudioDevice(kSoundRate, AUDIO_S16SYS, kSoundChannels, kBufferSamples, nullptr, 0) != 0) {
        LogInfo(std::string("The game runs without sound: ") + SDL_GetError());
        return;
    }
    Mix_AllocateChannels(kVoices);
    sIsOpen = true;
    // Volumes set while the device was closed did not reach the mixer, so they are handed over
    // now. Sounds already started follow through Update.
    for (AudioSource* source : sVoices)
        if (source) source->ApplyVolume();
}

void AudioDevice::Close() {
    if (!sIsOpen) return;
    sIsOpen = false;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void AudioDevice::Update() {
    if (!sIsOpen || sIsPaused) return;
    for (AudioSource* source : sVoices)
        if (source && !source->mIsHeard && source->IsPlaying()) source->StartVoice();
}

void AudioDevice::SetPaused(bool paused) {
    // A repeated call must not get past here: a second pause would move sPausedAt and lose the
    // time since the first. The sums below are kept with the device closed too.
    if (paused == sIsPaused) return;
    if (paused)
        sPausedAt = Clock::Ticks();
    else
        sPausedTicks += Clock::Ticks() - sPausedAt;
    sIsPaused = paused;
    if (!sIsOpen) return;
    constexpr int kAll = -1;
    if (paused)
        Mix_Pause(kAll);
    else
        Mix_Resume(kAll);
}

void AudioWatch::SetStartListener(std::function<void(const std::string& clip)> listener) {
    sStartListener = std::move(listener);
}

std::vector<std::string> AudioWatch::KnownClips() {
    std::scoped_lock lock(sKnownClipsLock);
    return {sKnownClips.begin(), sKnownClips.end()};
}

std::vector<std::string> AudioWatch::PlayingClips() {
    std::vector<std::string> clips;
    for (const AudioSource* source : sVoices)
        if (source && source->IsPlaying()) clips.push_back(source->GetClip()->Name());
    return clips;
}

float AudioWatch::VolumeOf(const std::string& clip) {
    for (const AudioSource* source : sVoices)
        if (source && source->IsPlaying() && source->GetClip()->Name() == clip) return source->HeardVolume();
    return 0;
}
