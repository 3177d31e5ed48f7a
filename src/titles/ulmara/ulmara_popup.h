#pragma once

#include "engine/callback.h"
#include "titles/kit/slot_title_popup.h"

// Ulmara's pay table, and the panel with which the player sets off the repeats of a win.
class CUlmaraPopup : public CSlotTitlePopup {
  public:
    void OpenGoPopup(Callback<> onGo);
    void OnClickGo();  // also by the machine's stop button; nothing happens while it is closed

  protected:
    void OnWake() override;

  private:
    void OnUpdate(float seconds) override;

    Ref<Object> mGoPopup;
    Callback<> mOnGo;
    float mTime = 0;  // since it opened
};
