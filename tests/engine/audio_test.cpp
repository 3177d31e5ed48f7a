#include "engine/audio.h"

#include <SDL2/SDL_mixer.h>
#include <gtest/gtest.h>

#include "../support/sample_wav.h"
#include "base/clock.h"
#include "engine/sound_data.h"

namespace {

TEST(AudioTest, ASoundEndsAfterItsLengthOfGameTimeWithoutASoundCard) {
    Clock::UseManual({});
    AudioSource source;
    source.SetClip(MakeAudioClip("ding", SampleWav(2)));
    ASSERT_TRUE(source.GetClip());
    EXPECT_FALSE(source.IsPlaying());

    source.Play();
    Clock::Advance(1.9);
    EXPECT_TRUE(source.IsPlaying());
    AudioDevice::SetPaused(true);  // the app in the background
    Clock::Advance(60);
    AudioDevice::SetPaused(false);
    EXPECT_TRUE(source.IsPlaying());
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    Clock::Advance(60);
    source.Resume();
    EXPECT_TRUE(source.IsPlaying());
    Clock::Advance(0.2);
    EXPECT_FALSE(source.IsPlaying());

    source.SetLoop(true);
    source.Play();
    Clock::Advance(3600);
    EXPECT_TRUE(source.IsPlaying());
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
    Clock::UseSystem();
}

TEST(AudioTest, WithASoundCardAClipIsDecodedWhenItIsFirstHeard) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    AudioDevice::Open();
    {
        AudioSource source;
        const AudioClipRef clip = MakeAudioClip("ding", SampleWav(2));
        source.SetClip(clip);
        source.Play();
        ASSERT_TRUE(clip->Data()->Chunk());
        const double frames = clip->Data()->Chunk()->alen / 4.0;  // 16 bit, two channels
        EXPECT_NEAR(frames / 44100, 2, 0.05);
        EXPECT_TRUE(source.IsPlaying());
    }
    AudioDevice::Close();
}

TEST(AudioTest, BrokenFilesGiveNoClip) {
    const std::string whole = SampleWav(1);
    for (size_t length : {0, 11, 12, 20, 36})
        EXPECT_FALSE(MakeAudioClip("cut", whole.substr(0, length))) << length;
}

}  // namespace
