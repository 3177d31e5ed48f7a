/*
 * Shows the free bonuses and the day's missions on two tabs, and claims mission rewards. Select
 * fills both pages in a fresh order; after that Refresh runs about once a second and updates the
 * two badges and the rows of the page in view without sorting them. A claim goes through
 * GetMissionReward to the achievement manager, and its answer hands over the coins and refreshes
 * at once. The manager's callback is set in OnWake and has to be cleared in OnDestroy.
 */
#include "social/mission_ui.h"

#include <algorithm>

#include "base/format.h"
#include "base/string_id.h"
#include "gamedata/achievement_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/take_coins.h"
#include "slot/game_common_info.h"

namespace {

constexpr int kAllMissions = CAchievementManager::MISSION_ALL;
constexpr float kMissionCoinScale = 0.8f;

CAchievementManager& Missions() {
    return CAchievementManager::GetInstance();
}

}  // namespace

CMissionUI::CMissionUI()
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_TASK, .popIn = true}),
      mRequest(UI_CODE_MISSION, CStringId::ST_TASK),
      mTabs(
          this, [this](int mode) { Select(mode); }, PanelTabs::Sound::None) {}

void CMissionUI::OnWake() {
    Object* daily = CUIUtil::FindChild(Owner(), "Daily");
    Object* task = CUIUtil::FindChild(Owner(), "Task");
    mDailyItems.Init(CUIUtil::FindChild(daily, "Viewport/Content"), GetAsset()->LoadTemplate("DailyItem"));
    mTaskItems.Init(CUIUtil::FindChild(task, "Viewport/Content"), GetAsset()->LoadTemplate("TaskItem"));

    Object* menu = CUIUtil::FindChild(Owner(), "TabMenu");
    // Added in the order of DB_MODE: the bonuses are tab 0, the missions tab 1.
    mTabs.Add(CUIUtil::FindToggle(menu, "ToggleDaily"), daily);
    mTabs.Add(CUIUtil::FindToggle(menu, "ToggleMission"), task);
    mNewBonus = {CUIUtil::FindChild(menu, "ImageCountDaily"),
                 CUIUtil::FindText(menu, "ImageCountDaily/Text")};
    mNewTask = {CUIUtil::FindChild(menu, "ImageCountMis"), CUIUtil::FindText(menu, "ImageCountMis/Text")};

    Ref<Object> all = CUIUtil::FindChild(task, "All/Button");
    CUIUtil::AddButtonListener(all.Get(), {this, [this, all] {
                                               PlayClick();
                                               GetMissionReward(kAllMissions, all.Get());
                                           }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { Close(); }});
    // A change in the missions sorts them again, which the refresh each second does not do.
    Missions().SetMissionChangedCallback({this, [this](bool) { FillTasks(); }});
}

void CMissionUI::Open(bool openTask) {
    Select(openTask ? DBM_TASK : DBM_BONUS);
    Show();
}

void CMissionUI::Select(int mode) {
    mTabs.Select(mode);
    FillBonuses();
    FillTasks();
    Refresh();
}

void CMissionUI::OnUpdate(float seconds) {
    mUpdateCountTime += seconds;
    // Refresh sets the time back to 0, so one caused by a tab or a claim also starts a new second.
    if (mUpdateCountTime >= 1) Refresh();
}

void CMissionUI::Refresh() {
    mUpdateCountTime = 0;
    // Both badges are counted whichever page is in view, since they sit on the tabs and tell of
    // the hidden page too.
    mNewBonus.Show(CountFreeBonuses());
    mNewTask.Show(CountMissionRewards());
    if (mTabs.GetSelected() == DBM_TASK) return RefreshTasks();
    for (size_t i = 0; i < mDailyItems.Count(); ++i)
        mDailyItems[i].Refresh();
}

// Those that are there, or may be, come first. Once shown, rows change in their places, since a finger may be
// on its way.
void CMissionUI::FillBonuses() {
    mDailyItems.Begin();
    // Two passes over the same table: first the bonuses that are free or not yet known, then those
    // known not to be free. If the table holds a spent one, an unknown one and a free one, the
    // rows come out as unknown, free, spent. Within a pass the table's order is kept.
    for (bool isGone : {false, true})
        for (DailyBonus bonus : kDailyBonuses)
            if ((IsBonusKnown(bonus) && !IsBonusFree(bonus)) == isGone)
                mDailyItems.Add(*this, [this](int code) { MissionGo(code); }).SetItemType(bonus);
    mDailyItems.End();
}

