#pragma once

#include "engine/object.h"
#include "engine/routine.h"
#include "engine/walk_list.h"

// What a component means to whoever draws the tree. Known without asking for its class, since the whole tree
// is looked through after each change.
enum class DrawRole : uint8_t { None, Drawable, SortingGroup, Canvas, CanvasGroup, Mask, Button };

// A part of an object. It gets what it needs in its constructor; Owner() is valid from OnWake on.
//
// OnWake runs at once when attached to a shown object, else when the object is first shown. OnDestroy always
// runs, even if OnWake never did.
class Component : public Referable {
  public:
    ~Component() override;

    Object* Owner() const { return mOwner; }
    bool IsEnabled() const { return mEnabled; }
    void SetEnabled(bool enabled);

    // A routine ends with its owner and survives hiding (engine/routine.h).
    RoutineId StartRoutine(Routine routine);
    void StopRoutine(RoutineId routine);
    void StopRoutines();

    DrawRole Role() const { return mRole; }

  protected:
    Component() = default;
    explicit Component(DrawRole role) : mRole(role) {}
    virtual void OnWake() {}
    virtual void OnShow() {}  // the object or a parent was shown, or the component switched on
    virtual void OnHide() {}
    virtual void OnDestroy() {}

  private:
    friend class Object;
    friend class World;
    virtual void Attached() {}                    // at once, shown or not
    virtual void ShownChanged(bool /*shown*/) {}  // before OnShow and OnHide
    void RefreshShown();
    bool TellDestroyed();  // false when it knows already

    Object* mOwner = nullptr;
    bool mEnabled = true;
    bool mWoken = false;
    bool mShown = false;
    bool mToldDestroyed = false;
    DrawRole mRole = DrawRole::None;
};

// A component with a life of its own. OnStart runs before its first frame step, never inside the attach
// call; OnUpdate runs each frame while the whole parent chain is active.
class Behaviour : public Component {
  protected:
    virtual void OnStart() {}
    virtual void OnPause(bool /*paused*/) {}  // the app went to the background or came back

  private:
    friend class World;
    friend class WalkList<Behaviour>;
    // Private, so that no override calls it: who doesn't override it is taken off the list of those to walk.
    virtual void OnUpdate(float seconds);
    void ShownChanged(bool shown) override;

    size_t mWalkIndex = kNotWalked;
    bool mStarted = false;
};
