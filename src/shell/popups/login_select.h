#pragma once

#include "shell/panel.h"
#include "shell/spinner.h"

// Switches to another way of signing in. Each completed switch starts again at the boot scene, which then
// uses the new choice.
class CLoginSelect : public CPanel {
  public:
    CLoginSelect() : CPanel({.popIn = true}) {}
    void Open();

  protected:
    void OnWake() override;

  private:
    void OnClickFacebook();
    void OnClickFacebookOut();
    void OnClickGoogle();
    void OnClickGoogleOut();
    void SwitchTo(int loginMode);
    static void Restart();

    Spinner mSpinner{UI_CODE_SIGN_IN};  // no other button counts meanwhile
    Ref<Object> mGoogle, mGoogleOut, mFacebook, mFacebookOut, mGoogleMark, mFacebookMark;
};
