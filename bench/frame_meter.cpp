/*
 * Paces the game frame by frame and prints what its frames cost. Play() passes the time between
 * measurements, Measure() times a run of drawn frames against a BareDrawing of the same scene, and
 * both go through Step(), which leaves its times in members for Measure() to collect. The longest
 * update, the new pages and the notes gather over all steps until Measure() or Reached() prints
 * the notes and so starts a new span.
 */
#include "frame_meter.h"

#include <SDL.h>
#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>

#include "bare_drawing.h"
#include "base/format.h"
#include "engine/app.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"
#include "pilot/allocation_count.h"
#include "pilot/layers.h"

namespace {

constexpr double kFrame = 1000 / 60.0;
constexpr double kLongUpdate = 8;  // milliseconds
constexpr double kMostOverBare = 1.2;
// In seconds. While it is measured, the game moves one frame at a time, however long a picture takes.
constexpr double kLongestStep = 1 / 3.0, kMeasuredStep = kFrame / 1000;
constexpr int kMeasuredFrames = 60;
constexpr int kSeenFrame = 6;  // between measurements; without a graphics card each picture takes long

double Milliseconds(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}
double Now() {
    return Milliseconds(CLOCK_MONOTONIC);
}
// Processor time of this thread alone: waiting for the graphics card or for other processes does
// not count, unlike with Now().
double Worked() {
    return Milliseconds(CLOCK_THREAD_CPUTIME_ID);
}

double Median(std::vector<double> values) {
    // Sorts its own copy; the list must not be empty. Of 60 values it takes index 30.
    std::ranges::sort(values);
    return values[values.size() / 2];
}

char MarkIf(bool isOver) {
    return isOver ? '!' : ' ';
}

double ResidentMegabytes() {
    long whole = 0, resident = 0;
    if (FILE* file = std::fopen("/proc/self/statm", "r")) {
        // The second number is the resident size in pages: 25'600 pages of 4096 bytes are 100 MB.
        // If the file cannot be read, the result is 0.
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
        "Milliseconds a frame at 1366 x 768, the middle one of %d. \"longest\" and \"new pages\" count\n"
        "all frames since the line before, loading included. \"bare\" draws the same quads with the\n"
        "graphics library's own calls. \"asking\" counts the frames that ask for memory: those with news,\n"
        "such as an answer of the server or a letter that was never drawn before. \"!\" marks what is over\n"
        "its limit.\n\n"
        "                        update           |      picture      |"
        "                             | new   pages memory\n"
        "                     middle longest draw | game  bare ratio  |"
        " layers batches quads asking | pages   MB    MB\n",
        kMeasuredFrames);
}

void FrameMeter::WaitForNextFrame() {
    double early = mLast + kFrame - Now();
    // Cut to whole milliseconds, so 10.7 waits 10 and rounding never makes a frame late. Below one
    // it does not wait at all.
    if (early > 1) SDL_Delay(Uint32(early));
}

void FrameMeter::Play() {
    ++mPlayed;
    // Five steps of six only update; the sixth is drawn as well.
    Step(mPlayed % kSeenFrame == 0, kLongestStep);
}

void FrameMeter::Step(bool draw, double mostSeconds) {
    WaitForNextFrame();
    double now = Now();
    // After a stall of two seconds Play() moves the game by a third of a second, and Measure() by
    // one frame.
    float seconds = float(std::min((now - mLast) / 1000, mostSeconds));
    mLast = now;

    size_t allocations = AllocationCount();
    double start = Worked();
    App::StepFrame(seconds, false);
    double updated = Worked();
    // Wall clock here, as Measure() wants the whole time until the picture is done, waiting
    // included.
    mDrawStart = Now();
    if (draw) {
        Renderer::Get().DrawFrame();
        Renderer::Get().Present();
    }
    double drawn = Worked();
    mAllocations = AllocationCount() - allocations;
    mUpdate = updated - start;
    mDraw = drawn - updated;
    mLongestUpdate = std::max(mLongestUpdate, mUpdate);
    if (mUpdate > kLongUpdate) mNotes.push_back(Format("an update of {0:0} ms at: {1}", mUpdate, mMoment));
    // Without drawing, the last counts are still those of an older frame, and its pages would be
    // added again.
    const int newPages = draw ? Renderer::Get().LastCounts().newPages : 0;
    mNewPages += newPages;
    if (newPages > 0 && mDraw > kFrame)
        mNotes.push_back(Format("a new page, drawn in {0:0} ms at: {1}", mDraw, mMoment));
}

void FrameMeter::Measure(const std::string& name, double mostLayers) {
    SDL_Renderer* renderer = SDL_GetRenderer(SDL_GetWindowFromID(1));
    // Read before the bare pages exist, so that they do not count as the game's memory.
    const double memory = ResidentMegabytes();
    // Draws the frame that the copy, the layers and the counts below are all taken from.
    Step(true, kMeasuredStep);
    const BareDrawing bare(renderer);
    const double layers = Layers::OfNow().all;
    const DrawCounts counts = Renderer::Get().LastCounts();
    std::vector<double> update, draw, picture, barePicture;
    int asking = 0;
    for (int i = 0; i < kMeasuredFrames; ++i) {
        Step(true, kMeasuredStep);
        // Counts frames that allocated, not the allocations.
        asking += mAllocations > 0;
        update.push_back(mUpdate);
        draw.push_back(mDraw);
        // Must come before the clock is read, and before the bare drawing starts, or the game's
        // unfinished work would be charged to the other side.
        WaitForPicture(renderer);
        picture.push_back(Now() - mDrawStart);
        const double start = Now();
        bare.Draw();
        WaitForPicture(renderer);
        barePicture.push_back(Now() - start);
    }
    const double ratio = Median(picture) / Median(barePicture);
    std::printf("%-20s %6.2f %6.1f%c %4.1f | %4.1f %5.1f %5.2f%c | %5.1f%c %7d %5d %6d | %5d %4.0f %5.0f\n",
                name.c_str(), Median(update), mLongestUpdate, MarkIf(mLongestUpdate > kLongUpdate),
                Median(draw), Median(picture), Median(barePicture), ratio, MarkIf(ratio > kMostOverBare),
                layers, MarkIf(layers > mostLayers), counts.batches, counts.rectangles, asking, mNewPages,
                double(Texture::BytesInUse()) / (1 << 20), memory);
    PrintNotes();
}

void FrameMeter::Reached(const std::string& name) {
    std::printf("%s: %.1f s, %.0f MB\n", name.c_str(), (Now() - mStart) / 1000, ResidentMegabytes());
    PrintNotes();
}

void FrameMeter::Forget() {
    mNotes.clear();
    mLongestUpdate = 0;
    mNewPages = 0;
}

void FrameMeter::PrintNotes() {
    for (const std::string& note : mNotes)
        std::printf("    %s\n", note.c_str());
    // Pushes the lines out at once, so they are there even if the game ends abruptly later.
    std::fflush(stdout);
    Forget();
}
