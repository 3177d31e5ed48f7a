/*
 * Converts with OpenSSL's block functions, which need their output sized beforehand and know
 * nothing of the '=' at the end, so the sizes and the fill are worked out here.
 */
#include "base/base64.h"

#include <openssl/evp.h>

std::string EncodeBase64(std::string_view bytes) {
    // Each group of three bytes begun takes four characters: 4 bytes give 6 / 3 * 4 = 8.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');  // the library writes a zero behind it, where one is
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                    reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
    return text;
}

std::optional<std::string> DecodeBase64(std::string_view text) {
    constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    const size_t fill = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    const std::string_view digits = text.substr(0, text.size() - fill);
    // A '=' anywhere but at the end isn't in the alphabet and is refused, as are blanks and line
    // breaks. The empty text passes and gives empty bytes.
    if (text.size() % 4 != 0 || digits.find_first_not_of(alphabet) != digits.npos) return std::nullopt;
    std::string bytes(text.size() / 4 * 3, '\0');
    EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                    reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    // The library decodes '=' as zero bits: "TWE=" gives 3 bytes, of which the last is cut off to
    // leave "Ma".
    bytes.resize(bytes.size() - fill);
    return bytes;
}
