#pragma once

#include <string>
#include <vector>

#include "engine/draw/drawable.h"
#include "engine/text/text_layout.h"

class Texture;

enum class Align : uint8_t { Left, Center, Right };
enum class VerticalAlign : uint8_t { Top, Middle, Bottom };

struct TextStyle {
    std::string font = "sans";  // "spartan" numbers and buttons, "lobster" names of titles, "sans" the rest
    float size = 28;            // in units
    Align align = Align::Center;
    VerticalAlign vertical = VerticalAlign::Middle;
    Color outline{0, 0, 0, 1};
    float outlineWidth = 0;
    bool gradient = false;  // from the text's colour at the top to `lower` at the bottom
    Color lower;
    bool tags = true;     // reads <b>, <i>, <color=red>, <color=#rrggbb>, <size=30>; off for texts of players
    bool wrap = false;    // at the rectangle's width
    bool shrink = false;  // smaller letters when it would not fit
    float lineSpacing = 1;
    bool operator==(const TextStyle&) const = default;
};

// A text on the screen, in the UI and in the world alike. Line breaks are kept.
class Text : public Drawable {
  public:
    Text() = default;
    explicit Text(TextStyle style) : mStyle(std::move(style)) {}

    const std::string& GetText() const { return mText; }
    void SetText(std::string_view text);  // nothing happens when it is the same

    const TextStyle& Style() const { return mStyle; }
    void SetStyle(TextStyle style);

    // Right after writing, in the same frame.
    float PreferredWidth() const;
    float PreferredHeight() const;

    Vec2 End() const;  // where the next letter would go, in the object's own space

    Rect Area() const override;  // without a size: what the letters take up

  protected:
    void Draw(DrawList& list) override;

  private:
    // A letter as it is drawn at the present size on the screen, in units.
    struct Glyph {
        Texture* page;
        Rect area, uv;
        float slant, base;
        Color tint;
        bool tinted, colored;
        float shadeTop, shadeLow;  // 0..1 on the way to the lower colour
    };
    Rect Box() const;
    void ContentChanged();
    const TextLayout& Layout() const;
    float PixelsPerUnit(const Affine& place);
    void Render(const TextLayout& layout);
    void AddGlyph(const TextLayout::Letter& letter, float shrink, int edge);
    void DrawGlyph(DrawList& list, const Affine& place, const Glyph& glyph, Color top, Color low) const;

    std::string mText;
    TextStyle mStyle;
    mutable TextLayout mLayout;  // made anew after a change, when first asked for
    mutable Rect mLaidOutIn;
    mutable bool mStale = true;
    mutable uint32_t mLayoutCount = 0;
    std::vector<Glyph> mGlyphs;  // the edges of all letters, then the letters
    size_t mEdges = 0;
    float mScale = 0, mLastScale = 0;  // pixels for a unit
    Vec2 mLastPlace;
    uint32_t mRendered = 0;    // which layout the glyphs are of
    uint32_t mGeneration = 0;  // of the glyph cache
};
