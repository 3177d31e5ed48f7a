/*
 * Lends a panel's clips to the shared sound manager under consecutive ids: with mFirstId 500 and
 * three clips, 500 to 502. Init() loads them from the panel's bundle and must come before the
 * first play; the destructor takes the same ids out. Without a sound manager each call does
 * nothing.
 */
#include "shell/panel_sounds.h"

void PanelSounds::Init(const CAssetInfo* asset) {
    CSoundManager* sounds = CSoundManager::GetInstance();
    if (!sounds || !asset) return;
    for (size_t i = 0; i < mClips.size(); ++i)
        sounds->AddClip(mFirstId + int(i), asset->LoadSoundClip(mClips[i]));
}

PanelSounds::~PanelSounds() {
    CSoundManager* sounds = CSoundManager::GetInstance();
    if (!sounds) return;
    for (int id = mFirstId; id < mFirstId + int(mClips.size()); ++id) {
        // Stopped both ways before the removal, since the clip may be running as an effect or as
        // music.
        sounds->StopEffect(id);
        sounds->StopMusic(id);
        sounds->RemoveClip(id);
    }
}

void PanelSounds::Play(int sound, bool looping) const {
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(mFirstId + sound, looping, true);
}

void PanelSounds::Stop(int sound) const {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->StopEffect(mFirstId + sound);
}

void PanelSounds::PlayMusic(int sound, bool looping) const {
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayMusic(mFirstId + sound, looping, {}, true);
}

void PanelSounds::FadeMusic(int sound, float seconds) const {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->FadeOutMusic(mFirstId + sound, seconds);
}
