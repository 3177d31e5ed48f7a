#pragma once

#include <string_view>
#include <vector>

#include "engine/math.h"
#include "engine/text/text_markup.h"

class Font;
struct TextStyle;

// Where each letter of a text stands, in units. Knows nothing of pixels, so a text is as wide on every
// screen.
class TextLayout {
  public:
    struct Letter {
        const Font* font;
        char32_t code;
        LetterLook look;
        Vec2 pen;  // where it starts on its line
    };

    // In a rectangle around the own pivot. The memory is kept from one text to the next.
    void Arrange(std::string_view text, const TextStyle& style, const Rect& box);

    const std::vector<Letter>& Letters() const { return mLetters; }
    float Scale() const { return mScale; }         // below 1 when the text was shrunk to fit
    Vec2 Preferred() const { return mPreferred; }  // the room it would like

    Vec2 End() const { return mEnd; }  // where the next letter would go

  private:
    struct Line {
        size_t start, end;
        float width, height;
    };
    void Read(std::string_view text, const TextStyle& style);
    Vec2 Flow(const TextStyle& style, float width);
    void EndLine(const TextStyle& style, size_t start, size_t end);
    void ShrinkToFit(const TextStyle& style, const Rect& box);
    void Place(const TextStyle& style, const Rect& box);

    std::vector<Letter> mLetters;
    std::vector<Line> mLines;
    float mScale = 1;
    Vec2 mPreferred, mEnd;
};
