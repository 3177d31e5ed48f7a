#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "engine/component.h"
#include "engine/draw/image.h"
#include "foundation/asset_info.h"

// The pictures that a cell can show, by frame number. All cells of a machine share one list: the symbols in
// the order of their numbers, then further forms of them.
using SymbolSprites = std::shared_ptr<const std::vector<PictureRef>>;

// The named pictures of an atlas. One that is missing keeps its place, as none.
SymbolSprites LoadSymbols(const CAssetInfo* asset, std::string_view atlas,
                          std::span<const char* const> names);

// One cell of a reel: a picture that shows one symbol at a time, with its tint, drawing order and place. The
// reels move it; the titles' presentations dim and hide it. What lies behind the symbol is for the kinds of
// cells that derive from it.
class SymbolCell : public Component {
  public:
    void SetSymbolSprite(SymbolSprites sprites) { mSymbolSprites = std::move(sprites); }
    // The special frame is drawn above its neighbours.
    void SetDepthInfo(int defaultDepth, int specialDepth, int specialIndex);

    int GetLastSymbolFrame() const { return mLastSymbolFrame; }  // -1 before the first
    // Moves a frame within [low, high] by `delta`: to its dimmed form, and back.
    void ShiftFrame(int low, int high, int delta);
    void ShowSpriteOnly(int frame);  // for a moment: the last frame stays what it was

    void Show(bool visible);
    void SetColor(Color color);
    virtual void RestoreColor();
    bool IsColorChanged() const { return mColorChanged; }
    void RefreshSortingOrder();

    float GetX() const { return Owner()->Position().x; }
    float GetY() const { return Owner()->Position().y; }
    void SetPos(float x, float y) { Owner()->SetPosition(Vec2{x, y}); }
    void SetY(float y) { Owner()->SetY(y); }
    void MoveY(float delta) { SetY(GetY() + delta); }

    // For bounces: a place to swing around.
    void CatchPos(float delta) { mOriginalPos = GetY() + delta; }
    void MoveFromBasePos(float delta) { SetY(mOriginalPos + delta); }
    void RestorePos() { SetY(mOriginalPos); }

  protected:
    void OnWake() override;
    virtual void TintBackground(Color) {}

    bool SetFrame(int frame);  // false, with a line in the log, for one that there is not
    int FrameCount() const { return mSymbolSprites ? int(mSymbolSprites->size()) : 0; }
    bool HasPicture() const { return bool(mPicture); }
    const PictureRef& FrameAt(int frame) const { return (*mSymbolSprites)[size_t(frame)]; }

  private:
    SymbolSprites mSymbolSprites;
    Ref<Image> mPicture;
    float mOriginalPos = 0;
    int mLastSymbolFrame = -1;
    int mDefaultDepth = -1, mSpecialDepth = -1, mSpecialIndex = -1;
    bool mColorChanged = false;
};
