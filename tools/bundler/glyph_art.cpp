/*
 * Turns one line of words into an SVG document with a single glyph, either as text or as an image.
 * ReadLook collects the options into a GlyphLook, from which DrawGlyph sets the size and the
 * margin, AddFilter builds the edge, glow, shadow and dimming, and AddEmoji or AddLetters adds the
 * shape that uses this filter. Problems are gathered on the way and don't stop the drawing, so the
 * caller has to look at the returned list.
 */
#include "bundler/glyph_art.h"

#include <algorithm>

#include "bundler/emoji.h"
#include "bundler/names.h"

using pugi::xml_node;

namespace {

// What a line of glyphs.txt asks for.
struct GlyphLook {
    // For art, text holds the reference to the picture instead of letters.
    std::string text, font = "spartan", color, lower, edge, glow;
    double height = 130, density = 1, dim = 1, edgeWidth = 0, shadow = 0, glowWidth = 0;
    bool isEmoji = false;

    bool IsArt() const { return text.starts_with(kArtPrefix); }

    // False for an option that doesn't exist.
    bool Set(const std::string& option, const std::string& value) {
        // Only edge and glow use the two halves: "edge=#000000,5" is a colour and a width. Without
        // a comma, first is the whole value and second is empty.
        size_t comma = std::min(value.find(','), value.size());
        std::string first = value.substr(0, comma),
                    second = comma < value.size() ? value.substr(comma + 1) : "";
        if (option == "height") return ParseDouble(value, height);
        if (option == "density") return ParseDouble(value, density);
        if (option == "dim") return ParseDouble(value, dim);
        if (option == "shadow") return ParseDouble(value, shadow);
        if (option == "font") {
            font = value;
            // This overrules what ReadLook guessed from the text: font=emoji forces the colour
            // font, and another font makes a sign be drawn as letters.
            isEmoji = value == "emoji";
        } else if (option == "color") {
            color = value;
        } else if (option == "lower") {
            lower = value;
        } else if (option == "edge") {
            edge = first;
            // The usual width, which a number after the comma replaces below. The same goes for
            // the glow.
            edgeWidth = 3;
        } else if (option == "glow") {
            glow = first;
            glowWidth = 10;
        } else {
            return false;
        }
        // A number that can't be read also gives false, so ReadLook reports the whole word.
        if (option == "edge" && !second.empty()) return ParseDouble(second, edgeWidth);
        if (option == "glow" && !second.empty()) return ParseDouble(second, glowWidth);
        return true;
    }
    // How far the look may spill over the picture's box; DrawGlyph writes it as the bleed. The
    // widest effect decides: an edge of 3 with a glow of 10 needs max(3 + 1, 3 + 25) = 28.
    double Reach() const {
        const double ownGlow = IsArt() ? height / 6 : 0;
        const bool hasTail = font == "lobster" && text.find_first_of("gjpqyQ") != std::string::npos;
        const double tail = hasTail ? height / 10 : 0;  // These letters hang below the picture's lower edge.
        return std::max({tail + edgeWidth + 1, shadow * 3, edgeWidth + glowWidth * 2.5, ownGlow});
    }
};

// Builds the filter as text, step by step. Later steps find earlier ones by their result names, so
// a name may be used only under the same condition that made its step.
void AddFilter(xml_node defs, const GlyphLook& look) {
    std::string steps;
    auto number = [](double value) { return NumberText(value); };
    if (look.edgeWidth > 0)
        steps += "<feMorphology in='SourceAlpha' operator='dilate' radius='" + number(look.edgeWidth) +
                 "' result='grown'/><feGaussianBlur in='grown' stdDeviation='0.6' result='soft'/><feFlood "
                 "flood-color='" +
                 look.edge + "'/><feComposite in2='soft' operator='in' result='edge'/>";
    // Glow and shadow spread from the outline with its edge, if there is one; otherwise "soft"
    // doesn't exist and the plain alpha is used.
    std::string shape = look.edgeWidth > 0 ? "soft" : "SourceAlpha";
    if (look.glowWidth > 0)
        steps += "<feGaussianBlur in='" + shape + "' stdDeviation='" + number(look.glowWidth) +
                 "' result='far'/><feFlood flood-color='" + look.glow +
                 "'/><feComposite in2='far' operator='in' result='glow'/>";
    if (look.shadow > 0)
        steps += "<feGaussianBlur in='" + shape + "' stdDeviation='" + number(look.shadow * 0.7) +
                 "'/><feOffset dy='" + number(look.shadow) +
                 "'/><feComponentTransfer result='shadow'><feFuncA type='linear' "
                 "slope='.6'/></feComponentTransfer>";
    if (look.dim < 1) {
        std::string light = number(look.dim);
        // Red, green and blue are multiplied by dim, while the last row keeps alpha, so the glyph
        // gets darker but not more transparent.
        steps += "<feColorMatrix in='SourceGraphic' type='matrix' values='" + light + " 0 0 0 0 0 " + light +
                 " 0 0 0 0 0 " + light + " 0 0 0 0 0 1 0' result='dimmed'/>";
    }
    // Merged from the back to the front: glow, shadow, edge, and the glyph on top. The glow goes
    // in twice to make it stronger.
    steps += "<feMerge>";
    if (look.glowWidth > 0) steps += "<feMergeNode in='glow'/><feMergeNode in='glow'/>";
    if (look.shadow > 0) steps += "<feMergeNode in='shadow'/>";
    if (look.edgeWidth > 0) steps += "<feMergeNode in='edge'/>";
    steps +=
        look.dim < 1 ? "<feMergeNode in='dimmed'/></feMerge>" : "<feMergeNode in='SourceGraphic'/></feMerge>";
    std::string filter =
        "<filter id='glyph-look' x='-60%' y='-60%' width='220%' height='220%'>" + steps + "</filter>";
    defs.append_buffer(filter.data(), filter.size());
}

// Letters: light at the top, as gold and jewels are, with the fonts of the game.
void AddLetters(xml_node svg, xml_node defs, const GlyphLook& look, double width) {
    xml_node gradient = defs.append_child("linearGradient");
    gradient.append_attribute("id") = "glyph-color";
    // With x1, y1 and x2 at 0 and y2 at 1, the colour runs straight down the text's box.
    for (const char* axis : {"x1", "y1", "x2"})
        gradient.append_attribute(axis) = "0";
    gradient.append_attribute("y2") = "1";
    std::string upper = look.color.empty() ? "#ffffff" : look.color;
    // Without a lower colour both stops are the same, which gives one flat colour. White is used
    // when no colour is given.
    for (auto& [offset, color] :
         {std::pair{"0.1", upper}, {"0.9", look.lower.empty() ? upper : look.lower}}) {
        xml_node stop = gradient.append_child("stop");
        stop.append_attribute("offset") = offset;
        stop.append_attribute("stop-color") = color.c_str();
    }
    xml_node text = svg.append_child("text");
    bool script = look.font == "lobster", small = look.font == "sans";
    // Any name other than lobster or sans ends up as League Spartan.
    text.append_attribute("font-family") = script ? "Lobster Two" : small ? "Open Sans" : "League Spartan";
    text.append_attribute("font-weight") = script ? "700" : small ? "800" : "900";
    text.append_attribute("font-size") = look.height;
    text.append_attribute("letter-spacing") = script ? 0 : look.edgeWidth;  // edges don't touch
    text.append_attribute("text-anchor") = "middle";
    text.append_attribute("x") = width / 2;
    // SVG places text by its baseline: at height 130 it lies at 110.5, which leaves room below for
    // what hangs under it.
    text.append_attribute("y") = look.height * 0.85;
    // A colour such as url(#name) is used as the fill itself. The gradient made above, and with it
    // the lower colour, then has no effect.
    text.append_attribute("fill") = look.color.starts_with("url(") ? look.color.c_str() : "url(#glyph-color)";
    text.append_attribute("filter") = "url(#glyph-look)";
    text.text() = look.text.c_str();
}

void AddEmoji(xml_node svg, const GlyphLook& look, double width, std::vector<std::string>& problems) {
    std::string drawn = look.IsArt() ? look.text : EmojiAddress(look.text);
    // The image is still added, with an empty href.
    if (drawn.empty()) problems.push_back("the colour font has no \"" + look.text + "\"");
    xml_node image = svg.append_child("image");
    image.append_attribute("href") = drawn.c_str();
    image.append_attribute("width") = width;
    image.append_attribute("height") = look.height;
    image.append_attribute("filter") = "url(#glyph-look)";
}

GlyphLook ReadLook(const std::vector<std::string>& words, std::vector<std::string>& problems) {
    GlyphLook look;
    // The first word is the glyph's name, which isn't used here; the second is its text, and
    // options follow. With fewer words the defaults come back, and DrawGlyph goes on with an empty
    // text.
    if (words.size() < 2) {
        problems.push_back("a glyph needs a name and a text");
        return look;
    }
    look.text = words[1];
    look.isEmoji = IsEmoji(look.text) || look.IsArt();
    for (size_t i = 2; i < words.size(); ++i) {
        // A word without "=" counts as an option with an empty value. The split is at the first
        // "=", so a value may contain others.
        size_t equal = std::min(words[i].find('='), words[i].size());
        std::string value = equal < words[i].size() ? words[i].substr(equal + 1) : "";
        if (!look.Set(words[i].substr(0, equal), value))
            problems.push_back("can't read \"" + words[i] + "\"");
    }
    return look;
}

}  // namespace

std::vector<std::string> DrawGlyph(const std::vector<std::string>& words, xml_node definitions,
                                   pugi::xml_document& document) {
    std::vector<std::string> problems;
    GlyphLook look = ReadLook(words, problems);
    // Letters get an estimate by the number of bytes: "777" at height 130 is 130 * (0.9 * 3 + 0.6)
    // = 429 wide. A letter of two bytes in UTF-8 counts twice, which errs on the wide side.
    double width = look.isEmoji ? look.height * 1.0625 : look.height * (0.9 * double(look.text.size()) + 0.6);
    xml_node svg = document.append_child("svg");
    svg.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
    svg.append_attribute("width") = width;
    svg.append_attribute("height") = look.height;
    svg.append_attribute("bleed") = look.Reach();
    svg.append_attribute("density") = look.density;
    if (!look.isEmoji) svg.append_attribute("fit") = "x";
    // Copied into this document so that a colour like url(#name) can refer to them. An empty node
    // is skipped.
    if (definitions) svg.append_copy(definitions);
    xml_node defs = svg.append_child("defs");
    AddFilter(defs, look);
    if (look.isEmoji)
        AddEmoji(svg, look, width, problems);
    else
        AddLetters(svg, defs, look, width);
    return problems;
}
