#pragma once

#include "cards/chip_control.h"
#include "engine/ui/button.h"
#include "foundation/asset_info.h"

class CBlackJack;
class CTitleSounds;

// The chip rack, from which the player bets, and the stacks on the felt. The table decides which chips it
// takes and where the stacks go.
class CBlackJackBet : public Component {
  public:
    enum STACK { PLAYER1, PLAYER2, DEALER1, DEALER2, INSURANCE, STACK_COUNT };
    enum PLACE { PLAYER_SIDE, BET_SPOT1, BET_SPOT2, DEALER_SIDE };

    CBlackJackBet(CBlackJack& table, CTitleSounds& sounds) : mMainWindow(table), mSounds(sounds) {}
    void Init(const CAssetInfo& asset, Object* uiRoot);

    void EnableRack(bool enabled);

    void UpdateChip(STACK stack, int64_t credit, PLACE place);
    void UpdateChipCount(STACK stack, int64_t credit) { mStacks[stack].SetCredit(credit); }
    // Answers the seconds until it lands. Only a stake stays on its spot.
    float MoveChip(STACK stack, PLACE place);
    void HideChips();

  private:
    void OnClickChip(int button);
    void TurnPage(int pages);
    void InitBet();

    CBlackJack& mMainWindow;
    CTitleSounds& mSounds;
    CChipControl::Pictures mChipSprite;
    CChipControl mStacks[STACK_COUNT];

    static constexpr int kPages = 3, kPageChips = 4;
    Ref<Object> mPages[kPages];
    Ref<Button> mChipButtons[kPages][kPageChips];
    Ref<Button> mBetDown, mBetUp;
    int mBetIndex = 0;  // the page that shows
    bool mEnabled = true;
};
