/*
 * Draws all its random numbers from one shared generator, which seeds itself on the first draw. A
 * seed given earlier through UseSeed stays in force, because InitRandom returns once a generator
 * exists.
 */
#include "base/random_util.h"

#include <optional>
#include <random>

#include "base/secure_random.h"

namespace {

std::optional<std::mt19937_64> sGenerator;

uint64_t Draw() {
    CRandomUtil::InitRandom();
    return (*sGenerator)();
}

// The share of low numbers that the remainder favours is far below what anyone could notice.
int64_t DrawBelow(int64_t bound) {
    // A bound of 0 or less gives 0 without a draw, so the generator's sequence doesn't advance.
    return bound > 0 ? static_cast<int64_t>(Draw() % bound) : 0;
}

int NotZero(int64_t number) {
    return number == 0 ? 1 : static_cast<int>(number);
}

}  // namespace

void CRandomUtil::InitRandom() {
    if (sGenerator) return;
    const uint64_t high = SecureRandomBelow(0xFFFF'FFFF);
    UseSeed(high << 32 | SecureRandomBelow(0xFFFF'FFFF));
}

void CRandomUtil::UseSeed(uint64_t seed) {
    sGenerator.emplace(seed);
}

// 24 bits, so that the largest one still is a float below 1.
float CRandomUtil::GetValue() {
    return static_cast<float>(Draw() >> 40) * 0x1p-24f;
}

float CRandomUtil::GetUnitValue() {
    return GetValue() * 2 - 1;
}
float CRandomUtil::GetUnitValue(float scale) {
    return GetUnitValue() * scale;
}
float CRandomUtil::GetPercentF() {
    return GetValue() * 100;
}
float CRandomUtil::GetPercent() {
    // 1001 possible steps, 0 to 1000, so that both ends can occur; 345 gives about 34.5.
    return static_cast<float>(DrawBelow(1001)) * 0.001f * 100;
}

int CRandomUtil::Get() {
    return Get(0x7FFF'FFFF);
}
int CRandomUtil::Get(int max) {
    return static_cast<int>(DrawBelow(max));
}

int CRandomUtil::GetValue(int min, int max) {
    // The difference is taken in 64 bits, since max - min can overflow an int. An empty or
    // reversed range returns min.
    return static_cast<int>(min + DrawBelow(static_cast<int64_t>(max) - min));
}

bool CRandomUtil::TrueFalse() {
    return DrawBelow(2) == 1;
}

int CRandomUtil::GetIntKey() {
    return NotZero(Get());
}
uint8_t CRandomUtil::GetByteKey() {
    // The draw is 0 to 254 and 0 becomes 1, so keys run from 1 to 254.
    return static_cast<uint8_t>(NotZero(DrawBelow(255)));
}
int16_t CRandomUtil::GetShortKey() {
    // Draws above 32,767 wrap to negative keys: 65,534 becomes -2. None wraps to 0.
    return static_cast<int16_t>(NotZero(DrawBelow(65'535)));
}
