/*
 * Runs a title's game from loading to the payment of wins. UpdateGame drives the ready and spin
 * states frame by frame; results, free spin awards and totals run as routines that wait for
 * mHoldTime, mCreditShowEnd or mFreespinPopupClosed. Wins gather in mTotalWin and reach
 * mUserCredit only through PayTotalWin, after a single spin or at the end of a whole free spin
 * series. Watching another player uses the same path with that player's results, but without the
 * credit check.
 */
#include "titles/kit/slot_title_game.h"

#include <algorithm>

#include "net/ledger.h"
#include "net/user_data.h"
#include "slot/bigwin_mode.h"
#include "slot/game_common_info.h"
#include "slot/slot_host.h"

namespace {

constexpr int kDataTries = 3;
constexpr float kDataRetry = 0.1f, kObserverRetry = 2;

constexpr float kSpinRetry = 0.1f;  // from a refused spin to the next try

}  // namespace

// mSpinRequest is built from *mApi, so mApi has to be declared before it: members are built in the
// order of their declaration, not of this list. The parameter itself is already empty by then.
CSlotTitleGame::CSlotTitleGame(const SlotTitleData& title, std::unique_ptr<CSlotTitleApi> api)
    : CSlotTitleScreen(title),
      mApi(std::move(api)),
      mSpinRequest(*this, *mApi),
      mCelebration(*this, mSounds) {}

// Start and end

void CSlotTitleGame::Init() {
    CGameInstance::Init();
    SetInit();
    InitScreen();
    InitReel();
    FindCellPlaces();
    mCelebration.Init(mTitle.flameY);
    // Comes last, so that screen, reels and celebration are in place when the answer runs
    // OnGameDataReady.
    PrepareGameData();
}

void CSlotTitleGame::PrepareGameData() {
    mApi->PrepareData({this, [this](bool success) { OnGameDataReady(success); }});
}

void CSlotTitleGame::OnGameDataReady(bool success) {
    if (!success) {
        // The first and second failures ask again after a short pause; the third one gives up and
        // puts the game into its error state.
        if (++mDataFailures < kDataTries) return After(kDataRetry, {this, [this] { PrepareGameData(); }});
        SetError();
        return SlotHost::Get().OnGameStarted(true);
    }
    SetGameReady();
    // Goes before everything that uses the panel: it looks up the widgets if that has not happened
    // yet, and chooses the bet.
    mBetting->InitBetting();
    InitLines(mApi->GetTables().paylines, mBetting->FindLineCredit());
    OnTablesReady();
    mBetting->SetNormalMode();
    // A watcher becomes ready only when the first watched state has arrived; a player can spin at
    // once.
    if (mObserverMode) {
        PrepareObserver();
    } else {
        SetReady();
    }
    StartMusic();
    // Delayed a little, so that OnPrepared runs after this function has returned.
    After(0.01f, {this, [this] { OnPrepared(); }});
}

// An intro hands over to the music when it ends, or when the first spin has faded it out.
void CSlotTitleGame::StartMusic() {
    if (!mTitle.sounds.intro) return PlayBGM();
    mSounds.PlayMusic(mTitle.sounds.intro, false, {this, [this](int) { PlayBGM(); }});
}

void CSlotTitleGame::OnScreenSizeChanged() {
    CSlotTitleScreen::OnScreenSizeChanged();
    if (mPopup) mPopup->FitScreen();
}

void CSlotTitleGame::Delete() {
    if (IsGameDone()) return;
    // The title's own clean-up runs first, while panel and screen still exist. The routines are
    // stopped before these go, because a waiting routine would otherwise resume and use them.
    OnTitleDelete();
    StopRoutines();
    CGameInstance::Delete();
    if (mBetting) mBetting->DeleteUI();
    if (mPopup) mPopup->DeleteUI();
    DeleteScreen();
    Owner()->Destroy();
}

void CSlotTitleGame::OnDestroy() {
    SlotHost::Get().OnGameDone();
}

