/*
 * Moves a figure along x and keeps its animation, facing and glass in step with that. SetMove
 * records the target and turns the figure; MoveUnit then advances it each frame until it arrives
 * and runs the reserved action or OnArrived. A player's figure is played through PlayDressed,
 * which puts its clothes on again each time, while the others use plain animations.
 */
#include "lobby/walker.h"

#include <cmath>

#include "net/profile_loader.h"

namespace {

// Animations of a player's figure in the maps' tables.
constexpr int kManStanding = 2, kManWalking = 3, kWomanStanding = 6, kWomanWalking = 7;

constexpr Vec2 kGlassPlace = {28.1f, 94.7f};
constexpr float kGlassSize = 0.7f;

}  // namespace

void CWalker::SetMove(float target, float speed, float timeScale) {
    mMoveOnTarget = true;
    mTargetPos = target;
    mMoveSpeed = speed;
    mTargetMoveMode = timeScale > 1 ? RUNNING : WALKING;
    bool right = target > GetPosX();
    mMoveDir = right ? 1.0f : -1.0f;
    Face(!right);
}

void CWalker::MoveUnit(float seconds) {
    if (mMoveAniMode != mTargetMoveMode) PlayingMoving(mTargetMoveMode);
    float step = seconds * mMoveSpeed;
    float rest = std::abs(GetPosX() - mTargetPos);
    // Kept in a local because the arrival code below may call SetMove, which changes mMoveDir; the
    // last piece must still go the old way.
    float direction = mMoveDir;
    // At 95 with the target 100, a step of 15 is cut to the remaining 5, so the figure never
    // overshoots. The flag is cleared before the action runs, so that a new walk started there is
    // not cancelled.
    if (step > rest) {
        step = rest;
        mMoveOnTarget = false;
        mReservedPlayerAction ? PlayReservedAction() : OnArrived();
    }
    MovePosX(step * direction);
}

void CWalker::PlayStanding() {
    mMoveAniMode = mTargetMoveMode = STANDING;
    if (IsPlayer())
        PlayDressed(mSkin.woman ? kWomanStanding : kManStanding, true, 1);
    else
        PlayAnimation(0, true);
}

void CWalker::PlayingMoving(MoveMode mode) {
    // Other figures return here and keep their current animation while they move.
    if (!IsPlayer() || mode == mMoveAniMode) return;
    mMoveAniMode = mode;
    PlayDressed(mSkin.woman ? kWomanWalking : kManWalking, true, mode == WALKING ? GetPace() : 2);
}

void CWalker::PlayDressed(int number, bool loop, float timeScale) {
    const CLobbyAni* animation = GetAnimation(number);
    if (!mAni || !animation) return;
    mAni->Clear();
    mAni->Play(animation->name, loop, timeScale);
    mSkin.Apply(*mAni);
    mAni->Advance(0);
}

void CWalker::PlayAnimation(int number, bool loop) {
    const CLobbyAni* animation = GetAnimation(number);
    if (mAni && animation) mAni->Play(animation->name, loop);
}

// The art of a player's figure looks to the left, that of the others to the right.
void CWalker::Face(bool left) {
    mLeft = left;
    float size = GetSize();
    // A negative x scale mirrors the art: a player facing left gets +size and facing right -size,
    // the others the reverse.
    Owner()->SetScale(Vec2{left == IsPlayer() ? size : -size, size});
    SetCocktailPos();
}

void CWalker::OnAvatarChanged() {
    const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile();
    if (!profile) return;
    SetAvatar(profile->GetAvatar());
    PlayStanding();
}

void CWalker::SetCocktailTrans(Object* glass, float depth) {
    mCocktailTrans = glass;
    mCocktailDepth = depth;
    SetCocktailPos();
}

void CWalker::SetCocktailPos() {
    if (!mCocktailTrans) return;
    // Facing left, the glass sits at x 28.1 with an x scale of -0.7; facing right, at -28.1 with
    // 0.7. Face calls this at every turn.
    float side = mLeft ? 1.0f : -1.0f;
    mCocktailTrans->SetPosition(Vec3{side * kGlassPlace.x, kGlassPlace.y, mCocktailDepth});
    mCocktailTrans->SetScale(Vec2{-side * kGlassSize, kGlassSize});
}
