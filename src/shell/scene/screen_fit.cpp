/*
 * Finds the scale at which the whole design fits the screen, and hands it to a transform and its
 * canvases when the size changes.
 */
#include "shell/scene/screen_fit.h"

#include "engine/draw/canvas.h"
#include "engine/screen.h"

ScreenFit ScreenFit::ForScreen(int width, int height) {
    ScreenFit fit{.width = width, .height = height, .scale = float(height) / Screen::kDesignHeight};
    // At 1024 x 768 the height gives scale 1, which needs 1366 pixels across. So the width limits,
    // and the scale falls to about 0.75.
    if (fit.scale * Screen::kDesignWidth > float(width)) {
        fit.scale = float(width) / Screen::kDesignWidth;
        fit.heightLimits = false;
    }
    return fit;
}

bool ScreenFit::Update(Object* transform, std::initializer_list<Object*> canvases) {
    if (Screen::Width() == width && Screen::Height() == height) return false;
    *this = ForScreen(Screen::Width(), Screen::Height());
    transform->SetScale(scale);
    for (Object* root : canvases) {
        Canvas* canvas = root ? root->Get<Canvas>() : nullptr;
        if (!canvas) continue;
        canvas->SetMatch(heightLimits ? 1 : 0);
        canvas->SetScaleFactor(scale);
    }
    return true;
}
