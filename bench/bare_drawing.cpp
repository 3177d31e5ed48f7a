/*
 * Takes a copy of the renderer's last frame in SDL's own vertices, so that the same quads can be
 * drawn again and again. The constructor reads LastFrame() once, so a frame has to be drawn before
 * it; later frames change nothing here. Draw() replays the stored batches, and the destructor
 * frees the pages made for them.
 */
#include "bare_drawing.h"

#include <map>

#include "engine/draw/draw_list.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"

namespace {

SDL_Texture* MakePage(SDL_Renderer* renderer, int width, int height) {
    SDL_Texture* page =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    // Half-transparent white, so that blending has real work to do on each pixel.
    const std::vector<uint32_t> pixels(size_t(width) * size_t(height), 0x80ffffffu);
    SDL_UpdateTexture(page, nullptr, pixels.data(), width * 4);
    SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
    return page;
}

// Corners come in fours; each four become the triangles 0-1-2 and 0-2-3, so 8 corners give 12
// vertices.
std::vector<SDL_Vertex> TrianglesOf(const std::vector<DrawCorner>& quads) {
    std::vector<SDL_Vertex> triangles;
    for (size_t quad = 0; quad < quads.size(); quad += 4)
        for (size_t step : {0, 1, 2, 0, 2, 3}) {
            const DrawCorner& corner = quads[quad + step];
            triangles.push_back(
                {{corner.at.x, corner.at.y}, {255, 255, 255, 255}, {corner.uv.x, corner.uv.y}});
        }
    return triangles;
}

}  // namespace

BareDrawing::BareDrawing(SDL_Renderer* renderer) : mRenderer(renderer) {
    std::map<const Texture*, SDL_Texture*> pages;
    for (const DrawList::Batch& batch : Renderer::Get().LastFrame()) {
        int width = batch.texture->Width(), height = batch.texture->Height();
        // Batches with the same texture share one page. The entry is null at the first sight of a
        // texture, and only then does a page go into mPages, so each is destroyed once.
        SDL_Texture*& page = pages[batch.texture];
        if (!page) mPages.push_back(page = MakePage(renderer, width, height));
        mBatches.push_back({page, TrianglesOf(batch.corners)});
    }
}

BareDrawing::~BareDrawing() {
    for (SDL_Texture* page : mPages)
        SDL_DestroyTexture(page);
}

void BareDrawing::Draw() const {
    SDL_RenderClear(mRenderer);
    for (const Batch& batch : mBatches)
        SDL_RenderGeometry(mRenderer, batch.page, batch.triangles.data(), int(batch.triangles.size()),
                           nullptr, 0);
    SDL_RenderFlush(mRenderer);
}
