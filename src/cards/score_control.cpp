/*
 * Shows one part of a hand's badge at a time, the total or a mark. ShowScore and ShowMark both end
 * in ShowPart, which hides the other parts and brings up the badge itself, so a badge hidden
 * before comes back with them.
 */
#include "cards/score_control.h"

#include "base/format.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"

void CScoreControl::Init(Object* target) {
    // The order must follow MARK, whose values index mMarks.
    constexpr const char* kMarks[] = {"blackjack", "win", "lose", "bust"};
    mTarget = target;
    mScoreRoot = CUIUtil::FindChild(target, "score");
    mScore = CUIUtil::FindText(target, "score/text");
    for (int i = 0; i < MARK_COUNT; i++)
        mMarks[i] = CUIUtil::FindChild(target, kMarks[i]);
    Show(false);
}

void CScoreControl::ShowScore(const CBJScoreInfo& score, bool isFinal) {
    if (score.IsBurst()) return ShowMark(BUST);
    if (score.isBlackJack) return ShowMark(BLACKJACK);
    // The second total appears only while the hand goes on; a final hand shows Best() alone.
    bool both = score.score2 > 0 && !isFinal;
    if (mScore)
        mScore->SetText(both ? Format("{0}/{1}", score.score1, score.score2) : Format("{0}", score.Best()));
    ShowPart(mScoreRoot.Get());
}

void CScoreControl::ShowMark(MARK mark) {
    ShowPart(mMarks[mark].Get());
}

void CScoreControl::ShowPart(const Object* part) {
    // Comparing each part with the wanted one hides the previous part without having to remember
    // it.
    CUIUtil::Show(mScoreRoot, part == mScoreRoot.Get());
    for (Ref<Object>& mark : mMarks)
        CUIUtil::Show(mark, part == mark.Get());
    Show(true);
}

void CScoreControl::Show(bool visible) {
    CUIUtil::Show(mTarget, visible);
}

void CScoreControl::SetPosY(float y) {
    if (mTarget) mTarget->SetPosition(Vec2{0, y});
}

void CScoreControl::MoveTo(float y) {
    if (mTarget) TweenPosition(mTarget.Get(), {0, y}, 0.2f).SetEase(Ease::OutQuint);
}
