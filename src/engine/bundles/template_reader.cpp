/*
 * Reads a layout's XML elements into a tree of template nodes. Each node holds its place and a
 * list of fittings, closures that own the parsed values and run later, whenever a copy is made.
 * Layer, order and depth pass down by value, so an element affects its descendants and not its
 * siblings. Fittings run in the order they are added here, which decides what a mask covers.
 * Pictures are looked up while reading, and names not found collect in mMissing.
 */
#include "engine/bundles/template_reader.h"

#include <algorithm>
#include <optional>
#include <pugixml.hpp>

#include "engine/bundles/layout_values.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/draw/particles.h"
#include "engine/motion/animation.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/skeleton_slot.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"

using pugi::xml_node;
using std::string_view;

namespace {

constexpr int kDeepest = 60;  // a tree from outside can't exhaust the stack
constexpr int kMostParticles = 2000;

bool IsNamed(const xml_node& element, std::initializer_list<string_view> names) {
    return std::find(names.begin(), names.end(), element.name()) != names.end();
}

// Colour, light, layer and pointer: what every drawable has.
struct Look {
    Color color;
    SortingLayer layer;
    int order;
    bool glow;
    std::optional<bool> pointer;  // when not said, whoever has a listener catches it

    // The mask is taken from the build and not stored, since each copy has its own mask object.
    // Where `pointer` is not given, the drawable keeps its own setting.
    void Apply(Drawable* drawable, const TemplateBuild& build) const {
        drawable->SetColor(color);
        drawable->SetSorting(layer, order);
        drawable->SetGlow(glow);
        if (pointer) drawable->SetCatchesPointer(*pointer);
        if (build.mask) drawable->SetMask(build.mask);
    }
};

// A separate `alpha` replaces the one in the colour: "#ffffff80" with alpha 1 ends with a = 1. Its
// range is not limited to 0..1 here.
Color ColorOf(const xml_node& element) {
    Color color = ParseColor(element.attribute("color").value());
    if (element.attribute("alpha")) color.a = NumberOf(element, "alpha", 1);
    return color;
}

Look LookOf(const xml_node& element, SortingLayer layer, int order) {
    Look look{ColorOf(element), layer, order, FlagOf(element, "glow"), {}};
    if (element.attribute("pointer")) look.pointer = FlagOf(element, "pointer");
    return look;
}

// Missing attributes fall back to defaults. Later steps may change the result: ReadImage fills in
// the picture's size and pivot, ReadParticles clears the angle.
void ReadPlace(const xml_node& element, TemplateNode& node) {
    node.name = element.attribute("name").value();
    node.position = {NumberOf(element, "x"), NumberOf(element, "y"), NumberOf(element, "z")};
    node.rotation = {NumberOf(element, "turnx"), NumberOf(element, "turny"), NumberOf(element, "angle")};
    node.scale = PairOf(element, "scale", {1, 1});
    node.size = PairOf(element, "size");
    node.pivot = PairOf(element, "pivot", {0.5f, 0.5f});
    node.anchor = PairOf(element, "anchor", {0.5f, 0.5f});
    string_view stretch = element.attribute("stretch").value();
    node.stretchX = stretch.find('x') != string_view::npos;
    node.stretchY = stretch.find('y') != string_view::npos;
    node.active = FlagOf(element, "active", true);
}

FillMode FillModeOf(const xml_node& element) {
    string_view fill = element.attribute("fill").value();
    if (fill == "left") return FillMode::FromLeft;
    if (fill == "right") return FillMode::FromRight;
    if (fill == "bottom") return FillMode::FromBottom;
    if (fill == "top") return FillMode::FromTop;
    if (fill == "clockwise") return FillMode::Clockwise;
    return FillMode::None;
}

TextStyle TextStyleOf(const xml_node& element) {
    TextStyle style;
    if (element.attribute("font")) style.font = element.attribute("font").value();
    style.size = std::clamp(NumberOf(element, "fontsize", style.size), 1.0f, 400.0f);
    string_view align = element.attribute("align").value(), vertical = element.attribute("valign").value();
    if (align == "left") style.align = Align::Left;
    if (align == "right") style.align = Align::Right;
    if (vertical == "top") style.vertical = VerticalAlign::Top;
    if (vertical == "bottom") style.vertical = VerticalAlign::Bottom;
    // `outline` is a colour and an optional width: "#000000 3" gives black at 3, "#000000" alone
    // gives width 2. Without the attribute the style's own outline stays.
    if (auto outline = Words(element.attribute("outline").value()); !outline.empty()) {
        style.outline = ParseColor(outline[0]);
        style.outlineWidth = outline.size() > 1 ? std::clamp(ParseNumber(outline[1]), 0.0f, 20.0f) : 2;
    }
    style.gradient = bool(element.attribute("lower"));
    style.lower = ParseColor(element.attribute("lower").value());
    style.tags = FlagOf(element, "tags", true);
    style.wrap = FlagOf(element, "wrap");
    style.shrink = FlagOf(element, "shrink");
    style.lineSpacing = NumberOf(element, "linespacing", 1);
    return style;
}

LayoutStyle LayoutStyleOf(const xml_node& element) {
    LayoutStyle style;
    string_view kind = element.attribute("kind").value();
    if (kind == "horizontal") style.kind = LayoutKind::Horizontal;
    if (kind == "grid") style.kind = LayoutKind::Grid;
    style.spacing = PairOf(element, "spacing");
    // One number counts for all four entries: "8" gives 8 8 8 8. With two or three, ReadFloats
    // leaves the remaining entries at the style's defaults.
    if (ReadFloats(element.attribute("padding").value(), style.padding, 4) == 1)
        std::fill(style.padding + 1, style.padding + 4, style.padding[0]);
    style.align = PairOf(element, "childalign", {0.5f, 0.5f});
    style.cell = PairOf(element, "cell");
    style.columns = std::max(0, WholeOf(element, "columns"));
    style.fitSize = FlagOf(element, "fit");
    return style;
}

// Finds the nearest ancestor of that name, or failing that the direct parent, which may be null.
// It runs while a copy is made, so the search can go above the template's root into the objects
// the copy is placed under.
Object* ParentNamed(Object& object, const std::string& name) {
    for (Object* parent = object.Parent(); parent; parent = parent->Parent())
        if (parent->Name() == name) return parent;
    return object.Parent();
}

void AddSlider(const xml_node& element, TemplateNode& node) {
    bool vertical = FlagOf(element, "vertical");
    node.fittings.push_back([vertical](Object& object, TemplateBuild&) { object.Add<Slider>(vertical); });
}

void AddToggle(const xml_node& element, TemplateNode& node) {
    bool on = FlagOf(element, "on"), enabled = FlagOf(element, "enabled", true);
    std::string group = element.attribute("group").value();
    node.fittings.push_back([=](Object& object, TemplateBuild&) {
        Toggle* toggle = object.Add<Toggle>(on);
        toggle->SetInteractable(enabled);
        if (!group.empty()) toggle->SetGroup(ParentNamed(object, group));
    });
}

void AddInput(const xml_node& element, TemplateNode& node) {
    int limit = WholeOf(element, "limit");
    bool multiline = FlagOf(element, "multiline");
    node.fittings.push_back([=](Object& object, TemplateBuild&) {
        InputField* field = object.Add<InputField>();
        field->SetLimit(limit);
        field->SetMultiline(multiline);
    });
}

void AddScroll(const xml_node& element, TemplateNode& node) {
    // Vertical is the default; horizontal="true" alone turns it off, and scrolling both ways needs
    // both attributes.
    bool horizontal = FlagOf(element, "horizontal"), vertical = FlagOf(element, "vertical", !horizontal);
    node.fittings.push_back([=](Object& object, TemplateBuild& build) {
        object.Add<ScrollView>(horizontal, vertical);
        // Set after the element's own image was added, so the mask is given to the children and
        // not to that image.
        build.mask = object.Add<Mask>(true);
    });
    std::string bar = element.attribute("bar").value();
    if (bar.empty()) return;
    // Late because the bar is searched under this object's parent and may be a sibling made after
    // it. A name not found leaves the view as it is.
    node.lateFittings.push_back([bar](Object& object, TemplateBuild&) {
        Object* found = object.Parent() ? object.Parent()->Find(bar) : nullptr;
        if (found) object.Get<ScrollView>()->SetScrollBar(found->Get<ScrollBar>());
    });
}

struct TrackName {
    string_view name;
    TrackKind kind;
    bool relative;  // counts from the layout's value
};
// ReadTracks checks every row, so the two rows for "scale" turn one attribute into a track for
// each axis.
constexpr TrackName kTracks[] = {
    {"x", TrackKind::X, true},
    {"y", TrackKind::Y, true},
    {"z", TrackKind::Z, true},
    {"angle", TrackKind::Angle, true},
    {"turnx", TrackKind::TurnX, true},
    {"turny", TrackKind::TurnY, true},
    {"scale", TrackKind::ScaleX, false},
    {"scale", TrackKind::ScaleY, false},
    {"scalex", TrackKind::ScaleX, false},
    {"scaley", TrackKind::ScaleY, false},
    {"alpha", TrackKind::Alpha, false},
    {"red", TrackKind::Red, false},
    {"green", TrackKind::Green, false},
    {"blue", TrackKind::Blue, false},
    {"fill", TrackKind::Fill, false},
    {"shown", TrackKind::Shown, false},
    {"order", TrackKind::Order, false},
    {"sprite", TrackKind::Picture, false},
};

// A value holds until the next key: each key is preceded by the old value at the same moment.
void HoldBetweenKeys(std::vector<AnimationKey>& keys) {
    // Keys (0, 1) and (2, 5) become (0, 1), (2, 1), (2, 5): the value stays 1 up to time 2 and
    // then jumps. The old value must come before the new one at the same time.
    std::vector<AnimationKey> held;
    for (const AnimationKey& key : keys) {
        if (!held.empty()) held.push_back({key.time, held.back().value});
        held.push_back(key);
    }
    keys = std::move(held);
}

}  // namespace

