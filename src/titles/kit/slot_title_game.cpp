#include "titles/kit/slot_title_game.h"

#include <algorithm>

#include "base/log.h"
#include "base/string_id.h"
#include "engine/screen.h"
#include "net/network_common_mng.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/slot_host.h"

namespace {

constexpr int kTries = 3;
constexpr float kDataRetry = 0.1f, kSpinRetry = 1, kObserverRetry = 2;
constexpr int64_t kSpinErrorBox = 256;

constexpr float kPopupDelay = 0.1f;                     // from the last popup to a spin that starts by itself
constexpr float kLineTime = 1;                          // each winning line
constexpr int64_t kReportedWin = 30, kHotTimeWin = 10;  // times the total bet
constexpr float kBackgroundHeight = 946;

constexpr float kSuspenseZoom = 3, kBigWinZoom = 2.5f, kZoomBack = 0.3f;

}  // namespace

CSlotTitleGame::CSlotTitleGame(const SlotTitleData& title, std::unique_ptr<CSlotTitleApi> api)
    : mTitle(title), mSounds(title.sounds), mApi(std::move(api)), mCelebration(*this, mSounds) {}

// Start and end

void CSlotTitleGame::Init() {
    mGameAniScale = mTitle.zoomScale;
    mGameAniPos = mTitle.zoomY;
    CGameInstance::Init();
    SetInit();
    InitBg();
    InitSuspenseFrames();
    InitReel();
    mCelebration.Init(mTitle.flameY);
    if (CAssetInfo* asset = GetGameAsset()) {
        Object* parent = Owner()->Find(mTitle.animations.parent);
        mAnimations.Init(parent ? parent : Owner(), *asset, mTitle.animations.templates);
        mSounds.Init(*asset);
    }
    mRetryCount = 0;
    PrepareGameData();
}

void CSlotTitleGame::InitBg() {
    if (!*mTitle.background) return;
    TemplateRef background = GetGameAsset() ? GetGameAsset()->LoadTemplate(mTitle.background) : nullptr;
    if (!background) return LogError("game bg not found");
    mGameBg = background->Instantiate(nullptr);
    OnScreenSizeChanged();
}

void CSlotTitleGame::InitSuspenseFrames() {
    for (int i = 1; i <= mTitle.reels.framedReels; i++)
        mSuspenseFrames.push_back(CUIUtil::FindChild(Owner(), Format(mTitle.reels.suspenseFrame, i)));
    ShowSuspenseFrame(-1);
}

void CSlotTitleGame::ShowSuspenseFrame(int reelIndex) {
    int first = mTitle.reels.reels - mTitle.reels.framedReels;
    for (int i = 0; i < mTitle.reels.framedReels; i++)
        CUIUtil::Show(mSuspenseFrames[size_t(i)], first + i == reelIndex);
}

void CSlotTitleGame::OnScreenSizeChanged() {
    if (!mGameBg) return;
    mGameBg->SetPosition(Vec2{});
    mGameBg->SetScale(float(Screen::Height()) / kBackgroundHeight);
}

void CSlotTitleGame::PrepareGameData() {
    mApi->PrepareData({this, [this](bool success) { OnGameDataReady(success); }});
}

void CSlotTitleGame::OnGameDataReady(bool success) {
    if (!success) {
        if (++mRetryCount < kTries) return After(kDataRetry, {this, [this] { PrepareGameData(); }});
        SetError();
        return SlotHost::Get().OnGameStarted(true);
    }
    SetGameReady();
    OnTablesReady();
    mBetting->InitBetting();
    mBetting->SetNormalMode();
    if (mObserverMode) {
        PrepareObserver();
    } else {
        SetReady();
    }
    StartMusic();
    After(0.01f, {this, [this] { OnPrepared(); }});
}

// An intro hands over to the music when it ends, or when the first spin has faded it out.
void CSlotTitleGame::StartMusic() {
    if (!mTitle.sounds.intro) return PlayBGM();
    mSounds.PlayMusic(mTitle.sounds.intro, false, {this, [this](int) { PlayBGM(); }});
}

