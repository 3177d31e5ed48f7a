/*
 * Adds up what waits for the player and puts the sums on two badges of the top bar. Refresh pulls
 * the numbers from the game data managers on each call, so nothing is cached here except whether
 * the bonus report was made. Init has to find the badge objects first.
 */
#include "shell/top_badges.h"

#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/user_data.h"
#include "shell/game_manager.h"

int CountDailyBonuses() {
    const CAchievementManager& missions = CAchievementManager::GetInstance();
    const CTivanneManager& tivanne = CTivanneManager::GetInstance();
    // Finishing the day's missions counts as one item more, while its reward is enabled. The flags
    // add as 0 or 1: two claimable missions, allDone and the wheel give 4.
    bool allDone = missions.IsMissionCompletedRewardEnabled() &&
                   missions.GetCompletedMissionCount() >= missions.GetUserDailyMissionCount();
    return missions.GetClaimableMissionCount() + allDone + CDailyCheckinManager::GetInstance().IsWheelOn() +
           (tivanne.IsLottoReady() && tivanne.CheckDailyLotto()) +
           (tivanne.IsBoardGameDataReady() && tivanne.CheckFreeBoardGameOn()) +
           (tivanne.IsShopBonusReady() && tivanne.GetShopBonusRemainedTime() < 1);
}

int CountStarterMail() {
    const CUserData& user = CUserData::GetInstance();
    return user.starter != 0 && user.starterMailOn;
}

void TopBadges::Init(Object* elements) {
    mGift = {CUIUtil::FindChild(elements, "ImageMailNoti"),
             CUIUtil::FindText(elements, "ImageMailNoti/Text")};
    mAchievement = {CUIUtil::FindChild(elements, "ImageAchNoti"),
                    CUIUtil::FindText(elements, "ImageAchNoti/Text")};
    mGift.Show(0);
    mAchievement.Show(0);
}

void TopBadges::Refresh() {
    int count = CountDailyBonuses() + CountStarterMail();
    // Mails are left out of the reported count. Done is set before the call, so a nested Refresh
    // can't report twice.
    if (mReport == Report::Next) {
        mReport = Report::Done;
        if (CGameManager* scene = CGameManager::GetInstance()) scene->OnDailyBonusInfoReady(count > 0);
    }
    mGift.Show(count + CMailManager::GetInstance().GetMailCount());
    mAchievement.Show(CAchievementManager::GetInstance().FindCompletedAchievementCount());
}