void CSlotTitleGame::UpdateGame(float seconds) {
    // Stops at 0, and the routines wait for exactly that.
    mHoldTime = std::max(mHoldTime - seconds, 0.0f);
    if (mStatus == GS_READY) UpdateReady(seconds);
    // The status is read again, so a spin that UpdateReady has just started gets its first reel
    // update in the same frame.
    if (mStatus == GS_SPIN) UpdateSpin();
    UpdateLines();
}

// Ready

void CSlotTitleGame::SetReady() {
    SetStatus(GS_READY);
    mAutoSpinDelay = mTitle.autoDelay;
    mBetting->RefreshJackpots();
    // Comes after the payment: both EndSpin and ShowTotalResult pay before they call SetReady,
    // otherwise the win would still be missing in this comparison.
    CompareCredit();
}

// All that the last answer has won is paid, unless free spins go on.
void CSlotTitleGame::CompareCredit() {
    // A result count of 0 means that no spin has been answered yet, as at the first start, so
    // there is nothing to compare with.
    if (mObserverMode || mIsFreespin || mApi->GetResultCount() == 0) return;
    if (mUserCredit != mApi->GetResultCredit()) Ledger::Doubt();
}

void CSlotTitleGame::UpdateReady(float seconds) {
    RefreshCredit();
    // A plan that changed during a spin or a series is caught up here, in the first ready frame
    // outside free spins.
    if (mOnVipPlanUpdated && !mIsFreespin) {
        mOnVipPlanUpdated = false;
        mBetting->OnVipPlanUpdated();
    }
    if (CGameCommonInfo::GetInstance().CheckPopupMask()) {
        // Set again in each frame in which a popup is open, so the full delay runs only after the
        // last one has closed.
        mAutoSpinDelay = mTitle.popupDelay;
    } else if (!HoldsNextSpin() && WantsSpin(seconds)) {
        if (DoSpin()) return PlayAutoSpinSound();
        // A refused spin leaves the game ready, and without this pause the next try would follow
        // in the very next frame.
        mAutoSpinDelay = kSpinRetry;
    }
}

void CSlotTitleGame::RefreshCredit() {
    // The flag stays set through free spins, so the account's credit is taken over once the series
    // has ended. For a watcher the flag is dropped, since the credit on the panel belongs to the
    // other player.
    if (!mOnCreditChanged || mIsFreespin) return;
    mOnCreditChanged = false;
    if (mObserverMode) return;
    mUserCredit = CUserData::GetInstance().GetTotalCredit();
    mBetting->SetBalanceCreditText(mUserCredit);
    RefreshAllin();
}

// Whether a spin starts by itself in this frame.
bool CSlotTitleGame::WantsSpin(float seconds) {
    if (mObserverMode) {
        if (CGameCommonInfo::GetInstance().observerSpinReady) return true;
        // The flag keeps the request from being sent again in each frame while the answer is on
        // its way.
        if (!mPrepareObserverSpin) PrepareObserverspin();
        return false;
    }
    // Free spins start by themselves even without auto mode. An endless count of -1 passes too,
    // since only 0 means off.
    if (!mIsFreespin && mAutoSpinCount == 0) return false;
    if (mAutoSpinDelay <= 0) return true;
    // The frame that uses up the delay does not spin yet: with 0.5 left and frames of 0.25, the
    // third frame starts the spin.
    mAutoSpinDelay -= seconds;
    return false;
}

// A spin

bool CSlotTitleGame::DoSpin() {
    // Free spins may come together with the answer that awarded them. When the next one is
    // missing, the series is over and the total follows; true tells UpdateReady that no retry is
    // needed.
    if (IsNextInHand() && !mApi->GetSpinResult(mCurrentFreeGame + 1)) {
        SetTotalResult();  // the answer holds no more of them
        return true;
    }
    // With FirstTry the intro fades even if the credit check then refuses the spin; otherwise it
    // fades only once the spin is certain.
    if (mTitle.choices.music.intro == IntroEnd::FirstTry) mSounds.FadeMusic(mTitle.sounds.intro);
    // Stands before any change to bet, counts or reels, so a refused spin leaves the ready state
    // as it was.
    if (!mIsFreespin && !mObserverMode && !CheckCredit()) return false;
    mSounds.FadeMusic(mTitle.sounds.intro);
    ClearPresentation();
    BeforeSpin();
    CountAutoSpin();
    TakeBet();

    SetStatus(GS_SPIN);
    StartReels();
    mBetting->SetSpinMode(mIsFreespin);
    // A spin in hand and a watched spin have their result already, so it is laid at once. For this
    // the status is set and the reels are started beforehand; otherwise the result waits for the
    // request.
    if (IsNextInHand() || mObserverMode) {
        OnSpinResult();
    } else {
        mSpinRequest.Send(mBetting->GetBetIndex(), {this, [this] { OnSpinResult(); }});
    }
    if (!mObserverMode) SlotHost::Get().OnSpin(mTitle.gameCode, GetTotalBet(), mIsFreespin);
    return true;
}

