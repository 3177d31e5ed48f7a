#pragma once

#include "engine/draw/drawable.h"
#include "engine/draw/picture.h"

enum class FillMode : uint8_t { None, FromLeft, FromRight, FromBottom, FromTop, Clockwise };

// A picture on the screen, in the UI and in the world alike. It fills the object's rectangle; without a size
// it has the picture's own. Pictures with borders keep them unstretched. One that was never given a picture
// is a plain rectangle of its colour.
class Image : public Drawable {
  public:
    Image() = default;
    explicit Image(PictureRef picture) : mPicture(std::move(picture)), mPlain(false) {}

    const PictureRef& GetPicture() const { return mPicture; }
    void SetPicture(PictureRef picture);  // keeps the object's size
    void SetNativeSize();

    float FillAmount() const { return mFill; }
    void SetFillAmount(float amount) { mFill = amount; }
    void SetFillMode(FillMode mode) { mFillMode = mode; }
    void SetFlip(bool x, bool y) { mFlipX = x, mFlipY = y; }

    // Moves, turns or stretches the picture inside its object.
    void SetInset(const Affine& inset) { mInset = inset, mHasInset = true; }

    Rect Area() const override;
    void DrawCopy(DrawList& list, Vec2 shift, Color color) const;  // beside itself, for halos

  protected:
    void Draw(DrawList& list) override { DrawCopy(list, {}, GetColor()); }

  private:
    // One piece of the picture: where in the rectangle, and where in the page.
    struct Piece {
        Rect area, uv;
    };
    // Where and how the whole is drawn.
    struct Target {
        DrawList& list;
        Affine place;
        Texture* page;
        const Picture* picture;  // none: a plain rectangle
        Rect area;
        uint32_t color;
    };
    void DrawPieces(const Target& target) const;
    void DrawPiece(const Target& target, Piece piece) const;
    void DrawClock(const Target& target) const;

    PictureRef mPicture;
    bool mPlain = true;
    FillMode mFillMode = FillMode::None;
    float mFill = 1;
    bool mFlipX = false, mFlipY = false, mHasInset = false;
    Affine mInset;
};

// A picture in the world is the same class as one in the UI.
using SpriteRenderer = Image;
