/*
 * Turns the bytes of an archive into pictures, atlases, sounds, tables and templates that are
 * found by name. Open checks the index and its format first, then fills a Content, with the
 * templates last because their reader looks pictures up in it. A picture or sound that can't be
 * read refuses the whole bundle, while an unreadable table is left out and a picture missing from
 * a layout only gives a warning. After that the content is only read.
 */
#include "engine/bundles/bundle.h"

#include <algorithm>
#include <map>
#include <pugixml.hpp>

#include "base/file.h"
#include "base/log.h"
#include "engine/bundles/bundle_archive.h"
#include "engine/bundles/layout_values.h"
#include "engine/bundles/resources.h"
#include "engine/bundles/template_reader.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"

namespace {

constexpr int kFormat = 1;
constexpr float kSmallestGround = 64;  // pixels on a side

// The part of its page that a picture takes must lie inside it.
bool ReadPicture(const pugi::xml_node& element, const std::vector<PictureRef>& pages, Picture& picture) {
    float at[4] = {}, trimmed[4] = {};
    // A missing page number becomes -1 and is refused below.
    int page = WholeOf(element, "page", -1);
    bool complete = ReadFloats(element.attribute("at").value(), at, 4) == 4 &&
                    ReadFloats(element.attribute("trimmed").value(), trimmed, 4) == 4;
    if (!complete || page < 0 || size_t(page) >= pages.size()) return false;
    Vec2 whole = pages[size_t(page)]->size;
    // `at` is left, top, width and height: on a page 1024 wide, a picture at 1000 with a width of
    // 40 would end at 1040 and is refused.
    if (std::min({at[0], at[1], at[2], at[3]}) < 0 || at[0] + at[2] > whole.x || at[1] + at[3] > whole.y)
        return false;
    picture.name = element.attribute("name").value();
    picture.texture = pages[size_t(page)]->texture;
    // A ground seldom ends on a whole pixel, so its outermost rows and columns are partly clear.
    if (std::min(at[2], at[3]) >= kSmallestGround)
        picture.texture->NoteIfSolid({at[0] + 1, at[1] + 1, at[2] - 2, at[3] - 2});
    // Fractions of the page, as a corner and a size, not two corners: 128 pixels from 256 on a
    // page 1024 wide give 0.25 and 0.125.
    picture.uv = {at[0] / whole.x, at[1] / whole.y, at[2] / whole.x, at[3] / whole.y};
    picture.size = PairOf(element, "size");
    picture.trimmed = {trimmed[0], trimmed[1], trimmed[2], trimmed[3]};
    picture.pivot = PairOf(element, "pivot", {0.5f, 0.5f});
    ReadFloats(element.attribute("slice").value(), picture.slice, 4);
    picture.hollow = FlagOf(element, "hollow");
    return true;
}

// Null when the name is unknown. The pointer leads into the map itself and holds until that entry
// is removed. The maps compare with std::less<>, so a string_view is looked up without making a
// string of it.
template <class Map>
auto FindIn(const Map& map, std::string_view name) -> decltype(&map.begin()->second) {
    auto found = map.find(name);
    return found == map.end() ? nullptr : &found->second;
}

}  // namespace

struct Bundle::Content {
    std::vector<PictureRef> pages;
    // A picture of an atlas stands here twice, under its own name and under "atlas/name", and both
    // share one object.
    std::map<std::string, PictureRef, std::less<>> pictures;
    std::map<std::string, std::shared_ptr<Atlas>, std::less<>> atlases;
    std::map<std::string, TemplateRef, std::less<>> templates;
    std::map<std::string, AudioClipRef, std::less<>> clips;
    std::map<std::string, std::string, std::less<>> tables;

    bool ReadPictures(const pugi::xml_node& index, const BundleArchive& archive);
    void ReadTemplates(const pugi::xml_node& index, const std::string& bundle);
    bool ReadSounds(const pugi::xml_node& index, const BundleArchive& archive);
    void ReadTables(const BundleArchive& archive);

    // The bundle's own picture goes before one of the same name in the shared resources.
    PictureRef Find(std::string_view name) const {
        const PictureRef* own = FindIn(pictures, name);
        return own ? *own : Resources::LoadSprite(name);
    }
};

// Defined here because the unique_ptr can delete Content only where that type is complete.
Bundle::~Bundle() = default;

std::shared_ptr<Bundle> Bundle::Open(std::string bytes, const std::string& name, std::string& error) {
    BundleArchive archive(std::move(bytes));
    std::string text;
    pugi::xml_document document;
    // The parse option keeps text made only of spaces when it is all that its element holds; by
    // default pugixml would drop it. The nodes read below point into `document`, which therefore
    // has to last until the end of Open.
    if (!archive.IsOpen() || !archive.Read("bundle.xml", text) ||
        !document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata_single)) {
        error = "The content \"" + name + "\" is damaged.";
        return nullptr;
    }
    pugi::xml_node index = document.child("bundle");
    // Checked before the pictures and sounds, so that content of another format gets its own
    // message and is not called damaged.
    if (WholeOf(index, "format") != kFormat) {
        error = "The content \"" + name + "\" is for another version of the app.";
        return nullptr;
    }
    std::shared_ptr<Bundle> bundle(new Bundle);
    bundle->mPackedName = index.attribute("name").value();
    bundle->mContent = std::make_unique<Content>();
    // On a failure the half-filled bundle goes with its last reference, and the caller sees none
    // of it.
    if (!bundle->mContent->ReadPictures(index, archive) || !bundle->mContent->ReadSounds(index, archive)) {
        error = "The content \"" + name + "\" is damaged.";
        return nullptr;
    }
    bundle->mContent->ReadTables(archive);
    bundle->mContent->ReadTemplates(index, name);
    return bundle;
}

