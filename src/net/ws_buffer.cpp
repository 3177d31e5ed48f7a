/*
 * Reads values by name or by the next numbered key; asking ahead leaves the position alone, while
 * handing out a key moves it on.
 */
#include "net/ws_buffer.h"

std::string CWSBuffer::GetString(std::string_view key, std::string_view otherwise) const {
    // Without a parsed answer this gives an empty string, not `otherwise`.
    return mJson ? mJson.GetString(key, otherwise) : std::string();
}

bool CWSBuffer::HasNext(int count) const {
    for (int i = mIndex; i < mIndex + count; i++)
        if (mJson.Root().Find("n" + std::to_string(i))) return true;
    return false;
}

std::string CWSBuffer::NextKey() {
    return "n" + std::to_string(mIndex++);
}
