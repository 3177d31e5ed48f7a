#include "foundation/current_game_manager.h"

namespace {
Ref<Component> current;
}

void CCurrentGameManager::SetCurrentGameManager(Component* controller) {
    current = controller;
}

Component* CCurrentGameManager::GetCurrentGameManager() {
    return current.Get();
}
