/*
 * Runs a help page with links and a form for inquiries in one popup, of which ShowPage shows one
 * at a time. OnClickSend checks the form, opens the spinner and hands the message to
 * CTivanneManager, whose answer comes back through OnSupportResult. The form is emptied on each
 * opening and after a message has been sent, but not after a failure.
 */
#include "shell/popups/support_popup.h"

#include "base/settings.h"
#include "base/string_id.h"
#include "engine/device.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/popups/mail_address.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

CSupportPopup::CSupportPopup() : PanelWith(PanelStyle{.popupMask = POPUPMASK_SUPPORT, .popIn = true}) {}

void CSupportPopup::OnWake() {
    mSupport = CUIUtil::FindChild(Owner(), "Support");
    mHelp = CUIUtil::FindChild(Owner(), "Help");
    mEmail = CUIUtil::FindInput(Owner(), "Support/InputFieldEmail");
    mMsg = CUIUtil::FindInput(Owner(), "Support/InputFieldMsg");
    CUIUtil::SetText(Owner(), "Help/TextVersion", Settings().clientVersionText);

    // Each button clicks, acts and then logs. The default of -1 means that nothing is logged, as
    // for the close and send buttons.
    auto bind = [this](const char* name, std::function<void()> then, int logCode = -1) {
        CUIUtil::AddButtonListener(Owner(), name, {this, [then = std::move(then), logCode] {
                                                       PlayClick();
                                                       then();
                                                       if (logCode >= 0)
                                                           CLogManager::GetInstance().SetLog(logCode);
                                                   }});
    };
    bind("Support/ButtonClose", [this] { Close(); });
    bind("Help/ButtonClose", [this] { Close(); });
    bind("Support/ButtonSend", [this] { OnClickSend(); });
    bind(
        "Help/ButtonSupport", [this] { ShowPage(true); }, CLogManager::SC_NEEDHELP_SUPPORT);
    bind(
        "Help/ButtonTerm", [] { Device::OpenWebAddress(Settings().termsPage); },
        CLogManager::SC_NEEDHELP_TERM);
    bind(
        "Help/ButtonPrivacy", [] { Device::OpenWebAddress(Settings().privacyPage); },
        CLogManager::SC_NEEDHELP_PRIVACY);
}

void CSupportPopup::Open(bool supportDirect) {
    // Clears what an earlier visit left, since closing doesn't.
    ClearForm();
    ShowPage(supportDirect);
    Show();
}

void CSupportPopup::ClearForm() {
    if (mEmail) mEmail->SetText("");
    if (mMsg) mMsg->SetText("");
}

void CSupportPopup::ShowPage(bool support) {
    CUIUtil::Show(mSupport, support);
    CUIUtil::Show(mHelp, !support);
}

void CSupportPopup::OnClickSend() {
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    // One message at a time: a tap while the last one is still on its way does nothing.
    if (tivanne.IsWatingSupport() || !mEmail || !mMsg) return;
    const std::string &email = mEmail->GetText(), &message = mMsg->GetText();
    // The first problem found is the one shown. With "abc" as address and no message, the player
    // is asked for the message first, and hears of the address only at the next try.
    const char* problem = email.empty()           ? CStringId::ST_EMAIL
                          : message.empty()       ? CStringId::ST_SUPPORT_MSG
                          : !IsMailAddress(email) ? CStringId::ST_EMAIL
                                                  : nullptr;
    CUIManager& hub = CUIManager::GetInstance();
    if (problem)
        return hub.OpenMessageBox(UI_CODE_SUPPORT, {}, CStringId::ST_ERROR, problem, CStringId::ST_OK);

    // Opened before the request goes out, because OnSupportResult is what closes it.
    mSpinner.Open();
    CLogManager::GetInstance().SetLog(CLogManager::SC_NEEDHELP_SUPPORT_SEND);
    tivanne.SendSupportMsg(email, message, {this, [this](bool success) { OnSupportResult(success); }});
}

void CSupportPopup::OnSupportResult(bool success) {
    CUIManager& hub = CUIManager::GetInstance();
    mSpinner.Close();
    // The form keeps its text here, so the player can send it again without typing it anew.
    if (!success) return hub.OpenConnectionError(UI_CODE_SUPPORT);
    ClearForm();
    hub.OpenMessageBox(UI_CODE_SUPPORT, {}, CStringId::ST_SUPPORT, CStringId::ST_SUPPORT_RESULT,
                       CStringId::ST_OK);
}
