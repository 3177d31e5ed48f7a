#include "engine/draw/picture_size.h"

#include <cstdint>

namespace {

// Most significant byte first; 0 beyond the end.
uint32_t ReadBigEndian(std::string_view file, size_t at, int bytes) {
    uint32_t number = 0;
    for (int i = 0; i < bytes; ++i)
        number = number << 8 | (at + i < file.size() ? uint8_t(file[at + i]) : 0);
    return number;
}

// The picture library reads on for ever behind the end of a file that stops inside a chunk.
bool HasWholeChunks(std::string_view file) {
    constexpr size_t kSignature = 8, kAroundData = 12;  // a chunk's length, kind and checksum
    for (size_t at = kSignature; file.size() - at >= kAroundData;) {
        const size_t length = ReadBigEndian(file, at, 4);
        if (length > file.size() - at - kAroundData) return false;
        if (file.substr(at + 4, 4) == "IEND") return true;
        at += kAroundData + length;
    }
    return false;
}

// Its header comes first.
std::optional<PictureSize> ReadPng(std::string_view file) {
    if (!HasWholeChunks(file)) return std::nullopt;
    const uint32_t width = ReadBigEndian(file, 16, 4), height = ReadBigEndian(file, 20, 4);
    if (width > INT32_MAX || height > INT32_MAX) return std::nullopt;
    return PictureSize{int(width), int(height)};
}

// A row of segments; the one that describes the frame has a number from 0xc0 to 0xcf, but for three that hold
// tables.
std::optional<PictureSize> ReadJpeg(std::string_view file) {
    for (size_t at = 2; at < file.size() && uint8_t(file[at]) == 0xff;) {
        const uint32_t kind = ReadBigEndian(file, at + 1, 1);
        if (kind == 0xff) {  // a filler
            ++at;
            continue;
        }
        const bool isFrame = kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc;
        if (isFrame)
            return PictureSize{int(ReadBigEndian(file, at + 7, 2)), int(ReadBigEndian(file, at + 5, 2))};
        at += 2 + ReadBigEndian(file, at + 2, 2);
    }
    return std::nullopt;
}

}  // namespace

std::optional<PictureSize> PictureSize::Of(std::string_view file) {
    if (file.starts_with("\x89PNG\r\n\x1a\n")) return ReadPng(file);
    if (file.starts_with("\xff\xd8")) return ReadJpeg(file);
    return std::nullopt;
}
