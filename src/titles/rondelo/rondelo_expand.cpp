// The half of Rondelo's machine that shows what the coins on the reels do.

#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "titles/rondelo/rondelo_game.h"

using namespace rondelo;

namespace {

// UpdateExpand waits these times out one after another; with all four steps that is 0.3 + 0.5 +
// 0.333 + 0.9, about 2 seconds. The slide time must stay in step with kCoinSlideTime of the cell,
// or the next step starts while coins still move.
constexpr float kSlideTime = 0.3f, kFreespinExpandTime = 0.5f, kTransformTime = 0.333f, kBigWildTime = 0.9f;

// A badge shrinks into the upper right corner of its cell.
constexpr Vec2 kBadgeShift{54, 50};
constexpr float kBadgeScale = 0.4f, kBadgeTime = 0.3f;

// The animations that fill a reel stand on its foot.
constexpr float kCoinExpandY = -302, kBigWildY = -266, kBigWildShift = -1;

void PlayFigure(Object* figure, const char* animation, bool loop) {
    Skeleton* skeleton = figure ? figure->Get<Skeleton>() : nullptr;
    if (!skeleton) return;
    skeleton->Clear();
    skeleton->Play(animation, loop);
    // Advancing by nothing poses the figure at the start of the new animation before it is next
    // drawn.
    skeleton->Advance(0);
}

}  // namespace

// Before the wins are shown

Routine CRondeloGame::UpdateExpand() {
    const bool turnsWild = Result().TurnsWild();
    if (PlayFullExpand()) co_await Seconds(kSlideTime);
    if (PlayFreespinSymbolExpand()) {
        co_await Seconds(kFreespinExpandTime);
        mAnimations.HideAll();
        // With fewer than two counted reels nothing turns wild, so the symbol takes its expanded
        // picture in its cell. Otherwise the cell is about to turn wild, and the symbol moves to a
        // badge.
        turnsWild ? MoveExpandedFreespinSymbol() : ChangeToExpandedFreespinSymbol();
    }
    if (turnsWild) {
        PlayFullWildTransform();
        co_await Seconds(kTransformTime);
        mAnimations.HideAll();
        ShowBigWild();
        co_await Seconds(kBigWildTime);
    }
    // This ends the endless hold that PlayFeature set; without it the game would not go on.
    HoldFor(0);
}

// In free spins the coins that cover only a part slide over their reels. Says whether any did.
bool CRondeloGame::PlayFullExpand() {
    bool slid = false;
    for (int reel = 0; reel < kReels; reel++) {
        bool isWhole = Result().GetExpandModeForResult(reel) == CRondeloResult::EXPAND_MODE_CENTER;
        if (!Result().IsCounted(reel) || isWhole) continue;
        if (CSymbolObjectRondelo* top = GetSymbol(reel)) top->MoveCoinBgToCenter();
        slid = true;
    }
    if (slid) mSounds.PlayEffect(SND_TRANSFORMBG_SCALE);
    return slid;
}

// Gives the highest cell with a free-spin symbol on a reel that counts, or -1.
int CRondeloGame::FindExpandedFreespinCell(int reel) const {
    if (!Result().IsCounted(reel)) return -1;
    // Cells are numbered row by row, so reel 2 is read at 2, 7 and 12. The test needs the symbols
    // as sent: once reels turn wild, a covered one reads as wild in swapSymbols.
    for (int cell = reel; cell < kRows * kReels; cell += kReels)
        if (Result().symbols[size_t(cell)] == CRondeloResult::kFreespin) return cell;
    return -1;
}

bool CRondeloGame::PlayFreespinSymbolExpand() {
    bool found = false;
    for (int reel = 0; reel < kReels; reel++) {
        int cell = FindExpandedFreespinCell(reel);
        if (cell < 0) continue;
        if (CSymbolObjectRondelo* symbol = GetSymbol(cell)) symbol->SetSymbolFrame(FRAME_BLANK);
        mAnimations.Show(CRondeloResult::kFreespin, GetCellPlace(cell));
        found = true;
    }
    if (found) mSounds.PlayEffect(SND_FREESPIN_TRANSFORM);
    return found;
}

// UpdateExpand does not wait for these tweens: they take 0.3 s and run beside the wild transform,
// which is given 0.333 s. Reels with no such symbol keep the badge hidden, as BeforeSpin left it.
void CRondeloGame::MoveExpandedFreespinSymbol() {
    for (int reel = 0; reel < kReels; reel++) {
        int cell = FindExpandedFreespinCell(reel);
        Object* badge = mFreeExpands[size_t(reel)].Get();
        if (cell < 0 || !badge) continue;
        badge->SetPosition(GetCellPlace(cell));
        badge->SetScale(1);
        badge->SetActive(true);
        TweenPosition(badge, GetCellPlace(cell) + kBadgeShift, kBadgeTime).SetEase(Ease::OutQuint);
        TweenScale(badge, kBadgeScale, kBadgeTime).SetEase(Ease::OutQuint);
    }
}

