#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "base/byte_buffer.h"
#include "base/bytes.h"

inline namespace G_UTIL {

// Conversions between texts, bytes and Base64, and a few small formats.
class CByteUtil {
  public:
    static Bytes ToUTF8Bytes(std::string_view text);
    static std::string FromUTF8Bytes(const Bytes& bytes);
    static std::string FromUTF8Bytes(const Bytes& bytes, int length);  // the first `length` of them

    // Names, chat texts and notices travel as Base64. `FromBase64UTF8` gives the input itself when it is no
    // Base64 of a UTF-8 text, and reads the URL-safe alphabet too; `FromBase64` then gives the empty text.
    static std::string ToBase64UTF8(std::string_view text) { return ToBase64(text); }
    static std::string FromBase64UTF8(std::string_view text);
    static std::string ToBase64(std::string_view text);
    static std::string FromBase64(std::string_view text);

    // The form that travels untouched inside a request: '-' for '+' and '_' for '/', the '=' stay.
    static std::string ToUrlSafe(std::string base64);
    static std::string FromUrlSafe(std::string base64);

    static bool Compare(const Bytes& a, const Bytes& b);  // as texts that end at the first zero byte
    static bool CompareBinary(const Bytes& a, const Bytes& b) { return a == b; }

    static bool CheckEMail(std::string_view text);
    static bool CheckAlphabet(std::string_view text);  // holds an ASCII letter
    static bool CheckNumber(std::string_view text);    // holds an ASCII digit

    // The number with `fill` in front for each character that it has fewer than `count`.
    static std::string FormatString(int value, std::string_view fill, int count);
    static std::string AddComma(int value);            // 1,000
    static std::string GetFormatNumber(float number);  // 15.5k from 10,000 on

    // Byte lists as text: the count, then each byte, all followed by a blank or the padding.
    static std::string ConvertByteArrayToString(const Bytes& bytes, int length);
    static std::optional<Bytes> ConvertStringToByteArray(std::string_view text);
    static std::string ConvertByteArrayToSignedString(const Bytes& bytes, int length,
                                                      std::string_view padding);

    // A text behind one byte for its length. None when the length is 0 or the buffer ends before it.
    static std::optional<std::string> ReadString(ByteBuffer& buffer);

    // Applied twice, it restores the bytes.
    static void SimpleXor(Bytes& bytes, uint8_t key) { SimpleXor(bytes, 0, key); }
    static void SimpleXor(Bytes& bytes, int offset, uint8_t key);
};

}  // namespace G_UTIL
