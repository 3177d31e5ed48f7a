#include "titles/orvani/orvani_game.h"

#include "titles/kit/register_slot.h"
#include "titles/orvani/rules.h"

using namespace orvani;

namespace {

constexpr int kLastPair = 3;                // the left reel of the last two
constexpr int kLoudestWildWin = 9;          // times the total bet: a larger win has music of its own
constexpr float kPairX = 89, kPairY = -39;  // the middle of the picture over two reels

}  // namespace

COrvaniGame::COrvaniGame() : COrvaniGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

COrvaniGame::COrvaniGame(std::unique_ptr<CSlotTitleApi> api) : CSlotTitleGame(kTitle, std::move(api)) {}

void COrvaniGame::InitReel() {
    MakeReels<CAbrovReelControl, CAbrovSymbolObject>();
    for (int r = 0; r < 5; r++)
        GetReel<CAbrovReelControl>(r).SetOrvaniGame(true);
}

// The reels stop

int COrvaniGame::GetWildReel() const {
    return GetResult<COrvaniResult>().expandReelIndex;
}

int COrvaniGame::FindFirstSuspenseReel() const {
    int suspense = GetResult<COrvaniResult>().onSReel;
    return suspense == 0 ? kNoSuspense : suspense;
}

void COrvaniGame::EnableReelTimeLimit() {
    CSlotTitleGame::EnableReelTimeLimit();

    int left = GetWildReel();
    for (int r = 0; r < 5; r++)
        GetReel<CAbrovReelControl>(r).SetFullExpand(left);
    if (left < 0 || left > kLastPair) return;
    auto& reel = GetReel<CAbrovReelControl>(left);
    auto& partner = GetReel<CAbrovReelControl>(left + 1);
    partner.SetCurrentSpinTime(reel.GetCurrentSpinTime());
    partner.SetTotalSpinTime(reel.GetTotalSpinTime());
}

// In free spins the two reels under a wild go on together.
void COrvaniGame::ReleaseReel(int reelIndex) {
    int left = GetWildReel();
    bool isPair = mIsFreespin && left >= mFirstSuspenseReel && left <= kLastPair;
    if (isPair && reelIndex == left + 1) return;
    CSlotTitleGame::ReleaseReel(reelIndex);
    if (isPair && reelIndex == left) CSlotTitleGame::ReleaseReel(left + 1);
}

void COrvaniGame::OnSpinDone(int reelIndex) {
    GreetFreeSymbols(reelIndex);
    bool isLoud = WinRatio(mSpinResult->winCredit, GetTotalBet()) > kLoudestWildWin;
    if (reelIndex == GetWildReel() && !isLoud) mSounds.PlayEffect(SND_BIGWILD);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

void COrvaniGame::GreetFreeSymbols(int reelIndex) {
    if ((GetResult<COrvaniResult>().freeSymbolMask >> reelIndex & 1) == 0) return;
    // The first one on the last reel but one can't win any more.
    bool isLate = reelIndex == 3 && !mIsFreespin && !HasGreeted();
    if (!isLate) ShowOnCells(reelIndex, FREE, FREE, mTitle.animations.specialGet);
    PlayGreeting();
}

// The result

void COrvaniGame::PresentResult() {
    const auto& result = GetResult<COrvaniResult>();
    int left = GetWildReel(), covered = 0;
    for (int cell = 0; cell < 15; cell++)
        if (left >= 0 && (ReelOf(cell) == left || ReelOf(cell) == left + 1)) covered |= 1 << cell;
    AnimateWins(result.paylineMask, covered);
    if (result.expandWinMask != 0 && left >= 0 && left < 5)
        mAnimations.Show(WILD_PAIR, {GetCellPlace(left).x + kPairX, kPairY});

    RotateWins(result.listWin);
}

namespace orvani {

void Register() {
    RegisterSlot<COrvaniGame>(kTitle);
}

}  // namespace orvani