bool CSlotTitleGame::CheckCredit() {
    int64_t totalBet = GetTotalBet();
    bool hasTicket = CGameCommonInfo::GetInstance().freeGameCount > 0;
    // A free game ticket replaces the credit: a bet of 500 with a credit of 400 is refused without
    // one and accepted with one. A bet of 0 is refused either way, but without a word about the
    // credit.
    if (totalBet > 0 && (hasTicket || mUserCredit >= totalBet)) return true;
    if (totalBet > 0) SlotHost::Get().OnNotEnoughCredit();
    if (CheckAllin()) {
        mAllin = true;
        SlotHost::Get().OnAllin(mTitle.gameCode);
    }
    // Ends auto mode, endless or counted, so that UpdateReady does not try the same unaffordable
    // spin again and again.
    if (mAutoSpinCount != 0) {
        StopAutoSpin();
        mBetting->EnableAuto(false);
    }
    return false;
}

void CSlotTitleGame::CountAutoSpin() {
    // The endless count of -1 is left alone, and free spins do not use up auto spins.
    if (mAutoSpinCount < 1 || mIsFreespin || mObserverMode) return;
    // The count shows the spins that follow this one: 3 becomes 2. The last one, from 1 to 0,
    // switches auto mode off as it starts, not when it ends.
    if (--mAutoSpinCount > 0) return mBetting->SetAutoCount(mAutoSpinCount);
    mBetting->EnableAuto(false);
    OnAutoStop();
}

void CSlotTitleGame::TakeBet() {
    // In a series mTotalWin has to survive from spin to spin, so the reset below is only for a
    // spin outside it.
    if (mIsFreespin) return;
    mTotalWin = 0;
    // A ticket leaves the credit alone. It is used up in OnSpinResult, when the result is there,
    // not here.
    if (CGameCommonInfo::GetInstance().freeGameCount > 0) return;
    AddCredit(-GetTotalBet(), true);
    mBetting->SetBalanceCreditText(mUserCredit);
}

void CSlotTitleGame::OnSpinResult() {
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    // Entry 0 belongs to the spin that was paid for, and the free spins follow it. The counter has
    // not moved yet, so with one free spin done this one is entry 2.
    int index = IsNextInHand() ? mCurrentFreeGame + 1 : 0;
    if (!mIsFreespin && game.freeGameCount > 0) game.DecFreeGameCount();
    // After the last entry the next watched answer has to be fetched. An answer with 10 free spins
    // has 11 entries, so this happens at index 10.
    if (mObserverMode && index + 1 >= mApi->GetResultCount()) game.observerSpinReady = false;

    mSpinResult = mApi->GetSpinResult(index);
    mSubStep = kAnswered;
    LayResult();
    mFirstSuspenseReel = FindFirstSuspenseReel();
    EnableReelTimeLimit();
}

void CSlotTitleGame::UpdateSpin() {
    float seconds = mGameTime.GetSecond();
    mGameTime.Catch();
    // UpdateReels runs whether or not the result is there, so the reels keep turning while the
    // answer is awaited. Only both conditions together end the spin.
    bool allStand = UpdateReels(seconds);
    if (IsSpinReady() && allStand) SetResult();
}

void CSlotTitleGame::DoSkip() {
    mBetting->Counter().Skip();
    // Without a result the reels cannot be cut short, but a count still running from before can.
    if (IsSpinReady()) SkipReels();
}

// The result

void CSlotTitleGame::SetResult() {
    SetStatus(GS_RESULT);
    StartRoutine(ShowResult());
}

