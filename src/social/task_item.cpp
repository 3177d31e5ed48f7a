/*
 * Shows one daily mission in its row and hands clicks on its two buttons to the callbacks of the
 * owner. The buttons are bound once, in the constructor, while SetMissionInfo may fill the same
 * row again with another mission. That works because the listeners read mCode when the click
 * comes, not when they are bound.
 */
#include "social/task_item.h"

#include "base/format.h"
#include "base/log.h"
#include "base/number_util.h"
#include "base/text.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "shell/click_sound.h"
#include "social/goal_icon.h"

CTaskItem::CTaskItem(Object* row, const CPanel& panel, const OnButton& claim, const OnButton& go)
    : mRow(row) {
    // The listener keeps copies of then and button, since both end with this call, but it holds
    // the item itself by pointer. The item must therefore not move or go while its buttons can be
    // clicked.
    auto bind = [&](const char* name, const OnButton& then) {
        Ref<Object> button = CUIUtil::FindChild(row, name);
        CUIUtil::AddButtonListener(button.Get(), {&panel, [this, then, button] {
                                                      PlayClick();
                                                      then(mCode, button.Get());
                                                  }});
    };
    bind("ButtonClaim", claim);
    bind("ButtonGo", go);
}

void CTaskItem::SetMissionInfo(const CUserDailyMission& mission) {
    mCode = mission.code;
    const CAchievementInfo* info = CAchievementManager::GetInstance().FindMissionInfoByCode(mCode);
    if (!info) return LogWarn(Format("mission {0} info not found.", mCode));

    const Object* row = mRow.Get();
    ShowGoalIcon(row, mCode);
    CUIUtil::SetText(row, "TextTitle", info->name);
    CUIUtil::SetText(row, "TextDesc", ReplaceAll(info->desc, "{0}", std::to_string(mission.GetGoalCount())));
    CUIUtil::SetText(row, "ImageCoin/Text", CNumberUtil::GetFormattedCredit(mission.GetRewardCount()));
    CUIUtil::SetText(row, "TextCount",
                     mission.isDone ? "COMPLETED..."
                                    : Format("{0}/{1}", mission.GetCurrentCount(), mission.GetGoalCount()));

    // A mission is open when it is neither done nor ready to claim. At 3 of 5 the row shows "3/5",
    // the go button and the gauge; once it can be claimed, ImageFull takes the gauge's place and
    // stays when it is done.
    bool canClaim = mission.CanClaim(), isOpen = !mission.isDone && !canClaim;
    CUIUtil::Show(row, "ButtonClaim", canClaim);
    CUIUtil::Show(row, "ButtonGo", isOpen);
    CUIUtil::Show(row, "ImageDone", mission.isDone);
    CUIUtil::Show(row, "ImageFull", !isOpen);
    CUIUtil::Show(row, "ImageGage", isOpen);
    if (Image* gauge = CUIUtil::FindImage(row, "ImageGage/Image"))
        gauge->SetFillAmount(mission.GetPercent2());
}
