/*
 * Checks how five cards are judged and what the hand pays. A card is 20 times its suit plus its
 * rank, where rank 1 is a two and 13 an ace, so 7, 27, 47 and 67 are the four eights.
 */
#include "rules/video_poker.h"

#include <gtest/gtest.h>

#include <vector>

TEST(VideoPoker, HandsAreJudged) {
    struct {
        std::vector<int> cards;
        int kind, score, mask, pay;
    } const kHands[] = {
        {{9, 10, 11, 12, 13}, ROYALFLUSH, 10000, 0, 0},
        {{13, 1, 2, 3, 4}, STRAIGHTFLUSH, 5013, 0, 50},
        {{25, 24, 26, 28, 27}, STRAIGHTFLUSH, 5008, 0, 50},
        {{7, 27, 47, 3, 67}, FOUROFAKIND, 1007, 0b10111, 25},
        {{7, 27, 47, 3, 63}, FULLHOUSE, 500, 0, 6},
        {{41, 44, 46, 50, 53}, FLUSH, 413, 0, 5},
        {{13, 21, 42, 63, 4}, STRAIGHT, 304, 0, 4},
        {{13, 32, 51, 70, 9}, STRAIGHT, 313, 0, 4},
        {{12, 33, 41, 62, 3}, HIGH_CARD, 13, 0, 0},  // no run goes round the ace
        {{7, 27, 47, 3, 64}, THREEOFAKIND, 207, 0b00111, 3},
        {{7, 27, 43, 3, 64}, TWOPAIR, 100, 0b01111, 2},
        {{4, 24, 47, 12, 61}, ONEPAIR, 54, 0b00011, 0},  // fives pay nothing
        {{9, 24, 49, 12, 61}, ONEPAIR, 59, 0b00101, 1},
    };
    for (auto& hand : kHands) {
        SCardScore score = GetCardScore(hand.cards);
        std::string name;
        for (int card : hand.cards)
            name += CCardBaseInfo::GetCardName(card) + " ";
        EXPECT_EQ(score.winType, hand.kind) << name;
        EXPECT_EQ(score.score, hand.score) << name;
        EXPECT_EQ(score.mask, hand.mask) << name;
        EXPECT_EQ(FindPokerPay(score), hand.pay) << name;
    }
    // Fewer than five cards make no hand.
    EXPECT_EQ(GetCardScore(std::vector{1, 2}).winType, -1);
}
