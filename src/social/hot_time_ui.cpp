#include "social/hot_time_ui.h"

#include "base/number_util.h"
#include "engine/motion/skeleton.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "gamedata/hot_time_manager.h"
#include "shell/take_coins.h"
#include "slot/game_common_info.h"

namespace {

constexpr int64_t kWritesInFull = 1'000'000;  // Smaller amounts keep all their digits.

}  // namespace

CHotTimeUI::CHotTimeUI()
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_HOTTIME}), mRequest(UI_CODE_HOT_TIME) {}

void CHotTimeUI::OnWake() {
    mBonus = CUIUtil::FindChild(Owner(), "Bonus");
    CUIUtil::AddButtonListener(mBonus.Get(), "ButtonClaim", {this, [this] { OnClickClaim(); }});
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->AddClip(CSoundManager::SND_HOTTIMEREWARD, GetAsset()->LoadSoundClip("hotwin"));
}

void CHotTimeUI::Open(int /*gameCode*/, int64_t /*totalBet*/, int64_t credit, float bonusScale) {
    if (mRequest.IsWaiting()) return;
    // Its game may have ended, and claimed the bonus, while the popup was loading.
    if (!CHotTimeManager::GetInstance().IsBonusKept()) return Close();
    Show();
    mAutoClose.Start();
    const int scale = int(bonusScale);
    const int64_t bonus = credit * (scale - 1);
    CUIUtil::SetText(
        mBonus.Get(), "Text",
        bonus < kWritesInFull ? CNumberUtil::GetNumber2(bonus) : CNumberUtil::GetFormattedCredit3(bonus));
    if (Skeleton* ani = CUIUtil::FindChildSkeletonAnimation(mBonus.Get(), "ani")) {
        ani->Clear();
        ani->Play(scale == 3 ? "3x" : "2x", false);
    }
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(CSoundManager::SND_HOTTIMEREWARD);
}

// The same win may bring a new level, which comes first. Automatic play must not stand still until the hot
// time is over.
void CHotTimeUI::OnUpdate(float seconds) {
    const bool isFirst = !CUIManager::GetInstance().panels.levelUp.IsVisible();
    CUIUtil::Show(mBonus, isFirst);
    if (!isFirst) mAutoClose.Start();
    if (mAutoClose.IsDue(seconds)) OnClickClaim();
}

// Only the kept bonus is claimed, so none is claimed twice. What the server gives counts, not what is shown.
void CHotTimeUI::OnClickClaim() {
    CHotTimeManager& hotTimes = CHotTimeManager::GetInstance();
    if (mRequest.IsWaiting() || hotTimes.IsWatingReward()) return;
    mRequest.Begin();
    hotTimes.ClaimKeptBonus({this, [this](bool success, Reward reward) {
                                 mRequest.End(success);
                                 TakeCoinsFromCentre(std::move(reward));
                                 Close();
                             }});
}

void CHotTimeUI::OnDestroy() {
    PanelWith::OnDestroy();
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->RemoveClip(CSoundManager::SND_HOTTIMEREWARD);
}
