/*
 * Runs a play of video poker as a chain of routines: Play deals and lets the player hold cards,
 * ShowHands shows the drawn hands in turn, and ShowTotal pays the sum or gives it to the popup.
 * Requests run beside the animations, and the routines wait on flags: mAnswered for the server,
 * mChoosing for the player, mCreditShowEnd for a count-up. The bet is taken before the deal, and
 * wins gather in mTotalWin until StopTotalResult adds them to the credit. Only the status GS_READY
 * lets a new deal begin.
 */
#include "cards/tob_game.h"

#include <algorithm>

#include "base/string_id.h"
#include "cards/tob_betting.h"
#include "cards/tob_gamble.h"
#include "cards/tob_popup.h"
#include "cards/tob_sounds.h"
#include "foundation/ui_util.h"
#include "net/log_manager.h"
#include "net/user_data.h"
#include "rules/game_codes.h"
#include "rules/video_poker.h"
#include "slot/bigwin_mode.h"
#include "slot/game_common_info.h"
#include "slot/slot_host.h"
#include "slot/ui_code.h"

namespace {

constexpr SoundStyle kPokerSounds = [] {
    SoundStyle sounds = NameSounds(kPokerClips);
    sounds.totalCount = SND_MULTINUM;
    return sounds;
}();

// Counted in bets for one hand.
constexpr CountStyle::Step kSmall[] = {{1, 1}, {2, 2}, {3, 4}, {0, 5}};
constexpr CountStyle::Step kTotals[] = {{2, 4}, {5, 5}, {10, 6}, {0, 7}};
constexpr CountStyle kCount{.small = kSmall, .stages = {9.85f, 9.69f, 9.55f}, .totals = kTotals};
constexpr int64_t kBigWin = 5, kSuperWin = 25, kMegaWin = 500;  // the last two in total bets
constexpr int64_t kPopupWin = 4;

constexpr int kAllCards = 0b11111;  // held

constexpr float kFlameY = -131, kBigWinZoom = 2.5f;
constexpr float kLossTime = 1.2f, kPokerLift = 0.1f;

struct HandName {
    int kind;
    const char* name;
    int sound;
};
constexpr HandName kHandNames[] = {{ONEPAIR, "TENS OR HIGHER", 0},
                                   {TWOPAIR, "TWO PAIR", SND_TWO_PAIR},
                                   {THREEOFAKIND, "THREE OF A KIND", SND_TOK},
                                   {STRAIGHT, "STRAIGHT", SND_STRAIGHT},
                                   {FLUSH, "FLUSH", SND_FLUSH},
                                   {FULLHOUSE, "FULL HOUSE", SND_FULL_HOUSE},
                                   {FOUROFAKIND, "FOUR OF A KIND", SND_FOUR_OF_A_KIND},
                                   {STRAIGHTFLUSH, "STRAIGHT FLUSH", SND_STRAIGHT_FLUSH},
                                   {ROYALFLUSH, "ROYAL FLUSH", SND_ROYAL_FLUSH}};

}  // namespace

CTOBGame::CTOBGame() : mSounds(kPokerSounds), mCelebration(*this, mSounds) {}

void CTOBGame::SetBettingUI(CTOBBetting* ui) {
    mBetting = ui;
}

void CTOBGame::SetPopupUI(CTOBPopup* popup) {
    mPopup = popup;
}

CTOBPopup* CTOBGame::GetPopup() const {
    return mPopup.Get();
}

// Start and end

void CTOBGame::Init() {
    mGameAniScale = 1.05f;
    mGameAniPos = 15;
    CGameInstance::Init();
    mGameBg.Init(GetGameAsset(), "nbg");
    mTable = Owner()->Add<CTOBTable>(mSounds);
    mTable->Init(*GetGameAsset());
    mWinAni = CUIUtil::FindChild(Owner(), "winani");
    mWinText = CUIUtil::FindText(mWinAni.Get(), "Text");
    mLoading = CUIUtil::FindChild(Owner(), "loading");
    CUIUtil::Show(mWinAni, false);
    CUIUtil::Show(mLoading, false);
    mCelebration.Init(kFlameY);
    mSounds.Init(*GetGameAsset());
    mApi->StartGame({this, [this](bool success) { OnDataReady(success); }});
}

