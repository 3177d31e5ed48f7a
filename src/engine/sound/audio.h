#pragma once

#include <memory>
#include <string>

class SoundData;

// A sound ready to play.
class AudioClip {
  public:
    // `packed`: an Ogg Vorbis file.
    explicit AudioClip(std::string name, std::string packed, float seconds);
    const std::string& Name() const { return mName; }
    float Length() const { return mSeconds; }  // in seconds
    const std::shared_ptr<SoundData>& Data() const { return mData; }

  private:
    std::string mName;
    std::shared_ptr<SoundData> mData;
    float mSeconds;
};
using AudioClipRef = std::shared_ptr<const AudioClip>;

// One voice. It ends after its clip's length on the game's clock, whatever the mixer does, so everything runs
// to time without a sound card too.
class AudioSource {
  public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    void SetClip(AudioClipRef clip);
    const AudioClipRef& GetClip() const { return mClip; }
    void SetLoop(bool loop) { mLoop = loop; }
    float Volume() const { return mVolume; }
    void SetVolume(float volume);  // 0..1
    // A second factor, for "off": it holds whatever the volume does.
    void SetMuted(bool muted);
    float HeardVolume() const { return mMuted ? 0 : mVolume; }

    void Play();
    void Stop();
    bool IsPlaying() const;

  private:
    friend class AudioDevice;
    void ApplyVolume();
    void StartVoice();
    AudioClipRef mClip;
    int mVoice = -1;     // the mixer's channel; none when all are taken
    double mEndsAt = 0;  // by the sounds' clock
    float mVolume = 1;
    bool mLoop = false, mMuted = false, mIsStarted = false;
    bool mIsHeard = false;  // the mixer has it; a sound that is still being unpacked comes a little later
};

class AudioDevice {
  public:
    static void Open();  // silent without a sound card, and with the clock driven by hand
    static void Close();
    static void Update();                // each frame
    static void SetPaused(bool paused);  // the app is in the background; the sounds' time stands still too
};