Routine CSlotTitleGame::ShowResult() {
    if (mTitle.choices.reels.landings == LandingEffects::UntilLastStop) mAnimations.HideAll();
    // CountFreespin is called at three moments of this routine, and only the one the title has
    // chosen moves the counter, so each free spin counts once.
    CountFreespin(FreespinCount::BeforeFeature);
    PlayFeature();
    // The feature and the presentation may each set a hold time; the steps behind them wait until
    // UpdateGame has run it down.
    co_await Until([this] { return mHoldTime <= 0; });
    mAnimations.HideAll();
    CountFreespin(FreespinCount::AfterFeature);
    PresentResult();
    // An award that pays nothing follows in the next frame, so its lines would only flash up.
    if (AwardsFreeSpins() && GetFirstWin() <= 0) RotateLines(0);
    co_await Until([this] { return mHoldTime <= 0; });
    CountFreespin(FreespinCount::WithWinCount);
    StartWinCredit();
    // Without a big win this ends with the count itself, with one only when its popup has been
    // closed.
    co_await Until([this] { return mCreditShowEnd; });
    OnResultShown();
}

void CSlotTitleGame::CountFreespin(FreespinCount moment) {
    if (mIsFreespin && moment == mTitle.choices.freespins.counted)
        mBetting->UpdateFreespinCount(++mCurrentFreeGame, mTotalFreeGame);
}

bool CSlotTitleGame::IsHotTimeWin(int64_t win) const {
    return mSpinResult->hotTimeEnabled ||
           (SlotHost::Get().CheckBigwinHotTime() && WinRatio(win, GetTotalBet()) >= kHotTimeWin);
}

// The hot time of big wins sees each of them once: not the sum of a series as well.
bool CSlotTitleGame::IsReportedBigWin(int64_t win) const {
    return !mObserverMode && mStatus != GS_TOTAL_RESULT && FindWinStage(win, GetTotalBet()) != NO_BIG_WIN;
}

// Whether the hot time's flame burns with it.
bool CSlotTitleGame::BeginCount(int64_t win) {
    // Has to be false before the counter starts: a leftover true would let the waiting routine
    // pass at once.
    mCreditShowEnd = false;
    // Each start reported here is matched by OnBigwinEnd, either when the count ends or when the
    // popup closes.
    if (IsReportedBigWin(win)) SlotHost::Get().OnBigwinStart(true, win);
    const CountStyle& style = mTitle.count;
    // A title without a colour for this kind of spin leaves the counter's colour as it is.
    if (auto color = mIsFreespin ? style.seriesColor : style.spinColor) mBetting->Counter().SetColor(*color);
    return IsHotTimeWin(win);
}

void CSlotTitleGame::StartWinCredit() {
    int64_t win = GetFirstWin(), reported = GetReportedWin();
    // The spin that awards free spins already belongs to the series, although mIsFreespin is not
    // set yet. Its win is paid with the total at the end.
    if (mIsFreespin || AwardsFreeSpins()) {
        CountSeriesWin(win);
    } else {
        mBetting->Counter().StartSpinWin(win, BeginCount(win));
        mTotalWin += win;
    }
    if (reported > 0 && !mObserverMode) SlotHost::Get().OnWin(mTitle.gameCode, reported, GetTotalBet());
}

void CSlotTitleGame::CountSeriesWin(int64_t win) {
    // The counter needs the sum from before this win: with 500 gathered and 200 won it gets both
    // numbers, and only then does mTotalWin become 700.
    mBetting->Counter().StartSeriesWin(mTotalWin, win, BeginCount(win));
    mTotalWin += win;
}

void CSlotTitleGame::OnResultShown() {
    int64_t win = mSpinResult->winCredit, totalBet = GetTotalBet();
    if (!mObserverMode && (WonJackpot() || WinRatio(win, totalBet) >= kReportedWin))
        SlotHost::Get().SaveJackpot(mTitle.gameCode, mBetting->GetBetIndex(), win, totalBet);
    // A title can take over here by returning true; the game then stays in this state until
    // something calls FinishResult.
    if (!AfterResult()) FinishResult();
}

