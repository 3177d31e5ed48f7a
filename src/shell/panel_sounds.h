#pragma once

#include <span>

#include "foundation/asset_info.h"
#include "foundation/sound_manager.h"

// The clips of one panel, under ids of its area. They are there as long as it is, and are called by their
// place in the list.
class PanelSounds {
  public:
    PanelSounds(int firstId, std::span<const char* const> clips) : mFirstId(firstId), mClips(clips) {}
    ~PanelSounds();
    PanelSounds(const PanelSounds&) = delete;
    void Init(const CAssetInfo* asset);

    void Play(int sound, bool looping = false) const;  // a former play of it ends
    void Stop(int sound) const;
    void PlayMusic(int sound, bool looping) const;  // other music ends
    void FadeMusic(int sound, float seconds) const;

  private:
    int mFirstId;
    std::span<const char* const> mClips;
};
