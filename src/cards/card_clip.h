#pragma once

#include "cards/card_pictures.h"
#include "engine/component.h"

class CTitleSounds;

// Where the cards of a hand lie: their height, the way from one to the next, their size, and how far
// each further card moves the first one to the left.
struct CardRow {
    float y, step, scale, shift;
};

// One card on the blackjack table. It knows no rules: it shows the face that it is told, where it is told.
// Every motion answers how many seconds it takes.
class CCardClip : public Component {
  public:
    static constexpr float kDealTime = 0.5f;
    CCardClip(const CardPictures& pictures, CTitleSounds& sounds) : mCardSprite(pictures), mSounds(sounds) {}

    void PrepareCard();                   // in the shoe, face down
    float MoveToRow(const CardRow& row);  // out of the shoe, to the row's middle
    float Positioning(const CardRow& row, float x);
    float MoveToSplit(const CardRow& row);  // as the first card of a new hand
    float MoveTo(float x);
    float MoveToFinalDeck();
    float FlipToFront(int cardNumber) { return Flip(cardNumber); }
    float FlipToBack();
    float SetRotateY(float angle);  // lifts a side, to look below

    bool IsVisible() const { return Owner()->IsActive(); }
    void SetVisible(bool visible) { Owner()->SetActive(visible); }

  private:
    float Place(const CardRow& row, float x, float seconds);
    void SetCardFrame(int cardNumber);
    float Flip(int cardNumber);

    const CardPictures& mCardSprite;
    CTitleSounds& mSounds;
};