// This also fills the cell that PlayFreespinSymbolExpand blanked, and reaches further free-spin
// symbols on the reel, which had no animation.
void CRondeloGame::ChangeToExpandedFreespinSymbol() {
    const int cells = CellsWith(CRondeloResult::kFreespin);
    for (int cell = 0; cell < kRows * kReels; cell++) {
        CSymbolObjectRondelo* symbol = cells >> cell & 1 ? GetSymbol(cell) : nullptr;
        if (symbol && Result().IsCounted(ReelOf(cell))) symbol->SetSymbolFrame(FRAME_EXPANDED_FREESPIN);
    }
}

// A reel that turned wild shows the big wild if it won, and else three small ones.
bool CRondeloGame::HasBigWild(int reel) const {
    // Bit n of winReelMask stands for reel n, so a mask of 6 gives big wilds to reels 1 and 2 if
    // they count.
    return Result().TurnsWild() && Result().IsCounted(reel) && Result().winReelMask >> reel & 1;
}

void CRondeloGame::PlayFullWildTransform() {
    for (int reel = 0; reel < kReels; reel++) {
        if (!Result().IsCounted(reel)) continue;
        // A reel with a big wild is emptied, as ShowBigWild later lays one tall picture over its
        // cells.
        const int frame = HasBigWild(reel) ? int(FRAME_BLANK) : CRondeloResult::kWild;
        for (int cell = reel; cell < kRows * kReels; cell += kReels)
            if (CSymbolObjectRondelo* symbol = GetSymbol(cell)) symbol->SetSymbolFrame(frame);
        if (!HasBigWild(reel)) continue;
        PlayFigure(mAnimations.Show(ANI_COIN_EXPAND, {GetCellPlace(reel).x, kCoinExpandY}), "coin_effect",
                   false);
    }
    bool isBig = FindWinStage(Result().winCredit, GetTotalBet()) != NO_BIG_WIN;
    mSounds.PlayEffect(isBig ? SND_TRANSFORM_BIGWIN : SND_TRANSFORM);
}

void CRondeloGame::ShowBigWild() {
    for (int reel = 0; reel < kReels; reel++)
        if (CSymbolObjectRondelo* top = HasBigWild(reel) ? GetSymbol(reel) : nullptr) top->ShowBigWild(true);
}

// The wins

void CRondeloGame::PlayWinSymbolAni() {
    mFullExpandedReel = 0;
    // PlayBigWild marks its reels first; the loop over the cells then leaves them out, or single
    // wilds would play on top of the tall figure.
    for (int reel = 0; reel < kReels; reel++)
        if (HasBigWild(reel)) PlayBigWild(reel);
    for (int cell = 0; cell < kRows * kReels; cell++) {
        if (!(Result().paylineMask >> cell & 1) || mFullExpandedReel >> ReelOf(cell) & 1) continue;
        if (CSymbolObjectRondelo* symbol = GetSymbol(cell)) symbol->EnableRenderer(false);
        mAnimations.Show(Result().swapSymbols[size_t(cell)], GetCellPlace(cell));
    }
}

void CRondeloGame::PlayBigWild(int reel) {
    mFullExpandedReel |= 1 << reel;
    if (CSymbolObjectRondelo* top = GetSymbol(reel)) top->ShowBigWild(false);
    Object* figure = mAnimations.Show(ANI_BIG_WILD, {});
    if (!figure) return;
    // Each reel has its own depth, from 0 to -4, which keeps neighbouring figures in a fixed order
    // where they overlap.
    figure->SetPosition(Vec3{GetCellPlace(reel).x + kBigWildShift, kBigWildY, float(-reel)});
    PlayFigure(figure, "woman_ani2", true);
}

void CRondeloGame::ResetFinalSymbols() {
    if (!mSpinResult) return;
    for (int cell = 0; cell < kRows * kReels; cell++) {
        CSymbolObjectRondelo* symbol = GetSymbol(cell);
        if (!symbol) continue;
        symbol->ResetView();
        // PlayBigWild had hidden the still picture in favour of its figure. The mark is kept here,
        // so a repeated call gives the same view; BeforeSpin and PlayWinSymbolAni clear it.
        if (RowOf(cell) == 0 && mFullExpandedReel >> ReelOf(cell) & 1) symbol->ShowBigWild(true);
    }
}

// Shows that a free-spin symbol has won: in its cell, or on its badge if its reel has turned wild.
void CRondeloGame::PlayFreespinAni(int cell) {
    const int reel = ReelOf(cell);
    const bool isCounted = Result().IsCounted(reel);
    // A counted reel uses its badge only if the reels turned wild; with a single counted reel the
    // symbol still sits in its cell.
    Object* badge = isCounted && Result().TurnsWild() ? mFreeExpands[size_t(reel)].Get() : nullptr;
    Vec2 place = GetCellPlace(cell);
    if (badge) {
        place = {badge->Position().x, badge->Position().y};
        badge->SetActive(false);
        // OpenFreespinPopup reads this to show the badge again.
        mHiddenBadges |= 1 << reel;
    } else if (CSymbolObjectRondelo* symbol = GetSymbol(cell)) {
        symbol->Show(false);
    }
    Object* animation =
        mAnimations.Show(isCounted ? int(ANI_EXPANDED_FREESPIN) : CRondeloResult::kFreespin, place);
    if (animation) animation->SetScale(badge ? kBadgeScale : 1);
}
