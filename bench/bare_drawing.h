#pragma once

#include <SDL.h>

#include <vector>

// The quads of the game's last frame, drawn with nothing but the library's own calls: what the machine needs
// at least.
class BareDrawing {
  public:
    explicit BareDrawing(SDL_Renderer* renderer);
    ~BareDrawing();
    BareDrawing(const BareDrawing&) = delete;
    BareDrawing& operator=(const BareDrawing&) = delete;

    void Draw() const;

  private:
    struct Batch {
        SDL_Texture* page;
        std::vector<SDL_Vertex> triangles;
    };
    SDL_Renderer* mRenderer;
    std::vector<SDL_Texture*> mPages;
    std::vector<Batch> mBatches;
};
