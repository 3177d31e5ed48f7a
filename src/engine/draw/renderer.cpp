/*
 * Paints the world through SDL. A frame first brings the draw order up to date, then lets each
 * drawable write itself into a draw list, and at last sends the list's batches to the graphics
 * card. Textures go up when they are first needed or have changed, and the run number tells them
 * whether their copy on the card belongs to the present window. Open must have succeeded before
 * anything is drawn; without an SDL renderer, DrawFrame, Present and SavePicture do nothing.
 */
#include "engine/draw/renderer.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <string_view>
#include <vector>

#include "engine/draw/canvas.h"
#include "engine/draw/draw_order.h"
#include "engine/draw/drawable.h"
#include "engine/draw/image.h"
#include "engine/draw/picture.h"
#include "engine/draw/texture.h"
#include "engine/text/glyph_cache.h"
#include "engine/ui/button.h"
#include "engine/world.h"

// What SDL needs and what one frame leaves for the next. A method that switches the render target
// has to set it back to `target`, which is null when there is a real window and then means that
// window.
struct Renderer::State {
    // The frontmost solid picture over the screen. What lies behind it is drawn only in the part left open.
    struct Cover {
        const Drawable* drawable = nullptr;  // only compared: it may be gone
        // Paint uses its lower edge: what lies behind is drawn from open.y upwards.
        Rect open;
        // DrawFrame compares covers with this to learn whether a second painting is needed.
        bool operator==(const Cover&) const = default;
    };

    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    SDL_Texture* target = nullptr;  // without a window
    SDL_Texture* layer = nullptr;   // for what fades as one picture, while something does
    int width = 1366, height = 768;
    // Goes up with each opening and closing. A texture that carries another number has lost its
    // copy on the card.
    uint32_t run = 0;
    // Not every driver can add and cover in one batch: then glowing pictures get batches of their own.
    SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
    // Whether the card is given colours already multiplied by their alpha.
    bool multiplied = false;

    DrawOrder order;
    bool orderStale = true;
    DrawList list;
    Cover cover;                    // of the last frame
    std::vector<uint16_t> indices;  // of as many rectangles as go into one call
    DrawCounts counts;
    std::deque<std::weak_ptr<Texture>> pagesAhead;
    std::vector<std::weak_ptr<const Picture>> greyAhead;

    bool Start(Uint32 rendererFlags);
    void ChooseBlend();
    void MakeTarget();
    void Refresh();
    void SendPagesAhead();
    void MakeGreyPictures();
    Cover PaintAll(Cover behind, DrawList& into) const;
    bool Paint(const DrawOrder::Item& item, Cover& behind, DrawList& into) const;
    void SendAll();
    void Send(const DrawList::Batch& batch);
    const DrawList::Batch* SendLayer(const DrawList::Batch* first);
    void DropLayer();
    SDL_Texture* OnCard(Texture& texture);
    bool ReadBack(const Picture& picture, std::vector<uint32_t>& pixels, int width, int height);
    void Upload(Texture& texture);
};

namespace {

// The highest corner is 65535, the last that a 16-bit index can name. Being a multiple of four, it
// never splits a rectangle between two calls.
constexpr int kMostCorners = 65536;

// Back to plain colours, for drivers that can't mix multiplied ones.
void DivideByAlpha(SDL_Surface& surface) {
    // Alphas of 0 and 255 need no change. Otherwise 64 at an alpha of 128 becomes 127; the limit
    // catches colours brighter than their alpha.
    for (int y = 0; y < surface.h; ++y) {
        auto* pixel = static_cast<uint8_t*>(surface.pixels) + size_t(y) * surface.pitch;
        for (int x = 0; x < surface.w; ++x, pixel += 4)
            for (int i = 0; i < 3 && pixel[3] > 0 && pixel[3] < 255; ++i)
                pixel[i] = uint8_t(std::min(255, pixel[i] * 255 / pixel[3]));
    }
}

// Without a display SDL falls back to a driver that draws for nobody.
bool IsSeen(std::string_view driver) {
    return driver != "offscreen" && driver != "dummy";
}

}  // namespace

