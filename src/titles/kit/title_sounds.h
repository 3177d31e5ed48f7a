#pragma once

#include "foundation/asset_info.h"
#include "foundation/sound_source.h"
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
    void KeepEffect(int id);                        // unless it plays already
    void StopEffect(int id);
    // The next one of a row, none beyond its end; gives the place after it.
    int PlayNext(std::span<const int> row, int place);
    // Other music ends; nothing happens when it plays already. `onEnd` comes at its own end or that of a
    // fade.
    void PlayMusic(int id, bool looping = true, OnSoundCompletedCallback onEnd = {});
    void FadeInMusic(int id);  // it loops, and other music fades out meanwhile
    void FadeMusic(int id);    // when it plays
    void StopAll();

    enum CountKind { SHORT_COUNT, LONG_COUNT, FREESPIN_COUNT, TOTAL_COUNT };
    void PlayCountStart(CountKind kind, const CountChoices& choices);
    void StopCount(bool total, const CountChoices& choices);

  private:
    const SoundStyle& mStyle;
    int mCountStart = 0;  // of the running count
    bool mReady = false;
};
