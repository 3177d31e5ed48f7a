/*
 * Picks a cell's picture out of the shared list by frame number and sets its tint and drawing
 * order. SetFrame records the frame it shows, and ShiftFrame and RefreshSortingOrder work from
 * that record. A new frame does not touch the drawing order, so RefreshSortingOrder has to follow
 * when the special symbol comes or goes.
 */
#include "slot/symbol_cell.h"

#include "base/format.h"
#include "base/log.h"

SymbolSprites LoadSymbols(const CAssetInfo* asset, std::string_view atlas,
                          std::span<const char* const> names) {
    auto sprites = std::make_shared<std::vector<PictureRef>>();
    for (const char* name : names)
        sprites->push_back(asset ? asset->LoadSprite(atlas, name) : nullptr);
    return sprites;
}

void SymbolCell::OnWake() {
    mPicture = Owner()->Get<Image>();
}

void SymbolCell::SetDepthInfo(int defaultDepth, int specialDepth, int specialIndex) {
    mDefaultDepth = defaultDepth;
    mSpecialDepth = specialDepth;
    mSpecialIndex = specialIndex;
}

bool SymbolCell::SetFrame(int frame) {
    if (frame < 0 || frame >= FrameCount()) {
        LogError(Format("no such symbol frame/{0}", frame));
        return false;
    }
    ShowSpriteOnly(frame);
    mLastSymbolFrame = frame;
    return true;
}

void SymbolCell::ShowSpriteOnly(int frame) {
    if (frame >= 0 && frame < FrameCount() && mPicture)
        mPicture->SetPicture((*mSymbolSprites)[size_t(frame)]);
}

void SymbolCell::ShiftFrame(int low, int high, int delta) {
    // Before the first frame the record is -1, so a range from 0 up leaves the cell alone. With
    // low 0, high 8 and delta 9, frame 3 becomes 12; the range 9 to 17 with delta -9 brings it
    // back.
    if (mLastSymbolFrame >= low && mLastSymbolFrame <= high) SetFrame(mLastSymbolFrame + delta);
}

void SymbolCell::Show(bool visible) {
    if (Owner()->IsActive() != visible) Owner()->SetActive(visible);
}

void SymbolCell::SetColor(Color color) {
    if (mPicture) mPicture->SetColor(color);
    TintBackground(color);
    mColorChanged = true;
}

void SymbolCell::RestoreColor() {
    SetColor({});
    // Cleared after SetColor, which sets it.
    mColorChanged = false;
}

void SymbolCell::RefreshSortingOrder() {
    // A default depth of -1 means that none was given, and the picture keeps its order.
    if (mDefaultDepth == -1 || !mPicture) return;
    int depth = mLastSymbolFrame == mSpecialIndex ? mSpecialDepth : mDefaultDepth;
    if (mPicture->Order() != depth) mPicture->SetOrder(depth);
}
