/*
 * Places, shows and animates one target object. Init has to come first, since SetPos uses the
 * target unchecked; a target without an Animator is simply shown and hidden.
 */
#include "slot/hot_time_coin_flame.h"

#include "foundation/ui_util.h"

void CHotTimeCoinFlame::Init(Object* target) {
    mTarget = target;
    mAni = target->Get<Animator>();
}

void CHotTimeCoinFlame::SetPos(float x, float y) {
    mTarget->SetPosition(Vec3{x, y, 0});
    mTarget->SetScale(4);
}

void CHotTimeCoinFlame::Hide() {
    CUIUtil::Show(mTarget, false);
}

void CHotTimeCoinFlame::StartFlame() {
    CUIUtil::Show(mTarget, true);
    if (mAni) mAni->Play("cfstart");
}

void CHotTimeCoinFlame::StopFlame() {
    if (mAni) mAni->Play("cfend");
}
