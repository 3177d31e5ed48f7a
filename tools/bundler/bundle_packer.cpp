/*
 * Packs one content folder into an archive: layout templates, pictures on pages, sounds and
 * tables, with bundle.xml as the index. Write runs the steps in a fixed order, since each needs
 * what the last one left: drawings give the templates their sizes, templates tell which borrowed
 * pictures are shown, and only then are the pages packed. Steps append to the index and to mFiles,
 * and WriteArchive puts both into the file at the end. Problems are gathered on the way, and with
 * a single one no archive is written. WriteSpots goes its own way and needs only the templates.
 */
#include "bundler/bundle_packer.h"

#include <zip.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <deque>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>
#include <thread>

#include "bundler/art_renderer.h"
#include "bundler/art_source.h"
#include "bundler/fitting.h"
#include "bundler/floor_spots.h"
#include "bundler/layout_checker.h"
#include "bundler/layout_expander.h"
#include "bundler/names.h"
#include "bundler/page_packer.h"
#include "bundler/sound_recipe.h"
#include "bundler/vorbis_encoder.h"
#include "bundler/work_cache.h"

using pugi::xml_node;

namespace {

std::string Numbers(std::initializer_list<double> values) {
    std::string text;
    for (double value : values)
        text += (text.empty() ? "" : " ") + NumberText(value);
    return text;
}

std::string EscapeBlanks(const std::string& path) {
    std::string escaped;
    for (char letter : path)
        escaped += letter == ' ' ? "\\ " : std::string(1, letter);
    return escaped;
}

std::string EncodePage(const Page& page) {
    // The height is not in the key, as the width and the number of bytes settle it.
    const std::string input =
        std::to_string(page.width) + std::string(page.pixels.begin(), page.pixels.end());
    return Recall(input, [&] { return EncodePng(page.pixels.data(), page.width, page.height); });
}

// The pictures of sprites, particles and tracks; a track's word begins with its time.
std::set<std::string> PicturesShownIn(xml_node layouts) {
    std::set<std::string> names;
    for (const pugi::xpath_node& found : layouts.select_nodes(".//@sprite | .//@sprites"))
        for (const std::string& word : SplitWords(found.attribute().value()))
            names.insert(word.substr(word.find(':') + 1));
    return names;
}

struct EncodedSound {
    std::string seconds, ogg;
};

// Length and sound are kept as one string, "2.5 " and then the Ogg bytes. The number has no blank,
// so the first blank parts them even if the sound holds more. A recipe without samples gives an
// empty string, and then both parts are empty.
EncodedSound EncodeSound(SoundRecipes& recipes, const std::string& file) {
    const std::string both = Recall(recipes.WholeText(file), [&] {
        const Samples samples = recipes.Render(file).samples;
        if (samples.empty()) return std::string();
        return NumberText(double(samples.size()) / kSoundRate) + " " + EncodeVorbis(samples);
    });
    const size_t blank = both.find(' ');
    return {both.substr(0, blank), both.substr(blank + 1)};
}

}  // namespace

BundlePacker::BundlePacker(std::string contentFolder, std::string name, Problems& problems)
    : mContent(std::move(contentFolder)), mName(std::move(name)), mProblems(problems) {
    mBorrowed = ReadNames(mName + "/borrow.txt");
    mFacts = TitleCodes(mContent);
}

// Names are parted by any white space. A missing file reads as an empty list, so borrow.txt and
// sounds.txt are optional.
std::vector<std::string> BundlePacker::ReadNames(const std::string& file) const {
    std::ifstream list(mContent + "/" + file);
    return {std::istream_iterator<std::string>(list), {}};
}

// To be called once for each packer: mFiles is not emptied, and a second call would add every name
// again, which the archive refuses.
bool BundlePacker::Write(const std::string& outFile) {
    pugi::xml_document document;
    xml_node bundle = document.append_child("bundle");
    bundle.append_attribute("format") = 1;
    bundle.append_attribute("name") = mName.c_str();
    std::vector<Drawing> drawings = DrawArt();
    AddTemplates(bundle, drawings);
    // The app bundle keeps all it has, since the templates of other bundles may name pictures of
    // "app" and "shared" without borrowing them.
    if (!IsApp()) DropUnshownLoans(bundle, drawings);
    AddPictures(bundle, drawings);
    AddSounds(bundle);
    AddTables();
    // Checked only here, so that one run can report problems in sounds and tables too.
    if (mProblems.Any()) return false;
    std::ostringstream index;
    document.save(index, "", pugi::format_raw | pugi::format_no_declaration);
    return WriteArchive(outFile, index.str());
}

