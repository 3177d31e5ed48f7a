/*
 * Keeps the tree of objects and what follows from it: who is shown, where each one stands in the
 * world, and which layouts have to arrange again. Changes only mark: a moved object makes its
 * subtree stale until World is asked, and a changed arrangement waits until a read of position or
 * size settles the layout. Destroying goes in stages, as the whole subtree is marked at once while
 * telling and freeing are separate walks.
 */
#include "engine/object.h"

#include <algorithm>

#include "engine/component.h"
#include "engine/draw/renderer.h"
#include "engine/ui/layout_group.h"
#include "engine/world.h"

Object::~Object() = default;

Object* Object::Create(std::string name, Object* parent) {
    auto* object = new Object;
    object->mName = std::move(name);
    object->PutBelow(parent ? parent : World::Get().Root());
    // A child made below a destroyed parent shares its fate, and so is never shown.
    if (object->mParent->mDestroyed) object->MarkDestroyed();
    object->RefreshShown();
    return object;
}

void Object::Destroy() {
    // An object without a parent can't be destroyed this way, and a second call does nothing.
    if (mDestroyed || !mParent) return;
    MarkDestroyed();
    mParent->ArrangementChanged();
    World::Get().DestroyAtFrameEnd(this);
}

void Object::MarkDestroyed() {
    mDestroyed = true;
    Retire();
    for (auto& component : mComponents)
        component->Retire();
    // A child already marked has passed it on to its own subtree.
    for (Object* child : mChildren)
        if (!child->mDestroyed) child->MarkDestroyed();
}

// Nothing is freed before the whole tree has been told, and a callback may still add to it.
bool Object::TellDestroyed() {
    // Walks by index, as a callback may append and move the vectors. The result says whether
    // anyone was told, so a caller can repeat the walk until nobody is left.
    bool told = false;
    for (size_t i = 0; i < mComponents.size(); ++i)
        told |= mComponents[i]->TellDestroyed();
    for (size_t i = 0; i < mChildren.size(); ++i)
        told |= mChildren[i]->TellDestroyed();
    return told;
}

// Doesn't touch the parent's list, so the topmost object has to be taken out of it beforehand.
void Object::Free() {
    for (Object* child : mChildren)
        child->Free();
    delete this;
}

void Object::PutBelow(Object* parent) {
    mParent = parent;
    parent->mChildren.push_back(this);
    parent->ArrangementChanged();
}

void Object::TakeOut() {
    std::erase(mParent->mChildren, this);
    mParent->ArrangementChanged();
    mParent = nullptr;
}

void Object::SetParent(Object* parent) {
    if (!parent) parent = World::Get().Root();
    if (parent == mParent || mDestroyed) return;
    // Refuses a parent from the object's own subtree, which would close the chain into a ring and
    // make every walk up it endless.
    for (Object* above = parent; above; above = above->mParent)
        if (above == this) return;
    if (parent->mDestroyed) return Destroy();
    TakeOut();
    PutBelow(parent);
    // A stretched object takes its size from the new parent, so size and place are both out of
    // date.
    SizeChanged();
    RefreshShown();
    Renderer::Get().OrderChanged();
}

// "a/b/c" looks for a child "a" and asks it for "b/c". The first child of that name decides: if
// the rest is missing below it, later siblings of the same name aren't tried.
Object* Object::Find(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (Object* child : mChildren)
        if (!child->mDestroyed && child->mName == name)
            return slash == path.npos ? child : child->Find(path.substr(slash + 1));
    return nullptr;
}

void Object::MoveToFront() {
    SetSiblingIndex(static_cast<int>(mParent->mChildren.size()) - 1);
}

void Object::MoveToBack() {
    SetSiblingIndex(0);
}

// Counts hidden siblings too, and destroyed ones as long as they are in the list.
int Object::SiblingIndex() const {
    const auto& siblings = mParent->mChildren;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
    auto& siblings = mParent->mChildren;
    const int last = static_cast<int>(siblings.size()) - 1;
    const auto from = siblings.begin() + SiblingIndex();
    const auto to = siblings.begin() + std::clamp(index, 0, last);
    if (from == to) return;
    // Rotating shifts those in between by one and keeps their order. In A B C D, moving A to 2
    // gives B C A D, and moving D to 1 gives A D B C.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    mParent->ArrangementChanged();
    Renderer::Get().OrderChanged();
}

void Object::SetActive(bool active) {
    if (mActive == active) return;
    mActive = active;
    if (mParent) mParent->ArrangementChanged();
    RefreshShown();
}

// Walks the chain afresh, where mShown holds what the components were last told; the two can
// differ while callbacks run.
bool Object::IsShown() const {
    for (const Object* object = this; object; object = object->mParent)
        if (!object->mActive || object->mDestroyed) return false;
    return true;
}

// Tells the components and children when the whole chain was shown or hidden. Their callbacks may change the
// tree, and even turn this object back: whoever is nearest to the present state finishes the work.
bool Object::RefreshShown() {
    // Relies on the parent's mShown, so a parent has to set its own before it tells its children.
    const bool shown = mActive && !mDestroyed && (!mParent || mParent->mShown);
    if (shown == mShown) return false;
    mShown = shown;
    // Stops once a callback has turned mShown round, since that nested call has told the others by
    // then.
    for (size_t i = 0; i < mComponents.size() && mShown == shown; ++i)
        mComponents[i]->RefreshShown();
    // Children may have changed places meanwhile: it is over when a walk finds none left to tell.
    for (bool told = true; told && mShown == shown;) {
        told = false;
        for (size_t i = 0; i < mChildren.size() && mShown == shown; ++i)
            told |= mChildren[i]->RefreshShown();
    }
    return true;
}

