#pragma once

#include <gtest/gtest.h>

#include "../support/loopback_server.h"
#include "../support/scratch_folder.h"
#include "base/log.h"
#include "lobby/lobby_scene_control.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

// The casino's floor in the main scene, with the real layouts and tables, and a server that knows one game.
class LobbyStage : public testing::Test {
  protected:
    LobbyStage();
    ~LobbyStage() override;

    void Run(float seconds);
    void Tap(float x, float y);  // in design units from the middle of the screen
    CLobbySceneControl* Lobby() const { return static_cast<CLobbySceneControl*>(hub.panels.lobby.Get()); }

    LogCapture log;
    ScratchFolder folder;
    LoopbackServer server;
    CUIManager& hub = CUIManager::GetInstance();
};
