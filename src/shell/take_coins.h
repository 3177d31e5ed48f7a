#pragma once

#include "net/reward.h"

class Object;

// Books a reward now. Its coins, if it has any, fly to the top bar from the button that brought them, or from
// the screen's centre.
void TakeCoins(Reward reward, const Object* button, float startScale = 0.7f);
void TakeCoinsFromCentre(Reward reward, float startScale = 0.8f);
