/*
 * Gathers what waits for the player from several managers and shows it as two counts. Refresh adds
 * up the free daily bonuses, mission rewards and starter mail, and puts the mails on top for the
 * gift badge. Once ReportBonuses has asked for it, Refresh also tells the main scene whether
 * anything but mails waits, as soon as the data is complete or the patience is used up.
 */
#include "shell/top/top_badges.h"

#include <algorithm>

#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/server_time_manager.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"

bool IsBonusKnown(DailyBonus bonus) {
    const CTivanneManager& tivanne = CTivanneManager::GetInstance();
    const CServerTimeManager& time = CServerTimeManager::GetInstance();
    switch (bonus) {
        case DailyBonus::Wheel:
            return CDailyCheckinManager::GetInstance().IsWheelTestReady();
        case DailyBonus::Lottery:  // It isn't loaded during the draw.
            return tivanne.GetLottoInfo() || (time.IsValid() && time.CheckLottoDrawingTime());
        case DailyBonus::Dice:
            return tivanne.IsBoardGameDataReady();
        case DailyBonus::Time:
            return tivanne.IsShopBonusReady();
    }
    return false;
}

bool IsBonusFree(DailyBonus bonus) {
    // A bonus whose data is still missing counts as not free, so the sum may grow while the data
    // comes in.
    if (!IsBonusKnown(bonus)) return false;
    const CTivanneManager& tivanne = CTivanneManager::GetInstance();
    switch (bonus) {
        case DailyBonus::Wheel:
            return CDailyCheckinManager::GetInstance().IsWheelOn();
        case DailyBonus::Lottery:
            return tivanne.CheckDailyLotto();
        case DailyBonus::Dice:
            return tivanne.CheckFreeBoardGameOn();
        case DailyBonus::Time:
            return tivanne.GetShopBonusRemainedTime() < 1;
    }
    return false;
}

int CountFreeBonuses() {
    return int(std::ranges::count_if(kDailyBonuses, IsBonusFree));
}

int CountMissionRewards() {
    const CAchievementManager& missions = CAchievementManager::GetInstance();
    bool allDone = missions.IsMissionCompletedRewardEnabled() &&
                   missions.GetCompletedMissionCount() >= missions.GetUserDailyMissionCount();
    // The flag adds 0 or 1: two claimable missions and an open reward for completing all make 3.
    return missions.GetClaimableMissionCount() + allDone;
}

int CountStarterMail() {
    const CUserData& user = CUserData::GetInstance();
    // The condition turns into a count of 0 or 1.
    return user.starter != 0 && user.starterMailOn;
}

void TopBadges::Init(Object* elements) {
    mGift = {CUIUtil::FindChild(elements, "ImageMailNoti"),
             CUIUtil::FindText(elements, "ImageMailNoti/Text")};
    mAchievement = {CUIUtil::FindChild(elements, "ImageAchNoti"),
                    CUIUtil::FindText(elements, "ImageAchNoti/Text")};
    // A new CountBadge holds -1, so this 0 is a change and hides the badge, whatever the layout
    // shows.
    mGift.Show(0);
    mAchievement.Show(0);
}

void TopBadges::Refresh() {
    const int bonuses = CountDailyBonuses() + CountStarterMail();
    // The report leaves the mails out, so they are added after it.
    if (mReport == Report::Next) ReportOnce(bonuses > 0);
    mGift.Show(bonuses + CMailManager::GetInstance().GetMailCount());
    mAchievement.Show(CAchievementManager::GetInstance().FindCompletedAchievementCount());
}

// What is late must neither keep the day's list from opening nor turn up in it as used.
void TopBadges::ReportOnce(bool isAnythingThere) {
    const bool isComplete =
        CAchievementManager::GetInstance().IsReady() && std::ranges::all_of(kDailyBonuses, IsBonusKnown);
    // A complete count passes at once. With a patience of 3, three incomplete counts are let go
    // by, and the fourth reports with what is known.
    if (!isComplete && --mPatience >= 0) return;
    // Set before the scene is called, so a Refresh from in there can't report again. ReportBonuses
    // starts from No alone, so Done is final.
    mReport = Report::Done;
    if (CGameManager* scene = CGameManager::GetInstance()) scene->OnDailyBonusInfoReady(isAnythingThere);
}