void CTOBGame::OnDataReady(bool success) {
    if (!success) {
        SetError();
        return SlotHost::Get().OnGameStarted(true);
    }
    mBetting->InitBetting();
    SetGameReady();
    SetReady();
    mSounds.PlayMusic(SND_INTRO, false, {this, [this](int) { mSounds.PlayMusic(SND_BGM); }});
    After(0.01f, {this, [this] { OnPrepared(); }});
}

void CTOBGame::Delete() {
    if (IsGameDone()) return;
    // Routines stop first, so that none goes on with the table while the hand is played out and
    // the objects are destroyed.
    StopRoutines();
    PlayOut();
    CGameInstance::Delete();
    if (mBetting) mBetting->DeleteUI();
    if (mPopup) mPopup->DeleteUI();
    mGameBg.Delete();
    mSounds.StopAll();
    Owner()->Destroy();
}

// Whoever leaves a hand before the draw keeps all its cards, also those that are still on their way.
void CTOBGame::PlayOut() {
    // mHoldMask is kAllCards from the deal's answer until the player draws, and the player's own
    // choice after that. Leaving while a draw is unanswered or has failed therefore asks for that
    // same draw.
    if (mIsDealt) return mApi->NextHands(mDealResult, mHoldMask, {});
    if (!mApi->IsDealing()) return;
    // Holds the api by value, because the answer may come after this game is destroyed.
    auto onDealt = [api = mApi](bool success, const CTOBDealResult& deal) {
        if (success) api->NextHands(deal, kAllCards, {});
    };
    mApi->Deal(mLastBet, Callback<bool, CTOBDealResult>::Process(onDealt));  // sends nothing again
}

void CTOBGame::OnDestroy() {
    SlotHost::Get().OnGameDone();
}

void CTOBGame::PlayButton() {
    mSounds.PlayEffect(SND_BUTTON);
}

void CTOBGame::ShowSalon(bool visible) {
    CUIUtil::Show(mGameBg.Get(), visible);
    CUIUtil::Show(mBetting->Owner(), visible);
}

// Ready

void CTOBGame::SetReady() {
    SetStatus(GS_READY);
    mBetting->UpdateFreespinCount(-1, -1);
    mBetting->SetReady();
}

void CTOBGame::UpdateGame(float) {
    // During a play the change stays noted and is fetched at the next ready state; otherwise the
    // balance would be replaced while a bet or a win is still being shown.
    if (mStatus != GS_READY || !mOnCreditChanged) return;
    mOnCreditChanged = false;
    mUserCredit = CUserData::GetInstance().GetTotalCredit();
    mBetting->SetBalanceCreditText(mUserCredit);
    RefreshAllin();
}

void CTOBGame::OnDeal() {
    if (mStatus != GS_READY) return;
    mSounds.FadeMusic(SND_INTRO);
    mSounds.PlayEffect(SND_DEAL);
    mPopup->ShowGoodLuck(false);
    mBetting->ClearWin();
    // Must come before TakeBet, since GetTotalBet reckons with mLastBet: a line bet of 100 for 5
    // hands takes 500.
    mLastBet = mBetting->GetBet();
    if (!TakeBet()) return;
    SetStatus(GS_SPIN);
    mBetting->SetDealMode();
    CLogManager::GetInstance().SetLog(CLogManager::SC_TOB_GAME_START);
    StartRoutine(Play());
}

