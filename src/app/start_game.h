#pragma once

// Makes the game's scenes, panels and titles known and loads the boot scene. For App::Open.
void StartGame();
