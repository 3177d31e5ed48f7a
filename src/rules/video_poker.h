#pragma once

#include <cstdint>
#include <span>
#include <string>

inline namespace GAME_CARD {

// The video poker's cards, hands, bets and pays. Game and server name a card by one code, suit base + rank:
// the two is 1, the ace 13.
class CCardBaseInfo {
  public:
    enum SUIT { SPADE = 0, DIAMOND = 20, HEART = 40, CLOVER = 60 };
    enum RANK { CARD_2 = 1, CARD_5 = 4, CARD_10 = 9, CARD_J, CARD_Q, CARD_K, CARD_A };
    static constexpr int BACK = 90;

    static int GetCardType(int card);          // its suit base, -1 for no card
    static int GetCardIndex(int card);         // its rank, 0 for no card
    static std::string GetCardName(int card);  // "S10", "DA"
};

}  // namespace GAME_CARD

enum HAND_KIND {
    HIGH_CARD = 0,
    ONEPAIR = 50,
    TWOPAIR = 100,
    THREEOFAKIND = 200,
    STRAIGHT = 300,
    FLUSH = 400,
    FULLHOUSE = 500,
    FOUROFAKIND = 1000,
    STRAIGHTFLUSH = 5000,
    ROYALFLUSH = 10000
};

struct SCardScore {
    int winType = -1;  // a HAND_KIND; -1 for less than five cards
    int score = 0;     // the order of hands
    int mask = 0;      // the cards of its pairs, three or four; 0 when all five make the hand
};
SCardScore GetCardScore(std::span<const int> cards);

// What each kind pays, in bets for one hand. A pair pays from the tens on; a royal flush wins the jackpot.
struct PokerPay {
    int kind, times;
};
inline constexpr PokerPay kPokerPays[] = {{ONEPAIR, 1},      {TWOPAIR, 2},       {THREEOFAKIND, 3},
                                          {STRAIGHT, 4},     {FLUSH, 5},         {FULLHOUSE, 6},
                                          {FOUROFAKIND, 25}, {STRAIGHTFLUSH, 50}};
int FindPokerPay(const SCardScore& hand);  // 0 when it pays nothing, or the jackpot

inline constexpr int64_t kPokerLineBets[] = {1'000'000,   5'000'000,     10'000'000,    50'000'000,
                                             100'000'000, 1'000'000'000, 10'000'000'000};
inline constexpr int kPokerHands[] = {1, 2, 5, 10, 20, 50, 100};
