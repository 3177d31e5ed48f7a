#include "portrait.h"

#include <zlib.h>

#include <array>
#include <cstdint>
#include <functional>

namespace {

constexpr int kSize = 96;

using Colour = std::array<uint8_t, 3>;
constexpr Colour kFigure = {250, 240, 236};
constexpr Colour kGrounds[] = {{110, 60, 170}, {200, 90, 60}, {40, 130, 90}, {210, 130, 40}, {60, 70, 130}};

bool IsInEllipse(int x, int y, int centreY, int width, int height) {
    double dx = double(x - kSize / 2) / width, dy = double(y - centreY) / height;
    return dx * dx + dy * dy <= 1;
}

std::string DrawRows(const Colour& ground) {
    std::string rows;
    for (int y = 0; y < kSize; y++) {
        rows += '\0';  // this row isn't filtered
        for (int x = 0; x < kSize; x++) {
            bool isFigure = IsInEllipse(x, y, 36, 17, 20) || IsInEllipse(x, y, kSize, 36, 34);
            for (uint8_t part : isFigure ? kFigure : ground)
                rows += char(part);
        }
    }
    return rows;
}

std::string Compress(const std::string& data) {
    uLongf length = compressBound(data.size());
    std::string packed(length, '\0');
    compress(reinterpret_cast<Bytef*>(packed.data()), &length, reinterpret_cast<const Bytef*>(data.data()),
             data.size());
    packed.resize(length);
    return packed;
}

std::string Number(uint32_t value) {
    return {char(value >> 24), char(value >> 16), char(value >> 8), char(value)};
}

std::string Chunk(const std::string& type, const std::string& data) {
    std::string body = type + data;
    uLong sum = crc32(0, reinterpret_cast<const Bytef*>(body.data()), uInt(body.size()));
    return Number(uint32_t(data.size())) + body + Number(uint32_t(sum));
}

}  // namespace

std::string DrawPortrait(std::string_view userId) {
    const Colour& ground = kGrounds[std::hash<std::string_view>()(userId) % std::size(kGrounds)];
    const std::string kind("\x08\x02\0\0\0", 5);  // three colours of 8 bits
    return "\x89PNG\r\n\x1a\n" + Chunk("IHDR", Number(kSize) + Number(kSize) + kind) +
           Chunk("IDAT", Compress(DrawRows(ground))) + Chunk("IEND", "");
}
