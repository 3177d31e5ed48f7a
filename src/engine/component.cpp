/*
 * Wakes, shows, hides and ends a component, and passes its routines to RoutineRunner with the
 * component as their owner. RefreshShown compares the present state with the last one told, so
 * OnShow and OnHide come only on a change.
 */
#include "engine/component.h"

#include "engine/draw/renderer.h"
#include "engine/routine_runner.h"
#include "engine/world.h"

Component::~Component() = default;

void Component::SetEnabled(bool enabled) {
    mEnabled = enabled;
    if (mOwner) RefreshShown();
}

RoutineId Component::StartRoutine(Routine routine) {
    return RoutineRunner::Get().Start(this, std::move(routine));
}

void Component::StopRoutine(RoutineId routine) {
    RoutineRunner::Get().Stop(routine);
}

void Component::StopRoutines() {
    RoutineRunner::Get().StopAll(this);
}

// Its callbacks may hide or switch off what is being shown: each step looks at the present state.
void Component::RefreshShown() {
    if (mOwner->mShown && !mWoken) {
        // Set before the call, so that a refresh from within OnWake doesn't wake it again.
        mWoken = true;
        OnWake();
    }
    const bool shown = mOwner->mShown && mEnabled;
    if (shown == mShown) return;
    // Stored before the callbacks, so that one which hides the object finds a change to tell.
    mShown = shown;
    if (mRole != DrawRole::None) Renderer::Get().OrderChanged();
    ShownChanged(shown);
    if (shown)
        OnShow();
    else
        OnHide();
}

bool Component::TellDestroyed() {
    if (mToldDestroyed) return false;
    mToldDestroyed = true;
    OnDestroy();
    return true;
}

void Behaviour::ShownChanged(bool shown) {
    if (shown)
        World::Get().StartWalking(this);
    else
        World::Get().StopWalking(this);
}

// Reached only without an override: its first step takes it off the list.
void Behaviour::OnUpdate(float /*seconds*/) {
    World::Get().StopWalking(this);
}
