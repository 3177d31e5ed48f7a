#pragma once

#include "cards/blackjack_rules.h"
#include "engine/text/text.h"

// The badge of one hand: its total, or one of the marks.
class CScoreControl {
  public:
    enum MARK { BLACKJACK, WIN, LOSE, BUST, MARK_COUNT };
    void Init(Object* target);

    // "7/17" while an ace may count both ways and the hand goes on.
    void ShowScore(const CBJScoreInfo& score, bool isFinal);
    void ShowMark(MARK mark);
    void Show(bool visible);

    void SetPosY(float y);
    void MoveTo(float y);

  private:
    void ShowPart(const Object* part);

    Ref<Object> mTarget, mScoreRoot;
    Ref<Text> mScore;
    Ref<Object> mMarks[MARK_COUNT];
};
