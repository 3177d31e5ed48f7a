#pragma once

#include "engine/draw/image.h"
#include "lobby/scripted_unit.h"

class CLobbyMachineControl;
class CLobbySceneControl;

// A character of the lobby: the player's avatar, the staff, and those who play at the machines. The avatar
// walks where the lobby sends it, and into a machine when a game is to start.
class CLobbyUnit : public CScriptedUnit {
  public:
    enum ReservedAction { RA_NONE = 0, RA_COCKTAIL = 1, RA_GAME = 2, RA_LOUNGE = 3 };

    CLobbyUnit(CLobbySceneControl& control, const CLobbyAniInfo& info, int unitCode);
    void SetEventTargetCode(int code) { mEventTarget = code; }
    void SetMachineControl(CLobbyMachineControl* machine);

    // Where the avatar steps into the machine that it walks to.
    void SetReservedpos(float y);
    void ReturnToFloor();  // no game started after all

    void SendCocktailEvent();  // the avatar calls for a drink
    // The reels of its machine have stopped.
    void OnMachineEvent(bool won);

    // The picture of a player over a guest's head.
    void EnableIcon(bool enabled);
    void ChangeIconSprite(PictureRef picture);
    void DeleteIcon() { ChangeIconSprite(nullptr); }

    void PlayStanding() override;

  protected:
    const UnitScript* FindUnitScript() const override;
    void Init() override;
    void Behave(float seconds) override;
    void Tell(int unitCode) override;
    void Call(UnitCall call) override;
    float GetPlayerDistance() const override;
    bool MaySound() const override;
    bool IsVipUnit() const override;
    void PlayReservedAction() override;
    void OnVolumeChanged(float volume) override;
    float GetSize() const override { return mScale; }

  private:
    struct Gambler;
    void WaitForCocktail();
    void PlayWalkBack();
    void MoveForGamePlay(float seconds);
    void Gamble();
    void React(bool won);

    Ref<CLobbySceneControl> mControl;
    Ref<CLobbyMachineControl> mMachineControl;
    const Gambler* mGambler = nullptr;
    int mEventTarget;
    float mScale = 1;
    float mReservedPos = 0, mStartPosY = 0;
    bool mGamePlayOn = false;
    bool mIconEnabled = true;
};