bool CTOBGame::TakeBet() {
    mTotalWin = 0;
    if (mUserCredit < GetTotalBet()) {
        // Nothing is taken on this path, and the status stays GS_READY, so the player can press
        // again, also after an all-in.
        SlotHost::Get().OnNotEnoughCredit();
        if (!CheckAllin()) return false;
        mAllin = true;
        SlotHost::Get().OnAllin(kVideoPokerCode);
        return false;
    }
    AddCredit(-GetTotalBet(), true);
    mBetting->SetBalanceCreditText(mUserCredit);
    return true;
}

// Requests

// The server knows one double-up, and a deal would take its place.
void CTOBGame::SendDeal() {
    // Cleared before anything is sent, since Settle calls back at once when nothing is open.
    mAnswered = false;
    CUIUtil::Show(mLoading, true);
    CTOBGamble::GetInstance().Settle(
        {this, [this](bool settled) { settled ? Deal() : OnAnswer(false, &CTOBGame::SendDeal); }});
}

void CTOBGame::Deal() {
    mApi->Deal(mLastBet, {this, [this](bool success, CTOBDealResult result) {
                              // The result is stored before OnAnswer sets mAnswered, because Play
                              // reads the cards as soon as it sees the flag.
                              mDealResult = result;
                              mIsDealt = success;
                              mHoldMask = kAllCards;
                              OnAnswer(success, &CTOBGame::SendDeal);
                          }});
}

void CTOBGame::SendNextHand() {
    mAnswered = false;
    mHoldMask = mTable->GetHoldMask();
    CUIUtil::Show(mLoading, true);
    mApi->NextHands(mDealResult, mHoldMask, {this, [this](bool success, CTOBNextHandResult result) {
                                                 // A failed draw leaves the hand dealt, so PlayOut
                                                 // can still finish it if the player leaves.
                                                 mIsDealt = !success;
                                                 mNextHandResult = std::move(result);
                                                 mTotalFreeGame = int(mNextHandResult.hands.size());
                                                 OnAnswer(success, &CTOBGame::SendNextHand);
                                             }});
}

void CTOBGame::OnAnswer(bool success, void (CTOBGame::*again)()) {
    CUIUtil::Show(mLoading, false);
    mAnswered = success;
    if (success) return;
    // The waiting routine isn't started again: it stays in its wait for mAnswered while the box is
    // open, and goes on from there when a retry succeeds.
    auto onChoice = [this, again](bool retry) { retry ? (this->*again)() : SlotHost::Get().StopGame(); };
    SlotHost::Get().OpenMessageBox2(UI_CODE_GAME, {this, onChoice}, CStringId::ST_TOB, CStringId::ST_CON,
                                    CStringId::ST_RETRY, CStringId::ST_LOBBY);
}

// The deal

Routine CTOBGame::Play() {
    // Sent before the cards move, so their way covers some of the server's time; only the flip
    // needs the answer.
    SendDeal();
    co_await Seconds(mTable->Clear());
    co_await Seconds(mTable->Bring());
    mTable->Land();
    co_await Until([this] { return mAnswered; });
    mSounds.PlayEffect(SND_CARD_FLIP);
    co_await Seconds(mTable->Flip(mDealResult.cards));

    mBetting->SetDrawMode();
    mPopup->ShowSelect(true);
    mChoosing = true;
    co_await Until([this] { return !mChoosing; });
    mPopup->ShowSelect(false);
    mBetting->ShowCardBtn(false);
    // Clears mAnswered again, so ShowHands must wait for the draw before it reads a hand.
    SendNextHand();
    co_await Seconds(mTable->DropOthers());
    StartRoutine(ShowHands());
}

void CTOBGame::OnDraw() {
    mChoosing = false;
}

void CTOBGame::OnSelectCardOver(int cardIndex, bool over) {
    if (mChoosing) mTable->OnSelectCardOver(cardIndex, over);
}

void CTOBGame::OnSelectCard(int cardIndex) {
    if (!mChoosing) return;
    mSounds.PlayEffect(SND_CARD_SELECT);
    mTable->OnSelectCard(cardIndex);
}

