/*
 * Signs the player in, first by the way kept from the last time, else by the button he clicks.
 * Each way fills CAccountInfo and then calls Login, which sends what it finds there.
 * OnLoginCompleted receives the server's answers: a success stores the way for the next start and
 * calls mSignedIn, a failure goes to OnLoginFailed, which repeats, shows the buttons again or
 * quits. Init must come before Start, since it sets the boot scene that the callbacks and waits
 * belong to.
 */
#include "shell/boot/boot_login.h"

#include "base/format.h"
#include "base/log.h"
#include "base/string_id.h"
#include "engine/device.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/facebook_manager.h"
#include "net/gpgs_login_manager.h"
#include "net/login_manager.h"
#include "shell/boot/game_start.h"

namespace {

constexpr float kRetryLogin = 1, kRetryGuest = 0.3f;
constexpr UiCode kLoginBox = 0;

}  // namespace

void BootLogin::Init(CGameStart* boot, Object* buttons, Callback<> signedIn) {
    mBoot = boot;
    mButtons = buttons;
    mSignedIn = std::move(signedIn);
    CUIUtil::Show(buttons, false);
    CUIUtil::AddButtonListener(buttons, "ButtonGoogle", {boot, [this] { OnClickGames(); }});
    CUIUtil::AddButtonListener(buttons, "ButtonLogin", {boot, [this] { OnClickSocial(); }});
    CUIUtil::AddButtonListener(buttons, "ButtonGuest", {boot, [this] { OnClickGuest(); }});
}

// Without the social network there are still guests and the games services.
void BootLogin::Start() {
    CAccountInfo& account = CAccountInfo::GetInstance();
    // The order decides when several ways are kept: social network, guest, games services. With
    // none of them the buttons appear.
    if (CFacebookManager::GetInstance().IsInitialized() && account.CheckFBAutoLogin()) return LoginToSocial();
    if (account.FindGuestAccount() && account.guestAutoLogin) {
        account.SetGuestLogin();
        return Login();
    }
    if (account.googleAutoLogin) return OnClickGames();
    ShowButtons();
}

void BootLogin::ShowButtons() {
    mBoot->ShowProgressRound(false);
    CUIUtil::Show(mButtons, true);
}

void BootLogin::HideButtons() {
    mBoot->ShowProgressRound(true);
    CUIUtil::Show(mButtons, false);
}

// The social network

void BootLogin::OnClickSocial() {
    // Tested before the buttons go, so that the player can still pick another way.
    if (!CFacebookManager::GetInstance().IsInitialized()) return;
    HideButtons();
    // Stays off even if the sign-in then fails.
    CAccountInfo::GetInstance().EnableGuestAutoLogin(false);
    LoginToSocial();
}

void BootLogin::LoginToSocial() {
    CFacebookManager& social = CFacebookManager::GetInstance();
    CFacebookManager::OnFBActionCallback done(mBoot, [this](bool success) { OnSocialResult(success); });
    // A session that is still open is tried first; the full sign-in follows when there is none or
    // ProcessLogin declines. done is moved only in the last call, because both may need it.
    if (!social.IsSignedIn() || !social.ProcessLogin(done)) social.LoginToFacebook(std::move(done));
}

void BootLogin::OnSocialResult(bool success) {
    CAccountInfo& account = CAccountInfo::GetInstance();
    CFacebookManager& social = CFacebookManager::GetInstance();
    // A reported success without a session counts as a failure.
    if (!success || !social.IsSignedIn()) {
        social.SignOut();
        account.EnableFacebookLogin(false);
        return ShowButtons();
    }
    // One way at a time is kept, so the others are switched off here.
    account.EnableFacebookLogin(true);
    account.EnableAppleAutoLogin(false);
    account.EnableGoogleAutoLogin(false);
    account.EnableGuestAutoLogin(false);
    account.guest = false;
    // Has to precede Login, which reads the id, token and mode from the account.
    account.SetFacebookLogin();
    Login();
    social.ReadAppRequests();
}

// Guests

void BootLogin::OnClickGuest() {
    HideButtons();
    CAccountInfo& account = CAccountInfo::GetInstance();
    if (!account.FindGuestAccount()) return MakeGuestAccount();
    account.SetGuestLogin();
    Login();
}

void BootLogin::MakeGuestAccount() {
    CLoginManager::GetInstance().CreateGuestAccount(
        {mBoot, [this](bool success, const std::string& id) { OnGuestAccountMade(success, id); }});
}

