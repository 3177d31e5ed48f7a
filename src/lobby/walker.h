#pragma once

#include "engine/component.h"
#include "lobby/avatar_skin.h"
#include "lobby/lobby_ani_info.h"

// A figure that walks a map: it stands, walks to a place, faces the way it goes and wears a player's clothes.
// The player's avatar, the people of the maps and the other players are all walkers.
class CWalker : public Behaviour {
  public:
    enum MoveMode { STANDING, WALKING, RUNNING };
    static constexpr int kPlayerCode = 1;

    void SetAniInfo(CLobbyAniInfo info) { mAniInfo = std::move(info); }
    int GetUnitCode() const { return mUnitCode; }
    bool IsPlayer() const { return mUnitCode == kPlayerCode; }

    // Only the x of a place changes while walking. A time scale above 1 runs.
    void SetMove(float target, float speed, float timeScale);
    void StopMove() { mMoveOnTarget = false; }  // the animation stays
    bool IsMoving() const { return mMoveOnTarget; }
    MoveMode GetMoveAniMode() const { return mMoveAniMode; }

    // What the avatar does when it arrives; 0 stands.
    void SetReservedAction(int action) { mReservedPlayerAction = action; }
    int GetReservedAction() const { return mReservedPlayerAction; }

    virtual void PlayStanding();
    void PlayingMoving(MoveMode mode);
    void PlayAnimation(int number, bool loop);

    void SetLeft() { Face(true); }
    void SetRight() { Face(false); }

    float GetPosX() const { return Owner()->Position().x; }
    float GetPosY() const { return Owner()->Position().y; }
    void SetPosX(float x) { Owner()->SetX(x); }
    void MovePosX(float distance) { SetPosX(GetPosX() + distance); }

    void SetAvatar(AvatarCode avatar) { mSkin.Set(avatar); }
    void OnAvatarChanged();  // takes the profile's clothes and stands

    // The glass in its hand, or none.
    void SetCocktailTrans(Object* glass, float depth);

  protected:
    explicit CWalker(int unitCode = kPlayerCode) : mUnitCode(unitCode) {}
    void OnWake() override { mAni = Owner()->Get<Skeleton>(); }

    // One frame of a walk. On arrival the reserved action runs, before the last piece of the way is done.
    void MoveUnit(float seconds);
    virtual void PlayReservedAction() {}
    virtual void OnArrived() { PlayStanding(); }
    virtual float GetSize() const { return 1; }  // of the figure, in either direction
    virtual float GetPace() const { return 1; }  // of its walk: 1 is that of MOVE_SPEED
    virtual void Face(bool left);

    // An animation of a player's figure, dressed from its first frame on.
    void PlayDressed(int number, bool loop, float timeScale);
    const CLobbyAni* GetAnimation(int number) const { return mAniInfo.GetAnimation(number); }
    void SetCocktailPos();

    Ref<Skeleton> mAni;
    CLobbyAniInfo mAniInfo;
    CAvatarSkin mSkin;
    int mUnitCode;
    float mMoveSpeed = 0;

  private:
    float mTargetPos = 0;
    float mMoveDir = 1;
    bool mMoveOnTarget = false;
    bool mLeft = false;
    MoveMode mMoveAniMode = STANDING, mTargetMoveMode = STANDING;
    int mReservedPlayerAction = 0;
    Ref<Object> mCocktailTrans;
    float mCocktailDepth = 0;
};
