/*
 * Sells days of the VIP plan for rubies. A click on a plan checks the rubies and asks the player,
 * a yes sends the request, and the answer goes first to the part that books rubies and card, then
 * to the popup for its notice. The spinner is open from the request to the answer and blocks
 * further plan clicks meanwhile. The popup may be closed before the answer comes, so the booking
 * must not depend on it.
 */
#include "shop/vip_plan_ui.h"

#include "base/format.h"
#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/ledger.h"
#include "net/log_manager.h"
#include "net/new_vip_system.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

// One plan on offer: its button, the days asked of the server, the price, the words put into the
// question and the code that is logged.
struct CVipPlanUI::Plan {
    const char* button;
    int days, rubies;
    const char* text;
    int logCode;
};

// Lives as long as the program, so the callbacks may hold a plan by reference.
const CVipPlanUI::Plan CVipPlanUI::kPlans[] = {
    {"ButtonDay1", 1, 2, "1 Day", CLogManager::SC_GETVIP_1DAY},
    {"ButtonDay7", 7, 12, "7 Days", CLogManager::SC_GETVIP_7DAY},
    {"ButtonDay30", 30, 30, "30 Days", CLogManager::SC_GETVIP_30DAY},
};

namespace {

constexpr int kPlanVipLevel = 6;  // a plan gives what this tier may do

void ShowPlanNotice(const char* message, Callback<> then = {}) {
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_VIP, std::move(then), CStringId::ST_VIP_PLAN, message,
                                             CStringId::ST_OK);
}

void TakeOwnCard(CLoadVipResult card) {
    // The new card is stored before the scene refreshes, so the refresh can find it.
    CNewVipSystem::GetInstance().SetPlayerVipInfo(std::move(card));
    CGameManager::GetInstance()->RefreshVipPlan();
}

// After an unknown outcome the server may have sold the pass all the same.
void ReloadOwnCard() {
    CNewVipSystem& system = CNewVipSystem::GetInstance();
    // Only an outcome in doubt is worth a reload, and one that is already running will do.
    if (!Ledger::IsInDoubt() || system.IsLoading()) return;
    system.LoadUserVipInfo(CAccountInfo::GetInstance().gameKey,
                           {CGameManager::GetInstance(), [](bool success, CLoadVipResult card) {
                                // If the reload fails too, the card known so far stays in place.
                                if (success) TakeOwnCard(std::move(card));
                            }});
}

}  // namespace

void CVipPlanUI::OnWake() {
    for (const Plan& plan : kPlans)
        CUIUtil::AddButtonListener(Owner(), plan.button, {this, [this, &plan] { OnClickPlan(plan); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
}

void CVipPlanUI::Open(bool fromVipUI) {
    mFromVipWindow = fromVipUI;
    RefreshButtons();
    Show();
}

void CVipPlanUI::RefreshButtons() {
    // The exact price is enough: 12 rubies enable the plans for 1 and 7 days, 11 only the one for
    // 1 day.
    for (const Plan& plan : kPlans)
        CUIUtil::EnableButton(Owner(), plan.button, CUserData::GetInstance().rubyCount >= plan.rubies);
}

void CVipPlanUI::OnClickPlan(const Plan& plan) {
    PlayClick();
    if (mSpinner.IsOpen()) return;
    // Asked again here because the rubies may have changed since the buttons were last refreshed.
    if (CUserData::GetInstance().rubyCount < plan.rubies) return ShowPlanNotice(CStringId::ST_RUBY_ERROR);
    if (CNewVipSystem::GetInstance().CheckExtend()) return;
    CUIManager::GetInstance().OpenMessageBox2(UI_CODE_VIP,
                                              {this,
                                               [this, &plan](bool yes) {
                                                   if (yes) BuyPlan(plan);
                                               }},
                                              CStringId::ST_VIP_PLAN,
                                              Format(CStringId::ST_VIP_PLAN2, plan.text), "YES", "NO");
    // Logged along with the question, whatever the player answers.
    CLogManager::GetInstance().SetLog(plan.logCode);
}

// Pass and rubies are the scene's business, since the popup may be gone when the answer comes.
void CVipPlanUI::BuyPlan(const Plan& plan) {
    mSpinner.Open();
    Callback<bool> toPopup(this, [this](bool success) { OnExtendResult(success); });
    // Must not capture the popup itself: this callback belongs to the game manager, and only
    // toPopup touches the popup's members.
    auto onResult = [&plan, toPopup](bool success, CLoadVipResult card) {
        if (success) {
            CUserData::GetInstance().AddRuby(-plan.rubies);
            TakeOwnCard(std::move(card));
        } else {
            ReloadOwnCard();
        }
        // Comes last, so that the buttons are refreshed against the reduced rubies.
        toPopup(success);
    };
    CNewVipSystem::GetInstance().ExtendVip(plan.days, kPlanVipLevel, {CGameManager::GetInstance(), onResult});
}

void CVipPlanUI::OnExtendResult(bool success) {
    // Closed before the outcome is looked at, so the plans can be clicked again after a failure
    // too.
    mSpinner.Close();
    if (!success) return ShowPlanNotice(CStringId::ST_CON);
    RefreshButtons();
    ShowPlanNotice(CStringId::ST_PURCHASE1, {this, [this] { OnPurchaseMsgBoxClosed(); }});
}

void CVipPlanUI::OnPurchaseMsgBoxClosed() {
    Close();
    // A purchase leads to the VIP card wherever the popup was opened from; the close button does
    // so only if it came from there.
    CUIManager::GetInstance().OpenPreviousVip();
}

void CVipPlanUI::OnClickClose() {
    PlayClick();
    Close();
    if (mFromVipWindow) CUIManager::GetInstance().OpenPreviousVip();
}
