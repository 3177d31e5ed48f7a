/*
 * Ties the lounge's camera, buttons and music to the panel of the bonus slot. Away from the
 * machine a click brings the camera in; at the machine clicks go to the panel, which reports back
 * through the OnAmbrelo methods, and these choose the buttons that live. A close ends in
 * OnCloseAmbrelo, and if the camera is still on its way it is kept until OnFloorReached.
 */
#include "lobby/lounge_bonus_slot.h"

#include <utility>
#include "base/log.h"
#include "foundation/sound_manager.h"
#include "lobby/lobby_buttons.h"
#include "lobby/vip_lounge_control.h"
#include "net/log_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

constexpr float kMusicFade = 0.6f;

void ShowHomeButton(bool visible) {
    if (CUITop* top = CUIManager::GetInstance().GetTopUI()) top->ShowHomeButton(visible);
}

}  // namespace

void LoungeBonusSlot::InitAmbrelo(const CAssetInfo* asset) {
    // Done before the machine is looked up, so the buttons are in their resting state even if
    // there is no machine.
    PrepareAmbreloButton();
    Object* machine = mLounge.Owner()->Find("Ambrelo");
    if (!machine) return LogWarn("ambrelo not found");
    mAmbrelo = AmbreloPanel::Make(machine, asset, *this);
}

void LoungeBonusSlot::StartAmbrelo(bool on) {
    // A request during a camera move is dropped, not queued. OnCloseAmbrelo therefore remembers
    // its close in mCloseWaits.
    if (mLounge.IsChangingFloor()) return;
    if (on) {
        // Forgets a close left from before, which would otherwise send the camera back out on
        // arrival.
        mCloseWaits = false;
        mLounge.StartAmbreloPos();
        CUIManager& hub = CUIManager::GetInstance();
        hub.ShowLobbyLeftArrow(false, false);
        hub.ShowLobbyRightArrow(false, false);
        hub.ShowToCasinoHand(false);
        CLogManager::GetInstance().SetLog(CLogManager::SC_ENTER_AMBRELO);
    } else {
        mLounge.StartMoveUp();
        mLounge.PlayLoungeMusic();
    }
    ShowHomeButton(on);
    mLounge.EnableButtons({BTN_CLOSE}, on);
    mLounge.EnableButtons({BTN_VIP_DOOR, BTN_DOWNSTAIRS}, !on);
}

void LoungeBonusSlot::OnAmbreloButtonClick(int buttonId) {
    if (!mLounge.CheckAmbrelo()) {
        // This click only starts the approach and is not passed on: a tap on BTN_BUY from afar
        // buys nothing.
        if (buttonId != BTN_BACK && buttonId != BTN_CLOSE) StartAmbrelo(true);
        return;
    }
    if (!mAmbrelo) {
        // Without a panel the close button still has to work, or the player could not get away
        // from the machine.
        if (buttonId == BTN_CLOSE) OnCloseAmbrelo();
        return;
    }
    switch (buttonId) {
        case BTN_INFO:
            return mAmbrelo->OnClickInfo();
        case BTN_BUY:
        case BTN_BUY2:
            return mAmbrelo->OnPurchase();
        case BTN_SPIN:
        case BTN_SPIN2:
            return mAmbrelo->OnClickSpin();
        case BTN_BACK:
            return mAmbrelo->OnClickBackToGame();
        case BTN_CLOSE:
            return mAmbrelo->OnClickClose();
        default:
            return;
    }
}

void LoungeBonusSlot::CloseAmbrelo() {
    mAmbrelo ? mAmbrelo->OnClickClose() : OnCloseAmbrelo();
}

void LoungeBonusSlot::OnCreditChanged() {
    if (mAmbrelo) mAmbrelo->OnCreditChanged();
}

void LoungeBonusSlot::Leave() {
    ShowHomeButton(false);
    PrepareAmbreloButton();
}

// Which buttons live

void LoungeBonusSlot::PrepareAmbreloButton() {
    // The resting state. The buy buttons stay live away from the machine because a tap on them
    // brings the camera in.
    mLounge.EnableButtons({BTN_BUY, BTN_BUY2}, true);
    mLounge.EnableButtons({BTN_SPIN, BTN_BACK, BTN_CLOSE, BTN_SPIN2}, false);
}

void LoungeBonusSlot::OnAmbreloReady() {
    ShowHomeButton(true);
    mLounge.EnableButtons({BTN_BUY, BTN_CLOSE, BTN_BUY2}, true);
    mLounge.EnableButtons({BTN_SPIN, BTN_BACK, BTN_SPIN2}, false);
    mLounge.PlayLoungeMusic();
}

void LoungeBonusSlot::OnAmbreloReadySpin() {
    // From here only the spin buttons work, so the player can neither leave nor buy until the
    // state changes. The music faded out below comes back with OnAmbreloReady or on the way out.
    ShowHomeButton(false);
    mLounge.EnableButtons({BTN_SPIN, BTN_SPIN2}, true);
    mLounge.EnableButtons({BTN_BUY, BTN_BACK, BTN_CLOSE, BTN_BUY2}, false);
    mLounge.StartGoodLuck();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->FadeOutMusic(kMusicFade);
}

void LoungeBonusSlot::OnAmbreloSpinReadyAniDone() {
    if (mAmbrelo) mAmbrelo->OnSpinReadyDone();
}

void LoungeBonusSlot::OnShowAmbreloPaytable(bool visible) {
    if (visible) Hub().CloseMenus();
    // The back button lives only while the paytable is shown.
    mLounge.EnableButtons({BTN_BACK}, visible);
}

void LoungeBonusSlot::OnCloseAmbrelo() {
    Leave();
    // StartAmbrelo would ignore the request during a camera move, so it is kept as a flag and
    // carried out on arrival.
    mCloseWaits = mLounge.IsChangingFloor();
    if (!mCloseWaits) StartAmbrelo(false);
}

void LoungeBonusSlot::OnFloorReached() {
    // The flag is cleared whichever floor was reached, so that an old close cannot act on a later
    // arrival.
    const bool closes = std::exchange(mCloseWaits, false);
    if (!mLounge.CheckAmbrelo()) return;
    if (closes) return StartAmbrelo(false);
    if (mAmbrelo) mAmbrelo->OnCloseUp();
}
