/*
 * Holds the tree of objects and carries it through each frame. Under the top object stand the root
 * of the current scene and whatever is kept across scenes. Step runs starts, updates, routines,
 * tweens and animations, and only then buries what was destroyed and changes the scene, so objects
 * destroyed on the way stay in memory until the others have had their turn. StartWalking and
 * StopWalking decide which behaviours take part.
 */
#include "engine/world.h"

#include <map>
#include <optional>

#include "base/log.h"
#include "engine/component.h"
#include "engine/motion/animation_runner.h"
#include "engine/motion/tween_runner.h"
#include "engine/routine_runner.h"
#include "engine/walk_list.h"

struct World::State {
    Object* top = nullptr;
    Object* root = nullptr;

    std::vector<Ref<Behaviour>> starts;
    WalkList<Behaviour> behaviours;
    // Two lists, so that a callback during a burial can add to the first while the second is being
    // walked.
    std::vector<Object*> destroyed, burying;

    std::map<std::string, std::function<void(Object*)>> scenes;
    std::string sceneName;
    // Empty while no change is asked for. Of several requests in one frame the last wins.
    std::optional<std::string> nextScene;

    float frameSeconds = 0;
    double time = 0;
    uint64_t frame = 0;

    void NewRoot();
    void RunStarts();
    void RunUpdates();
    void BuryDestroyed();
    void Bury(Object* object);
    void ChangeScene();
};

// Lives as long as the program: what other parts destroy at its end may still reach it.
World& World::Get() {
    static World& world = *new World;
    return world;
}

World::World() : mState(std::make_unique<State>()) {
    // The top must exist before NewRoot, which hangs the scene's root under it.
    mState->top = new Object;
    mState->top->mShown = true;
    mState->NewRoot();
}

World::~World() = default;

Object* World::Root() const {
    return mState->root;
}

Object* World::Top() const {
    return mState->top;
}

void World::AddScene(std::string name, std::function<void(Object* root)> build) {
    // A second scene of the same name replaces the first.
    mState->scenes[std::move(name)] = std::move(build);
}

// Only notes the wish; the change comes at the end of Step, so the caller's own scene lasts
// through the frame. An unknown name leaves an earlier request standing.
void World::LoadScene(const std::string& name) {
    if (mState->scenes.contains(name))
        mState->nextScene = name;
    else
        LogError("there is no scene \"" + name + "\"");
}

const std::string& World::SceneName() const {
    return mState->sceneName;
}

void World::KeepAcrossScenes(Object* object) {
    // Outside the scene's root, the object is not taken along when ChangeScene destroys that root.
    object->SetParent(mState->top);
}

void World::Step(float seconds) {
    State& state = *mState;
    ++state.frame;
    state.frameSeconds = seconds;
    state.time += state.frameSeconds;

    state.RunStarts();
    state.RunUpdates();
    RoutineRunner::Get().Step();
    TweenRunner::Get().Step();
    AnimationRunner::Get().Step(state.frameSeconds);

    state.RunStarts();  // so that nothing is drawn before its start
    state.BuryDestroyed();
    if (state.nextScene) state.ChangeScene();
}

void World::Pause(bool paused) {
    std::vector<Ref<Behaviour>> told;  // a callback may change the tree
    mState->top->ForEach<Behaviour>([&](Behaviour& behaviour) {
        if (behaviour.mShown) told.push_back(&behaviour);
    });
    for (const Ref<Behaviour>& behaviour : told)
        if (behaviour) behaviour->OnPause(paused);
}

void World::Clear() {
    // Walks a copy, so the loop holds even if the list of children changes. The scene's root is
    // among them, and its burial puts an empty one in its place. Registered scenes and the time
    // stay.
    for (Object* child : std::vector(mState->top->mChildren))
        child->Destroy();
    mState->BuryDestroyed();
    mState->sceneName.clear();
    mState->nextScene.reset();
}

float World::FrameSeconds() const {
    return mState->frameSeconds;
}

double World::Time() const {
    return mState->time;
}

uint64_t World::Frame() const {
    return mState->frame;
}

void World::DestroyAtFrameEnd(Object* object) {
    mState->destroyed.push_back(object);
}

void World::StartWalking(Behaviour* behaviour) {
    // One that has started before only rejoins the updates; OnStart runs once in its life.
    if (!behaviour->mStarted) mState->starts.push_back(behaviour);
    mState->behaviours.Add(behaviour);
}

void World::StopWalking(Behaviour* behaviour) {
    mState->behaviours.Remove(behaviour);
}

void World::State::NewRoot() {
    root = Object::Create("Scene", top);
    root->MoveToBack();  // what is kept across scenes stands before them
}

// Those that a start brings in start as well.
void World::State::RunStarts() {
    // By index, because OnStart may add to the list and move its storage. Hidden ones are skipped
    // and dropped with the rest; StartWalking can queue them again.
    for (size_t i = 0; i < starts.size(); ++i) {
        Behaviour* behaviour = starts[i].Get();
        if (!behaviour || behaviour->mStarted || !behaviour->mShown) continue;
        // Set before the call, so that a second entry for the same behaviour is passed over.
        behaviour->mStarted = true;
        behaviour->OnStart();
    }
    starts.clear();
}

void World::State::RunUpdates() {
    behaviours.Walk([this](Behaviour& behaviour) {
        // An owner destroyed earlier in this frame is still in the tree, but its behaviours get no
        // more updates.
        if (!behaviour.Owner()->IsDestroyed()) behaviour.OnUpdate(frameSeconds);
    });
}

void World::State::BuryDestroyed() {
    while (!destroyed.empty()) {  // callbacks may destroy more
        RoutineRunner::Get().DropEnded();
        std::swap(destroyed, burying);
        for (Object* object : burying)
            Bury(object);
        burying.clear();
    }
}

void World::State::Bury(Object* object) {
    object->RefreshShown();
    // Repeats until a round has nothing more to tell, while the object is still in the tree.
    while (object->TellDestroyed()) {
    }
    // Found out before Free, after which the pointer must not be used.
    const bool wasRoot = object == root;
    object->TakeOut();
    object->Free();
    if (wasRoot) NewRoot();
}

// The new scene is built hidden, so that all of it exists before the first component wakes.
void World::State::ChangeScene() {
    // The request is cleared before the scene is built, so a LoadScene made while building is kept
    // for the next Step.
    sceneName = *std::exchange(nextScene, std::nullopt);
    root->Destroy();
    BuryDestroyed();
    // This is already the new root: Bury made it when the old one went.
    root->SetActive(false);
    scenes[sceneName](root);
    root->SetActive(true);
    // Step has done its own starts by now; without this the new scene could be drawn before
    // OnStart.
    RunStarts();
}