void BundlePacker::WriteDependencies(const std::string& outFile) const {
    // Follows Write, as the quoted files are known only after DrawArt.
    std::ofstream list(outFile + ".d");
    // It always names a file: the build takes an empty list for a missing one, and would pack again.
    list << EscapeBlanks(outFile) << ": " << EscapeBlanks(mContent + "/shared/art/defs.svg");
    for (const std::string& file : mQuotedFiles)
        list << " " << EscapeBlanks(file);
    list << "\n";
}

std::set<std::string> BundlePacker::KnownPictures() const {
    std::set<std::string> known;
    // A template may show pictures of its own folder, of those it borrows, of the app and what
    // that borrows, and of "shared". This gathers names only and says nothing of whether this
    // bundle packs them.
    std::vector<std::string> folders = ReadNames("app/borrow.txt");
    folders.insert(folders.end(), mBorrowed.begin(), mBorrowed.end());
    folders.insert(folders.end(), {mName, "app", "shared"});
    for (const std::string& folder : folders)
        for (std::string& name : ArtReader::Names(mContent + "/" + folder + "/art"))
            known.insert(std::move(name));
    return known;
}

void BundlePacker::ExpandTemplates(xml_node templates) {
    // A deque, because adding to its end leaves the earlier documents where they are; a vector
    // would move them as it grows.
    std::deque<pugi::xml_document> sources;  // parts point into them
    LayoutExpander expander(mProblems);
    size_t others = 0;  // they give only parts and styles
    std::vector<std::string> folders = mBorrowed;
    folders.insert(folders.begin(), "shared");
    folders.push_back(mName);
    for (const std::string& folder : folders) {
        // The own folder comes last, so everything from this index on is its own files.
        if (folder == mName) others = sources.size();
        for (const SourceFile& file : FilesBelow(mContent + "/" + folder, ".xml"))
            if (LoadSource(file.path, sources.emplace_back(), mProblems)) expander.Learn(sources.back());
    }

    // Starts after all files are learned, so a template may use a part from any of them, whatever
    // their order. From the own files everything but styles and parts becomes a template.
    for (size_t i = others; i < sources.size(); ++i)
        for (const xml_node& element : sources[i].children()) {
            std::string kind = element.name();
            if (element.type() == pugi::node_element && kind != "style" && kind != "part")
                expander.Expand(element, templates, mFacts);
        }
}

void BundlePacker::AddTemplates(xml_node bundle, const std::vector<Drawing>& drawings) {
    xml_node templates = bundle.append_child("templates");
    ExpandTemplates(templates);
    // If the art failed, drawings is empty and there would be nothing to fit sprites to.
    if (mProblems.Any()) return;
    FitSprites(templates, drawings, mProblems);
    std::set<std::string> pictures = KnownPictures(), names;
    LayoutChecker checker(pictures, mProblems);
    for (const xml_node& element : templates.children()) {
        checker.Check(element);
        std::string name = element.attribute(element.attribute("path") ? "path" : "name").value();
        // An element with a "path" is known by that, others by "name". The insert fails for the
        // second of two equal names.
        if (!names.insert(name).second || name.empty())
            mProblems.Add(element.attribute(kAt).value(),
                          "a template needs a name of its own, not \"" + name + "\"");
    }
    // Last, since the problems above still name the place of an element.
    StripPlaces(templates);
}

bool BundlePacker::WriteSpots(const std::string& outFile) {
    pugi::xml_document templates;
    ExpandTemplates(templates);
    // The table is written even when there are problems; the result tells whether it may be used.
    std::ofstream(outFile) << MakeSpotTable(mContent + "/" + mName + "/spots.txt", templates, mProblems);
    return !mProblems.Any();
}

