/*
 * Scales a canvas's object so that its rectangle, in design units, covers the screen; each change
 * of the factor ends in FillScreen.
 */
#include "engine/draw/canvas.h"

#include <algorithm>
#include <cmath>

#include "engine/screen.h"

void Canvas::SetMatch(float match) {
    mMatch = match;
    FitScreen();
}

void Canvas::SetScaleFactor(float factor) {
    mScale = factor;
    FillScreen();
}

void Canvas::FitScreen() {
    float byWidth = float(Screen::Width()) / Screen::kDesignWidth;
    float byHeight = float(Screen::Height()) / Screen::kDesignHeight;
    // With ratios 2 and 0.5, a negative match takes 0.5; match 0 gives 2, 0.5 gives 1 and 1 gives
    // 0.5.
    if (mMatch < 0)
        mScale = std::min(byWidth, byHeight);
    else
        mScale = byWidth * std::pow(byHeight / byWidth, mMatch);
    FillScreen();
}

void Canvas::FillScreen() {
    if (!Owner() || mScale <= 0) return;
    const Object* above = Owner()->Parent();
    const float outer =
        above ? std::abs(above->World().d) : 1;  // a parent may be scaled to the screen already
    // The parent's scale is divided out: factor 2 below a parent at 4 sets 0.5.
    Owner()->SetScale(outer > 0 ? mScale / outer : mScale);
    Owner()->SetSize(Vec2{float(Screen::Width()), float(Screen::Height())} * (1 / mScale));
}

void Canvas::OnWake() {
    FitScreen();
}
