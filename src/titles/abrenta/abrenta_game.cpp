/*
 * Adds to the common slot game what this title has of its own: grown pictures, boxes on the
 * winning cells, and two sets of reels that change places for free spins. PlayFeature and
 * PresentResult both read the result's specialList, one for the growing and one for the win. For
 * free spins, ShowFreespinAward shrinks the reels, then TurnAway turns them edge-on and TurnBack
 * swaps the sets and turns them to the player again. HoldFor is given the summed lengths of these
 * movements, so times and tweens must be changed together.
 */
#include "titles/abrenta/abrenta_game.h"

#include "base/random_util.h"
#include "engine/motion/tween.h"
#include "titles/abrenta/rules.h"
#include "titles/kit/register_slot.h"

using namespace abrenta;

namespace {

constexpr float kFeatureTime = 1.033f;
constexpr float kBoxTime = 0.3f;

// The grown pictures stand left of the cells' centres, and somewhat lower than their top cell.
constexpr Vec2 kGrowing{-5, -140}, kGrownThree{-5, -150}, kGrownTwo{-5, -160};

// The reels at rest, and away from the player while they turn.
constexpr float kBgY = -21, kAwayScale = 0.7f;
constexpr float kZoomOut = 0.6f, kTurnIn = 0.6f, kTurnOut = 0.7f, kTurnBack = 0.7f, kPause = 0.5f;

}  // namespace

CAbrentaGame::CAbrentaGame() : CAbrentaGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

CAbrentaGame::CAbrentaGame(std::unique_ptr<CSlotTitleApi> api) : CSlotTitleGame(kTitle, std::move(api)) {}

void CAbrentaGame::InitReel() {
    MakeReels<CAbrovReelControl, CAbrovSymbolObject>();
    mGameBgParent = CUIUtil::FindChild(Owner(), "bg");
    mNormalBg = CUIUtil::FindChild(Owner(), "bg/Mask/gamebg");
    mFreeBg = CUIUtil::FindChild(Owner(), "bg/Mask/freebg");
    CUIUtil::Show(mFreeBg, false);
    for (int r = 0; r < 5; r++)
        mPaylineBox[size_t(r)] = CUIUtil::FindChild(Owner(), Format("bg/paybox{0}", r + 1));
    ShowLine(-1);
    // The first turn to the free spins shows this backup before any free spin has filled it, so it
    // starts with random symbols. The normal one needs no start, as SwapReelSet fills it first.
    for (auto& cell : mFreeReelBackup)
        cell.symbolIndex = CRandomUtil::Get(WILD_CARD + 1);
}

void CAbrentaGame::OnTitleDelete() {
    // A turn that is still running would otherwise call TurnBack on a game that is being deleted.
    if (mGameBgParent) KillTweens(mGameBgParent.Get());
}

// The reels stop

int CAbrentaGame::FindFirstSuspenseReel() const {
    int suspense = GetResult<CAbrentaResult>().onSReel;
    // Zero means that no reel is in suspense; otherwise the value is raised by one, so 2 gives
    // reel 3.
    return suspense == 0 ? kNoSuspense : suspense + 1;
}

// On the last two reels a free-spin symbol is greeted only when an earlier one had some.
void CAbrentaGame::OnSpinDone(int reelIndex) {
    if ((reelIndex <= 2 || HasGreeted()) && ShowOnCells(reelIndex, FREE, FREE, mTitle.animations.specialGet))
        PlayGreeting();
    CSlotTitleGame::OnSpinDone(reelIndex);
}

// The result

void CAbrentaGame::PlayFeature() {
    const auto& result = GetResult<CAbrentaResult>();
    if (result.specialList.empty()) return;
    // The hold applies to any entry in the list, even when none of them grows a picture.
    HoldFor(kFeatureTime);
    bool grows = false;
    for (const auto& special : result.specialList) {
        bool full = special.symbolType == CAbrentaSpecialInfo::CT_TOP1;
        if (!full && special.symbolType != CAbrentaSpecialInfo::CT_TOP2) continue;
        // The taller picture stands at kGrowing while it grows and ten units lower, at
        // kGrownThree, in PresentResult. The one for two cells uses the same place both times.
        mAnimations.Show(full ? GROWN_THREE : GROWN_TWO,
                         GetCellPlace(special.screenIndex) + (full ? kGrowing : kGrownTwo), "get");
        grows = true;
    }
    bool big = FindWinStage(result.winCredit, GetTotalBet()) != NO_BIG_WIN;
    if (grows) mSounds.PlayEffect(big ? SND_EXPAND_BIGWIN : SND_EXPAND);
}

void CAbrentaGame::PresentResult() {
    const auto& result = GetResult<CAbrentaResult>();
    AnimateWins(result.paylineMask, result.specialMask);
    for (const auto& special : result.specialList) {
        bool full = special.symbolType == CAbrentaSpecialInfo::CT_TOP1;
        if (!full && special.symbolType != CAbrentaSpecialInfo::CT_TOP2) continue;
        if (CAbrovSymbolObject* cell = GetAbrovCell(special.screenIndex)) cell->ShowBonusBg(full ? 1 : 2);
        mAnimations.Show(full ? GROWN_THREE : GROWN_TWO,
                         GetCellPlace(special.screenIndex) + (full ? kGrownThree : kGrownTwo), "win");
    }
    RotateLines(int(result.listWin.size()));
}

