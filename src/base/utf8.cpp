/*
 * Decodes and encodes UTF-8 one character at a time. The reading functions rest on `ReadFirst`,
 * which reports a bad sequence as one replacement character of length 1, so their loops move on
 * and end. `CleanUtf8` joins both directions: it decodes and writes again what isn't valid.
 */
#include "base/utf8.h"

namespace {

constexpr char32_t kReplacement = 0xFFFD;

struct Character {
    char32_t codePoint;
    size_t length;
    bool isValid;
};

// What a first byte says about its character. Length 0: no character begins with it.
struct Lead {
    size_t length;
    char32_t bits;
    char32_t smallest;  // a smaller code point has a shorter form, and this one is then no UTF-8
};

// The top bits give the length, and the mask keeps the code point's own bits: 0xE2 is 1110 0010,
// so 3 bytes and the value 2.
Lead ReadLead(unsigned char byte) {
    if (byte < 0x80) return {1, byte, 0};
    if (byte >> 5 == 0b110) return {2, byte & 0x1Fu, 0x80};
    if (byte >> 4 == 0b1110) return {3, byte & 0x0Fu, 0x800};
    if (byte >> 3 == 0b11110) return {4, byte & 0x07u, 0x10000};
    return {0, 0, 0};
}

// Needs a text with at least one byte; the callers check that.
Character ReadFirst(std::string_view text) {
    constexpr Character invalid = {kReplacement, 1, false};
    const Lead lead = ReadLead(text[0]);
    if (lead.length == 0 || lead.length > text.size()) return invalid;
    char32_t codePoint = lead.bits;
    for (size_t i = 1; i < lead.length; ++i) {
        const auto byte = static_cast<unsigned char>(text[i]);
        if (byte >> 6 != 0b10) return invalid;
        // Each further byte adds 6 bits: E2 82 AC grows from 0x2 to 0x82 to 0x20AC.
        codePoint = codePoint << 6 | (byte & 0x3F);
    }
    // Surrogates are halves of UTF-16 pairs and no characters in UTF-8.
    const bool isSurrogate = codePoint >= 0xD800 && codePoint < 0xE000;
    if (codePoint < lead.smallest || codePoint > 0x10FFFF || isSurrogate) return invalid;
    return {codePoint, lead.length, true};
}

}  // namespace

char32_t TakeCodePoint(std::string_view& rest) {
    // A zero byte in the text gives 0 as well, so test `rest` itself to recognize the end.
    if (rest.empty()) return 0;
    const Character first = ReadFirst(rest);
    rest.remove_prefix(first.length);
    return first.codePoint;
}

void AppendCodePoint(std::string& text, char32_t codePoint) {
    // Writes one continuation byte from the 6 bits at `shift`; the calls go from the high bits
    // down.
    const auto tail = [&](int shift) { text += static_cast<char>(0x80 | (codePoint >> shift & 0x3F)); };
    if (codePoint < 0x80) {
        text += static_cast<char>(codePoint);
    } else if (codePoint < 0x800) {
        text += static_cast<char>(0xC0 | codePoint >> 6);
        tail(0);
    } else if (codePoint < 0x10000) {
        text += static_cast<char>(0xE0 | codePoint >> 12);
        tail(6);
        tail(0);
    } else {
        text += static_cast<char>(0xF0 | codePoint >> 18);
        tail(12);
        tail(6);
        tail(0);
    }
}

size_t CountCodePoints(std::string_view text) {
    size_t count = 0;
    for (; !text.empty(); ++count)
        TakeCodePoint(text);
    return count;
}

std::string_view FirstCodePoint(std::string_view text) {
    return text.empty() ? text : text.substr(0, ReadFirst(text).length);
}

bool IsUtf8(std::string_view text) {
    while (!text.empty()) {
        const Character first = ReadFirst(text);
        if (!first.isValid) return false;
        text.remove_prefix(first.length);
    }
    return true;
}

std::string CleanUtf8(std::string_view text) {
    if (IsUtf8(text)) return std::string(text);
    std::string clean;
    while (!text.empty())
        AppendCodePoint(clean, TakeCodePoint(text));
    return clean;
}
