#pragma once

#include <array>
#include <cstdint>

#include "engine/text.h"
#include "titles/kit/slot_title.h"

// The jackpot amounts over the reels, for the bet that the player has chosen. They come with the spins or are
// asked for; a meter rolls to a new amount.
class CJackpotMeters {
  public:
    void Init(const Component& panel, const SlotTitleData& title);
    void Refresh() { mWanted = true; }  // a spin may have brought others
    void OnBetChanged();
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

    Ref<const Component> mPanel;
    int mGameCode = 0;
    std::array<Meter, 5> mMeters;
    size_t mCount = 0;

    bool mWanted = false;
    bool mRolling = false;
    float mNextLook = 0, mNextRequest = 0;  // seconds until they may come
    float mRollTime = 0, mNextText = 0;
};