void CAbrentaGame::ShowLine(int win) {
    for (auto& box : mPaylineBox)
        CUIUtil::Show(box, false);
    // A negative number only hides the boxes. InitReel uses that to start without any.
    if (win < 0) return;
    for (int cell : GetResult<CAbrentaResult>().listWin[size_t(win)].winSymbols) {
        // There is one box for each reel. It slides from where it last stood to the winning cell,
        // and reels without a winning symbol keep theirs hidden.
        Object* box = mPaylineBox[size_t(ReelOf(cell))].Get();
        if (!box) continue;
        box->SetActive(true);
        TweenPosition(box, GetCellPlace(cell), kBoxTime);
    }
}

// Free spins

bool CAbrentaGame::AwardsFreeSpins() const {
    return GetResult<CAbrentaResult>().IsFreespinWin();
}

void CAbrentaGame::ShowFreespinAward() {
    CSlotTitleGame::ShowFreespinAward();
    Object* bg = mGameBgParent.Get();
    TweenY(bg, 0, kZoomOut).SetDelay(mTitle.freespinShowTime).SetEase(Ease::OutQuint);
    TweenScale(bg, kAwayScale, kZoomOut).SetDelay(mTitle.freespinShowTime).SetEase(Ease::OutQuint);
    // The tweens start only after freespinShowTime, so the hold has to contain that delay as well
    // as their length and the pause.
    HoldFor(mTitle.freespinShowTime + kZoomOut + kPause);
}

void CAbrentaGame::EnterFreespins(bool more) {
    // The first award changes the reel set and holds 0.6 + 0.7 + 0.5 = 1.8 seconds. Further free
    // spins keep the set and only bring the reels back to full size, which ShowFreespinAward had
    // shrunk, in 0.6 + 0.5 = 1.1 seconds.
    if (!more) {
        TurnAway(kTurnIn, true);
        return HoldFor(kTurnIn + kTurnBack + kPause);
    }
    TweenY(mGameBgParent.Get(), kBgY, kZoomOut).SetEase(Ease::Linear);
    TweenScale(mGameBgParent.Get(), 1, kZoomOut).SetEase(Ease::Linear);
    HoldFor(kZoomOut + kPause);
}

void CAbrentaGame::LeaveFreespins() {
    ClearPresentation();
    // No award has shrunk the reels here, so they shrink during the turn itself. TurnBack then
    // brings them back to full size in both directions.
    TweenY(mGameBgParent.Get(), 0, kTurnOut).SetEase(Ease::Linear);
    TweenScale(mGameBgParent.Get(), kAwayScale, kTurnOut).SetEase(Ease::Linear);
    TurnAway(kTurnOut, false);
    HoldFor(kTurnOut + kTurnBack);
}

void CAbrentaGame::TurnAway(float seconds, bool toFreespin) {
    TweenRotation(mGameBgParent.Get(), {0, -90, 0}, seconds)
        .SetEase(Ease::Linear)
        .OnDone(this, [this, toFreespin] { TurnBack(toFreespin); });
}

void CAbrentaGame::TurnBack(bool toFreespin) {
    SwapReelSet(toFreespin);
    Object* bg = mGameBgParent.Get();
    // The reels are edge-on at -90 as well as at 90 degrees, so this jump isn't seen, and they go
    // on turning the same way to 0.
    bg->SetRotation({0, 90, 0});
    TweenY(bg, kBgY, kTurnBack).SetEase(Ease::Linear);
    TweenScale(bg, 1, kTurnBack).SetEase(Ease::Linear);
    TweenRotation(bg, {0, 0, 0}, kTurnBack).SetEase(Ease::Linear);
}

// While the reels stand edge-on: keeps what the one set shows and shows the other one.
void CAbrentaGame::SwapReelSet(bool toFreespin) {
    ReelBackup& hidden = toFreespin ? mNormalReelBackup : mFreeReelBackup;
    const ReelBackup& shown = toFreespin ? mFreeReelBackup : mNormalReelBackup;
    for (int i = 0; i < 15; i++) {
        CAbrovSymbolObject* cell = GetAbrovCell(i);
        if (!cell) continue;
        // The cells serve both sets, so their present symbol and background must be stored before
        // the next line overwrites them.
        hidden[size_t(i)] = {cell->GetLastSymbolFrame(), cell->GetBonusBgOn()};
        cell->SetSymbolFrame(shown[size_t(i)].symbolIndex, shown[size_t(i)].fullBg);
    }
    CUIUtil::Show(mNormalBg, !toFreespin);
    CUIUtil::Show(mFreeBg, toFreespin);
}

namespace abrenta {

void Register() {
    RegisterSlot<CAbrentaGame>(kTitle);
}

}  // namespace abrenta
