#include "bundler/art_source.h"

#include <algorithm>
#include <cstring>
#include <fstream>

#include "bundler/emoji.h"
#include "bundler/layout_expander.h"
#include "bundler/names.h"

using pugi::xml_node;

namespace {

constexpr const char* kGlyphList = "/glyphs.txt";

void SplitName(const std::string& path, std::string& atlas, std::string& name) {
    size_t slash = path.rfind('/');
    atlas = slash == std::string::npos ? "" : path.substr(0, slash);
    name = path.substr(slash + 1);
}

// What one file draws several times in other colours: "" or "_green", "_red", or for "1..10" "1" to "10".
std::vector<std::string> VariantsOf(const pugi::xml_document& svg) {
    std::string value = svg.document_element().attribute("variants").value();
    double from = 0, to = 0;
    size_t dots = std::min(value.find(".."), value.size());
    if (ParseDouble(value.substr(0, dots), from) &&
        ParseDouble(value.substr(std::min(dots + 2, value.size())), to)) {
        std::vector<std::string> numbers;
        for (int number = int(from); number <= int(to); ++number)
            numbers.push_back(std::to_string(number));
        return numbers;
    }
    std::vector<std::string> variants = SplitWords(value);
    for (std::string& variant : variants)
        variant.insert(0, "_");
    return variants.empty() ? std::vector<std::string>(1) : variants;
}

struct GlyphLine {
    int number;
    std::string text;
};

std::vector<GlyphLine> GlyphLines(const std::string& folder) {
    std::vector<GlyphLine> lines;
    std::ifstream file(folder + kGlyphList);
    std::string line;
    for (int number = 1; std::getline(file, line); ++number) {
        size_t start = line.find_first_not_of(" \t\r");
        bool comment = start == std::string::npos ||
                       (line[start] == '#' && line.size() > start + 1 && line[start + 1] == ' ');
        if (!comment) lines.push_back({number, line});
    }
    return lines;
}

// What a line of glyphs.txt asks for.
struct GlyphLook {
    std::string text, font = "spartan", color, lower, edge, glow;
    double height = 130, density = 1, edgeWidth = 0, shadow = 0, glowWidth = 0;

    // False for an option that doesn't exist.
    bool Set(const std::string& option, const std::string& value) {
        size_t comma = std::min(value.find(','), value.size());
        std::string first = value.substr(0, comma),
                    second = comma < value.size() ? value.substr(comma + 1) : "";
        if (option == "height") return ParseDouble(value, height);
        if (option == "density") return ParseDouble(value, density);
        if (option == "shadow") return ParseDouble(value, shadow);
        if (option == "font")
            font = value;
        else if (option == "color")
            color = value;
        else if (option == "lower")
            lower = value;
        else if (option == "edge")
            edge = first, edgeWidth = 3;
        else if (option == "glow")
            glow = first, glowWidth = 10;
        else
            return false;
        if (option == "edge" && !second.empty()) return ParseDouble(second, edgeWidth);
        if (option == "glow" && !second.empty()) return ParseDouble(second, glowWidth);
        return true;
    }
    double Reach() const { return std::max({edgeWidth + 1, shadow * 3, edgeWidth + glowWidth * 2.5}); }
};

void AddFilter(xml_node defs, const GlyphLook& look) {
    std::string steps;
    auto number = [](double value) { return NumberText(value); };
    if (look.edgeWidth > 0)
        steps += "<feMorphology in='SourceAlpha' operator='dilate' radius='" + number(look.edgeWidth) +
                 "' result='grown'/><feGaussianBlur in='grown' stdDeviation='0.6' result='soft'/><feFlood "
                 "flood-color='" +
                 look.edge + "'/><feComposite in2='soft' operator='in' result='edge'/>";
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
    steps += "<feMerge>";
    if (look.glowWidth > 0) steps += "<feMergeNode in='glow'/><feMergeNode in='glow'/>";
    if (look.shadow > 0) steps += "<feMergeNode in='shadow'/>";
    if (look.edgeWidth > 0) steps += "<feMergeNode in='edge'/>";
    steps += "<feMergeNode in='SourceGraphic'/></feMerge>";
    std::string filter =
        "<filter id='glyph-look' x='-60%' y='-60%' width='220%' height='220%'>" + steps + "</filter>";
    defs.append_buffer(filter.data(), filter.size());
}

// Letters: light at the top, as gold and jewels are, with the fonts of the game.
void AddLetters(xml_node svg, xml_node defs, const GlyphLook& look, double width) {
    xml_node gradient = defs.append_child("linearGradient");
    gradient.append_attribute("id") = "glyph-color";
    for (const char* axis : {"x1", "y1", "x2"})
        gradient.append_attribute(axis) = "0";
    gradient.append_attribute("y2") = "1";
    std::string upper = look.color.empty() ? "#ffffff" : look.color;
    for (auto& [offset, color] :
         {std::pair{"0.1", upper}, {"0.9", look.lower.empty() ? upper : look.lower}}) {
        xml_node stop = gradient.append_child("stop");
        stop.append_attribute("offset") = offset;
        stop.append_attribute("stop-color") = color.c_str();
    }
    xml_node text = svg.append_child("text");
    bool script = look.font == "lobster", small = look.font == "sans";
    text.append_attribute("font-family") = script ? "Lobster Two" : small ? "Open Sans" : "League Spartan";
    text.append_attribute("font-weight") = script ? "700" : small ? "800" : "900";
    text.append_attribute("font-size") = look.height;
    text.append_attribute("letter-spacing") = script ? 0 : look.edgeWidth;  // edges don't touch
    text.append_attribute("text-anchor") = "middle";
    text.append_attribute("x") = width / 2;
    text.append_attribute("y") = look.height * 0.85;
    text.append_attribute("fill") = look.color.starts_with("url(") ? look.color.c_str() : "url(#glyph-color)";
    text.append_attribute("filter") = "url(#glyph-look)";
    text.text() = look.text.c_str();
}

}  // namespace

