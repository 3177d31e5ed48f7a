/*
 * Checks a tree of layout elements against tables of what may be written in it, and collects the
 * problems instead of stopping at the first. Check walks down the tree: it looks up the element,
 * has its attributes tested by their kind of value, and goes on to the children. Grids are also
 * tested for room, and the tracks of an animation against the element that it moves and against
 * its length. Report takes the place of a problem from the element's kAt attribute, so the
 * elements must carry it.
 */
#include "bundler/layout_checker.h"

#include <cstring>
#include <iterator>
#include <map>
#include <sstream>

#include "bundler/layout_expander.h"
#include "bundler/names.h"

using pugi::xml_attribute;
using pugi::xml_node;

namespace {

// What an attribute's value must look like. Text is held to a list of words if kWords has one for
// the name. Keys are pairs of time:value, and in PictureKeys the value names a picture; both are
// tested in CheckTrack, not in CheckAttribute.
enum class Value { Text, Number, Numbers, Flag, Color, Picture, Pictures, Keys, PictureKeys };
using Attributes = std::map<std::string, Value>;

const Attributes kEverywhere = {
    {"name", Value::Text},      {"x", Value::Number},          {"y", Value::Number},
    {"z", Value::Number},       {"size", Value::Numbers},      {"scale", Value::Numbers},
    {"angle", Value::Number},   {"turnx", Value::Number},      {"turny", Value::Number},
    {"pivot", Value::Numbers},  {"anchor", Value::Numbers},    {"stretch", Value::Text},
    {"active", Value::Flag},    {"color", Value::Color},       {"alpha", Value::Number},
    {"glow", Value::Flag},      {"layer", Value::Text},        {"order", Value::Number},
    {"pointer", Value::Flag},   {"groupalpha", Value::Number}, {"grouped", Value::Flag},
    {"states", Value::Flag},    {"preferred", Value::Numbers}, {"ignorelayout", Value::Flag},
    {"sprite", Value::Picture}, {"fill", Value::Text},         {"amount", Value::Number},
    {"flip", Value::Text},      {"path", Value::Text},         {"spot", Value::Numbers},
};

// Names such as x, alpha and fill mean one value elsewhere but a row of keys here. That is why
// tracks have a full table of their own and do without the common one.
const Attributes kTrack = {
    {"of", Value::Text},
    {"ease", Value::Text},
    {"x", Value::Keys},
    {"y", Value::Keys},
    {"z", Value::Keys},
    {"angle", Value::Keys},
    {"turnx", Value::Keys},
    {"turny", Value::Keys},
    {"scale", Value::Keys},
    {"scalex", Value::Keys},
    {"scaley", Value::Keys},
    {"alpha", Value::Keys},
    {"red", Value::Keys},
    {"green", Value::Keys},
    {"blue", Value::Keys},
    {"fill", Value::Keys},
    {"shown", Value::Keys},
    {"order", Value::Keys},
    {"sprite", Value::PictureKeys},
};

// What each element has beside the common attributes.
const std::map<std::string, Attributes> kElements = {
    {"template", {}},
    {"object", {}},
    {"sprite", {}},
    {"text",
     {{"text", Value::Text},
      {"font", Value::Text},
      {"fontsize", Value::Number},
      {"align", Value::Text},
      {"valign", Value::Text},
      {"outline", Value::Text},
      {"lower", Value::Color},
      {"tags", Value::Flag},
      {"wrap", Value::Flag},
      {"shrink", Value::Flag},
      {"linespacing", Value::Number}}},
    {"button", {{"enabled", Value::Flag}}},
    {"toggle", {{"on", Value::Flag}, {"group", Value::Text}, {"enabled", Value::Flag}}},
    {"input", {{"limit", Value::Number}, {"multiline", Value::Flag}}},
    {"slider", {{"vertical", Value::Flag}}},
    {"scrollbar", {{"vertical", Value::Flag}}},
    {"scroll", {{"horizontal", Value::Flag}, {"vertical", Value::Flag}, {"bar", Value::Text}}},
    {"mask", {{"all", Value::Flag}}},
    {"layout",
     {{"kind", Value::Text},
      {"spacing", Value::Numbers},
      {"padding", Value::Numbers},
      {"childalign", Value::Numbers},
      {"cell", Value::Numbers},
      {"columns", Value::Number},
      {"fit", Value::Flag}}},
    {"canvas", {{"match", Value::Number}}},
    {"particles",
     {{"sprites", Value::Pictures},
      {"count", Value::Number},
      {"rate", Value::Number},
      {"life", Value::Number},
      {"area", Value::Numbers},
      {"spread", Value::Number},
      {"speed", Value::Numbers},
      {"gravity", Value::Number},
      {"spin", Value::Number},
      {"tumble", Value::Flag},
      {"grainsize", Value::Numbers},
      {"fadein", Value::Number},
      {"fadeout", Value::Number},
      {"loop", Value::Flag},
      {"duration", Value::Number},
      {"seed", Value::Number},
      {"warm", Value::Number}}},
    {"skeleton", {{"blend", Value::Number}, {"outline", Value::Color}, {"plays", Value::Text}}},
    {"slot", {{"initial", Value::Text}}},
    {"attachment", {}},
    {"animation", {{"length", Value::Number}, {"loop", Value::Flag}}},
    {"track", kTrack},
};

// Words that the engine knows, by attribute.
const std::map<std::string, std::string> kWords = {
    {"layer", " Default game popup "},
    {"fill", " left right bottom top clockwise "},
    {"flip", " x y xy "},
    {"stretch", " x y xy "},
    {"align", " left center right "},
    {"valign", " top middle bottom "},
    {"font", " spartan lobster sans "},
    {"ease",
     " linear in-sine out-sine sine out-quad out-cubic out-quart out-quint out-back out-bounce step "},
};

// A "#" with six or eight hex digits. The size is tested first, so there is a first character to
// look at.
bool IsColor(const std::string& text) {
    return (text.size() == 7 || text.size() == 9) && text[0] == '#' &&
           text.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string::npos;
}

// Tells whether the words are numbers, not whether there are as many as the attribute needs.
bool AreNumbers(const std::string& text) {
    double number;
    for (const std::string& word : SplitWords(text))
        if (!ParseDouble(word, number)) return false;
    return !text.empty();
}

// Follows a path of names such as "arm/hand", one level of direct children per name. A name that
// isn't found gives an empty node, which ends the loop and counts as false for the caller.
xml_node FindBelow(xml_node element, const std::string& path) {
    for (size_t start = 0; element && start <= path.size();) {
        size_t end = std::min(path.find('/', start), path.size());
        element = element.find_child_by_attribute("name", path.substr(start, end - start).c_str());
        // After the last name this is one past the size, which ends the loop: for "arm/hand" the
        // start goes 0, 4, 9.
        start = end + 1;
    }
    return element;
}

}  // namespace

