/*
 * Flies one sprite from a place to another, after a delay, and hides it on arrival. Start resets
 * the whole flight, so it can be called again in midair; Update returns true while the coin waits
 * or flies.
 */
#include "shell/scene/coin_get_effect.h"

#include <cmath>
#include <numbers>

#include "foundation/ui_util.h"

CCoinGetEffect::CCoinGetEffect(Object* sprite, float seconds, float delay, Callback<> arrived)
    : mSprite(sprite), mArrived(std::move(arrived)), mTimeLength(seconds), mDelayLength(delay) {
    CUIUtil::Show(sprite, false);
}

void CCoinGetEffect::Start(Vec2 from, Vec2 to, float startScale, float endScale) {
    if (!mSprite) return;
    mFrom = from;
    mTo = to;
    mStartScale = startScale;
    mEndScale = endScale;
    mPassedTime = 0;
    mDelay = mDelayLength;
    mEnabled = true;
    mSprite->SetPosition(from);
    mSprite->SetScale(startScale);
    CUIUtil::Show(mSprite, true);
}

bool CCoinGetEffect::Update(float seconds) {
    if (!mEnabled || !mSprite) return false;
    // The frame that uses up the delay doesn't move the coin yet.
    if (mDelay > 0) {
        mDelay -= seconds;
        return true;
    }
    mPassedTime += seconds;
    if (mPassedTime >= mTimeLength) {
        mEnabled = false;
        CUIUtil::Show(mSprite, false);
        mArrived();
        return false;
    }
    // Fast sideways at first, then ever faster up: a thrown coin.
    float t = mPassedTime / mTimeLength;
    // Halfway in time, at t = 0.5, the coin has gone about 71% of the way across but only 25% of
    // the way up.
    float x = std::lerp(mFrom.x, mTo.x, std::sin(t * std::numbers::pi_v<float> / 2));
    mSprite->SetPosition(Vec2{x, std::lerp(mFrom.y, mTo.y, t * t)});
    mSprite->SetScale(std::lerp(mStartScale, mEndScale, t));
    return true;
}
