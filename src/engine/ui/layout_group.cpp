/*
 * Arranges an object's children in a row, a column or a grid. Changes only mark the group as
 * stale; Settle then runs Apply, which measures the content, finds its upper left corner and
 * places the children from there. Measuring and placing use the same filter and the same sizes,
 * and have to stay in step, or the content would not stand where the alignment puts it. The y axis
 * points up, so going down a column subtracts.
 */
#include "engine/ui/layout_group.h"

#include <algorithm>

#include "engine/draw/drawable.h"

namespace {

// Children that fail this take neither room nor a gap, and are not moved.
bool IsPlaced(const Object& child) {
    if (!child.IsActive() || child.IsDestroyed()) return false;
    const auto* wishes = child.Get<LayoutElement>();
    return !wishes || !wishes->IsIgnored();
}

// What the child covers, in its own space: without a size of its own that of its picture or text.
Rect AreaOf(const Object& child) {
    const Rect rect = child.LocalRect();
    // One missing side is enough to take the drawable's area for both.
    const auto* drawable = rect.w == 0 || rect.h == 0 ? child.Get<Drawable>() : nullptr;
    return drawable ? drawable->Area() : rect;
}

Vec2 SizeOf(const Object& child) {
    const Rect area = AreaOf(child);
    Vec2 size = {area.w, area.h};
    if (const auto* wishes = child.Get<LayoutElement>()) {
        // A negative wish means none, for each side by itself: {-1, 40} keeps the child's width
        // and reserves a height of 40. The child is not resized; PutAt centres it in the reserved
        // room.
        if (wishes->Preferred().x >= 0) size.x = wishes->Preferred().x;
        if (wishes->Preferred().y >= 0) size.y = wishes->Preferred().y;
    }
    return size;
}

}  // namespace

void LayoutGroup::Attached() {
    Owner()->mLayout = this;
    MarkChanged();
    if (Owner()->Parent()) Owner()->Parent()->ArrangementChanged();
}

void LayoutGroup::MarkChanged() {
    mStale = true;
    for (const Object* child : Owner()->Children())
        child->PlaceChanged();
    // With fitSize the object's own size depends on its children, so the parent's arrangement is
    // out of date as well.
    if (!mStyle.fitSize) return;
    Owner()->TellStretched();
    if (Owner()->Parent()) Owner()->Parent()->ArrangementChanged();
}

// Measures first, then places: the content's upper left corner follows from its size and the alignment.
void LayoutGroup::Apply() {
    // Cleared before the work, so that a Settle from within finds nothing to do and does not start
    // Apply again.
    mStale = false;
    Object& owner = *Owner();
    const auto [left, top, right, bottom] = mStyle.padding;
    const bool grid = mStyle.kind == LayoutKind::Grid;
    // Read before fitSize changes the size and handed to both grid steps, so that they count the
    // same columns.
    const float width = owner.Size().x - left - right;
    const Vec2 content = grid ? MeasureGrid(width) : MeasureRow();
    if (mStyle.fitSize) owner.mSize = {content.x + left + right, content.y + top + bottom};

    const Rect rect = owner.LocalRect();
    // Negative when the content is larger than the room; it then hangs over the sides in the
    // proportion of the alignment. With 200 units of width, 10 of padding on both sides and a
    // content of 100, spare is 80, and an alignment of 0.5 starts 50 from the left.
    const Vec2 spare = {rect.w - left - right - content.x, rect.h - top - bottom - content.y};
    const Vec2 corner = {rect.x + left + mStyle.align.x * spare.x,
                         rect.y + rect.h - top - mStyle.align.y * spare.y};
    if (grid)
        PlaceGrid(corner, width);
    else
        PlaceRow(corner, content);
}

