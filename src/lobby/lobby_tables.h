#pragma once

#include <vector>

#include "foundation/asset_info.h"
#include "lobby/lobby_ani_info.h"
#include "lobby/lobby_game_list.h"
#include "shell/lobby_mini_icon.h"

// A machine at which two characters stand: one plays, one watches.
struct CLobbyGamePos {
    int layer = 0;
    std::string name;  // of the machine's element
    int gameCode = 0;
    int slotType = 0;
    Vec3 player;
    float scale = 1;
    Vec3 watcher;
};

// The maps' built-in tables. A table that is missing or broken leaves its list empty or short and a line in
// the log; the map goes on without those rows.
class LobbyTables {
  public:
    static std::vector<CLobbyGameList> LoadGameList(bool vip, const Object* root);
    static std::vector<CLobbyGamePos> LoadGamePos(bool vip);
    static std::vector<CLobbyAniInfo> LoadAniInfo(bool vip);
    static std::vector<CLobbyGameList> LoadLoungeMenu(const Object* root);
    static std::vector<CVipLoungeAniInfo> LoadLoungeAniInfo();

    // Small pictures out of a bundle's atlas: of the games, and in the lobby under -1 to -4 of the avatars.
    static MiniIconList LoadGameIcons(const CAssetInfo* asset);
    static MiniIconList InitMiniIcons(const CAssetInfo* asset);
};