void Object::Attach(std::unique_ptr<Component> component) {
    Component* added = component.get();
    // Owner and list entry are set before Attached runs, so its callbacks can already reach the
    // object and find the component on it.
    added->mOwner = this;
    mComponents.push_back(std::move(component));
    if (mDestroyed) added->Retire();
    added->Attached();
    if (mShown) added->RefreshShown();
}

Vec3 Object::Position() const {
    // The parent's layout may still have to place this object.
    if (mParent && mParent->mLayout) mParent->mLayout->Settle();
    return mPosition;
}

void Object::SetPosition(Vec2 position) {
    SetPosition(Vec3{position.x, position.y, mPosition.z});
}

void Object::SetPosition(Vec3 position) {
    if (position == mPosition) return;
    // z decides the drawing order, so only a change of z has it sorted again.
    if (position.z != mPosition.z) Renderer::Get().OrderChanged();
    mPosition = position;
    PlaceChanged();
}

void Object::SetX(float x) {
    SetPosition(Vec3{x, mPosition.y, mPosition.z});
}

void Object::SetY(float y) {
    SetPosition(Vec3{mPosition.x, y, mPosition.z});
}

void Object::SetRotation(Vec3 degrees) {
    if (degrees == mRotation) return;
    mRotation = degrees;
    PlaceChanged();
}

void Object::SetScale(Vec2 scale) {
    if (scale == mScale) return;
    mScale = scale;
    PlaceChanged();
}

Vec2 Object::Size() const {
    if (mLayout) mLayout->Settle();
    // On a stretched axis the own size is added to the parent's: -20 in a parent 200 wide gives
    // 180.
    if (!mParent || !(mStretchX || mStretchY)) return mSize;
    const Vec2 around = mParent->Size();
    return {mSize.x + (mStretchX ? around.x : 0), mSize.y + (mStretchY ? around.y : 0)};
}

void Object::SetSize(Vec2 size) {
    if (size == mSize) return;
    mSize = size;
    SizeChanged();
}

void Object::SetPivot(Vec2 pivot) {
    mPivot = pivot;
    PlaceChanged();
    if (mParent) mParent->ArrangementChanged();
}

void Object::SetAnchor(Vec2 anchor) {
    mAnchor = anchor;
    PlaceChanged();
    if (mParent) mParent->ArrangementChanged();
}

void Object::SetStretch(bool horizontal, bool vertical) {
    mStretchX = horizontal;
    mStretchY = vertical;
    SizeChanged();
}

Rect Object::LocalRect() const {
    const Vec2 size = Size();
    // With the pivot in the middle, a size of 100 by 40 gives a rectangle from -50, -20.
    return {-mPivot.x * size.x, -mPivot.y * size.y, size.x, size.y};
}

Vec2 Object::PointAt(Vec2 share) const {
    const Rect rect = LocalRect();
    return {rect.x + share.x * rect.w, rect.y + share.y * rect.h};
}

const Affine& Object::World() const {
    if (!mWorldStale) return mWorld;
    // First what is above: its layouts may still move this object.
    const Affine above = mParent ? mParent->World() : Affine{};
    // The position counts from the anchor, itself measured from the parent's pivot. With both in
    // the middle the anchor adds nothing.
    const Vec2 at = Position().XY() + (mParent ? mParent->PointAt(mAnchor) : Vec2{});
    constexpr float kRadians = 3.14159265f / 180;
    const float cosine = std::cos(mRotation.z * kRadians), sine = std::sin(mRotation.z * kRadians);
    // Seen straight on, a turn of 60 degrees about y halves the width, and one past 90 mirrors it.
    const float wide = mScale.x * std::cos(mRotation.y * kRadians);
    const float high = mScale.y * std::cos(mRotation.x * kRadians);
    mWorld = above * Affine{cosine * wide, sine * wide, -sine * high, cosine * high, at.x, at.y};
    mWorldStale = false;
    return mWorld;
}

Vec2 Object::WorldPosition() const {
    return {World().tx, World().ty};
}

Vec2 Object::FromWorld(Vec2 point) const {
    return World().Inverse().Apply(point);
}

// Below a stale object everything is stale.
void Object::PlaceChanged() const {
    // World works out the parent before the child, which is what lets the walk stop at a stale
    // object.
    if (mWorldStale) return;
    mWorldStale = true;
    for (const Object* child : mChildren)
        child->PlaceChanged();
}

// A new size moves the rectangle around the pivot, gives the own layout other room, resizes
// stretched children and may shift the siblings in the parent's layout.
void Object::SizeChanged() const {
    PlaceChanged();
    ArrangementChanged();
    TellStretched();
    if (mParent) mParent->ArrangementChanged();
}

// The children that are as large as this object, and what their layouts place.
void Object::TellStretched() const {
    for (const Object* child : mChildren) {
        // A child stretched on neither axis keeps its size, so the walk needn't go below it.
        if (!child->mStretchX && !child->mStretchY) continue;
        child->PlaceChanged();
        child->ArrangementChanged();
        child->TellStretched();
    }
}

void Object::ContentSizeChanged() const {
    if (mParent) mParent->ArrangementChanged();
}

void Object::ArrangementChanged() const {
    if (mLayout) mLayout->MarkChanged();
}
