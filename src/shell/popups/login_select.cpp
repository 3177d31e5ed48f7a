/*
 * Lets the player sign in or out with Facebook or Google and goes back to the title scene after
 * each change. Open shows one button of each pair according to the current sessions, and the check
 * marks according to the account's login mode. Facebook is reached by linking the guest account,
 * while Google goes through SwitchTo, which leaves the old service and sets which sign-in is
 * automatic. The spinner is open while an answer is awaited, and it blocks the four service
 * buttons.
 */
#include "shell/popups/login_select.h"

#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/facebook_manager.h"
#include "net/gpgs_login_manager.h"
#include "net/login_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

void CLoginSelect::OnWake() {
    CUIManager::GetInstance().SetLoginSelect(this);
    mGoogle = CUIUtil::FindChild(Owner(), "ButtonGoogle");
    mGoogleOut = CUIUtil::FindChild(Owner(), "ButtonGoogleOut");
    mFacebook = CUIUtil::FindChild(Owner(), "ButtonFB");
    mFacebookOut = CUIUtil::FindChild(Owner(), "ButtonFBOut");
    mGoogleMark = CUIUtil::FindChild(Owner(), "ImageCheck1/mark");
    mFacebookMark = CUIUtil::FindChild(Owner(), "ImageCheck2/mark");
    CUIUtil::Show(Owner(), "ButtonApple", false);

    // Tests the spinner at each tap, so a second request can't begin before the first is answered.
    auto bind = [this](const Ref<Object>& button, void (CLoginSelect::*onClick)()) {
        CUIUtil::AddButtonListener(button.Get(), {this, [this, onClick] {
                                                      if (!mSpinner.IsOpen()) (this->*onClick)();
                                                  }});
    };
    bind(mGoogle, &CLoginSelect::OnClickGoogle);
    bind(mGoogleOut, &CLoginSelect::OnClickGoogleOut);
    bind(mFacebook, &CLoginSelect::OnClickFacebook);
    bind(mFacebookOut, &CLoginSelect::OnClickFacebookOut);
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] {
                                                            PlayClick();
                                                            Close();
                                                        }});
    // Stays hidden until Open has set the buttons and marks.
    CUIUtil::Show(Owner(), false);
}

void CLoginSelect::Open() {
    bool social = CFacebookManager::GetInstance().IsSignedIn();
    bool games = CGPGSLoginManager::GetInstance().IsLoggedIn();
    CUIUtil::Show(mFacebook, !social);
    CUIUtil::Show(mFacebookOut, social);
    CUIUtil::Show(mGoogle, !games);
    CUIUtil::Show(mGoogleOut, games);

    // The marks follow the login mode and not the sessions, so a player can be signed in to a
    // service whose mark is off.
    int mode = CAccountInfo::GetInstance().loginMode;
    CUIUtil::Show(mFacebookMark, mode == CAccountInfo::LOGIN_MODE_FACEBOOK);
    CUIUtil::Show(mGoogleMark,
                  mode == CAccountInfo::LOGIN_MODE_GOOGLE || mode == CAccountInfo::LOGIN_MODE_APPLE);
    Show();
}

void CLoginSelect::OnClickFacebook() {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    if (account.loginMode == CAccountInfo::LOGIN_MODE_FACEBOOK) return;
    PlayClick();
    // Only a guest can be linked. For others the tap just clicks.
    if (!account.guest) return;
    mSpinner.Open();
    auto onLinked = [this](bool linked) {
        mSpinner.Close();
        if (!linked) return;
        // A Google session left over from before is ended, so the restart doesn't begin with both
        // services signed in.
        CGPGSLoginManager& games = CGPGSLoginManager::GetInstance();
        if (games.IsLoggedIn()) games.LogOut();
        Restart();
    };
    // A false return means that the request did not begin, so the spinner is closed here instead
    // of in onLinked.
    if (!CLoginManager::GetInstance().GuestToFB({this, onLinked})) mSpinner.Close();
}

void CLoginSelect::OnClickFacebookOut() {
    PlayClick();
    CLoginManager::GetInstance().LogoutFromFacebook();
    Restart();
}

void CLoginSelect::OnClickGoogle() {
    if (CAccountInfo::GetInstance().loginMode == CAccountInfo::LOGIN_MODE_GOOGLE) return;
    PlayClick();
    CGPGSLoginManager& games = CGPGSLoginManager::GetInstance();
    // A session that is already there needs no new sign-in, only the change of mode.
    if (games.IsLoggedIn()) return SwitchTo(CAccountInfo::LOGIN_MODE_GOOGLE);
    mSpinner.Open();
    games.TryLogin({this, [this](bool success) {
                        mSpinner.Close();
                        // Success alone isn't enough: without a valid account the spinner closes
                        // and the mode stays as it was.
                        if (success && CGPGSLoginManager::GetInstance().IsAccountValid())
                            SwitchTo(CAccountInfo::LOGIN_MODE_GOOGLE);
                    }});
}

void CLoginSelect::OnClickGoogleOut() {
    PlayClick();
    CGPGSLoginManager& games = CGPGSLoginManager::GetInstance();
    if (!games.IsLoggedIn()) return;
    games.LogOut();
    CAccountInfo& account = CAccountInfo::GetInstance();
    // With all four switched off, no service is left marked for automatic sign-in at the restart.
    account.EnableGuestAutoLogin(false);
    account.EnableGoogleAutoLogin(false);
    account.EnableFacebookLogin(false);
    account.EnableAppleAutoLogin(false);
    Restart();
}

void CLoginSelect::SwitchTo(int loginMode) {
    CAccountInfo& account = CAccountInfo::GetInstance();
    // Ends the session of the mode being left. OnClickGoogle returns early when the mode is
    // already Google, so this can't end the Google session that is about to be used.
    if (account.loginMode == CAccountInfo::LOGIN_MODE_GOOGLE) CGPGSLoginManager::GetInstance().LogOut();
    if (account.loginMode == CAccountInfo::LOGIN_MODE_FACEBOOK)
        CLoginManager::GetInstance().LogoutFromFacebook();
    // At most one flag stays on: for LOGIN_MODE_GOOGLE, Google is set to true and the other three
    // to false.
    account.EnableGuestAutoLogin(false);
    account.EnableGoogleAutoLogin(loginMode == CAccountInfo::LOGIN_MODE_GOOGLE);
    account.EnableFacebookLogin(loginMode == CAccountInfo::LOGIN_MODE_FACEBOOK);
    account.EnableAppleAutoLogin(loginMode == CAccountInfo::LOGIN_MODE_APPLE);
    Restart();
}

void CLoginSelect::Restart() {
    if (CGameManager* scene = CGameManager::GetInstance()) scene->GotoTitle();
}
