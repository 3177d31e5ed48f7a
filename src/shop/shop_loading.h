#pragma once

#include <functional>
#include <string_view>

#include "shell/panel.h"
#include "shell/spinner.h"

// Before a panel sells, it needs the server's catalogue and the store's prices. This fetches what is missing
// or old, behind the spinner. After a few failures it asks the player, who may give up: then the panel
// closes.
class ShopLoading {
  public:
    ShopLoading(CPanel& panel, std::string_view title, std::function<void()> onLoaded)
        : mPanel(panel), mTitle(title), mOnLoaded(std::move(onLoaded)) {}
    ~ShopLoading() { Stop(); }

    static bool IsReady();  // all is at hand ...
    static bool IsFresh();  // ... and young enough to be shown
    void Start();
    void Stop();
    bool IsWaiting() const { return mRoutine != 0; }

  private:
    Routine Wait();
    void Ask(std::string_view problem);

    CPanel& mPanel;
    std::string_view mTitle;
    std::function<void()> mOnLoaded;
    RoutineId mRoutine = 0;
    Spinner mSpinner{UI_CODE_SHOP_DATA};
};
