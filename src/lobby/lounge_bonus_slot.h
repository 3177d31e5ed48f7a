#pragma once

#include "lobby/ambrelo_panel.h"

class CVipLoungeControl;

// What the lounge does for its bonus slot: it moves the camera to the machine and back, switches the
// machine's buttons, lets the host wish good luck, and makes room for the music.
class LoungeBonusSlot {
  public:
    explicit LoungeBonusSlot(CVipLoungeControl& lounge) : mLounge(lounge) {}

    void InitAmbrelo(const CAssetInfo* asset);
    void StartAmbrelo(bool on);
    void OnAmbreloButtonClick(int buttonId);
    void CloseAmbrelo();
    void OnFloorReached();  // runs a close that came while the camera was on its way
    bool IsPlayWaiting() const { return mAmbrelo && mAmbrelo->IsPlayWaiting(); }
    void Leave();  // for another place, without going through the upper floor
    void OnCreditChanged();

    // The machine reports.
    void OnAmbreloReady();
    void OnAmbreloReadySpin();
    void OnAmbreloSpinReadyAniDone();  // the host does
    void OnShowAmbreloPaytable(bool visible);
    void OnCloseAmbrelo();

  private:
    void PrepareAmbreloButton();

    CVipLoungeControl& mLounge;
    Ref<AmbreloPanel> mAmbrelo;
    bool mCloseWaits = false;
};
