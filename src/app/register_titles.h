#pragma once

// Tells the machine factory which games are built (slot/game_instance_manager.h).
void RegisterTitles();