void CSlotTitleGame::FinishResult() {
    // The award is tested before the end of the series, so a last free spin that wins more of them
    // prolongs the series instead of closing it.
    if (AwardsFreeSpins()) return SetFreeSpinWin();
    if (mIsFreespin && IsSeriesOver()) return SetTotalResult();
    StartRoutine(EndSpin());
}

Routine CSlotTitleGame::EndSpin() {
    if (mIsFreespin) HoldCells();
    co_await Until([this] { return mHoldTime <= 0; });
    // Wins inside a series stay in mTotalWin and are paid by EndFreespins.
    if (!mIsFreespin) PayTotalWin();
    ReturnToReady();
}

void CSlotTitleGame::PayTotalWin() {
    AddCredit(mTotalWin, true);
    // Emptied at once, so that the same win cannot be paid twice.
    mTotalWin = 0;
    mBetting->SetBalanceCreditText(mUserCredit);
}

void CSlotTitleGame::ReturnToReady() {
    SetReady();
    mBetting->SetNormalMode();
    if (mTitle.choices.music.atReady == MusicAtReady::Resumes) PlayBGM();
}

void CSlotTitleGame::CountBonusWin(int64_t win) {
    mBetting->Counter().StartBonusWin(mTotalWin, win, BeginCount(win));
    mTotalWin += win;
}

void CSlotTitleGame::CountBonusTotal() {
    // In this state IsReportedBigWin is false, so wins that were reported one by one are not
    // reported again as a sum. Nothing is paid here yet; the count only starts from the present
    // credit.
    SetStatus(GS_TOTAL_RESULT);
    mCreditShowEnd = false;
    mBetting->Counter().StartBonusTotal(mUserCredit, mTotalWin);
}

// The count-up

WinCount CSlotTitleGame::PlanWin(int64_t win, bool inSeries) const {
    return inSeries ? WinCount::OfSeriesWin(win, GetTotalBet(), mTitle.count)
                    : WinCount(win, GetTotalBet(), mTitle.count);
}

WinCount CSlotTitleGame::PlanTotal(int64_t total) const {
    return WinCount::OfTotal(total, GetTotalBet(), mTitle.count);
}

void CSlotTitleGame::OnBigWinStart(WinStage stage, WinStage finalStage) {
    // The count passes through its stages in turn, so zoom, music stop and display are started
    // only at the first one.
    if (stage == BIG_WIN) {
        PlayMachineAniLoop(AimZoom(mTitle.bigWinZoom));
        StopBGM();
        ShowBigWin(true);
    }
    // With ByStage the music changes as the count climbs; otherwise the final stage's music plays
    // from the beginning.
    if (mTitle.choices.music.bigWin == BigWinMusic::ByStage) {
        mCelebration.PlayBigMusic(stage);
    } else if (stage == BIG_WIN) {
        mCelebration.PlayBigMusic(finalStage);
    }
    mCelebration.StartCoins(stage, mTitle.bigCoinsDelay);
    if (mTitle.choices.scene.overlay != SharedOverlay::PopupsAndStages) return;
    constexpr BIGWIN_MODE kOverlays[] = {BM_BIGWIN_START, BM_SUPERWIN_START, BM_MEGAWIN_START};
    bool passing = stage == SUPER_WIN && finalStage == MEGA_WIN;
    // The stage serves as index, so BIG_WIN, SUPER_WIN and MEGA_WIN have to be 0, 1 and 2. A super
    // win on the way to a mega win gets an overlay of its own.
    SlotHost::Get().OpenBigwin(passing ? BM_SUPERWIN_START2 : kOverlays[stage], 0, false, {});
}

void CSlotTitleGame::OnWinCreditShowEnd(WinStage finalStage, int64_t win) {
    mCelebration.EndStages();
    if (CheckMachineAni()) StopMachineAni(kZoomBack);
    if (finalStage == NO_BIG_WIN) {
        mCreditShowEnd = true;
        // The start was reported by the size of the win itself, which may reach a stage although
        // the count showed none. That report is closed here, since no popup will do it.
        if (IsReportedBigWin(win)) SlotHost::Get().OnBigwinEnd(true, mTitle.gameCode, GetTotalBet(), win);
        return;
    }
    if (FadesBigMusicAtCountEnd()) mCelebration.FadeOutBigMusic();
    ShowBigWin(false);
    // mCreditShowEnd stays false, so the routine behind the count waits until OnBigwinClosed.
    OpenWinPopup(finalStage, win);
}

