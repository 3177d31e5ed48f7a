#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/component.h"
#include "foundation/sound_clip.h"
#include "foundation/sound_source.h"

// All music and effects of the game. Screens and titles register their clips under ids of their area when
// they open, play them by id and remove them when they close. The boot scene attaches it to an object of its
// own, which then stays through all scenes.
class CSoundManager : public Behaviour {
  public:
    static constexpr int MAX_MUSIC_CHANNEL = 3, MAX_EFFECT_CHANNEL = 20;
    static constexpr float MAX_VOLUME = 0.5f;

    enum SOUND_ID {
        COIN_SND = 1,
        CLICK = 2,
        BIGWIN_COIN = 3,
        HOT_START = 4,
        HOT_END = 5,
        HOT_WIN = 6,
        HOT_NUM = 7,
        LEVELUP_SND = 50,
        MEDAL_SND = 51,
        MEDAL_SND2 = 52,
        CHAR_SELECT = 53,
        TM_SND = 54,
        SND_LOTTO = 55,
        SND_TIVANNEBONUS = 56,
        SND_HOTTIMEREWARD = 57,
        // Areas: a clip's id is its area's first one and a small index.
        GAME_SOUND_BASE_ID = 100,
        WHEEL_SOUND_BASE_ID = 200,
        VIP_WHEEL_SOUND_BASE_ID = 250,
        VIP_LOUNGE_SOUND_ID = 300,
        LOBBY_SOUND_ID = 350,
        VIP_LOBBY_SOUND_ID = 400,
        COCKTAIL_SOUND_ID = 450,
        SHOP_SOUND = 500,
        BOARDGAME_SOUND = 600,
        ZINTARO_SOUND = 650,
        QUORRIN = 700,
        AMBRELO = 750
    };

    CSoundManager();
    ~CSoundManager() override;
    static CSoundManager* GetInstance();  // none before it wakes and after Delete
    static bool IsValid() { return GetInstance() != nullptr; }
    void Delete();

    // The same id may be registered twice: the first one is played, and removed first.
    void AddClip(int soundId, AudioClipRef clip);
    void RemoveClip(int soundId);
    const CSoundClip* FindClip(int soundId) const;
    bool IsSoundReady(int soundId) const { return FindClip(soundId) != nullptr; }

    // The channel, or none when the id has no clip. When all channels are busy, the longest playing one is
    // taken over.
    CSoundSource* PlayEffect(int soundId, bool looping = false, bool stopPrevious = false);
    CSoundSource* PlayEffectWithVolume(int soundId, bool looping, bool stopPrevious, float volume);
    void StopEffect(int soundId);
    bool IsEffectPlaying(int soundId) const { return FIndEffectChannel(soundId) != nullptr; }
    CSoundSource* FIndEffectChannel(int soundId) const;

    CSoundSource* PlayMusic(int soundId, bool looping, OnSoundCompletedCallback callback, bool stopAllMusic);
    // The music before fades out while this one fades in.
    CSoundSource* PlayMusic(int soundId, bool looping, float fadeTime, OnSoundCompletedCallback callback,
                            bool stopAllMusic);
    void FadeOutMusic(int soundId, float fadeTime);
    void FadeOutMusic(float fadeTime);
    void StopMusic(int soundId);  // one that is fading out finishes its fade
    bool IsMusicPlaying(int soundId) const;

    void StopAllMusic();
    void StopAllEffect();
    void StopAllSound();

    // The player's switches.
    void MuteSound(bool on);
    void MuteMusic(bool on);
    void Mute(bool on);
    float GetEffectVolume() const { return mDefaultSoundVolume; }

    // Sounds that all titles share.
    void InitBigwinSound();
    void RemoveBigwinSound();
    void PlayBigwinCoin();
    void StopBigwinCoin();
    void InitHotTimeStartSound();
    void RemoveHotTimeStartSound();
    void InitHotTimePlaySound();
    void RemoveHotTimePlaySound();
    void PlayHotTimeWin();
    void StopHotTimeWin();
    void PlayHotTimeNum();
    void StopHotTimeNum();

  protected:
    void OnWake() override;
    void OnStart() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    using Channels = std::vector<std::unique_ptr<CSoundSource>>;
    void AddBuiltinClip(int soundId, std::string_view path);
    static void Switch(Channels& channels, bool muted);

    Channels mMusicChannels, mEffectChannels;
    std::vector<CSoundClip> mClipList;
    float mDefaultSoundVolume = 1, mDefaultMusicVolume = 1;  // until the player's settings are known
    bool mHotStartSoundReady = false, mHotPlaySoundReady = false;
};
