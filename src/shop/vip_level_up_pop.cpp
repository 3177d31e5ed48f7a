/*
 * Plays the medal's change for a new tier and brings up the list of its benefits after a delay.
 * Open fills the texts from the tier's table row while the info part is still hidden, and the
 * routine PlayInfo reveals it later. OnWake ties each info button to a tip that shows while the
 * pointer is over it. Both buttons at the end delete the popup, and one of them goes on to the
 * full list of benefits.
 */
#include "shop/vip_level_up_pop.h"

#include "foundation/ui_util.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"

namespace {

// Counted from Open, while the medal animation plays.
constexpr float kInfoDelay = 2.833f;
// The first tier that one can rise to, and the first that shows the lifetime mark.
constexpr int kFirstRise = 2, kFirstForLife = 6;

// From the silver tier on.
struct TierRow {
    const char *animation, *xp, *wheel, *page, *maxBet;
};
// The row is the tier less 2: silver, tier 2, takes row 0 and royal, tier 8, takes row 6. The
// maximum bet is blank from ruby, tier 6, on, the same tiers that show "ImageLifeTime".
constexpr TierRow kTierRows[] = {
    {"bronze-silver", "+ 5%", "+ 50%", "+ 100%", "300K"},
    {"silver-gold", "+ 7%", "+ 100%", "+ 200%", "1M"},
    {"gold-emerald", "+ 9%", "+ 150%", "+ 300%", "10M"},
    {"emerald-sapphire", "+ 11%", "+ 200%", "+ 400%", "20M"},
    {"sapphire-ruby", "+ 13%", "+ 250%", "+ 500%", ""},
    {"ruby-diamond", "+ 15%", "+ 300%", "+ 600%", ""},
    {"diamond-royal", "+ 17%", "+ 400%", "+ 900%", ""},
};

struct TipRow {
    const char *button, *tip;
};
constexpr TipRow kTips[] = {{"ButtonInfoxp", "ImageTipXp"},
                            {"ButtonInfoWheel", "ImageTipWheel"},
                            {"ButtonInfoPage", "ImageTipPage"},
                            {"ButtonInfoBet", "ImageTipBonus"}};

}  // namespace

void CVipLevelUpPop::OnWake() {
    mSpineAni = CUIUtil::FindChildSkeletonAnimation(Owner(), "Ani");
    mInfoAni = CUIUtil::FindChildAnimator(Owner(), "Info");
    const Object* info = CUIUtil::FindChild(Owner(), "Info");
    for (const TipRow& row : kTips) {
        // Show hands back the tip it has just hidden, and the hover callback keeps it.
        Object* tip = CUIUtil::Show(info, row.tip, false);
        Object* button = CUIUtil::FindChild(info, row.button);
        if (button)
            button->Add<CButtonOverHandler>()->SetCallback(
                {this, [tip = Ref<Object>(tip)](bool over) { CUIUtil::Show(tip, over); }});
    }
    CUIUtil::AddButtonListener(info, "ButtonClose", {this, [this] { OnClickClose(); }});
    CUIUtil::AddButtonListener(info, "ButtonSeeAll", {this, [this] { OnClickSeeAll(); }});
}

void CVipLevelUpPop::Open(int vipLevel) {
    Show();
    if (mInfoAni) mInfoAni->Play("hide");
    // A routine left from an earlier Open would bring the info up before this one's delay is over.
    StopRoutines();
    StartRoutine(PlayInfo());
    const int row = vipLevel - kFirstRise;
    // Bronze or a tier past the table has no row: the popup still opens and the info still comes,
    // but with no medal animation and no new texts.
    if (row < 0 || row >= int(std::size(kTierRows))) return;

    const TierRow& tier = kTierRows[row];
    if (mSpineAni) mSpineAni->Play(tier.animation, false);
    const Object* info = CUIUtil::FindChild(Owner(), "Info");
    CUIUtil::SetText(info, "TextXp", tier.xp);
    CUIUtil::SetText(info, "TextWheel", tier.wheel);
    CUIUtil::SetText(info, "TextPage", tier.page);
    CUIUtil::SetText(info, "TextMaxBet", tier.maxBet);
    CUIUtil::Show(info, "ImageLifeTime", vipLevel >= kFirstForLife);
}

Routine CVipLevelUpPop::PlayInfo() {
    co_await Seconds(kInfoDelay);
    if (mInfoAni) mInfoAni->Play("onani");
}

void CVipLevelUpPop::OnClickClose() {
    PlayClick();
    Delete();
}

void CVipLevelUpPop::OnClickSeeAll() {
    PlayClick();
    Delete();
    CUIManager::GetInstance().OpenVipBenefit();
}
