/*
 * Turns each failed lookup into one line of text, which is logged and kept for the whole run.
 */
#include "foundation/missing_names.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "engine/object.h"

namespace {

std::vector<std::string> sMissing;

// Climbs to the topmost parent and joins the names on the way back: a Button in a Panel in a
// Canvas gives "Canvas/Panel/Button".
std::string PathOf(const Object* object) {
    if (!object) return "none";
    const Object* parent = object->Parent();
    return parent ? PathOf(parent) + '/' + object->Name() : object->Name();
}

}  // namespace

void MissingNames::Report(const Object* parent, std::string_view path, std::string_view kind) {
    Report(PathOf(parent), path, kind);
}

void MissingNames::Report(std::string_view place, std::string_view name, std::string_view kind) {
    std::string line = Format("{0}: no {1} \"{2}\"", place, kind, name);
    // The same name missed again in the same place gives the same line, and is neither logged nor
    // listed twice.
    if (std::find(sMissing.begin(), sMissing.end(), line) != sMissing.end()) return;
    LogWarn("Looked for and not found: " + line);
    sMissing.push_back(std::move(line));
}

const std::vector<std::string>& MissingNames::List() {
    return sMissing;
}
