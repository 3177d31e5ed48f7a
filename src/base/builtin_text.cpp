/*
 * Keeps one replaceable function in a static that is made on first use, and passes requests for a
 * text to it; until one is set, every name gives none.
 */
#include "base/builtin_text.h"

namespace {

BuiltinTextSource& Source() {
    static BuiltinTextSource source;
    return source;
}

}  // namespace

void SetBuiltinTextSource(BuiltinTextSource source) {
    Source() = std::move(source);
}

std::optional<std::string> BuiltinText(std::string_view name) {
    return Source() ? Source()(name) : std::nullopt;
}
