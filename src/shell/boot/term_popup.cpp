/*
 * Holds back the start of the game until two toggles are on. Listeners bound on wake send a change
 * of either toggle to one refresh, which derives the button and the hint from both. A press then
 * saves the agreement, hides the popup and fires the callback that Open stored.
 */
#include "shell/boot/term_popup.h"

#include "base/settings.h"
#include "engine/device.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"

void CTermPopup::OnWake() {
    // The page comes as a pointer to a settings member, so the address is read at the press and
    // not on wake.
    auto openPage = [this](const char* button, std::string BuildSettings::*page) {
        CUIUtil::AddButtonListener(Owner(), button,
                                   {this, [page] { Device::OpenWebAddress(Settings().*page); }});
    };
    openPage("ImageTerm/Scroll View/Viewport/Content/Button", &BuildSettings::termsPage);
    openPage("ImagePolicy/Scroll View/Viewport/Content/Button", &BuildSettings::privacyPage);
    mTerm = CUIUtil::FindToggle(Owner(), "ToggleTerm");
    mPolicy = CUIUtil::FindToggle(Owner(), "TogglePolicy");
    for (Toggle* toggle : {mTerm.Get(), mPolicy.Get()})
        CUIUtil::AddToggleListener(toggle, {this, [this](bool) { Refresh(); }});
    CUIUtil::AddButtonListener(Owner(), "Button", {this, [this] { OnClickContinue(); }});
}

void CTermPopup::Open(Callback<> accepted) {
    mCallback = std::move(accepted);
    CUIUtil::Show(Owner(), true);
    if (mTerm) mTerm->SetOn(false);
    if (mPolicy) mPolicy->SetOn(false);
    Refresh();
}

void CTermPopup::Close() {
    CUIUtil::Show(Owner(), false);
}

bool CTermPopup::IsAccepted() const {
    // A toggle that was not found counts as not accepted, so the button stays disabled.
    return mTerm && mPolicy && mTerm->IsOn() && mPolicy->IsOn();
}

void CTermPopup::Refresh() {
    CUIUtil::EnableButton(Owner(), "Button", IsAccepted());
    CUIUtil::Show(Owner(), "Hint", !IsAccepted());
}

void CTermPopup::OnClickContinue() {
    if (!IsAccepted()) return;
    CAccountInfo::GetInstance().SaveAgree();
    // Hidden before the callback runs, so whatever that opens is not covered by this popup.
    Close();
    mCallback.Fire();
}
