/*
 * Works through a queue of steps for the avatar from the front: Update starts the first step, and
 * later calls look whether it is done. Steps that open something leave the queue as they start, a
 * walk to a spot leaves once the polled position is close enough, and a walk to the lobby or
 * lounge leaves when OnLobbyStarted or OnLoungeStarted reports the arrival. OnMissionGo replaces
 * the queue with a new plan. A walk that has no way to go clears the whole plan, since the later
 * steps build on it.
 */
#include "shell/scene/player_actions.h"

#include <cmath>

#include "gamedata/achievement_codes.h"
#include "net/game_configure_manager.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

using Action = CPlayerActionInfo;
using Codes = AchievementCodes;

constexpr float kFloorY = -330;
constexpr float kActionCheckTime = 0.2f, kArrived = 0.1f;
constexpr int kBeginnerLevel = 10;  // up to it the title menu opens by itself

void OpenGameMenu() {
    CUIManager& hub = CUIManager::GetInstance();
    if (!hub.panels.gameList.IsVisible() && hub.GetTopUI()) hub.GetTopUI()->OnClickGameListOpen();
}

}  // namespace

void PlayerActions::Update(float seconds) {
    if (mActions.empty()) return;
    Action& action = mActions.front();
    if (!action.running) return Start(action);
    mCheckTime += seconds;
    if (mCheckTime < kActionCheckTime) return;
    mCheckTime = 0;
    if (action.actionCode == Action::AC_MOVE_TO_POS) CheckArrival();
}

// The running mark is set before the switch, because FinishWalk ignores a step without it. The
// opening cases pop first and open afterwards, so code that reaches this plan from the opened
// panel finds the step gone. The pop destroys the object behind `action`, which must not be used
// after it.
void PlayerActions::Start(Action& action) {
    CUIManager& hub = CUIManager::GetInstance();
    mCheckTime = 0;
    action.running = true;
    switch (action.actionCode) {
        case Action::AC_MOVE_TO_LOBBY:
            return StartWalkToLobby();
        case Action::AC_MOVE_TO_LOUNGE:
            return StartWalkToLounge();
        case Action::AC_MOVE_TO_POS:
            // Without a map the step still counts as running; the next arrival check then finds no
            // map and clears the plan.
            if (hub.GetMap()) hub.GetMap()->MoveToTarget(action.actionTarget);
            return;
        case Action::AC_OPEN_DICE:
            mActions.pop_front();
            return hub.OpenBoardGame();
        case Action::AC_OPEN_ZINTARO:
            mActions.pop_front();
            return hub.OpenPlanetGame(false);
        case Action::AC_OPEN_LOTTO:
            mActions.pop_front();
            return hub.OpenLotto();
        case Action::AC_OPEN_GAMEMENU:
            mActions.pop_front();
            return OpenGameMenu();
    }
}

void PlayerActions::StartWalkToLobby() {
    CGameManager* scene = CGameManager::GetInstance();
    if (scene->IsGamePlaying()) {
        // These places are in the casino lobby, wherever the game was entered from.
        if (scene->Game().IsFromVipLobby()) CGameConfigureManager::GetInstance().ClearPlayerPos();
        scene->SetFromVip(false);
        scene->StopGame();
    } else if (LoungeMap* lounge = CUIManager::GetInstance().GetVipLoungeInstance()) {
        lounge->OnToCasinoArrowClick(false);
    } else {
        // Neither a game nor the lounge is there to leave, so no lobby start would end this step.
        // Add it just where one of them is present, as PlanMiniGame does.
        Clear();
    }
}

void PlayerActions::StartWalkToLounge() {
    CUIManager& hub = CUIManager::GetInstance();
    if (hub.GetLobbyInstance())
        hub.GetLobbyInstance()->OnClickToLounge(false);
    else if (hub.GetVipLobbyInstance())
        hub.GetVipLobbyInstance()->OnClickToLounge(false);
    else
        Clear();
}

void PlayerActions::CheckArrival() {
    WalkMap* map = CUIManager::GetInstance().GetMap();
    if (!map) return Clear();
    // Only x decides. With a target of 3749, a player at 3749.08 has arrived and one at 3749.2 has
    // not.
    if (std::abs(map->GetPlayerLocalPos().x - mActions.front().actionTarget.x) <= kArrived)
        mActions.pop_front();
}

void PlayerActions::OnLoungeStarted() {
    FinishWalk(Action::AC_MOVE_TO_LOUNGE);
}

void PlayerActions::OnLobbyStarted() {
    // A plan on its way takes precedence, and the game list mark stays set for a later lobby
    // start.
    if (!mActions.empty()) return FinishWalk(Action::AC_MOVE_TO_LOBBY);

    CGameConfigureManager& marks = CGameConfigureManager::GetInstance();
    if (!marks.CheckGameListOpenning()) return;
    marks.SetGameListOpenning(false);
    if (CUserData::GetInstance().userLevel <= kBeginnerLevel)
        OpenGameMenu();
    else if (CUITop* top = CUIManager::GetInstance().GetTopUI())
        top->ShowSlotMenuHand();
}

void PlayerActions::FinishWalk(Action::ACTION_CODE code) {
    // A start that the front step doesn't wait for, such as the lounge's during a walk to the
    // lobby, changes nothing.
    if (!mActions.empty() && mActions.front().running && mActions.front().actionCode == code)
        mActions.pop_front();
}

void PlayerActions::OnMissionGo(int missionCode) {
    Clear();
    CUIManager& hub = CUIManager::GetInstance();
    switch (missionCode) {
        case Codes::MS_SPIN:
        case Codes::MS_FREESPIN:
        case Codes::MS_TOURNAMENT:
            if (!hub.GetMap()) return;
            if (hub.GetVipLoungeInstance()) Add({Action::AC_MOVE_TO_LOBBY});
            return Add({Action::AC_OPEN_GAMEMENU});
        case Codes::MS_KABRINO:
            return PlanMiniGame(Action::AC_OPEN_DICE, 3749, 4341.366f);
        case Codes::MS_ZINTARO:
            return PlanMiniGame(Action::AC_OPEN_ZINTARO, 4186, 4759.675f);
        case Codes::MS_LOTTERY:
            return PlanMiniGame(Action::AC_OPEN_LOTTO, 563, 1319.581f);
        case Codes::MS_TIMEBONUS:
            return hub.OpenShop(CGameManager::GetInstance()->Game().GetName());
        case Codes::MS_EVENT_WHEEL:
            return hub.OpenWheel(false);
        default:
            return;
    }
}

// After a game or the lounge the walk begins in the casino lobby, so lobbyX holds. For MS_LOTTERY
// that gives three steps: to the lobby, to x 563, open. In the VIP lobby it gives two, with x
// 1319.581.
void PlayerActions::PlanMiniGame(Action::ACTION_CODE open, float lobbyX, float vipLobbyX) {
    CUIManager& hub = CUIManager::GetInstance();
    float x = lobbyX;
    if (hub.GetVipLoungeInstance() || CGameManager::GetInstance()->IsGamePlaying())
        Add({Action::AC_MOVE_TO_LOBBY});
    else if (!hub.GetMap())
        return;
    else if (!hub.GetLobbyInstance())
        x = vipLobbyX;
    Add({Action::AC_MOVE_TO_POS, {x, kFloorY}});
    Add({open});
}
