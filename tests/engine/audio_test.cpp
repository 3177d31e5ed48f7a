/*
 * Plays a two-second clip against a clock moved by hand and checks when the source counts as
 * finished.
 */
#include "engine/sound/audio.h"

#include <gtest/gtest.h>

#include "base/clock.h"

namespace {

TEST(AudioTest, ASoundEndsAfterItsLengthOfGameTimeWithoutASoundCard) {
    Clock::UseManual({});
    AudioSource source;
    source.SetClip(std::make_shared<AudioClip>("ding", "", 2));
    ASSERT_TRUE(source.GetClip());
    EXPECT_FALSE(source.IsPlaying());

    source.Play();
    Clock::Advance(1.9);
    EXPECT_TRUE(source.IsPlaying());
    // The 60 seconds spent paused do not count: 1.9 + 0.2 = 2.1 passes the length of 2 only
    // afterwards.
    AudioDevice::SetPaused(true);  // the app in the background
    Clock::Advance(60);
    AudioDevice::SetPaused(false);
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

}  // namespace