std::shared_ptr<const TemplateNode> TemplateReader::Read(const xml_node& element) {
    return std::make_shared<TemplateNode>(ReadNode(element, {}));
}

// `above` is this call's own copy, changed here and handed to the children, so a layer or order
// set on this element stays within its branch.
TemplateNode TemplateReader::ReadNode(const xml_node& element, Above above) {
    TemplateNode node;
    ReadPlace(element, node);
    if (auto layer = element.attribute("layer")) above.layer = SortingLayerFromName(layer.value());
    // A canvas's `order` goes to its Canvas component in ReadControl; what lies inside keeps the
    // inherited order instead.
    bool ownOrder = !IsNamed(element, {"canvas"});
    if (ownOrder) above.order = WholeOf(element, "order", above.order);

    // The drawable's fitting must precede the control's: a mask or scroll sets build.mask only
    // afterwards, so its own image gets the mask from above and not its own.
    ReadShown(element, above, node);
    ReadControl(element, node);
    if (FlagOf(element, "grouped") || IsNamed(element, {"skeleton"}))
        node.fittings.push_back(
            [above](Object& object, TemplateBuild&) { object.Add<SortingGroup>(above.layer, above.order); });
    ReadAnimations(element, node);

    // The count is 1 at the root, so the 61st level is kept but without children. Copying a
    // template recurses through the same tree and is bounded with it.
    if (++above.depth > kDeepest) return node;
    for (const xml_node& child : element.children())
        if (!IsNamed(child, {"animation", "attachment"})) node.children.push_back(ReadNode(child, above));
    return node;
}

