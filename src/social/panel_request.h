#pragma once

#include "shell/spinner.h"
#include "shell/ui_manager.h"

// A panel's one request on its way: the spinner turns until the answer is in, or until the panel is gone. A
// failure is told in a box, if the request has a title for it.
class PanelRequest {
  public:
    explicit PanelRequest(UiCode code, const char* title = nullptr)
        : mCode(code), mTitle(title), mSpinner(code) {}

    bool IsWaiting() const { return mSpinner.IsOpen(); }
    void Begin() { mSpinner.Open(); }
    void End(bool success) {
        mSpinner.Close();
        if (!success) ShowFailure();
    }
    void ShowFailure() const;

  private:
    UiCode mCode;
    const char* mTitle;
    Spinner mSpinner;
};