std::shared_ptr<Bundle> Bundle::OpenFile(const std::string& path, std::string& error) {
    std::string problem;
    std::optional<std::string> bytes = ReadFile(path, &problem);
    if (!bytes) {
        error = "The content \"" + path + "\" can't be read: " + problem;
        return nullptr;
    }
    // Without a slash, rfind gives npos, and adding 1 wraps it to 0, the start of the path.
    // "a/lobby.v2.zip" gives "lobby.v2". In "a.b/lobby" the last dot lies before the name, so the
    // rest of the path is taken whole.
    size_t start = path.rfind('/') + 1, end = path.rfind('.');
    return Open(std::move(*bytes), path.substr(start, end > start ? end - start : std::string::npos), error);
}

bool Bundle::Content::ReadPictures(const pugi::xml_node& index, const BundleArchive& archive) {
    // All pages come first and in the order of the index, because a picture names its page by its
    // place in this list.
    for (const pugi::xml_node& element : index.children("page")) {
        std::string png;
        if (!archive.Read(element.attribute("file").value(), png)) return false;
        pages.push_back(DecodePicture(png));
        if (!pages.back()) return false;
    }
    for (const pugi::xml_node& element : index.children("picture")) {
        auto picture = std::make_shared<Picture>();
        if (!ReadPicture(element, pages, *picture)) return false;
        std::string atlas = element.attribute("atlas").value();
        // emplace keeps the first of two equal names. If atlases "a" and "b" both have "coin", the
        // plain name finds the one listed first, and "a/coin" and "b/coin" find each its own.
        pictures.emplace(picture->name, picture);
        if (atlas.empty()) continue;
        pictures.emplace(atlas + "/" + picture->name, picture);
        // The lookup makes an empty entry for an atlas met for the first time, and the next line
        // fills it.
        std::shared_ptr<Atlas>& members = atlases[atlas];
        if (!members) members = std::make_shared<Atlas>();
        members->Add(picture);
    }
    return true;
}

void Bundle::Content::ReadTemplates(const pugi::xml_node& index, const std::string& bundle) {
    // The reader gets its pictures through Find, so `pictures` must be complete by now.
    TemplateReader reader([this](std::string_view name) { return Find(name); });
    for (const pugi::xml_node& element : index.child("templates").children()) {
        // A path, where there is one, is the key instead of the name. Of two equal keys the first
        // stays.
        std::string name =
            element.attribute("path") ? element.attribute("path").value() : element.attribute("name").value();
        templates.emplace(name, std::make_shared<Template>(reader.Read(element)));
    }
    for (const std::string& name : reader.MissingPictures())
        LogWarn("Bundle " + bundle + ": a layout shows the picture \"" + name + "\", which isn't there.");
}

bool Bundle::Content::ReadSounds(const pugi::xml_node& index, const BundleArchive& archive) {
    for (const pugi::xml_node& element : index.children("sound")) {
        const std::string name = element.attribute("name").value();
        std::string packed;
        if (!archive.Read("sounds/" + name + ".ogg", packed)) return false;
        // A negative length counts as 0, as a source adds it to the present time to know when the
        // sound ends.
        const float seconds = std::max(0.f, NumberOf(element, "seconds"));
        clips.emplace(name, std::make_shared<AudioClip>(name, std::move(packed), seconds));
    }
    return true;
}

void Bundle::Content::ReadTables(const BundleArchive& archive) {
    // The name comes without folder and ending, "prices" for "tables/prices.txt", so the path is
    // put together again for reading.
    archive.ForEach("tables/", ".txt", [&](const std::string& name) {
        std::string text;
        if (archive.Read("tables/" + name + ".txt", text)) tables.emplace(name, std::move(text));
    });
}

// Pictures share the texture of their page, so sending the pages covers them all.
void Bundle::SendPagesAhead() const {
    for (const PictureRef& page : mContent->pages)
        Renderer::Get().SendAhead(page->texture);
}

TemplateRef Bundle::FindTemplate(std::string_view name) const {
    const TemplateRef* found = FindIn(mContent->templates, name);
    return found ? *found : nullptr;
}

PictureRef Bundle::FindSprite(std::string_view name) const {
    const PictureRef* found = FindIn(mContent->pictures, name);
    return found ? *found : nullptr;
}

// An unknown atlas gives an empty list, not an error.
std::vector<PictureRef> Bundle::FindSpriteList(std::string_view atlas) const {
    std::shared_ptr<const Atlas> found = FindAtlas(atlas);
    return found ? found->Pictures() : std::vector<PictureRef>();
}

std::shared_ptr<const Atlas> Bundle::FindAtlas(std::string_view name) const {
    const std::shared_ptr<Atlas>* found = FindIn(mContent->atlases, name);
    return found ? *found : nullptr;
}

AudioClipRef Bundle::FindClip(std::string_view name) const {
    const AudioClipRef* found = FindIn(mContent->clips, name);
    return found ? *found : nullptr;
}

// The pointer leads into the bundle's own map, so it may be used only while the bundle lives.
const std::string* Bundle::FindTable(std::string_view name) const {
    return FindIn(mContent->tables, name);
}
