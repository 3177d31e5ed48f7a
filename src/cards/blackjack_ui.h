#pragma once

#include "cards/blackjack_game.h"
#include "cards/card_clip.h"
#include "cards/score_control.h"
#include "engine/ui/button.h"
#include "net/request_result.h"

class CBlackJack;
class CTitleSounds;

// The blackjack table's buttons and read-outs: a bar for each phase of play, the hands' badges, the arrows at
// the hand whose turn it is, and the question about the insurance. The table says what is on and what shows.
class CBlackJackUI : public Component {
  public:
    using HAND = CBlackJackGame::HAND;
    enum BUTTON {
        CLEAR,
        DEAL,
        SPLIT,
        DOUBLEDOWN,
        HIT,
        STAND,
        CLEARREGAME,
        REBET,
        DOUBLEBET,
        DEALREGAME,
        BUTTON_COUNT
    };
    enum UI_MODE { FIRST_BET, PLAY, NEXT_BET };

    CBlackJackUI(CBlackJack& table, CTitleSounds& sounds) : mMainWindow(table), mSounds(sounds) {}
    void Init(Object* uiRoot);

    void SetMode(UI_MODE mode);  // its buttons show, all off
    void Hide();
    void Enable(BUTTON button, bool isEnabled);

    CScoreControl& Score(HAND hand) { return mScores[hand]; }
    void ResetScores();   // hidden, at their places
    void SwitchScores();  // the second hand is played now
    // At the left end of the hand's cards; the other arrow hides.
    void ShowArrow(HAND hand, int cardCount);
    void HideArrows();

    void OpenInsurance(int64_t credit, const PictureRef& card1, const PictureRef& card2,
                       OnRequestResult1 callback);

  private:
    void OnClick(int button);
    void OnAnswer(bool yes);

    CBlackJack& mMainWindow;
    CTitleSounds& mSounds;
    Ref<Button> mButtons[BUTTON_COUNT];
    CScoreControl mScores[3];
    Ref<Object> mPlayerArrow, mDealerArrow, mInsurance;
    OnRequestResult1 mInsuranceCallback;
};
