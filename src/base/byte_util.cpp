/*
 * Turns texts into bytes, Base64 or lists of numbers and back, and formats and checks small
 * values. The methods are static and keep nothing between calls. Those that read from outside
 * bound their input first: lengths are clamped, the count of a byte list has a limit, and a text
 * in a buffer is taken whole or not at all. Where bytes become text, they mostly go through
 * CleanUtf8.
 */
#include "base/byte_util.h"

#include <algorithm>

#include "base/base64.h"
#include "base/comma_paser.h"
#include "base/format.h"
#include "base/string_parser.h"
#include "base/utf8.h"

namespace {

bool IsLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}
bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

}  // namespace

Bytes CByteUtil::ToUTF8Bytes(std::string_view text) {
    return Bytes(text.begin(), text.end());
}

std::string CByteUtil::FromUTF8Bytes(const Bytes& bytes) {
    return FromUTF8Bytes(bytes, static_cast<int>(bytes.size()));
}

// The length is clamped to what is there: a negative one gives the empty text, one that is too
// large all the bytes.
std::string CByteUtil::FromUTF8Bytes(const Bytes& bytes, int length) {
    const size_t count = std::min(bytes.size(), static_cast<size_t>(std::max(length, 0)));
    return CleanUtf8({reinterpret_cast<const char*>(bytes.data()), count});
}

// A plain text can happen to be valid Base64 ("guest1234567"); its bytes are then hardly ever a text.
std::string CByteUtil::FromBase64UTF8(std::string_view text) {
    auto bytes = DecodeBase64(FromUrlSafe(std::string(text)));
    // Falls back on the text as it came in, not on the form with replaced characters, so a plain
    // "a_b" keeps its underscore.
    return bytes && IsUtf8(*bytes) ? std::move(*bytes) : std::string(text);
}

std::string CByteUtil::ToBase64(std::string_view text) {
    return EncodeBase64(text);
}

std::string CByteUtil::FromBase64(std::string_view text) {
    return CleanUtf8(DecodeBase64(text).value_or(std::string()));
}

std::string CByteUtil::ToUrlSafe(std::string base64) {
    std::ranges::replace(base64, '+', '-');
    std::ranges::replace(base64, '/', '_');
    return base64;
}

std::string CByteUtil::FromUrlSafe(std::string base64) {
    std::ranges::replace(base64, '-', '+');
    std::ranges::replace(base64, '_', '/');
    return base64;
}

// Each side ends at its first zero byte, or at its end if it has none: {65, 0, 1} equals {65, 0,
// 2}.
bool CByteUtil::Compare(const Bytes& a, const Bytes& b) {
    return std::equal(a.begin(), std::ranges::find(a, 0), b.begin(), std::ranges::find(b, 0));
}

bool CByteUtil::CheckEMail(std::string_view text) {
    CCommaPaser parts;
    parts.Parse(text, '@');
    if (text.starts_with('@') || parts.GetNumArgs() < 2) return false;
    // Copied because the next Parse fills the same parser again.
    const std::string host = parts.GetArg(1);
    parts.Parse(host, '.');
    return parts.GetNumArgs() >= 2;
}

bool CByteUtil::CheckAlphabet(std::string_view text) {
    return std::ranges::any_of(text, IsLetter);
}
bool CByteUtil::CheckNumber(std::string_view text) {
    return std::ranges::any_of(text, IsDigit);
}

// FormatString(7, "0", 3) gives "007". The whole of `fill` goes in front once for each missing
// character, so a longer one makes the text longer than `count`. A number that is long enough
// stays as it is.
std::string CByteUtil::FormatString(int value, std::string_view fill, int count) {
    std::string text = Format("{0}", value);
    for (int missing = count - static_cast<int>(text.size()); missing > 0; --missing)
        text.insert(0, fill);
    return text;
}

std::string CByteUtil::AddComma(int value) {
    return Format("{0:n0}", value);
}

// Millions begin only at ten million: 1,500,000 gives "1500k" and 12,500,000 gives "12.5m". At
// most two decimals are shown, and negative numbers come out unshortened.
std::string CByteUtil::GetFormatNumber(float number) {
    if (number >= 10'000'000) return Format("{0:0.##}m", number / 1'000'000);
    return number >= 10'000 ? Format("{0:0.##}k", number / 1'000) : Format("{0}", number);
}

// The count is written as given, while the list holds every byte of the vector: {1, 2} with a
// length of 2 gives "2 1 2 ".
std::string CByteUtil::ConvertByteArrayToString(const Bytes& bytes, int length) {
    std::string text = Format("{0} ", length);
    for (const uint8_t byte : bytes)
        text += Format("{0} ", byte);
    return text;
}

std::optional<Bytes> CByteUtil::ConvertStringToByteArray(std::string_view text) {
    constexpr int kMostBytes = 1 << 20;  // the count comes from outside
    CStringParser parser;
    if (!parser.ParseFromMemory(text)) return std::nullopt;
    const int count = parser.GetInt();
    // Tested before the vector is made, so that a wrong count can't ask for a huge amount of
    // memory. A list of 0 bytes gives none too.
    if (count <= 0 || count > kMostBytes) return std::nullopt;
    Bytes bytes(count);
    for (uint8_t& byte : bytes)
        byte = parser.GetByte();
    return bytes;
}

std::string CByteUtil::ConvertByteArrayToSignedString(const Bytes& bytes, int length,
                                                      std::string_view padding) {
    std::string text = Format("{0}{1}", length, padding);
    // Values from 128 on turn negative by counting down from -1: 128 gives -1, 200 gives -73 and
    // 255 gives -128. This isn't two's complement, where 128 would be -128.
    for (const uint8_t byte : bytes)
        text += Format("{0}{1}", byte < 128 ? byte : 127 - byte, padding);
    return text;
}

// An exhausted buffer reads as a length of 0 and gives none. When the text is cut short, the
// length byte has been consumed already and the position stays right behind it.
std::optional<std::string> CByteUtil::ReadString(ByteBuffer& buffer) {
    Bytes bytes(buffer.GetByte());
    if (bytes.empty() || !buffer.GetBytes(bytes.data(), static_cast<int>(bytes.size()))) return std::nullopt;
    return FromUTF8Bytes(bytes);
}

void CByteUtil::SimpleXor(Bytes& bytes, int offset, uint8_t key) {
    // Bytes before the offset stay as they are. A negative offset counts as 0, and one past the
    // end changes nothing.
    for (size_t i = std::max(offset, 0); i < bytes.size(); ++i)
        bytes[i] ^= key;
}
