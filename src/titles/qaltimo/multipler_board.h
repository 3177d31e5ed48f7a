#pragma once

#include <array>

#include "engine/object.h"
#include "engine/routine.h"
#include "titles/kit/title_sounds.h"
#include "titles/qaltimo/qaltimo_title.h"

// Qaltimo's shoot-out, which takes the place of the title's name over the reels. The five values that a win
// can be multiplied by hang side by side, and all but the one that the server chose are shot away.
class CMultiplerBoard {
  public:
    explicit CMultiplerBoard(CTitleSounds& sounds) : mSounds(sounds) {}
    void InitMultipler(const Object* machine);

    // Plays the shoot-out that leaves the value at this place of `kMultiplers`. A banner opens it outside
    // free spins.
    Routine Play(size_t chosen, bool isFreespin, Callback<> onDone);
    // Brings the title's name back.
    void SetMultiplerSpinMode();

  private:
    static constexpr size_t kValues = qaltimo::kMultiplers.size();
    using Shots = std::array<size_t, kValues - 1>;

    void ShowValues();
    static Shots MakeMultiplerAni(size_t chosen);

    CTitleSounds& mSounds;
    Ref<Object> mTitle, mWildWin, mMultipler;
    std::array<Ref<Object>, kValues> mScores;
    bool mOnMultipler = false;
};
