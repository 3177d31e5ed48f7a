#pragma once

#include "lobby/floor_feature.h"
#include "lobby/lobby_tables.h"

class CLobbySceneControl;
class CLobbyUnit;

// Who is on the lobby's floor: the player's avatar, the staff, and two pairs of guests at machines drawn at
// random, of whom one plays and one watches.
class CLobbyPopulation : public FloorFeature {
  public:
    CLobbyPopulation(CLobbySceneControl& scene, const std::vector<CLobbyAniInfo>& characters);

    void LoadPlayerIcons();  // of the first players in the server's list, one for each guest

  private:
    void InitStaff(const std::vector<CLobbyAniInfo>& characters);
    void InitPlayer();
    void InitRandomNpcPlayer();
    void PlacePair(const CLobbyGamePos& place, int playerCode, int watcherCode);
    CLobbyUnit* PlaceGuest(const CLobbyGamePos& place, int code, Vec3 position);

    CLobbySceneControl& mScene;
    std::vector<Ref<CLobbyUnit>> mNpcPlayers;
};