void CSlotTitleGame::Delete() {
    if (IsGameDone()) return;
    OnTitleDelete();
    StopRoutines();
    CGameInstance::Delete();
    if (mGameBg) mGameBg->Destroy();
    if (mBetting) mBetting->DeleteUI();
    if (mPopup) mPopup->DeleteUI();
    mSounds.StopAll();
    Owner()->Destroy();
}

void CSlotTitleGame::OnDestroy() {
    SlotHost::Get().OnGameDone();
}

void CSlotTitleGame::UpdateGame(float seconds) {
    mHoldTime = std::max(mHoldTime - seconds, 0.0f);
    if (mStatus == GS_READY) UpdateReady(seconds);
    if (mStatus == GS_SPIN) UpdateSpin();
    UpdateLines();
}

// Reels

void CSlotTitleGame::ConfigureReel(ReelCore& reel, int reelIndex) {
    const ReelStyle& style = mTitle.reels;
    reel.SetBaseInfo(style.base);
    reel.SetBoundInfo(style.bound);
    reel.EnableAccelator(style.accelatorTime > 0, style.accelatorTime);
    reel.EnableSpeedDownControl(style.slowsDown, false);
    reel.SetSpinCompleteTrigger({this, [this](int stopped) { OnSpinDone(stopped); }}, reelIndex);
}

SymbolSprites CSlotTitleGame::LoadSymbolSprite() const {
    auto sprites = std::make_shared<std::vector<PictureRef>>();
    auto atlas = GetGameAsset() ? GetGameAsset()->LoadAtlas(mTitle.reels.atlas) : nullptr;
    for (const char* symbol : mTitle.reels.symbols)
        sprites->push_back(atlas ? atlas->GetSprite(symbol) : nullptr);
    return sprites;
}

void CSlotTitleGame::SetMoveReel() {
    float time = mTitle.reels.firstStop;
    for (auto& reel : mReels) {
        reel->SetMove(0, time, mTitle.reels.jumps, true);
        reel->EnableTimeLimit(false);
        time += mTitle.reels.stopDelay;
    }
}

// The reels stop one after the other; when the answer came late, from now on. Those of a suspense wait.
void CSlotTitleGame::EnableReelTimeLimit() {
    bool late = mReels.front()->CheckSpinTime();
    for (int r = 0; r < int(mReels.size()); r++) {
        ReelCore& reel = *mReels[size_t(r)];
        bool held = r >= mFirstHeldReel;
        reel.EnableTimeLimit(!held);
        if (held) {
            reel.SetTotalSpinTime(mTitle.reels.suspenseTime);
        } else if (late && r > 0) {
            reel.SetCurrentSpinTime(reel.GetTotalSpinTime() - mTitle.reels.stopDelay * float(r));
        }
    }
}

void CSlotTitleGame::OnSpinDone(int reelIndex) {
    const SoundStyle& sounds = mTitle.sounds;
    const auto& stops = mIsFreespin && sounds.freespinStops[0] ? sounds.freespinStops : sounds.stops;
    if (!mReels[size_t(reelIndex)]->IsSpinSkipped() || (reelIndex == 0 && sounds.firstStopAlways))
        mSounds.PlayEffect(stops[size_t(reelIndex)]);
    if (!IsLastReel(reelIndex)) {
        if (reelIndex + 1 >= mFirstHeldReel) ReleaseReel(reelIndex + 1);
        return;
    }
    mSounds.StopEffect(mReelSound);
    if (mFirstHeldReel == kNoReelHeld) return;
    mSounds.StopEffect(sounds.suspense);
    ShowSuspenseFrame(-1);
    StopMachineAni(mTitle.reels.suspenseZoomBack);
}

