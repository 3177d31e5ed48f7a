/*
 * Works out a shake for three axes, each with its own force, swing and length. A type call sets
 * the axes, Update moves their time on and tells whether any still shakes, and Delta gives the
 * present offset of one axis. SetData keeps time and phase, so a type that doesn't call Clear goes
 * on from the time already passed.
 */
#include "foundation/vibrator.h"

#include <cmath>
#include <numbers>

#include "base/random_util.h"
#include "engine/world.h"

namespace {

constexpr float kPi = std::numbers::pi_v<float>;

}  // namespace

void CNVibrator::Clear() {
    mX = mY = mZ = {};
}

void CNVibrator::SetData(float xForce, float yForce, float zForce, float xSwing, float ySwing, float zSwing,
                         float xTime, float yTime, float zTime) {
    mX = {xForce, xSwing, xTime, mX.time, mX.phase};
    mY = {yForce, ySwing, yTime, mY.time, mY.phase};
    mZ = {zForce, zSwing, zTime, mZ.time, mZ.phase};
}

// Every axis swings at its own pace, so that the shake looks like no circle.
void CNVibrator::SetAll(float force, float length, float swing, float swingSpread) {
    const auto pace = [=] { return swing + swingSpread * CRandomUtil::GetValue(); };
    SetData(force, force, force, pace(), pace(), pace(), length, length, length);
}

void CNVibrator::SetVibrateType1() {
    SetAll(0.5f, 0.5f, 0.1f, 0.1f);
}

void CNVibrator::SetVibrateType2(float xForce, float yForce, float zForce, float seconds) {
    SetAll(0, seconds, 0.1f, 0.1f);
    // The forces come after SetAll, which rewrites each axis with a force of 0.
    mX.force = xForce;
    mY.force = yForce;
    mZ.force = zForce;
}

void CNVibrator::SetVibrateType3() {
    SetAll(1, 3.5f, 0.1f, 0.2f);
}

void CNVibrator::SetVibrateType4() {
    Clear();
    SetAll(0.1f, 2.5f, 0.1f, 0.1f);
}

void CNVibrator::SetVibrateType5() {
    Clear();
    SetAll(1, 0.8f, 0.15f, 0.1f);
}

void CNVibrator::SetVibrateType6() {
    Clear();
    SetAll(0.5f, 0.25f, 0.15f, 0.1f);
}

bool CNVibrator::Update() {
    bool isShaking = false;
    for (Axis* axis : {&mX, &mY, &mZ}) {
        axis->time += World::Get().FrameSeconds();
        isShaking |= axis->time < axis->length;
    }
    return isShaking;
}

float CNVibrator::Delta(Axis& axis) const {
    if (axis.force == 0 || axis.swing == 0 || axis.time >= axis.length) return 0;
    // The phase moves on with each call, so an axis is to be read once a frame. A swing of 0.1 and
    // a frame of 0.02 add a fifth of a turn.
    axis.phase = std::fmod(axis.phase + World::Get().FrameSeconds() / axis.swing, 1.0f);
    // The loss follows a quarter sine: at half the length it is about 0.71, which leaves 29
    // percent of the force.
    const float loss = m_bDisableAtt ? 0 : std::sin(axis.time / axis.length * kPi / 2);
    return axis.force * (1 - loss) * std::sin(axis.phase * 2 * kPi);
}
