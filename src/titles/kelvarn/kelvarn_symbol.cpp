#include "titles/kelvarn/kelvarn_symbol.h"

#include <cmath>
#include <numbers>

#include "base/random_util.h"
#include "titles/kelvarn/kelvarn_title.h"

namespace {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr float kDropSpeed = 1800;           // units a second
constexpr float kAngleLimit = 2, kDip = 10;  // A shake of that strength dips so far.

// Of the strongest bounce.
constexpr float kBounceTime = 0.3f, kTilt = 7, kRise = 9.4f, kShift = 9;

}  // namespace

void CKelvarnSymbol::Begin(SYM_STATUS status) {
    mStatus = status;
    mTime = 0;
    mStart = {GetX(), GetY()};

    // Where moving blocks overlap, the sun and the idol are in front.
    int face = GetLastSymbolFrame();
    bool isInFront = face == kelvarn::SUN || face == kelvarn::IDOL;
    Owner()->SetPosition(Vec3{mStart.x, mStart.y, isInFront ? -1.0f : 0.0f});
}

void CKelvarnSymbol::UpdateSymbol(float seconds) {
    mTime += seconds;
    switch (mStatus) {
        case SS_IDLE:
            break;
        case SS_VIBRATION:
            return Vibrate(seconds);
        case SS_DROP:
            return Drop();
        case SS_BOUND:
            return Bounce();
    }
}

// The first turn is weaker than the later ones.
void CKelvarnSymbol::StartVibrator() {
    Begin(SS_VIBRATION);
    for (float* strength : {&mMinAngle, &mMaxAngle}) {
        *strength = kAngleLimit * CRandomUtil::GetValue();
        *strength += CRandomUtil::GetUnitValue();
    }
    mVibrator.Reset();
}

// It only dips below its place.
void CKelvarnSymbol::Vibrate(float seconds) {
    int turns = mVibrator.GetRotateCount();
    float swing = mVibrator.Update(seconds);
    SetY(mStart.y - std::abs(swing * (swing < 0 ? mMinAngle : mMaxAngle)) / kAngleLimit * kDip);
    if (mVibrator.GetRotateCount() == turns) return;
    mMinAngle = kAngleLimit + CRandomUtil::GetUnitValue();
    mMaxAngle = kAngleLimit + CRandomUtil::GetUnitValue();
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
