/*
 * Turns the share of time that has passed into the share of the way that is done, with one curve
 * for each Ease. The curves start at 0 and end at 1, apart from rounding, but OutBack goes above 1
 * in between. The time isn't clamped here, so callers keep it within 0..1.
 */
#include "engine/motion/ease.h"

#include <cmath>

namespace {

constexpr float kPi = 3.14159265f;

// Gives 1 - (1 - time)^power: fast at first, slow at the end. Half the time yields 0.75 for power
// 2 and 0.875 for power 3.
float OutPower(float time, int power) {
    const float left = 1 - time;
    float rest = left;
    for (int i = 1; i < power; ++i)
        rest *= left;
    return 1 - rest;
}

// Runs a tenth past the end and comes back.
float OutBack(float time) {
    constexpr float kPast = 1.70158f;
    const float left = time - 1;
    return 1 + left * left * ((kPast + 1) * left + kPast);
}

// Falls, then jumps lower and lower: each jump is a piece of the same parabola.
float OutBounce(float time) {
    // kFall is the square of kStep, so the first fall reaches 1 at time 1 / 2.75. The next jump is
    // lowest at 1.5 / 2.75 with 0.75, and half a step to either side adds 0.25, so the pieces meet
    // at 1.
    constexpr float kFall = 7.5625f, kStep = 2.75f;
    struct Jump {
        float end, middle, floor;
    };
    constexpr Jump jumps[] = {
        {1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    for (const Jump& jump : jumps) {
        if (time > jump.end / kStep) continue;
        const float off = time - jump.middle / kStep;
        return kFall * off * off + jump.floor;
    }
    // Only a time above 1 gets here.
    return 1;
}

}  // namespace

float EaseAt(Ease ease, float time) {
    switch (ease) {
        case Ease::Linear:
            return time;
        case Ease::InSine:
            return 1 - std::cos(time * kPi / 2);
        case Ease::OutSine:
            return std::sin(time * kPi / 2);
        case Ease::InOutSine:
            return (1 - std::cos(time * kPi)) / 2;
        case Ease::OutQuad:
            return OutPower(time, 2);
        case Ease::OutCubic:
            return OutPower(time, 3);
        case Ease::OutQuart:
            return OutPower(time, 4);
        case Ease::OutQuint:
            return OutPower(time, 5);
        case Ease::OutBack:
            return OutBack(time);
        case Ease::OutBounce:
            return OutBounce(time);
    }
    return time;
}
