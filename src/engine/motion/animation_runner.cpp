#include "engine/motion/animation_runner.h"

#include "engine/world.h"

AnimationRunner& AnimationRunner::Get() {
    static AnimationRunner& runner = *new AnimationRunner;
    return runner;
}

// What began in this frame shows its first picture in it.
void AnimationRunner::Step(float seconds) {
    const uint64_t frame = World::Get().Frame();
    mPlayers.Walk([&](ClipPlayer& player) {
        if (player.mIsPlaying && player.mStartFrame != frame) player.Advance(seconds);
    });
}
