#pragma once

#include "engine/motion/animation.h"
#include "slot/big_coin_control.h"
#include "slot/hot_time_coin_flame.h"
#include "titles/kit/title_sounds.h"
#include "titles/kit/win_count.h"

class CGameInstance;

// What a machine shows and plays around a win while it counts up: coin showers that grow with the stages of a
// big win, their music, and the flame of a hot-time bonus. All of it ships with the app.
class CTitleCelebration {
  public:
    CTitleCelebration(CGameInstance& machine, CTitleSounds& sounds) : mMachine(machine), mSounds(sounds) {}
    void Init(float flameY);
    CTitleSounds& Sounds() { return mSounds; }

    void ShowShortCoin(bool hotTime);
    void PlayHotTimeCoinFlame();
    void StopHotTimeCoinFlame();

    void StartStage(WinStage stage, float coinsDelay);  // its music and its coins
    void PlayBigMusic(WinStage stage);
    void StartCoins(WinStage stage, float coinsDelay);  // the first stage's may come later
    void EndStages();                                   // the count has ended; the music goes on
    void FadeOutBigMusic();

  private:
    void ShowCoins(WinStage stage);
    void StopCoins();
    void DimReels(bool dim);
    Ref<CBigCoinControl> MakeShower(const char* name, const char* size, CBigCoinControl::PLAY_MODE mode);

    CGameInstance& mMachine;
    CTitleSounds& mSounds;
    Ref<CBigCoinControl> mSmallCoin;
    std::array<Ref<CBigCoinControl>, 3> mStageCoins;  // by stage
    CHotTimeCoinFlame mHotTimeFlame;
    Ref<Animator> mReelShade;
    bool mReelsDimmed = false;
    bool mCoinsWanted = false;
};
