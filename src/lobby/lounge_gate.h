#pragma once

#include "engine/callback.h"
#include "shell/spinner.h"

class CVipLoungeControl;

// The way out of the lounge. Before the player leaves, the day's check-in is offered, once; then comes the
// casino, or whatever else was asked for.
class LoungeGate {
  public:
    explicit LoungeGate(CVipLoungeControl& lounge) : mLounge(lounge) {}

    void OnStartCheckin(Callback<> callback);  // none: to the casino
    void OnCheckinClosed() { Depart(); }
    void OnLoadVipRoom();

  private:
    void RequestCheckinTest();
    void OnTestCheckinResult(bool success, bool checkinOn);
    void OpenCheckin();
    void Depart();
    void DoEnterLobby();

    CVipLoungeControl& mLounge;
    Callback<> mCheckinCallback;
    bool mIsLeaving = false;  // asked to leave, and not gone yet
    Spinner mSpinner{UI_CODE_CHECKIN};
};