// The hands

// The cards of the first hand are on their way before the answer says how many hands there are.
Routine CTOBGame::ShowHands() {
    mCurrentFreeGame = 0;
    // At the start mTotalFreeGame may still belong to the last play, so the first hand runs
    // untested; by the end of the pass the answer has set the number.
    do {
        co_await Until([] { return !CGameCommonInfo::GetInstance().CheckPopupMask(); });
        // Without the answer the number of hands isn't known yet; the call after the wait makes up
        // for it.
        if (mAnswered) mBetting->UpdateFreespinCount(mCurrentFreeGame + 1, mTotalFreeGame);
        co_await Seconds(mTable->Bring());
        mTable->Land();
        co_await Until([this] { return mAnswered; });
        mBetting->UpdateFreespinCount(mCurrentFreeGame + 1, mTotalFreeGame);
        const CTOBCardSet hand = mNextHandResult.hands[size_t(mCurrentFreeGame)];
        co_await Seconds(mTable->Flip(hand.cards));
        mTable->ShowWin(hand.rc > 0 ? hand.wk : 0);
        if (hand.rc > 0) {
            co_await Seconds(kPokerLift);
            ShowHand(hand);
            co_await Until([this] { return mCreditShowEnd; });
            FinishHand(hand);
        } else {
            co_await Seconds(kLossTime);
        }
        // Of three hands, the first two are cleared here, and the last stays on the table until
        // the next play clears it.
        if (++mCurrentFreeGame < mTotalFreeGame) co_await Seconds(mTable->ClearWin());
    } while (mCurrentFreeGame < mTotalFreeGame);
    StartRoutine(ShowTotal());
}

bool CTOBGame::IsHotTimeWin(const CTOBCardSet& hand) const {
    return WinRatio(hand.rc, mNextHandResult.lineBet) >= kHotTimeWin;
}

void CTOBGame::ShowHand(const CTOBCardSet& hand) {
    SetStatus(GS_RESULT);
    // Must come before the counter starts, or an end reported at once would be wiped out and
    // ShowHands would wait on.
    mCreditShowEnd = false;
    bool hotTime = IsHotTimeResult() || (SlotHost::Get().CheckBigwinHotTime() && IsHotTimeWin(hand));
    // A small win of a single hand is paid at once; the others when all have been shown.
    if (mTotalFreeGame == 1 && hand.rc < kPopupWin * mLastBet.lineBet) {
        // The limit matches the one in ShowTotal: with a line bet of 100, a single win of 399 is
        // counted here, and one of 400 goes on to the popup.
        mBetting->Counter().StartSpinWin(hand.rc, hotTime);
    } else {
        // mTotalWin is the sum of the earlier hands, as this one is added below: when 300 follows
        // 200, the call gets 200 and 300.
        mBetting->Counter().StartSeriesWin(mTotalWin, hand.rc, hotTime);
    }
    mTotalWin += hand.rc;
    SlotHost::Get().OnWin(kVideoPokerCode, hand.rc, GetTotalBet());
    // FinishHand ends this under the same test. Change both together, or a start is left without
    // its end.
    if (IsHotTimeWin(hand)) SlotHost::Get().OnBigwinStart(true, hand.rc);
    mBetting->OnWin(hand.wm);
    PlayWinAni(hand.wm);
}

void CTOBGame::PlayWinAni(int handKind) {
    auto name = std::ranges::find(kHandNames, handKind, &HandName::kind);
    // A kind that isn't in the table gets neither sound nor banner.
    if (name == std::end(kHandNames)) return;
    mSounds.PlayEffect(name->sound);
    if (mWinText) mWinText->SetText(name->name);
    CUIUtil::Show(mWinAni, true);
}

