#pragma once

#include <array>

#include "engine/callback.h"
#include "titles/kelvarn/kelvarn_symbol.h"

inline namespace GAME {

// A reel of Kelvarn: a column of blocks. Three stand in the window and shake while the answer is out; then
// they fall out of it, and the three that wait above fall in.
class CKelvarnReelControl {
  public:
    using OnSpinCompletedCallback = Callback<int>;  // with the reel's index

    // `shakeDone` comes when the blocks begin to fall, `landed` with the first new one.
    void SetSpinCompleteTrigger(OnSpinCompletedCallback shakeDone, OnSpinCompletedCallback landed,
                                int reelIndex);
    void AddSymbol(CKelvarnSymbol* symbol) { mSymbols[mCount++] = symbol; }  // six, from the top
    void RepositionAllSymbols();
    void SetBonusSymbol(int symbol, const PictureRef& background);  // -1 none

    void StartVibrator();
    void SetResultSymbol(int row1, int row2, int row3);
    void StartDrop(float vibTime);  // once they have shaken so long in all
    void Update(float seconds);
    bool IsCompleted() const { return mStatus == RS_IDLE; }
    CKelvarnSymbol* GetFinalSymbol(int row) const;

  private:
    enum REEL_STATUS { RS_IDLE, RS_VIB, RS_DROP_OUT, RS_DROP_IN };
    static constexpr size_t kRows = 3;

    void DropOut();
    void DropIn();
    void Settle();

    std::array<Ref<CKelvarnSymbol>, 2 * kRows> mSymbols;  // waiting, then in the window; each from the top
    size_t mCount = 0;
    OnSpinCompletedCallback mShakeDone, mLanded;
    int mReelIndex = 0;
    int mBonusSymbol = -1;

    REEL_STATUS mStatus = RS_IDLE;
    float mPassedTime = 0;
    float mVibTime = -1;  // not yet known
    bool mHasLanded = false;
};

}  // namespace GAME
