#pragma once

#include <vector>

#include "engine/ref.h"
#include "engine/routine.h"

class Component;

// Goes on with every component's routines once a frame, in the order of their start. Components start them,
// World steps them.
class RoutineRunner {
  public:
    static RoutineRunner& Get();

    RoutineId Start(const Component* owner, Routine routine);  // runs up to its first wait at once
    void Stop(RoutineId id);
    void StopAll(const Component* owner);

    void Step();
    void DropEnded();  // frees the stopped ones and those whose owner is gone

  private:
    struct Running {
        RoutineId id;  // 0 once ended
        Ref<const Component> owner;
        Routine routine;
        double wakeTime = 0;
        uint64_t lastFrame = 0;
    };
    bool IsDue(size_t index);
    void Resume(size_t index);

    std::vector<Running> mRunning;
    RoutineId mLastId = 0;
};
