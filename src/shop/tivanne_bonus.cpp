/*
 * Plays the bonus of one mail and lets the player claim it. Open() looks the mail up and starts
 * PlayShow(), which greets, counts the coins up from the mail's amount to the VIP multiple and
 * only then sets mCanClaim. OnClickClaim() has the mail manager read the mail, and the answer in
 * OnMailReadCompleted() removes the panel and either hands the reward on or shows a message.
 */
#include "shop/tivanne_bonus.h"

#include <algorithm>

#include "base/format.h"
#include "base/string_id.h"
#include "engine/motion/tween.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "gamedata/mail_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/take_coins.h"
#include "shell/ui_manager.h"

namespace {

struct Tier {
    int times;
    const char* badge;
};
constexpr Tier kTiers[] = {{1, "bronze"},   {2, "silver"}, {3, "gold"},    {4, "emerald"},
                           {5, "sapphire"}, {6, "ruby"},   {7, "diamond"}, {10, "royal"}};

// Levels outside 1 to 8 take the nearest tier: level 0 gives bronze with 1x, level 3 gold with 3x,
// level 9 royal with 10x.
const Tier& GetTier(int vipLevel) {
    return kTiers[std::clamp(vipLevel, 1, int(std::size(kTiers))) - 1];
}

constexpr float kGreeting = 1.5f, kCountUp = 1;
constexpr float kCoinDistance = 35;  // of the coin's middle from the first digit

void Play(const Ref<Skeleton>& figure, const char* animation) {
    if (!figure) return;
    CUIUtil::Show(figure, true);
    figure->Play(animation, false);
}

}  // namespace

void CTivanneBonus::OnWake() {
    auto findFigure = [this](const char* name, int order) {
        Skeleton* figure = CUIUtil::FindChildSkeletonAnimation(Owner(), name);
        if (figure) figure->SetSorting(SortingLayer::Popup, order);
        return figure;
    };
    mTivanne = findFigure("tivanne", 1);
    mVip = findFigure("vip", 1);
    mLight = findFigure("light", 2);
    mCoinImage = CUIUtil::FindChild(Owner(), "ImageCoin");
    mCoin = CUIUtil::FindText(Owner(), "TextCoin");
    CUIUtil::AddButtonListener(Owner(), "ButtonClaim", {this, [this] { OnClickClaim(); }});
    ClickWhileGrey(Owner(), "ButtonClaim");
    CSoundManager* sounds = CSoundManager::GetInstance();
    if (sounds && GetAsset())
        sounds->AddClip(CSoundManager::SND_TIVANNEBONUS, GetAsset()->LoadSoundClip("tivannepop"));
}

void CTivanneBonus::Open(int64_t bonusMailIdx) {
    const CMailData* mail = CMailManager::GetInstance().FindMailByIdx(bonusMailIdx);
    // A mail that is gone or of another kind removes the panel before anything is shown.
    if (!mail || !mail->IsTivanneBonus()) return Delete();
    mMailIdx = bonusMailIdx;
    Show();
    StartRoutine(PlayShow(mail->rw_count));
}

Routine CTivanneBonus::PlayShow(int64_t coins) {
    const Tier& tier = GetTier(CUserData::GetInstance().GetVipLevel());
    SetCoin(coins);
    CUIUtil::EnableButton(Owner(), "ButtonClaim", false);
    CUIUtil::Show(mLight, false);
    Play(mTivanne, "tivanne_ani");
    Play(mVip, tier.badge);
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(CSoundManager::SND_TIVANNEBONUS);
    co_await Seconds(kGreeting);

    CUIUtil::Show(mVip, false);
    Play(mLight, "coin_light");
    // With 1000 coins in the gold tier, more is 2000: halfway the text says 2000, at the end 3000.
    // In bronze more is 0 and the number stands still.
    auto countUp = [this, coins, more = coins * (tier.times - 1)](float part) {
        SetCoin(coins + int64_t(double(more) * part));
    };
    TweenValue(this, 0, 1, kCountUp, countUp).SetEase(Ease::Linear);
    co_await Seconds(kCountUp);

    // The exact whole product replaces the last value of the tween, which went through a double
    // and may not have reached the end.
    SetCoin(coins * tier.times);
    CUIUtil::Show(mLight, false);
    CUIUtil::EnableButton(Owner(), "ButtonClaim", true);
    mCanClaim = true;
}

void CTivanneBonus::SetCoin(int64_t coins) {
    if (!mCoin) return;
    mCoin->SetText(Format("{0:n0}", coins));
    // The coin keeps to the left of the centred number and moves out as digits are added: a width
    // of 200 puts it 135 left of the text's position.
    if (mCoinImage)
        mCoinImage->SetX(mCoin->Owner()->Position().x - mCoin->PreferredWidth() / 2 - kCoinDistance);
}

void CTivanneBonus::OnClickClaim() {
    PlayClick();
    CMailManager& mails = CMailManager::GetInstance();
    if (!mCanClaim || mails.IsReading()) return;
    // Cleared before the request, so a second click cannot read the same mail again. A click
    // dropped because another mail is being read leaves it set, and the player can click once
    // more.
    mCanClaim = false;
    mSpinner.Open();
    mails.ReadMail(mMailIdx, {this, [this](bool success, Reward reward) {
                                  OnMailReadCompleted(success, std::move(reward));
                              }});
}

void CTivanneBonus::OnMailReadCompleted(bool success, Reward reward) {
    CUIManager& hub = CUIManager::GetInstance();
    mSpinner.Close();
    Delete();
    if (!success)
        return hub.OpenMessageBox(UI_CODE_TIVANNE_BONUS, {}, CStringId::ST_TIVANNE_BONUS, CStringId::ST_CON,
                                  CStringId::ST_OK);
    hub.OnMailContentUpdated();
    TakeCoinsFromCentre(std::move(reward));
}

void CTivanneBonus::OnDestroy() {
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->RemoveClip(CSoundManager::SND_TIVANNEBONUS);
    PanelWith::OnDestroy();
}
