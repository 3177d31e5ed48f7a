#pragma once

#include "engine/callback.h"
#include "titles/kit/slot_title_popup.h"

// Drimora's pay table, and the notice of re-spins. That has neither a button nor a count and always closes
// by itself; when the bundle lacks it, at once.
class CDrimoraPopup : public CSlotTitlePopup {
  public:
    void OpenFreespin(bool isMore, Callback<> onClosed);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    Ref<Object> mFreespin;
    float mTimeLeft = 0;
    Callback<> mFreeCallback;
};
