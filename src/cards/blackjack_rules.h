#pragma once

#include <cstdint>
#include <span>
#include <string>

// The rules of blackjack: what cards and hands are worth, when the dealer draws, and what a hand wins.

inline namespace BLACK_JACK {

// A card is suit x 13 + rank, 0 to 51: spades, diamonds, clubs, hearts, each from the two to the ace.
class CBJCardInfo {
  public:
    static constexpr int CARD_MAX = 52;
    static constexpr int CARD_BACK = 52;  // face down

    static std::string GetPrintText(int cardNumber);  // "S10", "HA", "back"
    static int FindCard(std::string_view printText);  // -1 for none
    static bool IsAce(int cardNumber);
    static int GetCardScore(int cardNumber);  // an ace counts 11
};

struct CBJScoreInfo {
    bool isBlackJack = false;  // 21 with two cards
    int score1 = 0;
    int score2 = 0;  // the higher total while an ace may still count 1 or 11, else 0

    int Best() const { return score2 > 0 ? score2 : score1; }
    bool Is21() const { return score1 == 21; }
    bool IsBurst() const { return score1 > 21; }
};

}  // namespace BLACK_JACK
CBJScoreInfo GetScore(std::span<const int> cards);

bool DealerDraws(const CBJScoreInfo& dealer);  // soft 17 stands

enum class HandOutcome { Loss, Push, Win };
struct HandResult {
    HandOutcome outcome = HandOutcome::Loss;
    int64_t payout = 0;  // by the dealer; the stake comes back besides
};
HandResult SettleHand(const CBJScoreInfo& hand, const CBJScoreInfo& dealer, int64_t stake);
