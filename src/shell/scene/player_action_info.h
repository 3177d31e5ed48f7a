#pragma once

#include "engine/math.h"

// One step of a plan for the player's avatar: where to walk, or what to open there.
struct CPlayerActionInfo {
    enum ACTION_CODE {
        AC_MOVE_TO_LOBBY,
        AC_MOVE_TO_LOUNGE,
        AC_MOVE_TO_POS,
        AC_OPEN_DICE,
        AC_OPEN_ZINTARO,
        AC_OPEN_LOTTO,
        AC_OPEN_GAMEMENU
    };
    ACTION_CODE actionCode = AC_MOVE_TO_LOBBY;
    Vec2 actionTarget;  // for AC_MOVE_TO_POS
    bool running = false;
};
