#pragma once

#include "lobby/unit_script.h"

// What the people of the maps do, by their codes.
const std::vector<UnitScript>& LobbyScripts();
const std::vector<UnitScript>& LoungeScripts();

// What the lobby tells all its characters.
enum MapNews { MUSIC_ENDED = 10, MUSIC_STARTED = 11 };
// What the coin man hears of a pointer over his counter.
enum PointerNews { POINTER_CAME = 1, POINTER_LEFT = 2 };
