#pragma once

#include <string>

// Makes the game's scenes, panels and titles known and loads the boot scene. For App::Open.
void StartGame();

// After App::Open, in place of the boot scene. False, with a sentence in `error`, for a name that none has.
bool StartInDeveloperScene(const std::string& name, std::string& error);
