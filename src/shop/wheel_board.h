#pragma once

#include "engine/callback.h"
#include "engine/text/text.h"
#include "gamedata/wheel_result.h"

// The board that adds up what one spin of a prize wheel brought, until the player collects it.
class WheelBoard : public Behaviour {
  public:
    // The wheel's sounds of the board: `soundBase` and these.
    enum { SND_COIN = 0, SND_RESULT = 5 };

    WheelBoard(bool hasMultiplier, int soundBase) : mHasMultiplier(hasMultiplier), mSoundBase(soundBase) {}

    void SetCollectListener(Callback<> listener) { mOnCollect = std::move(listener); }
    void Open(const CUserFreeCoinInfo& result);
    void Close();
    Object* GetCollectButton() const { return mCollect.Get(); }

  protected:
    void OnWake() override;

  private:
    Routine AddUp(CUserFreeCoinInfo result);
    void Write(const char* line, std::string_view text);
    void CountUp(const char* line, int64_t value);
    void StopCounting();

    bool mHasMultiplier;
    int mSoundBase;
    Callback<> mOnCollect;
    Ref<Object> mCollect;
};
