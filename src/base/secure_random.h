#pragma once

#include <cstddef>
#include <cstdint>
#include <string>

// Random numbers for secrets, from the system's secure source. What only has to look random comes from
// `CRandomUtil`.
std::string SecureRandomBytes(size_t count);
uint32_t SecureRandomBelow(uint32_t bound);  // 0 to bound - 1, evenly
