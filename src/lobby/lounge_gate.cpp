/*
 * Holds back the way to the casino, or to whatever the callback does, until the day's check-in has
 * been tested and, if it is on, offered. OnStartCheckin keeps the callback and marks the player as
 * leaving; a test without a check-in, a panel that did not open and a closed panel all lead to
 * Depart. The VIP room is loaded directly, with no check-in.
 */
#include "lobby/lounge_gate.h"

#include "gamedata/daily_checkin_manager.h"
#include "lobby/vip_lounge_control.h"
#include "net/game_configure_manager.h"
#include "net/log_manager.h"
#include "net/server_time_manager.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kRetryTime = 1.5f;
constexpr int kRetryGroup = 0;
enum CheckinType { CALENDAR, WEEKLY_REEL, DOUBLE_REEL };

}  // namespace

void LoungeGate::OnStartCheckin(Callback<> callback) {
    const CDailyCheckinManager& checkin = CDailyCheckinManager::GetInstance();
    CGameConfigureManager::GetInstance().DisableToCasinoHand();
    // Stored before the tests below, because Depart may use it within this same call.
    mCheckinCallback = std::move(callback);
    mIsLeaving = true;
    // A new day may not have cleared yesterday's test yet.
    if (!checkin.IsCheckinTested() || CServerTimeManager::GetInstance().IsDiffrentDay())
        return RequestCheckinTest();
    checkin.IsOnCheckin() ? OpenCheckin() : Depart();
}

void LoungeGate::RequestCheckinTest() {
    mSpinner.Open();
    CDailyCheckinManager::GetInstance().TestCheckIn(
        {&mLounge, [this](bool success, bool checkinOn) { OnTestCheckinResult(success, checkinOn); }});
}

void LoungeGate::OnTestCheckinResult(bool success, bool checkinOn) {
    if (!success) {
        // The spinner is left open through the pause of 1.5 seconds, and the tries go on until one
        // succeeds.
        CDelayedAction retry = CDelayedAction::Create();
        retry.Set(kRetryGroup, kRetryTime, {&mLounge, [this] { RequestCheckinTest(); }});
        return CGameManager::GetInstance()->AddDelayedActon(std::move(retry));
    }
    mSpinner.Close();
    checkinOn ? OpenCheckin() : Depart();
}

// An opening that ends without a panel counts as a closed one.
void LoungeGate::OpenCheckin() {
    CUIManager& hub = CUIManager::GetInstance();
    Callback<> notOpened(&mLounge, [this] { Depart(); });
    // Both listeners are set before either panel is asked to open. Otherwise an opening that fails
    // would leave the player waiting in the lounge.
    hub.panels.checkin.SetNotOpenedListener(notOpened);
    hub.panels.quorrin.SetNotOpenedListener(notOpened);
    hub.HideArrowForGameMenu();
    switch (CDailyCheckinManager::GetInstance().GetCheckinType()) {
        case CALENDAR:
            return hub.OpenCheckin(true, false);
        case WEEKLY_REEL:
            return hub.OpenQuorrin(false);
        case DOUBLE_REEL:
            return hub.OpenQuorrin(true);
        default:
            // A type with no panel here must not keep the player from leaving.
            return Depart();
    }
}

void LoungeGate::Depart() {
    // Several reports may come for one departure, such as a panel closed after the player has
    // gone. Only the first one after OnStartCheckin acts.
    if (!mIsLeaving) return;
    mIsLeaving = false;
    mCheckinCallback ? mCheckinCallback.Fire() : DoEnterLobby();
}

void LoungeGate::DoEnterLobby() {
    CUIManager& hub = CUIManager::GetInstance();
    hub.panels.cocktail.Delete();
    hub.panels.lounge.Delete();
    hub.PrepareLobby(false);
    CLogManager::GetInstance().SetLog(CLogManager::SC_ENTER_CASINO);
}

void LoungeGate::OnLoadVipRoom() {
    CUIManager& hub = CUIManager::GetInstance();
    hub.panels.cocktail.Delete();
    hub.panels.lounge.Delete();
    hub.PrepareVipLobby(false);
}
