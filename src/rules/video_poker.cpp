/*
 * Turns card codes into ranks, suits and names, scores a poker hand of five cards and finds its
 * pay. GetCardScore decodes the cards, counts them by rank and tries the kinds of hand from the
 * best down, so the first match is the answer. FindPokerPay then needs nothing but that result.
 */
#include "rules/video_poker.h"

#include <algorithm>
#include <array>

namespace {

constexpr int kSuitStep = 20, kSuits = 4, kHand = 5;
constexpr const char* kSuitNames[kSuits] = {"S", "D", "H", "C"};

using Ranks = std::array<int, kHand>;

// Marks the cards whose rank occurs so many times, and gives the highest such rank as the score.
SCardScore FindGroup(const Ranks& ranks, int count) {
    // Groups of equal size share one mask: ranks 4, 4, 9, 9, 12 with count 2 give mask 15 and
    // score 9.
    SCardScore found;
    for (size_t i = 0; i < kHand; i++) {
        if (std::ranges::count(ranks, ranks[i]) != count) continue;
        found.mask |= 1 << i;
        found.score = std::max(found.score, ranks[i]);
    }
    return found;
}

}  // namespace

int CCardBaseInfo::GetCardIndex(int card) {
    if (card < 0 || card >= kSuits * kSuitStep) return 0;
    int rank = card % kSuitStep;
    // Each suit has 20 codes but 13 cards, so remainders 0 and 14 to 19 are no card. Code 33 gives
    // rank 13, the ace of diamonds.
    return rank <= CARD_A ? rank : 0;
}

int CCardBaseInfo::GetCardType(int card) {
    return GetCardIndex(card) ? card - GetCardIndex(card) : -1;
}

std::string CCardBaseInfo::GetCardName(int card) {
    constexpr const char* kCourt[] = {"J", "Q", "K", "A"};
    int rank = GetCardIndex(card);
    if (rank == 0) return {};
    return kSuitNames[card / kSuitStep] + (rank < CARD_J ? std::to_string(rank + 1) : kCourt[rank - CARD_J]);
}

SCardScore GetCardScore(std::span<const int> cards) {
    using Info = CCardBaseInfo;
    if (cards.size() < kHand) return {};
    std::array<int, Info::CARD_A + 1> counts{};
    Ranks ranks;
    bool oneSuit = true;
    for (size_t i = 0; i < kHand; i++) {
        ranks[i] = Info::GetCardIndex(cards[i]);
        counts[size_t(ranks[i])]++;
        oneSuit &= Info::GetCardType(cards[i]) == Info::GetCardType(cards[0]);
    }
    auto [lowest, highest] = std::ranges::minmax(ranks);
    int pairs = int(std::ranges::count(counts, 2));
    bool allDiffer = std::ranges::count(counts, 1) == kHand;
    // The ace ranks 13, so A-2-3-4-5 spans 12 and would fail the test by span below.
    bool fromAce =
        allDiffer && highest == Info::CARD_A && counts[1] && counts[2] && counts[3] && counts[Info::CARD_5];
    bool straight = fromAce || (allDiffer && highest - lowest == kHand - 1);

    if (oneSuit && straight) {
        if (!fromAce && highest == Info::CARD_A) return {ROYALFLUSH, ROYALFLUSH};
        return {STRAIGHTFLUSH, STRAIGHTFLUSH + highest};
    }
    if (SCardScore four = FindGroup(ranks, 4); four.mask)
        return {FOUROFAKIND, FOUROFAKIND + four.score, four.mask};
    SCardScore three = FindGroup(ranks, 3), two = FindGroup(ranks, 2);
    if (three.mask && pairs) return {FULLHOUSE, FULLHOUSE};
    if (oneSuit) return {FLUSH, FLUSH + highest};
    // The ace counts low here: A-2-3-4-5 scores 304, under the 305 of 2-3-4-5-6.
    if (straight) return {STRAIGHT, STRAIGHT + (fromAce ? int(Info::CARD_5) : highest)};
    if (three.mask) return {THREEOFAKIND, THREEOFAKIND + three.score, three.mask};
    if (pairs == 2) return {TWOPAIR, TWOPAIR, two.mask};
    if (pairs == 1) return {ONEPAIR, ONEPAIR + two.score, two.mask};
    return {HIGH_CARD, highest};
}

int FindPokerPay(const SCardScore& hand) {
    // The score less 50 is the pair's rank: nines give 58 - 50 = 8 and pay nothing, tens give 9
    // and pay.
    if (hand.winType == ONEPAIR && hand.score - ONEPAIR < CCardBaseInfo::CARD_10) return 0;
    auto pay = std::ranges::find(kPokerPays, hand.winType, &PokerPay::kind);
    return pay == std::end(kPokerPays) ? 0 : pay->times;
}
