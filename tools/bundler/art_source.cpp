/*
 * Collects the pictures of an art folder as complete SVG documents, ready for Render. Definitions
 * have to be learned first, the shared ones before a folder's own; then ReadFolder expands each
 * SVG file once for each variant and turns each line of glyphs.txt into a picture. Copies of the
 * definitions go into every SVG picture, and images that quote art of some folder are replaced by
 * that art, drawn through a second ArtReader. The files behind such quotes gather in mQuotedFiles,
 * from where they reach the build's dependencies.
 */
#include "bundler/art_source.h"

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "bundler/art_renderer.h"
#include "bundler/emoji.h"
#include "bundler/fitting.h"
#include "bundler/glyph_art.h"
#include "bundler/layout_expander.h"
#include "bundler/names.h"
#include "bundler/title_facts.h"

using pugi::xml_node;

namespace {

constexpr const char* kGlyphList = "/glyphs.txt";
// Four quotes may be nested in one another; a fifth is taken for a picture that quotes itself.
constexpr int kDeepestQuote = 4;
constexpr double kUnseenEnlargement = 1.15;
constexpr double kSparePixels = 2;  // its pixels seldom fall exactly on those of the picture that quotes it

// "cards/red/ace" gives atlas "cards/red" and name "ace". Without a slash, npos + 1 is 0, so the
// whole path is the name.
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
    // Both positions are held to the length of the value, since substr throws beyond it. For
    // "1..10" dots is 1, and the second number starts at 3.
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
    // One empty ending, so that a file without variants is still drawn once.
    return variants.empty() ? std::vector<std::string>(1) : variants;
}

// A picture that is quoted larger than it was drawn is drawn once more with enough pixels, or it would blur.
// One that would then be too large stays as it is.
void SharpenFor(xml_node image, ArtSource& art, Drawing& drawing) {
    // Needed is the density of the quoting picture times the scale at which the quoted one is
    // shown. At density 1 and scale 3 it is 3; a drawing of density 1 is then made again at 3 * 2
    // = 6. A drawing of density 2 stays for a need of up to 2.3.
    const double density = image.root().child("svg").attribute("density").as_double(1);
    const double needed = density * ScaleInImage(drawing, image);
    if (needed <= drawing.density * kUnseenEnlargement) return;
    xml_node svg = art.document.document_element();
    svg.remove_attribute("density");
    svg.append_attribute("density") = NumberText(needed * kSparePixels).c_str();
    Drawing sharp;
    std::string reason;
    if (Render(art, sharp, reason)) drawing = std::move(sharp);
}

// "file" is what the text depends on, "where" is what a problem names. For a line that stands for
// the titles, both are the title's own file.
struct GlyphLine {
    std::string text, file, where;
};

// A line that begins with "titles" stands for one of each slot title.
std::vector<GlyphLine> GlyphLines(const std::string& folder) {
    constexpr std::string_view kEachTitle = "titles ";
    std::vector<GlyphLine> lines;
    const std::string path = folder + kGlyphList;
    std::ifstream file(path);
    std::string line;
    for (int number = 1; std::getline(file, line); ++number) {
        // A "#" begins a comment only with a blank after it, so a line may also start with "#" as
        // part of a name. Skipped lines are counted too, which keeps the numbers in "where" right.
        size_t start = line.find_first_not_of(" \t\r");
        bool comment = start == std::string::npos ||
                       (line[start] == '#' && line.size() > start + 1 && line[start + 1] == ' ');
        if (comment) continue;
        const std::string where = path + ":" + std::to_string(number);
        if (!line.starts_with(kEachTitle)) {
            lines.push_back({line, path, where});
            continue;
        }
        // The folder is CONTENT/NAME/art, so two steps up is the content folder with all titles.
        for (const TitleFacts& title : ReadTitles(folder + "/../..")) {
            std::string text = line.substr(kEachTitle.size()), problem;
            title.facts.Fill(text, problem);
            lines.push_back({text, title.file, title.file});
        }
    }
    return lines;
}

}  // namespace

