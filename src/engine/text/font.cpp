/*
 * Opens the font files and measures their letters as if they had size 1. Find keeps one Font for
 * each entry of kFiles, opened at the first request, and remembers failures too. A Font holds its
 * file twice: as a FreeType face, which GlyphCache draws from, and as a HarfBuzz font for widths
 * and kerning. Advance and Kerning are const but fill caches without a lock, so a Font is for one
 * thread at a time.
 */
#include "engine/text/font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb-ot.h>
#include <hb.h>

#include <array>
#include <filesystem>

#include "base/log.h"

namespace {

// Pairs of these are moved together or apart.
constexpr char32_t kFirstPlain = U'!', kLastPlain = U'~';
constexpr int kPlainLetters = int(kLastPlain - kFirstPlain) + 1;
// Marks a pair that isn't worked out yet; it lies far outside any sensible kerning at letter size
// 1.
constexpr float kUnknown = 100;

struct FontFile {
    std::string_view name;
    bool bold;
    const char* file;
    const char* systemFolder;
};
constexpr FontFile kFiles[] = {
    {"spartan", false, "LeagueSpartan-Black.otf", "/usr/share/fonts/opentype/league-spartan/"},
    {"lobster", false, "LobsterTwo-Bold.otf", "/usr/share/fonts/opentype/lobstertwo/"},
    {"sans", false, "OpenSans-Semibold.ttf", "/usr/share/fonts/truetype/open-sans/"},
    {"sans", true, "OpenSans-ExtraBold.ttf", "/usr/share/fonts/truetype/open-sans/"},
    {"emoji", false, "NotoColorEmoji.ttf", "/usr/share/fonts/truetype/noto/"},
};
constexpr int kFonts = int(std::size(kFiles));
// Positions in kFiles, to be changed along with it. IndexOf also expects the bold sans right after
// the plain one.
constexpr int kSans = 2, kEmoji = 4;

struct Shelf {
    std::string folder;
    std::array<std::unique_ptr<Font>, kFonts> fonts;
    std::array<bool, kFonts> tried{};
};

Shelf& Fonts() {
    static Shelf* shelf = new Shelf;  // texts may outlive everything else
    return *shelf;
}

FT_Library Library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

int IndexOf(std::string_view name, bool bold) {
    // A known name in the wrong weight still wins over sans: bold "lobster" gives 1, while an
    // unknown bold name gives 3.
    int found = kSans + (bold ? 1 : 0);
    for (int i = 0; i < kFonts; ++i) {
        if (kFiles[i].name != name) continue;
        if (kFiles[i].bold == bold) return i;
        found = i;
    }
    return found;
}

}  // namespace

void Font::SetFolder(const std::string& folder) {
    // Has no effect on fonts that Find has already tried.
    Fonts().folder = folder;
}

const Font* Font::Find(std::string_view name, bool bold) {
    int index = IndexOf(name, bold);
    Shelf& shelf = Fonts();
    if (shelf.tried[index]) return shelf.fonts[index].get();
    shelf.tried[index] = true;
    const FontFile& file = kFiles[index];
    std::string path = shelf.folder + "/" + file.file;
    if (shelf.folder.empty() || !std::filesystem::exists(path))
        path = std::string(file.systemFolder) + file.file;
    shelf.fonts[index] = Open(path);
    if (!shelf.fonts[index]) {
        LogError("The font " + path + " is missing or can't be read.");
        return nullptr;
    }
    // GlyphCache puts this number into its keys, so it must differ between fonts.
    shelf.fonts[index]->mNumber = index;
    return shelf.fonts[index].get();
}

const Font* Font::WithLetter(const Font* wanted, char32_t letter) {
    if (wanted && wanted->Has(letter)) return wanted;
    for (int index : {kSans, kEmoji}) {
        const Font* other = Find(kFiles[index].name, false);
        if (other && other->Has(letter)) return other;
    }
    return wanted;
}

std::unique_ptr<Font> Font::Open(const std::string& path) {
    std::unique_ptr<Font> font(new Font);
    if (FT_New_Face(Library(), path.c_str(), 0, &font->mFace) != 0) return nullptr;
    hb_blob_t* data = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(data, 0);
    font->mMeasures = hb_font_create(face);
    // HarfBuzz measures in the font's own units by default. With 1000 units to the letter size, an
    // advance of 550 becomes 0.55.
    font->mUnit = 1 / float(hb_face_get_upem(face));
    hb_face_destroy(face);
    hb_blob_destroy(data);
    font->Measure();
    return font;
}

Font::~Font() {
    if (mMeasures) hb_font_destroy(mMeasures);
    if (mFace) FT_Done_Face(mFace);
}

void Font::Measure() {
    hb_codepoint_t glyph = 0;
    hb_glyph_extents_t extents;
    if (hb_font_get_nominal_glyph(mMeasures, U'H', &glyph) &&
        hb_font_get_glyph_extents(mMeasures, glyph, &extents))
        mCapHeight = float(extents.y_bearing) * mUnit;
}

bool Font::Has(char32_t letter) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(mMeasures, letter, &glyph) && glyph != 0;
}

float Font::Advance(char32_t letter) const {
    auto known = mAdvances.find(letter);
    if (known != mAdvances.end()) return known->second;
    hb_codepoint_t glyph = 0;
    hb_font_get_nominal_glyph(mMeasures, letter, &glyph);
    return mAdvances[letter] = float(hb_font_get_glyph_h_advance(mMeasures, glyph)) * mUnit;
}

float Font::Kerning(char32_t left, char32_t right) const {
    if (left < kFirstPlain || left > kLastPlain || right < kFirstPlain || right > kLastPlain) return 0;
    if (mKerning.empty()) mKerning.assign(size_t(kPlainLetters) * kPlainLetters, kUnknown);
    // One row of 94 for each left letter: "AV" is at (65 - 33) * 94 + (86 - 33) = 3061.
    float& kerning = mKerning[(left - kFirstPlain) * size_t(kPlainLetters) + (right - kFirstPlain)];
    if (kerning != kUnknown) return kerning;

    const uint32_t pair[2] = {left, right};
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_utf32(buffer, pair, 2, 0, 2);
    hb_buffer_guess_segment_properties(buffer);
    // Ligatures are switched off so that the pair stays two glyphs; with another count the kerning
    // is taken as 0.
    const hb_feature_t plain[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END},
                                  {HB_TAG('c', 'l', 'i', 'g'), 0, 0, HB_FEATURE_GLOBAL_END}};
    hb_shape(mMeasures, buffer, plain, 2);
    unsigned count = 0;
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    // What shaping adds to the plain width: 0.60 for the first letter in the pair against 0.64
    // alone gives -0.04.
    kerning = count == 2 ? float(places[0].x_advance) * mUnit - Advance(left) : 0;
    hb_buffer_destroy(buffer);
    return kerning;
}
