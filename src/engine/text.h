#pragma once

#include <string>
#include <vector>

#include "engine/drawable.h"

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

    static std::string Escape(std::string_view text);  // for a player's words inside a text with tags

  protected:
    void Draw(DrawList& list) override;

  private:
    struct Glyph {
        Vec2 at;
        Rect uv;
        Vec2 size;
        Color top, bottom;
        int page = 0;
    };
    void Arrange() const;

    std::string mText;
    TextStyle mStyle;
    mutable std::vector<Glyph> mGlyphs;  // laid out once for each change
    mutable Vec2 mExtent, mLaidOutFor;
    mutable bool mStale = true;
};
using TextMesh = Text;