void CTOBGame::FinishHand(const CTOBCardSet& hand) {
    CUIUtil::Show(mWinAni, false);
    // Measured against the whole stake, while IsHotTimeWin takes the bet of one hand.
    if (WinRatio(hand.rc, GetTotalBet()) >= kReportedWin)
        SlotHost::Get().SaveJackpot(kVideoPokerCode, mLastBet.betIndex, hand.rc, GetTotalBet());
    if (IsHotTimeWin(hand)) SlotHost::Get().OnBigwinEnd(true, kVideoPokerCode, GetTotalBet(), hand.rc);
    mSounds.PlayMusic(SND_BGM);
}

// The total

Routine CTOBGame::ShowTotal() {
    SetStatus(GS_TOTAL_RESULT);
    if (mTotalWin == 0) {
        mPopup->ShowGoodLuck(true);
        co_return SetReady();
    }
    if (mTotalWin >= kPopupWin * mLastBet.lineBet) {
        mSounds.FadeMusic(SND_BGM);
        // The sum passes to the popup and mTotalWin becomes 0. The play stays open until
        // OnTotalWinCollect brings back what is to be paid.
        mPopup->OpenTotal(std::exchange(mTotalWin, 0), false);
        co_return;
    }
    if (mTotalFreeGame > 1) {
        mCreditShowEnd = false;
        // Gets the credit without the win, which StopTotalResult adds only afterwards. A single
        // hand has had its count-up already.
        mBetting->Counter().StartSeriesTotal(mUserCredit, mTotalWin);
        co_await Until([this] { return mCreditShowEnd; });
    }
    StopTotalResult(mTotalWin);
}

void CTOBGame::StopTotalResult(int64_t totalWin) {
    // Paid before SetReady, because from then on UpdateGame may fetch the credit anew and a deal
    // may take from it.
    AddCredit(totalWin, true);
    mTotalWin = 0;
    mBetting->SetBalanceCreditText(mUserCredit);
    SetReady();
    mSounds.PlayMusic(SND_BGM);
}

// A credit of 0 is a regular end too: after a lost double-up it pays nothing, but makes the table
// ready again.
void CTOBGame::OnTotalWinCollect(int64_t credit, bool onShare) {
    StopTotalResult(credit);
    mBetting->SetWinCreditText(credit);
    if (credit <= 0) return;
    mBetting->Counter().ShowCoinEffect();
    if (onShare) SlotHost::Get().OnShare(kVideoPokerCode, credit);
}

// Count-ups

// Which stages a win goes through depends on the whole stake.
WinCount CTOBGame::PlanWin(int64_t win, bool) const {
    WinStage stage = NO_BIG_WIN;
    // Each test that holds overrides the one before. With a line bet of 100 on 3 hands, the stages
    // begin at 500, 25 * 300 = 7500 and 500 * 300 = 150000.
    if (win >= kBigWin * mLastBet.lineBet) stage = BIG_WIN;
    if (win >= kSuperWin * GetTotalBet()) stage = SUPER_WIN;
    if (win >= kMegaWin * GetTotalBet()) stage = MEGA_WIN;
    return {win, mLastBet.lineBet, stage, kCount};
}

WinCount CTOBGame::PlanTotal(int64_t total) const {
    return WinCount::OfTotal(total, mLastBet.lineBet, kCount);
}

void CTOBGame::OnBigWinStart(WinStage stage, WinStage) {
    if (stage == BIG_WIN) {
        PlayMachineAniLoop(kBigWinZoom);
        mSounds.FadeMusic(SND_BGM);
    }
    mCelebration.StartStage(stage, 0);
}

// Of a hand, and of the total.
void CTOBGame::OnWinCreditShowEnd(WinStage finalStage, int64_t) {
    // Releases the routine that waits: ShowHands for a hand, ShowTotal for the sum.
    mCreditShowEnd = true;
    mCelebration.EndStages();
    if (finalStage != NO_BIG_WIN) StopMachineAni(kZoomBack);
}
