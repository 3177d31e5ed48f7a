/*
 * Plays clips by their id on two fixed sets of channels, one for music and one for effects. A clip
 * must be in mClipList before it can be played; an unknown id gives none. A play call finds the
 * clip, stops or fades what it was told to, and then takes a channel from BestChannel, while
 * OnUpdate steps all channels each frame. Muting changes both the default volumes, for later
 * plays, and the channels themselves.
 */
#include "foundation/sound_manager.h"

#include <algorithm>

#include "engine/bundles/resources.h"
#include "engine/world.h"
#include "foundation/missing_names.h"

namespace {

Ref<CSoundManager> sInstance;

// A free channel, or else the one that plays for the longest time.
CSoundSource& BestChannel(const std::vector<std::unique_ptr<CSoundSource>>& channels) {
    // Needs at least one channel in the list.
    CSoundSource* oldest = channels.front().get();
    for (auto& channel : channels) {
        if (!channel->IsEnabled()) return *channel;
        // Strictly longer, so the earlier channel wins a tie: with all busy for 3, 8 and 8
        // seconds, the second is taken.
        if (channel->GetPassedPlayTime() > oldest->GetPassedPlayTime()) oldest = channel.get();
    }
    return *oldest;
}

// A channel that already fades out keeps the fade time it was given first.
void FadeOut(CSoundSource& channel, float fadeTime) {
    if (channel.IsEnabled() && channel.GetFadeMode() != CSoundSource::FADE_OUT) channel.SetFadeOut(fadeTime);
}

}  // namespace

CSoundManager::CSoundManager() {
    for (int i = 0; i < MAX_MUSIC_CHANNEL; i++)
        mMusicChannels.push_back(std::make_unique<CSoundSource>());
    for (int i = 0; i < MAX_EFFECT_CHANNEL; i++)
        mEffectChannels.push_back(std::make_unique<CSoundSource>());
}

CSoundManager::~CSoundManager() = default;

CSoundManager* CSoundManager::GetInstance() {
    return sInstance.Get();
}

void CSoundManager::Delete() {
    Owner()->Destroy();
}

void CSoundManager::OnWake() {
    sInstance = this;
    // The owner outlives a scene change, and with it the clip list and whatever is playing.
    World::Get().KeepAcrossScenes(Owner());
}

void CSoundManager::OnStart() {
    AddBuiltinClip(COIN_SND, "Sound/common/solo");
    AddBuiltinClip(CLICK, "Sound/common/buttonclick");
}

void CSoundManager::OnUpdate(float) {
    for (auto& channel : mMusicChannels)
        channel->Update();
    for (auto& channel : mEffectChannels)
        channel->Update();
}

void CSoundManager::OnDestroy() {
    StopAllSound();
}

// An empty clip isn't stored, so its id stays unknown and plays nothing. An id added twice has two
// entries: FindClip and RemoveClip take the older one, and it needs two removals.
void CSoundManager::AddClip(int soundId, AudioClipRef clip) {
    if (clip) mClipList.push_back({soundId, std::move(clip)});
}

void CSoundManager::AddBuiltinClip(int soundId, std::string_view path) {
    AudioClipRef clip = Resources::LoadClip(path);
    if (!clip) MissingNames::Report("app", path, "sound");
    AddClip(soundId, std::move(clip));
}

void CSoundManager::RemoveClip(int soundId) {
    const auto found = std::find_if(mClipList.begin(), mClipList.end(),
                                    [soundId](const CSoundClip& entry) { return entry.soundId == soundId; });
    if (found != mClipList.end()) mClipList.erase(found);
}

// The pointer leads into the clip list, so use it at once and don't keep it past a removal.
const CSoundClip* CSoundManager::FindClip(int soundId) const {
    for (auto& entry : mClipList)
        if (entry.soundId == soundId) return &entry;
    return nullptr;
}

// The default volume is 0 while sounds are muted; the effect is started all the same and takes a
// channel.
CSoundSource* CSoundManager::PlayEffect(int soundId, bool looping, bool stopPrevious) {
    return PlayEffectWithVolume(soundId, looping, stopPrevious, mDefaultSoundVolume);
}

CSoundSource* CSoundManager::PlayEffectWithVolume(int soundId, bool looping, bool stopPrevious,
                                                  float volume) {
    const CSoundClip* entry = FindClip(soundId);
    if (!entry) return nullptr;
    // Stops only earlier plays of this id, and does so before a channel is chosen, so that one
    // given free by it can be taken.
    if (stopPrevious) StopEffect(soundId);
    return &BestChannel(mEffectChannels).Play(soundId, entry->clip, volume, looping);
}

// Goes through all channels, as one effect may sound on several at once.
void CSoundManager::StopEffect(int soundId) {
    for (auto& channel : mEffectChannels)
        if (channel->GetSoundId() == soundId) channel->Stop();
}

// When the effect sounds more than once, this gives the first channel in the list, not the latest
// play.
CSoundSource* CSoundManager::FIndEffectChannel(int soundId) const {
    for (auto& channel : mEffectChannels)
        if (channel->IsEnabled() && channel->GetSoundId() == soundId) return channel.get();
    return nullptr;
}

CSoundSource* CSoundManager::PlayMusic(int soundId, bool looping, OnSoundCompletedCallback callback,
                                       bool stopAllMusic) {
    const CSoundClip* entry = FindClip(soundId);
    // Checked before anything is stopped, so an unknown id leaves the present music playing.
    if (!entry) return nullptr;
    if (stopAllMusic) StopAllMusic();
    return &BestChannel(mMusicChannels)
                .Play(soundId, entry->clip, mDefaultMusicVolume, looping, std::move(callback));
}

