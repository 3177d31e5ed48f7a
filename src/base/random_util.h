#pragma once

#include <cstddef>
#include <cstdint>
#include <utility>

// The program's random numbers for what it decides locally: filler symbols, how lobby characters behave,
// card decks, automatic picks. Main thread only. For secrets see secure_random.h.
class CRandomUtil {
  public:
    static void InitRandom();            // seeds once; later calls do nothing
    static void UseSeed(uint64_t seed);  // the same game every time, for scripts and tests

    static float GetValue();                 // [0, 1)
    static float GetUnitValue();             // [-1, 1)
    static float GetUnitValue(float scale);  // [-scale, scale)
    static float GetPercentF();              // [0, 100)
    static float GetPercent();               // 0.0, 0.1 ... 100.0

    static int Get();         // [0, 2147483647)
    static int Get(int max);  // [0, max)
    static int GetValue(int max) { return Get(max); }
    static int GetValue(int min, int max);  // [min, max)
    static bool TrueFalse();

    template <class List>
    static void Shuffle(List& list) {
        for (int left = int(list.size()); left > 1; left--)
            std::swap(list[size_t(left) - 1], list[size_t(Get(left))]);
    }

    // Identifiers, never 0.
    static int GetIntKey();
    static uint8_t GetByteKey();
    static int16_t GetShortKey();
};
