/*
 * Drives the lounge's characters frame by frame. The stroller and the slot's host have small state
 * machines of their own here, and the others follow their scripts. When the avatar ends a walk,
 * its reserved action leads to the casino, the stairs or the VIP door. The VIP door takes two
 * walks: the first ends in PlayerEnterVip, the second is begun by StartEnterVip, and Behave
 * reports its end to the control.
 */
#include "lobby/vip_lounge_unit.h"

#include <algorithm>
#include <cmath>

#include "base/random_util.h"
#include "lobby/lobby_scripts.h"
#include "lobby/vip_lounge_control.h"
#include "net/new_vip_system.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kVipRoom = 56;

constexpr float kStrollSpeed = 30, kStrollLeft = -583, kStrollRight = -359;
constexpr float kStrollPause = 1.5f, kStrollPauseChance = 30;

constexpr Vec2 kHostPlace = {575, 45.9f}, kHostFront = {522, 14.3f}, kHostExit = {735.2f, 14.3f};
constexpr float kComeTime = 0.2f, kWishTime = 1.8f, kGoTime = 0.3f;
constexpr int kWish = 3;

}  // namespace

CVipLoungeUnit::CVipLoungeUnit(CVipLoungeControl& control, const CVipLoungeAniInfo& info)
    : CScriptedUnit(info.code), mControl(&control) {
    SetAniInfo(info);
}

const UnitScript* CVipLoungeUnit::FindUnitScript() const {
    return FindScript(LoungeScripts(), mUnitCode);
}

void CVipLoungeUnit::Init() {
    CScriptedUnit::Init();
    // mStrollsRight starts as false, so the figure has to face left to match its first steps.
    if (mUnitCode == UNIT_STROLLER) SetLeft();
}

void CVipLoungeUnit::Behave(float seconds) {
    if (mUnitCode == UNIT_STROLLER) return Stroll(seconds);
    // GL_GONE also counts as not GL_NONE, so once the good luck scene has begun the host never
    // returns to his script.
    if (mGoodLuck != GL_NONE) return UpdateGoodLuck(seconds);
    if (mOnEnterVip && !IsMoving()) {
        // Cleared before the call, so the arrival is reported once and not on each later frame.
        mOnEnterVip = false;
        return mControl->OnLoadVipRoom();
    }
    CScriptedUnit::Behave(seconds);
}

void CVipLoungeUnit::Tell(int unitCode) {
    if (mControl) mControl->SendAction(unitCode, mUnitCode, 0);
}

void CVipLoungeUnit::Call(UnitCall call) {
    if (call == UnitCall::EnterVip && mControl) mControl->OnEnterVip();
}

float CVipLoungeUnit::GetPlayerDistance() const {
    return mControl ? std::abs(GetPosX() - mControl->GetPlayerLocalPos().x) : 0;
}

bool CVipLoungeUnit::MaySound() const {
    // The guests are silent while the camera is at the bonus slot's floor.
    return CScriptedUnit::MaySound() && mControl && !mControl->CheckAmbrelo();
}

// The avatar has arrived

void CVipLoungeUnit::PlayReservedAction() {
    if (!mControl) return;
    switch (GetReservedAction()) {
        case RA_VIP:
            return PlayerEnterVip(true);
        case RA_CASINO:
            PlayStanding();
            return mControl->EnterCasino();
        case RA_UPSTAIRS:
            PlayStanding();
            return mControl->StartMoveUp();
        default:
            return PlayStanding();
    }
}

void CVipLoungeUnit::PlayerEnterVip(bool standing) {
    if (standing) PlayStanding();
    if (CNewVipSystem::GetInstance().IsVipLobbyOpen()) return mControl->EnterVipLobby();
    CUIManager::GetInstance().OpenVipOnly();
}

void CVipLoungeUnit::StartEnterVip() {
    mOnEnterVip = true;
    // The avatar came here with RA_VIP reserved. Left in place, it would run PlayerEnterVip again
    // at the end of this walk.
    SetReservedAction(RA_NONE);
    SetMove(kVipRoom, CScrollMap::MOVE_SPEED, 1);
}

// The woman who strolls to and fro, and stops now and then

void CVipLoungeUnit::Stroll(float seconds) {
    // Step 0 strolls, step 1 is the pause.
    if (GetStep() != 0) {
        if (GetTime() < kStrollPause) return;
        SetStep(0);
        return PlayStanding();
    }
    float x = GetPosX() + (mStrollsRight ? seconds : -seconds) * kStrollSpeed;
    SetPosX(std::clamp(x, kStrollLeft, kStrollRight));
    // Clamping changed x, so an end of the path was passed. From -360 going right, 0.1 seconds
    // give -357, which is cut to -359, and the figure turns left.
    if (x != GetPosX()) {
        mStrollsRight = !mStrollsRight;
        mStrollsRight ? SetRight() : SetLeft();
    }
    if (GetTime() < 1) return;
    bool pauses = CRandomUtil::GetPercent() <= kStrollPauseChance;
    SetStep(pauses ? 1 : 0);
    if (pauses) PlayAnimation(1, false);
}

// The host of the bonus slot comes to the front, wishes good luck and leaves; after that he stays away

void CVipLoungeUnit::StartAmbreloGoodLuck() {
    PlayStanding();
    StartGoodLuckStep(GL_COME);
    // With an alpha of 0 the host is invisible until the first update fades him in.
    Glide(0, kHostPlace, kHostFront, 1, 0);
}

void CVipLoungeUnit::StartGoodLuckStep(GoodLuckStep step) {
    mGoodLuck = step;
    mGoodLuckTime = 0;
}

void CVipLoungeUnit::UpdateGoodLuck(float seconds) {
    mGoodLuckTime += seconds;
    if (mGoodLuck == GL_COME) {
        float share = std::min(mGoodLuckTime / kComeTime, 1.0f);
        // Place, size and alpha grow together: after 0.1 of the 0.2 seconds the share is 0.5, the
        // place (548.5, 30.1), the scale 1.5 and the alpha 0.5.
        Glide(share, kHostPlace, kHostFront, 1 + share, share);
        if (share < 1) return;
        StartGoodLuckStep(GL_WISH);
        PlayAnimation(kWish, false);
    } else if (mGoodLuck == GL_WISH) {
        if (mGoodLuckTime >= kWishTime) StartGoodLuckStep(GL_GO);
    } else if (mGoodLuck == GL_GO) {
        float share = std::min(mGoodLuckTime / kGoTime, 1.0f);
        // He keeps the double size he reached in GL_COME and only fades while he slides out.
        Glide(share, kHostFront, kHostExit, 2, 1 - share);
        if (share < 1) return;
        // Puts him back at his place in normal size but invisible. The step is GL_GONE before the
        // bonus slot hears of it, so the scene is already closed when that call runs.
        Glide(0, kHostPlace, kHostPlace, 1, 0);
        StartGoodLuckStep(GL_GONE);
        PlayStanding();
        mControl->GetBonusSlot().OnAmbreloSpinReadyAniDone();
    }
}

void CVipLoungeUnit::Glide(float share, Vec2 from, Vec2 to, float scale, float alpha) {
    Owner()->SetPosition(from + (to - from) * share);
    Owner()->SetScale(scale);
    if (mAni) mAni->SetAlpha(alpha);
}