// The next reel of a suspense turns alone.
void CSlotTitleGame::ReleaseReel(int reelIndex) {
    if (!CheckMachineAni()) PlayMachineAni(kSuspenseZoom);
    mSounds.KeepEffect(mTitle.sounds.suspense);
    ShowSuspenseFrame(reelIndex);
    ReelCore& reel = *mReels[size_t(reelIndex)];
    reel.EnableTimeLimit(true);
    reel.SetCurrentSpinTime(0);
    if (mTitle.reels.suspenseSpeedsUp) reel.EnableSpeedUpControl(true, true);
}

// Ready

void CSlotTitleGame::SetReady() {
    SetStatus(GS_READY);
    mAutoSpinDelay = mTitle.autoDelay;
    mBetting->RefreshJackpots();
}

void CSlotTitleGame::UpdateReady(float seconds) {
    RefreshCredit();
    if (mOnVipPlanUpdated && !mIsFreespin) {
        mOnVipPlanUpdated = false;
        mBetting->OnVipPlanUpdated();
    }
    if (CGameCommonInfo::GetInstance().CheckPopupMask()) {
        mAutoSpinDelay = kPopupDelay;
    } else if (WantsSpin(seconds) && !DoSpin()) {
        mAutoSpinDelay = kPopupDelay;
    }
}

void CSlotTitleGame::RefreshCredit() {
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
        if (!mPrepareObserverSpin) PrepareObserverspin();
        return false;
    }
    if (!mIsFreespin && mAutoSpinCount == 0) return false;
    if (mAutoSpinDelay <= 0) return true;
    mAutoSpinDelay -= seconds;
    return false;
}

// A spin

bool CSlotTitleGame::DoSpin() {
    if (mIsFreespin && !mApi->GetSpinResult(mCurrentFreeGame + 1)) {
        SetTotalResult();  // the answer holds no more of them
        return true;
    }
    if (!mIsFreespin && !mObserverMode && !CheckCredit()) return false;
    CountAutoSpin();
    mSounds.FadeMusic(mTitle.sounds.intro);
    ClearPresentation();
    mGreetings = 0;
    BeforeSpin();
    TakeBet();
    PlayReelSound();

    SetStatus(GS_SPIN);
    SetMoveReel();
    mRetryCount = 0;
    mBetting->SetSpinMode(mIsFreespin);
    if (mIsFreespin || mObserverMode) {
        OnSpinResult(true);
    } else {
        SendSpin();
    }
    if (!mObserverMode) SlotHost::Get().OnSpin(mTitle.gameCode, GetTotalBet(), mIsFreespin);
    return true;
}

bool CSlotTitleGame::CheckCredit() {
    int64_t totalBet = GetTotalBet();
    if (totalBet > 0 && mUserCredit >= totalBet) return true;
    if (totalBet > 0) SlotHost::Get().OnNotEnoughCredit();
    if (CheckAllin()) {
        mAllin = true;
        SlotHost::Get().OnAllin(mTitle.gameCode);
    }
    if (mAutoSpinCount != 0) {
        StopAutoSpin();
        mBetting->EnableAuto(false);
    }
    return false;
}

void CSlotTitleGame::CountAutoSpin() {
    if (mAutoSpinCount < 1 || mIsFreespin || mObserverMode) return;
    if (--mAutoSpinCount > 0) return mBetting->SetAutoCount(mAutoSpinCount);
    mBetting->EnableAuto(false);
    OnAutoStop();
}

void CSlotTitleGame::TakeBet() {
    if (mIsFreespin) return;
    mTotalWin = 0;
    if (CGameCommonInfo::GetInstance().freeGameCount > 0) return;
    AddCredit(-GetTotalBet(), true);
    mBetting->SetBalanceCreditText(mUserCredit);
}

void CSlotTitleGame::PlayReelSound() {
    const SoundStyle& sounds = mTitle.sounds;
    if (!sounds.spinOnPress) mSounds.PlayEffect(sounds.spin);
    if (mIsFreespin || sounds.reels.empty()) return;
    mReelSound = sounds.reels[mReelSounds++ % sounds.reels.size()];
    mSounds.PlayEffect(mReelSound, sounds.reelsLoop);
}

void CSlotTitleGame::SendSpin() {
    mApi->Spin(mBetting->GetBetIndex(), {this, [this](bool success) { OnSpinResult(success); }});
}

