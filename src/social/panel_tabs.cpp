/*
 * Ties toggles to pages by number: Add numbers the tabs in the order of its calls, and Select
 * turns one toggle and page on and the others off.
 */
#include "social/panel_tabs.h"

#include "shell/click_sound.h"

void PanelTabs::Add(Toggle* toggle, Object* page) {
    int tab = int(mTabs.size());
    mTabs.push_back({toggle, page});
    CUIUtil::Show(page, false);
    CUIUtil::AddToggleListener(toggle, {mOwner, [this, tab](bool on) {
                                            // A change of tab may also report the toggle that goes
                                            // off; only the one going on is a choice.
                                            if (!on) return;
                                            if (mSound == Sound::Click) PlayClick();
                                            mChosen(tab);
                                        }});
}

void PanelTabs::Select(int tab) {
    mSelected = tab;
    for (size_t i = 0; i < mTabs.size(); ++i) {
        if (mTabs[i].toggle) mTabs[i].toggle->SetOn(int(i) == tab);
        CUIUtil::Show(mTabs[i].page, int(i) == tab);
    }
}

void PanelTabs::ShowPage(bool visible) {
    // Before the first Select the number is -1 and there is no page to show.
    if (mSelected >= 0) CUIUtil::Show(mTabs[size_t(mSelected)].page, visible);
}
