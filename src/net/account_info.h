#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "net/json_mng2.h"

inline namespace MYNETWORK {

// Who is signed in: the identity and its credential, the session keys that every request carries, the
// player's names, and the choices that the phone remembers between runs. The sign-in fills it; one exists.
struct CAccountInfo {
    static constexpr int LOGIN_MODE_GUEST = 0;
    static constexpr int LOGIN_MODE_FACEBOOK = 1;
    static constexpr int LOGIN_MODE_APPLE = 2;
    static constexpr int LOGIN_MODE_GOOGLE = 3;

    static CAccountInfo& GetInstance();
    void Clear();  // when the boot scene starts; what the phone remembers stays

    bool guest = false;  // any identity but the social network's
    bool guestAutoLogin = false;
    bool appleAutoLogin = false;
    bool googleAutoLogin = false;

    std::string id;
    std::string guestPW;
    std::string token;

    std::string ep;
    std::string hc;
    std::string session;
    int64_t gameKey = 0;

    std::string userName;  // first and last name joined by "___", or the single name
    std::string userNameBase64;
    std::string firstName;
    std::string lastName;
    std::string displayName;  // Anna Smith
    std::string shortName;    // Anna S.
    std::string email;
    std::string tfb;  // the social network's business token

    std::string li;
    std::string lk;
    std::string lki;

    bool firstLogin = false;
    int loginMode = LOGIN_MODE_GUEST;
    bool chatServerStatus = false;

    void SetGuestLogin() { loginMode = LOGIN_MODE_GUEST; }
    void SetFacebookLogin() { loginMode = LOGIN_MODE_FACEBOOK; }

    // Takes over who signed in through the games services or Apple.
    void AdoptIdentity(int mode, const std::string& newId, const std::string& newToken,
                       const std::string& name);

    bool IsMyId(std::string_view other) const { return !id.empty() && id == other; }
    bool IsBase64NameValid() const { return !userNameBase64.empty(); }
    bool IsSessionValid() const { return !session.empty(); }
    bool IsEmailValid() const { return !email.empty(); }
    bool CheckTokenForBusiness() const { return !tfb.empty(); }

    void ValidateUserName();                   // all name forms from the first and the last name
    void ParseSession(const CJSONMng2& json);  // the session's part of the sign-in answer

    // The stored guest account; the id is encrypted on the phone.
    bool FindGuestAccount();  // false without a usable one; loads the automatic choices too
    std::string LoadGuestId() const;
    void SaveGuestAccount(const std::string& newId);
    void DeleteGuestId();

    // Which sign-in the next start uses by itself.
    void EnableGuestAutoLogin(bool enabled);
    void EnableGoogleAutoLogin(bool enabled);
    void EnableAppleAutoLogin(bool enabled);
    void EnableFacebookLogin(bool enabled);
    bool CheckFBAutoLogin() const;
    void DeleteGuestAutoLogin();

    bool CheckTerm() const;
    void SaveAgree();
    void DeleteAgree();

    bool IsFirstStart() const;
    void ClearFirstStart();

  private:
    void SetSingleName(const std::string& name);
};

}  // namespace MYNETWORK
