#pragma once

#include <vector>

#include "shell/scene/coin_get_effect.h"

// The coins that fly to the top bar when the player collects something. They are made once and used again for
// every flight; a new flight of the same kind takes over those in the air.
class CoinFlights {
  public:
    void Init(const Referable* owner, Object* gameRoot);
    void Update(float seconds);

    // From a place in the game root's space.
    void Show(Vec2 from, float startScale, float endScale) { Start(mCoins, from, startScale, endScale); }
    void ShowSlow(Vec2 from, float startScale) { Start(mSlowCoins, from, startScale, 0.4f); }
    void ShowMini(Vec2 from) { Start(mMiniCoin, from, 1, 0.6f); }

  private:
    struct Pool {
        std::vector<CCoinGetEffect> coins;
        bool flying = false;
    };
    void Start(Pool& pool, Vec2 from, float startScale, float endScale);

    Pool mCoins, mSlowCoins, mMiniCoin;
};
