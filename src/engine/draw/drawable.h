#pragma once

#include <string_view>

#include "engine/component.h"
#include "engine/math.h"

class DrawList;
class Mask;

// The layers that sprites, texts and skeletons alike are sorted into.
enum class SortingLayer : uint8_t { Default, Game, Popup };
SortingLayer SortingLayerFromName(std::string_view name);  // "Default", "game", "popup"

// Whatever is seen. Drawing order: canvas, sorting layer, order, z, then tree order.
// A parent's colour does not reach its children; a CanvasGroup's alpha does.
class Drawable : public Component {
  public:
    Color GetColor() const { return mColor; }
    void SetColor(Color color) { mColor = color; }
    float Alpha() const { return mColor.a; }
    void SetAlpha(float alpha) { mColor.a = alpha; }

    SortingLayer Layer() const { return mLayer; }
    int Order() const { return mOrder; }
    void SetSorting(SortingLayer layer, int order);
    void SetOrder(int order) { SetSorting(mLayer, order); }

    bool IsGlowing() const { return mGlow; }
    void SetGlow(bool glow) { mGlow = glow; }  // adds its light to what is behind it

    // Whether it catches the pointer; off lets presses through to what is behind it. When not set, it does
    // when its object has someone who listens to the pointer.
    bool CatchesPointer() const;
    void SetCatchesPointer(bool catches) { mCatches = catches ? Catches::Yes : Catches::No; }

    void SetMask(Mask* mask);  // set when a template is built

    virtual Rect Area() const;  // what it covers, in its object's own space

  protected:
    Drawable() : Component(DrawRole::Drawable) {}
    virtual void Draw(DrawList& list) = 0;

  private:
    void Attached() override;
    friend class DrawOrder;
    friend class Renderer;
    enum class Catches : uint8_t { Unset, Yes, No };
    Color mColor;
    SortingLayer mLayer = SortingLayer::Default;
    bool mGlow = false;
    Catches mCatches = Catches::Unset;
    Ref<Component> mMask;
    int mOrder = 0;
};

// Sorts everything below it as one thing, at this place among its neighbours.
class SortingGroup : public Component {
  public:
    explicit SortingGroup(SortingLayer layer = SortingLayer::Default, int order = 0)
        : Component(DrawRole::SortingGroup), mLayer(layer), mOrder(order) {}
    void SetSorting(SortingLayer layer, int order);
    SortingLayer Layer() const { return mLayer; }
    int Order() const { return mOrder; }

  private:
    SortingLayer mLayer;
    int mOrder;
};

// Draws nothing but catches the pointer all over its object's rectangle.
class TouchArea : public Drawable {
  public:
    TouchArea() { SetCatchesPointer(true); }

  protected:
    void Draw(DrawList&) override {}
};
