/*
 * Shows the chip rack with its pages and the stacks of chips on the table. A click on a chip goes
 * to the table's OnBet, which decides on the stake and has the stack drawn through UpdateChip. The
 * table also opens and closes the rack through EnableRack.
 */
#include "cards/blackjack_bet.h"

#include "base/format.h"
#include "cards/blackjack.h"
#include "cards/blackjack_sounds.h"
#include "foundation/ui_util.h"
#include "titles/kit/title_sounds.h"

namespace {

// Indexed by PLACE, as kStacks is by STACK, so their order must follow those enums.
constexpr Vec2 kPlaces[] = {{0, -182}, {492, -37}, {616, -37}, {0, 343}};
constexpr const char* kStacks[] = {"pchip1", "pchip2", "dchip1", "dchip2", "ichip"};

}  // namespace

void CBlackJackBet::Init(const CAssetInfo& asset, Object* uiRoot) {
    mChipSprite = asset.LoadSpriteList("bettingat");  // from the smallest value to the largest
    // Gives one entry for each chip value, even if the asset holds fewer or more sprites.
    mChipSprite.resize(std::size(kChipValues));
    for (int i = 0; i < STACK_COUNT; i++)
        mStacks[i].Init(CUIUtil::FindChild(uiRoot, Format("bettingChipRoot/{0}", kStacks[i])), &mChipSprite);

    for (int page = 0; page < kPages; page++) {
        mPages[page] = CUIUtil::FindChild(Owner(), Format("bet{0}", page + 1));
        for (int i = 0; i < kPageChips; i++)
            mChipButtons[page][i] = CUIUtil::AddButtonListener(mPages[page].Get(), Format("bet{0}", i + 1),
                                                               {this, [this, i] { OnClickChip(i); }});
    }
    mBetUp = CUIUtil::AddButtonListener(Owner(), "betup", {this, [this] { TurnPage(1); }});
    mBetDown = CUIUtil::AddButtonListener(Owner(), "betdown", {this, [this] { TurnPage(-1); }});
    InitBet();
}

// The rack

void CBlackJackBet::OnClickChip(int button) {
    // The buttons count from 0 on their page, so the first one on the second page stands for
    // kChipValues[kPageChips].
    if (mMainWindow.IsBetEnabled()) mMainWindow.OnBet(kChipValues[mBetIndex * kPageChips + button]);
}

void CBlackJackBet::TurnPage(int pages) {
    int page = mBetIndex + pages;
    if (!mMainWindow.IsBetEnabled() || page < 0 || page >= kPages) return;
    mBetIndex = page;
    InitBet();
}

void CBlackJackBet::EnableRack(bool enabled) {
    // Kept for InitBet, which needs it when a page is turned. The chips of hidden pages are
    // switched as well, so turning needs no further update.
    mEnabled = enabled;
    InitBet();
    for (auto& page : mChipButtons)
        for (Ref<Button>& chip : page)
            if (chip) chip->SetInteractable(enabled);
}

void CBlackJackBet::InitBet() {
    for (int page = 0; page < kPages; page++)
        CUIUtil::Show(mPages[page], page == mBetIndex);
    if (mBetDown) mBetDown->SetInteractable(mEnabled && mBetIndex > 0);
    if (mBetUp) mBetUp->SetInteractable(mEnabled && mBetIndex < kPages - 1);
}

// The stacks

void CBlackJackBet::UpdateChip(STACK stack, int64_t credit, PLACE place) {
    mStacks[stack].Show(credit, kPlaces[place]);
}

float CBlackJackBet::MoveChip(STACK stack, PLACE place) {
    mSounds.PlayEffect(SOUND_BLACKJACK_CHIPMOVE);
    // Only a player's stack on its way to a bet spot is a stake. The test relies on PLAYER1 and
    // PLAYER2 being first in STACK.
    bool isStake = stack <= PLAYER2 && place != PLAYER_SIDE && place != DEALER_SIDE;
    return mStacks[stack].MoveTo(kPlaces[place], !isStake);
}

void CBlackJackBet::HideChips() {
    for (CChipControl& stack : mStacks)
        stack.Hide();
}
