/*
 * Connects the lounge to the rest of the scene through the LoungeMap interface. Waking attaches
 * the control to the child object "VipLounge"; if there is none, the forwarding calls do nothing
 * and the queries answer with a zero position or false. The outer object carries the screen scale
 * while the control scrolls the inner one, so the two never write to the same object.
 */
#include "lobby/vip_lounge_scaler.h"

#include "engine/screen.h"
#include "foundation/input_system.h"
#include "foundation/ui_util.h"
#include "shell/ui_manager.h"

void CVipLoungeScaler::OnWake() {
    if (Object* map = CUIUtil::FindChild(Owner(), "VipLounge"))
        mControl = map->Add<CVipLoungeControl>(GetAsset());
    Reposition();
}

void CVipLoungeScaler::Reposition() {
    // A screen half the design height gives a scale of 0.5. Relayout follows because the map's
    // limits depend on the screen.
    Owner()->SetScale(float(Screen::Height()) / Screen::kDesignHeight);
    if (mControl) mControl->Relayout();
}

void CVipLoungeScaler::Open() {
    CUIUtil::Show(Owner(), true);
}

void CVipLoungeScaler::Delete() {
    CUIManager& hub = CUIManager::GetInstance();
    CInputSystem::ClearInstance();
    hub.ShowLobbyArrow(false);
    // The hub must not keep arrow listeners once the lounge is gone, so they are emptied before
    // the base class deletes it.
    hub.SetLobbyArrowListener({}, {}, {}, {});
    LoungeMap::Delete();
}

void CVipLoungeScaler::MoveToTarget(Vec2 target) {
    if (mControl) mControl->MoveToTargetPos(target.x);
}

Vec2 CVipLoungeScaler::GetPlayerLocalPos() const {
    return mControl ? mControl->GetPlayerLocalPos() : Vec2{};
}

void CVipLoungeScaler::OnAvatarChanged() {
    if (mControl) mControl->OnAvatarChanged();
}

void CVipLoungeScaler::OnZintaroDestroyed() {
    if (mControl) mControl->PlayLoungeMusic();
}

void CVipLoungeScaler::OnToCasinoArrowClick(bool fromButton) {
    if (mControl) mControl->OnToCasinoArrowClick(fromButton);
}

void CVipLoungeScaler::OnCheckinClosed() {
    if (mControl) mControl->OnCheckinClosed();
}

void CVipLoungeScaler::OnCreditChanged() {
    if (mControl) mControl->GetBonusSlot().OnCreditChanged();
}

bool CVipLoungeScaler::IsAmbreloVisible() const {
    return mControl && mControl->CheckAmbrelo();
}

void CVipLoungeScaler::CloseAmbrelo() {
    if (mControl) mControl->GetBonusSlot().CloseAmbrelo();
}
