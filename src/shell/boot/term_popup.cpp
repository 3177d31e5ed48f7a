#include "shell/boot/term_popup.h"

#include "base/settings.h"
#include "engine/device.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"

void CTermPopup::OnWake() {
    auto openPage = [this](const char* button, std::string BuildSettings::*page) {
        CUIUtil::AddButtonListener(Owner(), button,
                                   {this, [page] { Device::OpenWebAddress(Settings().*page); }});
    };
    openPage("ImageTerm/Scroll View/Viewport/Content/Button", &BuildSettings::termsPage);
    openPage("ImagePolicy/Scroll View/Viewport/Content/Button", &BuildSettings::privacyPage);
    mTerm = CUIUtil::FindToggle(Owner(), "ToggleTerm");
    mPolicy = CUIUtil::FindToggle(Owner(), "TogglePolicy");
    CUIUtil::AddButtonListener(Owner(), "Button", {this, [this] { OnClickContinue(); }});
}

void CTermPopup::Open(Callback<> accepted) {
    mCallback = std::move(accepted);
    CUIUtil::Show(Owner(), true);
    if (mTerm) mTerm->SetOn(false);
    if (mPolicy) mPolicy->SetOn(false);
}

void CTermPopup::Close() {
    CUIUtil::Show(Owner(), false);
}

void CTermPopup::OnClickContinue() {
    if (!mTerm || !mPolicy || !mTerm->IsOn() || !mPolicy->IsOn()) return;
    CAccountInfo::GetInstance().SaveAgree();
    Close();
    mCallback.Fire();
}