void LayoutChecker::Report(const xml_node& element, const std::string& what) {
    mProblems.Add(element.attribute(kAt).value(), what);
}

void LayoutChecker::Check(const xml_node& element) {
    // CheckAttribute looks the element up with at(), which throws for a missing name, so an
    // unknown one has to stop here. What is inside it isn't looked at.
    if (!kElements.count(element.name())) {
        Report(element, std::string("unknown element <") + element.name() + ">");
        return;
    }
    // kAt holds the place for Report and is no part of the layout, so it is passed over.
    for (const xml_attribute& attribute : element.attributes())
        if (std::strcmp(attribute.name(), kAt) != 0) CheckAttribute(element, attribute);
    if (element.attribute("columns")) CheckRoom(element);
    for (const xml_node& child : element.children()) {
        Check(child);
        // A track's keys depend on the animation's length and its target on the element around the
        // animation. Both are at hand here, but not when Check reaches the track itself, which
        // then tests the attributes by name alone.
        if (std::strcmp(child.name(), "animation") != 0) continue;
        for (const xml_node& track : child.children("track"))
            CheckTrack(element, child, track);
    }
}

void LayoutChecker::CheckAttribute(const xml_node& element, const xml_attribute& attribute) {
    std::string name = attribute.name(), value = attribute.value();
    // The element's own table comes first, so its meaning of a name wins over the common one.
    const Attributes& own = kElements.at(element.name());
    auto known = own.find(name);
    bool isTrack = std::strcmp(element.name(), "track") == 0;
    if (known == own.end() && !isTrack) known = kEverywhere.find(name);
    if (known == own.end() || known == kEverywhere.end()) {
        Report(element, std::string("<") + element.name() + "> has no attribute \"" + name + "\"");
        return;
    }
    double number;
    Value kind = known->second;
    bool right = true;
    if (kind == Value::Number) right = ParseDouble(value, number);
    if (kind == Value::Numbers) right = AreNumbers(value);
    if (kind == Value::Flag) right = value == "true" || value == "false";
    if (kind == Value::Color) right = IsColor(value);
    // The list goes by the attribute's name alone, so the kind has to be Text too: the fill of a
    // track is a row of keys and mustn't be compared with these words.
    auto words = kWords.find(name);
    // The spaces around the value make it match whole words: "left" is found, "lef" is not.
    if (kind == Value::Text && words != kWords.end())
        right = words->second.find(" " + value + " ") != std::string::npos;
    if (!right) Report(element, name + "=\"" + value + "\" is no value for it");
    // A missing picture gets its own message, apart from the one for a badly written value.
    if (kind == Value::Picture) CheckPicture(element, value);
    if (kind == Value::Pictures)
        for (const std::string& word : SplitWords(value))
            CheckPicture(element, word);
}

