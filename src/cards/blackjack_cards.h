#pragma once

#include <array>
#include <vector>

#include "cards/blackjack_game.h"
#include "cards/card_clip.h"
#include "foundation/asset_info.h"

// All cards on the blackjack table: how they come out of the shoe, lie in their rows and are put away. The
// table starts a motion and goes on when nothing moves any more.
class CBlackJackCards : public Component {
  public:
    using HAND = CBlackJackGame::HAND;
    explicit CBlackJackCards(CTitleSounds& sounds) : mSounds(sounds) {}
    void Init(const CAssetInfo& asset);
    const CardPictures& GetPictures() const { return mCardSpriteList; }

    // Face down for CARD_BACK. Answers the seconds until the card reaches its row, where it turns.
    float Deal(HAND hand, int cardNumber);
    void TurnHoleCard(int cardNumber);
    void PeekHoleCard();
    void Split();        // the first hand's second card goes to a row of its own
    void SwitchHands();  // the second hand is played now
    void ClearAway();
    void HideAll();

    bool IsMoving() const { return mMoving; }

  private:
    void Move(Routine motion);
    Routine DealCard(HAND hand, int cardNumber);
    Routine TurnCard(CCardClip* card, int cardNumber);
    Routine Peek(CCardClip* card);
    Routine WaitFor(float seconds);
    Routine PutAway();
    float Arrange(HAND hand, const CardRow& row);
    CCardClip* TakeCard(HAND hand);
    template <class F>
    float ForAll(F move);  // the longest time

    CTitleSounds& mSounds;
    CardPictures mCardSpriteList;
    TemplateRef mCardTemplate;
    Ref<Object> mPlayerCardRoot, mDealerCardRoot;
    std::vector<CCardClip*> mCards;  // all that were ever made; hidden ones are free
    std::array<std::vector<CCardClip*>, 3> mRows;
    bool mMoving = false;
};
