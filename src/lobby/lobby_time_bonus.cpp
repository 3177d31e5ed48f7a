/*
 * Keeps the coin machine on the floor in step with the shop's time bonus, whose state lives in
 * CTivanneManager. Construction switches the machine off and asks for that state; from then on a
 * check about once a second shows the time left or the coins to collect, or asks again while
 * nothing is loaded.
 */
#include "lobby/lobby_time_bonus.h"

#include "base/countdown_text.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "lobby/lobby_buttons.h"
#include "lobby/lobby_scene_control.h"
#include "net/log_manager.h"
#include "shell/time_bonus.h"

namespace {

constexpr float kLoadEvery = 10;  // seconds between two tries to reach the server

}  // namespace

CLobbyTimeBonus::CLobbyTimeBonus(CLobbySceneControl& scene)
    : mScene(scene),
      mAtmCoin(CUIUtil::FindText(scene.Owner(), "Layer2/atm/Text")),
      mAtmTime(CUIUtil::FindText(scene.Owner(), "Layer2/atm/TextTime")),
      mAtmBtn(CUIUtil::FindChild(scene.Owner(), "Layer2/atm/atm_btn")) {
    EnableShopBonus(false);
    PrepareShopBonus();
}

// What was loaded before this visit may be out of date.
void CLobbyTimeBonus::PrepareShopBonus() {
    mSinceLoad = 0;
    CTivanneManager::GetInstance().LoadShopBonus({&mScene, [this](bool success) {
                                                      // A failed load changes nothing here. Update asks
                                                      // again once kLoadEvery seconds have gone by since
                                                      // this request.
                                                      if (success) Refresh();
                                                  }});
}

// The state may come by this floor's asking or by the shop's.
void CLobbyTimeBonus::Update(float seconds) {
    mSinceLoad += seconds;
    mSecond += seconds;
    // Frame times add up until a whole second is reached. The rest is dropped, so two checks are
    // at least a second apart.
    if (mSecond < 1) return;
    mSecond = 0;
    if (CTivanneManager::GetInstance().IsShopBonusReady()) return Refresh();
    if (mSinceLoad >= kLoadEvery) PrepareShopBonus();
}

void CLobbyTimeBonus::Refresh() {
    int left = CTivanneManager::GetInstance().GetShopBonusRemainedTime();
    // With 0 left the bonus can be collected and the amount shows; with 1 left the button goes and
    // the countdown is written.
    EnableShopBonus(left < 1);
    if (left >= 1 && mAtmTime) mAtmTime->SetText(CountdownText(left));
}

void CLobbyTimeBonus::EnableShopBonus(bool enabled) {
    mTimeBonusEnabled = enabled;
    CUIUtil::Show(mAtmBtn, enabled);
    if (mAtmCoin)
        mAtmCoin->SetText(enabled ? Format("{0:n0}", CTivanneManager::GetInstance().GetShopBonus()) : "");
    if (mAtmTime && enabled) mAtmTime->SetText("");
}

void CLobbyTimeBonus::OnButtonClick(int buttonId) {
    if (buttonId != LB_TIME_BONUS) return;
    // The button stays live until the collecting reports back. The click is logged even if there
    // was nothing to collect.
    if (mTimeBonusEnabled) CollectTimeBonus(mAtmBtn.Get(), {&mScene, [this] { EnableShopBonus(false); }});
    CLogManager::GetInstance().SetLog(CLogManager::SC_TIMEBONUS_ATM);
}