void CSlotTitleGame::OnSpinResult(bool success) {
    if (!success) return OnSpinFailed();
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    int index = mIsFreespin ? mCurrentFreeGame + 1 : 0;
    if (!mIsFreespin && game.freeGameCount > 0) game.DecFreeGameCount();
    if (mObserverMode && index + 1 >= mApi->GetResultCount()) game.observerSpinReady = false;

    mSpinResult = mApi->GetSpinResult(index);
    for (int r = 0; r < int(mReels.size()); r++) {
        auto symbol = [&](int row) { return mSpinResult->symbols[size_t(row) * mReels.size() + size_t(r)]; };
        mReels[size_t(r)]->SetResultSymbol(symbol(0), symbol(1), symbol(2));
    }
    mSubStep = kAnswered;
    EnableReelTimeLimit();
}

void CSlotTitleGame::OnSpinFailed() {
    if (CNetworkCommonMng::GetInstance().IsSessionLost()) return;  // the player is told already
    if (++mRetryCount < kTries) return After(kSpinRetry, {this, [this] { SendSpin(); }});
    AskForRetry();
}

void CSlotTitleGame::AskForRetry() {
    mRetryAsked = true;
    auto onAnswer = [this](bool retry) {
        mRetryAsked = false;
        mRetryCount = 0;
        if (!retry) return SlotHost::Get().StopGame();
        SendSpin();
    };
    SlotHost::Get().OpenMessageBox2(kSpinErrorBox, {this, onAnswer}, CStringId::ST_SPIN, CStringId::ST_CON,
                                    CStringId::ST_RETRY, CStringId::ST_LOBBY);
}

void CSlotTitleGame::UpdateSpin() {
    float seconds = mGameTime.GetSecond();
    mGameTime.Catch();
    for (auto& reel : mReels)
        reel->Update(seconds);
    // Another box may have taken the place of the question.
    if (mRetryAsked && !SlotHost::Get().IsMessageBoxOpen()) AskForRetry();
    if (IsSpinReady() && std::ranges::all_of(mReels, [](auto& reel) { return reel->IsCompleted(); }))
        SetResult();
}

void CSlotTitleGame::DoSkip() {
    mBetting->Counter().Skip();
    if (!IsSpinReady()) return;
    for (auto& reel : mReels)
        reel->SetSpinSkip();
}

// The result

void CSlotTitleGame::SetResult() {
    SetStatus(GS_RESULT);
    StartRoutine(ShowResult());
}

Routine CSlotTitleGame::ShowResult() {
    mAnimations.HideAll();
    PlayFeature();
    co_await Until([this] { return mHoldTime <= 0; });
    mAnimations.HideAll();
    if (mIsFreespin) mBetting->UpdateFreespinCount(++mCurrentFreeGame, mTotalFreeGame);
    PresentResult();
    StartWinCredit();
    co_await Until([this] { return mCreditShowEnd; });
    OnResultShown();
}

bool CSlotTitleGame::IsHotTimeWin(int64_t win) const {
    return mSpinResult->hotTimeEnabled ||
           (SlotHost::Get().CheckBigwinHotTime() && WinRatio(win, GetTotalBet()) >= kHotTimeWin);
}

void CSlotTitleGame::StartWinCredit() {
    int64_t win = mSpinResult->winCredit;
    bool hotTime = IsHotTimeWin(win);
    mCreditShowEnd = false;
    if (mIsFreespin || AwardsFreeSpins()) {
        mBetting->Counter().StartSeriesWin(mTotalWin, win, hotTime);
    } else {
        mBetting->Counter().StartSpinWin(win, hotTime);
    }
    mTotalWin += win;
    if (win > 0 && !mObserverMode) SlotHost::Get().OnWin(mTitle.gameCode, win, GetTotalBet());
}

