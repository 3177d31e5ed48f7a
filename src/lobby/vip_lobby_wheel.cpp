/*
 * Turns two wheel images of the VIP lobby against each other by one shared angle, and opens the
 * VIP wheel panel on a tap unless that is already visible.
 */
#include "lobby/vip_lobby_wheel.h"

#include <cmath>

#include "foundation/ui_util.h"
#include "lobby/lobby_buttons.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kTurn = 36;  // degrees a second; the inner disc turns the other way

}  // namespace

CVipLobbyWheel::CVipLobbyWheel(const Object* root)
    : mVipWheel(CUIUtil::FindChild(root, "Layer2/wheel_bar/Wheel/wheel")),
      mVipWheelMulti(CUIUtil::FindChild(root, "Layer2/wheel_bar/Wheel/vip_wheel")) {}

void CVipLobbyWheel::Update(float seconds) {
    // The remainder keeps the angle below 360; a full turn takes ten seconds.
    mWheelAngle = std::fmod(mWheelAngle + kTurn * seconds, 360.0f);
    if (mVipWheel) mVipWheel->SetAngle(mWheelAngle);
    if (mVipWheelMulti) mVipWheelMulti->SetAngle(-mWheelAngle);
}

void CVipLobbyWheel::OnButtonClick(int buttonId) {
    CUIManager& hub = CUIManager::GetInstance();
    if (buttonId == LB_VIP_WHEEL && !hub.panels.vipWheel.IsVisible()) hub.OpenVipWheel(false);
}
