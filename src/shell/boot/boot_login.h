#pragma once

#include <string>
#include <string_view>

#include "engine/callback.h"
#include "engine/object.h"
#include "engine/routine.h"

class CGameStart;

// The sign-in of the boot scene: as the player did it the last time, or by his choice among guest, social
// network and games services. Every way ends in Login, which is repeated until the server has answered.
class BootLogin {
  public:
    void Init(CGameStart* boot, Object* buttons, Callback<> signedIn);
    void Start();

  private:
    void ShowButtons();
    void HideButtons();

    void OnClickSocial();
    void LoginToSocial();
    void OnSocialResult(bool success);
    void OnClickGuest();
    void MakeGuestAccount();
    void OnGuestAccountMade(bool success, const std::string& id);
    void OnClickGames();

    void Login();
    void LoginToServer();  // its second step alone
    void OnLoginCompleted(bool success, int subCode);
    void KeepChoice();
    void OnLoginFailed(int subCode);
    void OpenError(std::string_view message);

    void After(float seconds, void (BootLogin::*then)());
    Routine Wait(float seconds, void (BootLogin::*then)());

    CGameStart* mBoot = nullptr;
    Ref<Object> mButtons;
    Callback<> mSignedIn;
};
