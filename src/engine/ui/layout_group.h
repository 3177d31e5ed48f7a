#pragma once

#include "engine/component.h"

enum class LayoutKind : uint8_t { Horizontal, Vertical, Grid };

struct LayoutStyle {
    LayoutKind kind = LayoutKind::Vertical;
    Vec2 spacing;
    float padding[4] = {0, 0, 0, 0};  // left, top, right, bottom
    Vec2 align{0.5f, 0.5f};  // where the children stand in what is left over: 0 left / top, 1 right / bottom
    Vec2 cell;               // of a grid
    int columns = 0;         // of a grid; 0: as many as fit
    bool fitSize = false;    // the object grows and shrinks with its children
};

// Places the shown children side by side. Their positions can be read in the same frame: reading one lays out
// what has changed.
class LayoutGroup : public Component {
  public:
    explicit LayoutGroup(LayoutStyle style) : mStyle(style) {}
    void Apply();  // at once; done by itself before drawing and before a child's place is read
    void MarkChanged();
    void Settle() {
        if (mStale) Apply();
    }

  private:
    void Attached() override;
    Vec2 MeasureRow() const;
    void PlaceRow(Vec2 corner, Vec2 content);
    int GridColumns(float width) const;
    Vec2 MeasureGrid(float width) const;
    void PlaceGrid(Vec2 corner, float width);
    void PutAt(Object& child, Vec2 middle);

    LayoutStyle mStyle;
    bool mStale = true;
};

// A child's own wishes inside a layout group.
class LayoutElement : public Component {
  public:
    explicit LayoutElement(Vec2 preferred = {-1, -1}, bool ignore = false)
        : mPreferred(preferred), mIgnore(ignore) {}
    Vec2 Preferred() const { return mPreferred; }
    bool IsIgnored() const { return mIgnore; }

  private:
    void Attached() override;

    Vec2 mPreferred;
    bool mIgnore;
};
