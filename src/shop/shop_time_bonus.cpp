/*
 * Shows either a countdown or the bonus with its collect button. ShowState picks one from the
 * remaining time; Refresh, Update and a finished collection all lead to it. Init has to come
 * first, because the callbacks are bound to the shop component it stores.
 */
#include "shop/shop_time_bonus.h"

#include "base/countdown_text.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/time_bonus.h"

void ShopTimeBonus::Init(Component* shop, Object* field) {
    mShop = shop;
    mTimeBonus = CUIUtil::FindText(field, "Text");
    mCollect = CUIUtil::FindChild(field, "ButtonCollect");
    CUIUtil::AddButtonListener(mCollect.Get(), {shop, [this] { OnClickCollect(); }});
}

void ShopTimeBonus::Refresh() {
    CTivanneManager& mascot = CTivanneManager::GetInstance();
    if (mascot.IsShopBonusReady()) return ShowState();
    // Until the answer comes there is neither countdown nor button. If it fails, that stays so
    // until the next Refresh.
    mIsCounting = false;
    CUIUtil::Show(mCollect, false);
    mascot.LoadShopBonus({mShop, [this](bool success) {
                              if (success) ShowState();
                          }});
}

void ShopTimeBonus::ShowState() {
    const CTivanneManager& mascot = CTivanneManager::GetInstance();
    int left = mascot.GetShopBonusRemainedTime();
    // A remaining 1 still counts down; at 0 the button and the amount appear, and Update has
    // nothing more to do.
    mIsCounting = left >= 1;
    mCheckTime = 0;
    CUIUtil::Show(mCollect, !mIsCounting);
    if (mTimeBonus)
        mTimeBonus->SetText(mIsCounting ? ShortCountdownText(left) : Format("{0:n0}", mascot.GetShopBonus()));
}

void ShopTimeBonus::Update(float seconds) {
    if (!mIsCounting) return;
    mCheckTime += seconds;
    if (mCheckTime >= 1) ShowState();
}

void ShopTimeBonus::OnClickCollect() {
    PlayClick();
    // Logged only when CollectTimeBonus returns true, not for every tap.
    if (CollectTimeBonus(mCollect.Get(), {mShop, [this] { ShowState(); }}))
        CLogManager::GetInstance().SetLog(CLogManager::SC_TIMEBONUS_SHOP);
}
