#pragma once

#include "cards/blackjack_api.h"
#include "cards/blackjack_bet.h"
#include "cards/blackjack_ui.h"
#include "engine/text/text.h"

// The end of a deal at the blackjack table: judges the hands, marks them, and moves the chips to whom they
// belong. The table calls it step by step.
class CBlackJackPayout : public Component {
  public:
    struct Stakes {
        int gameCount = 1;     // So many hands are played.
        int64_t totalBet = 0;  // Each of them has this stake.
        bool insured = false;
    };
    CBlackJackPayout(CBlackJackUI& ui, CBlackJackBet& bet, CTitleSounds& sounds)
        : mUI(ui), mBet(bet), mSounds(sounds) {}
    void Init(Text* bigText);

    BlackjackReport Judge(const CBlackJackGame& game, const Stakes& stakes);
    // Both answer how many seconds they take.
    float ShowOutcomes();  // stakes that are lost or returned go; those that won get their payout
    float CollectWins();
    void ShowTotal();  // what came back counts up, once

  private:
    using HAND = CBlackJackGame::HAND;
    template <class F>
    void ForHands(F act) {  // (hand, its result)
        for (int hand = 0; hand < mStakes.gameCount; hand++)
            act(HAND(hand), mResults[hand]);
    }
    void PayInsurance();
    void FadeTotal();

    CBlackJackUI& mUI;
    CBlackJackBet& mBet;
    CTitleSounds& mSounds;
    Ref<Text> mBigText;
    Stakes mStakes;
    HandResult mResults[2];
    int64_t mTotalWin = 0;  // not shown yet
};