bool CSlotTitleGame::FadesBigMusicAtCountEnd() const {
    BigWinFade fade = mTitle.choices.music.bigWinFade;
    if (fade == BigWinFade::AtSkippedCountEnd) return mBetting->Counter().WasSkipped();
    // AtCountEnd applies to single results only; the music of a total goes on until its popup is
    // closed.
    return fade == BigWinFade::AtCountEnd && mStatus == GS_RESULT;
}

void CSlotTitleGame::OpenWinPopup(WinStage stage, int64_t win) {
    constexpr BIGWIN_MODE kClaims[] = {BM_BIGWIN, BM_SUPERWIN, BM_MEGAWIN};
    auto onClosed = [this](bool share, int64_t credit) { OnBigwinClosed(share, credit); };
    SlotHost::Get().OpenBigwin(kClaims[stage], win, ShowsCharacter(), {this, onClosed});
}

void CSlotTitleGame::OnBigwinClosed(bool share, int64_t credit) {
    mCreditShowEnd = true;
    mCelebration.FadeOutBigMusic();
    const bool winsMore = mStatus == GS_RESULT && AwardsFreeSpins();
    const bool awardFades = mTitle.choices.freespins.fade == AwardFade::AtAward && CelebratesMoreSpins();
    // After the last free spin the total follows with its own music, so the tune stays off. If
    // that spin wins more, the tune returns, unless the award would fade it again at once.
    if (!mIsFreespin || !IsSeriesOver() || (winsMore && !awardFades)) PlayBGM();
    if (mObserverMode) return;
    if (share) SlotHost::Get().OnShare(mTitle.gameCode, credit);
    bool isTotal = mStatus == GS_TOTAL_RESULT;  // of wins that were reported one by one
    SlotHost::Get().OnBigwinEnd(!isTotal, mTitle.gameCode, GetTotalBet(), credit);
    // The coins fly only when the win goes to the balance now, not for a win that just joins a
    // running series.
    if (IsPaidOnClaim()) mBetting->Counter().ShowCoinEffect();
}

bool CSlotTitleGame::IsPaidOnClaim() const {
    return mStatus == GS_TOTAL_RESULT || (mStatus == GS_RESULT && !mIsFreespin);
}

// Free spins

void CSlotTitleGame::SetFreeSpinWin() {
    SetStatus(GS_FREESPIN);
    StartRoutine(AwardFreespins());
}

Routine CSlotTitleGame::AwardFreespins() {
    // Read once at the start, because StartFreeGame sets mIsFreespin and the later steps still
    // have to tell a first award from a further one.
    bool more = mIsFreespin;
    bool celebrates = !more || CelebratesMoreSpins();
    if (celebrates) StartAwardMusic();
    ClearPresentation();
    if (celebrates) ShowFreespinAward();
    co_await Until([this] { return mHoldTime <= 0; });

    if (celebrates) StartPopupMusic();
    // Cleared before the popup opens, so that an answer that comes at once is not lost.
    mFreespinPopupClosed = false;
    OpenFreespinPopup(more);
    co_await Until([this] { return mFreespinPopupClosed; });

    ClearPresentation();
    EndAwardMusic(more);
    ShowGround(true);
    EnterFreespins(more);
    more ? HoldCells() : HoldFirstCells();
    // Held cells may need time to settle; the first free spin becomes possible only after that.
    co_await Until([this] { return mHoldTime <= 0; });
    StartFreeGame(more);
}

void CSlotTitleGame::StartAwardMusic() {
    const FreespinChoices& choices = mTitle.choices.freespins;
    if (choices.fade == AwardFade::AtAward) StopBGM();
    mSounds.PlayEffect(mTitle.sounds.freespinGet);
    if (choices.clip == AwardClip::OnceFromAward) mSounds.PlayMusic(mTitle.sounds.freespinPopup, false);
}

