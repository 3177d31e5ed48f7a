// How long a frame of a spinning title takes, against drawing the same rectangles with bare SDL calls.

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <vector>

#include "../tests/engine/allocation_count.h"
#include "engine/button.h"
#include "engine/canvas.h"
#include "engine/draw_list.h"
#include "engine/image.h"
#include "engine/renderer.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/world.h"

namespace {

constexpr int kWidth = 1366, kHeight = 768;
constexpr int kReels = 5, kCells = 9, kSymbols = 10;
constexpr float kCellHeight = 150, kReelWidth = 173, kSymbolSize = 130;
constexpr int kWarmUp = 120, kFrames = 600;
constexpr float kFrameTime = 1 / 60.0f;

// The counter's unit differs between machines, so it is divided by its frequency.
double Milliseconds() {
    return double(SDL_GetPerformanceCounter()) * 1000 / double(SDL_GetPerformanceFrequency());
}

// A page of round symbols with soft edges, and one with a background.
std::vector<PictureRef> MakePictures(int count, int width, int height, int pageSize) {
    // Lays the pictures out on one shared page, row by row. The page must be large enough: 1024 /
    // 130 puts 7 symbols in a row, so ten take two rows, and symbol 8 lies at 130, 130.
    std::vector<PictureRef> pictures;
    std::shared_ptr<Texture> page = Texture::Blank(pageSize, pageSize);
    std::vector<uint32_t> pixels(size_t(width) * height);
    int across = pageSize / width;
    for (int i = 0; i < count; ++i) {
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                // 0 in the middle and 1 where the circle touches the sides. Alpha stays full up to
                // 0.9 and then falls off: at 0.95 it is about a half. A single picture is the
                // background and stays opaque.
                float far = std::hypot(float(x) / width - 0.5f, float(y) / height - 0.5f) * 2;
                float alpha = count == 1 ? 1 : std::clamp((1 - far) * 10, 0.f, 1.f);
                // The multiplication copies one byte into all four channels, so colour is already
                // multiplied by alpha: 127 becomes 0x7f7f7f7f.
                pixels[size_t(y) * width + x] = uint32_t(alpha * 255) * 0x01010101u;
            }
        int left = i % across * width, top = i / across * height;
        page->Write(left, top, width, height, pixels.data(), width);
        auto picture = std::make_shared<Picture>();
        float unit = 1 / float(pageSize);
        picture->texture = page;
        picture->size = {float(width), float(height)};
        picture->trimmed = {0, 0, float(width), float(height)};
        // Places on the page as fractions of its size, which is why the page has to be square for
        // one unit to serve both directions.
        picture->uv = {float(left) * unit, float(top) * unit, float(width) * unit, float(height) * unit};
        pictures.push_back(picture);
    }
    return pictures;
}

// Moves its cells down and puts those that left at the top again, as a spinning reel does.
class SpinningReel : public Behaviour {
  public:
    // Keeps a reference only, so the vector must live as long as the reel; main() clears the world
    // before its vectors go.
    explicit SpinningReel(const std::vector<PictureRef>& symbols) : mSymbols(symbols) {}

  protected:
    void OnStart() override {
        for (int i = 0; i < kCells; ++i) {
            Object* cell = Object::Create("cell", Owner());
            cell->Add<Image>(mSymbols[size_t(i) % mSymbols.size()]);
            mCells.push_back(cell);
        }
    }
    void OnUpdate(float seconds) override {
        // 1800 units a second are 30 a frame, a fifth of a cell.
        mPlace += seconds * 1800;
        for (int i = 0; i < kCells; ++i) {
            // Nine cells make a loop of 1350, from 675 down to -675. At a place of 1300, cell 0 is
            // at -625, while cell 1 has come to 1450, wraps to 100 and stands at 575 again.
            float way = std::fmod(mPlace + float(i) * kCellHeight, kCells * kCellHeight);
            mCells[size_t(i)]->SetPosition(Vec2{0, kCells * kCellHeight / 2 - way});
        }
    }

  private:
    const std::vector<PictureRef>& mSymbols;
    std::vector<Object*> mCells;
    float mPlace = 0;
};

