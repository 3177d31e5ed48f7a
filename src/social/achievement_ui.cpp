/*
 * Runs the achievement popup with its quest and ranking pages. Select hides the chosen page and
 * sets mNeedUpdate; OnUpdate then waits until the data of that page is ready, shows it and fills
 * it once. The ranking is asked for only when its page is chosen, and again if it stays away.
 * Claims and the medal's flight come from the base class, which calls back into RefreshRows.
 */
#include "social/achievement_ui.h"

#include <algorithm>

#include "foundation/sound_manager.h"
#include "gamedata/achievement_manager.h"
#include "shell/click_sound.h"
#include "slot/game_common_info.h"

namespace {

constexpr size_t kMostRankers = 100;

}  // namespace

CAchievementUI::CAchievementUI()
    : AchievementClaims({.popupMask = POPUPMASK_ACHIEVEMENT, .popIn = true}, CSoundManager::MEDAL_SND,
                        "Quest/ImageMedal/Text"),
      mTabs(this, [this](int page) { Select(page); }) {}

void CAchievementUI::OnWake() {
    AchievementClaims::OnWake();
    mGuestIcons = LoadGuestIcons(GetAsset(), "ach1", "gic");
    Object* quest = CUIUtil::FindChild(Owner(), "Quest");
    Object* ranking = CUIUtil::FindChild(Owner(), "Ranking");
    mTabs.Add(CUIUtil::FindToggle(Owner(), "ToggleQuest"), quest);
    mTabs.Add(CUIUtil::FindToggle(Owner(), "ToggleRanking"), ranking);
    mQuestItems.Init(CUIUtil::FindChild(quest, "QuestScroll/Viewport/Content"),
                     GetAsset()->LoadTemplate("ImageQuestItem"));
    mRankingItems.Init(CUIUtil::FindChild(ranking, "Scroll View/Viewport/Content"),
                       GetAsset()->LoadTemplate("ImageRankingItem"));
    mMyRanking =
        std::make_unique<CRankingItem>(CUIUtil::FindChild(ranking, "ImageMyRanking"), *this, mGuestIcons);
    AddClickListener(Owner(), "ButtonClose", {this, [this] { Close(); }});
}

void CAchievementUI::Open() {
    // Sorted before Select, which may fill the rows at once.
    Achievements().SortAchievement();
    Achievements().SetUpdateCallbackPop({this, [this](bool success) {
                                             if (success) RefreshRows();
                                         }});
    Select(QUEST);
    Show();
}

void CAchievementUI::Close() {
    // Takes back what Open set, so that later updates do not go on rewriting the rows of a closed
    // popup.
    Achievements().SetUpdateCallbackPop({});
    AchievementClaims::Close();
}

void CAchievementUI::Select(int page) {
    mTabs.Select(page);
    // The page stays hidden until OnUpdate finds its data ready.
    mTabs.ShowPage(false);
    mNeedUpdate = true;
    if (page == RANKING) AskForRanking();
    // Tried at once, so a page whose data is already there opens without waiting for the next
    // frame.
    OnUpdate(0);
}

void CAchievementUI::AskForRanking() {
    // Nothing is sent when the ranking is there or on its way, so going back and forth between the
    // tabs causes no second request.
    if (!Achievements().IsRankingReady() && !Achievements().IsRankingWaiting())
        Achievements().LoadRanking({});
}

void CAchievementUI::OnUpdate(float seconds) {
    if (!mNeedUpdate) return;
    bool isQuest = mTabs.GetSelected() == QUEST;
    // While the page still lacks its data, mRepeat decides when to ask again; it is told whether
    // an answer is still awaited.
    if (!isQuest && mRepeat.IsOver(seconds, Achievements().IsRankingWaiting())) AskForRanking();
    // mNeedUpdate stays set on this way out, so the next update tries again.
    if (!(isQuest ? Achievements().IsReady() : Achievements().IsRankingReady())) return;
    mNeedUpdate = false;
    mTabs.ShowPage(true);
    isQuest ? FillQuests() : FillRanking();
}

// The rows keep their places under the player's finger, though the short list sorts the achievements anew.
void CAchievementUI::RefreshRows() {
    for (size_t i = 0; i < mQuestItems.Count(); ++i)
        if (const CUserAchievement* info = Achievements().FindUserAchievement(mQuestItems[i].GetCode()))
            mQuestItems[i].SetInfo(*info);
}

void CAchievementUI::FillQuests() {
    mQuestItems.Begin();
    for (const CUserAchievement& info : Achievements().GetUserAchievements())
        mQuestItems.Add(*this, [this](int code, const Object* button) { Claim(code, button); }).SetInfo(info);
    mQuestItems.End();
    // Written here, where the achievements are known to be ready, and not in Open, where they may
    // still be loading.
    ShowMedalCount();
}

// Only a new answer changes the rows.
void CAchievementUI::FillRanking() {
    // The number outlasts closing and changing tabs, so coming back to the same answer keeps the
    // rows as they are.
    if (mRankingUpdateCount == Achievements().GetRankingUpdateCount()) return;
    mRankingUpdateCount = Achievements().GetRankingUpdateCount();
    const std::vector<CAchievementRank>& rankers = Achievements().GetRankers();
    mRankingItems.Begin();
    // 250 rankers give 100 rows, 40 give 40.
    for (size_t i = 0; i < std::min(rankers.size(), kMostRankers); ++i)
        mRankingItems.Add(*this, mGuestIcons).SetInfo(rankers[i]);
    mRankingItems.End();
    // The player's own row stands apart from the list, so the limit above does not touch it.
    mMyRanking->SetMyRanking();
}
