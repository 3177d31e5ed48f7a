#pragma once

#include <array>
#include <cstdint>
#include <functional>

#include "engine/text/text.h"
#include "titles/kit/slot_title.h"

// The jackpot amounts over the reels, for the bet that the player has chosen. They come with the spins or are
// asked for; a meter rolls to a new amount.
class CJackpotMeters {
  public:
    // `ask` is called with the bet whose amounts aren't known; the answer goes to the CJackpotManager.
    void Init(const Component& panel, std::span<const JackpotMeter> meters, std::function<void(int)> ask);
    void Refresh() { mWanted = true; }  // after a spin, or for another bet
    void HoldRequest();                 // for a moment, in which the bet may change again
    void Update(float seconds, int betIndex);

  private:
    struct Meter {
        Ref<Text> text;
        int pool = 0;
        int64_t shown = 0, target = 0;
    };
    void Look(int betIndex);
    void Ask(int betIndex);
    void Roll(float seconds);

    std::function<void(int betIndex)> mAsk;
    std::array<Meter, 5> mMeters;
    size_t mCount = 0;

    bool mWanted = false;
    bool mRolling = false;
    float mNextLook = 0, mNextRequest = 0;  // seconds until they may come
    float mRollTime = 0, mNextText = 0;
};
