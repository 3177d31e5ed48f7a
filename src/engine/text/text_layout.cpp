/*
 * Finds a place for each letter in four steps. Read turns the text into letters with fonts and
 * looks, Flow sets them side by side from x = 0 and cuts the lines, ShrinkToFit repeats Flow at
 * smaller scales, and Place moves the lines into the rectangle. Flow writes the pens afresh and
 * may be repeated, while Place adds to them and so has to run once, at the end.
 */
#include "engine/text/text_layout.h"

#include <algorithm>

#include "engine/text/font.h"
#include "engine/text/text.h"

namespace {

constexpr float kLineHeight = 1.25f;
constexpr float kSmallest = 0.4f;  // of the wanted size, when shrunk

bool IsInvisible(char32_t code) {
    return code == U'\r' || (code >= 0x200b && code <= 0x200f) || code == 0x2060 || code == 0xfe0f ||
           code == 0xfeff;
}

bool IsBlank(char32_t code) {
    return code == U' ' || code == 0xa0 || code == U'\n' || code == U'\t';
}

}  // namespace

void TextLayout::Arrange(std::string_view text, const TextStyle& style, const Rect& box) {
    Read(text, style);
    mScale = 1;
    // Measured before shrinking, so the preferred size is that of full-sized letters. A width of 0
    // means that lines are never broken.
    mPreferred = Flow(style, style.wrap ? box.w : 0);
    if (style.shrink) ShrinkToFit(style, box);
    Place(style, box);
}

void TextLayout::Read(std::string_view text, const TextStyle& style) {
    mLetters.clear();
    const Font* plain = Font::Find(style.font, false);
    const Font* bold = Font::Find(style.font, true);
    if (!plain || !bold) return;
    TextMarkup markup(text, style.tags, style.size);
    Letter letter{};
    while (markup.Next(letter.code, letter.look)) {
        if (IsInvisible(letter.code)) continue;
        letter.font = letter.look.bold ? bold : plain;
        // Blanks keep the style's font, as they need no picture; the others may get another one
        // that has the letter.
        if (!IsBlank(letter.code)) letter.font = Font::WithLetter(letter.font, letter.code);
        mLetters.push_back(letter);
    }
}

// Sets the letters side by side, and below when a line is full. Answers the size of the whole.
Vec2 TextLayout::Flow(const TextStyle& style, float width) {
    mLines.clear();
    size_t start = 0, wordStart = 0;
    float x = 0;
    for (size_t i = 0; i < mLetters.size(); ++i) {
        Letter& letter = mLetters[i];
        // The break itself belongs to neither line.
        if (letter.code == U'\n') {
            EndLine(style, start, i);
            start = wordStart = i + 1;
            x = 0;
            continue;
        }
        float size = letter.look.size * mScale;
        // Kerning needs a pair from one font on the same line; the first letter of a line has no
        // neighbour.
        if (i > start && mLetters[i - 1].font == letter.font)
            x += letter.font->Kerning(mLetters[i - 1].code, letter.code) * size;
        float advance = letter.font->Advance(letter.code) * size;
        // Blanks may hang over the edge and never cause a break. Because a line's first letter is
        // accepted however wide it is, the loop always gets on.
        if (width > 0 && x + advance > width && i > start && !IsBlank(letter.code)) {
            // The whole word moves down if it began after the line's start; a word wider than the
            // line is cut at this letter. With letters of 20 in a width of 100, "aaa bbb"
            // overflows at the second b, and the loop goes back to the first.
            size_t next = wordStart > start ? wordStart : i;
            EndLine(style, start, next);
            start = wordStart = next;
            x = 0;
            i = next - 1;
            continue;
        }
        letter.pen.x = x;
        x += advance;
        if (IsBlank(letter.code)) wordStart = i + 1;
    }
    // Also for no letters or after a closing line break: that leaves an empty line with a height.
    EndLine(style, start, mLetters.size());

    Vec2 whole;
    for (const Line& line : mLines)
        whole = {std::max(whole.x, line.width), whole.y + line.height};
    return whole;
}

void TextLayout::EndLine(const TextStyle& style, size_t start, size_t end) {
    // An empty line is as high as the style's size, others as their largest letter: 28 units give
    // 35 at a scale and spacing of 1.
    float size = start == end ? style.size : 0;
    for (size_t i = start; i < end; ++i)
        size = std::max(size, mLetters[i].look.size);
    Line line{start, end, 0, size * mScale * kLineHeight * style.lineSpacing};
    // Closing spaces do not count for the width, or they would push centred text to the left. The
    // line still holds them, so that Place moves them too.
    while (end > start && mLetters[end - 1].code == U' ')
        --end;
    if (end > start) {
        const Letter& last = mLetters[end - 1];
        line.width = last.pen.x + last.font->Advance(last.code) * last.look.size * mScale;
    }
    mLines.push_back(line);
}

void TextLayout::ShrinkToFit(const TextStyle& style, const Rect& box) {
    if (box.w <= 0 || box.h <= 0) return;
    constexpr float kStep = 0.95f;
    Vec2 size = mPreferred;
    while ((size.x > box.w || size.y > box.h) && mScale > kSmallest) {
        // A text of fixed lines fits after one exact step; words flow anew.
        float exact = std::min(box.w / size.x, box.h / size.y) * 0.999f;
        // Fixed lines of 400 in a width of 200 go to 0.4995 at once. Wrapped text shrinks by at
        // most 5% a step, since smaller letters also need fewer lines. It ends at the smallest
        // scale even if the text still does not fit.
        mScale = std::max(kSmallest, mScale * (style.wrap ? std::max(exact, kStep) : exact));
        size = Flow(style, style.wrap ? box.w : 0);
    }
}

// Capitals stand in the middle of their line's height.
void TextLayout::Place(const TextStyle& style, const Rect& box) {
    float height = 0;
    for (const Line& line : mLines)
        height += line.height;
    const float across = float(style.align) / 2, down = float(style.vertical) / 2;
    // Lines go down from here: 40 units of text in a height of 100 start 30 below the upper edge
    // when in the middle.
    float top = box.y + box.h - (box.h - height) * down;
    for (const Line& line : mLines) {
        float left = box.x + (box.w - line.width) * across;
        float size = 0;
        for (size_t i = line.start; i < line.end; ++i)
            size = std::max(size, mLetters[i].font->CapHeight() * mLetters[i].look.size * mScale);
        // A line of 35 with capitals of 20 has its baseline 27.5 below its top, leaving 7.5 above
        // and below them.
        float base = top - (line.height + size) / 2;
        for (size_t i = line.start; i < line.end; ++i)
            mLetters[i].pen = {mLetters[i].pen.x + left, base};
        mEnd = {left, base};
        top -= line.height;
    }
    // With no letters or after a closing break, the end stays at the start of the last line.
    // Otherwise it lies behind the last letter, closing spaces included.
    if (mLetters.empty() || mLetters.back().code == U'\n') return;
    const Letter& last = mLetters.back();
    mEnd.x = last.pen.x + last.font->Advance(last.code) * last.look.size * mScale;
}
