#include "frame_meter.h"

#include <SDL.h>
#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>

#include "bare_drawing.h"
#include "engine/app.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"
#include "pilot/allocation_count.h"

namespace {

constexpr double kFrame = 1000 / 60.0;
constexpr double kLongFrame = 50;
constexpr int kMeasuredFrames = 120;
constexpr int kSeenFrame = 6;  // between measurements; without a graphics card each picture takes long

double Milliseconds(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}
double Now() {
    return Milliseconds(CLOCK_MONOTONIC);
}
double Worked() {
    return Milliseconds(CLOCK_THREAD_CPUTIME_ID);
}

// The middle one of many and the worst but one in a hundred.
class Times {
  public:
    void Add(double milliseconds) { mAll.push_back(milliseconds); }
    double Median() { return At(0.5); }
    double Worst() { return At(0.99); }

  private:
    double At(double share) {
        std::sort(mAll.begin(), mAll.end());
        return mAll[size_t(double(mAll.size()) * share)];
    }
    std::vector<double> mAll;
};

double ResidentMegabytes() {
    long whole = 0, resident = 0;
    if (FILE* file = std::fopen("/proc/self/statm", "r")) {
        if (std::fscanf(file, "%ld %ld", &whole, &resident) != 2) resident = 0;
        std::fclose(file);
    }
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// A picture is finished only once some of it can be read.
void WaitForPicture(SDL_Renderer* renderer) {
    const SDL_Rect one{0, 0, 1, 1};
    uint32_t pixel = 0;
    SDL_RenderReadPixels(renderer, &one, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

}  // namespace

FrameMeter::FrameMeter() : mStart(Now()), mLast(mStart) {}

void FrameMeter::PrintHead() {
    std::printf(
        "Milliseconds a frame at 1366 x 768, the middle one and the worst but 1 %%. \"bare\" draws the same\n"
        "rectangles with the graphics library's own calls. \"asking\" counts the frames of 120 that ask for\n"
        "memory: those with news, such as an answer of the server or a letter that was never drawn "
        "before.\n\n"
        "                       update       |         draw         |     picture      |\n"
        "                    middle   worst  |  middle  worst  bare |  game  bare ratio| "
        "batches pieces layers asking | pages  MB | memory MB\n");
}

void FrameMeter::WaitForNextFrame() {
    double early = mLast + kFrame - Now();
    if (early > 1) SDL_Delay(Uint32(early));
}

void FrameMeter::Play() {
    ++mPlayed;
    Step(mPlayed % kSeenFrame == 0);
}

void FrameMeter::Step(bool draw) {
    WaitForNextFrame();
    double now = Now();
    float seconds = float(std::min((now - mLast) / 1000, 1 / 3.0));
    mLast = now;

    size_t allocations = AllocationCount();
    double start = Worked();
    App::StepFrame(seconds, false);
    double updated = Worked();
    mDrawStart = Now();
    if (draw) {
        Renderer::Get().DrawFrame();
        Renderer::Get().Present();
    }
    double drawn = Worked();
    mAllocations = AllocationCount() - allocations;
    mUpdate = updated - start;
    mDraw = drawn - updated;
    if (drawn - start > kLongFrame) mLongFrames.push_back({drawn - start, mMoment});
}

void FrameMeter::Measure(const std::string& name) {
    SDL_Renderer* renderer = SDL_GetRenderer(SDL_GetWindowFromID(1));
    const double memory = ResidentMegabytes();
    const Texture::Use pages = Texture::InUse();
    Step(true);
    const BareDrawing bare(renderer);
    Times update, draw, picture, bareDraw, barePicture;
    int asking = 0;
    for (int i = 0; i < kMeasuredFrames; ++i) {
        Step(true);
        asking += mAllocations > 0;
        update.Add(mUpdate);
        draw.Add(mDraw);
        WaitForPicture(renderer);
        picture.Add(Now() - mDrawStart);
        double start = Now(), worked = Worked();
        bare.Draw();
        bareDraw.Add(Worked() - worked);
        WaitForPicture(renderer);
        barePicture.Add(Now() - start);
    }
    DrawCounts counts = Renderer::Get().LastCounts();
    std::printf(
        "%-18s %7.2f %7.2f  | %7.2f %6.2f %5.2f | %5.1f %5.1f %5.2f| %7d %6d %6.1f %6d | %5d %3.0f | "
        "%9.0f\n",
        name.c_str(), update.Median(), update.Worst(), draw.Median(), draw.Worst(), bareDraw.Median(),
        picture.Median(), barePicture.Median(), picture.Median() / barePicture.Median(), counts.batches,
        counts.rectangles, bare.Layers(), asking, pages.pages, double(pages.bytes) / (1 << 20), memory);
}

void FrameMeter::Reached(const std::string& name) const {
    std::printf("%s: %.1f s, %.0f MB, %d pages\n", name.c_str(), (Now() - mStart) / 1000, ResidentMegabytes(),
                Texture::InUse().pages);
}

void FrameMeter::PrintLongFrames() const {
    for (const LongFrame& frame : mLongFrames)
        std::printf("A frame of %.0f ms at: %s\n", frame.milliseconds, frame.moment.c_str());
}
