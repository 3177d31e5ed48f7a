/*
 * Keeps the record of who is signed in and the part of it that outlasts a run. The identity comes
 * from a stored guest account, from a new one, or from a service through AdoptIdentity;
 * ParseSession then adds the session keys and the names the server sent. Each of these paths also
 * derives the name forms, so they must be changed together. The guest's id and password are
 * encrypted in the preferences, while the automatic choices and the flags are plain entries.
 */
#include "net/account_info.h"

#include <optional>

#include "base/aes_cipher.h"
#include "base/byte_util.h"
#include "base/player_name.h"
#include "base/secure_random.h"
#include "base/settings.h"
#include "base/text.h"
#include "engine/preferences.h"

namespace {

// Phones already hold data under these keys; renaming one loses what was saved under it.
constexpr const char* kStartedBefore = "gfs";
constexpr const char* kTermsAccepted = "tmval";
constexpr const char* kGuestId = "gai3";
constexpr const char* kGuestPassword = "gaip";
constexpr const char* kGuestAuto = "gal";
constexpr const char* kGoogleAuto = "golal";
constexpr const char* kFacebookAuto = "fbal";
constexpr const char* kAppleAuto = "apal";

std::optional<std::string> Decrypt(const std::string& stored) {
    return AES256Cipher::AES_decrypt(stored, Settings().guestKey);
}

void StoreEncrypted(const char* key, const std::string& text) {
    // If the encryption fails nothing is written, and an older value stays.
    if (auto cipher = AES256Cipher::AES_encrypt(text, Settings().guestKey))
        Preferences::Get().SetText(key, *cipher);
}

std::string UrlSafeBase64(const std::string& text) {
    return CByteUtil::ToUrlSafe(CByteUtil::ToBase64UTF8(text));
}

std::string GuestName(const std::string& id) {
    // Replaces every "g", so "g123" becomes "guest123".
    return ReplaceAll(id, "g", "guest");
}

std::string RandomNumberText(uint32_t bound) {
    return std::to_string(SecureRandomBelow(bound));
}

}  // namespace

CAccountInfo& CAccountInfo::GetInstance() {
    static CAccountInfo instance;
    return instance;
}

void CAccountInfo::Clear() {
    // Only the three copied fields survive. The id, token, session and names return to their
    // defaults, and guestAutoLogin is false until FindGuestAccount reads it again.
    CAccountInfo fresh;
    fresh.guestPW = guestPW;
    fresh.appleAutoLogin = appleAutoLogin;
    fresh.googleAutoLogin = googleAutoLogin;
    *this = fresh;
}

void CAccountInfo::AdoptIdentity(int mode, const std::string& newId, const std::string& newToken,
                                 const std::string& name) {
    // This holds for Google and Apple as well; loginMode tells them apart.
    guest = true;
    loginMode = mode;
    id = newId;
    token = newToken;
    SetSingleName(name);
    userNameBase64 = UrlSafeBase64(name);
}

void CAccountInfo::SetSingleName(const std::string& name) {
    userName = displayName = shortName = name;
}

void CAccountInfo::ValidateUserName() {
    // "Anna" and "Smith" give the user name "Anna___Smith". With "Anna" alone the user name is
    // "unknown" but the displayed names are "Anna"; with only a last name all forms are "unknown".
    const bool hasBoth = !firstName.empty() && !lastName.empty();
    userName = hasBoth ? firstName + "___" + lastName : "unknown";
    userNameBase64 = UrlSafeBase64(userName);
    if (hasBoth) {
        PlayerName name = PlayerName::FromFull(userName);
        displayName = name.display;
        shortName = name.brief;
    } else {
        displayName = shortName = firstName.empty() ? "unknown" : firstName;
    }
}

void CAccountInfo::ParseSession(const CJSONMng2& json) {
    session = json.GetString("session");
    li = json.GetString("li");
    lk = json.GetString("lk");
    lki = json.GetString("lki");
    gameKey = json.GetLong("gk", 0);
    firstLogin = json.GetInt("dg", 0) != 0;
    // An address already known from the sign-in wins over the server's.
    if (email.empty()) email = json.GetString("em");

    std::string sentName = json.GetString("un");
    // Without a name in the answer, the forms set earlier stay as they are.
    if (sentName.empty()) return;
    PlayerName name = PlayerName::FromBase64(sentName);
    // The name arrives in Base64 already, so only its alphabet is changed instead of encoding it
    // anew.
    userNameBase64 = CByteUtil::ToUrlSafe(sentName);
    userName = name.full;
    displayName = name.display;
    shortName = name.brief;
    // A name without a first part leaves firstName and lastName untouched, though the full and
    // displayed forms are already replaced.
    if (name.first.empty()) return;
    firstName = name.first;
    lastName = name.last;
}

