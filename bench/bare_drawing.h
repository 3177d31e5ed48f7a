#pragma once

#include <SDL.h>

#include <vector>

// The rectangles of the game's last frame, drawn with nothing but the library's own calls: what the machine
// needs at least.
class BareDrawing {
  public:
    explicit BareDrawing(SDL_Renderer* renderer);
    ~BareDrawing();
    BareDrawing(const BareDrawing&) = delete;
    BareDrawing& operator=(const BareDrawing&) = delete;

    void Draw() const;
    double Layers() const { return mLayers; }  // how often each pixel of the screen is painted

  private:
    struct Rectangle {
        SDL_Texture* texture;
        SDL_Rect from;
        SDL_FRect to;
    };
    SDL_Renderer* mRenderer;
    std::vector<SDL_Texture*> mPages;
    std::vector<Rectangle> mRectangles;
    double mLayers = 0;
};
