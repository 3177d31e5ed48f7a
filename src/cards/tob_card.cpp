/*
 * Moves, turns and tints one card object through the states of a video poker play. Init must come
 * first: it remembers the resting place from which the later moves are reckoned, and finds the
 * image and the marks that Reset then clears. Tweens run on after a method returns, so the end of
 * a flip or a fade is left to its callback.
 */
#include "cards/tob_card.h"

#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "rules/video_poker.h"

namespace {

constexpr float kLift = 5, kFastWay = 50;
constexpr Color kGrey{0.6f, 0.6f, 0.6f, 1};

}  // namespace

// The pictures' suits have another order.
size_t FindCardPicture(int card) {
    constexpr int kRanks = 13;
    constexpr int kSuits[] = {0, 1, 3, 2};  // spades, diamonds, hearts, clubs
    int rank = CCardBaseInfo::GetCardIndex(card);
    if (rank == 0) return kCardBack;
    // Pictures lie suit by suit, 13 to each: rank 1 of hearts, the third suit, goes to block 3 and
    // so to place 3 * 13 + 1 - 1 = 39.
    return size_t(kSuits[CCardBaseInfo::GetCardType(card) / CCardBaseInfo::DIAMOND] * kRanks + rank - 1);
}

void CTOBCard::Init() {
    mBasePos = Owner()->Position().XY();
    mRenderer = Owner()->Get<Image>();
    mGlow = CUIUtil::FindChild(Owner(), "glow");
    mHeld = CUIUtil::FindChild(Owner(), "HELD");
    Reset();
    ShowCard(false);
}

void CTOBCard::Reset() {
    KillTweens(Owner());
    Owner()->SetPosition(mBasePos);
    Owner()->SetRotation({});
    mSelected = mWon = false;
    ShowHeld(false);
    CUIUtil::Show(mGlow, false);
    mRenderer->SetColor({});
    SetToBackImage();
}

void CTOBCard::SetToBackImage() {
    mRenderer->SetPicture(mCards[kCardBack]);
}

void CTOBCard::ShowCard(bool visible) {
    CUIUtil::Show(Owner(), visible);
}

void CTOBCard::ShowHeld(bool visible) {
    CUIUtil::Show(mHeld, visible);
}

void CTOBCard::SetSelect(bool held) {
    mSelected = held;
    ShowHeld(held);
    StartMove(held, 0.1f);
}

void CTOBCard::StartMove(bool up, float time) {
    TweenY(Owner(), mBasePos.y + (up ? kLift : 0), time).SetEase(Ease::OutQuint);
}

// The picture changes while the card stands on its edge.
void CTOBCard::StartFlip(int card, float time) {
    TweenRotation(Owner(), {0, 90, 0}, time / 2).OnDone(this, [this, card, time] {
        // The jump from 90 to -90 degrees happens edge-on, and lets the second half end at 0 with
        // the face not mirrored.
        Owner()->SetRotation({0, -90, 0});
        mRenderer->SetPicture(mCards[FindCardPicture(card)]);
        TweenRotation(Owner(), {}, time / 2);
    });
}

void CTOBCard::StartFastOn(float time) {
    KillTweens(Owner());
    SetToBackImage();
    Owner()->SetPosition(mBasePos - Vec2{0, kFastWay});
    mRenderer->SetColor({1, 1, 1, 0});
    ShowCard(true);
    TweenAlpha(mRenderer.Get(), 1, time).SetEase(Ease::OutQuint);
    TweenY(Owner(), mBasePos.y, time).SetEase(Ease::OutQuint);
}

void CTOBCard::StartFadeOut(float time) {
    TweenAlpha(mRenderer.Get(), 0, time).SetEase(Ease::OutQuint).OnDone(this, [this] {
        ShowCard(false);
        // Full alpha comes back only once the card is hidden; otherwise the next ShowCard would
        // show a transparent card.
        mRenderer->SetAlpha(1);
        SetToBackImage();
    });
}

void CTOBCard::ShowWin(bool won) {
    mWon = won;
    CUIUtil::Show(mGlow, won);
    if (won) {
        StartMove(true, 0.1f);
    } else {
        mRenderer->SetColor(kGrey);
    }
}

void CTOBCard::ClearWin() {
    mRenderer->SetColor({});
    CUIUtil::Show(mGlow, false);
    // Needs mWon as ShowWin left it, so the flag is cleared only afterwards.
    if (mWon && mSelected) StartMove(false, 0.2f);
    mWon = false;
}
