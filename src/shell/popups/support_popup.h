#pragma once

#include "engine/ui/input_field.h"
#include "shell/panel.h"
#include "shell/spinner.h"

// The help page with its links, and the form for an inquiry.
class CSupportPopup : public PanelWith<bool> {  // straight to the form
  public:
    CSupportPopup();
    void Open(bool supportDirect) override;

  protected:
    void OnWake() override;

  private:
    void ShowPage(bool support);
    void ClearForm();
    void OnClickSend();
    void OnSupportResult(bool success);

    Ref<Object> mSupport, mHelp;
    Ref<InputField> mEmail, mMsg;
    Spinner mSpinner{UI_CODE_SUPPORT};
};
