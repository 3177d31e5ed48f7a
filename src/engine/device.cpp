#include "engine/device.h"

#include <SDL.h>

#include "base/log.h"
#include "engine/draw/renderer.h"

namespace {

bool sQuit = false;
std::string sLastAddress;

}  // namespace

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
