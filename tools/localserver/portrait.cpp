/*
 * Paints a cartoon face out of ovals and packs it as a PNG in memory. The id picks a Look, whose
 * colours and hair PaintBust and then PaintFace lay on an Easel. Later ovals hide earlier ones, so
 * the order of the painting calls is part of the drawing. The pixels then become rows of bytes,
 * which are compressed and wrapped in chunks.
 */
#include "portrait.h"

#include <zlib.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <vector>

namespace {

constexpr int kSize = 96;
constexpr int kMiddle = kSize / 2;

using Colour = std::array<uint8_t, 3>;
constexpr Colour kWhite = {255, 250, 244}, kDark = {44, 24, 36}, kLips = {176, 44, 64};

enum class Hair { Short, Bearded, Bob, Long };

struct Look {
    Hair hair;
    Colour hairColour, skin, clothes, ground;
};

// The last digit of a regular's id chooses among them. None of the regulars has the fourth.
constexpr Look kLooks[] = {
    {Hair::Bob, {96, 52, 28}, {255, 214, 180}, {40, 150, 110}, {250, 200, 120}},
    {Hair::Long, {240, 196, 90}, {255, 214, 180}, {208, 42, 94}, {70, 170, 190}},
    {Hair::Bearded, {110, 62, 30}, {250, 200, 160}, {44, 68, 136}, {245, 175, 70}},
    {Hair::Long, {120, 60, 30}, {240, 190, 150}, {122, 52, 216}, {150, 210, 150}},
    {Hair::Bob, {36, 24, 34}, {190, 130, 88}, {250, 190, 50}, {230, 120, 150}},
    {Hair::Short, {40, 30, 30}, {236, 186, 140}, {180, 40, 50}, {130, 190, 240}},
    {Hair::Bearded, {205, 205, 215}, {250, 206, 170}, {70, 50, 60}, {90, 170, 120}},
    {Hair::Long, {30, 22, 40}, {226, 170, 124}, {30, 130, 200}, {250, 170, 130}},
    {Hair::Long, {200, 80, 36}, {255, 220, 192}, {30, 130, 90}, {170, 150, 240}},
    {Hair::Short, {30, 22, 24}, {160, 106, 70}, {240, 236, 230}, {80, 140, 230}},
};

Colour Mix(const Colour& from, const Colour& to, double share) {
    Colour mixed;
    for (size_t i = 0; i < mixed.size(); i++)
        mixed[i] = uint8_t(std::lerp(double(from[i]), double(to[i]), share));
    return mixed;
}

// A picture that is painted with ovals, each over those before it.
class Easel {
  public:
    explicit Easel(const Colour& ground) {
        for (int y = 0; y < kSize; y++)
            mPixels.insert(mPixels.end(), kSize, Mix(ground, kDark, 0.45 * y / kSize));
    }

    // Its x counts from the picture's middle. Its edge is a pixel soft.
    void Oval(int x, int y, int halfWidth, int halfHeight, const Colour& colour) {
        x += kMiddle;
        // Clipped to the picture, so an oval may hang over its edge, as the clothes do: their
        // middle, 102, lies below the last row, 95.
        for (int row = std::max(y - halfHeight, 0); row < std::min(y + halfHeight, kSize); row++)
            for (int column = std::max(x - halfWidth, 0); column < std::min(x + halfWidth, kSize); column++) {
                // The reach is 0 in the middle and 1 on the edge. With both halves 10, a reach of
                // 0.95 gives a cover of 1, 1 gives 0.5 and 1.05 gives 0, so the edge blends over
                // about a pixel.
                double reach = std::hypot((column + 0.5 - x) / halfWidth, (row + 0.5 - y) / halfHeight);
                double cover = (1 - reach) * std::min(halfWidth, halfHeight) + 0.5;
                Colour& pixel = mPixels[size_t(row * kSize + column)];
                pixel = Mix(pixel, colour, std::clamp(cover, 0.0, 1.0));
            }
    }

    void Pair(int x, int y, int halfWidth, int halfHeight, const Colour& colour) {
        Oval(-x, y, halfWidth, halfHeight, colour);
        Oval(x, y, halfWidth, halfHeight, colour);
    }

