/*
 * Flattens the object tree into a list of drawables from back to front. Build walks the tree,
 * gives each drawable and group an entry with a sorting key, sorts them and lets Flatten put each
 * group's content in its place. Masks and contexts are kept as nodes that point to their parents
 * by index. Refresh works out their present values and must run after Build and before ContextOf,
 * which joins them for one item.
 */
#include "engine/draw/draw_order.h"

#include <algorithm>

#include "engine/draw/canvas.h"
#include "engine/draw/drawable.h"
#include "engine/ui/button.h"

namespace {

constexpr float kPressedDepth = 3, kPressedShade = 0.8f, kOffShade = 0.62f;

Rect Overlap(const Rect& a, const Rect& b) {
    float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    // Without an overlap the size is 0, never negative; ContextOf relies on that.
    return {x, y, std::max(0.f, std::min(a.x + a.w, b.x + b.w) - x),
            std::max(0.f, std::min(a.y + a.h, b.y + b.h) - y)};
}

// The upright rectangle around an object's own one.
Rect WorldRect(const Object& object) {
    Rect rect = object.LocalRect();
    const Affine& world = object.World();
    Vec2 middle = world.Apply({rect.x + rect.w / 2, rect.y + rect.h / 2});
    // Each side adds up the reach of both axes: a 2 by 1 rectangle after a quarter turn, with a
    // and d 0, becomes 1 by 2.
    float w = std::abs(world.a) * rect.w + std::abs(world.c) * rect.h;
    float h = std::abs(world.b) * rect.w + std::abs(world.d) * rect.h;
    return {middle.x - w / 2, middle.y - h / 2, w, h};
}

}  // namespace

// Larger z is further away.
bool DrawOrder::Entry::operator<(const Entry& other) const {
    if (key != other.key) return key < other.key;
    if (depth != other.depth) return depth > other.depth;
    // Equal ones keep the order of the walk, parents before children. std::sort alone wouldn't
    // promise that.
    return sequence < other.sequence;
}

void DrawOrder::Build(Object* top) {
    mEntries.clear();
    mMasks.clear();
    mContexts.clear();
    mItems.clear();
    // Scope 0 is the outermost, so groups count from 1 and an entry with scope 0 is a drawable.
    mScopes = 1;
    if (top) Visit(top, Place());
    std::sort(mEntries.begin(), mEntries.end());

    // One slot more than there are scopes, to hold the end of the last. With four entries in scope
    // 0, none in 1 and one in 2, the starts become 0, 4, 4, 5.
    mScopeStart.assign(size_t(mScopes) + 1, int(mEntries.size()));
    for (size_t i = mEntries.size(); i-- > 0;)
        mScopeStart[mEntries[i].key >> 48] = int(i);
    for (int scope = mScopes; scope-- > 0;)  // an empty one starts where the next does
        mScopeStart[scope] = std::min(mScopeStart[scope], mScopeStart[scope + 1]);
    Flatten(0);
}

void DrawOrder::Flatten(int scope) {
    for (int i = mScopeStart[scope]; i < mScopeStart[scope + 1]; ++i) {
        // A group's entry stands for its whole content, so nothing from outside can come between
        // its parts.
        if (mEntries[i].scope)
            Flatten(mEntries[i].scope);
        else
            mItems.push_back(mEntries[i].item);
    }
}

void DrawOrder::Visit(Object* object, Place place) {
    if (!object->IsActive() || object->IsDestroyed()) return;
    place.z += object->Position().z;
    // Groups and contexts come before the drawables, so they hold for the object's own pictures
    // whatever the order of its components.
    for (const auto& component : object->Components()) {
        if (!component->IsEnabled()) continue;
        switch (component->Role()) {
            case DrawRole::Canvas:
                // A canvas leaves the groups above it and is sorted in the outermost scope,
                // however deep it hangs.
                place.scope = 0;
                EnterScope(place, static_cast<const Canvas&>(*component).Order(), 0, 0);
                break;
            case DrawRole::SortingGroup: {
                auto& group = static_cast<const SortingGroup&>(*component);
                EnterScope(place, 0, int(group.Layer()), group.Order());
                break;
            }
            case DrawRole::CanvasGroup:
            case DrawRole::Button:
                mContexts.push_back({component.get(), place.context});
                place.context = int(mContexts.size()) - 1;
                break;
            default:
                break;
        }
    }
    for (const auto& component : object->Components())
        if (component->Role() == DrawRole::Drawable && component->IsEnabled())
            AddDrawable(static_cast<Drawable&>(*component), place);
    // A mask cuts what lies below its object, not the object's own picture.
    for (const auto& component : object->Components())
        if (component->Role() == DrawRole::Mask && component->IsEnabled()) {
            bool cutsAll = static_cast<const Mask&>(*component).CutsAll();
            // Noted even when it isn't handed down, so that MaskFor can find it for drawables that
            // name it.
            mMasks.push_back({component.get(), place.mask, Rect()});
            if (cutsAll) place.mask = int(mMasks.size()) - 1;
        }
    for (Object* child : object->Children())
        Visit(child, place);
}

