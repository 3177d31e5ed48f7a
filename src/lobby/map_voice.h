#pragma once

#include "foundation/sound_manager.h"

// The last sound of a character or machine. Channels are shared: it is no longer the own one once another
// sound plays there.
class MapVoice {
  public:
    void Play(int soundId, bool looping, float volume) {
        CSoundManager* sounds = CSoundManager::GetInstance();
        mSoundId = soundId;
        mChannel = sounds ? sounds->PlayEffectWithVolume(soundId, looping, true, volume) : nullptr;
    }
    bool IsPlaying() const { return mChannel && mChannel->GetSoundId() == mSoundId && mChannel->IsPlaying(); }
    void SetVolume(float volume) {
        if (IsPlaying()) mChannel->SetVolume(volume);
    }
    void Stop() {
        if (IsPlaying()) mChannel->Stop();
        Forget();
    }
    void Forget() { mChannel = nullptr; }

  private:
    Ref<CSoundSource> mChannel;
    int mSoundId = 0;
};
