/*
 * Fills one achievement row and passes on taps on its claim button. SetInfo may be called again
 * for the same row: it replaces the code that the button reports and rewrites the texts, gauge and
 * icons.
 */
#include "social/quest_item.h"

#include "base/format.h"
#include "base/log.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "social/achievement_texts.h"
#include "social/goal_icon.h"

CQuestItem::CQuestItem(Object* row, const CPanel& panel, const OnClaim& claim) : mRow(row) {
    Ref<Object> button = CUIUtil::FindChild(row, "ButtonClaim");
    // mCode is read at the tap, not now, so the claim is for the achievement set last. The
    // listener holds this, so the item must stay at its address while the button can be tapped.
    CUIUtil::AddButtonListener(button.Get(), {&panel, [this, claim, button] { claim(mCode, button.Get()); }});
}

void CQuestItem::SetInfo(const CUserAchievement& info) {
    mCode = info.code;
    const CAchievementInfo* achievement = CAchievementManager::GetInstance().FindAchievement(mCode);
    // An unknown code is logged and the row keeps what it showed before, though mCode has already
    // changed.
    if (!achievement) return LogWarn(Format("achievement {0} not found", mCode));

    const Object* row = mRow.Get();
    ShowGoalIcon(row, mCode);
    CUIUtil::SetText(row, "TextTitle", achievement->name);
    CUIUtil::SetText(row, "TextDesc", info.isDone ? "" : AchievementTexts::Describe(info, achievement->desc));
    CUIUtil::SetText(row, "ImageGage/Text", AchievementTexts::Progress(info, false));
    CUIUtil::SetText(row, "TextMedal", AchievementTexts::Reward(info));
    // A level waiting to be claimed shows the full bar just like a finished achievement, but only
    // the first enables the button.
    bool isFull = info.isDone || info.CanClaim(),
         paysCoins = info.GetRewardCode() == AchievementCodes::REWARD_COIN;
    CUIUtil::Show(row, "ImageGage/ImageBar2", isFull);
    if (Image* gauge = CUIUtil::FindImage(row, "ImageGage/ImageBar1"))
        gauge->SetFillAmount(info.GetPercent2());
    CUIUtil::Show(row, "ImageCoin", !info.isDone && paysCoins);
    CUIUtil::Show(row, "ImageMedal", !info.isDone && !paysCoins);
    CUIUtil::EnableButton(row, "ButtonClaim", info.CanClaim());
}
