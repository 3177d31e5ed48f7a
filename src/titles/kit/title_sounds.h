#pragma once

#include "foundation/asset_info.h"
#include "titles/kit/slot_title.h"

// A title's clips: registered while it lives, played by their ids. Without a sound manager all is silent.
class CTitleSounds {
  public:
    explicit CTitleSounds(const SoundStyle& style) : mStyle(style) {}
    ~CTitleSounds();
    CTitleSounds(const CTitleSounds&) = delete;
    CTitleSounds& operator=(const CTitleSounds&) = delete;
    void Init(const CAssetInfo& asset);

    const SoundStyle& Ids() const { return mStyle; }

    void PlayEffect(int id, bool looping = false);  // a former play of it ends
    void StopEffect(int id);
    void PlayMusic(int id, bool looping = true);  // other music ends; nothing happens when it plays already
    void FadeMusic(int id);                       // when it plays
    void StopAll();

    void PlayCountStart();
    void StopCount();

  private:
    const SoundStyle& mStyle;
    bool mReady = false;
};