void LayoutChecker::CheckRoom(const xml_node& grid) {
    // Takes the second of two numbers, "width height". A missing attribute or a single number
    // gives 0.
    auto heightOf = [&](const char* name) {
        double width = 0, height = 0;
        std::istringstream(grid.attribute(name).value()) >> width >> height;
        return height;
    };
    const double size = heightOf("size"), spacing = heightOf("spacing");
    // The last row needs no spacing after it, so one is added to the height before dividing. With
    // a height of 320, cells of 100 and a spacing of 10 that is 330 / 110 = 3 rows, and with 4
    // columns room for 12.
    const int room =
        int((size + spacing) / (heightOf("cell") + spacing)) * grid.attribute("columns").as_int();
    const auto children = std::distance(grid.children().begin(), grid.children().end());
    // Without a height there is nothing to measure against, so such a grid is let through.
    if (size > 0 && children > room)
        Report(grid,
               "it has room for " + std::to_string(room) + " elements, not for " + std::to_string(children));
}

void LayoutChecker::CheckTrack(const xml_node& animated, const xml_node& animation, const xml_node& track) {
    std::string target = track.attribute("of").value();
    // The path starts at the element that holds the animation. A track without a target has
    // nothing to look up.
    if (!target.empty() && !FindBelow(animated, target))
        Report(track, "there is no \"" + target + "\" to move");
    // A missing length counts as 0, and then keys after the start are reported.
    double length = animation.attribute("length").as_double();
    for (const xml_attribute& attribute : track.attributes()) {
        auto known = kTrack.find(attribute.name());
        // Passes over `of`, `ease` and unknown names, which aren't rows of keys. CheckAttribute
        // has dealt with them.
        if (known == kTrack.end() || (known->second != Value::Keys && known->second != Value::PictureKeys))
            continue;
        for (const std::string& key : SplitWords(attribute.value())) {
            // A key without a colon is read as a time with an empty value.
            size_t colon = std::min(key.find(':'), key.size());
            double time = 0, number = 0;
            std::string value = colon < key.size() ? key.substr(colon + 1) : "";
            // The small extra allows for rounded times: with a length of 1, a key at 1.00005 still
            // passes.
            bool right = ParseDouble(key.substr(0, colon), time) && time >= 0 && time <= length + 1e-4;
            // Number keys need a readable value as well. For picture keys the time alone decides
            // about this message, and a wrong picture is reported by CheckPicture.
            if (known->second == Value::Keys)
                right = right && ParseDouble(value, number);
            else
                CheckPicture(track, value);
            if (!right)
                Report(track, std::string(attribute.name()) + ": \"" + key +
                                  "\" is no time:value within the length");
        }
    }
}

// An empty name passes, so an attribute or a key may name no picture at all.
void LayoutChecker::CheckPicture(const xml_node& element, const std::string& name) {
    if (!name.empty() && !mPictures.count(name)) Report(element, "there is no picture \"" + name + "\"");
}