std::vector<Drawing> BundlePacker::DrawArt() {
    ArtReader reader(mContent, mProblems);
    // The shared definitions come first, because ReadGlyph takes the first ones it finds.
    reader.LearnDefinitions(mContent + "/shared/art/defs.svg");
    const std::string own = mContent + "/" + mName + "/art/defs.svg";
    if (std::filesystem::exists(own)) reader.LearnDefinitions(own);
    std::vector<ArtSource> art;
    reader.ReadFolder(mContent + "/" + mName + "/art", art);
    // Own pictures come before the borrowed ones, so this count marks where the loans begin;
    // DropUnshownLoans relies on it.
    mOwnPictureCount = art.size();
    for (const std::string& folder : mBorrowed)
        reader.ReadFolder(mContent + "/" + folder + "/art", art);
    if (IsApp()) reader.ReadFolder(mContent + "/shared/art", art);
    if (mProblems.Any()) return {};
    mQuotedFiles = reader.QuotedFiles();

    // Sized beforehand, so that each thread writes only to the elements of the pictures it took
    // and needs no lock.
    std::vector<Drawing> drawings(art.size());
    std::vector<std::string> reasons(art.size());
    std::atomic<size_t> next = 0;
    // The counter hands out each index once. Render runs on four threads at a time, so whatever it
    // calls, Recall included, has to allow that. The text put before a reason also makes it
    // non-empty, which is how a failure is recognised below.
    auto work = [&] {
        for (size_t i = next++; i < art.size(); i = next++)
            if (!Render(art[i], drawings[i], reasons[i])) reasons[i] = "can't draw it: " + reasons[i];
    };
    std::vector<std::jthread> helpers;
    for (int i = 0; i < 3; ++i)
        helpers.emplace_back(work);
    work();
    // Destroying a jthread waits for it, so all reasons are written before they are read.
    helpers.clear();
    // Added by this thread alone and in the order of the art, so the messages don't depend on
    // which thread was faster.
    for (size_t i = 0; i < art.size(); ++i)
        if (!reasons[i].empty()) mProblems.Add(art[i].where, reasons[i]);
    return drawings;
}

// Members of an atlas stay, since the code asks for them by name.
void BundlePacker::DropUnshownLoans(xml_node bundle, std::vector<Drawing>& drawings) const {
    // After a problem drawings may be empty while mOwnPictureCount is not, and the start of the
    // range below would lie beyond the end.
    if (mProblems.Any()) return;
    const std::set<std::string> shown = PicturesShownIn(bundle);
    auto isUnshown = [&](const Drawing& each) { return each.atlas.empty() && !shown.contains(each.name); };
    // With 40 own pictures and 25 borrowed ones, only the last 25 are tested; own ones stay even
    // when no template shows them.
    drawings.erase(std::remove_if(drawings.begin() + long(mOwnPictureCount), drawings.end(), isUnshown),
                   drawings.end());
}

void BundlePacker::AddPictures(xml_node bundle, const std::vector<Drawing>& drawings) {
    if (mProblems.Any()) return;
    PagePacker packer;
    // places[i] belongs to drawings[i], so neither list may be sorted or shortened between here
    // and the loop below.
    std::vector<PagePlace> places = packer.Pack(drawings);
    for (size_t i = 0; i < packer.Pages().size(); ++i) {
        const Page& page = packer.Pages()[i];
        std::string file = "page" + std::to_string(i) + ".png";
        bundle.append_child("page").append_attribute("file") = file.c_str();
        mFiles.push_back({file, EncodePage(page), true});
    }
    for (size_t i = 0; i < drawings.size(); ++i) {
        const Drawing& drawing = drawings[i];
        const PagePlace& place = places[i];
        xml_node picture = bundle.append_child("picture");
        // An empty value leaves the attribute out, so "hollow" appears only when it is true.
        auto set = [&](const char* name, const std::string& value) {
            if (!value.empty()) picture.append_attribute(name) = value.c_str();
        };
        // "at" counts pixels of the page, while "size" and "trimmed" are in the picture's own
        // units: 56 pixels at density 2 are 28 units.
        double width = drawing.width, height = drawing.height, density = drawing.density;
        set("name", drawing.name);
        set("atlas", drawing.atlas);
        set("page", std::to_string(place.page));
        set("at", Numbers({double(place.x), double(place.y), width, height}));
        set("size", Numbers({drawing.sizeX, drawing.sizeY}));
        set("trimmed", Numbers({drawing.left, drawing.bottom, width / density, height / density}));
        set("slice", drawing.slice);
        set("hollow", IsHollow(drawing) ? "true" : "");
        set("pivot", drawing.pivot);
    }
}

