/*
 * Encrypts and decrypts texts with OpenSSL's EVP functions. All public methods end in Run, which
 * handles one whole input at a time, and differ only in the mode, the key, the IV and the filling
 * they hand to it. On the way out the bytes become Base64; on the way in Base64 is decoded first
 * and the result is cleaned as UTF-8. Failures travel as an empty optional through each step, so
 * no step works on the output of a failed one. Nothing is kept between calls.
 */
#include "base/aes_cipher.h"

#include <openssl/evp.h>

#include <algorithm>
#include <memory>

#include "base/base64.h"
#include "base/utf8.h"

namespace {

constexpr size_t kBlock = 16;
// The length is given because a view made from the literal alone would end at its first zero byte
// and be empty.
constexpr std::string_view kZeroIv(
    "\0\0\0\0\0\0\0\0"
    "\0\0\0\0\0\0\0\0",
    kBlock);

enum class Mode { Cbc, Ecb };  // with PKCS#7, and without padding
enum class Way { Decrypt, Encrypt };

const unsigned char* Raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

// The length of the key alone picks AES-128, AES-192 or AES-256. Any other length gives null,
// which Run turns into no result.
const EVP_CIPHER* Choose(Mode mode, size_t keySize) {
    const bool isCbc = mode == Mode::Cbc;
    switch (keySize) {
        case 16:
            return isCbc ? EVP_aes_128_cbc() : EVP_aes_128_ecb();
        case 24:
            return isCbc ? EVP_aes_192_cbc() : EVP_aes_192_ecb();
        case 32:
            return isCbc ? EVP_aes_256_cbc() : EVP_aes_256_ecb();
        default:
            return nullptr;
    }
}

std::optional<std::string> Run(Way way, Mode mode, std::string_view input, std::string_view key,
                               std::string_view iv) {
    const EVP_CIPHER* cipher = Choose(mode, key.size());
    // Frees the context on every way out, also after a failed step.
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    // One block more than the input, because PKCS#7 adds 1 to 16 bytes: a text of 16 bytes becomes
    // 32.
    std::string output(input.size() + kBlock, '\0');
    auto* target = reinterpret_cast<unsigned char*>(output.data());
    int length = 0;
    int lastLength = 0;
    // Stops at the first step that fails. The cipher is tested first, so a key of the wrong length
    // is never read by OpenSSL. Without padding, the last step fails unless the input is made of
    // whole blocks; with it, decrypting fails when the padding at the end doesn't fit, as a wrong
    // key mostly causes.
    const bool isDone =
        cipher && context &&
        EVP_CipherInit_ex(context.get(), cipher, nullptr, Raw(key), Raw(iv), way == Way::Encrypt) &&
        EVP_CIPHER_CTX_set_padding(context.get(), mode == Mode::Cbc) &&
        EVP_CipherUpdate(context.get(), target, &length, Raw(input), static_cast<int>(input.size())) &&
        EVP_CipherFinal_ex(context.get(), target + length, &lastLength);
    if (!isDone) return std::nullopt;
    // Cuts the spare room off. With 20 bytes to encrypt in CBC, the update writes 16 and the final
    // step 16 more, so 36 bytes shrink to 32.
    output.resize(length + lastLength);
    return output;
}

std::optional<std::string> ToBase64(const std::optional<std::string>& bytes) {
    return bytes ? std::optional(EncodeBase64(*bytes)) : std::nullopt;
}

std::optional<std::string> DecryptText(Mode mode, std::string_view base64, std::string_view key,
                                       std::string_view iv) {
    const auto bytes = DecodeBase64(base64);
    const auto text = bytes ? Run(Way::Decrypt, mode, *bytes, key, iv) : std::nullopt;
    return text ? std::optional(CleanUtf8(*text)) : std::nullopt;
}

// TakeCodePoint shortens the view, which is what ends the loop. A character becomes one question
// mark however many bytes it had: "né" has 3 bytes and gives the 2 bytes "n?". For a key, it is
// the length after this step that has to be 16, 24 or 32.
std::string ToAscii(std::string_view text) {
    std::string ascii;
    while (!text.empty()) {
        const char32_t codePoint = TakeCodePoint(text);
        ascii += codePoint < 0x80 ? static_cast<char>(codePoint) : '?';
    }
    return ascii;
}

// Longer keys are cut and shorter ones filled with zero bytes, so a key of 10 bytes gets 6 of
// them. The result has 16 bytes for any input, and Choose then takes AES-128.
std::string ShortKey(std::string_view key) {
    std::string bytes(key.substr(0, kBlock));
    bytes.resize(kBlock, '\0');
    return bytes;
}

}  // namespace

std::optional<std::string> AES256Cipher::AES_encrypt(std::string_view text, std::string_view key) {
    return ToBase64(AES_encryptBin(text, key));
}

std::optional<std::string> AES256Cipher::AES_encryptBin(std::string_view text, std::string_view key) {
    return Run(Way::Encrypt, Mode::Cbc, text, key, kZeroIv);
}

std::optional<std::string> AES256Cipher::AES_decrypt(std::string_view text, std::string_view key) {
    return DecryptText(Mode::Cbc, text, key, kZeroIv);
}

std::optional<std::string> AES256Cipher::AES_encryptECB(std::string_view text, std::string_view key) {
    std::string filled(text);
    // Rounds up to whole blocks, which ECB needs here because padding is off: 20 bytes give 35 /
    // 16 = 2 blocks, so 32. A text of 16 bytes stays as it is, and an empty one stays empty.
    filled.resize((text.size() + kBlock - 1) / kBlock * kBlock, '\0');
    return ToBase64(Run(Way::Encrypt, Mode::Ecb, filled, key, kZeroIv));
}

std::optional<std::string> AES256Cipher::AES_decryptECB(std::string_view text, std::string_view key) {
    return DecryptText(Mode::Ecb, text, key, kZeroIv);
}

std::optional<std::string> AES256Cipher::AES_encryptECBASC(std::string_view text, std::string_view key) {
    return AES_encryptECB(ToAscii(text), ToAscii(key));
}

// The key has to be reduced exactly as for encrypting, or the two wouldn't match. The cipher text
// is Base64 and needs no such step.
std::optional<std::string> AES256Cipher::AES_decryptECBASC(std::string_view text, std::string_view key) {
    const auto plain = AES_decryptECB(text, ToAscii(key));
    return plain ? std::optional(ToAscii(*plain)) : std::nullopt;
}

std::optional<std::string> CRijndaelManaged::Encrypt(std::string_view text, std::string_view key) {
    // Kept in a variable because it serves twice, as key and as IV, and Run takes only views of
    // it.
    const std::string bytes = ShortKey(key);
    return ToBase64(Run(Way::Encrypt, Mode::Cbc, text, bytes, bytes));
}

std::optional<std::string> CRijndaelManaged::Decrypt(std::string_view text, std::string_view key) {
    const std::string bytes = ShortKey(key);
    return DecryptText(Mode::Cbc, text, bytes, bytes);
}
