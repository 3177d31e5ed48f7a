/*
 * Books a reward and, if that yields coins, has the main scene show them from a start point.
 */
#include "shell/take_coins.h"

#include "shell/scene/game_manager.h"

void TakeCoins(Reward reward, const Object* button, float startScale) {
    CGameManager* scene = CGameManager::GetInstance();
    // Book comes first in the condition, so the reward is booked even when the scene or the button
    // is gone.
    if (reward.Book() > 0 && scene && button)
        scene->ShowCoinGet(scene->WorldToGame(button->WorldPosition()), startScale);
}

void TakeCoinsFromCentre(Reward reward, float startScale) {
    CGameManager* scene = CGameManager::GetInstance();
    if (reward.Book() > 0 && scene) scene->ShowCoinGet({}, startScale);
}