CSoundSource* CSoundManager::PlayMusic(int soundId, bool looping, float fadeTime,
                                       OnSoundCompletedCallback callback, bool stopAllMusic) {
    const CSoundClip* entry = FindClip(soundId);
    if (!entry) return nullptr;
    // The old music fades out over the same time in which the new one fades in. This has to come
    // before the new piece starts, or that would be faded out as well.
    if (stopAllMusic) FadeOutMusic(fadeTime);
    return &BestChannel(mMusicChannels)
                .PlayFadeIn(soundId, entry->clip, mDefaultMusicVolume, looping, fadeTime,
                            std::move(callback));
}

void CSoundManager::FadeOutMusic(int soundId, float fadeTime) {
    for (auto& channel : mMusicChannels)
        if (channel->GetSoundId() == soundId) FadeOut(*channel, fadeTime);
}

void CSoundManager::FadeOutMusic(float fadeTime) {
    for (auto& channel : mMusicChannels)
        FadeOut(*channel, fadeTime);
}

// Music that is already fading out is left to finish, as stopping it would cut the fade short.
void CSoundManager::StopMusic(int soundId) {
    for (auto& channel : mMusicChannels)
        if (channel->GetSoundId() == soundId && channel->GetFadeMode() != CSoundSource::FADE_OUT)
            channel->Stop();
}

// Music on its way out doesn't count as playing, so a caller that asks first can start the same id
// again during the fade.
bool CSoundManager::IsMusicPlaying(int soundId) const {
    return std::any_of(mMusicChannels.begin(), mMusicChannels.end(), [soundId](auto& channel) {
        return channel->IsEnabled() && channel->GetSoundId() == soundId &&
               channel->GetFadeMode() != CSoundSource::FADE_OUT;
    });
}

// Unlike StopMusic, this also cuts off channels that are fading out.
void CSoundManager::StopAllMusic() {
    for (auto& channel : mMusicChannels)
        channel->Stop();
}

void CSoundManager::StopAllEffect() {
    for (auto& channel : mEffectChannels)
        channel->Stop();
}

void CSoundManager::StopAllSound() {
    StopAllEffect();
    StopAllMusic();
}

// The default volume settles plays still to come, and Switch the channels at hand; one without the
// other would leave some sounds unchanged.
void CSoundManager::MuteSound(bool on) {
    mDefaultSoundVolume = on ? 0 : MAX_VOLUME;
    Switch(mEffectChannels, on);
}

void CSoundManager::MuteMusic(bool on) {
    mDefaultMusicVolume = on ? 0 : MAX_VOLUME;
    Switch(mMusicChannels, on);
}

void CSoundManager::Mute(bool on) {
    MuteMusic(on);
    MuteSound(on);
}

void CSoundManager::Switch(Channels& channels, bool muted) {
    for (auto& channel : channels) {
        if (muted)
            channel->Mute();
        else
            channel->VolumeOn(MAX_VOLUME);
    }
}

void CSoundManager::InitBigwinSound() {
    AddBuiltinClip(BIGWIN_COIN, "Sound/winsnd/coins");
}

// Only takes the clip off the list; a coin loop that still runs is ended by StopBigwinCoin.
void CSoundManager::RemoveBigwinSound() {
    RemoveClip(BIGWIN_COIN);
}

void CSoundManager::PlayBigwinCoin() {
    // The sound loops, so without this check a second call would lay another loop over the first.
    if (!IsEffectPlaying(BIGWIN_COIN)) PlayEffect(BIGWIN_COIN, true);
}

void CSoundManager::StopBigwinCoin() {
    StopEffect(BIGWIN_COIN);
}

void CSoundManager::InitHotTimeStartSound() {
    // The flag makes repeated calls harmless: clips added twice would outlast the single removal.
    if (mHotStartSoundReady) return;
    mHotStartSoundReady = true;
    AddBuiltinClip(HOT_START, "Sound/Hottimesnd/hotstart");
    AddBuiltinClip(HOT_END, "Sound/Hottimesnd/hotend");
}

void CSoundManager::RemoveHotTimeStartSound() {
    if (!mHotStartSoundReady) return;
    mHotStartSoundReady = false;
    RemoveClip(HOT_START);
    RemoveClip(HOT_END);
}

// Has a flag of its own, so these two clips come and go independently of the start and end sounds.
void CSoundManager::InitHotTimePlaySound() {
    if (mHotPlaySoundReady) return;
    mHotPlaySoundReady = true;
    AddBuiltinClip(HOT_WIN, "Sound/Hottimesnd/hotget");
    AddBuiltinClip(HOT_NUM, "Sound/Hottimesnd/hotnum");
}

void CSoundManager::RemoveHotTimePlaySound() {
    if (!mHotPlaySoundReady) return;
    mHotPlaySoundReady = false;
    RemoveClip(HOT_WIN);
    RemoveClip(HOT_NUM);
}

void CSoundManager::PlayHotTimeWin() {
    // Stopping the previous play makes quick wins restart the sound instead of piling up on
    // several channels.
    PlayEffect(HOT_WIN, false, true);
}

void CSoundManager::StopHotTimeWin() {
    StopEffect(HOT_WIN);
}

void CSoundManager::PlayHotTimeNum() {
    // Loops until StopHotTimeNum; stopping the previous play keeps a repeated call from leaving
    // two loops running.
    PlayEffect(HOT_NUM, true, true);
}

void CSoundManager::StopHotTimeNum() {
    StopEffect(HOT_NUM);
}
