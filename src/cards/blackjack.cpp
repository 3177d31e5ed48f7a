/*
 * Runs one blackjack table from the bet to the payout. The public methods for the buttons and the
 * space key check CanBet or CanAct, and what takes time runs as a chain of routines, where one
 * starts the next and ends: Deal, Open, perhaps Peek, the player's decisions, DealerTurn, Settle
 * and back to StartIdle. mStep and mBusy decide which input counts. mGame holds the cards and is
 * ahead of the picture, so a step changes mGame first and then shows it. A stake must be taken by
 * the server before the cards that depend on it move.
 */
#include "cards/blackjack.h"

#include "base/log.h"
#include "cards/blackjack_sounds.h"
#include "foundation/ui_util.h"
#include "net/ledger.h"
#include "net/user_data.h"
#include "slot/slot_host.h"

namespace {

constexpr SoundStyle kSounds{.clips = kBlackjackClips};
constexpr int64_t kMaxBet = 50'000'000;
constexpr int kBestDouble = 11;  // a hand above it is not doubled

constexpr float kPause = 0.3f;                        // between what the chips and the cards do
constexpr float kResultPause = 1, kLossPause = 0.5f;  // to look at the cards

int64_t GetTotalCredit() {
    return CUserData::GetInstance().GetTotalCredit();
}

}  // namespace

CGameInstance* AssembleBlackJack(const TitleParts& parts, CAssetInfo* asset) {
    CBlackJack* table = parts.machine->Add<CBlackJack>();
    // Init reads the asset and the UI root, so both are set before it runs.
    table->SetGameAsset(asset);
    table->SetUIRoot(parts.gameUI);
    return table;
}

CBlackJack::CBlackJack() : mSounds(kSounds) {}

// Start and end

void CBlackJack::Init() {
    CGameInstance::Init();
    mBG.Init(GetGameAsset(), "bjgmbg");
    if (!mUIRoot) return LogError("ui root not found.");
    InitGame();
    // Needs InitGame before it, since it already uses the cards, the UI and the chips created
    // there.
    StartIdle();
    SetGameReady();
    mMusic->PlayIntro();
    After(0.01f, {this, [this] { OnPrepared(); }});
}

void CBlackJack::InitGame() {
    const CAssetInfo& asset = *GetGameAsset();
    mSounds.Init(asset);
    mMusic = Owner()->Add<CBlackJackMusic>();
    mCards = Owner()->Add<CBlackJackCards>(mSounds);
    mCards->Init(asset);
    Object* buttons = CUIUtil::FindChild(mUIRoot.Get(), "gameButton");
    // The buttons and the rack sit on their own child object, or on the root if that child is
    // missing.
    mUI = (buttons ? buttons : mUIRoot.Get())->Add<CBlackJackUI>(*this, mSounds);
    mUI->Init(mUIRoot.Get());
    Object* rack = CUIUtil::FindChild(mUIRoot.Get(), "betting");
    mBet = (rack ? rack : mUIRoot.Get())->Add<CBlackJackBet>(*this, mSounds);
    mBet->Init(asset, mUIRoot.Get());
    // Comes last, because it is given the UI and the bet.
    mPayout = Owner()->Add<CBlackJackPayout>(*mUI, *mBet, mSounds);
    mPayout->Init(CUIUtil::FindText(mUIRoot.Get(), "BigText"));
}

void CBlackJack::Delete() {
    if (IsGameDone()) return;
    StopRoutines();
    CGameInstance::Delete();
    // From GS_START on, a deal that is left has to be reported. In GS_IDLE there are no cards yet,
    // even while the first stake is being asked for, and in GS_RESULT SaveResult has already
    // handed the report over.
    const bool isDealt = mStep != GS_IDLE && mStep != GS_RESULT;
    // PlayOut judges through mPayout, so this must happen before the owner is destroyed.
    mApi.ClearAll(isDealt ? std::optional(PlayOut()) : std::nullopt);
    mBG.Delete();
    if (mUIRoot) mUIRoot->Destroy();
    Owner()->Destroy();
}

