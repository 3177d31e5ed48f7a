#pragma once

#include "cards/blackjack_cards.h"
#include "cards/blackjack_music.h"
#include "cards/blackjack_payout.h"
#include "slot/game_background.h"
#include "slot/game_instance.h"
#include "slot/game_instance_manager.h"
#include "titles/kit/title_sounds.h"

// The blackjack table: one player against the dealer, dealt and judged here. The server only takes the stakes
// and pays what a deal returned.
//
//     idle -> start -> [insurance | dealer check] -> player step [-> split] -> dealer step -> result -> idle
class CBlackJack : public CGameInstance {
  public:
    CBlackJack();
    void SetUIRoot(Object* uiRoot) { mUIRoot = uiRoot; }

    void Delete() override;
    void OnScreenSizeChanged() override { mBG.FitScreen(); }
    void OnSpaceKey() override;
    bool IsAtRest() const override { return IsGameReady() && CanBet(); }

    // Betting: the chip rack and the buttons.
    bool IsBetEnabled() const { return CanBet() && mBetEnabled; }
    int64_t OnBet(int64_t credit);  // the new stake, or -1 for a chip that is refused
    void ResetBet();
    void ReBet();
    void DoubleBet();
    void OnDeal();
    void RebetDeal();  // the last stake is put back and dealt at once

    // The player's turn.
    void OnPlayerHit();
    void OnPlayerStand();
    void OnPlayerDoubleDown();
    void StartSplitStep();

  protected:
    void Init() override;
    void UpdateGame(float seconds) override;
    void OnDestroy() override;

  private:
    using HAND = CBlackJackGame::HAND;
    static constexpr HAND PLAYER1 = CBlackJackGame::PLAYER1, PLAYER2 = CBlackJackGame::PLAYER2,
                          DEALER = CBlackJackGame::DEALER;
    enum STEP {
        GS_IDLE,
        GS_START,
        GS_PLAYER_STEP,
        GS_DEALER_STEP,
        GS_INSURANCE,
        GS_DEALER_CHECK,
        GS_RESULT,  // judged, and reported
        GS_SPLIT
    };

    void InitGame();
    void StartIdle();
    // From the press on Deal the stake is fixed: it is what the server is asked to take.
    bool CanBet() const { return mStep == GS_IDLE && !mBusy && !IsGameDone(); }
    void SetStake(int64_t totalBet);
    void RefreshBetButtons();

    // Each stake is asked for, and nothing else happens until the answer.
    void AskStake(bool isNewGame, int64_t credit);
    void OnStake(bool taken, int64_t credit);

    Routine Deal();
    Routine Open();
    Routine Peek(STEP step);
    void OfferInsurance();
    Routine BuyInsurance();

    void StartPlayerStep();
    void RefreshStakeButtons();
    void AllowHitAndStand();
    bool CanAct() const { return mStep == GS_PLAYER_STEP && !mBusy && !IsGameDone(); }
    void Act(Routine decision);
    Routine Hit();
    Routine DoubleDown();
    Routine Split();
    Routine EndHand();
    bool MustDealerPlay(const CBlackJackGame& game) const;
    Routine DealerTurn();

    Routine Settle();
    BlackjackReport PlayOut();
    BlackjackReport Judge(const CBlackJackGame& game);
    void PlayOutcome(const BlackjackReport& report);
    void SaveResult(const BlackjackReport& report);
    void ShowArrow(HAND hand) { mUI->ShowArrow(hand, int(mGame.GetCards(hand).size())); }
    void ShowScore(HAND hand, bool isFinal) { mUI->Score(hand).ShowScore(mGame.GetScore(hand), isFinal); }

    Ref<Object> mUIRoot;
    Ref<CBlackJackUI> mUI;
    Ref<CBlackJackBet> mBet;
    Ref<CBlackJackCards> mCards;
    Ref<CBlackJackPayout> mPayout;
    Ref<CBlackJackMusic> mMusic;
    CGameBackground mBG;
    CTitleSounds mSounds;
    CBlackJackApi& mApi = CBlackJackApi::GetInstance();
    CBlackJackGame mGame;

    STEP mStep = GS_IDLE;
    HAND mPlayerGameIndex = PLAYER1;  // This hand is being played.
    int mGameCount = 1;               // hands of the player
    int64_t mTotalBet = 0;            // for each hand
    int64_t mLastTotalBet = 0;        // of the deal before
    bool mBetEnabled = false;         // chips are taken
    bool mRebetRefused = false;       // the server did not take a later deal's stake: it must be put anew
    bool mDoubleDown = false;
    bool mInsuranceEnabled = false;
    bool mBusy = false;  // cards move, or the server or the player is asked
    bool mWaitStake = false, mStakeTaken = false;
    bool mWaitInsurance = false;
    bool mWaitingSave = false;  // the server has not paid yet
};

CGameInstance* AssembleBlackJack(const TitleParts& parts, CAssetInfo* asset);
