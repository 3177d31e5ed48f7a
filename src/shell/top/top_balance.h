#pragma once

#include <cstdint>

#include "engine/motion/skeleton.h"
#include "engine/text/text.h"

// The top bar's credit, rubies and level. They follow the player's data: the credit counts to its new value,
// an increase flashes beside it, and coins that arrive make the coin shine.
class TopBalance {
  public:
    void Init(const Referable* bar, Object* elements);
    void Update(float seconds);

    Object* GetCoin() const { return mCoin.Get(); }
    void ShowCoinFlash(bool visible, bool force);

  private:
    // The small "+1,400" that comes and goes. One at a time.
    struct Plus {
        Ref<Text> text;
        Color color;
        bool showing = false;
    };
    void CheckValues();
    void CheckLevel();
    void CountUp(float seconds);
    void SetBalance(int64_t balance);
    void ShowPlus(Plus& plus, int64_t value);
    void UpdateCoinFlash(float seconds);

    const Referable* mBar = nullptr;
    Ref<Object> mCoin;
    Ref<Skeleton> mFlashAni;
    Ref<Text> mBalanceText, mRubyText, mLevelText;
    Plus mAddCoin, mAddRuby;
    int64_t mBalance = 0, mTargetBalance = -1, mRubyCount = -1;
    int mLevel = -1;
    float mCheckTime = 0, mLevelCheckTime = 0;
    float mCountTime = 0, mTextTime = 0;
    bool mCounting = false;
    enum class Flash { Hidden, Shown, Waiting, Fading };
    Flash mFlashMode = Flash::Hidden;
    float mFlashTime = 0;
};