void CBlackJack::OnDestroy() {
    SlotHost::Get().OnGameDone();
}

void CBlackJack::UpdateGame(float) {
    // The two states exclude each other. While cards move in a deal the flag stays set, so the
    // buttons catch up once CanAct is true again.
    if (mOnCreditChanged && mStep == GS_IDLE) RefreshBetButtons();
    if (mOnCreditChanged && CanAct()) RefreshStakeButtons();
}

// Betting

void CBlackJack::StartIdle() {
    // DoubleDown doubled mTotalBet, but a rebet offers the stake as it was put: 100 doubled to 200
    // is remembered as 100.
    if (mDoubleDown) mTotalBet /= 2;
    mLastTotalBet = mTotalBet;
    mTotalBet = 0;
    mStep = GS_IDLE;
    mBetEnabled = true;
    mBusy = mDoubleDown = mInsuranceEnabled = false;

    mCards->HideAll();
    mUI->ResetScores();
    mUI->HideArrows();
    // At the first start nothing has been played, so mLastTotalBet is 0 and there is no stake to
    // offer again.
    mUI->SetMode(mLastTotalBet > 0 ? CBlackJackUI::NEXT_BET : CBlackJackUI::FIRST_BET);
    mBet->HideChips();
    RefreshBetButtons();
}

void CBlackJack::RefreshBetButtons() {
    mOnCreditChanged = false;
    int64_t credit = GetTotalCredit();
    bool canDeal = !mBusy && !mRebetRefused && mTotalBet > 0 && credit >= mTotalBet;
    // The stake leaves the credit only at the deal, so until then the credit must cover it in
    // full. With a stake of 300 and a credit of 500 the deal is possible, but doubling is not, as
    // it needs 600.
    bool canDouble = canDeal && credit >= 2 * mTotalBet && 2 * mTotalBet <= kMaxBet;
    mBet->EnableRack(IsBetEnabled());
    mUI->Enable(CBlackJackUI::CLEAR, !mBusy);
    mUI->Enable(CBlackJackUI::DEAL, canDeal);
    mUI->Enable(CBlackJackUI::CLEARREGAME, !mBusy);
    // ReBet clears mBetEnabled, which turns this button off until the stake is cleared or the
    // server refuses it.
    mUI->Enable(CBlackJackUI::REBET, !mBusy && (mBetEnabled || mRebetRefused));
    mUI->Enable(CBlackJackUI::DOUBLEBET, canDouble);
    mUI->Enable(CBlackJackUI::DEALREGAME, canDeal);
}

void CBlackJack::SetStake(int64_t totalBet) {
    mTotalBet = totalBet;
    // A new stake lifts the refusal. The chips are drawn at the player's side again, also when a
    // refused deal had moved them to the bet spot.
    mRebetRefused = false;
    mBet->UpdateChip(CBlackJackBet::PLAYER1, mTotalBet, CBlackJackBet::PLAYER_SIDE);
    RefreshBetButtons();
}

int64_t CBlackJack::OnBet(int64_t credit) {
    mMusic->StopIntro();
    // A chip counts whole or not at all: at 49,999,000 another 5,000 would pass kMaxBet and gives
    // -1, while 1,000 just reaches it.
    if (!IsBetEnabled() || mTotalBet + credit > kMaxBet) return -1;
    mSounds.PlayEffect(SOUND_BLACKJACK_CHIPMOVE);
    SetStake(mTotalBet + credit);
    return mTotalBet;
}

void CBlackJack::ResetBet() {
    if (!CanBet()) return;
    // ReBet may have closed the rack. This opens it again and must precede SetStake, whose refresh
    // reads the flag.
    mBetEnabled = true;
    mBet->HideChips();
    SetStake(0);
    if (mLastTotalBet > 0) mMusic->PlayBackground();
}

// The last stake, as it was: no chips are added to it.
void CBlackJack::ReBet() {
    if (!CanBet() || mLastTotalBet <= 0) return;
    mBetEnabled = false;
    SetStake(mLastTotalBet);
    mMusic->PlayBackground();
}

