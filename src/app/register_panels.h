#pragma once

// Tells the hub which panels are built (shell/panel_table.h).
void RegisterPanels();
