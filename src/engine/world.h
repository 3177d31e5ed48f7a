#pragma once

#include <functional>
#include <string>

#include "engine/callback.h"
#include "engine/object.h"

class Behaviour;

// The tree of all objects and the steps of one frame: starts, updates, routines, tweens, animations, then
// what was destroyed goes. One exists; it draws and sounds nothing.
class World {
  public:
    static World& Get();

    Object* Root() const;  // of the current scene
    Object* Top() const;   // above it: what is kept across scenes stands beside the scene's root

    // A scene is a function that fills the fresh root. Loading takes effect at the end of the frame: the old
    // scene's destroy callbacks run first, then the new scene is built and wakes.
    void AddScene(std::string name, std::function<void(Object* root)> build);
    void LoadScene(const std::string& name);
    const std::string& SceneName() const;
    void KeepAcrossScenes(Object* object);  // moves it out of the scene's tree

    void Step(float seconds);
    void Pause(bool paused);  // the app goes to the background or comes back
    void Clear();             // destroys everything, kept objects too

    float FrameSeconds() const;
    double Time() const;
    uint64_t Frame() const;

  private:
    World();
    ~World();
    friend class Object;
    friend class Behaviour;
    void DestroyAtFrameEnd(Object* object);
    void StartWalking(Behaviour* behaviour);
    void StopWalking(Behaviour* behaviour);

    struct State;
    std::unique_ptr<State> mState;
};