class CountingText : public Behaviour {
  protected:
    void OnUpdate(float) override {
        char digits[24];
        // Another number at each update, so that the text never stays the same and its cost is in
        // each frame. The buffer holds the longest value with its sign, the "$ " and the closing
        // zero.
        std::snprintf(digits, sizeof digits, "$ %lld", mValue += 12345);
        Owner()->Get<Text>()->SetText(digits);
    }

  private:
    long long mValue = 10'000'000;
};

Object* Place(const char* name, Object* parent, Vec2 at, Vec2 size) {
    Object* object = Object::Create(name, parent);
    object->SetPosition(at);
    object->SetSize(size);
    return object;
}

void BuildTitle(const std::vector<PictureRef>& ground, const std::vector<PictureRef>& symbols) {
    Object* canvas = Object::Create("canvas");
    canvas->Add<Canvas>(0);
    Place("ground", canvas, {}, {kWidth, kHeight})->Add<Image>(ground[0]);
    // 865 wide and three cells high, while each reel is nine cells long, so most of a reel lies
    // outside the mask.
    Object* window = Place("window", canvas, {0, 34}, {kReels * kReelWidth, 3 * kCellHeight});
    window->Add<Mask>(true);
    // Reels stand around the middle, from -346 to 346.
    for (int reel = 0; reel < kReels; ++reel)
        Place("reel", window, {(float(reel) - 2) * kReelWidth, 0}, {})->Add<SpinningReel>(symbols);
    const TextStyle number{.font = "spartan", .size = 28, .outlineWidth = 2};
    // Eight columns, 165 apart and centred on 0, from -577.5 to 577.5: a button at one end of the
    // canvas and a counting number at the other.
    for (int i = 0; i < 8; ++i) {
        Vec2 at{(float(i) - 3.5f) * 165, -330};
        Object* button = Place("button", canvas, at, {150, 64});
        button->Add<Image>(symbols[0]);
        button->Add<Button>();
        Object::Create("label", button)->Add<Text>(number)->SetText("BUTTON");
        Object* text = Place("number", canvas, {at.x, 350}, {});
        text->Add<Text>(number);
        text->Add<CountingText>();
    }
}

// The middle one of many, so that whatever else the machine does counts little.
class Times {
  public:
    void Add(double milliseconds) { mAll.push_back(milliseconds); }
    double Median() {
        // Only the middle element has to be in its place, so no full sort is needed. It reorders
        // mAll, needs at least one value, and takes the upper of two middles: index 300 of 600.
        std::nth_element(mAll.begin(), mAll.begin() + mAll.size() / 2, mAll.end());
        return mAll[mAll.size() / 2];
    }

  private:
    std::vector<double> mAll;
};

// "calls" is the time until the draw calls return, "picture" the time until the result can be
// read; both start at the same moment, so the second contains the first.
struct Measures {
    Times update, calls, picture, bareCalls, barePicture;
    size_t allocations = 0;
};

