/*
 * Writes out the shorthand of layouts: a source tree is copied element by element into another
 * pugixml tree, with variables filled in, unwanted elements dropped, and repeats, fors and uses
 * replaced by what they stand for. LoadSource parses a text and stamps its elements with their
 * lines, Learn indexes styles and parts, and Expand recurses through ExpandOthers and
 * ExpandChildren. A Scope travels down with the variables and with what a part was given. Learn
 * has to come before an Expand that meets those names, or they are reported as unknown.
 */
#include "bundler/layout_expander.h"

#include <algorithm>
#include <cstring>

#include "bundler/names.h"

using pugi::xml_attribute;
using pugi::xml_node;

namespace {

// Counts nested elements rather than uses, and also bounds how far styles build on each other.
constexpr int kDeepest = 100;  // a part that uses itself

std::string At(const xml_node& element) {
    return element.attribute(kAt).value();
}

bool Is(const xml_node& element, const char* name) {
    return std::strcmp(element.name(), name) == 0;
}

// Overwrites an existing attribute, since pugixml would append a second one of the same name. The
// element is a handle, so the change lands in the tree.
void SetAttribute(xml_node element, const char* name, const std::string& value) {
    xml_attribute attribute = element.attribute(name);
    if (!attribute) attribute = element.append_attribute(name);
    attribute.set_value(value.c_str());
}

void NoteLines(xml_node node, const std::string& path, const std::string& text) {
    int line = 1;
    size_t counted = 0;
    // Elements come in the order of the text, so each line break is counted once.
    auto note = [&](auto& self, xml_node element) -> void {
        size_t offset = size_t(std::max<ptrdiff_t>(0, element.offset_debug()));
        line += int(std::count(text.begin() + long(counted), text.begin() + long(offset), '\n'));
        counted = offset;
        element.append_attribute(kAt) = (path + ":" + std::to_string(line)).c_str();
        for (xml_node child : element.children())
            if (child.type() == pugi::node_element) self(self, child);
    };
    for (xml_node child : node.children())
        if (child.type() == pugi::node_element) note(note, child);
}

// pos="3 4" becomes x="3" y="4", replacing an x or y already there. With any other number of words
// nothing changes.
void SplitPair(xml_node element, const char* pair) {
    std::vector<std::string> values = SplitWords(element.attribute(pair).value());
    if (values.size() != 2) return;
    SetAttribute(element, "x", values[0]);
    SetAttribute(element, "y", values[1]);
    element.remove_attribute(pair);
}

// "green", "a=b", "a!=b", "!x": empty, "false" and "0" are no.
bool IsTrue(std::string condition) {
    // Sought before the plain '=', which "a!=b" holds as well: split there, it would compare "a!"
    // with "b".
    if (size_t unequal = condition.find("!="); unequal != std::string::npos)
        return condition.substr(0, unequal) != condition.substr(unequal + 2);
    if (size_t equal = condition.find('='); equal != std::string::npos)
        return condition.substr(0, equal) == condition.substr(equal + 1);
    if (condition.starts_with('!')) return !IsTrue(condition.substr(1));
    return !condition.empty() && condition != "false" && condition != "0";
}

}  // namespace

bool LoadSource(const std::string& path, pugi::xml_document& document, Problems& problems) {
    std::string text;
    if (!ReadWholeFile(path, text)) {
        problems.Add(path, "can't be read");
        return false;
    }
    pugi::xml_parse_result result = document.load_string(text.c_str());
    if (!result) {
        auto offset = std::min<size_t>(size_t(std::max<ptrdiff_t>(0, result.offset)), text.size());
        auto line = std::count(text.begin(), text.begin() + long(offset), '\n') + 1;
        problems.Add(path + ":" + std::to_string(line), result.description());
        return false;
    }
    NoteLines(document, path, text);
    return true;
}

// How far apart the copies of a repeat stand.
struct LayoutExpander::Steps {
    // Kept apart from the distances, so that an axis the repeat doesn't mention is left alone.
    bool movesX = false, movesY = false;
    double x = 0, y = 0, dx = 0, dy = 0;