void CBlackJack::DoubleBet() {
    if (!CanBet() || mTotalBet <= 0 || GetTotalCredit() < 2 * mTotalBet || 2 * mTotalBet > kMaxBet) return;
    SetStake(2 * mTotalBet);
    mMusic->PlayBackground();
}

void CBlackJack::RebetDeal() {
    // Checked before ReBet, so that a stake the credit can't cover is not put on the table at all.
    if (mLastTotalBet <= 0 || GetTotalCredit() < mLastTotalBet) return;
    ReBet();
    OnDeal();
}

void CBlackJack::OnSpaceKey() {
    // Without a stake the key puts the last one back, so pressing it twice repeats the last deal.
    // During a deal the stake is above 0 and CanBet stops OnDeal.
    mTotalBet > 0 ? OnDeal() : ReBet();
}

// Stakes

void CBlackJack::AskStake(bool isNewGame, int64_t credit) {
    // Set before the request goes out, so that the answer clears it afterwards and the waiting
    // routine can go on.
    mWaitStake = true;
    mApi.StartGame(isNewGame, credit, {this, [this, credit](bool taken) { OnStake(taken, credit); }});
}

// After a refusal the credit is loaded again once the table is at rest: the server may know a lower one.
void CBlackJack::OnStake(bool taken, int64_t credit) {
    mWaitStake = false;
    mStakeTaken = taken;
    // The stake leaves the player's credit here, after the server's yes, so a refusal needs
    // nothing given back.
    if (taken) return AddCredit(-credit, true);
    Ledger::Doubt();
}

// The deal

void CBlackJack::OnDeal() {
    if (!CanBet() || mTotalBet <= 0 || GetTotalCredit() < mTotalBet) return;
    // Must be on before SetStake, whose refresh then turns the bet buttons off and closes the
    // rack.
    mBusy = true;
    SetStake(mTotalBet);
    mMusic->PlayBackground();
    StartRoutine(Deal());
}

Routine CBlackJack::Deal() {
    co_await Seconds(mBet->MoveChip(CBlackJackBet::PLAYER1, CBlackJackBet::BET_SPOT1));
    co_await Seconds(kPause);
    // The server knows one deal at a time, and that of an earlier visit may still wait to be paid.
    co_await Until([this] { return !mApi.IsReporting(); });
    AskStake(true, mTotalBet);
    co_await Until([this] { return !mWaitStake; });
    // mStep is still GS_IDLE here, so clearing mBusy is enough to let the player bet again. The
    // refused stake stays in mTotalBet.
    if (!mStakeTaken) {
        mBusy = false;
        mRebetRefused = mLastTotalBet > 0;
        RefreshBetButtons();
        co_return;
    }
    mStep = GS_START;
    mPlayerGameIndex = PLAYER1;
    mGameCount = 1;
    mBet->EnableRack(false);
    mUI->SetMode(CBlackJackUI::PLAY);
    mGame.StartGame();
    // mGame has its cards from StartGame on, so an outcome can be kept before one is shown.
    // PlayOut reads mGameCount, which must be set by now.
    mApi.KeepDeal(PlayOut());
    StartRoutine(Open());
}

Routine CBlackJack::Open() {
    // Shows what mGame has already dealt, the player's card before the dealer's. The dealer's
    // second card is drawn as a back, though its value is known here.
    for (size_t i = 0; i < 2; i++) {
        mCards->Deal(PLAYER1, mGame.GetCards(PLAYER1)[i]);
        co_await Until([this] { return !mCards->IsMoving(); });
        mCards->Deal(DEALER, i == 0 ? mGame.GetCards(DEALER)[0] : CBJCardInfo::CARD_BACK);
        co_await Until([this] { return !mCards->IsMoving(); });
    }
    ShowScore(PLAYER1, false);
    // The order of the cases matters: a player's 21 goes straight to the dealer's turn, with no
    // peek and no insurance. An insurance is offered only if the credit covers half the stake, so
    // 50 for a stake of 100.
    if (mGame.GetScore(PLAYER1).Is21()) {
        mSounds.PlayEffect(SOUND_BLACKJACK);
        StartRoutine(DealerTurn());
    } else if (mGame.GetDealerFirstCardScore() == 10) {
        StartRoutine(Peek(GS_DEALER_CHECK));
    } else if (mGame.CheckInsurance() && GetTotalCredit() >= mTotalBet / 2) {
        StartRoutine(Peek(GS_INSURANCE));
    } else {
        StartPlayerStep();
    }
}

