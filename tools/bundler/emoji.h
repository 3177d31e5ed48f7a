#pragma once

#include <string>

// Colour glyphs, which the SVG library would draw black: rendered from the installed font and given back as a
// PNG in a data address, ready for an <image>. Empty when the font has no such glyph.
std::string EmojiAddress(const std::string& text);
std::string PngAddress(const std::string& png);  // the same of any picture
bool IsEmoji(const std::string& text);
