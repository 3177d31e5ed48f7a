#pragma once

#include "engine/draw/drawable.h"

// The root of a layer of UI. Its rectangle is the screen in design units: the screen's size divided by the
// scale factor. Canvases are drawn in the order of their number; world objects without one come at 0.
class Canvas : public Component {
  public:
    explicit Canvas(int order) : Component(DrawRole::Canvas), mOrder(order) {}
    int Order() const { return mOrder; }
    // Which side of the screen the design follows: 0 its width, 1 its height. Until set, the shorter one, so
    // that the whole design is seen.
    void SetMatch(float match);
    void SetScaleFactor(float factor);

    void FitScreen();  // after a change of the screen

  protected:
    void OnWake() override;

  private:
    void FillScreen();
    int mOrder;
    float mMatch = -1, mScale = 1;
};

// Fades everything below it.
class CanvasGroup : public Component {
  public:
    explicit CanvasGroup(float alpha = 1) : Component(DrawRole::CanvasGroup), mAlpha(alpha) {}
    float Alpha() const { return mAlpha; }
    void SetAlpha(float alpha) { mAlpha = alpha; }
    // Fades all of it as one picture, so that no part shines through another. A SortingGroup on the same
    // object must keep it together.
    void FadeAsOne() { mFadesAsOne = true; }
    bool FadesAsOne() const { return mFadesAsOne; }

  private:
    float mAlpha;
    bool mFadesAsOne = false;
};

// Cuts what lies below the object at its upright rectangle: everything that the template places there. What
// code hangs there at run time (win animations, greetings) stays whole, unless the mask belongs to a list
// that code fills.
class Mask : public Component {
  public:
    explicit Mask(bool cutsAll = false) : Component(DrawRole::Mask), mCutsAll(cutsAll) {}
    bool CutsAll() const { return mCutsAll; }

  private:
    bool mCutsAll;
};