// The dealer looks at his second card. With an ace up he offers an insurance first.
Routine CBlackJack::Peek(STEP step) {
    mStep = step;
    if (step == GS_DEALER_CHECK) ShowArrow(DEALER);
    mCards->PeekHoleCard();
    co_await Until([this] { return !mCards->IsMoving(); });
    if (step == GS_INSURANCE) {
        OfferInsurance();
        // Both answers end this wait: a no clears the flag at once, a yes when BuyInsurance is
        // through.
        co_await Until([this] { return !mWaitInsurance; });
    }
    if (mGame.GetScore(DEALER).isBlackJack) {
        StartRoutine(DealerTurn());
    } else {
        StartPlayerStep();
    }
}

void CBlackJack::OfferInsurance() {
    mWaitInsurance = true;
    const CardPictures& pictures = mCards->GetPictures();
    const std::vector<int>& cards = mGame.GetCards(PLAYER1);
    mUI->OpenInsurance(mTotalBet / 2, pictures[size_t(cards[0])], pictures[size_t(cards[1])],
                       {this, [this](bool yes) {
                            if (yes)
                                StartRoutine(BuyInsurance());
                            else
                                mWaitInsurance = false;
                        }});
}

Routine CBlackJack::BuyInsurance() {
    mMusic->PlayInsurance();
    AskStake(false, mTotalBet / 2);
    co_await Until([this] { return !mWaitStake; });
    if (mStakeTaken) {
        // Set before KeepDeal, since Judge reads it for the kept outcome. Half the stake is
        // rounded down, so 25 is insured for 12. After a refusal the deal goes on without
        // insurance.
        mInsuranceEnabled = true;
        mApi.KeepDeal(PlayOut());
        mBet->UpdateChip(CBlackJackBet::INSURANCE, mTotalBet / 2, CBlackJackBet::PLAYER_SIDE);
        co_await Seconds(mBet->MoveChip(CBlackJackBet::INSURANCE, CBlackJackBet::DEALER_SIDE));
    }
    mWaitInsurance = false;
}

// The player's turn

void CBlackJack::StartPlayerStep() {
    mStep = GS_PLAYER_STEP;
    ShowArrow(PLAYER1);
    RefreshStakeButtons();
    AllowHitAndStand();
}

// What costs another stake is the first decision of a deal, or none.
void CBlackJack::RefreshStakeButtons() {
    mOnCreditChanged = false;
    const bool isFirst = mGameCount == 1 && mGame.GetCards(PLAYER1).size() == 2;
    // A split and a double both cost mTotalBet once more. At a best score of 11 doubling is
    // offered, at 12 it is not, and a third card rules out both.
    const bool canPay = isFirst && GetTotalCredit() >= mTotalBet;
    mUI->Enable(CBlackJackUI::SPLIT, canPay && mGame.CheckSplitable());
    mUI->Enable(CBlackJackUI::DOUBLEDOWN, canPay && mGame.GetScore(PLAYER1).Best() <= kBestDouble);
}

void CBlackJack::AllowHitAndStand() {
    mBusy = false;
    mUI->Enable(CBlackJackUI::HIT, true);
    mUI->Enable(CBlackJackUI::STAND, true);
}

// One decision, during which no button is on.
void CBlackJack::Act(Routine decision) {
    // CanAct is false from here on, so a second press is ignored. AllowHitAndStand ends this if
    // the player may go on; after the last hand mBusy stays on until StartIdle.
    mBusy = true;
    mUI->SetMode(CBlackJackUI::PLAY);
    StartRoutine(std::move(decision));
}