void CSlotTitleGame::OnResultShown() {
    int64_t win = mSpinResult->winCredit, totalBet = GetTotalBet();
    if (WonJackpot() || WinRatio(win, totalBet) >= kReportedWin)
        SlotHost::Get().SaveJackpot(mTitle.gameCode, mBetting->GetBetIndex(), win, totalBet);
    if (AfterResult()) return;
    if (AwardsFreeSpins()) return SetFreeSpinWin();
    if (mIsFreespin && mCurrentFreeGame >= mTotalFreeGame) return SetTotalResult();
    if (!mIsFreespin) PayTotalWin();
    ReturnToReady();
}

void CSlotTitleGame::PayTotalWin() {
    AddCredit(mTotalWin, true);
    mTotalWin = 0;
    mBetting->SetBalanceCreditText(mUserCredit);
}

void CSlotTitleGame::ReturnToReady() {
    SetReady();
    mBetting->SetNormalMode();
    PlayBGM();
}

void CSlotTitleGame::CountBonusWin(int64_t win) {
    mCreditShowEnd = false;
    mBetting->Counter().StartBonusWin(mTotalWin, win, IsHotTimeWin(win));
    mTotalWin += win;
}

void CSlotTitleGame::CountBonusTotal() {
    SetStatus(GS_TOTAL_RESULT);
    mCreditShowEnd = false;
    mBetting->Counter().StartBonusTotal(mUserCredit, mTotalWin);
}

// Reports of the count-up

void CSlotTitleGame::OnBigWinStart(int64_t win, WinStage stage, WinStage finalStage) {
    if (stage == BIG_WIN) {
        PlayMachineAniLoop(kBigWinZoom);
        StopBGM();
        ShowBigWin(true);
        if (!mObserverMode) SlotHost::Get().OnBigwinStart(true, win);
    }
    mCelebration.StartStage(stage, mTitle.bigCoinsDelay);
    if (!mTitle.stageOverlays) return;
    constexpr BIGWIN_MODE kOverlays[] = {BM_BIGWIN_START, BM_SUPERWIN_START, BM_MEGAWIN_START};
    bool passing = stage == SUPER_WIN && finalStage == MEGA_WIN;
    SlotHost::Get().OpenBigwin(passing ? BM_SUPERWIN_START2 : kOverlays[stage], 0, false, {});
}

void CSlotTitleGame::OnWinCreditShowEnd(WinStage finalStage, int64_t win) {
    mCelebration.EndStages();
    if (CheckMachineAni()) StopMachineAni(kZoomBack);
    if (finalStage == NO_BIG_WIN) {
        mCreditShowEnd = true;
        return;
    }
    ShowBigWin(false);
    constexpr BIGWIN_MODE kClaims[] = {BM_BIGWIN, BM_SUPERWIN, BM_MEGAWIN};
    auto onClosed = [this](bool share, int64_t credit) { OnBigwinClosed(share, credit); };
    SlotHost::Get().OpenBigwin(kClaims[finalStage], win, false, {this, onClosed});
}

void CSlotTitleGame::OnBigwinClosed(bool share, int64_t credit) {
    mCreditShowEnd = true;
    mCelebration.FadeOutBigMusic();
    if (!mIsFreespin || mCurrentFreeGame < mTotalFreeGame) PlayBGM();
    if (mObserverMode) return;
    if (share) SlotHost::Get().OnShare(mTitle.gameCode, credit);
    SlotHost::Get().OnBigwinEnd(true, mTitle.gameCode, GetTotalBet(), credit);
    bool isPaid = mStatus == GS_RESULT && !mIsFreespin;
    if (isPaid) mBetting->Counter().ShowCoinEffect();
}

void CSlotTitleGame::OnTotalWinEnd() {
    mCelebration.EndStages();
    if (CheckMachineAni()) StopMachineAni(kZoomBack);
    mCreditShowEnd = true;
}

// Free spins

void CSlotTitleGame::SetFreeSpinWin() {
    SetStatus(GS_FREESPIN);
    StartRoutine(AwardFreespins());
}

