#include "titles/talvor/talvor_wheel.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "base/random_util.h"
#include "foundation/ui_util.h"

namespace {

// By segment, in the order in which they come under the pointer as the disc turns to higher angles.
constexpr int kSegments[] = {11, 12, 6, 7, 13, 8, 4, 14, 10, 9, 12, 13};
constexpr float kSegment = 30, kJitter = 10;  // degrees
constexpr float kTurns = 3 * 360, kTurnTime = 4;
constexpr float kContact = 3;  // degrees around a peg

// The longer since the last peg, the slower the pointer falls back.
struct Flick {
    float within;  // seconds
    const char* state;
};
constexpr Flick kFlicks[] = {{0.1f, "ar1"},   {0.167f, "ar2"}, {0.183f, "ar4"}, {0.233f, "ar3"},
                             {0.267f, "ar5"}, {0.417f, "ar6"}, {1e9f, "ar7"}};

}  // namespace

void CTalvorWheel::Init(Object* disc, Object* pointer) {
    mDisc = disc;
    mPointer = pointer;
}

// A symbol that stands on two segments stops on either.
float CTalvorWheel::FindTargetAngle(int symbol) {
    auto first = std::ranges::find(kSegments, symbol);
    if (first == std::end(kSegments)) return 0;
    auto second = std::find(first + 1, std::end(kSegments), symbol);
    auto segment = second != std::end(kSegments) && CRandomUtil::GetPercent() > 50 ? second : first;
    return CRandomUtil::GetUnitValue(kJitter) + kSegment * float(segment - kSegments) - kTurns;
}

void CTalvorWheel::Turn(int symbol) {
    mLastPeg = -1;
    if (!mDisc) return;
    float angle = std::fmod(mDisc->Rotation().z, 360.0f);
    mDisc->SetAngle(angle < 0 ? angle + 360 : angle);
    mTurn = TweenRotation(mDisc.Get(), {0, 0, FindTargetAngle(symbol)}, kTurnTime).SetEase(Ease::OutCubic);
}

void CTalvorWheel::Update() {
    float angle = std::fmod(mDisc->Rotation().z, 360.0f);
    if (angle < 0) angle += 360;
    int peg = int(angle / kSegment);  // the pegs stand half a segment further
    if (std::abs(angle - kSegment * (float(peg) + 0.5f)) > kContact || peg == mLastPeg) return;
    Flick();
    mLastPeg = peg;
}

void CTalvorWheel::Flick() {
    float since = mLastPeg < 0 ? 0 : mSinceFlick.GetSecond();
    mSinceFlick.Catch();
    auto flick = std::ranges::find_if(kFlicks, [=](const auto& each) { return since <= each.within; });
    CUIUtil::PlayState(mPointer.Get(), flick->state);
}
