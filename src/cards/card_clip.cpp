/*
 * Moves, turns and scales one card by starting tweens and answering their length at once. The
 * calls do not wait, so the caller must let one motion end before it starts another on the same
 * property. PrepareCard resets a reused card before it is dealt.
 */
#include "cards/card_clip.h"

#include "cards/blackjack_rules.h"
#include "cards/blackjack_sounds.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "titles/kit/title_sounds.h"

namespace {

constexpr Vec2 kShoe{586.5128f, 208.359f}, kFinalDeck{-561, 297};
constexpr float kShoeAngle = 45, kFinalAngle = 65, kScale = 1.2f;
constexpr float kSpreadTime = 0.2f, kPlaceTime = 0.3f, kFinalTime = 0.6f, kHalfFlip = 0.4f, kPeekTime = 0.5f;

}  // namespace

void CCardClip::PrepareCard() {
    // A tween left from the last deal would pull the card out of the shoe.
    KillTweens(Owner());
    Owner()->SetPosition(kShoe);
    Owner()->SetAngle(kShoeAngle);
    Owner()->SetScale(kScale);
    // A later card has to lie over the earlier ones of its row.
    Owner()->MoveToFront();
    SetCardFrame(CBJCardInfo::CARD_BACK);
    SetVisible(true);
}

void CCardClip::SetCardFrame(int cardNumber) {
    // The number is also the index of the picture, so it must be from 0 to 52, where 52 is the
    // back.
    Owner()->Get<Image>()->SetPicture(mCardSprite[size_t(cardNumber)]);
}

float CCardClip::MoveToRow(const CardRow& row) {
    mSounds.PlayEffect(SOUND_BLACKJACK_CARDMOVE);
    TweenPosition(Owner(), {0, row.y}, kDealTime).SetEase(Ease::OutQuint);
    TweenAngle(Owner(), 0, kDealTime).SetEase(Ease::OutQuint);
    return kDealTime;
}

float CCardClip::Positioning(const CardRow& row, float x) {
    return Place(row, x, kSpreadTime);
}

float CCardClip::MoveToSplit(const CardRow& row) {
    // The same spot that a row of one card gets when it is arranged.
    return Place(row, -row.shift, kPlaceTime);
}

float CCardClip::Place(const CardRow& row, float x, float seconds) {
    mSounds.PlayEffect(SOUND_BLACKJACK_CARDMOVE);
    TweenPosition(Owner(), {x, row.y}, seconds).SetEase(Ease::OutQuint);
    TweenScale(Owner(), row.scale, seconds).SetEase(Ease::OutQuint);
    return seconds;
}

float CCardClip::MoveTo(float x) {
    mSounds.PlayEffect(SOUND_BLACKJACK_CARDMOVE);
    // Only x changes, so each row gathers into a pile at its own height.
    TweenX(Owner(), x, kPlaceTime).SetEase(Ease::OutQuint);
    return kPlaceTime;
}

float CCardClip::MoveToFinalDeck() {
    mSounds.PlayEffect(SOUND_BLACKJACK_CARDMOVE);
    TweenPosition(Owner(), kFinalDeck, kFinalTime).SetEase(Ease::OutQuint);
    // Cards from the split row are smaller and grow back to full size on the way.
    TweenScale(Owner(), kScale, kFinalTime).SetEase(Ease::OutQuint);
    TweenAngle(Owner(), kFinalAngle, kFinalTime).SetEase(Ease::OutQuint);
    return kFinalTime;
}

float CCardClip::FlipToBack() {
    return Flip(CBJCardInfo::CARD_BACK);
}

// The picture changes while the card stands on its edge, which it passes at its fastest.
float CCardClip::Flip(int cardNumber) {
    mSounds.PlayEffect(SOUND_BLACKJACK_CARDFLIP);
    TweenRotation(Owner(), {0, 90, 0}, kHalfFlip).SetEase(Ease::InSine).OnDone(this, [this, cardNumber] {
        // Jumps from 90 to -90, where the card is edge-on as well. Turning on to 180 would show
        // the new picture mirrored.
        Owner()->SetRotation({0, -90, 0});
        SetCardFrame(cardNumber);
        TweenRotation(Owner(), {}, kHalfFlip).SetEase(Ease::OutSine);
    });
    // Covers both halves, 0.8 s, though the second has not started yet.
    return 2 * kHalfFlip;
}

float CCardClip::SetRotateY(float angle) {
    TweenRotation(Owner(), {0, angle, 0}, kPeekTime).SetEase(Ease::OutQuint);
    return kPeekTime;
}
