/*
 * Checks the blackjack rules on hands written as card names, then a stacked deal and the chips
 * that stand for an amount. Cards turns names into card numbers, GetScore counts them, and
 * DealerDraws and SettleHand judge by the score alone. The deck is static, so it has to be stacked
 * before StartGame deals from it.
 */
#include <gtest/gtest.h>

#include <set>

#include "cards/blackjack_game.h"
#include "cards/chip_control.h"

namespace {

std::vector<int> Cards(const std::string& names) {
    std::vector<int> cards;
    // Behind the last name find returns npos, and npos + 1 is 0, so without the break the loop
    // would start over.
    for (size_t start = 0; start < names.size(); start = names.find(' ', start) + 1) {
        cards.push_back(CBJCardInfo::FindCard(names.substr(start, names.find(' ', start) - start)));
        if (names.find(' ', start) == std::string::npos) break;
    }
    return cards;
}

}  // namespace

TEST(Blackjack, HandsCountTheirAcesAsTheyMay) {
    // score2 is filled only while an ace leaves two totals open, as 7 or 17. Once the higher one
    // is 21, it stands alone in score1, and hands of nothing but aces also give just the higher
    // one.
    struct {
        const char* cards;
        int score1, score2;
        bool isBlackJack;
    } const kHands[] = {
        {"SA DK", 21, 0, true},     {"SA HA", 12, 0, false},          {"SA HA DA", 13, 0, false},
        {"SA D6", 7, 17, false},    {"SA D6 HK", 17, 0, false},       {"SA HA C9", 21, 0, false},
        {"SA D5 H5", 21, 0, false}, {"SA HA C9 DK", 21, 0, false},    {"SK HQ D5", 25, 0, false},
        {"SK H9", 19, 0, false},    {"SA HA DA CA S7", 21, 0, false}, {"SA HA C3", 5, 15, false},
    };
    for (auto& hand : kHands) {
        CBJScoreInfo score = GetScore(Cards(hand.cards));
        EXPECT_EQ(score.score1, hand.score1) << hand.cards;
        EXPECT_EQ(score.score2, hand.score2) << hand.cards;
        EXPECT_EQ(score.isBlackJack, hand.isBlackJack) << hand.cards;
    }
    EXPECT_TRUE(DealerDraws(GetScore(Cards("SA D5"))));
    EXPECT_FALSE(DealerDraws(GetScore(Cards("SA D6")))) << "soft 17 stands";
}

TEST(Blackjack, HandsArePaidAgainstTheDealers) {
    using enum HandOutcome;
    // Each bet is 15. A blackjack pays three to two, and 22.5 is cut to 22. Two hands above 21 are
    // a push, and 21 from three cards loses to a blackjack.
    struct {
        const char *hand, *dealer;
        HandOutcome outcome;
        int64_t payout;
    } const kDeals[] = {
        {"SK HQ", "D10 C8", Win, 15},    {"SA HQ", "D10 CK", Win, 22},    {"SA HQ", "DA CK", Push, 0},
        {"SK HQ S2", "D10 C8", Loss, 0}, {"SK HQ", "DA CK", Loss, 0},     {"SK H8", "D10 C8", Push, 0},
        {"SA H7", "D10 C7", Win, 15},    {"S9 H9", "D10 C6 H8", Win, 15}, {"SK HQ S2", "D10 C6 H8", Push, 0},
        {"SK H5 S6", "DA CK", Loss, 0},
    };
    for (auto& deal : kDeals) {
        HandResult result = SettleHand(GetScore(Cards(deal.hand)), GetScore(Cards(deal.dealer)), 15);
        EXPECT_EQ(int(result.outcome), int(deal.outcome)) << deal.hand << " against " << deal.dealer;
        EXPECT_EQ(result.payout, deal.payout) << deal.hand << " against " << deal.dealer;
    }
}

TEST(Blackjack, EveryDealHasAWholeDeck) {
    CBlackJackGame game;
    // The cards go to player, dealer and player in turn. The dealer's ace offers insurance, and a
    // ten and a king may be split because both count ten.
    CBlackJackGame::StackDeck(Cards("S10 DA HK"));
    game.StartGame();
    EXPECT_EQ(game.GetCards(CBlackJackGame::PLAYER1), Cards("S10 HK"));
    EXPECT_TRUE(game.CheckInsurance());
    EXPECT_TRUE(game.CheckSplitable());
    game.SplitGame();
    EXPECT_EQ(game.GetCards(CBlackJackGame::PLAYER2), Cards("HK"));
    std::set<int> cards;
    for (auto hand : {CBlackJackGame::PLAYER1, CBlackJackGame::PLAYER2, CBlackJackGame::DEALER})
        cards.insert(game.GetCards(hand).begin(), game.GetCards(hand).end());
    // A card dealt twice fails the insert and ends the test, so the loop can't run on with fewer
    // than 52 different cards.
    while (cards.size() < 52)
        ASSERT_TRUE(cards.insert(game.GiveNextCard(CBlackJackGame::DEALER)).second);
}

TEST(Blackjack, StacksShowTheirAmounts) {
    // One kind of chip stands for the whole amount and the rest is dropped: 35 shows one 25. There
    // is at least one chip, as for 5, and at most ten: 150 million would need fifteen.
    struct {
        int64_t credit;
        int64_t chip;
        int count;
        const char* text;
    } const kStacks[] = {{5, 10, 1, "5"},
                         {35, 25, 1, "35"},
                         {9'000, 5'000, 1, "9,000"},
                         {12'500, 10'000, 1, "12.5K"},
                         {90'000, 10'000, 9, "90K"},
                         {2'500'000, 1'000'000, 2, "2.5M"},
                         {150'000'000, 10'000'000, 10, "150M"}};
    for (auto& stack : kStacks) {
        ChipCount chips = CalcChipCount(stack.credit);
        EXPECT_EQ(kChipValues[chips.chipIndex], stack.chip) << stack.credit;
        EXPECT_EQ(chips.count, stack.count) << stack.credit;
        EXPECT_EQ(GetCreditText(stack.credit), stack.text);
    }
}
