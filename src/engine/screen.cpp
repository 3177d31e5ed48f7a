/*
 * Answers for the screen through Renderer and SDL. World points count from the middle: on 1366 by
 * 768 pixels, pixel 683, 384 is world 0, 0.
 */
#include "engine/screen.h"

#include <SDL.h>

#include "engine/draw/renderer.h"

int Screen::Width() {
    return Renderer::Get().Width();
}
int Screen::Height() {
    return Renderer::Get().Height();
}

void Screen::KeepAwake(bool on) {
    if (on)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}

Vec2 Screen::ToWorld(Vec2 pixel) {
    return {pixel.x - float(Width()) / 2, pixel.y - float(Height()) / 2};
}
Vec2 Screen::FromWorld(Vec2 point) {
    return {point.x + float(Width()) / 2, point.y + float(Height()) / 2};
}