void DrawOrder::EnterScope(Place& place, int canvas, int layer, int order) {
    int scope = mScopes++;
    // Entered before the place changes: the group is sorted among its neighbours outside, while
    // its content goes into the new scope.
    AddEntry(place, canvas, layer, order, scope, Item());
    place.scope = scope;
}

void DrawOrder::AddDrawable(Drawable& drawable, const Place& place) {
    Item item{&drawable, MaskFor(drawable, place), place.context};
    AddEntry(place, 0, int(drawable.Layer()), drawable.Order(), 0, item);
}

void DrawOrder::AddEntry(const Place& place, int canvas, int layer, int order, int scope, const Item& item) {
    // Shifts signed numbers to start at 0, so that they compare rightly as bits: in 16 bits -1
    // becomes 32767 and 0 becomes 32768. Clamping keeps a large number out of the next field.
    // Layer and scope aren't clamped and must fit 8 and 16 bits.
    auto part = [](int value, int bits) {
        int half = 1 << (bits - 1);
        return uint64_t(std::clamp(value, -half, half - 1) + half);
    };
    uint64_t key =
        uint64_t(place.scope) << 48 | part(canvas, 16) << 32 | uint64_t(layer) << 24 | part(order, 24);
    mEntries.push_back({key, place.z, int(mEntries.size()), scope, item});
}

// Its own mask is one of those that were met on the way down to it.
int DrawOrder::MaskFor(const Drawable& drawable, const Place& place) const {
    const Component* mask = drawable.mMask.Get();
    if (!mask) return place.mask;
    for (size_t i = mMasks.size(); i-- > 0;)
        if (mMasks[i].mask == mask) return int(i);
    // A mask that the walk hasn't met yet gives way to the inherited one.
    return place.mask;
}

void DrawOrder::Refresh(const Rect& screen) {
    mScreen = screen;
    // Parents were added before their children, so one pass forwards finds each parent already
    // refreshed. The same holds for the contexts.
    for (MaskNode& node : mMasks) {
        node.window = WorldRect(*node.mask->Owner());
        if (node.parent >= 0) node.window = Overlap(node.window, mMasks[node.parent].window);
    }
    for (ContextNode& node : mContexts)
        RefreshContext(node);
}

void DrawOrder::RefreshContext(ContextNode& node) const {
    const Component* source = node.source;
    ContextNode above{nullptr, -1};
    if (node.parent >= 0) above = mContexts[node.parent];
    node.alpha = above.alpha;
    node.shade = above.shade;
    node.shift = above.shift;
    node.layer = above.layer;
    node.layerAlpha = above.layerAlpha;
    node.grey = above.grey;
    if (source->Role() == DrawRole::CanvasGroup) {
        auto& group = static_cast<const CanvasGroup&>(*source);
        // A group inside a layer, or one at alpha 0 or 1, makes no layer of its own: its alpha is
        // multiplied in.
        if (group.FadesAsOne() && group.Alpha() > 0 && group.Alpha() < 1 && !node.layer) {
            // Index plus 1, since 0 means no layer.
            node.layer = int(&node - mContexts.data()) + 1;
            node.layerAlpha = group.Alpha();
        } else {
            node.alpha *= group.Alpha();
        }
        return;
    }
    auto& button = static_cast<const Button&>(*source);
    if (!button.IsInteractable()) {
        node.grey = true;
        node.shade *= kOffShade;
    } else if (button.IsPressed()) {
        const Affine& world = source->Owner()->World();
        // Sinks along the object's own downward axis, scaled with it: upright at scale 2 it moves
        // 6 units down.
        node.shift = node.shift + Vec2{-world.c, -world.d} * kPressedDepth;
        node.shade *= kPressedShade;
    }
}

bool DrawOrder::ContextOf(const Item& item, DrawContext& context) const {
    context = DrawContext();
    context.window = mScreen;
    context.glow = item.drawable->IsGlowing();
    if (item.mask >= 0) {
        context.window = Overlap(mMasks[item.mask].window, mScreen);
        context.masked = true;
        if (context.window.w <= 0 || context.window.h <= 0) return false;
    }
    if (item.context < 0) return true;
    const ContextNode& node = mContexts[item.context];
    context.alpha = node.alpha;
    context.shade = node.shade;
    context.shift = node.shift;
    context.grey = node.grey;
    context.layer = node.layer;
    context.layerAlpha = node.layerAlpha;
    // Only the alpha handed down counts here; a layer's own is above 0 by the test in
    // RefreshContext.
    return node.alpha > 0;
}
