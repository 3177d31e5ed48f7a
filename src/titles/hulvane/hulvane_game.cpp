/*
 * Plays what Hulvane adds to a spin: dragons over wilds, a gauge of lanterns, and a jackpot with a
 * pick game. PlayFeature holds the machine and starts a chain of routines, from WakeDragons to
 * PlayJackpot, or straight to the jackpot when no wild has landed. Every way through the chain
 * must end in HoldFor(0), or the machine stays held.
 */
#include "titles/hulvane/hulvane_game.h"

#include "titles/hulvane/reel_control_hulv.h"
#include "titles/hulvane/rules.h"
#include "titles/kit/register_slot.h"

using namespace hulvane;

namespace {

constexpr int kWild = CHulvaneResult::kWild;
// Must stay ascending, because UpdateJackpotStep searches it with upper_bound.
constexpr int kGageSteps[] = {
    5, 10, 20, 30, 55, 70, CHulvaneResult::kFullGage};  // each lights one lantern more

constexpr float kDragonTime = 0.9f, kCollectTime = 0.317f, kFullCollectTime = 0.85f;
constexpr float kJackpotTime = 2.8f, kLightTime = 4.333f;
constexpr float kUntilDone = 1e9f;  // the routines end the wait

}  // namespace

CHulvaneGame::CHulvaneGame() : CSlotTitleGame(kTitle, std::make_unique<CHulvaneApi>(kTitle)) {}

void CHulvaneGame::SetPopupUI(CHulvanePopup* popup) {
    CSlotTitleGame::SetPopupUI(popup);
    // Kept a second time under its own type, for the jackpot calls that the base's popup lacks.
    mHulvanePopup = popup;
}

void CHulvaneGame::InitReel() {
    MakeReels<CReelControlHulv, CSymbolObjectHulv>(
        [](CSymbolObjectHulv& cell, int reel) { cell.SetRandomFrame(reel, false); });
    auto find = [&](std::string_view name) {
        Object* object = CUIUtil::FindChild(Owner(), name);
        // All these effects start hidden and are shown when their turn comes.
        CUIUtil::Show(object, false);
        return object;
    };
    for (size_t i = 0; i < mDragons.size(); i++)
        mDragons[i] = find(Format("dragon{0}", i + 1));
    mJackpotGet = find("jackget");
    mJackpotStep = find("jackpotstep");
    mJackpotOn = find("jackon");
    mBigLight = find("jackwin");
}

// The reels

void CHulvaneGame::StartReels() {
    CSlotTitleGame::StartReels();
    // Told to the reels at every start, as free spins may have begun or ended since the last one.
    for (int reel = 0; reel < mTitle.reels.reels; reel++)
        GetReel<CReelControlHulv>(reel).SetFreespin(mIsFreespin);
}

void CHulvaneGame::OnSpinDone(int reelIndex) {
    bool hasWild = false;
    for (int row = 0; row < kRows; row++) {
        SymbolCell* cell = GetReel<CReelControlHulv>(reelIndex).GetResultCell(row);
        if (!cell) continue;
        cell->RefreshSortingOrder();
        hasWild = hasWild || cell->GetLastSymbolFrame() == kWild;
    }
    // The mask has one bit for each reel. The greeting goes before the wild's sound, so a reel
    // with both plays only the greeting.
    if (GetResult<CHulvaneResult>().freespinSymbolMask >> reelIndex & 1) {
        PlayGreeting();
    } else if (hasWild) {
        mSounds.PlayEffect(SND_WILD);
    }
    CSlotTitleGame::OnSpinDone(reelIndex);
    if (IsLastReel(reelIndex)) mSounds.StopEffect(mTitle.sounds.spin);
}

// Dragons and jackpots, before the win counts up

void CHulvaneGame::PlayFeature() {
    const auto& result = GetResult<CHulvaneResult>();
    if (result.wildCount == 0 && result.jackpotMode == 0) return;
    // The length of the feature is not known in advance, so the hold is practically endless until
    // the chain lifts it.
    HoldFor(kUntilDone);
    StartRoutine(result.wildCount > 0 ? WakeDragons() : PlayJackpot());
}

Routine CHulvaneGame::WakeDragons() {
    ShowDragons();
    AnimateSymbols(kWild, "wildon");
    mSounds.PlayEffect(SND_DRAGON);
    co_await Seconds(kDragonTime);
    for (auto& dragon : mDragons)
        CUIUtil::Show(dragon, false);

    int gage = GetResult<CHulvaneResult>().gageValue;
    bool isFull = gage == CHulvaneResult::kFullGage;
    ShowState(mJackpotGet, isFull ? "jackonfull" : "jackon");
    co_await Seconds(isFull ? kFullCollectTime : kCollectTime);
    CUIUtil::Show(mJackpotGet, false);
    // The lanterns change only after the collecting effect, so the gauge seems to be filled by it.
    UpdateJackpotStep(gage);
    StartRoutine(PlayJackpot());
}