bool CAccountInfo::FindGuestAccount() {
    const Preferences& store = Preferences::Get();
    appleAutoLogin = false;
    // Read before the guest account is looked for, so the choice is valid even when the result is
    // false.
    googleAutoLogin = store.GetInt(kGoogleAuto) != 0;
    guestAutoLogin = false;
    // From here on a false result may still leave guest, token and id changed. Callers have to go
    // by the result, not by these fields.
    if (!store.Has(kGuestId)) return false;

    guest = true;
    token = RandomNumberText(2'100'000'000);
    id = store.GetText(kGuestId);
    guestPW = store.GetText(kGuestPassword);
    if (id.empty() || guestPW.empty()) return false;

    guestPW = Decrypt(guestPW).value_or(guestPW);  // the first versions stored it as it is
    // Replaces the encrypted text that was only needed for the check above. An id that can't be
    // decrypted comes back empty, has no "g" and is refused below.
    id = LoadGuestId();
    if (id.find('g') == id.npos) return false;

    SetSingleName(GuestName(id));
    userNameBase64 = UrlSafeBase64(id);
    guestAutoLogin = store.GetInt(kGuestAuto) == 1;
    // Guest and Google can't both be automatic in memory; the guest wins, and the stored Google
    // choice stays.
    if (guestAutoLogin) googleAutoLogin = false;
    return true;
}

std::string CAccountInfo::LoadGuestId() const {
    return Decrypt(Preferences::Get().GetText(kGuestId)).value_or("");
}

void CAccountInfo::SaveGuestAccount(const std::string& newId) {
    id = newId;
    // The password is the Base64 form of a random number. It is made here and kept on the phone,
    // so deleting the entry loses it.
    guestPW = CByteUtil::ToBase64UTF8(RandomNumberText(2'147'483'647));
    SetSingleName(GuestName(id));
    userNameBase64 = UrlSafeBase64(userName);
    // The id comes last: without it there is no account, so a crash in between leaves none that can't sign
    // in.
    StoreEncrypted(kGuestPassword, guestPW);
    StoreEncrypted(kGuestId, id);
}

void CAccountInfo::DeleteGuestId() {
    // The id goes first: if this is interrupted, FindGuestAccount finds no id and reports no
    // account. The fields in memory are not touched.
    for (const char* key : {kGuestId, kGuestPassword, kGuestAuto})
        Preferences::Get().Delete(key);
}

void CAccountInfo::EnableGuestAutoLogin(bool enabled) {
    guestAutoLogin = enabled;
    // Turning it off stores 0 and keeps the key, so readers must compare the value and not just
    // test for the key.
    Preferences::Get().SetInt(kGuestAuto, enabled);
}

void CAccountInfo::EnableGoogleAutoLogin(bool enabled) {
    googleAutoLogin = enabled;
    Preferences::Get().SetInt(kGoogleAuto, enabled);
}

void CAccountInfo::EnableAppleAutoLogin(bool enabled) {
    appleAutoLogin = enabled;
    Preferences::Get().SetInt(kAppleAuto, enabled);
}

void CAccountInfo::EnableFacebookLogin(bool enabled) {
    if (enabled == CheckFBAutoLogin()) return;
    if (enabled) {
        Preferences::Get().SetInt(kFacebookAuto, 1);
    } else {
        // Here the key's presence is the choice, whatever its value, so turning it off has to
        // delete it. The accepted terms and the first start work the same way.
        Preferences::Get().Delete(kFacebookAuto);
    }
}

bool CAccountInfo::CheckFBAutoLogin() const {
    return Preferences::Get().Has(kFacebookAuto);
}

void CAccountInfo::DeleteGuestAutoLogin() {
    guestAutoLogin = false;
    Preferences::Get().Delete(kGuestAuto);
}

bool CAccountInfo::CheckTerm() const {
    return Preferences::Get().Has(kTermsAccepted);
}

void CAccountInfo::SaveAgree() {
    Preferences::Get().SetInt(kTermsAccepted, 1);
}

void CAccountInfo::DeleteAgree() {
    Preferences::Get().Delete(kTermsAccepted);
}

bool CAccountInfo::IsFirstStart() const {
    return !Preferences::Get().Has(kStartedBefore);
}

void CAccountInfo::ClearFirstStart() {
    Preferences::Get().SetInt(kStartedBefore, 1);
}
