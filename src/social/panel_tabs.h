#pragma once

#include <vector>

#include "foundation/ui_util.h"

// The tabs of a panel: a toggle and a page each. The panel selects one; what the player chooses it hears
// first.
class PanelTabs {
  public:
    PanelTabs(const Referable* owner, std::function<void(int)> chosen)
        : mOwner(owner), mChosen(std::move(chosen)) {}

    void Add(Toggle* toggle, Object* page);
    void Select(int tab);
    int GetSelected() const { return mSelected; }  // -1 before the first choice

  private:
    struct Tab {
        Ref<Toggle> toggle;
        Ref<Object> page;
    };
    const Referable* mOwner;
    std::function<void(int)> mChosen;
    std::vector<Tab> mTabs;
    int mSelected = -1;
};
