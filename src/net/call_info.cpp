/*
 * Builds the form fields of a request. The constructor and the Add methods gather keys in mJson,
 * Record replaces that object whole, and Text and Form fill mForm instead; MakeForm turns
 * whichever was used into the final fields.
 */
#include "net/call_info.h"

#include "net/account_info.h"

CallInfo::CallInfo(std::initializer_list<Key> keys) : CallInfo() {
    for (const Key& key : keys)
        Add(key);
}

CallInfo& CallInfo::Add(const Key& key) {
    mJson.Set(key.name, key.value);
    return *this;
}

CallInfo& CallInfo::AddGameKey() {
    return Add("gk", CAccountInfo::GetInstance().gameKey);
}

CallInfo& CallInfo::AddUserName(std::string_view name) {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    return account.IsBase64NameValid() ? Add(name, account.userNameBase64) : *this;
}

CallInfo CallInfo::Text(std::string text) {
    return Form({{"info", std::move(text)}});
}

CallInfo CallInfo::Record(Json record) {
    CallInfo info;
    info.mJson = std::move(record);
    return info;
}

CallInfo CallInfo::Form(FormFields fields) {
    CallInfo info;
    info.mForm = std::move(fields);
    return info;
}

FormFields CallInfo::MakeForm(SessionKeys keys) const {
    // A ready form goes out as it is, without session keys. An empty one counts as none, so the
    // JSON below is sent instead.
    if (!mForm.empty()) return mForm;
    const CAccountInfo& account = CAccountInfo::GetInstance();
    Json info = Json::Object();
    if (keys != SessionKeys::None) info.Set("ep", account.ep).Set("hc", account.hc);
    // The position of gk is all that sets SessionLast apart from All: ep, hc, gk, session here,
    // but ep, hc, session, gk there. That is why gk has two lines around the session.
    if (keys == SessionKeys::SessionLast) info.Set("gk", std::to_string(account.gameKey));
    if (keys != SessionKeys::None && keys != SessionKeys::Login) info.Set("session", account.session);
    if (keys == SessionKeys::All) info.Set("gk", std::to_string(account.gameKey));
    for (const auto& [name, value] : mJson.Entries())
        info.Set(name, value);
    return {{"info", info.Dump()}};
}
