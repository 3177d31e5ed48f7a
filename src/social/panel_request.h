#pragma once

#include "shell/ui_manager.h"

// A panel's one request on its way: the spinner turns until the answer is in, or until the panel is gone. A
// failure is told in a box, if the request has a title for it.
class PanelRequest {
  public:
    explicit PanelRequest(UiCode code, const char* title = nullptr) : mCode(code), mTitle(title) {}
    ~PanelRequest() {
        if (mIsWaiting) End(true);
    }
    PanelRequest(const PanelRequest&) = delete;

    bool IsWaiting() const { return mIsWaiting; }
    void Begin() {
        mIsWaiting = true;
        CUIManager::GetInstance().OpenLoadingProgress(mCode);
    }
    void End(bool success) {
        mIsWaiting = false;
        CUIManager::GetInstance().CloseLoadingProgress(mCode);
        if (!success) ShowFailure();
    }
    void ShowFailure() const;

  private:
    UiCode mCode;
    const char* mTitle;
    bool mIsWaiting = false;
};

// Coins that the server has given. They fly from the button that brought them, if there is one.
void TakeCoins(int64_t coins, const Object* button = nullptr);
