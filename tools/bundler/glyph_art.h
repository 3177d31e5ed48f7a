#pragma once

#include <pugixml.hpp>
#include <string>
#include <vector>

// Before a picture of any folder, in place of a glyph.
inline constexpr const char* kArtPrefix = "art:";

// Draws what a line of a glyphs.txt asks for into an SVG document: letters of the game's fonts or a
// colour glyph, with edge, glow and shadow. The words are the line's, of which the first is the picture's
// name. What can't be read comes back, a sentence each.
std::vector<std::string> DrawGlyph(const std::vector<std::string>& words, pugi::xml_node definitions,
                                   pugi::xml_document& document);
