/*
 * Turns web socket frames into bytes and back, for the client's side: Write masks its data, as the
 * protocol demands of clients, while Take expects the unmasked frames of a server.
 */
#include "engine/web/web_socket_frame.h"

#include "base/base64.h"
#include "base/sha1.h"

namespace {

constexpr uint8_t kLastBit = 0x80, kMaskBit = 0x80, kKindBits = 0x0f, kLengthBits = 0x7f;
constexpr size_t kTwoBytes = 126, kEightBytes = 127;  // lengths that say how the real one is written

// Highest byte first: 300 in two bytes is 1, 44. A width of 0 adds nothing.
void AppendNumber(std::string& bytes, uint64_t value, int width) {
    for (int i = width - 1; i >= 0; --i)
        bytes += char(value >> (8 * i));
}

uint64_t ReadFrameLength(std::string_view bytes) {
    uint64_t value = 0;
    for (char c : bytes)
        value = value << 8 | uint8_t(c);
    return value;
}

}  // namespace

std::string WebSocketFrame::Write(uint32_t mask) const {
    std::string bytes(1, char((isLast ? kLastBit : 0) | kind));
    // Up to 125 bytes the length stands in the second byte itself. From 126 to 65535 that byte is
    // 126 and two more follow; beyond that it is 127 and eight follow.
    int width = data.size() < kTwoBytes ? 0 : data.size() <= UINT16_MAX ? 2 : 8;
    size_t length = width == 0 ? data.size() : width == 2 ? kTwoBytes : kEightBytes;
    bytes += char(kMaskBit | length);
    AppendNumber(bytes, data.size(), width);
    AppendNumber(bytes, mask, 4);
    // Byte i is paired with mask byte i % 4, counted from the highest, the order in which the mask
    // was written above.
    for (size_t i = 0; i < data.size(); ++i)
        bytes += char(uint8_t(data[i]) ^ uint8_t(mask >> (24 - 8 * (i % 4))));
    return bytes;
}

std::optional<WebSocketFrame> WebSocketFrame::Take(std::string& bytes) {
    if (bytes.size() < 2) return std::nullopt;
    size_t length = uint8_t(bytes[1]) & kLengthBits;
    // A second byte of 126 gives width 2 and start 4, so the data begins at the fifth byte.
    size_t width = length == kTwoBytes ? 2 : length == kEightBytes ? 8 : 0, start = 2 + width;
    if (bytes.size() < start) return std::nullopt;
    if (width > 0) length = ReadFrameLength(std::string_view(bytes).substr(2, width));
    // Subtracting can't wrap, as start bytes are known to be there; start + length could with a
    // huge length. Until the frame is whole, the bytes stay untouched.
    if (bytes.size() - start < length) return std::nullopt;
    WebSocketFrame frame{bytes[0] & kKindBits, (uint8_t(bytes[0]) & kLastBit) != 0,
                         bytes.substr(start, length)};
    bytes.erase(0, start + length);
    return frame;
}

std::string WebSocketFrame::AcceptKey(std::string_view clientKey) {
    return EncodeBase64(Sha1(std::string(clientKey) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"));
}
