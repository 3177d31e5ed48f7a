#pragma once

#include <vector>

#include "foundation/ui_util.h"

// The tabs of a panel: a toggle and a page each. The panel selects one; what the player chooses it hears
// first.
class PanelTabs {
  public:
    enum class Sound { Click, None };

    PanelTabs(const Referable* owner, std::function<void(int)> chosen, Sound sound = Sound::Click)
        : mOwner(owner), mChosen(std::move(chosen)), mSound(sound) {}

    void Add(Toggle* toggle, Object* page);
    void Select(int tab);
    void ShowPage(bool visible);                   // the selected one, which may wait for its data
    int GetSelected() const { return mSelected; }  // -1 before the first choice

  private:
    struct Tab {
        Ref<Toggle> toggle;
        Ref<Object> page;
    };
    const Referable* mOwner;
    std::function<void(int)> mChosen;
    Sound mSound;
    std::vector<Tab> mTabs;
    int mSelected = -1;
};