void ArtReader::LearnDefinitions(const std::string& file) {
    pugi::xml_document loaded;
    if (!LoadSource(file, loaded, mProblems)) return;
    LayoutExpander(mProblems, LayoutExpander::Kind::Plain).Expand(loaded.document_element(), mDefinitions);
    // The file just expanded is the last child. Its ids are compared with those of earlier files
    // before they are added themselves, or each would be refused as taken.
    RefuseKnownIds(mDefinitions.last_child());
    for (const pugi::xpath_node& found : mDefinitions.last_child().select_nodes(".//*[@id]"))
        mKnownIds.insert(found.node().attribute("id").value());
}

// Of two elements with one id only the first counts, and what the other should paint is silently lost.
void ArtReader::RefuseKnownIds(xml_node svg) {
    for (const pugi::xpath_node& found : svg.select_nodes(".//*[@id]")) {
        const std::string id = found.node().attribute("id").value();
        if (!mKnownIds.contains(id)) continue;
        mProblems.Add(found.node().attribute(kAt).value(),
                      "the id \"" + id + "\" is taken by a shared definition (defs.svg); give it another");
    }
}

// Reads no more than is needed for the names, without expanding or drawing. A picture in an atlas
// can be asked for in two ways: "cards/ace" yields both "ace" and "cards/ace".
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

// Appends to art, so a caller can read several folders in turn and tell them apart by position.
// The definitions are no picture and are left out.
void ArtReader::ReadFolder(const std::string& folder, std::vector<ArtSource>& art) {
    for (const SourceFile& file : FilesBelow(folder, ".svg")) {
        if (file.name != "defs") ReadSvg(file.path, art, file.name);
    }
    for (const GlyphLine& line : GlyphLines(folder))
        ReadGlyph(line.text, line.where, art);
}

void ArtReader::ReadGlyph(const std::string& line, const std::string& where, std::vector<ArtSource>& art) {
    ArtSource source;
    source.where = where;
    std::vector<std::string> words = SplitWords(line);
    SplitName(words[0], source.atlas, source.name);
    // Glyphs get only the definitions that were learned first, which is why the shared file has to
    // come before a folder's own.
    for (const std::string& problem : DrawGlyph(words, mDefinitions.first_child(), source.document))
        mProblems.Add(source.where, problem);
    DrawQuotedArt(source);
    art.push_back(std::move(source));
}

// Nothing when the folder has no such picture.
std::vector<ArtSource> ArtReader::ReadOne(const std::string& folder, const std::string& name) {
    std::vector<ArtSource> art;
    for (const SourceFile& file : FilesBelow(folder, ".svg")) {
        // The file's name has to begin the picture's name, and the rest has to be one of its
        // variants. For "coin_red" a file "coin" with variants "green red" fits; a file "co"
        // leaves "in_red" and is passed over.
        if (!name.starts_with(file.name)) continue;
        pugi::xml_document svg;
        svg.load_file(file.path.c_str());
        if (std::ranges::count(VariantsOf(svg), name.substr(file.name.size())) == 0) continue;
        ReadSvg(file.path, art, file.name);
        // ReadSvg has added every variant. The names in art come without their atlas, so the part
        // after the last slash is compared.
        std::erase_if(art,
                      [&](const ArtSource& each) { return each.name != name.substr(name.rfind('/') + 1); });
        mQuotedFiles.insert(file.path);
        return art;
    }
    for (const GlyphLine& line : GlyphLines(folder)) {
        if (SplitWords(line.text)[0] != name) continue;
        ReadGlyph(line.text, line.where, art);
        // Both are noted, as a line for a title changes with glyphs.txt and with the title's file;
        // for a plain line they are the same.
        mQuotedFiles.insert({folder + kGlyphList, line.file});
    }
    return art;
}