Routine CSlotTitleGame::AwardFreespins() {
    StopBGM();
    mSounds.PlayEffect(mTitle.sounds.freespinGet);
    ClearPresentation();
    ShowFreespinAward();
    co_await Until([this] { return mHoldTime <= 0; });

    mSounds.PlayMusic(mTitle.sounds.freespinPopup);
    mFreespinPopupClosed = false;
    bool more = mIsFreespin;
    auto onClosed = [this](bool, int64_t) { mFreespinPopupClosed = true; };
    SlotHost::Get().OpenFreespin(more, mSpinResult->freeGameCount, {this, onClosed});
    co_await Until([this] { return mFreespinPopupClosed; });

    ClearPresentation();
    mSounds.FadeMusic(mTitle.sounds.freespinPopup);
    mSounds.PlayMusic(mTitle.sounds.freespinMusic);
    EnterFreespins(more);
    co_await Until([this] { return mHoldTime <= 0; });
    StartFreeGame(more);
}

void CSlotTitleGame::ShowFreespinAward() {
    AnimateSymbols(mTitle.reels.specialSymbol, mTitle.animations.specialWin);
    HoldFor(mTitle.freespinShowTime);
}

void CSlotTitleGame::StartFreeGame(bool more) {
    if (!more) {
        mCurrentFreeGame = 0;
        mTotalFreeGame = 0;
        mBetting->SetAutoFreespin();
    }
    mTotalFreeGame += mSpinResult->freeGameCount;
    mIsFreespin = true;
    mBetting->UpdateFreespinCount(mCurrentFreeGame, mTotalFreeGame);
    SetReady();
    mBetting->SetNormalMode();
    if (!mObserverMode) SlotHost::Get().OnFreeGame(mTitle.gameCode);
}

void CSlotTitleGame::SetTotalResult() {
    SetStatus(GS_TOTAL_RESULT);
    StartRoutine(ShowTotalResult());
}

Routine CSlotTitleGame::ShowTotalResult() {
    StopBGM();
    mSounds.PlayMusic(mTitle.sounds.totalWin, false);
    mCreditShowEnd = false;
    auto onClosed = [this](bool share, int64_t credit) { OnTotalWinClosed(share, credit); };
    SlotHost::Get().OpenBigwin(BM_TOTALWIN, mTotalWin, false, {this, onClosed});
    co_await Until([this] { return mCreditShowEnd; });
    EndFreespins();
    LeaveFreespins();
    co_await Until([this] { return mHoldTime <= 0; });
    SetReady();
}

void CSlotTitleGame::OnTotalWinClosed(bool share, int64_t credit) {
    if (share && !mObserverMode) SlotHost::Get().OnShare(mTitle.gameCode, credit);
    mSounds.FadeMusic(mTitle.sounds.totalWin);
    mBetting->Counter().StartSeriesTotal(mUserCredit, mTotalWin);
}

void CSlotTitleGame::EndFreespins() {
    PayTotalWin();
    ClearFreeGameInfo();
    mBetting->UpdateFreespinCount(-1, -1);
    mBetting->RefreshAutoMode();
    if (mBetting->IsAutoOn()) mBetting->SetAutoCount(mAutoSpinCount);
    mBetting->SetNormalMode();
    PlayBGM();
}

// Presentation

SymbolCell* CSlotTitleGame::GetCell(int cell) const {
    return mReels[size_t(ReelOf(cell))]->GetResultCell(RowOf(cell));
}

Vec2 CSlotTitleGame::GetCellPlace(int cell) const {
    return {mTitle.reels.cellX[size_t(ReelOf(cell))], mTitle.reels.cellY[size_t(RowOf(cell))]};
}

void CSlotTitleGame::ShowAllFinalSymbol() {
    if (!mSpinResult) return;
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++) {
        SymbolCell* cell = GetCell(i);
        if (!cell) continue;
        cell->Show(true);
        cell->RestoreColor();
        if (int form = mTitle.animations.dimmedForm) cell->ShiftFrame(form, 2 * form - 1, -form);
    }
}

