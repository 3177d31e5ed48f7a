#include "net/ws_buffer.h"

std::string CWSBuffer::GetString(std::string_view key, std::string_view otherwise) const {
    return mJson ? mJson.GetString(key, otherwise) : std::string();
}

bool CWSBuffer::HasNext() const {
    return mJson.Root().Find("n" + std::to_string(mIndex)) != nullptr;
}

std::string CWSBuffer::NextKey() {
    return "n" + std::to_string(mIndex++);
}
