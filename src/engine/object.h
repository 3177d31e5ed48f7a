#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math.h"
#include "engine/ref.h"

class Component;
class LayoutGroup;

// One node of the world: a name, a place, an own active flag, ordered children and components. Screens are
// trees of these, most of them made from templates (engine/bundles/template.h).
//
// Position is relative to the parent's pivot; inside a sized parent it counts from the object's anchor, a
// point of the parent's rectangle (its centre by default). z only decides what is drawn first.
class Object final : public Referable {
  public:
    // Creates a child as the last of `parent`; without a parent it stands at the root of the current scene.
    static Object* Create(std::string name, Object* parent = nullptr);

    // Takes effect at the end of the frame, in the order asked. From this call on the object gets no update
    // and no input, and Find and Ref no longer give it.
    void Destroy();
    bool IsDestroyed() const { return mDestroyed; }

    const std::string& Name() const { return mName; }

    // The tree. Find also finds hidden objects; "a/b/c" is a path, names may hold blanks; a miss gives none.
    Object* Parent() const { return mParent; }
    void SetParent(Object* parent);  // keeps the local place; none is the scene's root
    const std::vector<Object*>& Children() const { return mChildren; }
    Object* Find(std::string_view path) const;
    void MoveToFront();  // last among its siblings: drawn over them
    void MoveToBack();
    int SiblingIndex() const;
    void SetSiblingIndex(int index);

    void SetActive(bool active);
    bool IsActive() const { return mActive; }  // its own flag
    bool IsShown() const;                      // the whole parent chain is active

    // The place. Rotation is in degrees about each axis; seen straight on, turning about x or y narrows.
    Vec3 Position() const;
    void SetPosition(Vec2 position);
    void SetPosition(Vec3 position);
    void SetX(float x);
    void SetY(float y);
    Vec3 Rotation() const { return mRotation; }
    void SetRotation(Vec3 degrees);
    void SetAngle(float degrees) { SetRotation({0, 0, degrees}); }
    Vec2 Scale() const { return mScale; }
    void SetScale(Vec2 scale);
    void SetScale(float scale) { SetScale(Vec2{scale, scale}); }

    // The rectangle of an element; world objects may have none. Pivot and anchor are 0..1 of the own and of
    // the parent's rectangle. A stretched element follows the parent's size (its size is then a margin).
    Vec2 Size() const;  // as laid out
    void SetSize(Vec2 size);
    void SetPivot(Vec2 pivot);
    Vec2 Anchor() const { return mAnchor; }
    void SetAnchor(Vec2 anchor);
    void SetStretch(bool horizontal, bool vertical);
    Rect LocalRect() const;           // around the own pivot
    void ContentSizeChanged() const;  // what it shows grew or shrank: for layout groups

    const Affine& World() const;  // own space to world, worked out when first asked after a change
    Vec2 WorldPosition() const;
    Vec2 FromWorld(Vec2 point) const;  // into this object's own space

    // Components belong to the object and live as long as it does.
    template <class T, class... Args>
    T* Add(Args&&... args) {
        auto component = std::make_unique<T>(std::forward<Args>(args)...);
        T* result = component.get();
        Attach(std::move(component));
        return result;
    }
    // The first component of that class, interfaces included.
    template <class T>
    T* Get() const {
        for (auto& component : mComponents)
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    // Of the object itself or the nearest parent.
    template <class T>
    T* GetAbove() const {
        for (const Object* object = this; object; object = object->mParent)
            if (T* found = object->Get<T>()) return found;
        return nullptr;
    }
    // Calls f(T&) for every one in this tree, hidden ones too. It may add to the tree.
    template <class T, class F>
    void ForEach(F&& f) const {
        for (size_t i = 0; i < mComponents.size(); ++i)
            if (T* found = dynamic_cast<T*>(mComponents[i].get())) f(*found);
        for (size_t i = 0; i < mChildren.size(); ++i)
            mChildren[i]->ForEach<T>(f);
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return mComponents; }

  private:
    friend class World;
    friend class Component;
    friend class LayoutGroup;
    Object() = default;
    ~Object() override;
    void Attach(std::unique_ptr<Component> component);
    void PutBelow(Object* parent);
    void TakeOut();
    bool RefreshShown();  // false when there was nothing to tell
    void PlaceChanged() const;
    void SizeChanged() const;
    void TellStretched() const;
    void ArrangementChanged() const;  // of its children
    Vec2 PointAt(Vec2 share) const;   // 0..1 of its rectangle
    void MarkDestroyed();
    bool TellDestroyed();
    void Free();

    std::string mName;
    Object* mParent = nullptr;
    std::vector<Object*> mChildren;
    std::vector<std::unique_ptr<Component>> mComponents;
    LayoutGroup* mLayout = nullptr;  // places the children
    Vec3 mPosition, mRotation;
    Vec2 mScale{1, 1}, mSize, mPivot{0.5f, 0.5f}, mAnchor{0.5f, 0.5f};
    mutable Affine mWorld;
    mutable bool mWorldStale = true;
    bool mActive = true;
    bool mShown = false;  // as last told to its components
    bool mStretchX = false, mStretchY = false;
    bool mDestroyed = false;
};
