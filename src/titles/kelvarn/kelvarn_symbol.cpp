#include "titles/kelvarn/kelvarn_symbol.h"

#include <cmath>
#include <numbers>

#include "base/random_util.h"

namespace {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr float kDropSpeed = 1800;   // units a second
constexpr float kHalfTurn = 0.125f;  // seconds of the shake
constexpr float kDip = 10;

// Of the strongest bounce.
constexpr float kBounceTime = 0.3f, kTilt = 7, kRise = 9.4f, kShift = 9;

}  // namespace

void CKelvarnSymbol::Begin(SYM_STATUS status) {
    mStatus = status;
    mTime = 0;
    mStart = {GetX(), GetY()};
}

void CKelvarnSymbol::UpdateSymbol(float seconds) {
    float before = mTime;
    mTime += seconds;
    switch (mStatus) {
        case SS_IDLE:
            break;
        case SS_VIBRATION:
            if (int(before / kHalfTurn) != int(mTime / kHalfTurn))
                mDip = kDip + CRandomUtil::GetUnitValue(kDip / 2);
            return Vibrate();
        case SS_DROP:
            return Drop();
        case SS_BOUND:
            return Bounce();
    }
}

// It only dips below its place.
void CKelvarnSymbol::StartVibrator() {
    Begin(SS_VIBRATION);
    mDip = kDip;
}

void CKelvarnSymbol::Vibrate() {
    SetY(mStart.y - std::abs(std::sin(mTime / kHalfTurn * kPi)) * mDip);
}

void CKelvarnSymbol::StartDrop(float delay, float dropPos, bool quake) {
    Begin(SS_DROP);
    mDropDelay = delay;
    mDropPos = dropPos;
    mQuake = quake;
}

void CKelvarnSymbol::Drop() {
    float way = mStart.y - mDropPos;
    float part = (mTime - mDropDelay) * kDropSpeed / way;
    if (part <= 0) return;
    if (part >= 1) return Land();
    SetY(mStart.y - way * (1 - std::cos(part * kPi / 2)));
}

void CKelvarnSymbol::Land() {
    SetY(mDropPos);
    Begin(mQuake ? SS_BOUND : SS_IDLE);
    mForce = CRandomUtil::GetValue();
    mToLeft = CRandomUtil::TrueFalse();
}

// Up and to one side, tilting to the other, and back.
void CKelvarnSymbol::Bounce() {
    float part = mTime / (kBounceTime * mForce);
    if (!(part < 1)) {
        Owner()->SetAngle(0);
        SetPos(mStart.x, mStart.y);
        return Begin(SS_IDLE);
    }
    float swing = mForce * (1 - std::abs(2 * part - 1)), angle = swing * kPi / 2,
          side = mToLeft ? -1.0f : 1.0f;
    Owner()->SetAngle(-side * swing * kTilt);
    SetPos(mStart.x + side * (1 - std::cos(angle)) * mForce * kShift,
           mStart.y + std::sin(angle) * mForce * kRise);
}