void CBlackJack::OnPlayerHit() {
    if (CanAct()) Act(Hit());
}

void CBlackJack::OnPlayerStand() {
    if (CanAct()) Act(EndHand());
}

void CBlackJack::OnPlayerDoubleDown() {
    if (CanAct()) Act(DoubleDown());
}

void CBlackJack::StartSplitStep() {
    if (CanAct()) Act(Split());
}

Routine CBlackJack::Hit() {
    ShowArrow(mPlayerGameIndex);
    // The card is drawn and the outcome kept before it is shown, so that the app ending during the
    // move does not undo it.
    const int card = mGame.GiveNextCard(mPlayerGameIndex);
    mApi.KeepDeal(PlayOut());
    co_await Seconds(mCards->Deal(mPlayerGameIndex, card));
    ShowArrow(mPlayerGameIndex);
    co_await Until([this] { return !mCards->IsMoving(); });
    ShowScore(mPlayerGameIndex, false);
    CBJScoreInfo score = mGame.GetScore(mPlayerGameIndex);
    // A doubled hand gets just this one card. A 21 or a bust ends the hand without asking the
    // player.
    if (score.Is21() || score.IsBurst() || mDoubleDown) {
        StartRoutine(EndHand());
    } else {
        AllowHitAndStand();
    }
}

Routine CBlackJack::DoubleDown() {
    AskStake(false, mTotalBet);
    co_await Until([this] { return !mWaitStake; });
    if (!mStakeTaken) {
        AllowHitAndStand();
        co_return;
    }
    // Changed only after the server's yes, because until then PlayOut must judge with the old
    // stake. The Hit that follows keeps the deal with the new one.
    mTotalBet *= 2;
    mDoubleDown = true;
    mBet->UpdateChip(CBlackJackBet::PLAYER1, mTotalBet, CBlackJackBet::BET_SPOT1);
    StartRoutine(Hit());
}

Routine CBlackJack::Split() {
    mStep = GS_SPLIT;
    AskStake(false, mTotalBet);
    co_await Until([this] { return !mWaitStake; });
    if (!mStakeTaken) {
        StartPlayerStep();
        co_return;
    }
    // Must be 2 before PlayOut, which then judges both hands. mTotalBet stays, as it is for each
    // hand: splitting 100 puts 200 on the table.
    mGameCount = 2;
    mGame.SplitGame();
    mApi.KeepDeal(PlayOut());
    mBet->UpdateChip(CBlackJackBet::PLAYER2, mTotalBet, CBlackJackBet::PLAYER_SIDE);
    co_await Seconds(mBet->MoveChip(CBlackJackBet::PLAYER2, CBlackJackBet::BET_SPOT2));
    co_await Seconds(kPause);
    mCards->Split();
    co_await Until([this] { return !mCards->IsMoving(); });
    ShowScore(PLAYER1, false);
    ShowScore(PLAYER2, false);
    co_await Seconds(kPause);
    mStep = GS_PLAYER_STEP;
    // Gives the first hand its second card. EndHand does the same for the other hand when its turn
    // comes.
    StartRoutine(Hit());
}

Routine CBlackJack::EndHand() {
    ShowScore(mPlayerGameIndex, true);
    mUI->HideArrows();
    if (mPlayerGameIndex + 1 >= mGameCount) {
        StartRoutine(DealerTurn());
        co_return;
    }
    mPlayerGameIndex = PLAYER2;
    mCards->SwitchHands();
    mUI->SwitchScores();
    co_await Until([this] { return !mCards->IsMoving(); });
    StartRoutine(Hit());
}

// The dealer's turn

