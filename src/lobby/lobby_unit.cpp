/*
 * Drives the lobby's characters on top of CScriptedUnit. A unit follows its script unless its code
 * stands in the gambler table; then it waits, plays or guesses, and shows a win or a loss. Events
 * for other units go through the scene control. For a game the avatar is moved along y into a
 * machine while it fades: SetReservedpos has to store target and start before PlayReservedAction
 * begins the walk, and ReturnToFloor takes it back.
 */
#include "lobby/lobby_unit.h"

#include <algorithm>
#include <cmath>

#include "base/random_util.h"
#include "engine/screen.h"
#include "lobby/lobby_machine_control.h"
#include "lobby/lobby_scene_control.h"
#include "lobby/lobby_scripts.h"
#include "lobby/lobby_sounds.h"
#include "net/game_configure_manager.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kManWalk = 3, kWomanWalkBack = 5;
constexpr int kDiceHost = 27, kClawMachine = 28;
constexpr int kBartender = 11, kVipBartender = 200;
constexpr int kWin = 1, kLose = 2;  // animations, and steps, of who plays at a machine
constexpr float kSpinEvery = 2, kGuessEvery = 10, kGuessChance = 40;

}  // namespace

// Those who play at a machine.
struct CLobbyUnit::Gambler {
    std::vector<int> codes;
    int winSound, loseSound;
    float luck;
};

CLobbyUnit::CLobbyUnit(CLobbySceneControl& control, const CLobbyAniInfo& info, int unitCode)
    : CScriptedUnit(unitCode), mControl(&control), mEventTarget(info.eventTarget) {
    // Static, so that mGambler can point into the table for as long as the unit lives. A code that
    // is not listed leaves mGambler null, and the unit follows its script.
    static const std::vector<Gambler> kGamblers = {
        {{2, 4, 102, 104}, LSND_WOMAN_SLOT_WIN, LSND_WOMAN_SLOT_LOSE, 70},
        {{3, 5, 103, 105}, LSND_MAN_SLOT_WIN, LSND_MAN_SLOT_LOSE, 70},
        {{300, 301}, VSND_MAN_SLOT_WIN, VSND_MAN_SLOT_LOSE, 60},
        {{302, 303}, VSND_WOMAN_SLOT_WIN, VSND_WOMAN_SLOT_LOSE, 60},
    };
    SetAniInfo(info);
    for (const Gambler& gambler : kGamblers)
        if (std::find(gambler.codes.begin(), gambler.codes.end(), unitCode) != gambler.codes.end())
            mGambler = &gambler;
}

void CLobbyUnit::SetMachineControl(CLobbyMachineControl* machine) {
    mMachineControl = machine;
}

const UnitScript* CLobbyUnit::FindUnitScript() const {
    return FindScript(LobbyScripts(), mUnitCode);
}

void CLobbyUnit::Init() {
    // The size comes from the object as it was placed in the map, and GetSize reports it from then
    // on. The player's avatar keeps 1.
    if (!IsPlayer()) mScale = Owner()->Scale().y;
    CScriptedUnit::Init();
}

void CLobbyUnit::PlayStanding() {
    if (mUnitCode != kClawMachine) return CScriptedUnit::PlayStanding();
    if (mAni) mAni->Clear();  // it stands still
}

void CLobbyUnit::Behave(float seconds) {
    // The walk into the machine waits until ordinary movement has ended. It runs beside the usual
    // behaviour, not in its place.
    if (mGamePlayOn && !IsMoving()) MoveForGamePlay(seconds);
    mGambler ? Gamble() : CScriptedUnit::Behave(seconds);
}

void CLobbyUnit::Tell(int unitCode) {
    if (mControl) mControl->SendEventToUnit(unitCode, mUnitCode, 0);
}

void CLobbyUnit::Call(UnitCall call) {
    if (!mControl) return;
    if (call == UnitCall::Served) mControl->OnCocktailReady();
    if (call == UnitCall::MusicAgain) mControl->OnLobbyMusicCompleted2();
}

float CLobbyUnit::GetPlayerDistance() const {
    // Brings world units back to design units: on a screen twice the design height the factor is
    // 0.5, so 200 apart counts as 100.
    float scale = Screen::kDesignHeight / float(Screen::Height());  // the floor is scaled by the height alone
    return mControl ? std::abs(Owner()->WorldPosition().x - mControl->GetPlayerWorldX()) * scale : 0;
}

bool CLobbyUnit::MaySound() const {
    const PanelTable& panels = CUIManager::GetInstance().panels;
    bool isHost = mUnitCode == kDiceHost || mUnitCode == kClawMachine;
    // These two keep quiet while the board game or the planet game is open over the lobby.
    if (isHost && (panels.boardGame.IsVisible() || panels.planetGame.IsVisible())) return false;
    return CScriptedUnit::MaySound();
}

bool CLobbyUnit::IsVipUnit() const {
    return mControl && mControl->IsVipLobby();
}

void CLobbyUnit::SendCocktailEvent() {
    if (mControl) mControl->SendEventToUnit(IsVipUnit() ? kVipBartender : kBartender, mUnitCode, 0);
}