void BootLogin::OnGuestAccountMade(bool success, const std::string& id) {
    // There is no limit: a new request goes out 0.3 seconds after each failure, with the buttons
    // still hidden.
    if (!success) return After(kRetryGuest, &BootLogin::MakeGuestAccount);
    CAccountInfo& account = CAccountInfo::GetInstance();
    account.SaveGuestAccount(id);
    account.FindGuestAccount();
    account.SetGuestLogin();
    Login();
}

// The games services

void BootLogin::OnClickGames() {
    HideButtons();
    CGPGSLoginManager::GetInstance().TryLogin({mBoot, [this](bool success) {
                                                   // Takes over the identity that signed in.
                                                   if (success && CGPGSLoginManager::GetInstance().Adopt())
                                                       Login();
                                                   else
                                                       ShowButtons();
                                               }});
}

// The game server

void BootLogin::Login() {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    CLoginManager::GetInstance().Login(
        account.id, account.token, account.guest, account.loginMode,
        {mBoot, [this](bool success, int subCode) { OnLoginCompleted(success, subCode); }});
}

void BootLogin::LoginToServer() {
    CLoginManager::GetInstance().LoginToServer(
        {mBoot, [this](bool success, int subCode) { OnLoginCompleted(success, subCode); }});
}

void BootLogin::OnLoginCompleted(bool success, int subCode) {
    if (!success) return OnLoginFailed(subCode);
    // Kept only after the server accepted the player, and before mSignedIn moves on to the loads.
    KeepChoice();
    mSignedIn();
}

// For the next start. The social network's was kept when it answered.
void BootLogin::KeepChoice() {
    CAccountInfo& account = CAccountInfo::GetInstance();
    bool isGuest = account.loginMode == CAccountInfo::LOGIN_MODE_GUEST;
    bool isGoogle = account.loginMode == CAccountInfo::LOGIN_MODE_GOOGLE;
    if (!isGuest && !isGoogle) return;
    account.EnableAppleAutoLogin(false);
    account.EnableGoogleAutoLogin(isGoogle);
    account.EnableGuestAutoLogin(isGuest);
}

void BootLogin::OnLoginFailed(int subCode) {
    switch (subCode) {
        case CLoginManager::LR_LOGIN_FAILED:
            // Only the second step is repeated here, while a code not listed repeats the whole
            // login; both wait a second and have no limit.
            return After(kRetryLogin, &BootLogin::LoginToServer);
        case CLoginManager::LR_NO_ACCOUNT: {
            CAccountInfo& account = CAccountInfo::GetInstance();
            LogWarn("The server does not know this player. Start the game again to sign in anew.");
            // The id that the server doesn't know is removed, so that it isn't used again at the
            // next start.
            if (account.loginMode == CAccountInfo::LOGIN_MODE_GUEST) account.DeleteGuestId();
            return Device::Quit();
        }
        case CLoginManager::LR_BLOCKED:
            // The buttons stay hidden, as a blocked player can only close the box and quit.
            mBoot->ShowProgressRound(false);
            return mBoot->OpenMessageBox(kLoginBox, {mBoot, [] { Device::Quit(); }}, CStringId::ST_ERROR,
                                         CStringId::ST_BLOCKED, CStringId::ST_OK);
        case CLoginManager::LR_INVALID_TOKEN:
            return OpenError(CStringId::ST_INVALID_TOKEN);
        case CLoginManager::LR_AUTH_MISSING:
            return OpenError(CStringId::ST_AUTH_ERROR);
        case CLoginManager::LR_INVALID_AUTH1:
            return OpenError(Format(CStringId::ST_INVALID_AUTH_INFO, 1));
        case CLoginManager::LR_INVALID_AUTH2:
            return OpenError(Format(CStringId::ST_INVALID_AUTH_INFO, 2));
        case CLoginManager::LR_INVALID_AUTH3:
            return OpenError(Format(CStringId::ST_INVALID_AUTH_INFO, 3));
        default:
            return After(kRetryLogin, &BootLogin::Login);
    }
}

// The buttons return together with the box and are shown again when it closes, so the player can
// choose a way anew.
void BootLogin::OpenError(std::string_view message) {
    ShowButtons();
    mBoot->OpenMessageBox(kLoginBox, {mBoot, [this] { ShowButtons(); }}, CStringId::ST_ERROR, message,
                          CStringId::ST_OK);
}

// Runs the wait on the boot scene, because this class is no component and can't run routines
// itself.
void BootLogin::After(float seconds, void (BootLogin::*then)()) {
    mBoot->StartRoutine(Wait(seconds, then));
}

// The method pointer is kept in the coroutine and called on this object, so BootLogin must live as
// long as the wait.
Routine BootLogin::Wait(float seconds, void (BootLogin::*then)()) {
    co_await Seconds(seconds);
    (this->*then)();
}
