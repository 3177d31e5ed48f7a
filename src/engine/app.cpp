#include "engine/app.h"

#include <SDL.h>
#include <malloc.h>

#include <algorithm>
#include <exception>

#include "base/clock.h"
#include "base/file.h"
#include "engine/background.h"
#include "engine/bundles/bundle_cache.h"
#include "engine/bundles/resources.h"
#include "engine/device.h"
#include "engine/draw/renderer.h"
#include "engine/phone/local_phone.h"
#include "engine/preferences.h"
#include "engine/sound/audio.h"
#include "engine/text/font.h"
#include "engine/ui/input.h"
#include "engine/web/http.h"
#include "engine/window_events.h"
#include "engine/world.h"

namespace {

constexpr double kFrame = 1.0 / 60;
constexpr float kLongestFrame = 1.0f / 3;  // a longer wait is not played after
constexpr int kBackgroundWait = 100;       // milliseconds

AppOptions sOptions;
bool sInBackground = false;

double Now() {
    return double(Clock::Ticks()) / DateTime::kTicksPerSecond;
}

// Where the screen itself does not hold the frames back.
void WaitUntil(double time) {
    int milliseconds = int((time - Now()) * 1000);
    if (milliseconds > 0) SDL_Delay(Uint32(milliseconds));
}

// Pages of pictures come and go. The C library would keep room for them when they are gone.
void ReturnLargeMemory() {
#ifdef M_MMAP_THRESHOLD
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
#endif
}

}  // namespace

bool App::Open(const AppOptions& options, const std::function<void()>& startGame, std::string& error) {
    // Each run writes whole files from what it has read at its start.
    if (MakeFolders(options.dataFolder) && !LockFolder(options.dataFolder)) {
        error = "The game is already running with the data in " + options.dataFolder +
                ". Close it first, or name another folder with --data.";
        return false;
    }
    sOptions = options;
    sInBackground = false;
    ReturnLargeMemory();
    Device::Start();
    if (options.manualClock && !Clock::IsManual()) Clock::UseManual(Clock::Date());
    // Fingers and mouse are told apart, so neither may pose as the other.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    Font::SetFolder(options.contentFolder + "/fonts");
    if (!Resources::Open(options.contentFolder, error)) return false;
    if (!Renderer::Get().Open(options.title, options.width, options.height, options.offscreen, error))
        return false;
    if (!options.offscreen) AudioDevice::Open();
    Preferences::Get().Open(options.dataFolder + "/preferences");
    BundleCache::Get().Open(options.dataFolder + "/bundles");
    Http::Get();  // its libraries take half a frame to start
    try {
        startGame();
    } catch (const std::exception& problem) {
        error = problem.what();
        return false;
    }
    return true;
}

void App::Run() {
    double last = Now();
    while (!Device::WantsToQuit()) {
        HandleWindowEvents();
        if (sInBackground) {
            WaitForWindowEvent(kBackgroundWait);
            last = Now();
            continue;
        }
        WaitUntil(last + kFrame);
        double now = Now();
        StepFrame(std::min(float(now - last), kLongestFrame));
        last = now;
    }
}

void App::StepFrame(float seconds, bool draw) {
    if (sOptions.manualClock) Clock::Advance(seconds);
    Http::Get().Pump();
    Background::Get().Pump();
    AudioDevice::Update();
    LocalPhone::Update();
    Input::Get().BeginFrame();
    World::Get().Step(seconds);
    Input::Get().EndFrame();
    if (!draw) return;
    Renderer::Get().DrawFrame();
    Renderer::Get().Present();
}

void App::SetInBackground(bool background) {
    if (background == sInBackground) return;
    sInBackground = background;
    if (background) Input::Get().Reset();  // a finger that leaves now is never heard of again
    World::Get().Pause(background);
    AudioDevice::SetPaused(background);
}

void App::Close() {
    World::Get().Clear();
    Input::Get().Reset();
    Http::Get().Reset();
    Background::Get().Reset();
    AudioDevice::Close();
    Resources::Close();
    Renderer::Get().Close();
}