void ArtReader::LearnDefinitions(const std::string& file) {
    pugi::xml_document loaded;
    if (!LoadSource(file, loaded, mProblems)) return;
    LayoutExpander(mProblems, LayoutExpander::Kind::Plain).Expand(loaded.document_element(), mDefinitions);
}

std::vector<std::string> ArtReader::Names(const std::string& folder) {
    std::vector<std::string> names;
    auto add = [&](const std::string& path) {
        std::string atlas, name;
        SplitName(path, atlas, name);
        names.push_back(name);
        if (!atlas.empty()) names.push_back(path);
    };
    for (const SourceFile& file : FilesBelow(folder, ".svg")) {
        pugi::xml_document svg;
        svg.load_file(file.path.c_str());
        for (const std::string& variant : VariantsOf(svg))
            add(file.name + variant);
    }
    for (const GlyphLine& line : GlyphLines(folder))
        add(SplitWords(line.text)[0]);
    return names;
}

void ArtReader::ReadFolder(const std::string& folder, std::vector<ArtSource>& art) {
    for (const SourceFile& file : FilesBelow(folder, ".svg")) {
        if (file.name != "defs") ReadSvg(file.path, art, file.name);
    }
    for (const GlyphLine& line : GlyphLines(folder)) {
        ArtSource source;
        source.where = folder + kGlyphList + ":" + std::to_string(line.number);
        ReadGlyph(line.text, source);
        art.push_back(std::move(source));
    }
}

void ArtReader::ReadSvg(const std::string& path, std::vector<ArtSource>& art, const std::string& name) {
    pugi::xml_document loaded;
    if (!LoadSource(path, loaded, mProblems)) return;
    for (const std::string& variant : VariantsOf(loaded)) {
        ArtSource source;
        SplitName(name + variant, source.atlas, source.name);
        source.where = path;
        Variables variables;
        variables.Set("variant", variant.starts_with('_') ? variant.substr(1) : variant);
        LayoutExpander(mProblems, LayoutExpander::Kind::Plain)
            .Expand(loaded.document_element(), source.document, variables);
        FinishSvg(source);
        art.push_back(std::move(source));
    }
}

void ArtReader::FinishSvg(ArtSource& art) {
    xml_node svg = art.document.document_element();
    if (!svg.attribute("xmlns")) svg.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
    for (const xml_node& known : mDefinitions.children())
        svg.prepend_copy(known);

    // An image may name a colour glyph: href="glyph:TEXT".
    auto glyphs = svg.select_nodes("//image[starts-with(@href, 'glyph:')]");
    for (const pugi::xpath_node& found : glyphs) {
        pugi::xml_attribute address = found.node().attribute("href");
        std::string drawn = EmojiAddress(address.value() + std::strlen("glyph:"));
        if (drawn.empty()) mProblems.Add(found.node().attribute(kAt).value(), "no such glyph");
        address.set_value(drawn.c_str());
    }
}

void ArtReader::ReadGlyph(const std::string& line, ArtSource& art) {
    std::vector<std::string> words = SplitWords(line);
    SplitName(words[0], art.atlas, art.name);
    GlyphLook look;
    if (words.size() < 2)
        mProblems.Add(art.where, "a glyph needs a name and a text");
    else
        look.text = words[1];
    bool emoji = IsEmoji(look.text);
    for (size_t i = 2; i < words.size(); ++i) {
        size_t equal = std::min(words[i].find('='), words[i].size());
        std::string value = equal < words[i].size() ? words[i].substr(equal + 1) : "";
        if (!look.Set(words[i].substr(0, equal), value))
            mProblems.Add(art.where, "can't read \"" + words[i] + "\"");
        if (words[i].starts_with("font=")) emoji = value == "emoji";
    }

    xml_node svg = art.document.append_child("svg");
    double width = emoji ? look.height * 1.0625 : look.height * (0.9 * double(look.text.size()) + 0.6);
    svg.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
    svg.append_attribute("width") = width;
    svg.append_attribute("height") = look.height;
    svg.append_attribute("bleed") = look.Reach();
    svg.append_attribute("density") = look.density;
    if (!emoji) svg.append_attribute("fit") = "x";
    if (mDefinitions.first_child()) svg.append_copy(mDefinitions.first_child());
    xml_node defs = svg.append_child("defs");
    AddFilter(defs, look);
    if (!emoji) {
        AddLetters(svg, defs, look, width);
        return;
    }
    std::string drawn = EmojiAddress(look.text);
    if (drawn.empty()) mProblems.Add(art.where, "the colour font has no \"" + look.text + "\"");
    xml_node image = svg.append_child("image");
    image.append_attribute("href") = drawn.c_str();
    image.append_attribute("width") = width;
    image.append_attribute("height") = look.height;
    image.append_attribute("filter") = "url(#glyph-look)";
}
