/*
 * Finds objects by the end of their path and reads what they show. Collect walks the tree down
 * from the world's top and asks IsAt about each object; FindShown and WhyNotFound both build on
 * that list, one giving the object when it is the only match, the other the sentence for when it
 * is not. The remaining functions work on an object already found or on plain text.
 */
#include "sight.h"

#include <algorithm>
#include <cctype>

#include "engine/draw/renderer.h"
#include "engine/text/text.h"
#include "engine/world.h"

namespace {

// Whether `path` is the end of the object's own one. Asked of every object in every frame of a "wait".
bool IsAt(const Object* object, std::string_view path) {
    // Eats the path from its end while climbing: for "Shop/Buy" the object must be "Buy" and its
    // parent "Shop".
    for (; object; object = object->Parent()) {
        if (!path.ends_with(object->Name())) return false;
        path.remove_suffix(object->Name().size());
        if (path.empty()) return true;
        // The name was only the tail of a longer one, as "Buy" is of "BigBuy".
        if (path.back() != '/') return false;
        path.remove_suffix(1);
    }
    return false;
}

void Collect(Object* object, const std::string& path, bool hiddenToo, std::vector<Object*>& found) {
    // Returning here leaves out everything below the object as well.
    if (object->IsDestroyed() || (!hiddenToo && !object->IsActive())) return;
    if (IsAt(object, path)) found.push_back(object);
    for (Object* child : object->Children())
        Collect(child, path, hiddenToo, found);
}

bool IsDigit(char c) {
    return std::isdigit(static_cast<unsigned char>(c));
}

// Whether one number stands on both sides of the gap before this place.
bool CutsNumber(std::string_view text, size_t gap) {
    // Places outside the text read as a blank, also gap - 1 at gap 0, which wraps to a huge
    // number.
    auto at = [&](size_t place) { return place < text.size() ? text[place] : ' '; };
    auto isMark = [](char c) { return c == ',' || c == '.'; };
    const char before = at(gap - 1), after = at(gap);
    // The gap behind a mark: "000" in "10,000" is cut, as digits stand on both sides of the comma.
    if (isMark(before)) return IsDigit(at(gap - 2)) && IsDigit(after);
    if (!IsDigit(before)) return false;
    const bool isUnit = after == 'K' || after == 'M' || after == 'B';
    // Behind "10", a comma cuts only if a digit follows it: "10,000" does, "10, then" does not.
    return IsDigit(after) || isUnit || (isMark(after) && IsDigit(at(gap + 1)));
}

}  // namespace

std::vector<Object*> FindAll(const std::string& path, bool hiddenToo) {
    std::vector<Object*> found;
    Collect(World::Get().Top(), path, hiddenToo, found);
    return found;
}

Object* FindShown(const std::string& path) {
    const std::vector<Object*> found = FindAll(path);
    return found.size() == 1 ? found[0] : nullptr;
}

// Only for a path that FindShown has turned down, since a single match would be called not unique.
std::string WhyNotFound(const std::string& path) {
    const std::vector<Object*> found = FindAll(path);
    if (found.empty()) return path + " is not shown.";
    std::string all = path + " is not unique:";
    for (Object* object : found)
        all += "\n    " + PathOf(object);
    return all;
}

std::string PathOf(const Object* object) {
    std::string path = object->Name();
    // Stops below the topmost object, whose name is left out.
    for (object = object->Parent(); object && object->Parent(); object = object->Parent())
        path = object->Name() + "/" + path;
    return path;
}

Vec2 CentreOf(const Object* object) {
    Rect rect = object->LocalRect();
    return object->World().Apply({rect.x + rect.w / 2, rect.y + rect.h / 2});
}

bool IsInFront(const Object* object) {
    // Climbs from what was hit, so a label inside a button counts as the button, while something
    // lying over it from another branch does not.
    for (Object* hit = Renderer::Get().ElementAt(CentreOf(object)); hit; hit = hit->Parent())
        if (hit == object) return true;
    return false;
}

std::string TextOf(const Object* object) {
    std::string all;
    object->ForEach<Text>([&](Text& text) {
        if (text.Owner()->IsShown()) all += (all.empty() ? "" : " | ") + text.GetText();
    });
    return all;
}

// "1,250" becomes "1250"; signs and decimal points go as well.
std::string DigitsOf(std::string_view text) {
    std::string digits;
    std::ranges::copy_if(text, std::back_inserter(digits), IsDigit);
    return digits;
}

bool HoldsWhole(std::string_view text, std::string_view part) {
    // A cut match doesn't end the search: in "110 of 10" the "10" at place 1 fails and the one at
    // place 7 counts.
    for (size_t at = text.find(part); at != text.npos; at = text.find(part, at + 1))
        if (!CutsNumber(text, at) && !CutsNumber(text, at + part.size())) return true;
    return false;
}
