#pragma once

#include "engine/callback.h"
#include "engine/ui/toggle.h"

// The terms of use and the privacy policy, which a new player accepts before anything else.
class CTermPopup : public Component {
  public:
    void Open(Callback<> accepted);
    void Close();

  protected:
    void OnWake() override;

  private:
    bool IsAccepted() const;
    void Refresh();
    void OnClickContinue();

    Ref<Toggle> mTerm, mPolicy;
    Callback<> mCallback;
};
