/*
 * Keeps the controller in a Ref, which is resolved anew on each request.
 */
#include "foundation/current_game_manager.h"

namespace {
Ref<Component> sCurrent;
}

void CCurrentGameManager::SetCurrentGameManager(Component* controller) {
    sCurrent = controller;
}

Component* CCurrentGameManager::GetCurrentGameManager() {
    return sCurrent.Get();
}
