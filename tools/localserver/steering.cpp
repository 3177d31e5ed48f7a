/*
 * Hands out what a script has asked for and uses it up. Wishes, faults and edits wait in public
 * members until TakeWish, TakeFault or Edit takes them; the latter two match by path through
 * IsMeant. Edit rebuilds the answer with Edited, since a key may lead through nested objects and
 * lists.
 */
#include "steering.h"

#include <algorithm>
#include <utility>

namespace {

// Sent by the client's own clock. A fault that names no path waits for something that the player did.
bool IsBackground(std::string_view path) {
    return path == "cu.do" || path == "stat/comlog.do";
}

bool IsMeant(std::string_view wanted, std::string_view path) {
    return wanted.empty() ? !IsBackground(path) : wanted == path;
}

// Follows the key step by step: "ufblist/0/totalbonus" asks for a member, then for item 0 of a
// list, then for a member again.
bool Holds(const Json& whole, std::string_view key) {
    const size_t slash = key.find('/');
    const std::string_view step = key.substr(0, slash);
    const Json* member = whole.IsArray() ? nullptr : whole.Find(step);
    for (size_t i = 0; whole.IsArray() && i < whole.Size(); ++i)
        if (std::to_string(i) == step) member = &whole.Items()[i];
    return member && (slash == key.npos || Holds(*member, key.substr(slash + 1)));
}

// `whole` with another value at `key`, or without that key. The steps into a list are numbers.
Json Edited(const Json& whole, std::string_view key, const std::optional<Json>& value) {
    const size_t slash = key.find('/');
    const std::string_view step = key.substr(0, slash);
    auto change = [&](const Json& old) {
        return slash == key.npos ? value : Edited(old, key.substr(slash + 1), value);
    };
    if (whole.IsArray()) {
        Json list = Json::Array();
        // Without a value the last step yields nothing and the item is skipped: dropping "1" from
        // [a, b, c] leaves [a, c]. A number past the end changes nothing.
        for (size_t i = 0; i < whole.Size(); ++i)
            if (auto item = std::to_string(i) == step ? change(whole.At(i)) : whole.At(i)) list.Push(*item);
        return list;
    }
    Json object = Json::Object();
    for (const auto& [name, old] : whole.Entries())
        if (auto member = name == step ? change(old) : old) object.Set(name, *member);
    // A missing member is added together with the objects on its way: "a/b" set to 5 in {} gives
    // {"a": {"b": 5}}.
    if (value && !whole.Find(step)) object.Set(step, *change(Json()));
    return object;
}

}  // namespace

Wish Steering::TakeWish() {
    return std::exchange(wish, {});
}

Fault Steering::TakeFault(std::string_view path) {
    // An answer gets one fault at most: the first that matches goes, and the others wait.
    auto found = std::ranges::find_if(faults, [&](const Fault& fault) { return IsMeant(fault.path, path); });
    if (found == faults.end()) return {};
    Fault fault = std::move(*found);
    faults.erase(found);
    return fault;
}

Json Steering::Edit(std::string_view path, Json answer) {
    auto isMeant = [&](const AnswerEdit& edit) { return IsMeant(edit.path, path); };
    for (const AnswerEdit& edit : edits) {
        if (!isMeant(edit)) continue;
        // Edits apply in order, so this looks at the answer as the earlier ones left it.
        if (!edit.value && !Holds(answer, edit.key))
            missedDrops.push_back(edit.key + " of " + std::string(path));
        answer = Edited(answer, edit.key, edit.value);
    }
    std::erase_if(edits, isMeant);
    return answer;
}