Vec2 LayoutGroup::MeasureRow() const {
    const bool across = mStyle.kind == LayoutKind::Horizontal;
    Vec2 content;
    int count = 0;
    for (const Object* child : Owner()->Children()) {
        if (!IsPlaced(*child)) continue;
        const Vec2 size = SizeOf(*child);
        content.x = across ? content.x + size.x : std::max(content.x, size.x);
        content.y = across ? std::max(content.y, size.y) : content.y + size.y;
        ++count;
    }
    // Three children of width 50 with a spacing of 10 make 150 + 20 = 170. Without the max an
    // empty group would get a gap of -1.
    const float gaps = static_cast<float>(std::max(count - 1, 0));
    return content + (across ? Vec2{gaps * mStyle.spacing.x, 0} : Vec2{0, gaps * mStyle.spacing.y});
}

void LayoutGroup::PlaceRow(Vec2 corner, Vec2 content) {
    const bool across = mStyle.kind == LayoutKind::Horizontal;
    for (Object* child : Owner()->Children()) {
        if (!IsPlaced(*child)) continue;
        const Vec2 size = SizeOf(*child);
        // Aligns a child within the thickness of the row, which is that of its thickest child, not
        // within the whole object.
        const Vec2 aside = {across ? 0 : mStyle.align.x * (content.x - size.x),
                            across ? mStyle.align.y * (content.y - size.y) : 0};
        PutAt(*child, {corner.x + aside.x + size.x / 2, corner.y - aside.y - size.y / 2});
        if (across)
            corner.x += size.x + mStyle.spacing.x;
        else
            corner.y -= size.y + mStyle.spacing.y;
    }
}

int LayoutGroup::GridColumns(float width) const {
    if (mStyle.columns > 0) return mStyle.columns;
    const float step = mStyle.cell.x + mStyle.spacing.x;
    // The last column needs no spacing after it, so one is added to the width before dividing: 320
    // wide with cells of 100 and a spacing of 10 gives 330 / 110 = 3. A width too small for one
    // cell still gives one column.
    return step > 0 ? std::max(1, static_cast<int>((width + mStyle.spacing.x) / step)) : 1;
}

Vec2 LayoutGroup::MeasureGrid(float width) const {
    const auto& children = Owner()->Children();
    const int count = static_cast<int>(std::count_if(children.begin(), children.end(),
                                                     [](const Object* child) { return IsPlaced(*child); }));
    // Also keeps the division below from meeting zero columns.
    if (count == 0) return {};
    // Two children in a grid of five columns are measured, and so aligned, as two columns wide.
    const int columns = std::min(count, GridColumns(width));
    // Rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
    const int rows = (count + columns - 1) / columns;
    return {columns * (mStyle.cell.x + mStyle.spacing.x) - mStyle.spacing.x,
            rows * (mStyle.cell.y + mStyle.spacing.y) - mStyle.spacing.y};
}

void LayoutGroup::PlaceGrid(Vec2 corner, float width) {
    const int columns = GridColumns(width);
    int index = 0;
    for (Object* child : Owner()->Children()) {
        if (!IsPlaced(*child)) continue;
        // Counts placed children only. Index 4 in 3 columns is column 1 of row 1; the child's own
        // size plays no part, only the cell's.
        const float column = static_cast<float>(index % columns), row = static_cast<float>(index / columns);
        PutAt(*child, {corner.x + column * (mStyle.cell.x + mStyle.spacing.x) + mStyle.cell.x / 2,
                       corner.y - row * (mStyle.cell.y + mStyle.spacing.y) - mStyle.cell.y / 2});
        ++index;
    }
}

// The middle of what the child covers, in the group's own space.
void LayoutGroup::PutAt(Object& child, Vec2 middle) {
    // The area need not be centred on the child's origin, so its middle is taken off, then the
    // anchor from which positions count. An area from 0 to 60 whose middle shall be at 100, with
    // the anchor at 0, gives position 70.
    const Rect area = AreaOf(child);
    const Vec2 anchor = Owner()->PointAt(child.mAnchor);
    child.mPosition.x = middle.x - area.x - area.w / 2 - anchor.x;
    child.mPosition.y = middle.y - area.y - area.h / 2 - anchor.y;
    child.PlaceChanged();
}

void LayoutElement::Attached() {
    const Object* parent = Owner() ? Owner()->Parent() : nullptr;
    if (auto* group = parent ? parent->Get<LayoutGroup>() : nullptr) group->MarkChanged();
}