// OnceFromAward is absent here because StartAwardMusic has already started that clip; the other
// kinds begin with the popup.
void CSlotTitleGame::StartPopupMusic() {
    const FreespinChoices& choices = mTitle.choices.freespins;
    int clip = mTitle.sounds.freespinPopup;
    if (choices.fade == AwardFade::AtPopup) StopBGM();
    if (choices.clip == AwardClip::Looped) mSounds.PlayMusic(clip, true);
    if (choices.clip == AwardClip::Once) mSounds.PlayMusic(clip, false);
    if (choices.clip == AwardClip::Effect) mSounds.PlayEffect(clip);
    if (choices.music == FreespinMusic::AtPopupOpen) PlayTune(mTitle.sounds.freespinMusic);
}

void CSlotTitleGame::EndAwardMusic(bool more) {
    const FreespinChoices& choices = mTitle.choices.freespins;
    // The clip has to be ended in the way it was started: as an effect or as music.
    if (choices.clip == AwardClip::Effect) {
        mSounds.StopEffect(mTitle.sounds.freespinPopup);
    } else {
        mSounds.FadeMusic(mTitle.sounds.freespinPopup);
    }
    // With AtFirstPopupClose a further award leaves the running tune alone; other titles start it
    // after each award.
    if (!more || choices.music != FreespinMusic::AtFirstPopupClose) PlayTune(mTitle.sounds.freespinMusic);
}

void CSlotTitleGame::OpenFreespinPopup(bool more) {
    SlotHost::Get().OpenFreespin(more, mSpinResult->freeGameCount,
                                 {this, [this](bool, int64_t) { OnFreespinPopupClosed(); }});
}

void CSlotTitleGame::ShowFreespinAward() {
    const AnimationStyle& style = mTitle.animations;
    int special = mTitle.reels.specialSymbol;
    // A negative animation means that the special symbol uses its own, and without a sound for the
    // award the one for a special win is taken.
    AnimateSymbols(special, style.awardAnimation < 0 ? special : style.awardAnimation,
                   style.specialAward ? style.specialAward : style.specialWin);
    if (style.awardGrey < 1 || style.dimmedForm > 0) DimCells(~CellsWith(special));
    // This is the time that AwardFreespins waits for before it opens the popup.
    HoldFor(mTitle.freespinShowTime);
}

void CSlotTitleGame::StartFreeGame(bool more) {
    if (!more) {
        mCurrentFreeGame = 0;
        mTotalFreeGame = 0;
        mBetting->SetAutoFreespin();
    }
    // A further award adds to the series and the counter goes on: 5 more at spin 8 of 10 give 8 of
    // 15.
    mTotalFreeGame += mSpinResult->freeGameCount;
    // Set before SetReady, whose credit comparison has to be left out while the wins are still
    // unpaid.
    mIsFreespin = true;
    mBetting->UpdateFreespinCount(mCurrentFreeGame, mTotalFreeGame);
    SetReady();
    mBetting->SetNormalMode();
    if (!mObserverMode && (!more || CelebratesMoreSpins())) SlotHost::Get().OnFreeGame(mTitle.gameCode);
}

void CSlotTitleGame::SetTotalResult() {
    SetStatus(GS_TOTAL_RESULT);
    StartRoutine(ShowTotalResult());
}

Routine CSlotTitleGame::ShowTotalResult() {
    // Runs while mIsFreespin still holds, because StopBGM chooses by it which tune to fade.
    StopBGM();
    mSounds.PlayMusic(mTitle.sounds.totalWin, false);
    mCreditShowEnd = false;
    OpenTotalPopup(mTotalWin);
    // Waits for more than the popup: closing it starts the count of the total, and the end of that
    // count sets the flag.
    co_await Until([this] { return mCreditShowEnd; });
    EndFreespins();
    LeaveFreespins();
    co_await Until([this] { return mHoldTime <= 0; });
    SetReady();
}

void CSlotTitleGame::OpenTotalPopup(int64_t total) {
    auto onClosed = [this](bool share, int64_t credit) { OnTotalWinClosed(share, credit); };
    SlotHost::Get().OpenBigwin(BM_TOTALWIN, total, ShowsCharacter(), {this, onClosed});
}