void CHulvaneGame::ShowDragons() {
    int wilds = CellsWith(kWild);
    for (int i = 0; i < int(mDragons.size()); i++) {
        // Dragons cover the inner reels, row by row, and the 1 skips the first reel. With three
        // rows and five reels, dragon 4 lies over cell 1 * 5 + 1 + 1 = 7, the centre of the
        // screen.
        int cell = i / kRows * mTitle.reels.reels + i % kRows + 1;
        CUIUtil::Show(mDragons[size_t(i)], wilds >> cell & 1);
    }
}

void CHulvaneGame::UpdateJackpotStep(int gageValue) {
    // Counts the steps reached: 4 gives 0, 5 gives 1, and 30 gives 4. An unchanged step returns
    // early, so its animation is not started again.
    int step = int(std::ranges::upper_bound(kGageSteps, gageValue) - std::begin(kGageSteps));
    if (step == mCurrentJackpotStep) return;
    mCurrentJackpotStep = step;
    CUIUtil::Show(mJackpotStep, step > 0);
    if (step > 0) ShowState(mJackpotStep, Format("jackpotstep{0}", step).c_str());
}

Routine CHulvaneGame::PlayJackpot() {
    int jackpot = GetResult<CHulvaneResult>().jackpotMode;
    // Also the normal end after dragons without a jackpot. Without a popup there would be no
    // callback to lift the hold, so it is lifted here.
    if (jackpot == 0 || !mHulvanePopup) {
        HoldFor(0);
        co_return;
    }
    StopBGM();
    ShowState(mJackpotOn, "jackwin");
    mSounds.PlayEffect(SND_JACKPOT_START);
    co_await Seconds(kJackpotTime);
    CUIUtil::Show(mJackpotOn, false);

    ShowState(mBigLight, "animation");
    mSounds.PlayEffect(SND_JACKPOT_LIGHT);
    co_await Seconds(kLightTime);
    CUIUtil::Show(mBigLight, false);
    Owner()->SetActive(false);  // The pick game's stage covers the whole machine.
    // The routine ends here; OnJackpotSelectDone shows the machine again, puts out the lanterns
    // and lifts the hold.
    mHulvanePopup->OpenJackpotSelect(jackpot, {this, [this] { OnJackpotSelectDone(); }});
}

void CHulvaneGame::OnJackpotSelectDone() {
    Owner()->SetActive(true);
    UpdateJackpotStep(0);
    HoldFor(0);
}

// The result

void CHulvaneGame::PresentResult() {
    ShowAllFinalSymbol();
    AnimateWins(GetResult<CHulvaneResult>().paylineMask, 0);
}

bool CHulvaneGame::WonJackpot() const {
    return GetResult<CHulvaneResult>().jackpotMode != 0;
}

void CHulvaneGame::OpenWinPopup(WinStage stage, int64_t win) {
    int jackpot = GetResult<CHulvaneResult>().jackpotMode;
    // A jackpot has a popup of its own, which takes no stage, but closes through OnBigwinClosed.
    if (jackpot == 0 || !mHulvanePopup) return CSlotTitleGame::OpenWinPopup(stage, win);
    mHulvanePopup->OpenJackpot(jackpot, win,
                               {this, [this](bool share, int64_t credit) { OnBigwinClosed(share, credit); }});
}

void CHulvaneGame::ShowFreespinAward() {
    int shown = 0;
    for (int cell = 0; cell < int(mSpinResult->symbols.size()); cell++) {
        // The mask is by reel, the loop by cell: a cell is shown if its reel counts and its
        // symbol's number is no higher than kFreespinSymbol. All others are dimmed.
        bool counts = GetResult<CHulvaneResult>().specialSymbolMask >> ReelOf(cell) & 1;
        if (counts && mSpinResult->symbols[size_t(cell)] <= CHulvaneResult::kFreespinSymbol)
            shown |= 1 << cell;
    }
    AnimateWins(shown, ~shown);
    DimCells(~shown);
    HoldFor(mTitle.freespinShowTime);
}

namespace hulvane {

// Names the popup type as well, since SetPopupUI takes a CHulvanePopup.
void Register() {
    RegisterSlot<CHulvaneGame, CSlotTitleBetting, CHulvanePopup>(kTitle);
}

}  // namespace hulvane
