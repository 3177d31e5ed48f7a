#pragma once

#include <gtest/gtest.h>

#include "../support/loopback_server.h"
#include "../support/scratch_folder.h"
#include "base/log.h"
#include "engine/object.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

// The main scene with nothing in it but its roots and the message box, a casino lobby that is ready at once,
// and a server that has every bundle.
class SceneTest : public testing::Test {
  protected:
    SceneTest();
    ~SceneTest() override;

    void Frames(int count = 1);
    void Press(const char* button);  // of the message box
    std::string BoxText() const;     // empty while it is closed

    LogCapture log;  // the scene lacks most of its elements, and says so
    ScratchFolder folder;
    LoopbackServer server;
    bool bundlesBroken = false, creditBroken = false;
    CUIManager& hub = CUIManager::GetInstance();
    Object* scene = nullptr;
    CGameManager* controller = nullptr;
};
