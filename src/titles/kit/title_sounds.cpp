/*
 * Hands a title's clips to the app's sound manager under consecutive ids, then plays, fades and
 * stops them by those ids. The manager is fetched anew on each call, and without one nothing
 * sounds. Id 0 stands for a clip that the title lacks and is passed over when something is to
 * play. PlayCountStart and StopCount form a pair: the first remembers its start clip in
 * mCountStart, and both use the same test to see whether a total has a clip of its own.
 */
#include "titles/kit/title_sounds.h"

#include "foundation/sound_manager.h"

namespace {

constexpr float kFadeTime = 0.6f;

}  // namespace

void CTitleSounds::Init(const CAssetInfo& asset) {
    CSoundManager* manager = CSoundManager::GetInstance();
    if (!manager) return;
    mReady = true;
    int id = CSoundManager::GAME_SOUND_BASE_ID;
    // The third clip gets the base id plus 2. The destructor counts up the same way, so the list
    // must keep its length until then.
    for (const char* clip : mStyle.clips)
        manager->AddClip(id++, asset.LoadSoundClip(clip));
}

CTitleSounds::~CTitleSounds() {
    CSoundManager* manager = CSoundManager::GetInstance();
    // If Init never reached the manager, nothing was registered, and stopping all sound would only
    // silence others.
    if (!manager || !mReady) return;
    manager->StopAllSound();
    for (int i = 0; i < int(mStyle.clips.size()); i++)
        manager->RemoveClip(CSoundManager::GAME_SOUND_BASE_ID + i);
}

void CTitleSounds::PlayEffect(int id, bool looping) {
    if (CSoundManager* manager = CSoundManager::GetInstance(); manager && id)
        manager->PlayEffect(id, looping, true);
}

void CTitleSounds::StopEffect(int id) {
    if (CSoundManager* manager = CSoundManager::GetInstance(); manager && id) manager->StopEffect(id);
}

void CTitleSounds::KeepEffect(int id) {
    CSoundManager* manager = CSoundManager::GetInstance();
    if (manager && !manager->IsEffectPlaying(id)) PlayEffect(id);
}

// The place grows even past the end: in a row of three, place 2 plays the last clip and gives 3,
// then 3 plays nothing and gives 4.
int CTitleSounds::PlayNext(std::span<const int> row, int place) {
    if (size_t(place) < row.size()) PlayEffect(row[size_t(place)]);
    return place + 1;
}

// When this music already plays, the new onEnd is dropped without being called.
void CTitleSounds::PlayMusic(int id, bool looping, OnSoundCompletedCallback onEnd) {
    CSoundManager* manager = CSoundManager::GetInstance();
    if (manager && id && !manager->IsMusicPlaying(id))
        manager->PlayMusic(id, looping, std::move(onEnd), true);
}

void CTitleSounds::FadeInMusic(int id) {
    CSoundManager* manager = CSoundManager::GetInstance();
    if (manager && id && !manager->IsMusicPlaying(id)) manager->PlayMusic(id, true, kFadeTime, {}, true);
}

void CTitleSounds::FadeMusic(int id) {
    CSoundManager* manager = CSoundManager::GetInstance();
    if (manager && id && manager->IsMusicPlaying(id)) manager->FadeOutMusic(id, kFadeTime);
}

void CTitleSounds::StopAll() {
    if (CSoundManager* manager = CSoundManager::GetInstance()) manager->StopAllSound();
}

void CTitleSounds::PlayCountStart(CountKind kind, const CountChoices& choices) {
    if (kind == TOTAL_COUNT && mStyle.totalCount)
        return PlayEffect(mStyle.totalCount, choices.totalSound == CountSound::Looped);
    int own = kind == LONG_COUNT       ? mStyle.longCountStart
              : kind == FREESPIN_COUNT ? mStyle.freespinCountStart
                                       : 0;
    mCountStart = own ? own : mStyle.countStart;
    PlayEffect(mCountStart);
    PlayEffect(mStyle.count, choices.sound == CountSound::Looped);
}

void CTitleSounds::StopCount(bool total, const CountChoices& choices) {
    if (total && mStyle.totalCount) return StopEffect(mStyle.totalCount);
    if (choices.startSound == CountStartSound::EndsWithCount) StopEffect(mCountStart);
    StopEffect(mStyle.count);
    PlayEffect(mStyle.countEnd);
}
