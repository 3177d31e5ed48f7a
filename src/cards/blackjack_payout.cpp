/*
 * Settles a deal in steps that share mStakes, mResults and mTotalWin. Judge fills them and must
 * run first; ShowOutcomes then moves lost, returned and won chips, CollectWins brings the winning
 * stacks home, and ShowTotal counts up the sum. The chip calls only start motions, so the caller
 * waits the answered seconds between steps.
 */
#include "cards/blackjack_payout.h"

#include "base/format.h"
#include "cards/blackjack_sounds.h"
#include "engine/motion/tween.h"
#include "titles/kit/title_sounds.h"

namespace {

using Bet = CBlackJackBet;

constexpr float kCountTime = 1.5f, kCountStand = 0.6f, kCountFade = 0.2f;

// By hand.
constexpr Bet::STACK kStakes[] = {Bet::PLAYER1, Bet::PLAYER2}, kPayouts[] = {Bet::DEALER1, Bet::DEALER2};
// These tables are indexed by PLAYER1 and PLAYER2, which are 0 and 1.
constexpr Bet::PLACE kSpots[] = {Bet::BET_SPOT1, Bet::BET_SPOT2};

}  // namespace

void CBlackJackPayout::Init(Text* bigText) {
    mBigText = bigText;
    if (bigText) bigText->SetText("");
}

BlackjackReport CBlackJackPayout::Judge(const CBlackJackGame& game, const Stakes& stakes) {
    // Stored first, because ForHands takes the number of hands from it.
    mStakes = stakes;
    CBJScoreInfo dealer = game.GetScore(CBlackJackGame::DEALER);
    BlackjackReport report;
    ForHands([&](HAND hand, HandResult& result) {
        result = SettleHand(game.GetScore(hand), dealer, stakes.totalBet);
        report.winCount += result.outcome == HandOutcome::Win;
        report.loseCount += result.outcome == HandOutcome::Loss;
        report.drawCount += result.outcome == HandOutcome::Push;
        // With a stake of 100 a push brings back 100, a plain win 200 and a blackjack 250.
        if (result.outcome != HandOutcome::Loss) report.resultCredit += stakes.totalBet + result.payout;
    });
    // Two to one for the insurance, which was half the stake.
    mStakes.insured &= dealer.isBlackJack;
    // For a stake of 100 the insurance was 50: it comes back with 100 on top, which makes 150.
    if (mStakes.insured) report.resultCredit += stakes.totalBet + stakes.totalBet / 2;
    // Measured against one hand's stake, which must not be zero; two plain wins after a split give
    // 4.
    report.resultScore = double(report.resultCredit) / double(stakes.totalBet);
    mTotalWin = report.resultCredit;
    return report;
}

float CBlackJackPayout::ShowOutcomes() {
    float seconds = 0;
    ForHands([&](HAND hand, const HandResult& result) {
        bool won = result.outcome == HandOutcome::Win;
        if (won) {
            mBet.UpdateChip(kPayouts[hand], result.payout, Bet::DEALER_SIDE);
            seconds = mBet.MoveChip(kPayouts[hand], kSpots[hand]);
        } else {
            bool lost = result.outcome == HandOutcome::Loss;
            seconds = mBet.MoveChip(kStakes[hand], lost ? Bet::DEALER_SIDE : Bet::PLAYER_SIDE);
            // A push gets no mark; this leaves only the current hand's turn.
            if (!lost) return;
        }
        mUI.Score(hand).ShowMark(won ? CScoreControl::WIN : CScoreControl::LOSE);
        // After a split the dealer can beat one hand and lose to the other, so no single mark
        // would fit.
        if (mStakes.gameCount == 1)
            mUI.Score(CBlackJackGame::DEALER).ShowMark(won ? CScoreControl::LOSE : CScoreControl::WIN);
    });
    if (mStakes.insured) PayInsurance();
    return seconds;
}

void CBlackJackPayout::PayInsurance() {
    mBet.UpdateChip(Bet::INSURANCE, mStakes.totalBet + mStakes.totalBet / 2, Bet::DEALER_SIDE);
    mBet.MoveChip(Bet::INSURANCE, Bet::PLAYER_SIDE);
}

float CBlackJackPayout::CollectWins() {
    float seconds = 0;
    ForHands([&](HAND hand, const HandResult& result) {
        if (result.outcome != HandOutcome::Win) return;
        // The payout has landed beside the stake, and the stake's stack now stands for both.
        mBet.UpdateChipCount(kStakes[hand], mStakes.totalBet + result.payout);
        seconds = mBet.MoveChip(kStakes[hand], Bet::PLAYER_SIDE);
    });
    return seconds;
}

void CBlackJackPayout::ShowTotal() {
    int64_t total = std::exchange(mTotalWin, 0);
    if (total == 0 || !mBigText) return;
    // The second hand's win is silent when it is all that comes back.
    bool secondOnly = mResults[0].outcome == HandOutcome::Loss && mResults[1].outcome == HandOutcome::Win;
    if (!secondOnly) mSounds.PlayEffect(SOUND_BLACKJACK_CHIPGET);
    // The previous total faded to 0 and would keep this one unseen.
    mBigText->SetAlpha(1);
    auto show = [this, total](float share) {
        // Reckoned in double, since a float would lose digits of large totals.
        if (mBigText) mBigText->SetText(Format("{0:0,0}", int64_t(double(total) * double(share))));
    };
    TweenValue(this, 0, 1, kCountTime, show).SetEase(Ease::Linear).OnDone(this, [this] { FadeTotal(); });
}

void CBlackJackPayout::FadeTotal() {
    if (!mBigText) return;
    TweenAlpha(mBigText.Get(), 0, kCountFade).SetDelay(kCountStand).OnDone(this, [this] {
        if (mBigText) mBigText->SetText("");
    });
}
