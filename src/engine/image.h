#pragma once

#include "engine/drawable.h"
#include "engine/picture.h"

enum class FillMode : uint8_t { None, FromLeft, FromRight, FromBottom, FromTop, Clockwise };

// A picture on the screen, in the UI and in the world alike. It fills the object's rectangle; without a size
// it has the picture's own. Pictures with borders keep them unstretched. One that was never given a picture
// is a plain rectangle of its colour.
class Image : public Drawable {
  public:
    Image() = default;
    explicit Image(PictureRef picture) : mPicture(std::move(picture)), mPlain(false) {}

    const PictureRef& GetPicture() const { return mPicture; }
    void SetPicture(PictureRef picture) { mPicture = std::move(picture), mPlain = false; }  // keeps the size
    void SetNativeSize();

    float FillAmount() const { return mFill; }
    void SetFillAmount(float amount) { mFill = amount; }
    void SetFillMode(FillMode mode) { mFillMode = mode; }
    void SetFlip(bool x, bool y) { mFlipX = x, mFlipY = y; }

    Rect Area() const override;

  protected:
    void Draw(DrawList& list) override;

  private:
    // One piece of the picture: where in the rectangle, and where in the page.
    struct Piece {
        Rect area, uv;
    };
    void DrawPieces(DrawList& list, Texture* page, const Rect& area, uint32_t color) const;
    void DrawPiece(DrawList& list, Texture* page, const Rect& whole, Piece piece, uint32_t color) const;
    void DrawClock(DrawList& list, Texture* page, const Rect& whole, uint32_t color) const;

    PictureRef mPicture;
    bool mPlain = true;
    FillMode mFillMode = FillMode::None;
    float mFill = 1;
    bool mFlipX = false, mFlipY = false;
};

// The places that the game's helpers speak of: a picture in the world is the same class.
using SpriteRenderer = Image;
