#include "engine/routine_runner.h"

#include "engine/component.h"
#include "engine/world.h"

namespace {

// So that a wait of 1.5 s ends on the 90th frame, whatever the sums of frame times round to.
constexpr double kWaitTolerance = 1e-4;

}  // namespace

RoutineRunner& RoutineRunner::Get() {
    static RoutineRunner& runner = *new RoutineRunner;
    return runner;
}

RoutineId RoutineRunner::Start(const Component* owner, Routine routine) {
    const Ref<const Component> living = owner;
    if (!living) return 0;
    const RoutineId id = ++mLastId;
    mRunning.push_back({id, living, std::move(routine)});
    Resume(mRunning.size() - 1);
    return id;
}

// A routine may stop itself while it runs, so its frame is only freed later.
void RoutineRunner::Stop(RoutineId id) {
    for (Running& running : mRunning)
        if (running.id == id) running.id = 0;
}

void RoutineRunner::StopAll(const Component* owner) {
    for (Running& running : mRunning)
        if (running.owner.Get() == owner) running.id = 0;
}

void RoutineRunner::Step() {
    for (size_t i = 0, count = mRunning.size(); i < count; ++i)
        if (IsDue(i)) Resume(i);
    DropEnded();
}

void RoutineRunner::DropEnded() {
    std::erase_if(mRunning, [](const Running& running) { return !running.id || !running.owner; });
}

bool RoutineRunner::IsDue(size_t index) {
    const Running& running = mRunning[index];
    const World& world = World::Get();
    if (!running.id || !running.owner) return false;
    if (running.lastFrame == world.Frame() || world.Time() < running.wakeTime - kWaitTolerance) return false;
    const Routine::promise_type& promise = running.routine.Get().promise();
    if (!promise.condition) return true;
    const RoutineId id = running.id;
    return promise.condition(promise.conditionData) && mRunning[index].id == id;
}

// The routine may start others meanwhile: no reference into the list is held across it.
void RoutineRunner::Resume(size_t index) {
    const Routine::Handle handle = mRunning[index].routine.Get();
    handle.resume();
    Running& running = mRunning[index];
    if (handle.done()) {
        running.id = 0;
        return;
    }
    running.wakeTime = World::Get().Time() + std::exchange(handle.promise().seconds, 0.0f);
    running.lastFrame = World::Get().Frame();
}
