/*
 * Fills four rows beside the game with the achievements that GetBestUserAchievement picks. Opening
 * asks for a choice at the next update; later ones follow when more than seven seconds have
 * passed. Rows are rewritten when the choice changes, when the achievements report an update while
 * the list is open, and after a claim.
 */
#include "social/achi_mini_popup.h"

#include <algorithm>

#include "base/format.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"

namespace {

constexpr int kRows = 4;
constexpr float kUpdateTime = 7;
constexpr Vec2 kCorner{96, 409};  // from the screen's upper right corner

}  // namespace

CAchiMiniPopup::CAchiMiniPopup() : AchievementClaims({}, CSoundManager::MEDAL_SND2, "ImageMedalBg/Text") {}

void CAchiMiniPopup::OnWake() {
    AchievementClaims::OnWake();
    // The rows are named from 1: ImageItem1 to ImageItem4.
    for (int i = 1; i <= kRows; ++i)
        mItems.push_back(
            std::make_unique<CAchMiniItem>(CUIUtil::FindChild(Owner(), Format("ImageItem{0}", i)), *this,
                                           [this](int code, const Object* button) { Claim(code, button); }));
    AddClickListener(Owner(), "ButtonShowMore",
                     {this, [] { CUIManager::GetInstance().OpenAchievementPopup(); }});
}

void CAchiMiniPopup::Open() {
    ShowMedalCount();
    Reposition();
    Show();
    Achievements().SetUpdateCallbackMini({this, [this](bool success) {
                                              if (success) RefreshRows();
                                          }});
    // Forgetting the last choice makes the next one count as new, so the rows are written again
    // even if the same achievements come back.
    mItemInfo.clear();
    mNeedUpdateQuest = true;
}

void CAchiMiniPopup::Close() {
    Achievements().SetUpdateCallbackMini({});
    AchievementClaims::Close();
}

void CAchiMiniPopup::Reposition() {
    if (CGameManager* scene = CGameManager::GetInstance())
        Owner()->SetPosition(Vec2{scene->GetFit().HalfWidth(), scene->GetFit().HalfHeight()} - kCorner);
}

void CAchiMiniPopup::OnUpdate(float /*seconds*/) {
    // The flag skips the wait but not the test for readiness, and it stays set until that holds,
    // so the first fill comes as soon as there is data.
    if (!Achievements().IsReady() || (!mNeedUpdateQuest && mUpdateTime.GetSecond() <= kUpdateTime)) return;
    mNeedUpdateQuest = false;
    mUpdateTime.Catch();
    ChooseRows();
}

void CAchiMiniPopup::ChooseRows() {
    std::vector<int> best = Achievements().GetBestUserAchievement();
    // Order counts here: the same codes in another order also rewrite the rows.
    if (best == mItemInfo) return;
    mItemInfo = std::move(best);
    RefreshRows();
}

void CAchiMiniPopup::RefreshRows() {
    // The choice may be shorter or longer than the rows; the smaller size keeps both indexes in
    // range.
    for (size_t i = 0; i < std::min(mItems.size(), mItemInfo.size()); ++i)
        if (const CUserAchievement* info = Achievements().FindUserAchievement(mItemInfo[i]))
            mItems[i]->SetInfo(*info);
}
