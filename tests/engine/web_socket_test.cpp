// Web socket frames, with the examples of their standard.
#include <gtest/gtest.h>

#include "engine/web/web_socket_frame.h"

namespace {

TEST(WebSocketFrame, IsWrittenMaskedAndReadWhenWhole) {
    // The second byte is 0x80 for masked plus the length 5. Then come the key and each letter
    // XORed with it: 'H' 0x48 ^ 0x37 = 0x7f.
    EXPECT_EQ(WebSocketFrame{.data = "Hello"}.Write(0x37fa213d),
              "\x81\x85\x37\xfa\x21\x3d\x7f\x9f\x4d\x51\x58");
    EXPECT_EQ(WebSocketFrame::AcceptKey("dGhlIHNhbXBsZSBub25jZQ=="), "s3pPLMBiTxaQ9kYGzzhZRbK+xOo=");

    std::string bytes = "\x01\x03Hel";
    // 0x7e puts the length into the next two bytes, 0x0100 = 256, so 255 bytes leave the frame one
    // short.
    bytes += std::string("\x81\x7e\x01\x00", 4) + std::string(255, 'x');
    auto first = WebSocketFrame::Take(bytes);
    ASSERT_TRUE(first);
    EXPECT_EQ(first->data, "Hel");
    EXPECT_FALSE(first->isLast);
    EXPECT_FALSE(WebSocketFrame::Take(bytes));
    bytes += 'x';
    EXPECT_EQ(WebSocketFrame::Take(bytes)->data.size(), 256u);
    EXPECT_TRUE(bytes.empty());
}

}  // namespace