    // A row is a filter byte and 96 times three colours, 289 bytes, and the whole is 27,744.
    std::string Rows() const {
        std::string rows;
        for (size_t i = 0; i < mPixels.size(); i++) {
            if (i % kSize == 0) rows += '\0';  // this row isn't filtered
            rows.append(mPixels[i].begin(), mPixels[i].end());
        }
        return rows;
    }

  private:
    std::vector<Colour> mPixels;
};

// From back to front: the hair behind the head comes first and the face last, which leaves a rim
// of hair around it. The hair begins at row 9 and the face at row 19.
void PaintBust(Easel& easel, const Look& look) {
    const Colour shade = Mix(look.skin, kDark, 0.18);
    if (look.hair == Hair::Long) easel.Oval(0, 58, 31, 44, look.hairColour);
    if (look.hair == Hair::Bob) easel.Oval(0, 44, 31, 31, look.hairColour);
    easel.Oval(0, 32, 25, 23, look.hairColour);
    easel.Oval(0, 102, 40, 25, look.clothes);
    easel.Oval(0, 79, 14, 12, kWhite);
    easel.Oval(0, 73, 10, 14, shade);
    easel.Pair(22, 48, 4, 6, shade);
    easel.Oval(0, 46, 22, 27, look.skin);
}

void PaintFace(Easel& easel, const Look& look) {
    const bool hasBeard = look.hair == Hair::Bearded;
    if (hasBeard) easel.Oval(0, 63, 18, 13, look.hairColour);
    if (!hasBeard) easel.Pair(14, 55, 4, 3, Mix(look.skin, kLips, 0.25));
    easel.Oval(0, 61, 9, 6, kLips);
    easel.Oval(0, 59, 8, 4, kWhite);
    // Covers the upper part of lips and teeth, which leaves a smile; in a beard the cover has to
    // be of the hair's colour.
    easel.Oval(0, 56, 10, 4, hasBeard ? look.hairColour : look.skin);
    easel.Oval(0, 51, 4, 3, Mix(look.skin, kLips, 0.3));
    easel.Pair(9, 37, 6, 2, look.hairColour);
    easel.Pair(9, 44, 5, 4, kWhite);
    easel.Pair(9, 44, 3, 4, kDark);
    easel.Oval(-7, 24, 18, 9, look.hairColour);
    easel.Oval(14, 26, 10, 8, look.hairColour);
}

std::string DrawRows(const Look& look) {
    Easel easel(look.ground);
    PaintBust(easel, look);
    PaintFace(easel, look);
    return easel.Rows();
}

std::string Compress(const std::string& data) {
    // compressBound gives the most room that the result can take. Afterwards length holds what was
    // used, and the rest is cut off.
    uLongf length = compressBound(data.size());
    std::string packed(length, '\0');
    compress(reinterpret_cast<Bytef*>(packed.data()), &length, reinterpret_cast<const Bytef*>(data.data()),
             data.size());
    packed.resize(length);
    return packed;
}

// PNG wants the highest byte first: 96 becomes 0, 0, 0, 96.
std::string Number(uint32_t value) {
    return {char(value >> 24), char(value >> 16), char(value >> 8), char(value)};
}

std::string Chunk(const std::string& type, const std::string& data) {
    // The checksum covers type and data, the length only the data.
    std::string body = type + data;
    uLong sum = crc32(0, reinterpret_cast<const Bytef*>(body.data()), uInt(body.size()));
    return Number(uint32_t(data.size())) + body + Number(uint32_t(sum));
}

const Look& FindLook(std::string_view userId) {
    constexpr size_t kRegularIdLength = 9, kPlayerLook = 3;
    // Also keeps back() from an empty id. The remainder below stays inside the table even when the
    // last character is no digit.
    if (userId.size() != kRegularIdLength) return kLooks[kPlayerLook];
    return kLooks[size_t(userId.back() - '0') % std::size(kLooks)];
}

}  // namespace

std::string DrawPortrait(std::string_view userId) {
    const Look& look = FindLook(userId);
    // The length is given because the zeros would otherwise end the text after two bytes.
    const std::string kind("\x08\x02\0\0\0", 5);  // three colours of 8 bits
    return "\x89PNG\r\n\x1a\n" + Chunk("IHDR", Number(kSize) + Number(kSize) + kind) +
           Chunk("IDAT", Compress(DrawRows(look))) + Chunk("IEND", "");
}
