#pragma once

#include <array>
#include <vector>

#include "cards/blackjack_rules.h"

inline namespace BLACK_JACK {

// The deck and the hands of one deal. The table shows what is decided here.
class CBlackJackGame {
  public:
    enum HAND { PLAYER1, PLAYER2, DEALER };

    void StartGame();  // a full deck, shuffled, and two cards each; the dealer's first one is the up card
    int GiveNextCard(HAND hand);
    void SplitGame();  // the first hand's second card begins the second hand

    const std::vector<int>& GetCards(HAND hand) const { return mHands[hand]; }
    CBJScoreInfo GetScore(HAND hand) const { return ::GetScore(mHands[hand]); }
    bool CheckInsurance() const { return CBJCardInfo::IsAce(mHands[DEALER].front()); }
    int GetDealerFirstCardScore() const { return CBJCardInfo::GetCardScore(mHands[DEALER].front()); }
    bool CheckSplitable() const;  // any two cards of ten may be split

    // For scripts and tests: the next deal begins with these cards.
    static void StackDeck(std::vector<int> cards);

  private:
    void InitCardList();

    std::vector<int> mCardList;  // the next card is the last one
    std::array<std::vector<int>, 3> mHands;
};

}  // namespace BLACK_JACK
