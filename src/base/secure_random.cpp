#include "base/secure_random.h"

#include <openssl/rand.h>

#include <cstdlib>

#include "base/log.h"

namespace {

// A secret that isn't random must never be used, so there is nothing to go on with.
void Fill(void* target, size_t count) {
    if (RAND_bytes(static_cast<unsigned char*>(target), static_cast<int>(count)) == 1) return;
    LogError("The system gives no secure random numbers.");
    std::abort();
}

}  // namespace

std::string SecureRandomBytes(size_t count) {
    std::string bytes(count, '\0');
    Fill(bytes.data(), count);
    return bytes;
}

uint32_t SecureRandomBelow(uint32_t bound) {
    if (bound == 0) return 0;
    // Numbers beyond the last whole multiple of the bound would make the small results likelier.
    const uint64_t limit = (uint64_t{1} << 32) / bound * bound;
    for (;;) {
        uint32_t number;
        Fill(&number, sizeof number);
        if (number < limit) return number % bound;
    }
}