void CMissionUI::FillTasks() {
    // Sorting is done here and not in RefreshTasks, so that the refresh each second cannot move a
    // row.
    Missions().SortUserDailyMissionList();
    RefreshTasks();
}

void CMissionUI::RefreshTasks() {
    mTaskItems.Begin();
    for (const CUserDailyMission& mission : Missions().GetUserDailyMissions())
        mTaskItems
            .Add(
                *this, [this](int code, const Object* button) { GetMissionReward(code, button); },
                [this](int code, const Object*) { MissionGo(code); })
            .SetMissionInfo(mission);
    mTaskItems.End();
    ShowCompletion();
}

void CMissionUI::ShowCompletion() {
    const Object* all = CUIUtil::FindChild(Owner(), "Task/All");
    int done = Missions().GetCompletedMissionCount(), total = Missions().GetUserDailyMissionCount();
    // A total of 0 counts as not known yet: the button, the done mark and the count all stay
    // hidden or empty.
    bool isKnown = total > 0, canClaim = isKnown && Missions().IsMissionCompletedRewardEnabled();
    // With 3 of 5 done and the reward still to be had, the button shows but is disabled, the text
    // is "3/5" and the gauge stands at 0.6. With 5 of 5 the button works. Once the reward is no
    // longer to be had, the done mark replaces the button and the text is "COMPLETED".
    bool isOver = isKnown && !canClaim && done >= total;
    CUIUtil::Show(all, "Button", canClaim);
    // With no missions 0 >= 0 would enable the button, but canClaim has already hidden it.
    CUIUtil::EnableButton(all, "Button", done >= total);
    CUIUtil::Show(all, "ImageDone", isKnown && !canClaim);
    CUIUtil::Show(all, "ImageGage/ImageGageBar2", isOver);
    CUIUtil::SetText(all, "TextCount", isOver ? "COMPLETED" : isKnown ? Format("{0}/{1}", done, total) : "");
    // The casts matter: whole numbers would give 0 until the last mission is done. A total of 0
    // must not reach the division.
    if (Image* gauge = CUIUtil::FindImage(all, "ImageGage/ImageGageBar1"))
        gauge->SetFillAmount(total > 0 ? float(done) / float(total) : 0);
}

// The popup comes back when the feature's panel closes.
void CMissionUI::MissionGo(int missionCode) {
    CGameManager::GetInstance()->OnMissionGo(missionCode);
    Delete();
    CUIManager::GetInstance().SetNeedMissionOpen(true);
}

void CMissionUI::GetMissionReward(int missionCode, const Object* button) {
    // A second tap while the manager waits is dropped before Begin, so each spinner opened here
    // belongs to a request that was really sent.
    if (Missions().IsWatingGetMR()) return;
    mRequest.Begin();
    // The answer comes later, so the button is kept in a Ref and not as a bare pointer.
    Missions().GetMissionReward(
        missionCode, {this, [this, from = Ref<const Object>(button)](bool success, int code, Reward reward) {
                          // End closes the spinner first and tells a failure itself, so only
                          // success is left to handle.
                          mRequest.End(success);
                          if (success) OnGetMissionRewardResult(code, std::move(reward), from.Get());
                      }});
}

void CMissionUI::OnGetMissionRewardResult(int missionCode, Reward reward, const Object* button) {
    TakeCoins(std::move(reward), button, kMissionCoinScale);
    CLogManager::GetInstance().SetLog(missionCode == kAllMissions ? CLogManager::SC_GET_MISSION_RW2
                                                                  : CLogManager::SC_GET_MISSION_RW);
    // Brings badges and buttons up to date now, not with the next full second.
    Refresh();
}

void CMissionUI::OnDestroy() {
    PanelWith::OnDestroy();
    // The manager is a singleton that outlives the panel, and the callback holds this, so it is
    // taken back here.
    Missions().SetMissionChangedCallback({});
    if (CGameManager* scene = CGameManager::GetInstance()) scene->OnDailyMissionPopupClosed();
}
