/*
 * Computes a SHA-1 digest with OpenSSL, as raw bytes and not as hex digits.
 */
#include "base/sha1.h"

#include <openssl/evp.h>

std::string Sha1(std::string_view bytes) {
    // Room for the longest digest OpenSSL has; `length` then tells how much to keep.
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned length = 0;
    EVP_Digest(bytes.data(), bytes.size(), reinterpret_cast<unsigned char*>(digest.data()), &length,
               EVP_sha1(), nullptr);
    digest.resize(length);
    return digest;
}