// An image may name a picture of any folder: href="art:FOLDER/NAME".
void ArtReader::DrawQuotedArt(ArtSource& art) {
    for (const pugi::xpath_node& found : art.document.select_nodes("//image[starts-with(@href, 'art:')]"))
        DrawQuote(found.node(), art.where);
}

// The picture is drawn with the definitions of its own folder.
void ArtReader::DrawQuote(xml_node image, const std::string& where) {
    // For "art:shop/cards/ace" the folder is CONTENT/shop/art and the picture "cards/ace". A
    // reader of its own keeps the ids of that folder's definitions apart from those known here,
    // and carries the depth on, which ends a circle of quotes.
    const std::string path = image.attribute("href").value() + std::strlen(kArtPrefix);
    if (mQuoteDepth == kDeepestQuote) return mProblems.Add(where, "\"" + path + "\" is drawn into itself");
    const size_t slash = path.find('/');
    const std::string folder = mContent + "/" + path.substr(0, slash) + "/art";
    ArtReader lender(mContent, mProblems);
    lender.mQuoteDepth = mQuoteDepth + 1;
    // When the quoted folder is "shared", both paths are the same; the insert lets it be learned
    // once, as a second time would refuse all its ids.
    for (const std::string& file : {mContent + "/shared/art/defs.svg", folder + "/defs.svg"})
        if (std::filesystem::exists(file) && lender.mQuotedFiles.insert(file).second)
            lender.LearnDefinitions(file);
    std::vector<ArtSource> art = lender.ReadOne(folder, path.substr(slash + 1));
    mQuotedFiles.merge(lender.mQuotedFiles);

    Drawing drawing;
    // Stands for the case that ReadOne found nothing; a failing Render puts its own reason here.
    std::string reason = "there is no such picture";
    if (art.empty() || !Render(art.front(), drawing, reason))
        return mProblems.Add(where, "can't draw \"" + path + "\": " + reason);
    SharpenFor(image, art.front(), drawing);
    FitIntoImage(drawing, image);
}

void ArtReader::ReadSvg(const std::string& path, std::vector<ArtSource>& art, const std::string& name) {
    pugi::xml_document loaded;
    if (!LoadSource(path, loaded, mProblems)) return;
    // The source is loaded once and expanded anew for each variant. In the file, the variable
    // "variant" reads "red" for "_red", while an ending such as "2" is passed as it is.
    for (const std::string& variant : VariantsOf(loaded)) {
        ArtSource source;
        SplitName(name + variant, source.atlas, source.name);
        source.where = path;
        Variables variables;
        variables.Set("variant", variant.starts_with('_') ? variant.substr(1) : variant);
        LayoutExpander(mProblems, LayoutExpander::Kind::Plain)
            .Expand(loaded.document_element(), source.document, variables);
        FinishSvg(source);
        // After FinishSvg, so that quotes inside the copied definitions are drawn too.
        DrawQuotedArt(source);
        art.push_back(std::move(source));
    }
}

void ArtReader::FinishSvg(ArtSource& art) {
    xml_node svg = art.document.document_element();
    if (!svg.attribute("xmlns")) svg.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
    // Has to come before the definitions are copied in, or their ids would be found in this
    // picture and refused.
    RefuseKnownIds(svg);
    for (const xml_node& known : mDefinitions.children())
        svg.prepend_copy(known);

    // An image may name a colour glyph: href="glyph:TEXT".
    auto glyphs = svg.select_nodes("//image[starts-with(@href, 'glyph:')]");
    for (const pugi::xpath_node& found : glyphs) {
        pugi::xml_attribute address = found.node().attribute("href");
        // An empty address means that there is no such glyph.
        std::string drawn = EmojiAddress(address.value() + std::strlen("glyph:"));
        if (drawn.empty()) mProblems.Add(found.node().attribute(kAt).value(), "no such glyph");
        address.set_value(drawn.c_str());
    }
}
