/*
 * Ties one row of the short list to an achievement. The constructor wires the claim button and the
 * tooltip once; SetInfo then rewrites texts, gauge and icons whenever the row gets another
 * achievement or new progress. The button reads the code at the time of the click, so it claims
 * whatever the row shows then.
 */
#include "social/ach_mini_item.h"

#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "social/achievement_texts.h"

CAchMiniItem::CAchMiniItem(Object* row, const CPanel& panel, const OnClaim& claim) : mRow(row) {
    CUIUtil::Show(row, "ImageTooltip", false);
    Ref<Object> button = CUIUtil::FindChild(row, "ImageCalim/ButtonCollect");
    // The listeners capture this, so an item must not move in memory. The popup holds each by
    // unique_ptr, and its growing vector moves only the pointers.
    CUIUtil::AddButtonListener(button.Get(), {&panel, [this, claim, button] { claim(mCode, button.Get()); }});
    if (row)
        row->Add<CButtonOverHandler>()->SetCallback(
            {&panel, [this](bool over) { CUIUtil::Show(mRow.Get(), "ImageTooltip", over); }});
}

void CAchMiniItem::SetInfo(const CUserAchievement& info) {
    mCode = info.code;
    const Object* row = mRow.Get();
    bool canClaim = info.CanClaim(), paysCoins = info.GetRewardCode() == AchievementCodes::REWARD_COIN;
    if (const CAchievementInfo* achievement = CAchievementManager::GetInstance().FindAchievement(mCode)) {
        CUIUtil::SetText(row, "TextTitle", achievement->name);
        CUIUtil::SetText(row, "ImageTooltip/Text", AchievementTexts::Describe(info, achievement->descMini));
    }
    CUIUtil::SetText(row, "ImageGage/Text", canClaim ? "" : AchievementTexts::Progress(info, true));
    CUIUtil::SetText(row, "TextMedal", AchievementTexts::Reward(info));
    if (Image* gauge = CUIUtil::FindImage(row, "ImageGage/ImageBar"))
        gauge->SetFillAmount(info.isDone ? 1 : info.GetPercent2());
    // Before the last level one of the two icons shows, by the kind of reward; after it neither
    // does.
    CUIUtil::Show(row, "ImageCoin", !info.isDone && paysCoins);
    CUIUtil::Show(row, "ImageMedal", !info.isDone && !paysCoins);
    // The collect button is a child of this object, so hiding it also takes the button away.
    CUIUtil::Show(row, "ImageCalim", canClaim);
}
