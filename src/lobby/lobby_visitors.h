#pragma once

#include <vector>

#include "lobby/floor_feature.h"
#include "lobby/lobby_a_player.h"

class CLobbySceneControl;

// Keeps a few of the richest other players on the lobby's floor. A tap on one opens their card.
class CLobbyVisitors : public FloorFeature {
  public:
    explicit CLobbyVisitors(CLobbySceneControl& scene);
    ~CLobbyVisitors() override;
    bool OnClick(Vec2 point, float center) override;

  private:
    void LoadCoinRanker();
    void OnLoadCoinRanker(bool success);
    void GenerateLobbyPlayer(bool fromTop);
    void OnLobbyPlayerHide();
    static bool IsOwn(const CCoinRank& who);
    bool IsHere(const CCoinRank& who) const;

    CLobbySceneControl& mScene;
    MiniIconList mGuestIcons;
    std::vector<Ref<CLobbyAPlayer>> mPlayers;
};
