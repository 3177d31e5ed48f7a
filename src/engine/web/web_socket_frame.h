#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// The pieces in which a web socket carries its texts.
struct WebSocketFrame {
    static constexpr int kText = 1, kClose = 8, kPing = 9, kPong = 10;

    int kind = kText;
    bool isLast = true;  // of its text
    std::string data;

    std::string Write(uint32_t mask) const;  // as a client sends it

    // Takes the first whole frame off what has come from the server. None: more must come first.
    static std::optional<WebSocketFrame> Take(std::string& bytes);

    static std::string AcceptKey(std::string_view clientKey);  // how a server confirms the client's key
};