// Gives an element at most one drawable. Besides the listed names, other elements with a `sprite`
// attribute get an image too, for example a mask; text and particles are tested first and ignore
// it.
void TemplateReader::ReadShown(const xml_node& element, const Above& above, TemplateNode& node) {
    if (IsNamed(element, {"text"})) {
        node.fittings.push_back(
            [text = std::string(element.attribute("text").value()), style = TextStyleOf(element),
             look = LookOf(element, above.layer, above.order)](Object& object, TemplateBuild& build) {
                Text* shown = object.Add<Text>(style);
                look.Apply(shown, build);
                shown->SetText(text);
            });
    } else if (IsNamed(element, {"particles"})) {
        ReadParticles(element, above, node);
    } else if (IsNamed(element,
                       {"sprite", "button", "toggle", "input", "slider", "scrollbar", "scroll", "slot"}) ||
               element.attribute("sprite")) {
        ReadImage(element, above, node);
    }
}

void TemplateReader::ReadImage(const xml_node& element, const Above& above, TemplateNode& node) {
    PictureRef picture = FindPicture(element.attribute("sprite").value());
    // The picture sets the size only if the layout gives neither size nor stretch, and the pivot
    // only if that is missing too. With an explicit size the pivot stays as ReadPlace read it.
    if (picture && !element.attribute("size") && !element.attribute("stretch")) {
        node.size = picture->size;
        if (!element.attribute("pivot")) node.pivot = picture->pivot;
    }
    string_view flip = element.attribute("flip").value();
    bool plain = IsNamed(element, {"sprite"}) && !element.attribute("sprite");  // a rectangle of its colour
    node.fittings.push_back(
        [picture, plain, look = LookOf(element, above.layer, above.order), mode = FillModeOf(element),
         amount = NumberOf(element, "amount", 1), flipX = flip.find('x') != string_view::npos,
         flipY = flip.find('y') != string_view::npos](Object& object, TemplateBuild& build) {
            Image* image = plain ? object.Add<Image>() : object.Add<Image>(picture);
            look.Apply(image, build);
            image->SetFillMode(mode);
            image->SetFillAmount(amount);
            image->SetFlip(flipX, flipY);
        });
}