Renderer& Renderer::Get() {
    static Renderer* renderer = new Renderer;  // textures may outlive everything else
    return *renderer;
}

Renderer::Renderer() : mState(std::make_unique<State>()) {
    // Two triangles for each four corners: the first rectangle gets 0 1 2 0 2 3, the second 4 5 6
    // 4 6 7. The table never changes, so Send uses it for every call.
    mState->indices.reserve(kMostCorners / 4 * 6);
    for (int corner = 0; corner < kMostCorners; corner += 4)
        for (int step : {0, 1, 2, 0, 2, 3})
            mState->indices.push_back(uint16_t(corner + step));
}

Renderer::~Renderer() = default;

// An earlier window is closed first. On failure `error` says why, in words for the player.
bool Renderer::Open(const std::string& title, int width, int height, bool offscreen, std::string& error) {
    Close();
    State& state = *mState;
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    // Has to be set before the video system starts, since that is when SDL picks its driver.
    if (offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen,dummy");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        error = std::string("There is no screen to draw on (") + SDL_GetError() + ").";
        return false;
    }
    if (!offscreen && !IsSeen(SDL_GetCurrentVideoDriver())) {
        error = "There is no screen to draw on.";
        // Close does nothing without a window, so the video system is given back here.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    Uint32 flags = offscreen ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    state.window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    if (!state.window || !state.Start(offscreen ? 0 : SDL_RENDERER_PRESENTVSYNC)) {
        error = std::string("The game's window could not be opened (") + SDL_GetError() + ").";
        Close();
        return false;
    }
    // A new run makes OnCard forget the copies that belonged to an earlier renderer.
    ++state.run;
    state.width = width;
    state.height = height;
    // An offscreen target has just the size asked for, but a window on a dense display can have
    // more pixels than its nominal size.
    if (offscreen)
        state.MakeTarget();
    else
        SDL_GetRendererOutputSize(state.renderer, &state.width, &state.height);
    // The size is already stored, so this leaves the target alone and fits the canvases.
    Resize(state.width, state.height);
    return true;
}

bool Renderer::State::Start(Uint32 rendererFlags) {
    renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | rendererFlags);
    // The fallback draws on the processor and doesn't wait for the display.
    if (!renderer) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    if (renderer) ChooseBlend();
    return renderer != nullptr;
}

void Renderer::State::ChooseBlend() {
    // The source is added in full and the background is kept by what its alpha leaves over. Over a
    // background of 50, a colour of 100 with alpha 255 gives 100, and with alpha 0 it gives 150:
    // covering and glowing in one batch.
    blend = SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                       SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                       SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    // Composing a mode doesn't tell whether the driver knows it; setting it on a texture does.
    SDL_Texture* probe = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 4, 4);
    multiplied = probe && SDL_SetTextureBlendMode(probe, blend) == 0;
    if (!multiplied) blend = SDL_BLENDMODE_BLEND;
    if (probe) SDL_DestroyTexture(probe);
}

void Renderer::State::MakeTarget() {
    // Remade at the present width and height, and left bound as the place to draw.
    if (target) SDL_DestroyTexture(target);
    target = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    SDL_SetRenderTarget(renderer, target);
}

