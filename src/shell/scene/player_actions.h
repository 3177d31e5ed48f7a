#pragma once

#include <deque>

#include "shell/scene/player_action_info.h"

// The plan that the avatar works through by itself: walk to the lobby, walk to the machine, open it. A touch
// of the player on a map drops it, and so does the start of a game.
class PlayerActions {
  public:
    void Add(CPlayerActionInfo action) { mActions.push_back(action); }
    void Clear() { mActions.clear(); }

    void Update(float seconds);
    void OnMissionGo(int missionCode);  // the go button of a daily mission
    void OnLoungeStarted();
    void OnLobbyStarted();

  private:
    void Start(CPlayerActionInfo& action);
    void StartWalkToLobby();
    void StartWalkToLounge();
    void CheckArrival();
    void FinishWalk(CPlayerActionInfo::ACTION_CODE code);
    void PlanMiniGame(CPlayerActionInfo::ACTION_CODE open, float lobbyX, float vipLobbyX);

    std::deque<CPlayerActionInfo> mActions;
    float mCheckTime = 0;
};
