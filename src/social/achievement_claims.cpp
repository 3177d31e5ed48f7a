/*
 * Claims the reward of an achievement and shows it arriving. Claim sends the request; a successful
 * answer goes to OnGetReward, which passes the reward to TakeCoins, plays the sound, starts the
 * medal's flight, rewrites the rows and tells the other achievement panel. FlyMedal runs as a
 * routine across frames and raises the shown count when the medal arrives. Until it ends,
 * mOnMedalAni holds back the next claim.
 */
#include "social/achievement_claims.h"

#include "engine/motion/animation.h"
#include "engine/motion/tween.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "net/credit_updater.h"
#include "shell/click_sound.h"
#include "shell/take_coins.h"

namespace {

constexpr float kFlightTime = 0.3f, kLightTime = 0.334f;  // half of the way; over the count
constexpr float kThreeTurns = 1080;

}  // namespace

AchievementClaims::AchievementClaims(PanelStyle style, int medalSound, const char* medalCount)
    : AchievementPanel(style),
      mRequest(UI_CODE_ACH_REWARD),
      mMedalSound(medalSound),
      mMedalCountName(medalCount) {}

void AchievementClaims::OnWake() {
    mMedalCount = CUIUtil::FindText(Owner(), mMedalCountName);
    mMedalAni = CUIUtil::FindChild(Owner(), "ImageMedalAni");
    mEffect = CUIUtil::FindChild(Owner(), "MedalEffect");
    CUIUtil::Show(mMedalAni, false);
    CUIUtil::Show(mEffect, false);
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->AddClip(mMedalSound, GetAsset()->LoadSoundClip("medal"));
}

void AchievementClaims::OnDestroy() {
    AchievementPanel::OnDestroy();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->RemoveClip(mMedalSound);
}

void AchievementClaims::ShowMedalCount() {
    if (mMedalCount) mMedalCount->SetText(std::to_string(Achievements().GetCurrentMedalCount()));
}

void AchievementClaims::OnAchievementUpdated(int /*code*/) {
    // A hidden panel can skip this, since opening it leads to fresh rows and a fresh count.
    if (!IsVisible()) return;
    RefreshRows();
    ShowMedalCount();
}

// A claim

void AchievementClaims::Claim(int code, const Object* button) {
    PlayClick();
    const CUserAchievement* info = Achievements().FindUserAchievement(code);
    // There is a single medal object, so a second flight would pull it away from the first. That
    // is why a claim also waits for the animation, not just for the last answer.
    if (!info || !info->CanClaim() || mOnMedalAni || Achievements().IsWatingGet()) return;
    if (CCreditUpdater::GetInstance().IsCreditLoading()) return;
    // Begun only after the early returns, because the matching End comes with the answer and a
    // click that sends nothing gets none.
    mRequest.Begin();
    // The button travels along as a Ref because its position is needed only when the answer comes,
    // as the start of the flight.
    Achievements().GetAchievementReward(
        code, {this, [this, from = Ref<const Object>(button)](bool success, int achievement, Reward reward) {
                   mRequest.End(success);
                   if (success) OnGetReward(achievement, std::move(reward), from.Get());
               }});
}

void AchievementClaims::OnGetReward(int code, Reward reward, const Object* button) {
    TakeCoins(std::move(reward), button);
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->PlayEffect(mMedalSound);
    // The position is read and passed by value before RefreshRows, which may hide the button or
    // give its row other contents.
    if (button) StartRoutine(FlyMedal(button->WorldPosition()));
    RefreshRows();
    PanelTable& panels = CUIManager::GetInstance().panels;
    // The popup and the short list can show the same achievement, so the one that did not make the
    // claim is told as well.
    for (AchievementPanel* other : {panels.achievement.Get(), panels.achievementMini.Get()})
        if (other && other != this) other->OnAchievementUpdated(code);
}

// The medal

Routine AchievementClaims::FlyMedal(Vec2 from) {
    if (!mMedalAni || !mMedalCount) co_return;
    mOnMedalAni = true;
    // Both ends are turned from world coordinates into this panel's own, in which the medal then
    // moves.
    Vec2 start = Owner()->FromWorld(from),
         end = Owner()->FromWorld(mMedalCount->Owner()->Parent()->WorldPosition());
    CUIUtil::Show(mMedalAni, true);
    mMedalAni->SetPosition(start);
    // The first half grows the medal to 1.5, the second brings it back to 1. From (0, 0) to (200,
    // 100) it goes by way of (100, 50).
    MoveMedal((start + end) * 0.5f, 1.5f);
    co_await Seconds(kFlightTime);
    MoveMedal(end, 1);
    PlayEffect("middle_light");
    co_await Seconds(kFlightTime);
    if (mEffect) mEffect->SetPosition(end);
    PlayEffect("blue light_popup");
    // The count waits until now, 0.6 seconds after the start, so that it changes as the medal
    // reaches it.
    ShowMedalCount();
    co_await Seconds(kLightTime);
    CUIUtil::Show(mMedalAni, false);
    CUIUtil::Show(mEffect, false);
    // Claims are accepted again from here, about 0.93 seconds after the flight began.
    mOnMedalAni = false;
}

void AchievementClaims::MoveMedal(Vec2 to, float scale) {
    // Each half starts unturned and makes its own three full turns of 360 degrees.
    mMedalAni->SetRotation({});
    TweenPosition(mMedalAni.Get(), to, kFlightTime);
    TweenScale(mMedalAni.Get(), scale, kFlightTime);
    TweenRotation(mMedalAni.Get(), {kThreeTurns, 0, 0}, kFlightTime);
}

void AchievementClaims::PlayEffect(const char* state) {
    if (!mEffect) return;
    mEffect->SetPosition(mMedalAni->Position());
    CUIUtil::Show(mEffect, true);
    CUIUtil::PlayState(mEffect.Get(), state);
}