    explicit Steps(const xml_node& made) {
        movesX = made.attribute("x") || made.attribute("dx");
        movesY = made.attribute("y") || made.attribute("dy");
        ParseDouble(made.attribute("x").value(), x);
        ParseDouble(made.attribute("y").value(), y);
        ParseDouble(made.attribute("dx").value(), dx);
        ParseDouble(made.attribute("dy").value(), dy);
    }
    // Adds to where the element already stands, a missing value counting as 0, so nested repeats
    // add up their shifts.
    static void Move(xml_node element, const char* axis, double by) {
        double value = 0;
        ParseDouble(element.attribute(axis).value(), value);
        SetAttribute(element, axis, NumberText(value + by));
    }
};

// Looks at top-level elements. A name learned again replaces the earlier one. The maps hold
// handles into the source, not copies.
void LayoutExpander::Learn(const pugi::xml_document& source) {
    for (const xml_node& element : source.children()) {
        bool style = Is(element, "style");
        if (!style && !Is(element, "part")) continue;
        std::string name = element.attribute("name").value();
        if (name.empty()) mProblems.Add(At(element), std::string("a ") + element.name() + " needs a name");
        (style ? mStyles : mParts)[name] = element;
    }
}

void LayoutExpander::Expand(const xml_node& element, xml_node into, const Variables& variables) {
    Scope scope;
    scope.variables = variables;
    Expand(element, into, scope);
}

// The copy is made first and judged after, because `if` may hold variables that CopyAttributes
// fills in. An element that stands for others is copied too: its filled copy serves as their
// arguments, and stays in `into` until they are placed behind it.
void LayoutExpander::Expand(const xml_node& element, xml_node into, const Scope& scope,
                            const xml_node& overrides) {
    if (element.type() != pugi::node_element) {
        if (mKind == Kind::Plain) into.append_copy(element);
        return;
    }
    if (mDepth > kDeepest) {
        mProblems.Add(At(element), "nested too deeply: a part uses itself");
        return;
    }
    ++mDepth;
    xml_node made = CopyAttributes(element, into, scope, overrides);
    xml_attribute condition = made.attribute("if");
    bool isWanted = !condition || IsTrue(condition.value());
    // Taken off before ExpandOthers reads the copy: a repeat would take it for a range, and a use
    // would pass it on to its part.
    made.remove_attribute("if");
    if (!isWanted || ExpandOthers(element, made, into, scope)) {
        into.remove_child(made);
    } else {
        FinishAttributes(made);
        ExpandChildren(element, made, scope);
    }
    --mDepth;
}

bool LayoutExpander::ExpandOthers(const xml_node& element, const xml_node& made, xml_node into,
                                  const Scope& scope) {
    const bool hasParts = mKind != Kind::Plain;
    if (Is(element, "repeat")) {
        ExpandRepeat(element, made, into, scope);
    } else if (Is(element, "for")) {
        ExpandFor(element, made, into, scope);
    } else if (hasParts && Is(element, "use")) {
        ExpandUse(element, made, into, scope);
    } else if (hasParts && Is(element, "children")) {
        // What was put inside the use is worked out with the variables around the use, not the
        // part's. That scope also knows the children given one use further out, so a part can hand
        // them on to a part inside it.
        if (scope.givenScope) ExpandChildren(scope.givenChildren, into, *scope.givenScope);
        if (scope.childrenPlaced) *scope.childrenPlaced = true;
    } else {
        return false;
    }
    return true;
}

// The split comes last because a style may bring a `pos`.
void LayoutExpander::FinishAttributes(xml_node element) {
    if (mKind == Kind::Plain) return;
    std::string styles = element.attribute("style").value();
    element.remove_attribute("style");
    ApplyStyles(element, styles);
    SplitPair(element, "pos");
}

void LayoutExpander::ExpandChildren(const xml_node& element, xml_node into, const Scope& scope) {
    for (const xml_node& child : element.children())
        Expand(child, into, scope);
}

