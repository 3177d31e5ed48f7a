/*
 * Keeps the pieces of one text for access by index, as text or as numbers. Another split replaces
 * them.
 */
#include "base/string_splitter.h"

#include "base/number_text.h"
#include "base/text.h"

void CStringSplitter::Split(std::string_view text, char delimiter) {
    // The `::` picks the free function; without it the name would mean this method.
    const auto pieces = ::Split(text, delimiter);
    // The pieces only point into `text`, so they are copied to outlive it.
    mSplitStringArray.assign(pieces.begin(), pieces.end());
}

std::string CStringSplitter::GetArg(int index) const {
    return index >= 0 && index < GetNumArgs() ? mSplitStringArray[index] : std::string();
}

int16_t CStringSplitter::GetShort(int index) const {
    return ReadNumber<int16_t>(GetArg(index));
}
int32_t CStringSplitter::GetInt(int index) const {
    return ReadNumber<int32_t>(GetArg(index));
}
int64_t CStringSplitter::GetLong(int index) const {
    return ReadNumber<int64_t>(GetArg(index));
}
float CStringSplitter::GetFloat(int index) const {
    return ReadNumber<float>(GetArg(index));
}
