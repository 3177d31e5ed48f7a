#include "bundler/art_source.h"

#include <algorithm>
#include <cstring>
#include <fstream>

#include "bundler/emoji.h"
#include "bundler/glyph_art.h"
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

// What one file draws several times: "" or "_green", "_red", or for "1..10" "1" to "10"; or endings as they
// are.
std::vector<std::string> VariantsOf(const pugi::xml_document& svg) {
    std::vector<std::string> endings = SplitWords(svg.document_element().attribute("endings").value());
    if (!endings.empty()) return endings;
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
        std::vector<std::string> words = SplitWords(line.text);
        SplitName(words[0], source.atlas, source.name);
        for (const std::string& problem : DrawGlyph(words, mDefinitions.first_child(), source.document))
            mProblems.Add(source.where, problem);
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