// Overrides are set last and win. They aren't filled again, as ExpandUse took them from a copy
// already filled.
xml_node LayoutExpander::CopyAttributes(const xml_node& element, xml_node into, const Scope& scope,
                                        const xml_node& overrides) {
    xml_node made = into.append_child(element.name());
    // What is wrong inside a part is mostly what it was given.
    const std::string place = scope.usedAt.empty() ? At(element) : scope.usedAt + " (" + At(element) + ")";
    for (const xml_attribute& attribute : element.attributes()) {
        std::string value = attribute.value(), problem;
        if (!scope.variables.Fill(value, problem)) mProblems.Add(place, problem);
        SetAttribute(made, attribute.name(), value);
    }
    // Replaces the place copied from the source, so that At on the copy also names the use, as in
    // "lobby.xml:12 (parts.xml:40)".
    if (!place.empty()) SetAttribute(made, kAt, place);
    for (const xml_attribute& attribute : overrides.attributes()) {
        std::string name = attribute.name(), value = attribute.value();
        // Put behind the part's own styles, because ApplyStyles lets the last name win: "button"
        // and "big" give "button big", and where both set a color, big's is taken.
        if (name == "style") value = std::string(made.attribute("style").value()) + " " + value;
        // The part's own pair is split first, or FinishAttributes would later split it over the
        // override. With pos="10 20" and an override x="5" the element ends at x 5, y 20.
        if (name == "x" || name == "y") SplitPair(made, "pos");
        SetAttribute(made, attribute.name(), value);
    }
    return made;
}

// Fills in just what is still missing, strongest source first: the element's own attributes, the
// last named style, the styles that one builds on, then the names before it. A style's values are
// copied with no variables filled in.
void LayoutExpander::ApplyStyles(xml_node element, const std::string& names, int depth) {
    std::vector<std::string> words = SplitWords(names);
    for (auto name = words.rbegin(); name != words.rend(); ++name) {
        auto style = mStyles.find(*name);
        if (style == mStyles.end() || depth > kDeepest) {
            mProblems.Add(At(element), "unknown style \"" + *name + "\"");
            continue;
        }
        for (const xml_attribute& attribute : style->second.attributes()) {
            std::string known = attribute.name();
            if (known == "name" || known == "style" || known == kAt || element.attribute(attribute.name()))
                continue;
            SetAttribute(element, attribute.name(), attribute.value());
        }
        ApplyStyles(element, style->second.attribute("style").value(), depth + 1);
    }
}

// Attributes besides the place and the steps are variables with inclusive ranges. The children are
// expanded anew for every combination: col="1..3" row="1..2" dx="40" dy="30" makes six copies, row
// changing fastest, and the one for 3 and 2 is moved by 80 and 30.
void LayoutExpander::ExpandRepeat(const xml_node& element, const xml_node& made, xml_node into,
                                  const Scope& scope) {
    struct Range {
        std::string name;
        int from, to;
    };
    std::vector<Range> ranges;
    for (const xml_attribute& attribute : made.attributes()) {
        std::string value = attribute.value(), name = attribute.name();
        size_t dots = value.find("..");
        if (name == kAt || name == "x" || name == "y" || name == "dx" || name == "dy") continue;
        double from = 0, to = 0;
        if (dots == std::string::npos || !ParseDouble(value.substr(0, dots), from) ||
            !ParseDouble(value.substr(dots + 2), to)) {
            mProblems.Add(At(made), "a repeat's \"" + name + "\" is written like 1..5");
            return;
        }
        ranges.push_back({name, int(from), int(to)});
    }
    Steps steps(made);
    Scope inner = scope;
    auto loop = [&](auto& self, size_t depth, int first, int second) -> void {
        if (depth == ranges.size()) {
            // A lone range moves along both axes, so dx and dy together give a diagonal. With
            // more, the first moves x, the second y, and a third nothing.
            ExpandStep(element, into, inner, steps, first, ranges.size() > 1 ? second : first);
            return;
        }
        for (int value = ranges[depth].from; value <= ranges[depth].to; ++value) {
            inner.variables.Set(ranges[depth].name, std::to_string(value));
            // Counted from the range's start: 5..7 steps by 0, 1 and 2.
            int step = value - ranges[depth].from;
            self(self, depth + 1, depth == 0 ? step : first, depth == 1 ? step : second);
        }
    };
    loop(loop, 0, 0, 0);
}

