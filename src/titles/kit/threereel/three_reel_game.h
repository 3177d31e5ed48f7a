#pragma once

#include "rules/three_reel_rules.h"
#include "titles/kit/slot_title_game.h"

// The machine of the titles with three reels, which may stop between two symbols. While the reels from the
// left show symbols of a great win, the next one stops with suspense.
class CThreeReelGame : public CSlotTitleGame {
  public:
    explicit CThreeReelGame(const SlotTitleData& title)
        : CSlotTitleGame(title, std::make_unique<CSlotTitleApi>(title)) {}

  protected:
    void InitReel() override;
    void LayResult() override;
    int FindFirstSuspenseReel() const override;
    void EnableReelTimeLimit() override;
    void ReleaseReel(int reelIndex) override;
    void PresentResult() override;

    const ThreeReelScreen& GetScreen() const { return GetResult<ThreeReelScreen>(); }
};
