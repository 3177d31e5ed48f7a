#pragma once

#include "cards/card_pictures.h"
#include "engine/draw/image.h"

// The place of a card of the video poker among the pictures.
size_t FindCardPicture(int card);

// One of the five cards on the video poker's table: it turns, can be held, and shows whether it won.
class CTOBCard : public Component {
  public:
    explicit CTOBCard(const CardPictures& pictures) : mCards(pictures) {}
    void Init();

    void Reset();  // face down, at its place, not held
    void ShowCard(bool visible);
    bool IsVisible() const { return Owner()->IsActive(); }

    bool GetSelect() const { return mSelected; }
    void SetSelect(bool held);
    void StartMove(bool up, float time);

    void StartFlip(int card, float time);
    void StartFastOn(float time);  // comes from below, face down
    void StartFadeOut(float time);

    void ShowWin(bool won);
    void ClearWin();
    void ShowHeld(bool visible);

  private:
    void SetToBackImage();

    const CardPictures& mCards;
    Ref<Image> mRenderer;
    Ref<Object> mGlow, mHeld;
    Vec2 mBasePos;
    bool mSelected = false;
    bool mWon = false;
};