void TemplateReader::ReadParticles(const xml_node& element, const Above& above, TemplateNode& node) {
    ParticleStyle style;
    // Names that can't be found are dropped, so the list may be shorter than the attribute, or
    // empty.
    for (string_view name : Words(element.attribute("sprites").value()))
        if (PictureRef picture = FindPicture(name)) style.pictures.push_back(std::move(picture));
    style.count = std::clamp(WholeOf(element, "count", style.count), 0, kMostParticles);
    style.rate = NumberOf(element, "rate", style.rate);
    style.life = NumberOf(element, "life", style.life);
    style.area = PairOf(element, "area");
    // ReadPlace has already read `angle` as the object's turn, which has to be undone or the whole
    // object would be rotated as well.
    style.angle = NumberOf(element, "angle", style.angle);
    node.rotation.z = 0;  // their angle is where they fly to
    style.spread = NumberOf(element, "spread", style.spread);
    // Starts from the defaults, as ReadFloats writes only what is there: "300" changes the speed
    // alone, "300 50" the spread too.
    float speed[2] = {style.speed, style.speedSpread};
    ReadFloats(element.attribute("speed").value(), speed, 2);
    style.speed = speed[0];
    style.speedSpread = speed[1];
    style.gravity = NumberOf(element, "gravity", style.gravity);
    style.spin = NumberOf(element, "spin", style.spin);
    style.tumble = FlagOf(element, "tumble");
    Vec2 size = PairOf(element, "grainsize", {1, 1});
    style.size = size.x;
    style.sizeEnd = size.y;
    style.fadeIn = NumberOf(element, "fadein", style.fadeIn);
    style.fadeOut = NumberOf(element, "fadeout", style.fadeOut);
    style.duration = NumberOf(element, "duration");
    // Without a positive duration the default is to loop; an explicit `loop` wins over that.
    style.loop = FlagOf(element, "loop", style.duration <= 0);
    style.warm = std::clamp(NumberOf(element, "warm"), 0.0f, 10.0f);
    style.seed = unsigned(WholeOf(element, "seed", 1));
    node.fittings.push_back(
        [style, look = LookOf(element, above.layer, above.order)](Object& object, TemplateBuild& build) {
            look.Apply(object.Add<Particles>(style), build);
        });
}

