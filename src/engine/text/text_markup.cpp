/*
 * Walks through a text once, taking tags off its front and handing out the letters between them.
 * Looks form a stack: an opening tag puts a changed copy on top, and its closing tag uncovers the
 * one before. The text is only viewed, so its bytes must outlive the reader.
 */
#include "engine/text/text_markup.h"

#include <charconv>

#include "base/utf8.h"

namespace {

struct NamedColor {
    std::string_view name;
    uint32_t rgb;
};
// Red is lighter than pure red, which is hard to read on dark panels.
constexpr NamedColor kColors[] = {{"red", 0xff7466},    {"green", 0x008000},  {"lime", 0x00ff00},
                                  {"blue", 0x0000ff},   {"white", 0xffffff},  {"black", 0x000000},
                                  {"yellow", 0xffff00}, {"cyan", 0x00ffff},   {"magenta", 0xff00ff},
                                  {"orange", 0xffa500}, {"purple", 0x800080}, {"grey", 0x808080},
                                  {"brown", 0xa52a2a}};

bool ReadColor(std::string_view text, Color& color) {
    for (const NamedColor& named : kColors) {
        if (named.name != text) continue;
        color = Color::Hex(named.rgb);
        return true;
    }
    // The longer form carries alpha in its last two digits: #ff000080 is red with 128/255.
    if (text.size() != 7 && text.size() != 9) return false;
    if (text[0] != '#') return false;
    uint32_t value = 0;
    auto read = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    // The number must reach the end; otherwise "#12zz56" would pass as 0x12.
    if (read.ec != std::errc() || read.ptr != text.data() + text.size()) return false;
    color = text.size() == 7 ? Color::Hex(value) : Color::Hex(value >> 8, float(value & 255) / 255);
    return true;
}

std::string_view Unquoted(std::string_view value) {
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"')
        return value.substr(1, value.size() - 2);
    return value;
}

}  // namespace

bool TextMarkup::Next(char32_t& letter, LetterLook& look) {
    // Several tags may stand in a row. One that ReadTag refuses is still whole, so its "<" is
    // taken as a letter below.
    while (mTags && !mRest.empty() && mRest.front() == '<' && ReadTag()) {
    }
    if (mRest.empty()) return false;
    letter = TakeCodePoint(mRest);
    look = mLooks[mDepth];
    return true;
}

bool TextMarkup::ReadTag() {
    size_t end = mRest.find('>');
    if (end == std::string_view::npos) return false;
    std::string_view tag = mRest.substr(1, end - 1), value;
    bool closes = !tag.empty() && tag.front() == '/';
    if (closes) tag.remove_prefix(1);
    if (size_t equals = tag.find('='); equals != std::string_view::npos) {
        value = Unquoted(tag.substr(equals + 1));
        tag = tag.substr(0, equals);
    }
    Tag kind = Tag::None;
    if (tag == "b") kind = Tag::Bold;
    if (tag == "i") kind = Tag::Slanted;
    if (tag == "color") kind = Tag::Tint;
    if (tag == "size") kind = Tag::Size;
    // Nothing has been taken from the text up to here, which leaves an unknown tag to be shown as
    // written.
    if (kind == Tag::None) return false;
    mRest.remove_prefix(end + 1);
    if (closes)
        Close(kind);
    else
        Open(kind, value);
    return true;
}

void TextMarkup::Open(Tag tag, std::string_view value) {
    // There is room for the base look and eight tags within each other; a further one is swallowed
    // without changing the look.
    if (mDepth == kDeepest) return;
    mLooks[mDepth + 1] = mLooks[mDepth];
    mOpen[++mDepth] = tag;
    LetterLook& look = mLooks[mDepth];
    if (tag == Tag::Bold) look.bold = true;
    if (tag == Tag::Slanted) look.slanted = true;
    // A value that cannot be read changes nothing, but the tag still counts as open, so its
    // closing tag finds its match.
    if (tag == Tag::Tint && ReadColor(value, look.tint)) look.tinted = true;
    float size = 0;
    // Reading stops behind the number, so "30px" gives 30. Sizes outside 1 to 400 leave the size
    // as it was.
    if (tag == Tag::Size &&
        std::from_chars(value.data(), value.data() + value.size(), size).ec == std::errc() && size >= 1 &&
        size <= 400)
        look.size = size;
}

void TextMarkup::Close(Tag tag) {
    // Only the innermost tag can be closed: in "<b><i>x</b>" the last tag is dropped and both
    // looks stay.
    if (mDepth > 0 && mOpen[mDepth] == tag) --mDepth;
}
