/*
 * Plays effects and music on a manual clock and checks channels, end callbacks and volumes. Run
 * moves the clock and the world by the same time, which drives both the playing clips and the
 * fades. Ends are collected by sound id, and volumes are read from AudioWatch by clip name.
 */
#include "foundation/sound_manager.h"

#include <gtest/gtest.h>

#include "base/clock.h"
#include "engine/sound/audio.h"
#include "engine/sound/audio_watch.h"
#include "engine/world.h"

namespace {

constexpr int kShort = 100, kLong = 101, kMissing = 102;

class SoundManagerTest : public testing::Test {
  protected:
    SoundManagerTest() {
        Clock::UseManual({});
        sounds = Object::Create("sounds")->Add<CSoundManager>();
        // The last argument is the length in seconds: one clip ends within a test, the other
        // outlasts it.
        sounds->AddClip(kShort, std::make_shared<AudioClip>("short", "", 1));
        sounds->AddClip(kLong, std::make_shared<AudioClip>("long", "", 60));
    }
    ~SoundManagerTest() override {
        World::Get().Clear();
        Clock::UseSystem();
    }
    void Run(double seconds) {
        Clock::Advance(seconds);
        World::Get().Step(float(seconds));
    }
    OnSoundCompletedCallback NoteEnd() {
        return {sounds, [this](int id) { ended.push_back(id); }};
    }

    CSoundManager* sounds;
    std::vector<int> ended;
};

TEST_F(SoundManagerTest, TheLongestPlayingChannelIsTakenOver) {
    EXPECT_FALSE(sounds->PlayEffect(kMissing));
    CSoundSource* first = sounds->PlayEffect(kLong);
    // Gives the first channel a lead of half a second, which makes it the longest playing one.
    Run(0.5);
    CSoundSource* second = sounds->PlayEffect(kLong);
    for (int i = 2; i < CSoundManager::MAX_EFFECT_CHANNEL; i++)
        sounds->PlayEffect(kLong);
    Run(0.1);
    EXPECT_EQ(sounds->PlayEffect(kShort), first);
    EXPECT_EQ(first->GetSoundId(), kShort);
    // The second channel started at the same time as those after it; among equals the earliest
    // channel is taken.
    EXPECT_EQ(sounds->PlayEffect(kShort), second);
}

TEST_F(SoundManagerTest, OnlyANaturalEndOrAFadeReportsTheEnd) {
    sounds->PlayMusic(kShort, false,
                      {sounds,
                       [this](int id) {
                           ended.push_back(id);
                           // Starting music from within an end callback must work, and the
                           // finishing piece must not stop the new one.
                           sounds->PlayMusic(kLong, true, NoteEnd(), true);  // the next piece
                       }},
                      true);
    Run(0.9);
    EXPECT_TRUE(ended.empty());
    // 0.9 + 0.2 passes the clip's one second.
    Run(0.2);
    EXPECT_EQ(ended, std::vector{kShort});
    EXPECT_TRUE(sounds->IsMusicPlaying(kLong));

    sounds->FadeOutMusic(2);
    // Music that is fading out no longer counts as playing, although its end is reported two
    // seconds later.
    EXPECT_FALSE(sounds->IsMusicPlaying(kLong));
    sounds->StopMusic(kLong);  // lets the fade finish
    Run(1);
    EXPECT_EQ(ended.size(), 1u);
    Run(1);
    EXPECT_EQ(ended, (std::vector{kShort, kLong}));

    sounds->PlayMusic(kLong, true, NoteEnd(), true);
    // Stopped without a fade, the music goes silently and its callback is not called.
    sounds->StopMusic(kLong);
    Run(1);
    EXPECT_EQ(ended.size(), 2u);
}

TEST_F(SoundManagerTest, MusicCrossesOverAndFollowsThePlayersSwitch) {
    sounds->Mute(false);
    CSoundSource* old = sounds->PlayMusic(kLong, true, NoteEnd(), true);
    sounds->PlayMusic(kShort, true, 2.0f, NoteEnd(), true);
    Run(1);
    // Halfway through the two seconds each piece has half of 0.5, the volume the new one reaches
    // at the end.
    EXPECT_FLOAT_EQ(AudioWatch::VolumeOf("long"), 0.25f);
    EXPECT_FLOAT_EQ(AudioWatch::VolumeOf("short"), 0.25f);

    sounds->MuteMusic(true);
    EXPECT_EQ(AudioWatch::VolumeOf("short"), 0);
    Run(0.5);
    EXPECT_EQ(AudioWatch::VolumeOf("short"), 0) << "the fade goes on unheard";
    sounds->MuteMusic(false);
    // 1 + 0.5 + 0.5 completes the fade: the muted time has counted, and the old source is switched
    // off.
    Run(0.5);
    EXPECT_FLOAT_EQ(AudioWatch::VolumeOf("short"), 0.5f);
    EXPECT_FALSE(old->IsEnabled());
}

TEST_F(SoundManagerTest, ClipsOfOneIdAreRemovedOneByOne) {
    sounds->AddClip(kShort, std::make_shared<AudioClip>("other", "", 3));
    // Both clips are kept under the id; the one added first is found until it is removed.
    EXPECT_EQ(sounds->FindClip(kShort)->clip->Name(), "short");
    sounds->RemoveClip(kShort);
    EXPECT_EQ(sounds->FindClip(kShort)->clip->Name(), "other");
    sounds->RemoveClip(kShort);
    EXPECT_FALSE(sounds->IsSoundReady(kShort));
}

}  // namespace
