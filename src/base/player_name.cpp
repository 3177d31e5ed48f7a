/*
 * Splits a joined name at its separators and builds the display and brief forms from the parts.
 * Base64 input is decoded first and then takes the same path.
 */
#include "base/player_name.h"

#include <algorithm>

#include "base/byte_util.h"
#include "base/format.h"
#include "base/text.h"
#include "base/utf8.h"

namespace {

constexpr std::string_view kSeparator = "___";

bool IsControl(char c) {
    // The cast keeps UTF-8 bytes from 0x80 up from counting as negative where char is signed.
    return static_cast<unsigned char>(c) < 0x20;
}

}  // namespace

PlayerName PlayerName::FromFull(std::string_view full) {
    PlayerName name;
    name.full = name.display = name.brief = full;
    const size_t firstEnd = full.find(kSeparator);
    // Without a first part all three forms stay the whole text, and first and last stay empty.
    if (firstEnd == full.npos || firstEnd == 0) return name;

    const std::string_view rest = full.substr(firstEnd + kSeparator.size());
    name.first = full.substr(0, firstEnd);
    name.last = rest.substr(0, rest.find(kSeparator));
    name.display = name.brief = name.first;
    if (!name.last.empty()) name.display = Format("{0} {1}", name.first, name.last);
    // The initial comes from the whole rest, not from last: "Anna______Smith" has an empty last
    // part, yet its brief form is "Anna S.".
    const std::string letters = ReplaceAll(rest, "_", "");
    if (!letters.empty()) name.brief = Format("{0} {1}.", name.first, FirstCodePoint(letters));
    return name;
}

PlayerName PlayerName::FromBase64(std::string_view text) {
    const std::string decoded = CByteUtil::FromBase64UTF8(text);
    const bool isName =
        std::ranges::none_of(decoded, IsControl);  // else a plain name that looked like Base64
    return FromFull(isName ? decoded : text);
}

std::string CNameUtil::MakeConvertedName(std::string_view name) {
    return name.empty() || name == "Guest" ? "Guest" : PlayerName::FromBase64(name).brief;
}
