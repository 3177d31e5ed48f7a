/*
 * Keeps the deck as a shuffled list that is dealt from its end, and the hands as lists of card
 * numbers. StartGame must come first, since the other calls read or move cards that it dealt.
 */
#include "cards/blackjack_game.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "base/random_util.h"

namespace {

std::vector<int> gStacked;

}  // namespace

void CBlackJackGame::StackDeck(std::vector<int> cards) {
    gStacked = std::move(cards);
}

void CBlackJackGame::InitCardList() {
    mCardList.resize(CBJCardInfo::CARD_MAX);
    std::iota(mCardList.begin(), mCardList.end(), 0);
    CRandomUtil::Shuffle(mCardList);

    auto top = mCardList.end();
    // The first stacked card goes to index 51, the next to 50. The search stops at top, so
    // repeated or unknown numbers are skipped and placed cards stay put.
    for (int card : std::exchange(gStacked, {}))
        if (auto found = std::find(mCardList.begin(), top, card); found != top) std::iter_swap(found, --top);
}

void CBlackJackGame::StartGame() {
    InitCardList();
    for (auto& hand : mHands)
        hand.clear();
    for (HAND hand : {PLAYER1, DEALER, PLAYER1, DEALER})
        GiveNextCard(hand);
}

int CBlackJackGame::GiveNextCard(HAND hand) {
    int card = mCardList.back();
    mCardList.pop_back();
    mHands[hand].push_back(card);
    return card;
}

void CBlackJackGame::SplitGame() {
    mHands[PLAYER2] = {mHands[PLAYER1].back()};
    mHands[PLAYER1].pop_back();
}

bool CBlackJackGame::CheckSplitable() const {
    const std::vector<int>& cards = mHands[PLAYER1];
    return cards.size() == 2 && CBJCardInfo::GetCardScore(cards[0]) == CBJCardInfo::GetCardScore(cards[1]);
}
