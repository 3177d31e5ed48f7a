/*
 * Moves the five cards through a hand by starting tweens and fades. Nothing here waits: a motion
 * answers its seconds, and the caller has to let them pass before the next step. A deal goes
 * through Clear, Bring, Land and Flip; after the choice DropOthers clears the places, and Bring,
 * Land and Flip fill them again. What links the steps is each card's selected state, for held
 * cards are passed over until Clear takes the hold off.
 */
#include "cards/tob_table.h"

#include "base/format.h"
#include "cards/tob_sounds.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "titles/kit/title_sounds.h"

namespace {

constexpr float kDeckAngle = -35.742f;
constexpr float CARD_MOVE_TIME = 0.8f, CARD_DELAY_TIME = 0.15f, CARD_DEFAULT_DELAY_TIME = 0.3f;
constexpr float CARD_FLIP_TIME = 0.6f, kFastTime = 0.3f, kTableFadeTime = 0.2f, kDeckFade = 0.4f;

}  // namespace

void CTOBTable::Init(const CAssetInfo& asset) {
    mPictures = LoadCardPictures(asset);
    for (size_t i = 0; i < mGameCards.size(); i++) {
        // The layout counts from 1 and the arrays from 0, so "card1" is place 0. A card that the
        // layout lacks stays null, which is why the other methods test for it.
        if (Object* card = CUIUtil::FindChild(Owner(), Format("card{0}", i + 1))) {
            mGameCards[i] = card->Add<CTOBCard>(mPictures);
            mGameCards[i]->Init();
        }
        mStartCards[i] = CUIUtil::FindChild(Owner(), Format("startcard{0}", i + 1));
    }
    mWaiting = CUIUtil::FindChild(Owner(), "waiting");
    mStartCardBg = CUIUtil::FindSpriteRenderer(Owner(), "cards");
    if (mStartCardBg) mDeckPos = mStartCardBg->Owner()->Position().XY();
    ShowDeck(false);
}

// Coming

float CTOBTable::Clear() {
    CUIUtil::Show(mWaiting, false);
    bool any = false;
    for (Ref<CTOBCard>& card : mGameCards) {
        if (!card) continue;
        card->SetSelect(false);
        card->ClearWin();
        // A hidden card needs no fade. If none is visible the answer is 0, and there is nothing to
        // wait for.
        if (!card->IsVisible()) continue;
        card->StartFadeOut(kTableFadeTime);
        any = true;
    }
    return any ? kTableFadeTime : 0;
}

float CTOBTable::Bring() {
    ForOthers([](CTOBCard& card, size_t) {
        card.Reset();
        card.ShowCard(false);
    });
    if (!mOnFast) return FlyFromDeck();
    bool any = false;
    ForOthers([&](CTOBCard& card, size_t) {
        card.StartFastOn(kFastTime);
        any = true;
    });
    if (any) mSounds.PlayEffect(SND_CARD_MOVE);
    return any ? kFastTime : 0;
}

// The last card goes first.
float CTOBTable::FlyFromDeck() {
    float delay = CARD_DEFAULT_DELAY_TIME;
    for (size_t i = mStartCards.size(); i-- > 0;) {
        Object* card = mStartCards[i].Get();
        if (!card || !mGameCards[i] || mGameCards[i]->GetSelect()) continue;
        KillTweens(card);
        card->SetPosition(mDeckPos);
        card->SetAngle(kDeckAngle);
        CUIUtil::Show(card, true);
        TweenPosition(card, mGameCards[i]->Owner()->Position().XY(), CARD_MOVE_TIME)
            .SetEase(Ease::OutQuint)
            .SetDelay(delay);
        TweenAngle(card, 0, CARD_MOVE_TIME).SetEase(Ease::OutQuint).SetDelay(delay);
        // This tween changes nothing and serves as a timer: the sound comes as the card sets off.
        TweenValue(this, 0, 1, delay, [](float) {}).OnDone(this, [this] {
            mSounds.PlayEffect(SND_CARD_MOVE);
        });
        delay += CARD_DELAY_TIME;
    }
    // Still equal only if no card set off, and then the deck stays hidden. Five cards leave at
    // 0.3, 0.45, 0.6, 0.75 and 0.9 s, so the answer is 1.05 + 0.8 = 1.85 s, one gap after the last
    // has landed at 1.7 s.
    if (delay == CARD_DEFAULT_DELAY_TIME) return 0;
    ShowDeck(true);
    return delay + CARD_MOVE_TIME;
}

void CTOBTable::Land() {
    ForOthers([](CTOBCard& card, size_t) { card.ShowCard(true); });
    for (Ref<Object>& card : mStartCards)
        CUIUtil::Show(card, false);
    if (mStartCardBg && mStartCardBg->Owner()->IsActive())
        TweenAlpha(mStartCardBg.Get(), 0, kDeckFade).SetEase(Ease::OutQuint);
}

void CTOBTable::ShowDeck(bool visible) {
    if (!mStartCardBg) return;
    KillTweens(mStartCardBg->Owner());
    // Land fades the deck to 0, so it has to be made opaque again for the next flight.
    mStartCardBg->SetAlpha(1);
    CUIUtil::Show(mStartCardBg, visible);
}

float CTOBTable::Flip(const PokerCards& cards) {
    // The cards are taken by place, so the entries for held places go unused.
    ForOthers([&](CTOBCard& card, size_t i) { card.StartFlip(cards[i], CARD_FLIP_TIME); });
    return CARD_FLIP_TIME;
}

// The choice

void CTOBTable::OnSelectCardOver(int cardIndex, bool over) {
    CTOBCard* card = mGameCards[size_t(cardIndex)].Get();
    if (card && !card->GetSelect()) card->StartMove(over, 0.1f);
}

void CTOBTable::OnSelectCard(int cardIndex) {
    if (CTOBCard* card = mGameCards[size_t(cardIndex)].Get()) card->SetSelect(!card->GetSelect());
}

int CTOBTable::GetHoldMask() const {
    int mask = 0;
    // Cards 0 and 3 held give 1 + 8 = 9.
    for (size_t i = 0; i < mGameCards.size(); i++)
        if (mGameCards[i] && mGameCards[i]->GetSelect()) mask |= 1 << i;
    return mask;
}

// A held card loses its mark and moves back but stays selected, so that the fade below and the
// next Bring still pass it over.
float CTOBTable::DropOthers() {
    constexpr float kTime = 0.1f;
    for (Ref<CTOBCard>& card : mGameCards) {
        if (!card || !card->GetSelect()) continue;
        card->ShowHeld(false);
        card->StartMove(false, kTime);
    }
    ForOthers([](CTOBCard& card, size_t) { card.StartFadeOut(kTime); });
    return kTime;
}

// The result of a hand

void CTOBTable::ShowWin(int mask) {
    // A mask of 19, binary 10011, marks the cards 0, 1 and 4.
    for (size_t i = 0; i < mGameCards.size(); i++)
        if (mGameCards[i]) mGameCards[i]->ShowWin(mask >> i & 1);
}

float CTOBTable::ClearWin() {
    for (Ref<CTOBCard>& card : mGameCards)
        if (card) card->ClearWin();
    // Held cards stay on the table; Clear fades them later.
    ForOthers([](CTOBCard& card, size_t) { card.StartFadeOut(kTableFadeTime); });
    return kTableFadeTime;
}
