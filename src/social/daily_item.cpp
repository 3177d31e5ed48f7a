/*
 * Draws one row for a free bonus of the day and sends a tap on to its mission. SetItemType chooses
 * the bonus, and Refresh redraws the row from its current state. Both the drawing and the tap take
 * their data from one table through LookOf.
 */
#include "social/daily_item.h"

#include "base/countdown_text.h"
#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_codes.h"
#include "gamedata/tivanne_manager.h"
#include "net/server_time_manager.h"
#include "shell/click_sound.h"

namespace {

std::string UntilMidnight() {
    int left = int(CServerTimeManager::GetInstance().GetRemainedTimeUntilTomorrow());
    // Below one second the waiting text stands in for a countdown.
    return left < 1 ? CStringId::ST_WAITING : CountdownText(left);
}

std::string UntilDrawing() {
    return LottoService::IsLottoDrawing() ? CStringId::ST_LOTTO_DRAW
                                          : CountdownText(int(LottoService::GetSecondsToDrawing()));
}

std::string UntilTimeBonus() {
    return ShortCountdownText(CTivanneManager::GetInstance().GetShopBonusRemainedTime());
}

// How a row looks while its bonus is there; otherwise the same name ends with "Dis".
struct Look {
    const char* image;
    std::string (*countdown)();
    int missionCode;
};
// LookOf uses the value of DailyBonus as the index here, without a check, so the order must be
// that of the enum and a new bonus needs its row.
const Look kLooks[] = {
    {"ImageWheel", UntilMidnight, AchievementCodes::MS_EVENT_WHEEL},
    {"ImageLotto", UntilDrawing, AchievementCodes::MS_LOTTERY},
    {"ImageDice", UntilMidnight, AchievementCodes::MS_KABRINO},
    {"ImageTime", UntilTimeBonus, AchievementCodes::MS_TIMEBONUS},
};

const Look& LookOf(DailyBonus bonus) {
    return kLooks[size_t(bonus)];
}

}  // namespace

CDailyItem::CDailyItem(Object* row, const CPanel& panel, const std::function<void(int)>& go) : mRow(row) {
    Callback<> onTap(&panel, [this, go] {
        PlayClick();
        // mItemType is read at the tap, so the listeners added once still fit after a change of
        // type.
        go(LookOf(mItemType).missionCode);
    });
    for (const char* button : {"Row", "ButtonFree"})
        CUIUtil::AddButtonListener(row, button, onTap);
}

void CDailyItem::SetItemType(DailyBonus itemType) {
    mItemType = itemType;
    Refresh();
}

void CDailyItem::Refresh() {
    const Object* row = mRow.Get();
    const Look& shown = LookOf(mItemType);
    bool isFree = IsBonusFree(mItemType);
    for (const Look& look : kLooks) {
        // Comparing addresses finds the shown look; the pictures of the others are hidden, which
        // matters when the row changes its type.
        CUIUtil::Show(row, look.image, &look == &shown && isFree);
        CUIUtil::Show(row, std::string(look.image) + "Dis", &look == &shown && !isFree);
    }
    CUIUtil::Show(row, "ButtonFree", isFree);
    CUIUtil::SetText(row, "TextTime", isFree || !IsBonusKnown(mItemType) ? "" : shown.countdown());
}