void CSlotTitleGame::OnTotalWinClosed(bool share, int64_t credit) {
    if (share && !mObserverMode) SlotHost::Get().OnShare(mTitle.gameCode, credit);
    if (FadesTotalMusicOnClaim()) mSounds.FadeMusic(mTitle.sounds.totalWin);
    // The counter gets the unpaid credit and the sum separately. The sum is added to the credit
    // only afterwards, in EndFreespins.
    mBetting->Counter().StartSeriesTotal(mUserCredit, mTotalWin);
}

void CSlotTitleGame::EndFreespins() {
    PayTotalWin();
    ClearFreeGameInfo();
    ClearHeldMarks();
    ShowGround(false);
    mBetting->UpdateFreespinCount(-1, -1);
    mBetting->RefreshAutoMode();
    // Switching auto mode on writes no count, and the line that ended the free spin display has
    // emptied it. The spins still left are therefore written again, for example 7.
    if (mBetting->IsAutoOn()) mBetting->SetAutoCount(mAutoSpinCount);
    mBetting->SetNormalMode();
    // Comes after the series has been cleared, because the tune depends on mIsFreespin.
    PlayBGM();
}

// Music

void CSlotTitleGame::PlayBGM() {
    PlayTune(mIsFreespin ? mTitle.sounds.freespinMusic : mTitle.sounds.music);
}

void CSlotTitleGame::StopBGM() {
    // Fades the tune that belongs to the present mode, so it has to be called before mIsFreespin
    // changes.
    mSounds.FadeMusic(mIsFreespin ? mTitle.sounds.freespinMusic : mTitle.sounds.music);
}

// The panel's other wishes

void CSlotTitleGame::SetAutoSpinCount(int count) {
    if (mIsFreespin || mObserverMode) return;
    mAutoSpinCount = count;
    mBetting->EnableAuto(true);
    mBetting->SetAutoCount(count);
    OnAutoStart(count);
}

void CSlotTitleGame::StopAutoSpin() {
    // The panel is not touched here; callers switch its buttons back with EnableAuto(false).
    mAutoSpinCount = 0;
    OnAutoStop();
}

void CSlotTitleGame::OnPayTable() {
    if (!mPopup) return;
    if (mPopup->IsPaytableVisible()) {
        mPopup->ClosePaytable();
    } else {
        mPopup->OpenPaytable();
    }
}

void CSlotTitleGame::OnVipPlanUpdated() {
    if (mObserverMode) return;
    // The bet may not change during a spin or a series, so the new limits are then only noted and
    // UpdateReady applies them.
    if (CanSpin() && !mIsFreespin) {
        mBetting->OnVipPlanUpdated();
    } else {
        mOnVipPlanUpdated = true;
    }
}

void CSlotTitleGame::OnSpaceKey() {
    if (mBetting) mBetting->OnSpace();
}

// Watching another player

void CSlotTitleGame::PrepareObserver() {
    mApi->ObserverSpin({this, [this](bool success) { OnObserverPrepare(success); }});
}

void CSlotTitleGame::OnObserverPrepare(bool success) {
    // Tried again without a limit, because a watcher has nothing to show before the first state
    // arrives.
    if (!success) return After(kObserverRetry, {this, [this] { PrepareObserver(); }});
    CGameCommonInfo::GetInstance().observerSpinReady = true;
    TakeObserverState();
    JoinWatchedSeries();
    SetReady();
}

void CSlotTitleGame::PrepareObserverspin() {
    mPrepareObserverSpin = true;
    mApi->ObserverSpin({this, [this](bool success) { OnObserverSpin(success); }});
}

void CSlotTitleGame::OnObserverSpin(bool success) {
    CGameInstance::OnObserverSpin(success);
    // After a failure the bet and credit last shown stay on the panel.
    if (success) TakeObserverState();
}

void CSlotTitleGame::TakeObserverState() {
    // -1 means that the answer names no bet, and the one shown is kept.
    if (mApi->GetBetIndex() != -1) mBetting->SetSpecifiedBet(mApi->GetBetIndex());
    // Within a series the credit stays as it was at its start, because the wins are added only at
    // the end.
    if (mIsFreespin) return;
    mUserCredit = mApi->GetStartCredit();
    mBetting->SetBalanceCreditText(mUserCredit);
}
