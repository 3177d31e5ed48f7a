/*
 * Turns card numbers into names and scores, adds up hands, and settles them against the dealer.
 * GetScore gives the totals that DealerDraws and SettleHand build on, and nothing here keeps
 * state.
 */
#include "cards/blackjack_rules.h"

#include <algorithm>

namespace {

constexpr int kRanks = 13, kAce = 12;
constexpr const char* kSuitNames = "SDCH";
constexpr const char* kRankNames[kRanks] = {"2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K", "A"};

constexpr int DEALER_HIT_LIMIT = 16, DEALER_STAND_LIMIT = 17;

bool IsCard(int cardNumber) {
    return cardNumber >= 0 && cardNumber < CBJCardInfo::CARD_MAX;
}

}  // namespace

std::string CBJCardInfo::GetPrintText(int cardNumber) {
    if (cardNumber == CARD_BACK) return "back";
    if (!IsCard(cardNumber)) return "X";
    // Card 8 is 0 x 13 + 8 and reads "S10"; card 51 is 3 x 13 + 12 and reads "HA".
    return kSuitNames[cardNumber / kRanks] + std::string(kRankNames[cardNumber % kRanks]);
}

int CBJCardInfo::FindCard(std::string_view printText) {
    for (int card = 0; card < CARD_MAX; card++)
        if (GetPrintText(card) == printText) return card;
    return -1;
}

bool CBJCardInfo::IsAce(int cardNumber) {
    return IsCard(cardNumber) && cardNumber % kRanks == kAce;
}

int CBJCardInfo::GetCardScore(int cardNumber) {
    if (!IsCard(cardNumber)) return 0;
    return IsAce(cardNumber) ? 11 : std::min(cardNumber % kRanks + 2, 10);
}

CBJScoreInfo GetScore(std::span<const int> cards) {
    int aces = int(std::ranges::count_if(cards, CBJCardInfo::IsAce));
    // Takes each ace down from 11 to 1. An ace and a six give low 7 and high 17; with a king
    // besides, low is 17 and high falls away.
    int low = -10 * aces;
    for (int card : cards)
        low += CBJCardInfo::GetCardScore(card);
    int high = aces > 0 && low + 10 <= 21 ? low + 10 : 0;

    if (high == 21) return {.isBlackJack = cards.size() == 2, .score1 = 21};
    bool onlyAces = aces > 1 && aces == int(cards.size());
    // A pair of aces counts as a plain 12, not as 2 or 12.
    if (onlyAces) return {.score1 = high};
    return {.score1 = low, .score2 = low == 21 ? 0 : high};
}

bool DealerDraws(const CBJScoreInfo& dealer) {
    // Ace and five, 6 or 16, draws; ace and six, 7 or 17, stands.
    return !dealer.isBlackJack && dealer.score1 <= DEALER_HIT_LIMIT && dealer.score2 < DEALER_STAND_LIMIT;
}

HandResult SettleHand(const CBJScoreInfo& hand, const CBJScoreInfo& dealer, int64_t stake) {
    using enum HandOutcome;
    // Blackjacks come before totals, because a 21 of three cards has the same Best but loses to
    // them.
    if (dealer.isBlackJack) return {hand.isBlackJack ? Push : Loss};
    // Three to two, rounded down: 100 wins 150, 25 wins 37.
    if (hand.isBlackJack) return {Win, stake + stake / 2};
    if (dealer.IsBurst()) return hand.IsBurst() ? HandResult{Push} : HandResult{Win, stake};
    if (hand.IsBurst() || hand.Best() < dealer.Best()) return {Loss};
    return hand.Best() == dealer.Best() ? HandResult{Push} : HandResult{Win, stake};
}
