#pragma once

#include <string>

#include "slot/big_coin_control.h"

// A developer's scene for the four showers of coins: Z, X, C and V play one each, and the space bar stops
// all.
class CCoinTest : public Behaviour {
  protected:
    void OnStart() override;
    void OnUpdate(float seconds) override;

  private:
    Ref<CBigCoinControl> MakeShower(const std::string& name, CBigCoinControl::PLAY_MODE mode);
    void PlayChosen();

    Ref<CBigCoinControl> mShort, mBig, mSuper, mMega;
};
