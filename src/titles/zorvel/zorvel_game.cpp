/*
 * Runs the machine from the landing of the reels to the end of the wheel. OnSpinDone greets what
 * landed, PresentResult shows the win without the wheel's part, and AfterResult starts the wheel
 * if it pays. PlayWheel, TurnWheel and CountPrize then follow one another, each starting the next,
 * and the last calls FinishResult. While the status is GS_EXPAND, skips and tunes from the base
 * class are held back.
 */
#include "titles/zorvel/zorvel_game.h"

#include "slot/game_common_info.h"
#include "titles/kit/register_slot.h"
#include "titles/zorvel/reel_control_zorvel.h"
#include "titles/zorvel/rules.h"

using namespace zorvel;

namespace {

constexpr int kSymbolCount = 10;
constexpr float kPause = 0.2f, kBannerTime = 1;

// Of the wheel.
constexpr float kLitTime = 1, kAutoTime = 3, kReadyTime = 0.4f;
constexpr float kGoTime = 1.2f, kCarTime = 1.55f, kEndPause = 0.6f;

}  // namespace

CZorvelGame::CZorvelGame() : CZorvelGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

CZorvelGame::CZorvelGame(std::unique_ptr<CSlotTitleApi> api) : CSlotTitleGame(kTitle, std::move(api)) {}

// The banners and the wheel are reached through this reference. While it is empty, ShowFiveKind
// does nothing and AfterResult starts no wheel.
void CZorvelGame::SetPopupUI(CZorvelPopup* popup) {
    CSlotTitleGame::SetPopupUI(popup);
    mZorvelPopup = popup;
}

void CZorvelGame::InitReel() {
    // The second and the fourth reel have no spin symbols.
    MakeReels<CReelControlZorvel, CSymbolObject>([](CSymbolObject& cell, int reel) {
        cell.SetTotalSymbolCount(kSymbolCount);
        cell.SetRandomFrame2(-1, reel % 2 == 1 ? SPIN : -1);
    });
}

// The wheel's prize is always counted in full.
void CZorvelGame::DoSkip() {
    if (mStatus != GS_EXPAND) CSlotTitleGame::DoSkip();
}

// The reels

void CZorvelGame::BeforeSpin() {
    mWilds = mSpins = mSpecials = 0;
}

void CZorvelGame::StartReels() {
    // The reels need the flag before they start, because FrameOf reads it whenever a cell wraps.
    for (int reel = 0; reel < mTitle.reels.reels; reel++)
        GetReel<CReelControlZorvel>(reel).SetFreespin(mIsFreespin);
    CSlotTitleGame::StartReels();
}

int CZorvelGame::FindFirstSuspenseReel() const {
    // sreel is the last reel to stop normally, counted from 0: a value of 1 makes reel 2 the first
    // with suspense, and 0 means there is none.
    int last = GetResult<CZorvelResult>().sreel;
    return last > 0 ? last + 1 : kNoSuspense;
}

