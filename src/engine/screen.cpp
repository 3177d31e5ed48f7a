#include "engine/screen.h"

#include <SDL.h>

#include "base/log.h"
#include "engine/renderer.h"

namespace {

bool sQuit = false;
std::string sLastAddress;

}  // namespace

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

void Device::Start() {
    sQuit = false;
}
void Device::Quit() {
    sQuit = true;
}
bool Device::WantsToQuit() {
    return sQuit;
}

// Addresses come from the server: only pages are opened, never files or programs.
void Device::OpenWebAddress(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://")) {
        LogWarn("not a web address: " + address);
        return;
    }
    sLastAddress = address;
    if (Renderer::Get().HasWindow()) SDL_OpenURL(address.c_str());
}

const std::string& Device::LastWebAddress() {
    return sLastAddress;
}
