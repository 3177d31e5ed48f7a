#pragma once

#include "engine/component.h"
#include "foundation/asset_use.h"
#include "shell/ui_roots.h"

class PanelSlotBase;

struct PanelStyle {
    // One of POPUPMASK: held while the panel is open, and no machine spins by itself. A popup that names none
    // holds POPUPMASK_OTHER.
    int popupMask = 0;
    bool popIn = false;               // grows from half its size
    BlackMask backdrop = BLACK_NONE;  // held like the popup mask
};

// The way in of panels and of their pages: it grows from half its size.
void PopIn(Object* target);

// The base of everything that opens over the main scene. A panel finds its elements in OnWake, where its
// bundle is at hand already, and stays hidden until it shows itself: in Open, or when the answer is in that
// it waits for. The rest is done here: its bundle, its bits of the popup mask and the backdrop, its way in
// and out. The hub makes panels from their bundles (shell/panel_table.h) and gives them back when they are
// deleted. A few are made by their owner instead and have no bundle.
class CPanel : public Behaviour {
  public:
    virtual void Close();         // hides it until it is opened again
    virtual void Delete();        // takes it away for good
    virtual void Reposition() {}  // the screen has another size
    virtual bool IsVisible() const;

  protected:
    explicit CPanel(PanelStyle style = {}) : mStyle(style) {}

    void Show();  // in front of its neighbours
    CAssetInfo* GetAsset() const { return mAsset.Get(); }
    void OnDestroy() override;

  private:
    friend class PanelSlotBase;
    void HoldBits(bool on);
    bool IsReplaced() const;

    PanelStyle mStyle;
    CAssetUse mAsset;
    PanelSlotBase* mSlot = nullptr;
    bool mHoldsBits = false;
    bool mReleaseNow = false;
};

// A panel that is opened with these values.
template <class... Args>
class PanelWith : public CPanel {
  public:
    using CPanel::CPanel;
    virtual void Open(Args... args) = 0;
};