void TemplateReader::ReadControl(const xml_node& element, TemplateNode& node) {
    if (element.attribute("groupalpha"))
        node.fittings.push_back([alpha = NumberOf(element, "groupalpha", 1)](Object& object, TemplateBuild&) {
            object.Add<CanvasGroup>(alpha);
        });
    // Either attribute is enough for a LayoutElement; without `preferred` the size passed is (-1,
    // -1).
    if (element.attribute("preferred") || FlagOf(element, "ignorelayout"))
        node.fittings.push_back(
            [size = PairOf(element, "preferred", {-1, -1}), ignore = FlagOf(element, "ignorelayout")](
                Object& object, TemplateBuild&) { object.Add<LayoutElement>(size, ignore); });

    if (IsNamed(element, {"button"})) {
        node.fittings.push_back([enabled = FlagOf(element, "enabled", true)](Object& object, TemplateBuild&) {
            object.Add<Button>()->SetInteractable(enabled);
        });
    } else if (IsNamed(element, {"toggle"})) {
        AddToggle(element, node);
    } else if (IsNamed(element, {"input"})) {
        AddInput(element, node);
    } else if (IsNamed(element, {"slider", "scrollbar"})) {
        AddSlider(element, node);
    } else if (IsNamed(element, {"scroll"})) {
        AddScroll(element, node);
    } else if (IsNamed(element, {"mask"})) {
        // build.mask holds one mask at a time, so drawables inside nested masks are given the
        // innermost one.
        node.fittings.push_back([all = FlagOf(element, "all")](Object& object, TemplateBuild& build) {
            build.mask = object.Add<Mask>(all);
        });
    } else if (IsNamed(element, {"layout"})) {
        node.fittings.push_back([style = LayoutStyleOf(element)](Object& object, TemplateBuild&) {
            object.Add<LayoutGroup>(style);
        });
    } else if (IsNamed(element, {"canvas"})) {
        node.fittings.push_back([order = WholeOf(element, "order"), match = NumberOf(element, "match", -1)](
                                    Object& object, TemplateBuild&) {
            Canvas* canvas = object.Add<Canvas>(order);
            if (match >= 0) canvas->SetMatch(match);
        });
    } else if (IsNamed(element, {"slot"})) {
        ReadSlot(element, node);
    }
}

void TemplateReader::ReadSlot(const xml_node& element, TemplateNode& node) {
    std::vector<SkeletonAttachment> attachments;
    // An attachment whose picture can't be found stays in the list with a null picture, so its
    // name is kept.
    for (const xml_node& child : element.children("attachment"))
        attachments.push_back({child.attribute("name").value(),
                               FindPicture(child.attribute("sprite").value()),
                               {NumberOf(child, "x"), NumberOf(child, "y")},
                               NumberOf(child, "angle"),
                               PairOf(child, "scale", {1, 1}),
                               ColorOf(child)});
    node.fittings.push_back(
        [attachments, initial = std::string(element.attribute("initial").value())](
            Object& object, TemplateBuild&) { object.Add<SkeletonSlot>(attachments, initial); });
}

