#pragma once

#include <array>
#include <vector>

#include "engine/draw/image.h"
#include "engine/text/text.h"
#include "shell/panel_sounds.h"

// What the claw machine's planets were worth: one grows and bursts into its coins, or ten fly apart, burst
// one after the other, and their sum waits to be claimed.
class CPlanetResult : public Component {
  public:
    struct Prize {
        PictureRef planet;
        int64_t coins;
    };
    CPlanetResult(const PanelSounds& sounds, Callback<> onDone)
        : mSounds(sounds), mOnDone(std::move(onDone)) {}

    void Prepare(std::vector<Prize> prizes);  // the planets lie in the middle
    void Start();
    void Hide();

  protected:
    void OnWake() override;

  private:
    static constexpr size_t kPlanets = 10;
    Routine ShowOne();
    Routine ShowTen();
    void ShowPrize(Object* effect, int64_t coins);
    void StartFinale();
    void PointBeam(size_t index);
    void Write(int64_t coins);
    void OnClickMultiClaim();

    const PanelSounds& mSounds;
    Callback<> mOnDone;
    std::vector<Prize> mPrizes;
    std::array<Ref<Image>, kPlanets> mPlanets;
    std::array<Ref<Object>, kPlanets> mEffects;
    Ref<Object> mResult, mFinale, mBeam, mTotal, mTotalCoin;
    Ref<Text> mTotalText;
    bool mCanClaim = false;
};
