/*
 * Empties SDL's event queue and passes each event on by its type: touches, mouse, wheel, keys and
 * text to Input, size and redraw to the Renderer, and going to the background or coming back to
 * App. Positions are turned into Screen pixels counted from the bottom left, while SDL counts from
 * the top. The only state kept here is the table that gives fingers their numbers.
 */
#include "engine/window_events.h"

#include <SDL.h>

#include <optional>

#include "engine/app.h"
#include "engine/device.h"
#include "engine/draw/renderer.h"
#include "engine/screen.h"
#include "engine/ui/input.h"

namespace {

constexpr int kFingers = 10;

// The system's own numbers may be anything; the game counts its fingers from 0.
int FingerNumber(SDL_FingerID id, bool lifted) {
    static std::optional<SDL_FingerID> known[kFingers];
    int free = kFingers;
    // The whole table is searched before a free place is used, as the finger may be known further
    // down. Going downwards leaves the lowest free number: with 0 and 2 taken, a new finger gets
    // 1. If all ten are taken, the result is kFingers, and nothing is stored.
    for (int i = kFingers; i-- > 0;) {
        if (known[i] == id) {
            if (lifted) known[i].reset();
            return i;
        }
        if (!known[i]) free = i;
    }
    if (free < kFingers && !lifted) known[free] = id;
    return free;
}

// The mouse comes in window units, which on dense displays are larger than pixels. In a window of
// 400 by 800 with a Screen of 800 by 1600, the point (100, 200) becomes (200, 1200). The sizes
// start at 0, so a window that is no longer found gives the zero point too.
Vec2 MousePixel(Uint32 windowId, int x, int y) {
    int width = 0, height = 0;
    SDL_GetWindowSize(SDL_GetWindowFromID(windowId), &width, &height);
    if (width <= 0 || height <= 0) return {};
    return {float(x) * float(Screen::Width()) / float(width),
            float(height - y) * float(Screen::Height()) / float(height)};
}

void FeedFinger(const SDL_TouchFingerEvent& event) {
    TouchPhase phase = TouchPhase::Moved;
    if (event.type == SDL_FINGERDOWN) phase = TouchPhase::Began;
    if (event.type == SDL_FINGERUP) phase = TouchPhase::Ended;
    // SDL gives fingers as parts of the window from 0 to 1, so no window size is needed. A y of
    // 0.25 on a Screen 1600 high becomes 1200.
    Vec2 pixel{event.x * float(Screen::Width()), (1 - event.y) * float(Screen::Height())};
    Input::Get().FeedTouch(FingerNumber(event.fingerId, event.type == SDL_FINGERUP), phase, pixel);
}

// The system's key repeats are not filtered out, so a key that stays down may be fed as held
// several times before its release.
void FeedKey(const SDL_KeyboardEvent& event) {
    bool held = event.type == SDL_KEYDOWN;
    switch (event.keysym.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Input::Get().FeedKey(Key::Back, held);
        case SDLK_SPACE:
            return Input::Get().FeedKey(Key::Space, held);
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Input::Get().FeedKey(Key::Enter, held);
        case SDLK_BACKSPACE:
            return Input::Get().FeedKey(Key::Erase, held);
        case SDLK_z:
            return Input::Get().FeedKey(Key::Z, held);
        case SDLK_x:
            return Input::Get().FeedKey(Key::X, held);
        case SDLK_c:
            return Input::Get().FeedKey(Key::C, held);
        case SDLK_v:
            return Input::Get().FeedKey(Key::V, held);
        default:
            return;
    }
}

void HandleWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED: {
            int width = 0, height = 0;
            // Asks for the size in pixels; the event itself carries window units. A size of zero
            // is not passed on.
            SDL_GetRendererOutputSize(SDL_GetRenderer(SDL_GetWindowFromID(event.windowID)), &width, &height);
            if (width > 0 && height > 0) Renderer::Get().Resize(width, height);
            return;
        }
        // The window's contents were lost, so they are drawn again at once, within the handling of
        // the event.
        case SDL_WINDOWEVENT_EXPOSED:
            Renderer::Get().DrawFrame();
            return Renderer::Get().Present();
        // Minimizing can bring both events, so App may be told the same state twice in a row.
        case SDL_WINDOWEVENT_FOCUS_LOST:
        case SDL_WINDOWEVENT_MINIMIZED:
            return App::SetInBackground(true);
        case SDL_WINDOWEVENT_FOCUS_GAINED:
        case SDL_WINDOWEVENT_RESTORED:
            return App::SetInBackground(false);
        default:
            return;
    }
}

void Handle(const SDL_Event& event) {
    Input& input = Input::Get();
    switch (event.type) {
        case SDL_QUIT:
            return Device::Quit();
        case SDL_APP_WILLENTERBACKGROUND:
            return App::SetInBackground(true);
        case SDL_APP_DIDENTERFOREGROUND:
            return App::SetInBackground(false);
        case SDL_WINDOWEVENT:
            return HandleWindow(event.window);
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return FeedFinger(event.tfinger);
        case SDL_MOUSEMOTION: {
            const SDL_MouseMotionEvent& motion = event.motion;
            // Motion is fed with the button up as well, so Input also learns where the mouse
            // hovers.
            return input.FeedMouse(MousePixel(motion.windowID, motion.x, motion.y),
                                   (motion.state & SDL_BUTTON_LMASK) != 0);
        }
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            const SDL_MouseButtonEvent& button = event.button;
            if (button.button != SDL_BUTTON_LEFT) return;
            return input.FeedMouse(MousePixel(button.windowID, button.x, button.y),
                                   button.state == SDL_PRESSED);
        }
        case SDL_MOUSEWHEEL:
            // The precise value keeps the fractions of a step that touchpads and fine wheels send.
            return input.FeedWheel(event.wheel.preciseY);
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            return FeedKey(event.key);
        case SDL_TEXTINPUT:
            return input.FeedText(event.text.text);
        default:
            return;
    }
}

}  // namespace

void HandleWindowEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event))
        Handle(event);
}

void WaitForWindowEvent(int milliseconds) {
    // With no place given for the event, SDL leaves it in the queue, where HandleWindowEvents
    // finds it later.
    SDL_WaitEventTimeout(nullptr, milliseconds);
}
