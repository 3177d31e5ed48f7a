#pragma once

#include <array>

#include "cards/tob_api.h"
#include "cards/tob_card.h"

class CTitleSounds;

// The five cards of the video poker and the deck that they come from. Every motion answers how many seconds
// it takes.
class CTOBTable : public Component {
  public:
    explicit CTOBTable(CTitleSounds& sounds) : mSounds(sounds) {}
    void Init(const CAssetInfo& asset);
    const CardPictures& GetPictures() const { return mPictures; }

    void SetFast(bool on) { mOnFast = on; }  // the cards come without the deck
    float Clear();                           // for a new deal
    float Bring();                           // all cards that are not held, face down
    void Land();
    float Flip(const PokerCards& cards);  // those that are not held

    void OnSelectCardOver(int cardIndex, bool over);
    void OnSelectCard(int cardIndex);
    int GetHoldMask() const;  // bit i: card i
    float DropOthers();       // the choice is made

    void ShowWin(int mask);
    float ClearWin();

  private:
    float FlyFromDeck();
    void ShowDeck(bool visible);
    template <class F>
    void ForOthers(F act) {  // (card, its place) for each that is not held
        for (size_t i = 0; i < mGameCards.size(); i++)
            if (mGameCards[i] && !mGameCards[i]->GetSelect()) act(*mGameCards[i], i);
    }

    CTitleSounds& mSounds;
    CardPictures mPictures;
    std::array<Ref<CTOBCard>, 5> mGameCards;
    std::array<Ref<Object>, 5> mStartCards;  // those in flight
    Ref<Image> mStartCardBg;                 // the deck
    Ref<Object> mWaiting;                    // backs that fill the places until the first deal
    Vec2 mDeckPos;
    bool mOnFast = false;
};
