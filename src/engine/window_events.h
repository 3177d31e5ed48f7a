#pragma once

// Hands what the system tells the window on to Input, the renderer and the app.
void HandleWindowEvents();

// Until something happens, but no longer than that.
void WaitForWindowEvent(int milliseconds);