void CZorvelGame::OnSpinDone(int reelIndex) {
    GreetSymbols(reelIndex);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

// A skip silences the further stops only when it has hurried the second reel.
bool CZorvelGame::IsStopHeard(int reelIndex) const {
    return reelIndex == 0 || !GetReel<ReelCore>(1).IsSpinSkipped();
}

// Greets the specials of a free spin that were not held before, and says whether the reel holds more now.
bool CZorvelGame::ShowCaughtSpecials(int reelIndex) {
    const int landed = CellsWith(FLAG) & ~mSpinResult->oldFreespinMask;
    int caught = 0;
    // Steps down one reel: with five reels, reel 2 has cells 2, 7 and 12.
    for (int cell = reelIndex; cell < int(mSpinResult->symbols.size()); cell += mTitle.reels.reels) {
        if (landed >> cell & 1) mAnimations.ShowOn(GetCell(cell)->Owner(), HELD_LANDS);
        // The shift binds before the &, so this tests the cell's own bit. The animation goes by
        // what landed, the return value by the new held mask.
        caught |= GetNewHeldMask() & 1 << cell;
    }
    return caught != 0;
}

// One sound for a reel: wilds, as long as every reel has one, go before spin symbols and these before
// specials.
void CZorvelGame::GreetSymbols(int reelIndex) {
    constexpr ReelSounds kSilent{};
    // ShowOnCells stands first so that a wild is animated even when its sound is not due. With
    // wilds on reels 0, 1 and 3, mWilds is still 2 at reel 3, so that one stays silent.
    bool wild = ShowOnCells(reelIndex, WILD_CARD, WILD_LANDS) && mWilds == reelIndex;
    bool spin = ShowOnCells(reelIndex, SPIN, SPIN_LANDS);
    bool special = mIsFreespin ? ShowCaughtSpecials(reelIndex) : ShowOnCells(reelIndex, FLAG, SPECIAL_LANDS);
    if (wild) mWilds = mSounds.PlayNext(SND_WILDS, mWilds);
    // A silent row still moves the count on, so the next spin symbol plays the sound of its own
    // place.
    if (spin) mSpins = mSounds.PlayNext(wild ? kSilent : SND_SPINS, mSpins);
    // A newly held special is heard even beside a wild or a spin symbol, unlike a special outside
    // free spins.
    if (special && mIsFreespin) {
        mSounds.PlayEffect(SND_HELD);
    } else if (special) {
        mSpecials = mSounds.PlayNext(wild || spin ? kSilent : mTitle.sounds.greetings, mSpecials);
    }
}

// The result

void CZorvelGame::PlayFeature() {
    HoldFor(kPause);
}

void CZorvelGame::PresentResult() {
    const auto& result = GetResult<CZorvelResult>();
    // The wheel's pay is not part of this win, so a screen that wins only the wheel lights no
    // cells here; PlayWheel does that.
    if (GetFirstWin() > 0) ShowWinCells(result.paylineMask);
    if (result.CheckFiveKind()) ShowFiveKind();
}

CSlotTitleScreen::CellAni CZorvelGame::GetWinAni(int cell) const {
    int symbol = mSpinResult->symbols[size_t(cell)];
    // The order decides: a special in free spins comes first, then a helping wild. For the rest
    // the symbol's number is also its animation's.
    if (symbol == FLAG && mIsFreespin) return {HELD_WINS};
    if (GetResult<CZorvelResult>().wildMask >> cell & 1) return {WILD_HELPS};
    return {symbol};
}

void CZorvelGame::ShowFiveKind() {
    if (!mZorvelPopup) return;
    mSounds.PlayEffect(SND_FIVE_KIND);
    mZorvelPopup->ShowFiveKind();
    // The hold and the timer share one length, so the banner is hidden when the hold ends.
    HoldFor(kBannerTime);
    After(kBannerTime, {mZorvelPopup.Get(), [this] { mZorvelPopup->HideSpecialWin(); }});
}

int64_t CZorvelGame::GetFirstWin() const {
    return GetResult<CZorvelResult>().GetWinCreditOnly();
}

bool CZorvelGame::WonJackpot() const {
    return GetResult<CZorvelResult>().jackpotMode != 0;
}

bool CZorvelGame::AfterResult() {
    if (GetResult<CZorvelResult>().bonusCredit <= 0 || !mZorvelPopup) return false;
    // Set before the routine starts, since DoSkip and PlayTune go by this status.
    SetStatus(GS_EXPAND);
    StartRoutine(PlayWheel());
    return true;
}

bool CZorvelGame::IsSeriesOver() const {
    // With the major jackpot all cells are special, so no further one could be held.
    return CSlotTitleGame::IsSeriesOver() ||
           GetResult<CZorvelResult>().jackpotMode == CZorvelResult::JACKPOT_MAJOR;
}

// The wheel

// The music returns when the wheel has gone, not when its big win is claimed.
void CZorvelGame::PlayTune(int music) {
    if (mStatus != GS_EXPAND) CSlotTitleGame::PlayTune(music);
}

// The track belongs to the machine, so that the coins, the meters and the count-up stay before it.
void CZorvelGame::ShowStage(bool shown) {
    CUIUtil::Show(Owner(), "Stage", shown);
    CUIUtil::Show(Owner(), "bg", !shown);
}

Routine CZorvelGame::PlayWheel() {
    StopBGM();
    ClearPresentation();
    AnimateSymbols(SPIN, nullptr);
    DimCells(~CellsWith(SPIN));
    co_await Seconds(kLitTime);
    mSounds.PlayMusic(SND_WHEEL_BONUS, false);
    mZorvelPopup->ShowWheelBonus();
    co_await Seconds(kBannerTime);
    mSounds.FadeMusic(SND_WHEEL_BONUS);
    mZorvelPopup->HideSpecialWin();
    ShowStage(true);
    mZorvelPopup->Wheel().Open();
    mSounds.PlayMusic(SND_WHEEL_BGM);
    co_await Seconds(kReadyTime);
    // Throws away a press left from before, which would otherwise start the wheel at once.
    mZorvelPopup->TakeGo();
    mGameTime.Catch();
    co_await Until([this] {
        // Without auto spin the wheel waits for the button, however long that takes.
        bool isAuto = CGameCommonInfo::GetInstance().autoSpin && mGameTime.GetSecond() >= kAutoTime;
        return mZorvelPopup->TakeGo() || isAuto;
    });
    StartRoutine(TurnWheel());
}

Routine CZorvelGame::TurnWheel() {
    PlayButton();
    mSounds.PlayMusic(SND_WHEEL_GO);
    mZorvelPopup->Wheel().Go();
    co_await Seconds(kGoTime);
    mZorvelPopup->Wheel().StartCar();
    co_await Seconds(kCarTime);
    mZorvelPopup->Wheel().Turn(GetResult<CZorvelResult>().bonusScore);
    // The wheel's own turn time is used, so that the prize is not shown before the tyre stops.
    // From Go that makes 1.2 + 1.55 + 6 = 8.75 seconds.
    co_await Seconds(CBonusWheel::kTurnTime);
    mZorvelPopup->Wheel().ShowPrize();
    StartRoutine(CountPrize());
}

Routine CZorvelGame::CountPrize() {
    mSounds.FadeMusic(SND_WHEEL_GO);
    mSounds.PlayEffect(SND_WHEEL_WIN);
    // With a winCredit of 500 and a bonusCredit of 300, GetFirstWin gives 200 and the wheel counts
    // the other 300.
    CountSeriesWin(GetResult<CZorvelResult>().bonusCredit);
    co_await Until([this] { return IsCounted(); });
    co_await Seconds(kEndPause);
    mZorvelPopup->Wheel().Close();
    ShowStage(false);
    // Comes last, after the track has given way to the reels again.
    FinishResult();
}

namespace zorvel {

void Register() {
    RegisterSlot<CZorvelGame, CSlotTitleBetting, CZorvelPopup>(kTitle);
}

}  // namespace zorvel
