/*
 * Keeps three pools of coin sprites and flies them to the top bar's coin. Init must come first,
 * since it fills the pools; Start then sends off a whole pool, and Update moves it each frame
 * until its last coin has landed.
 */
#include "shell/scene/coin_flights.h"

#include "base/format.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kCoins = 8;
constexpr float kDelayStep = 0.05f;
constexpr float kFastFlight = 0.3f, kSlowFlight = 0.8f;

}  // namespace

void CoinFlights::Init(const Referable* owner, Object* gameRoot) {
    for (int i = 0; i < kCoins; i++) {
        // The top bar's coin shines from the first slow coin's arrival to the last one's.
        Callback<> arrived;
        if (i == 0 || i == kCoins - 1)
            arrived = {owner, [i] { CUIManager::GetInstance().ShowCoinGetResult(i == 0); }};
        // Each coin waits 0.05 s longer than the one before, so the eighth sets off after 0.35 s
        // and the coins form a trail.
        mCoins.coins.emplace_back(CUIUtil::FindChild(gameRoot, Format("coinget{0}", i + 1)), kFastFlight,
                                  float(i) * kDelayStep);
        mSlowCoins.coins.emplace_back(CUIUtil::FindChild(gameRoot, Format("coinget2{0}", i + 1)), kSlowFlight,
                                      float(i) * kDelayStep, std::move(arrived));
    }
    mMiniCoin.coins.emplace_back(CUIUtil::FindChild(gameRoot, "minicoin"), kFastFlight, 0.0f);
}

void CoinFlights::Start(Pool& pool, Vec2 from, float startScale, float endScale) {
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(CSoundManager::COIN_SND, false, true);
    Vec2 to = CUIManager::GetInstance().GetCoinPos();
    for (CCoinGetEffect& coin : pool.coins)
        coin.Start(from, to, startScale, endScale);
    pool.flying = true;
}

void CoinFlights::Update(float seconds) {
    for (Pool* pool : {&mCoins, &mSlowCoins, &mMiniCoin}) {
        if (!pool->flying) continue;
        // Lowered first and raised again by any coin that still waits or flies, so a pool rests
        // once all have landed.
        pool->flying = false;
        for (CCoinGetEffect& coin : pool->coins)
            if (coin.Update(seconds)) pool->flying = true;
    }
}