void CSlotTitleGame::AnimateWins(int winMask, int coveredMask) {
    if (winMask == 0) return;
    const AnimationStyle& style = mTitle.animations;
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++) {
        SymbolCell* cell = GetCell(i);
        if (!cell || coveredMask >> i & 1) continue;
        int symbol = mSpinResult->symbols[size_t(i)];
        bool special = symbol == mTitle.reels.specialSymbol;
        bool won = winMask >> i & 1;
        bool animated =
            won && mAnimations.Show(symbol, GetCellPlace(i), special ? style.specialWin : nullptr);
        if (animated) cell->SetColor({1, 1, 1, 0});
        if (won) continue;
        cell->SetColor({1, 1, 1, style.losingAlpha});
        if (style.dimmedForm) cell->ShiftFrame(0, style.dimmedForm - 1, style.dimmedForm);
    }
}

void CSlotTitleGame::AnimateSymbols(int symbol, const char* state) {
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++) {
        if (mSpinResult->symbols[size_t(i)] != symbol || !mAnimations.Show(symbol, GetCellPlace(i), state))
            continue;
        if (SymbolCell* cell = GetCell(i)) cell->Show(false);
    }
}

bool CSlotTitleGame::ShowOnCells(int reelIndex, int symbol, int animation, const char* state) {
    bool shown = false;
    for (int cell = reelIndex; cell < int(mSpinResult->symbols.size()); cell += int(mReels.size())) {
        if (mSpinResult->symbols[size_t(cell)] != symbol || !GetCell(cell)) continue;
        mAnimations.ShowOn(GetCell(cell)->Owner(), animation, state);
        shown = true;
    }
    return shown;
}

void CSlotTitleGame::ClearPresentation() {
    RotateLines(0);
    ShowAllFinalSymbol();
    mAnimations.HideAll();
}

void CSlotTitleGame::RotateLines(int count) {
    mLineCount = count;
    mCurrentLine = 0;
    mLineTime.Catch();
    ShowLine(count > 0 ? 0 : -1);
}

void CSlotTitleGame::UpdateLines() {
    if (mLineCount == 0 || mLineTime.GetSecond() < kLineTime) return;
    mLineTime.Catch();
    mCurrentLine = (mCurrentLine + 1) % mLineCount;
    ShowLine(mCurrentLine);
}

void CSlotTitleGame::PlayBGM() {
    mSounds.PlayMusic(mIsFreespin ? mTitle.sounds.freespinMusic : mTitle.sounds.music);
}

void CSlotTitleGame::StopBGM() {
    mSounds.FadeMusic(mIsFreespin ? mTitle.sounds.freespinMusic : mTitle.sounds.music);
}

// The panel's other wishes

void CSlotTitleGame::PressSpin() {
    if (mTitle.sounds.spinOnPress) mSounds.PlayEffect(mTitle.sounds.spin);
}

void CSlotTitleGame::SetAutoSpinCount(int count) {
    if (mIsFreespin || mObserverMode) return;
    mAutoSpinCount = count;
    mBetting->EnableAuto(true);
    mBetting->SetAutoCount(count);
    OnAutoStart(count);
}

void CSlotTitleGame::StopAutoSpin() {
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
    if (!success) return After(kObserverRetry, {this, [this] { PrepareObserver(); }});
    CGameCommonInfo::GetInstance().observerSpinReady = true;
    TakeObserverState();
    SetReady();
}

void CSlotTitleGame::PrepareObserverspin() {
    mPrepareObserverSpin = true;
    mApi->ObserverSpin({this, [this](bool success) { OnObserverSpin(success); }});
}

void CSlotTitleGame::OnObserverSpin(bool success) {
    CGameInstance::OnObserverSpin(success);
    if (success) TakeObserverState();
}

void CSlotTitleGame::TakeObserverState() {
    if (mApi->GetBetIndex() != -1) mBetting->SetSpecifiedBet(mApi->GetBetIndex());
    if (mIsFreespin) return;
    mUserCredit = mApi->GetStartCredit();
    mBetting->SetBalanceCreditText(mUserCredit);
}
