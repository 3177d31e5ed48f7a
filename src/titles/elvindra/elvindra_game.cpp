/*
 * Runs Elvindra's reels, sounds and award displays on top of the shared expanding game. The extra
 * bet passes from the panel through OnExtraBetChanged to the api, and from there to every reel. At
 * the start of a spin, two separate counters decide whether it runs longer and whether it gets a
 * special sound. As each reel stops, its wilds and rings are animated before the shared handling
 * follows.
 */
#include "titles/elvindra/elvindra_game.h"

#include "base/random_util.h"
#include "titles/elvindra/reel_control_vund.h"
#include "titles/kit/register_slot.h"

using namespace elvindra;

namespace {

constexpr int kRareSpins = 5;  // at least so many from one to the next
constexpr float kLongSpinPercent = 50, kSpecialSoundPercent = 30;
constexpr float kLongSpin = 0.5f;           // seconds more, and up to as many again
constexpr int kSmallWin = 4, kBigWin = 10;  // times the total bet

// Whether the rare thing happens in this spin.
bool IsDue(int& spins, float percent) {
    // After a reset, the first four calls say no without drawing a number. From the fifth on, each
    // call has the given chance until one succeeds and the count starts again.
    if (++spins < kRareSpins || CRandomUtil::GetPercent() >= percent) return false;
    spins = 0;
    return true;
}

template <size_t N>
int Pick(const std::array<int, N>& sounds) {
    return sounds[size_t(CRandomUtil::Get(int(N)))];
}

}  // namespace

CElvindraGame::CElvindraGame() : CElvindraGame(std::make_unique<CElvindraApi>(kTitle)) {}

// The base takes over the api and is built before the members, so GetApi is ready when the
// reference is bound. The cast holds because this constructor accepts only a CElvindraApi.
CElvindraGame::CElvindraGame(std::unique_ptr<CElvindraApi> api)
    : CExpandingGame(kTitle, kExpanding, std::move(api)), mExtraApi(static_cast<CElvindraApi&>(GetApi())) {}

void CElvindraGame::SetPopupUI(CElvindrasPopup* popup) {
    CExpandingGame::SetPopupUI(popup);
    mOrbPopup = popup;
}

// The reels

void CElvindraGame::InitReel() {
    MakeReels<CReelControlVund, CSymbolObject>([](CSymbolObject& cell, int reel) {
        cell.SetTotalSymbolCount(CReelControlVund::kDimmed);
        cell.SetRandomFrame();
        CReelControlVund::PlaceRing(cell, reel);
    });
}

void CElvindraGame::OnExtraBetChanged(bool isExtrabetOn) {
    mExtraApi.EnableExtraBet(isExtrabetOn);
    ShowExtraBet();
}

void CElvindraGame::ShowExtraBet() {
    for (int reel = 0; reel < mTitle.reels.reels; reel++)
        GetReel<CReelControlVund>(reel).EnableExtraBet(mExtraApi.IsExtraBetEnabled());
}

void CElvindraGame::ShowAllFinalSymbol() {
    CExpandingGame::ShowAllFinalSymbol();
    // The rings are set again once the base has put up the final symbols.
    ShowExtraBet();
}

void CElvindraGame::StartReels() {
    CExpandingGame::StartReels();
    PlaySpinSounds();
    if (!IsDue(mSpinCount1, kLongSpinPercent)) return;
    // This gives 0.5 to 1 second; a random value of 0.4 makes 0.7. Each reel gets the same extra
    // time, so the gaps between their stops stay the same.
    float more = kLongSpin * (1 + CRandomUtil::GetValue());
    for (int r = 0; r < mTitle.reels.reels; r++) {
        auto& reel = GetReel<CReelControlVund>(r);
        reel.SetTotalSpinTime(reel.GetTotalSpinTime() + more);
    }
}

void CElvindraGame::PlaySpinSounds() {
    mSounds.StopEffect(mLastSpinSound);
    // This is asked before the return below, so free spins count too, and one of them can use up
    // the turn without a sound.
    bool isSpecial = IsDue(mSpinCount2, kSpecialSoundPercent);
    if (mIsFreespin) return;
    mSounds.PlayEffect(SND_SPIN);
    mLastSpinSound = isSpecial ? Pick(SND_SPECIAL_REELS) : Pick(SND_REELS);
    mSounds.PlayEffect(mLastSpinSound);
}

void CElvindraGame::OnSpinDone(int reelIndex) {
    const auto& result = GetExpandingResult();
    ShowOnCells(reelIndex, WILD_CARD, WILD_LANDS);
    // The answer of this spin decides here, not the present state of the switch.
    if (result.extraBetOn) ShowOnCells(reelIndex, RING, RING_LANDS);
    bool bringsBonus = result.FindBonusSymbolInReel(reelIndex) != CExpandingResult::NOT_EXPANDED;
    // A reel that also brings a free symbol gets no greeting from here.
    if (bringsBonus && result.GetFreeSymbolCountInReel(reelIndex) == 0) PlayGreeting();
    CExpandingGame::OnSpinDone(reelIndex);
}

// The result

void CElvindraGame::PlayWin(int64_t win, int, bool isBonus) {
    if (isBonus) return mSounds.PlayEffect(SND_BONUS_WIN);
    // With a total bet of 100, a win of 300 gets the small sound and one of 400 the normal one.
    // From 1000 up, nothing is played here.
    int64_t ratio = WinRatio(win, GetTotalBet());
    if (win > 0 && ratio < kBigWin) mSounds.PlayEffect(ratio < kSmallWin ? SND_SMALL_WIN : SND_WIN);
}

// Its lines slow down at once.
void CElvindraGame::SkipBonusLines() {
    CExpandingGame::SkipBonusLines();
    SetLineTime(kLaterLineTime);
}

void CElvindraGame::ShowFreespinAward() {
    // The inverted mask dims everything except the wilds and the rings.
    DimCells(~(CellsWith(WILD_CARD) | CellsWith(RING)));
    AnimateSymbols(WILD_CARD, WILD_AWARD, nullptr);
    if (GetExpandingResult().extraBetOn) AnimateSymbols(RING, nullptr);
    HoldFor(mTitle.freespinShowTime);
}

void CElvindraGame::OpenTotalPopup(int64_t total) {
    if (!mOrbPopup) return CExpandingGame::OpenTotalPopup(total);
    // The free-spin popup is closed first, so that it does not stay open with the total.
    mOrbPopup->CloseFreespinPop();
    mOrbPopup->OpenTotalWin(total, mTotalFreeGame, {this, [this, total] { OnTotalWinClosed(false, total); }});
}

namespace elvindra {

void Register() {
    RegisterSlot<CElvindraGame, CElvindraBetting, CElvindrasPopup>(kTitle);
}

}  // namespace elvindra
