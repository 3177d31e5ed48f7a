/*
 * Shows the VIP card of the player or of a friend. Open keeps the card, switches the parts that
 * differ and hands over to ShowMyCard or ShowFriendCard, which both pick the tier's face through
 * ShowInfo. The own card adds the gauge and starts PlayVipDays, a routine that sets the days while
 * OnUpdate turns their rolls; Open and Close both stop it. The outfitter takes the place of the
 * "Top" part and reports back when it closes or the avatar changes. OpenPrevious builds the card
 * again from what the last Open kept.
 */
#include "shop/vip_ui.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "net/account_info.h"
#include "net/log_manager.h"
#include "net/new_vip_system.h"
#include "net/profile_loader.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"
#include "shop/vip_levels.h"
#include "slot/game_common_info.h"

namespace {

// From this tier on the card shows the lifetime mark instead of days, and the button for getting a
// plan is hidden.
constexpr int kLifeTimeLevel = 6;
constexpr int kSecondsOfDay = 86'400;
constexpr float kDaysDelay = 0.5f, kAddDaysTime = 0.8f, kAddDaysFade = 0.3f;

constexpr const char *kOwnParts[] = {"ImageBg", "ImageBg2", "Bottom", "Middle"},
                     *kFriendParts[] = {"ImageBgFriend"};
// The plan's days and the lifetime mark lie beside them, and stay when the gauge goes.
constexpr const char* kGaugeParts[] = {"Caption", "Track", "ImageBar", "TextExp", "Button"};

// Rounds up, so a day that has begun counts in full: 1 second left gives 1 day, 86,401 seconds
// give 2, and 0 seconds or no card give 0.
int GetPlanDays() {
    const CLoadVipResult* card = CNewVipSystem::GetInstance().GetPlayerVipInfo();
    return card ? (int(card->GetRemainedTime()) + kSecondsOfDay - 1) / kSecondsOfDay : 0;
}

}  // namespace

CVIPUI::CVIPUI() : VipPanel(PanelStyle{.popupMask = POPUPMASK_VIP, .popIn = true}) {}

void CVIPUI::OnWake() {
    // Built in order of tier, so tier n is found at index n - 1.
    for (int level = 1; level <= kVipLevels; ++level)
        mInfoItems.emplace_back(Owner(), level);
    if (Object* avatar = CUIUtil::FindChild(Owner(), "Top/avatar")) mAvatar = avatar->Add<CVipAvatar>(true);
    if (Object* outfitter = CUIUtil::FindChild(Owner(), "ImageBgAvatar"))
        mAvatarControl = outfitter->Add<CVipAvatarControl>(this);

    const Object* gauge = CUIUtil::FindChild(Owner(), "Bottom/ImageGage");
    mGage = CUIUtil::FindImage(gauge, "ImageBar");
    mVipExp = CUIUtil::FindText(gauge, "TextExp");
    mAddDays = CUIUtil::FindText(gauge, "TextAddDays");
    mVipDays.Init(gauge);
    CUIUtil::Show(Owner(), "Bottom/ImageTooltip", false);
    if (Object* button = CUIUtil::FindChild(gauge, "Button"))
        button->Add<CButtonOverHandler>()->SetCallback(
            {this, [this](bool over) { CUIUtil::Show(Owner(), "Bottom/ImageTooltip", over); }});

    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    CUIUtil::AddButtonListener(Owner(), "Middle/ButtonBenefit", {this, [this] { OnClickSeeAll(); }});
    CUIUtil::AddButtonListener(Owner(), "Middle/ButtonGetVip", {this, [this] { OnClickGetVip(); }});
    CUIUtil::AddButtonListener(Owner(), "Top/ButtonOutfitter", {this, [this] { OnClickOutfitter(); }});
}

void CVIPUI::Open(bool myInfo, const CLoadVipResult& card) {
    mMyInfo = myInfo;
    // Kept as a copy, for the friend's card and for OpenPrevious, which passes a copy of its own
    // so that this never assigns mCard to itself.
    mCard = card;
    // A routine still running for the last card would go on setting days on this one.
    StopRoutines();
    if (mAvatarControl) mAvatarControl->Close();
    for (const char* part : kOwnParts)
        CUIUtil::Show(Owner(), part, myInfo);
    for (const char* part : kFriendParts)
        CUIUtil::Show(Owner(), part, !myInfo);
    // OnClickOutfitter hides this part, so a card that is opened again has to bring it back.
    CUIUtil::Show(Owner(), "Top", true);
    CUIUtil::Show(Owner(), "Top/ButtonOutfitter", myInfo);
    Show();
    DressAvatar();
    myInfo ? ShowMyCard() : ShowFriendCard();
}

void CVIPUI::ShowMyCard() {
    const CUserData& user = CUserData::GetInstance();
    const int vipLevel = user.GetVipLevel();
    CUIUtil::Show(Owner(), "Middle/ButtonGetVip", vipLevel < kLifeTimeLevel);
    // The rolls start hidden and at 0; PlayVipDays shows them after its delay, and they run up
    // from there.
    mVipDays.ResetPos();
    mVipDays.Show(false);
    mVipDays.ShowLifeTime(false);
    if (mAddDays) mAddDays->SetText("");

    ShowInfo(vipLevel);
    ShowGauge(vipLevel);
    // Guards the index into the faces. ShowInfo has already logged a tier beyond the last.
    if (vipLevel <= kVipLevels) {
        CVipInfoItem& info = mInfoItems[size_t(vipLevel - 1)];
        info.SetLevel(user.userLevel);
        info.SetCoin(user.GetTotalCredit());
        info.SetMedal(CAchievementManager::GetInstance().GetCurrentMedalCount());
        info.SetName(CAccountInfo::GetInstance().shortName, false);
        info.SetMaxBet(user.GetMaxBetInfo());
    }
    StartRoutine(PlayVipDays());
}

