#include "bare_drawing.h"

#include <algorithm>
#include <map>

#include "engine/draw/draw_list.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"

namespace {

SDL_Texture* MakePage(SDL_Renderer* renderer, int width, int height) {
    SDL_Texture* page =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    const std::vector<uint32_t> pixels(size_t(width) * size_t(height), 0x80ffffffu);
    SDL_UpdateTexture(page, nullptr, pixels.data(), width * 4);
    SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
    return page;
}

double SeenArea(const SDL_FRect& rectangle) {
    float width =
        std::min(rectangle.x + rectangle.w, float(Renderer::Get().Width())) - std::max(rectangle.x, 0.f);
    float height =
        std::min(rectangle.y + rectangle.h, float(Renderer::Get().Height())) - std::max(rectangle.y, 0.f);
    return width > 0 && height > 0 ? double(width) * height : 0;
}

}  // namespace

BareDrawing::BareDrawing(SDL_Renderer* renderer) : mRenderer(renderer) {
    std::map<const Texture*, SDL_Texture*> pages;
    for (const DrawList::Batch& batch : Renderer::Get().LastFrame()) {
        int width = batch.texture->Width(), height = batch.texture->Height();
        SDL_Texture*& page = pages[batch.texture];
        if (!page) mPages.push_back(page = MakePage(renderer, width, height));
        for (size_t i = 0; i < batch.corners.size(); i += 4) {
            const DrawCorner &low = batch.corners[i], &high = batch.corners[i + 2];
            SDL_Rect from{int(low.uv.x * width), int(high.uv.y * height), int((high.uv.x - low.uv.x) * width),
                          int((low.uv.y - high.uv.y) * height)};
            SDL_FRect to{low.at.x, high.at.y, high.at.x - low.at.x, low.at.y - high.at.y};
            mRectangles.push_back({page, from, to});
            mLayers += SeenArea(to);
        }
    }
    mLayers /= double(Renderer::Get().Width()) * Renderer::Get().Height();
}

BareDrawing::~BareDrawing() {
    for (SDL_Texture* page : mPages)
        SDL_DestroyTexture(page);
}

void BareDrawing::Draw() const {
    SDL_RenderClear(mRenderer);
    for (const Rectangle& rectangle : mRectangles)
        SDL_RenderCopyF(mRenderer, rectangle.texture, &rectangle.from, &rectangle.to);
    SDL_RenderFlush(mRenderer);
}