// Own sounds come before borrowed ones of the same name.
std::vector<SourceFile> BundlePacker::FindSounds() const {
    std::vector<std::string> folders = ReadNames(mName + "/sounds.txt");
    // Put in front, as the first sound of a name is the one that stays.
    folders.insert(folders.begin(), mName);
    std::vector<SourceFile> sounds;
    for (const std::string& folder : folders)
        for (SourceFile& file : FilesBelow(mContent + "/" + folder + "/sounds", ".txt"))
            if (std::ranges::find(sounds, file.name, &SourceFile::name) == sounds.end())
                sounds.push_back(std::move(file));
    return sounds;
}

void BundlePacker::AddSounds(xml_node bundle) {
    SoundRecipes recipes(mContent, mName, mProblems);
    for (const SourceFile& file : FindSounds()) {
        // A recipe that gives no sound still gets its entry, with an empty length.
        EncodedSound encoded = EncodeSound(recipes, file.path);
        xml_node sound = bundle.append_child("sound");
        sound.append_attribute("name") = file.name.c_str();
        sound.append_attribute("seconds") = encoded.seconds.c_str();
        mFiles.push_back({"sounds/" + file.name + ".ogg", std::move(encoded.ogg), true});
    }
}

// Adds a single table from anywhere, as it is, without filling in facts. It has to be called
// before Write, and its file name must differ from those in the folder's tables, or the archive
// refuses the second.
void BundlePacker::AddTable(const std::string& file) {
    std::string text;
    if (!ReadWholeFile(file, text)) mProblems.Add(file, "can't be read");
    mFiles.push_back({"tables/" + std::filesystem::path(file).filename().string(), std::move(text), false});
}

void BundlePacker::AddTables() {
    for (const SourceFile& file : FilesBelow(mContent + "/" + mName + "/tables", ".txt")) {
        std::string text, problem = "can't be read";
        // The text is filled only if it was read, so the first message stays for a file that can't
        // be.
        if (!ReadWholeFile(file.path, text) || !mFacts.Fill(text, problem)) mProblems.Add(file.path, problem);
        mFiles.push_back({"tables/" + file.name + ".txt", std::move(text), false});
    }
}

// Under another name first, so that a build that was stopped leaves no half archive.
bool BundlePacker::WriteArchive(const std::string& outFile, const std::string& index) {
    // All of mFiles is in place before the loop: libzip doesn't copy these buffers and reads them
    // only in zip_close, so until then they must neither move nor change.
    mFiles.insert(mFiles.begin(), {"bundle.xml", index, false});
    std::string partial = outFile + ".part";
    std::remove(partial.c_str());
    zip_t* archive = zip_open(partial.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    bool written = archive != nullptr;
    for (const File& file : mFiles) {
        if (!written) break;
        zip_source_t* source = zip_source_buffer(archive, file.content.data(), file.content.size(), 0);
        // Without a flag to overwrite, a name that is already there is an error. On success the
        // archive owns the source; after a failure it is still ours to free.
        zip_int64_t entry = zip_file_add(archive, file.name.c_str(), source, ZIP_FL_ENC_UTF_8);
        written = entry >= 0;
        if (!written) {
            mProblems.Add(outFile, "there are two files \"" + file.name + "\"");
            zip_source_free(source);
            break;
        }
        // PNG and Ogg are compressed already and are stored as they are; texts are deflated.
        zip_set_file_compression(archive, zip_uint64_t(entry), file.packed ? ZIP_CM_STORE : ZIP_CM_DEFLATE,
                                 0);
        zip_file_set_mtime(archive, zip_uint64_t(entry), 1'000'000'000,
                           0);  // the same sources, the same bytes
    }
    // Closing comes before the test of "written", so that the archive is closed after a failed
    // entry too.
    written = archive && zip_close(archive) == 0 && written;
    // The rename puts the finished archive in place in one step; until then an older one stays
    // untouched.
    if (!written || std::rename(partial.c_str(), outFile.c_str()) != 0) {
        // A more exact reason, such as a doubled name, is not followed by this general one.
        if (!mProblems.Any()) mProblems.Add(outFile, "can't be written");
        return false;
    }
    return true;
}