void CVIPUI::ShowFriendCard() {
    // A friend without a tier gets the bronze face, which also keeps the index below from going
    // under 0.
    const int vipLevel = std::max(1, mCard.GetVipLevel());
    ShowInfo(vipLevel);
    if (vipLevel > kVipLevels) return;
    CVipInfoItem& info = mInfoItems[size_t(vipLevel - 1)];
    info.SetLevel(mCard.level);
    info.SetCoin(mCard.coin);
    info.SetMedal(mCard.medal);
    info.SetName(mCard.GetDisplayName(), true);
}

void CVIPUI::ShowInfo(int vipLevel) {
    if (vipLevel > kVipLevels) return LogError("invalid vip level");
    // Goes through all the faces, so the one of the last card is hidden as the new one appears.
    for (int level = 1; level <= kVipLevels; ++level)
        mInfoItems[size_t(level - 1)].ShowInfo(level == vipLevel, !mMyInfo);
}

// The royal tier has no next one.
void CVIPUI::ShowGauge(int vipLevel) {
    CUIUtil::Show(Owner(), "Bottom/ImageRoyal", vipLevel == kVipLevels);
    const Object* gauge = CUIUtil::FindChild(Owner(), "Bottom/ImageGage");
    for (const char* name : kGaugeParts)
        CUIUtil::Show(gauge, name, vipLevel < kVipLevels);
    const float part = CUserData::GetInstance().GetVipExpPer();
    if (mGage) mGage->SetFillAmount(part);
    // The fraction is cut off, not rounded: 0.999 shows as 99%, and 100% appears only with a full
    // bar.
    if (mVipExp) mVipExp->SetText(Format("{0}%", int(part * 100)));
}

void CVIPUI::DressAvatar() {
    const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile();
    // The own avatar comes from the loaded profile and must wait for it; a friend's comes with the
    // card.
    if (!mAvatar || (mMyInfo && !profile)) return;
    CAvatarSkin skin;
    skin.Set(mMyInfo ? profile->GetAvatar() : mCard.GetAvatar());
    mAvatar->Stand(skin);
}

Routine CVIPUI::PlayVipDays() {
    co_await Seconds(kDaysDelay);
    // The tier is read after the delay, so a rise in the meantime counts.
    if (CUserData::GetInstance().GetVipLevel() >= kLifeTimeLevel) {
        mVipDays.ShowLifeTime(true);
        co_return;
    }
    const int days = GetPlanDays();
    mVipDays.SetDays(days);
    mVipDays.Show(true);
    if (days == 0) co_return;

    // The days gained since the card last showed them: 30 then and 37 now give "+7". At the first
    // showing the old count is -1 and nothing is announced.
    const int more = mOldVipDays < 0 ? 0 : days - mOldVipDays;
    mOldVipDays = days;
    if (more > 0 && mAddDays) {
        mAddDays->SetText(Format("+{0}", more));
        mAddDays->SetAlpha(0);
        CUIUtil::FadeText(mAddDays.Get(), 1, kAddDaysFade);
        // Counted from the start of the fade-in, so the text stands in full for 0.5 s before it
        // fades out.
        co_await Seconds(kAddDaysTime);
        CUIUtil::FadeText(mAddDays.Get(), 0, kAddDaysFade);
    }
    // The routine rests here while the plan runs. If it ends with the card still open, the rolls
    // go back to 0.
    co_await Until([] { return !CNewVipSystem::GetInstance().CheckNewVip(); });
    mVipDays.SetDays(0);
}

void CVIPUI::OnUpdate(float seconds) {
    mVipDays.Update(seconds);
}

void CVIPUI::Close() {
    StopRoutines();
    CPanel::Close();
    if (mAvatarControl) mAvatarControl->Clear();
}

void CVIPUI::OnClickClose() {
    // The outfitter can hold the card open by answering true, and then not even the click sounds.
    if (mAvatarControl && mAvatarControl->CheckPurchase()) return;
    PlayClick();
    Close();
}

void CVIPUI::OnClickSeeAll() {
    Close();
    PlayClick();
    CUIManager::GetInstance().OpenVipBenefit();
    CLogManager::GetInstance().SetLog(CLogManager::SC_PROFILE_BENEFIT);
}

void CVIPUI::OnClickGetVip() {
    Close();
    PlayClick();
    CUIManager::GetInstance().OpenVipPlan(true);
    CLogManager::GetInstance().SetLog(CLogManager::SC_PROFILE_GETVIP);
}

void CVIPUI::OnClickOutfitter() {
    // The button is hidden on a friend's card, but the check here keeps the outfitter to the
    // player's own.
    if (!mMyInfo || !mAvatarControl) return;
    PlayClick();
    CUIUtil::Show(Owner(), "Top", false);
    mAvatarControl->Open();
    CLogManager::GetInstance().SetLog(CLogManager::SC_PROFILE_OUTFITTER);
}

void CVIPUI::OnAvatarWindowClosed(bool changed) {
    CUIUtil::Show(Owner(), "Top", true);
    // Both ways dress the avatar again; only a change is passed on to the UI manager as well.
    changed ? OnAvatarChanged() : DressAvatar();
}

void CVIPUI::OnAvatarChanged() {
    DressAvatar();
    CUIManager::GetInstance().OnAvatarChanged();
}
