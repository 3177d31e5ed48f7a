/*
 * Escapes text byte by byte, so a character of several UTF-8 bytes becomes several escapes.
 */
#include "engine/web/percent_encode.h"

std::string PercentEncode(std::string_view text) {
    static constexpr char kHex[] = "0123456789ABCDEF";
    std::string encoded;
    encoded.reserve(text.size() * 5 / 4);
    // Unsigned, because a negative char would index outside kHex. A space, 0x20, gives "%20".
    for (unsigned char c : text) {
        const bool plain = (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') ||
                           c == '-' || c == '_' || c == '.' || c == '~';
        if (plain)
            encoded += char(c);
        else
            encoded.append({'%', kHex[c >> 4], kHex[c & 15]});
    }
    return encoded;
}
