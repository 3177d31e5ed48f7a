/*
 * Starts the clips of an object by name and passes them to a ClipPlayer. Waking binds that player
 * to the object tree; showing sets it running and starts a clip, and hiding takes it off the
 * clock. A request that comes after the object counts as shown but before OnShow has run is parked
 * in `next`, and OnShow then prefers it to the default state.
 */
#include "engine/motion/animation.h"

#include "base/log.h"
#include "engine/motion/clip_player.h"

struct Animator::State {
    std::shared_ptr<const AnimationSet> clips;
    std::string defaultState;
    std::string current;
    const AnimationClip* next = nullptr;  // asked for while the object is being shown
    bool isRunning = false;
    ClipPlayer player;
};

Animator::Animator(std::shared_ptr<const AnimationSet> clips, std::string defaultState)
    : mState(std::make_unique<State>()) {
    // Settled before `clips` is moved away, since the parameter is empty afterwards. With an empty
    // set the name stays empty and OnShow starts nothing.
    if (defaultState.empty() && !clips->empty()) defaultState = clips->front().name;
    mState->clips = std::move(clips);
    mState->defaultState = std::move(defaultState);
}

Animator::~Animator() = default;

void Animator::Play(std::string_view state) {
    const AnimationClip* clip = FindAnimation(*mState->clips, state);
    if (!clip) return LogWarn("there is no animation \"" + std::string(state) + "\" of " + Owner()->Name());
    if (!Owner()->IsShown()) return;
    if (!mState->isRunning) {  // a parent that wakes first may ask already
        mState->next = clip;
        return;
    }
    mState->current = clip->name;
    mState->player.Play(*clip, clip->loop);
}

const std::string& Animator::CurrentState() const {
    return mState->current;
}

void Animator::OnWake() {
    mState->player.Bind(*Owner(), *mState->clips);
}

void Animator::OnShow() {
    mState->isRunning = true;
    mState->player.SetRunning(true);
    // Emptied as it is read, so the next show falls back on the default state. isRunning must be
    // true by now, or Play would only park the clip again.
    const AnimationClip* asked = std::exchange(mState->next, nullptr);
    if (asked)
        Play(asked->name);
    else if (!mState->defaultState.empty())
        Play(mState->defaultState);
}

void Animator::OnHide() {
    mState->isRunning = false;
    mState->player.SetRunning(false);
}