// The picture is finished only once some of it can be read.
void WaitForPicture(SDL_Renderer* renderer) {
    const SDL_Rect one{0, 0, 1, 1};
    uint32_t pixel = 0;
    // Reading back makes SDL send what it has queued and wait for the graphics card. One pixel is
    // enough, which keeps the copying itself cheap.
    SDL_RenderReadPixels(renderer, &one, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

void StepGame(SDL_Renderer* renderer, Measures& measures) {
    size_t before = AllocationCount();
    double start = Milliseconds();
    World::Get().Step(kFrameTime);
    double updated = Milliseconds();
    Renderer::Get().DrawFrame();
    Renderer::Get().Present();
    double drawn = Milliseconds();
    // Taken before the wait, so that only the update and the drawing are counted.
    measures.allocations += AllocationCount() - before;
    WaitForPicture(renderer);
    measures.update.Add(updated - start);
    measures.calls.Add(drawn - updated);
    // Counts from the end of the update, so it spans the drawing calls and the wait.
    measures.picture.Add(Milliseconds() - updated);
}

struct BareRectangle {
    SDL_Texture* texture;
    SDL_Rect from;
    SDL_FRect to;
};

// What the last frame was made of, with pages of its own that are as large.
std::vector<BareRectangle> LastRectangles(SDL_Renderer* renderer) {
    std::vector<BareRectangle> rectangles;
    for (const DrawList::Batch& batch : Renderer::Get().LastFrame()) {
        int width = batch.texture->Width(), height = batch.texture->Height();
        SDL_Texture* page =
            SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
        // Half-transparent white, so that each rectangle has to be blended.
        const std::vector<uint32_t> pixels(size_t(width) * height, 0x80ffffffu);
        SDL_UpdateTexture(page, nullptr, pixels.data(), width * 4);
        SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
        for (size_t i = 0; i < batch.corners.size(); i += 4) {
            // Opposite corners of a quad are enough for a rectangle. The high corner has the
            // smaller v and the smaller y on the screen, so it gives the top of both. With u from
            // 0.25 to 0.5 and v from 0.25 to 0.75 on a page of 1024, "from" is 256, 256, 256, 512.
            const DrawCorner &low = batch.corners[i], &high = batch.corners[i + 2];
            SDL_Rect from{int(low.uv.x * width), int(high.uv.y * height), int((high.uv.x - low.uv.x) * width),
                          int((low.uv.y - high.uv.y) * height)};
            rectangles.push_back(
                {page, from, {low.at.x, high.at.y, high.at.x - low.at.x, low.at.y - high.at.y}});
        }
    }
    return rectangles;
}

void DrawBare(SDL_Renderer* renderer, const std::vector<BareRectangle>& rectangles, Measures& measures) {
    double start = Milliseconds();
    SDL_RenderClear(renderer);
    for (const BareRectangle& rectangle : rectangles)
        SDL_RenderCopyF(renderer, rectangle.texture, &rectangle.from, &rectangle.to);
    // SDL collects its calls; the flush hands them over while the clock still runs, or their cost
    // would land in the wait.
    SDL_RenderFlush(renderer);
    measures.bareCalls.Add(Milliseconds() - start);
    WaitForPicture(renderer);
    measures.barePicture.Add(Milliseconds() - start);
}

}  // namespace

int main() {
    std::string error;
    if (!Renderer::Get().Open("bench", kWidth, kHeight, true, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    const std::vector<PictureRef> ground = MakePictures(1, kWidth, kHeight, 2048);
    const std::vector<PictureRef> symbols = MakePictures(kSymbols, int(kSymbolSize), int(kSymbolSize), 1024);
    BuildTitle(ground, symbols);
    // SDL numbers windows from 1, so this is the first one opened.
    SDL_Renderer* renderer = SDL_GetRenderer(SDL_GetWindowFromID(1));
    // Warm-up frames have measures of their own that are never printed, so first-time work stays
    // out of the medians.
    Measures warmUp, measures;
    for (int i = 0; i < kWarmUp; ++i)
        StepGame(renderer, warmUp);
    // Taken once after the warm-up: the bare side draws this one frame throughout while the game's
    // reels move on.
    const std::vector<BareRectangle> rectangles = LastRectangles(renderer);
    for (int i = 0; i < kFrames; ++i) {
        // Both sides take turns, so that a slow spell of the machine falls on both.
        StepGame(renderer, measures);
        DrawBare(renderer, rectangles, measures);
    }

    DrawCounts counts = Renderer::Get().LastCounts();
    double picture = measures.picture.Median(), bare = measures.barePicture.Median();
    std::printf("%d reel cells, %d rectangles at %d x %d, milliseconds a frame\n\n", kReels * kCells,
                counts.rectangles, kWidth, kHeight);
    std::printf("                 update    calls   picture   batches   allocations\n");
    // Allocations are a mean, not a median: 900 in 600 frames print as 1.50.
    std::printf("the game       %8.3f %8.3f %9.3f %9d %13.2f\n", measures.update.Median(),
                measures.calls.Median(), picture, counts.batches, double(measures.allocations) / kFrames);
    std::printf("bare SDL calls        - %8.3f %9.3f\n\n", measures.bareCalls.Median(), bare);
    std::printf("The game takes %.2f times as long to draw.\n", picture / bare);
    World::Get().Clear();
    Renderer::Get().Close();
    return 0;
}
