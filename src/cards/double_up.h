#pragma once

#include <array>

#include "cards/card_pictures.h"
#include "cards/tob_gamble.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/text/text.h"

class CTOBGame;

// The video poker's double-up: the dealer shows a card, and the player picks one of three. A higher one
// doubles his win, a lower one takes it. The server gives the chances; the cards are drawn here.
class CTOBDoubleUpPop : public Component {
  public:
    // The callback learns whether there is something to claim.
    void OpenDoubleUp(CTOBGame& game, const CTOBGambleStartInfo& info, Callback<bool> callback);

  protected:
    void OnWake() override;

  private:
    struct CDoubleUpBtn {
        Ref<Object> target, glow, x2;
        Ref<Image> card;  // its face
        Ref<CanvasGroup> alpha;
    };

    void MakeGameResult();
    Routine Play();
    Routine Lose();
    Routine Win();
    Routine DealAgain();
    void StartTurn();
    void OnSelectCard(int index);
    void ShowChoice(bool visible);
    void FlipCard(Object* card, Image* face, int cardNumber);
    void CountTo(int64_t coins);
    void FadeCards(float alpha);
    void OnClickCollect();
    void End();

    Ref<CTOBGame> mGameInstance;
    Callback<bool> mCallback;
    CTOBGambleStartInfo mGambleInfo;
    DoubleUpResult mResult;

    Ref<Object> mDealer, mPick, mSorry, mCollectBtn, mDoubleUpBtn;
    Ref<Image> mDealerCard;
    Ref<CanvasGroup> mDealerAlpha;
    Ref<Text> mDoubleUpCoin;
    std::array<CDoubleUpBtn, 3> mCards;

    int mUserCardNumber = 0, mDealerCardNumber = 0;
    bool mUserWin = false;
    bool mPicking = false;
    size_t mSelectedCard = 0;
};
