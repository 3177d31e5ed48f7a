/*
 * Adds a cat, running water and per-symbol win sounds to the grid slot that CJackpotGridGame
 * plays. InitReel looks up the scene objects, hidden at first, and the later hooks only show, hide
 * or animate them. In free spins BeforeSpin brings out cat and water, and PresentResult puts them
 * away before the win is shown. An award runs the timed routine Announce under a hold of the same
 * length.
 */
#include "titles/wendrix/wendrix_game.h"

#include "slot/reel_control.h"
#include "titles/kit/register_slot.h"

using namespace wendrix;

namespace {

constexpr float kAnnounceTime = 2.9f;
constexpr float kShortWinTime = 0.983f, kLongWinTime = 1;
constexpr Vec2 kJackpotWinShift{-21, -27.3f};  // The state "jpwin" is drawn off its origin.
constexpr const char* kWaters[] = {"water1", "water2", "water3", "water4"};

}  // namespace

CWendrixGame::CWendrixGame() : CJackpotGridGame(kTitle, kStyle) {}

void CWendrixGame::InitReel() {
    CJackpotGridGame::InitReel();
    mFreeStart = CUIUtil::Show(Owner(), "freestart", false);
    mFreePlay = CUIUtil::Show(Owner(), "freeplay", false);
    mPipe = CUIUtil::FindChild(Owner(), "Pipe1");
    ShowWater(false);
}

void CWendrixGame::ShowWater(bool visible) {
    for (const char* water : kWaters)
        CUIUtil::Show(Owner(), water, visible);
    // The pipe stays on screen either way and only changes its state, unlike the four waters.
    ShowState(mPipe, visible ? "ani" : "idle");
}

void CWendrixGame::BeforeSpin() {
    CJackpotGridGame::BeforeSpin();
    if (!mIsFreespin) return;
    ShowState(mFreePlay, mCatLeftToRight ? "ltor" : "rtol");
    // Turned round after each use, so the cat runs back the way it came: "ltor", "rtol", "ltor"
    // over three free spins.
    mCatLeftToRight = !mCatLeftToRight;
    ShowWater(true);
}

// A free-spin symbol is greeted before its reel bounces.
void CWendrixGame::OnSpinDone(int reelIndex) {
    // Each cell of the grid is a reel of its own, so the reel's index also serves as the cell's.
    if (GetSymbol(reelIndex) == FREE) ShowLanding(reelIndex, FREE);
    CJackpotGridGame::OnSpinDone(reelIndex);
}

// It rings out by itself, unless the player has hurried the reels.
bool CWendrixGame::CutsReelSound() const {
    return GetReel<CReelControl>(kGridCells - 1).IsSpinSkipped();
}

// The result

void CWendrixGame::PresentResult() {
    CUIUtil::Show(mFreePlay, false);
    if (mIsFreespin) ShowWater(false);
    if (mSpinResult->winCredit > 0) return CJackpotGridGame::PresentResult();
    // The base presents wins only. After a spin that pays nothing the symbols are settled here,
    // and jackpot symbols play "bad".
    ShowAllFinalSymbol();
    AnimateSymbols(JACKPOT, "bad");
}

void CWendrixGame::ShowLine(int win) {
    CJackpotGridGame::ShowLine(win);
    // A negative number is no index into listWin, so nothing below may run for it.
    if (win < 0) return;
    auto symbol = size_t(GetGridResult().listWin[size_t(win)].winSymbol);
    // Numbers past the table have no sound. A negative symbol becomes a huge size_t and fails the
    // same test.
    if (symbol < SND_WINS.size()) mSounds.PlayEffect(SND_WINS[symbol]);
    SetLineTime(FindLineTime(int(symbol)));
}

// FISH (2) and numbers above TOY (8) stay for 1 s, TIN3 (3) for 0.983 s. For the jackpot symbol
// the mode decides: 0 is short, any other long.
float CWendrixGame::FindLineTime(int symbol) const {
    if (symbol == JACKPOT) return GetGridResult().jackpotMode == 0 ? kShortWinTime : kLongWinTime;
    return symbol == FISH || symbol > TOY ? kLongWinTime : kShortWinTime;
}

CSlotTitleScreen::CellAni CWendrixGame::GetWinAni(int cell) const {
    if (GetSymbol(cell) != JACKPOT) return CJackpotGridGame::GetWinAni(cell);
    if (GetGridResult().jackpotMode == 0) return {JACKPOT, "win"};
    return {JACKPOT, "jpwin", kJackpotWinShift};
}

// Nine jackpot symbols are a mega win, whatever they pay.
void CWendrixGame::OpenWinPopup(WinStage stage, int64_t win) {
    // Calls CSlotTitleGame directly, past the version of CJackpotGridGame, so the stage handed in
    // is dropped.
    if (GetGridResult().jackpotMode == CWendrixResult::JACKPOT)
        return CSlotTitleGame::OpenWinPopup(MEGA_WIN, win);
    CJackpotGridGame::OpenWinPopup(stage, win);
}

// Free spins

void CWendrixGame::ShowFreespinAward() {
    CJackpotGridGame::ShowFreespinAward();
    // Covers both waits of Announce. If either wait changes, this sum must change with it.
    HoldFor(mTitle.freespinShowTime + kAnnounceTime);
    StartRoutine(Announce());
}

Routine CWendrixGame::Announce() {
    co_await Seconds(mTitle.freespinShowTime);
    ClearPresentation();
    ShowState(mFreeStart, "ani");
    mSounds.PlayEffect(SND_START);
    co_await Seconds(kAnnounceTime);
    CUIUtil::Show(mFreeStart, false);
}

// Free spins won during free spins keep the cat's direction; a new round starts from the left
// again.
void CWendrixGame::EnterFreespins(bool more) {
    if (!more) mCatLeftToRight = true;
}

// The award's own picture says 10; those of the greater awards cover it.
void CWendrixPopup::ShowFreespinCount(Object* panel, bool more, int count) {
    if (more) {
        CUIUtil::SetText(panel, "10Free/Text", std::to_string(count));
        return;
    }
    // For 10 both pictures are hidden. For 15 one is shown and the other hidden, which also clears
    // what an earlier award left.
    for (int games : {15, 20})
        CUIUtil::Show(panel, Format("10Free/{0}Free", games), count == games);
}

namespace wendrix {

void Register() {
    RegisterSlot<CWendrixGame, CSlotTitleBetting, CWendrixPopup>(kTitle);
}

}  // namespace wendrix