// Only a skeleton, or an element with states="true", gets clips; elsewhere animation children are
// skipped. The clips are held by shared pointer, so all copies are given the same set.
void TemplateReader::ReadAnimations(const xml_node& element, TemplateNode& node) {
    bool figure = IsNamed(element, {"skeleton"});
    if (!figure && !FlagOf(element, "states")) return;
    auto clips = std::make_shared<AnimationSet>();
    for (const xml_node& child : element.children("animation"))
        clips->push_back(ReadAnimation(child));
    if (!figure) {
        node.fittings.push_back([clips](Object& object, TemplateBuild&) { object.Add<Animator>(clips); });
        return;
    }
    // Transparent black as the fallback makes a missing or malformed outline fail the alpha test
    // below, so no outline is set.
    Color outline = ParseColor(element.attribute("outline").value(), {0, 0, 0, 0});
    node.fittings.push_back([clips, blend = NumberOf(element, "blend")](Object& object, TemplateBuild&) {
        object.Add<Skeleton>(clips, blend);
    });
    // `loop` is worked out now, from the first animation of that name, and is false if there is
    // none. Playing waits until the whole copy stands, when the skeleton's children exist.
    if (std::string plays = element.attribute("plays").value(); !plays.empty())
        node.lateFittings.push_back(
            [plays, loop = element.find_child_by_attribute("animation", "name", plays.c_str())
                               .attribute("loop")
                               .as_bool()](Object& object, TemplateBuild&) {
                object.Get<Skeleton>()->Play(plays, loop);
            });
    if (outline.a > 0)
        node.lateFittings.push_back(
            [outline](Object& object, TemplateBuild&) { object.Get<Skeleton>()->SetOutline(outline); });
}

AnimationClip TemplateReader::ReadAnimation(const xml_node& element) {
    AnimationClip clip;
    clip.name = element.attribute("name").value();
    clip.length = std::max(0.0f, NumberOf(element, "length"));
    clip.loop = FlagOf(element, "loop");
    for (const xml_node& track : element.children("track"))
        ReadTracks(track, clip.length, clip);
    return clip;
}

// One track element can carry several attributes; each known one gives tracks of its own with the
// same target and ease.
void TemplateReader::ReadTracks(const xml_node& element, float length, AnimationClip& clip) {
    string_view ease = element.attribute("ease").value();
    for (const TrackName& known : kTracks) {
        auto attribute = element.attribute(std::string(known.name).c_str());
        if (!attribute) continue;
        AnimationTrack track;
        track.target = element.attribute("of").value();
        track.kind = known.kind;
        track.relative = known.relative;
        track.ease = ParseEase(ease);
        for (string_view key : Words(attribute.value())) {
            // A key is "time:value", cut at the first colon. Without a colon the value is empty,
            // which reads as 0 or as no picture.
            size_t colon = std::min(key.find(':'), key.size());
            string_view value = colon < key.size() ? key.substr(colon + 1) : string_view();
            // Times are kept within the clip and never go back: with length 1, "0.8:1 0.5:2 3:4"
            // gets the times 0.8, 0.8 and 1.
            float time = std::clamp(ParseNumber(key.substr(0, colon)), 0.0f, std::max(length, 0.0f));
            if (!track.keys.empty()) time = std::max(time, track.keys.back().time);
            if (known.kind == TrackKind::Picture) {
                // The key's number is an index into `pictures` and `resolved`, which grow
                // together: "0:a 0.5:b" gives keys (0, 0) and (0.5, 1). A missing picture keeps
                // its place as null.
                track.keys.push_back({time, float(track.pictures.size())});
                track.pictures.emplace_back(value);
                track.resolved.push_back(FindPicture(value));
            } else {
                track.keys.push_back({time, ParseNumber(value)});
            }
        }
        if (track.keys.empty()) continue;
        // ParseEase doesn't know "step" and gives Linear; between the doubled keys that runs flat.
        if (ease == "step") HoldBetweenKeys(track.keys);
        clip.tracks.push_back(std::move(track));
    }
}

// An empty name gives null and is not noted as missing. An unknown one is noted each time it is
// asked for, so mMissing can hold duplicates.
PictureRef TemplateReader::FindPicture(string_view name) {
    if (name.empty()) return nullptr;
    PictureRef picture = mPictures(name);
    if (!picture) mMissing.emplace_back(name);
    return picture;
}
