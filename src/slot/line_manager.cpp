/*
 * Shows a payline as boxes on its cells and line segments along its way. InitPayLine creates the
 * objects once; afterwards they are only moved, given pictures, shown and hidden. The
 * MakePayLineDrawInfo methods store a payline's mask, and ShowPayline draws from the stored
 * definition. Without a box or a line template that half of the drawing drops out.
 */
#include "slot/line_manager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "foundation/ui_util.h"

namespace PAYLINE_UTIL {

namespace {

constexpr float kDegrees = 180 / std::numbers::pi_v<float>;

// Null for a payline that has no picture of its own; the callers then leave the present picture in
// place.
PictureRef Find(const std::vector<PictureRef>& sprites, size_t payline) {
    return payline < sprites.size() ? sprites[payline] : nullptr;
}

}  // namespace

void CLineManager::InitPayLine(Object* parent, Look look) {
    mParent = parent;
    mLook = std::move(look);
    if (mLook.boxTemplate)
        for (Vec2 center : mLook.centers)
            mBoxes.push_back(MakeBox(center));
    if (!mLook.lineTemplate) return;
    for (auto& segment : mSegments)
        segment = mLook.lineTemplate->Instantiate(parent);
    HideAllPayLine();
}

CLineManager::Box CLineManager::MakeBox(Vec2 center) const {
    Object* object = mLook.boxTemplate->Instantiate(mParent.Get());
    object->SetPosition(center);
    Image* picture = object->Get<Image>();
    // The box's first picture is remembered because ShowPayline may replace it and
    // ShowSpecifiedCell puts it back.
    return {object, object->Find("minibox"), picture ? picture->GetPicture() : nullptr};
}

void CLineManager::MakePayLineDrawInfoByCount(int payline, int enabledCellCount) {
    // Sets one bit for each cell from the left: a count of 3 gives 8 - 1 = 7, bits 0 to 2. The
    // clamp turns a negative count into 0 and anything above 5 into 31.
    MakePayLineDrawInfoByMask(payline, (1 << std::clamp(enabledCellCount, 0, 5)) - 1);
}

void CLineManager::MakePayLineDrawInfoByMask(int payline, int enabledCellMask) {
    // `payline` has to be a valid index into mPaylines.
    mPaylines[size_t(payline)].mask = enabledCellMask;
}

void CLineManager::HideAllPayLine() {
    for (Box& box : mBoxes)
        CUIUtil::Show(box.object, false);
    for (auto& segment : mSegments)
        CUIUtil::Show(segment, false);
}

void CLineManager::ShowPayline(int payline) {
    HideAllPayLine();
    size_t index = size_t(payline);
    const CPaylineDefine& line = mPaylines[index];
    for (int reel = 0; reel < 5; reel++) {
        int cell = line.cells[size_t(reel)];
        // The cast makes a negative cell huge, so one comparison rejects cells on both sides of
        // the range. It also skips every cell when no boxes were made.
        if (!line.IsBoxed(reel) || size_t(cell) >= mBoxes.size()) continue;
        bool first = cell == line.GetFirstCell();
        ShowBox(cell, Find(mLook.boxSprites, index), first);
        Object* mark = mBoxes[size_t(cell)].mark.Get();
        PictureRef credit = Find(mLook.creditBoxSprites, index);
        if (first && credit) CUIUtil::ChangeImageSprite(mark, credit);
    }
    PaylineWay way = FindWay(mStyle, index, line, mLook.centers, mLook.box);
    // Segments beyond the way's count stay hidden from the call at the top. Without a line
    // template the references are null and nothing is drawn.
    for (size_t i = 0; i < size_t(way.count); i++)
        if (mSegments[i]) ShowSegment(*mSegments[i], way.segments[i], Find(mLook.lineSprites, index));
}

// Hides nothing first, so these boxes are added to whatever is already shown.
void CLineManager::ShowSpecifiedCell(std::span<const int> cells, int markedCell) {
    for (int cell : cells)
        if (size_t(cell) < mBoxes.size()) ShowBox(cell, mBoxes[size_t(cell)].own, cell == markedCell);
}

void CLineManager::ShowBox(int cell, const PictureRef& picture, bool marked) {
    Box& box = mBoxes[size_t(cell)];
    if (picture) CUIUtil::ChangeImageSprite(box.object.Get(), picture);
    CUIUtil::Show(box.object, true);
    CUIUtil::Show(box.mark, marked && mLook.hasPlates);
}

void CLineManager::ShowSegment(Object& target, const PaylineSegment& segment, const PictureRef& picture) {
    // The segment is centred between its ends, stretched along x and turned. From (0, 0) to (30,
    // 40) it sits at (15, 20) with length 50 and an angle of about 53 degrees; a stretch of 2
    // makes its x scale 100. The y scale is kept, as it sets the thickness.
    Vec2 way = segment.to - segment.from;
    target.SetPosition((segment.from + segment.to) * 0.5f);
    target.SetScale({way.Length() * segment.stretch, target.Scale().y});
    target.SetAngle(std::atan2(way.y, way.x) * kDegrees);
    if (picture) CUIUtil::ChangeImageSprite(&target, picture);
    CUIUtil::Show(&target, true);
}

}  // namespace PAYLINE_UTIL
