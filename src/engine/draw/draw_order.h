#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/draw_list.h"

class Button;
class CanvasGroup;
class Component;
class Drawable;
class Mask;
class Object;

// Everything that is seen, from back to front, with the masks, fading groups and buttons that each drawable
// lies under. Built after a change of the tree; between changes only the masks and groups are read again.
class DrawOrder {
  public:
    struct Item {
        Drawable* drawable;
        int mask;  // index of the mask and the context below, -1: none
        int context;
    };

    void Build(Object* top);
    void Refresh(const Rect& screen);  // masks' places and groups' alphas of now

    const std::vector<Item>& Items() const { return mItems; }
    // False when it is faded out or masked away.
    bool ContextOf(const Item& item, DrawContext& context) const;

  private:
    struct Place {  // what an object hands down to its children
        int scope = 0, mask = -1, context = -1;
        float z = 0;
    };
    struct Entry {
        uint64_t key;  // scope, canvas, layer, order
        float depth;
        int sequence;
        int scope;  // of a group: that of its content, else 0
        Item item;
        bool operator<(const Entry& other) const;
    };
    struct MaskNode {
        const Component* mask;
        int parent;
        Rect window;
    };
    struct ContextNode {
        const Component* source;
        int parent;
        float alpha = 1, shade = 1;
        int layer = 0;  // of a group that fades as one picture, with its own alpha
        float layerAlpha = 1;
        Vec2 shift;
        bool grey = false;
    };

    void Visit(Object* object, Place place);
    void EnterScope(Place& place, int canvas, int layer, int order);
    void AddDrawable(Drawable& drawable, const Place& place);
    void AddEntry(const Place& place, int canvas, int layer, int order, int scope, const Item& item);
    int MaskFor(const Drawable& drawable, const Place& place) const;
    void Flatten(int scope);
    void RefreshContext(ContextNode& node) const;

    std::vector<Entry> mEntries;
    std::vector<int> mScopeStart;
    std::vector<MaskNode> mMasks;
    std::vector<ContextNode> mContexts;
    std::vector<Item> mItems;
    Rect mScreen;
    int mScopes = 0;
};