// With each="red green" and dx="50", green comes with n 1 and is moved by 50.
void LayoutExpander::ExpandFor(const xml_node& element, const xml_node& made, xml_node into,
                               const Scope& scope) {
    std::string name = made.attribute("name").value();
    if (name.empty()) mProblems.Add(At(made), "a for needs the name of its word");
    Steps steps(made);
    Scope inner = scope;
    int number = 0;
    for (std::string& word : SplitWords(made.attribute("each").value())) {
        inner.variables.Set(name, word);
        inner.variables.Set("n", std::to_string(number));
        ExpandStep(element, into, inner, steps, number, number);
        ++number;
    }
}

void LayoutExpander::ExpandStep(const xml_node& element, xml_node into, const Scope& scope,
                                const Steps& steps, int first, int second) {
    // Not null even in an otherwise empty parent: the copy of the repeat or for is still in
    // `into`, as Expand removes it afterwards. Without it the first step would find no siblings to
    // move.
    xml_node last = into.last_child();
    ExpandChildren(element, into, scope);
    // Moved after expanding, when styles and `pos` have become x and y.
    for (xml_node added = last.next_sibling(); added; added = added.next_sibling()) {
        if (steps.movesX) Steps::Move(added, "x", steps.x + steps.dx * first);
        if (steps.movesY) Steps::Move(added, "y", steps.y + steps.dy * second);
    }
}

// `inner` starts with fresh variables that SplitWishes sets, so a part doesn't see those around
// the use.
void LayoutExpander::ExpandUse(const xml_node& element, const xml_node& made, xml_node into,
                               const Scope& scope) {
    auto found = mParts.find(made.attribute("part").value());
    if (found == mParts.end()) {
        mProblems.Add(At(made), std::string("unknown part \"") + made.attribute("part").value() + "\"");
        return;
    }
    const xml_node& part = found->second;
    bool placed = false;
    Scope inner;
    inner.givenChildren = element;
    inner.givenScope = &scope;
    // Inside nested parts the outermost use is kept, so that a report points to the layout.
    inner.usedAt = scope.usedAt.empty() ? At(element) : scope.usedAt;
    inner.childrenPlaced = &placed;

    // Owns the overrides, so it has to outlive the loop below.
    pugi::xml_document rest;
    xml_node overrides = rest.append_child("rest");
    SplitWishes(part, made, inner.variables, overrides);

    xml_node before = into.last_child();
    bool outermost = true;
    for (const xml_node& child : part.children()) {
        Expand(child, into, inner, outermost ? overrides : xml_node());
        outermost = false;
    }
    // When no `children` element took them, the use's children go into the first element that the
    // part made. If it made none, they are dropped.
    if (!placed && before.next_sibling()) ExpandChildren(element, before.next_sibling(), scope);
}

// What the part names goes into it, the rest to its outermost element.
void LayoutExpander::SplitWishes(const xml_node& part, const xml_node& made, Variables& variables,
                                 xml_node overrides) {
    // The part's attributes are its parameters, their values the defaults. A default is filled
    // from those set before it, so their order matters; a given value was filled when the use was
    // copied.
    for (const xml_attribute& wish : part.attributes()) {
        std::string name = wish.name(), problem;
        if (name == "name" || name == kAt) continue;
        xml_attribute given = made.attribute(wish.name());
        std::string value = given ? given.value() : wish.value();
        if (!given && !variables.Fill(value, problem)) mProblems.Add(At(part), problem);
        variables.Set(name, value);
    }
    for (const xml_attribute& attribute : made.attributes()) {
        std::string name = attribute.name();
        // A part's `name` is what Learn files it under, so a `name` on the use goes to the
        // element.
        bool isTaken = name != "name" && part.attribute(attribute.name());
        if (name != "part" && name != kAt && !isTaken)
            SetAttribute(overrides, attribute.name(), attribute.value());
    }
    SplitPair(overrides, "pos");
}

// At gives an empty string for these elements from here on, so whatever reports by place must run
// before.
void StripPlaces(xml_node node) {
    node.remove_attribute(kAt);
    node.remove_attribute("spot");  // it is for the floor's table
    for (xml_node child : node.children())
        StripPlaces(child);
}
