/*
 * Splits a text into its non-empty pieces and reads them by index, converting to a number on each
 * request. Dropping the empty ones moves the indexes: "a,,b" gives a at 0 and b at 1.
 */
#include "base/comma_paser.h"

#include "base/number_text.h"
#include "base/text.h"

void CCommaPaser::Parse(std::string_view text, char separator) {
    Clear();
    for (const std::string_view piece : Split(text, separator)) {
        if (!piece.empty()) mListSplitString.emplace_back(piece);
    }
}

std::string CCommaPaser::GetArg(int index) const {
    return index >= 0 && index < GetNumArgs() ? mListSplitString[index] : std::string();
}

int32_t CCommaPaser::GetInt(int index) const {
    return ReadNumber<int32_t>(GetArg(index));
}
int16_t CCommaPaser::GetShort(int index) const {
    return ReadNumber<int16_t>(GetArg(index));
}
uint8_t CCommaPaser::GetByte(int index) const {
    return ReadNumber<uint8_t>(GetArg(index));
}
