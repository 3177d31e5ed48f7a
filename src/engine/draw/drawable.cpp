/*
 * Keeps the layer, number and mask by which drawables and sorting groups are ordered, and tells
 * the renderer when one is set. SetSorting stays silent when nothing changes; SetMask reports each
 * time.
 */
#include "engine/draw/drawable.h"

#include "engine/draw/canvas.h"
#include "engine/draw/renderer.h"
#include "engine/ui/pointer.h"

// An unknown name falls back to Default.
SortingLayer SortingLayerFromName(std::string_view name) {
    if (name == "game") return SortingLayer::Game;
    if (name == "popup") return SortingLayer::Popup;
    return SortingLayer::Default;
}

void Drawable::Attached() {
    Owner()->ContentSizeChanged();
}

void Drawable::SetSorting(SortingLayer layer, int order) {
    if (mLayer == layer && mOrder == order) return;
    mLayer = layer;
    mOrder = order;
    Renderer::Get().OrderChanged();
}

bool Drawable::CatchesPointer() const {
    // An explicit choice wins. Unset, it catches when its object has a PointerListener, and never
    // without an owner.
    if (mCatches != Catches::Unset) return mCatches == Catches::Yes;
    return Owner() && Owner()->Get<PointerListener>();
}

void Drawable::SetMask(Mask* mask) {
    mMask = mask;
    Renderer::Get().OrderChanged();
}

Rect Drawable::Area() const {
    return Owner()->LocalRect();
}

void SortingGroup::SetSorting(SortingLayer layer, int order) {
    if (mLayer == layer && mOrder == order) return;
    mLayer = layer;
    mOrder = order;
    Renderer::Get().OrderChanged();
}