// The bartender ends the wait when he has served.
void CLobbyUnit::WaitForCocktail() {
    // The control is used untested here because PlayReservedAction, the caller, has returned
    // already if there is none.
    mControl->SendEventToUnit(kBartender, mUnitCode, 0);
    mControl->SetWaitCocktail();
    PlayStanding();
}

void CLobbyUnit::EnableIcon(bool enabled) {
    mIconEnabled = enabled;
    if (!enabled) DeleteIcon();
}

void CLobbyUnit::ChangeIconSprite(PictureRef picture) {
    Object* icon = Owner()->Find("icon");
    if (!icon) return;
    // A null picture hides the icon, which is how DeleteIcon works. A picture set while icons are
    // disabled stays hidden, and EnableIcon(true) alone does not bring it up: that takes another
    // call of this method.
    icon->SetActive(mIconEnabled && picture);
    icon->Get<Image>()->SetPicture(std::move(picture));
}

// Into a machine

void CLobbyUnit::PlayReservedAction() {
    if (!mControl) return;
    if (GetReservedAction() == RA_COCKTAIL) return WaitForCocktail();
    if (GetReservedAction() == RA_LOUNGE) return mControl->EnterToLounge();
    if (GetReservedAction() != RA_GAME) return PlayStanding();
    // Only the start of the walk happens here. Behave carries it on frame by frame, and the game
    // is started by MoveForGamePlay on arrival.
    mControl->SetWaitGamePlay();
    PlayWalkBack();
    mGamePlayOn = true;
    CGameConfigureManager::GetInstance().SetPlayerPos(mControl->GetPosType(), GetPosX());
}

void CLobbyUnit::PlayWalkBack() {
    PlayDressed(mSkin.woman ? kWomanWalkBack : kManWalk, true, 1);
}

void CLobbyUnit::SetReservedpos(float y) {
    mReservedPos = y;
    // The start is kept for two uses: the fade is measured against the whole way, and
    // ReturnToFloor puts the avatar back there.
    mStartPosY = GetPosY();
}

void CLobbyUnit::MoveForGamePlay(float seconds) {
    // The way left has a sign, so the walk works up and down. The alpha is the share still to go:
    // from y 0 to 100, at 75, it is 0.25. If start and target are the same, the test avoids a
    // division by zero and the walk ends in this call.
    float way = mReservedPos - GetPosY(), whole = std::abs(mStartPosY - mReservedPos);
    float step = std::min(seconds * mMoveSpeed, std::abs(way));
    if (mAni) mAni->SetAlpha(whole > 0 ? std::abs(way) / whole : 0);
    Owner()->SetY(GetPosY() + std::copysign(step, way));
    // The step is capped at the way left, so the two are equal exactly on arrival and the avatar
    // cannot overshoot.
    if (step < std::abs(way)) return;
    mGamePlayOn = false;
    PlayStanding();
    if (mControl) mControl->StartPlayGame();
}

void CLobbyUnit::ReturnToFloor() {
    Owner()->SetY(mStartPosY);
    if (mAni) mAni->SetAlpha(1);
    SetReservedAction(RA_NONE);
    PlayStanding();
}

// At a machine

void CLobbyUnit::Gamble() {
    // A step other than 0 means that a reaction is showing. The step is also the number of its
    // animation, whose time decides when to stand again; without such an animation the reaction
    // ends at once.
    if (GetStep() != 0) {
        const CLobbyAni* act = GetAnimation(GetStep());
        if (act && GetTime() < act->time) return;
        SetStep(0);
        return PlayStanding();
    }
    if (GetTime() < (mMachineControl ? kSpinEvery : kGuessEvery)) return;
    SetStep(0);
    if (mMachineControl) {
        // A busy machine is left alone until the next turn. The outcome is not drawn here but
        // comes in through OnMachineEvent.
        if (mMachineControl->IsIdle()) mMachineControl->StartSpinEvent(this);
    } else if (CRandomUtil::GetPercentF() < kGuessChance) {
        // Without a machine the unit makes up its own result: a draw below 40 lets it react at
        // all, and with a luck of 70 a second draw below 70 is a win.
        React(CRandomUtil::GetPercent() < mGambler->luck);
    }
}

void CLobbyUnit::OnMachineEvent(bool won) {
    React(won);
    if (won && mMachineControl) mMachineControl->StartBigwinEvent();
}

void CLobbyUnit::React(bool won) {
    if (!mGambler) return;
    SetStep(won ? kWin : kLose);
    PlaySound(won ? mGambler->winSound : mGambler->loseSound);
    PlayAnimation(won ? kWin : kLose, false);
    // The target hears 0 for a win and 1 for a loss, the reverse of the bool.
    if (mControl) mControl->SendEventToUnit(mEventTarget, mUnitCode, won ? 0 : 1);
}

void CLobbyUnit::OnVolumeChanged(float volume) {
    if (mMachineControl) mMachineControl->SetSoundVolume(volume);
}
