#pragma once

#include <optional>
#include <string>
#include <string_view>

inline namespace G_UTIL {

// AES for texts: what the phone keeps of a sign-in, and the pay tables that arrive encrypted.
// The key is a text of 16, 24 or 32 bytes, the cipher text is standard Base64. Any failure gives none.
class AES256Cipher {
  public:
    // CBC, PKCS#7, and a zero IV, on which stored values and the server depend.
    static std::optional<std::string> AES_encrypt(std::string_view text, std::string_view key);
    static std::optional<std::string> AES_encryptBin(std::string_view text, std::string_view key);  // bytes
    static std::optional<std::string> AES_decrypt(std::string_view text, std::string_view key);

    // ECB, filled up with zero bytes, which come back at the end of the text.
    static std::optional<std::string> AES_encryptECB(std::string_view text, std::string_view key);
    static std::optional<std::string> AES_decryptECB(std::string_view text, std::string_view key);

    // The same for ASCII: any other character counts as a question mark.
    static std::optional<std::string> AES_encryptECBASC(std::string_view text, std::string_view key);
    static std::optional<std::string> AES_decryptECBASC(std::string_view text, std::string_view key);
};

// The simpler scheme: AES-128 with the first 16 bytes of the key text as key and as IV.
class CRijndaelManaged {
  public:
    static std::optional<std::string> Encrypt(std::string_view text, std::string_view key);
    static std::optional<std::string> Decrypt(std::string_view text, std::string_view key);
};

}  // namespace G_UTIL