bool CBlackJack::MustDealerPlay(const CBlackJackGame& game) const {
    // Against one hand the dealer needs no more cards if the player is bust or has a blackjack.
    // After a split one hand still standing is enough: with 18 and 24 he may draw, with 23 and 24
    // he doesn't.
    if (mGameCount == 1) return !game.GetScore(PLAYER1).IsBurst() && !game.GetScore(PLAYER1).isBlackJack;
    return !game.GetScore(PLAYER1).IsBurst() || !game.GetScore(PLAYER2).IsBurst();
}

Routine CBlackJack::DealerTurn() {
    mStep = GS_DEALER_STEP;
    ShowArrow(DEALER);
    mCards->TurnHoleCard(mGame.GetCards(DEALER)[1]);
    co_await Until([this] { return !mCards->IsMoving(); });
    ShowScore(DEALER, false);
    if (mGame.GetScore(DEALER).isBlackJack) mSounds.PlayEffect(SOUND_BLACKJACK);

    // PlayOut uses the same two conditions. They must stay alike, or a deal that is left would be
    // judged by other rules than one played to its end.
    while (MustDealerPlay(mGame) && DealerDraws(mGame.GetScore(DEALER))) {
        co_await Seconds(mCards->Deal(DEALER, mGame.GiveNextCard(DEALER)));
        ShowArrow(DEALER);
        co_await Until([this] { return !mCards->IsMoving(); });
        ShowScore(DEALER, false);
    }
    StartRoutine(Settle());
}

// The result

Routine CBlackJack::Settle() {
    ShowScore(DEALER, true);
    mUI->HideArrows();
    mUI->Hide();
    co_await Seconds(kResultPause);
    BlackjackReport report = Judge(mGame);
    PlayOutcome(report);
    // Sent before the outcome is shown, so the answer can arrive during the animation. It also
    // sets GS_RESULT, which keeps Delete from reporting this deal again.
    SaveResult(report);

    co_await Seconds(mPayout->ShowOutcomes());
    if (report.drawCount > 0) mPayout->ShowTotal();
    if (report.winCount > 0) {
        co_await Seconds(kPause);
        co_await Seconds(mPayout->CollectWins());
        mPayout->ShowTotal();
    } else {
        co_await Seconds(kLossPause);
    }
    mUI->ResetScores();
    mCards->ClearAway();
    // StartIdle opens the next bet, so it waits for the payment too. A report that fails is sent
    // again, and the table waits that long.
    co_await Until([this] { return !mCards->IsMoving() && !mWaitingSave; });
    StartIdle();
}

void CBlackJack::PlayOutcome(const BlackjackReport& report) {
    // A deal with nothing but draws has no music and no sound. After a split one won hand makes it
    // a win.
    if (report.winCount + report.loseCount == 0) return;
    bool won = report.winCount > 0;
    mMusic->PlayOutcome(won);
    if (!won) mSounds.PlayEffect(SOUND_BLACKJACK_GRUNT);
}

// Whoever leaves in the middle of a deal stands on his cards. What the deck still holds decides it, unseen.
BlackjackReport CBlackJack::PlayOut() {
    // A copy, since the real deal goes on after KeepDeal and must not lose cards to this.
    CBlackJackGame game = mGame;
    for (HAND hand : {PLAYER1, PLAYER2})
        if (game.GetCards(hand).size() == 1) game.GiveNextCard(hand);  // just split
    while (MustDealerPlay(game) && DealerDraws(game.GetScore(DEALER)))
        game.GiveNextCard(DEALER);
    return Judge(game);
}

BlackjackReport CBlackJack::Judge(const CBlackJackGame& game) {
    // A double is already in mTotalBet, so a doubled 100 is judged as a stake of 200 and needs no
    // flag here.
    return mPayout->Judge(game, {mGameCount, mTotalBet, mInsuranceEnabled});
}

void CBlackJack::SaveResult(const BlackjackReport& report) {
    mStep = GS_RESULT;
    mWaitingSave = true;
    mApi.SaveResult(report, {this, [this](bool, int64_t credit) {
                                 // A lost deal pays 0 and leaves the credit alone, but it ends the
                                 // wait as well.
                                 if (credit > 0) AddCredit(credit, true);
                                 mWaitingSave = false;
                             }});
}