void Renderer::Close() {
    State& state = *mState;
    if (!state.window) return;
    // Textures go before the renderer that made them, and the renderer before its window.
    state.DropLayer();
    if (state.target) SDL_DestroyTexture(state.target);
    if (state.renderer) SDL_DestroyRenderer(state.renderer);
    SDL_DestroyWindow(state.window);
    state.target = nullptr;
    state.renderer = nullptr;
    state.window = nullptr;
    // The pages' copies went with the renderer, and nobody clears their pointers here; the new
    // number does it when OnCard next sees them.
    ++state.run;
    GlyphCache::Get().Clear();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Renderer::Resize(int width, int height) {
    State& state = *mState;
    bool changed = width != state.width || height != state.height;
    state.width = width;
    state.height = height;
    // The layer has the size of the screen, so an old one no longer fits. SendLayer makes the
    // next.
    if (changed) state.DropLayer();
    if (state.target && changed) state.MakeTarget();
    // Done even when the size is the same, which Open relies on.
    World::Get().Top()->ForEach<Canvas>([](Canvas& canvas) { canvas.FitScreen(); });
}

bool Renderer::HasWindow() const {
    // Offscreen there is a hidden SDL window too; the target tells the two apart.
    return mState->window && !mState->target;
}
int Renderer::Width() const {
    return mState->width;
}
int Renderer::Height() const {
    return mState->height;
}
uint32_t Renderer::Run() const {
    return mState->run;
}
void Renderer::OrderChanged() {
    // Just a mark: however many changes come between two frames, the order is built once.
    mState->orderStale = true;
}
const DrawCounts& Renderer::LastCounts() const {
    return mState->counts;
}

const DrawList& Renderer::LastFrame() const {
    // Overwritten by the next DrawFrame.
    return mState->list;
}

void Renderer::State::Refresh() {
    // Building waits for a change, but the order is refreshed every time. The screen's middle is
    // 0, 0, so 1366 x 768 reaches from -683, -384 to 683, 384.
    if (orderStale) order.Build(World::Get().Top());
    orderStale = false;
    order.Refresh({float(width) * -0.5f, float(height) * -0.5f, float(width), float(height)});
}

void Renderer::DrawFrame() {
    State& state = *mState;
    if (!state.renderer) return;
    // Reset before the pages go up, so that new ones count for this frame.
    state.counts = DrawCounts();
    GlyphCache::Get().Tidy();
    state.SendPagesAhead();
    // Making grey pictures switches the render target, so it comes before the screen is cleared
    // and drawn.
    state.MakeGreyPictures();
    state.Refresh();
    // The cover seldom changes, so the last frame's is tried first.
    const State::Cover expected = state.cover;
    state.cover = state.PaintAll(expected, state.list);
    // The pictures were cut to fit the wrong cover, so they are painted again with the one that
    // was met. A cover that has gone is never met and so ends up here too.
    if (state.cover != expected) state.cover = state.PaintAll(state.cover, state.list);

    SDL_SetRenderDrawColor(state.renderer, 0, 0, 0, 255);
    SDL_RenderClear(state.renderer);
    state.SendAll();
}

void Renderer::ForEachPainter(const std::function<void(const Object&, const DrawList&)>& visit) {
    State& state = *mState;
    state.Refresh();
    DrawList list;
    // Starts without a guess, so this cover is the one found with nothing cut away.
    State::Cover cover = state.PaintAll({}, list);
    for (const DrawOrder::Item& item : state.order.Items()) {
        // The list is begun anew for each item: a visitor sees that item's rectangles alone, none
        // if it is hidden, and must not keep the list.
        list.Begin({float(state.width), float(state.height)}, !state.multiplied);
        state.Paint(item, cover, list);
        visit(*item.drawable->Owner(), list);
    }
}

// Answers the cover that it met.
Renderer::State::Cover Renderer::State::PaintAll(Cover behind, DrawList& into) const {
    into.Begin({float(width), float(height)}, !multiplied);
    Cover met;
    // Items come from back to front, so the last cover met is the frontmost.
    for (const DrawOrder::Item& item : order.Items())
        if (Paint(item, behind, into) && into.LeftOpen()) met = {item.drawable, *into.LeftOpen()};
    return met;
}

// `behind` is emptied when its turn has come. False when nothing of the item is seen.
bool Renderer::State::Paint(const DrawOrder::Item& item, Cover& behind, DrawList& into) const {
    // The cover itself and all that comes after it are drawn uncut.
    if (item.drawable == behind.drawable) behind = {};
    DrawContext context;
    if (item.drawable->Alpha() <= 0 || !order.ContextOf(item, context)) return false;
    if (behind.drawable) {
        const float top = context.window.y + context.window.h;
        // Raises the lower edge and keeps the upper: a window from -384 to 384 with open.y at 284
        // shrinks to a height of 100. With nothing left, the item is wholly hidden.
        context.window.y = std::max(context.window.y, behind.open.y);
        context.window.h = top - context.window.y;
        context.masked = true;
        if (context.window.h <= 0) return false;
    }
    into.SetContext(context);
    item.drawable->Draw(into);
    return true;
}

void Renderer::SendAhead(std::weak_ptr<Texture> page) {
    std::erase_if(mState->pagesAhead, [](const auto& waiting) { return waiting.expired(); });
    mState->pagesAhead.push_back(std::move(page));
}

void Renderer::State::SendPagesAhead() {
    // Glyph pages that are not on the card yet all go up at once. Of the other waiting pages one
    // goes up per frame, which spreads the cost.
    for (const std::shared_ptr<Texture>& page : GlyphCache::Get().Pages())
        if (!page->mCard) OnCard(*page);
    if (pagesAhead.empty()) return;
    if (const std::shared_ptr<Texture> page = pagesAhead.front().lock()) OnCard(*page);
    // A page that has died meanwhile uses up its turn as well.
    pagesAhead.pop_front();
}

void Renderer::MakeGreyAhead(const Object& root) {
    // A new call replaces what still waits from the last. Images without a picture leave an empty
    // entry, which is skipped later.
    mState->greyAhead.clear();
    root.ForEach<Button>([&](Button& button) {
        button.Owner()->ForEach<Image>(
            [&](Image& image) { mState->greyAhead.push_back(image.GetPicture()); });
    });
}

void Renderer::State::MakeGreyPictures() {
    for (const std::weak_ptr<const Picture>& waiting : greyAhead) {
        const PictureRef picture = waiting.lock();
        if (!picture || picture->grey) continue;
        // If this fails the entry is dropped all the same; the image tries again when it is drawn
        // grey.
        picture->grey = Renderer::Get().MakeGrey(*picture);
        if (picture->grey) OnCard(*picture->grey->texture);
    }
    greyAhead.clear();
}

void Renderer::State::SendAll() {
    bool hasLayer = false;
    // SendLayer takes several batches at once, so the loop's header doesn't step on.
    for (const DrawList::Batch* batch = list.begin(); batch != list.end();) {
        hasLayer |= batch->layer != 0;
        if (batch->layer)
            batch = SendLayer(batch);
        else
            Send(*batch++);
    }
    // The layer is as large as the screen, so it is let go in the first frame that has no use for
    // it.
    if (!hasLayer) DropLayer();
}

// Draws the batches of a layer into a picture of their own, and then that. Answers the batch after them.
const DrawList::Batch* Renderer::State::SendLayer(const DrawList::Batch* first) {
    if (!layer) {
        layer = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
        SDL_SetTextureBlendMode(layer, blend);
    }
    SDL_SetRenderTarget(renderer, layer);
    // Cleared to full transparency, so that untouched places leave the screen behind them as it
    // is.
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderClear(renderer);
    Rect bounds = first->bounds;  // with the far corner in w, h
    const DrawList::Batch* batch = first;
    for (; batch != list.end() && batch->layer == first->layer; ++batch) {
        Send(*batch);
        bounds = {std::min(bounds.x, batch->bounds.x), std::min(bounds.y, batch->bounds.y),
                  std::max(bounds.w, batch->bounds.w), std::max(bounds.h, batch->bounds.h)};
    }
    SDL_SetRenderTarget(renderer, target);
    // The layer's colours already contain their alpha, so they must fade along with it. A
    // layerAlpha of 0.5 gives 128 for all four.
    const auto share = uint8_t(std::lround(first->layerAlpha * 255));
    SDL_SetTextureColorMod(layer, share, share, share);
    SDL_SetTextureAlphaMod(layer, share);
    // From units with y up and 0 in the middle to pixels with y down from the top. On a screen
    // 1366 wide, bounds from -100 to 100 start at 582 and are 204 wide; the spare pixels catch
    // fractions that int cuts off.
    const int left = std::clamp(int(bounds.x + float(width) / 2) - 1, 0, width);
    const int top = std::clamp(int(float(height) / 2 - bounds.h) - 1, 0, height);
    const SDL_Rect part{left, top, std::min(int(bounds.w - bounds.x) + 4, width - left),
                        std::min(int(bounds.h - bounds.y) + 4, height - top)};
    SDL_RenderCopy(renderer, layer, &part, &part);
    return batch;
}

void Renderer::State::DropLayer() {
    if (layer) SDL_DestroyTexture(layer);
    layer = nullptr;
}

void Renderer::State::Send(const DrawList::Batch& batch) {
    SDL_Texture* texture = OnCard(*batch.texture);
    if (!texture) return;
    // One blend mode can't do both here, so each batch sets its own on the shared texture.
    if (!multiplied) SDL_SetTextureBlendMode(texture, batch.glow ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    constexpr int kStride = sizeof(DrawCorner);
    for (size_t start = 0; start < batch.corners.size(); start += kMostCorners) {
        const DrawCorner* corner = &batch.corners[start];
        int count = int(std::min(batch.corners.size() - start, size_t(kMostCorners)));
        // SDL reads place, colour and page place straight out of the DrawCorners, stepping by
        // their size. The indices count from `corner`, so each part starts at 0 again.
        SDL_RenderGeometryRaw(renderer, texture, &corner->at.x, kStride,
                              reinterpret_cast<const SDL_Color*>(&corner->color), kStride, &corner->uv.x,
                              kStride, count, indices.data(), count / 4 * 6, sizeof(uint16_t));
        // Counts calls to the card, so a batch that had to be split counts more than once.
        ++counts.batches;
        counts.rectangles += count / 4;
    }
}

SDL_Texture* Renderer::State::OnCard(Texture& texture) {
    if (texture.mRendererRun != run) {
        texture.mCard = nullptr;  // it went with the last window
        texture.mRendererRun = run;
        // Marks all rows as changed, so that the whole page goes up again if its pixels are still
        // held. Without them the answer stays null and Send skips the batch.
        texture.mChangedTop = 0;
        texture.mChangedBottom = texture.mHeight;
    }
    if (texture.mPixels && texture.mChangedTop < texture.mChangedBottom) Upload(texture);
    return texture.mCard;
}

void Renderer::State::Upload(Texture& texture) {
    if (!texture.mCard) {
        texture.mCard = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                          texture.mWidth, texture.mHeight);
        // The changed rows stay marked, so the next use tries again.
        if (!texture.mCard) return;
        ++counts.newPages;
        SDL_SetTextureBlendMode(texture.mCard, blend);
    }
    SDL_Rect rows{0, texture.mChangedTop, texture.mWidth, texture.mChangedBottom - texture.mChangedTop};
    SDL_Surface* pixels = texture.mPixels;
    // Divides a copy: the page's own pixels must stay multiplied, or a later change would divide
    // them a second time.
    SDL_Surface* plain = multiplied ? nullptr : SDL_DuplicateSurface(pixels);
    if (plain) DivideByAlpha(*plain);
    SDL_Surface* source = plain ? plain : pixels;
    // SDL expects the first byte of the changed rows, not of the whole picture.
    auto* start = static_cast<const uint8_t*>(source->pixels) + size_t(rows.y) * source->pitch;
    SDL_UpdateTexture(texture.mCard, &rows, start, source->pitch);
    SDL_FreeSurface(plain);
    texture.mChangedTop = texture.mChangedBottom = 0;
    if (texture.mKeepPixels) return;
    // From here on the card holds the sole copy, which is why MakeGrey has to read it back.
    SDL_FreeSurface(pixels);
    texture.mPixels = nullptr;
}

void Renderer::Present() {
    State& state = *mState;
    if (!state.renderer) return;
    // Offscreen there is nothing to show, but commands that SDL has batched must still be carried
    // out.
    if (state.target)
        SDL_RenderFlush(state.renderer);
    else
        SDL_RenderPresent(state.renderer);
}

bool Renderer::SavePicture(const std::string& path) {
    State& state = *mState;
    if (!state.renderer) return false;
    DrawFrame();  // what was shown is no longer there to read
    SDL_Surface* picture =
        SDL_CreateRGBSurfaceWithFormat(0, state.width, state.height, 24, SDL_PIXELFORMAT_RGB24);
    if (!picture) return false;
    // Reads from whatever is bound, the window or the offscreen target, so it has to come before
    // Present.
    bool saved = SDL_RenderReadPixels(state.renderer, nullptr, SDL_PIXELFORMAT_RGB24, picture->pixels,
                                      picture->pitch) == 0 &&
                 IMG_SavePNG(picture, path.c_str()) == 0;
    SDL_FreeSurface(picture);
    return saved;
}

std::shared_ptr<const Picture> Renderer::MakeGrey(const Picture& picture) {
    // The picture's size in pixels of its page: a uv.w of 0.25 in a page 1024 wide gives 256.
    int width = int(std::lround(picture.uv.w * float(picture.texture->Width())));
    int height = int(std::lround(picture.uv.h * float(picture.texture->Height())));
    std::vector<uint32_t> pixels(size_t(width) * height);
    if (!mState->renderer || !mState->ReadBack(picture, pixels, width, height)) return nullptr;
    for (uint32_t& pixel : pixels) {
        // The weights add up to 256, so white stays 255, while pure red becomes 76.
        uint32_t light = ((pixel & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel >> 16 & 255) * 29) >> 8;
        // Without multiplied colours the card held divided ones. Textures keep theirs multiplied,
        // and Upload divides them again.
        if (!mState->multiplied) light = light * (pixel >> 24) / 255;
        pixel = (pixel & 0xff000000u) | light * 0x010101u;
    }
    // Copies size, trimming, pivot and borders too, so the grey one takes exactly the same place.
    auto grey = std::make_shared<Picture>(picture);
    grey->texture = Texture::Blank(width, height);
    grey->texture->Write(0, 0, width, height, pixels.data(), width);
    grey->uv = {0, 0, 1, 1};
    return grey;
}

// Pictures live on the graphics card only: it draws this one into a small target of its own.
bool Renderer::State::ReadBack(const Picture& picture, std::vector<uint32_t>& pixels, int width, int height) {
    SDL_Texture* page = OnCard(*picture.texture);
    SDL_Texture* copy =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!page || !copy) return false;
    const SDL_Rect from{int(std::lround(picture.uv.x * float(picture.texture->Width()))),
                        int(std::lround(picture.uv.y * float(picture.texture->Height()))), width, height};
    SDL_SetRenderTarget(renderer, copy);
    // Copies colours and alpha untouched; blending would mix them with whatever the new target
    // holds.
    SDL_SetTextureBlendMode(page, SDL_BLENDMODE_NONE);
    SDL_RenderCopy(renderer, page, &from, nullptr);
    bool read =
        SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(), width * 4) == 0;
    // Other pictures share the page, so its blend mode is put back.
    SDL_SetTextureBlendMode(page, blend);
    SDL_SetRenderTarget(renderer, target);
    SDL_DestroyTexture(copy);
    return read;
}

Object* Renderer::ElementAt(Vec2 world) const {
    State& state = *mState;
    // Objects may have moved since the last frame.
    state.Refresh();
    const std::vector<DrawOrder::Item>& items = state.order.Items();
    DrawContext context;
    // From front to back, so the first hit is the one seen on top.
    for (size_t i = items.size(); i-- > 0;) {
        const Drawable& drawable = *items[i].drawable;
        const Object* object = drawable.Owner();
        // What still grows from nothing has no place of its own yet.
        if (object->IsDestroyed() || object->World().Determinant() == 0) continue;
        // Tested in the object's own space, so turned and scaled objects are hit where they are
        // drawn.
        if (!drawable.Area().Contains(object->FromWorld(world))) continue;
        if (!drawable.CatchesPointer() || !state.order.ContextOf(items[i], context)) continue;
        // A point outside the mask's window isn't a hit, and the search goes on behind.
        if (!context.masked || context.window.Contains(world)) return drawable.Owner();
    }
    return nullptr;
}
