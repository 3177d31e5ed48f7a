#include "net/server_call.h"

#include "net/account_info.h"
#include "net/http_manager.h"
#include "net/network_common_mng.h"
#include "net/session_scope.h"
#include "net/url_info.h"

namespace {

constexpr int kFirstSessionError = 90;

std::string GetUrl(std::string_view path) {
    return path.starts_with("http") ? std::string(path) : CURLInfo::GetUrl(path);
}

ServerAnswer::State Judge(const CallSpec& spec, const HttpAnswer& http, const ServerAnswer& answer) {
    if (!http.Ok()) return http.sent ? ServerAnswer::Lost : ServerAnswer::NotSent;
    if (!answer.json) return ServerAnswer::Unreadable;
    if (spec.sessionErrors && answer.ret >= kFirstSessionError) return ServerAnswer::SessionOver;
    return spec.succeeds(answer.ret) ? ServerAnswer::Succeeded : ServerAnswer::Refused;
}

ServerAnswer ReadAnswer(const CallSpec& spec, const HttpAnswer& http) {
    ServerAnswer answer;
    answer.text = http.Ok() ? http.body : http.error;
    if (http.Ok()) answer.json = CJSONMng2::Create(answer.text);
    answer.ret = answer.json.GetInt("ret", spec.missingRet);
    answer.state = Judge(spec, http, answer);
    return answer;
}

}  // namespace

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
    if (!mForm.empty()) return mForm;
    const CAccountInfo& account = CAccountInfo::GetInstance();
    Json info = Json::Object();
    if (keys != SessionKeys::None) info.Set("ep", account.ep).Set("hc", account.hc);
    if (keys == SessionKeys::All || keys == SessionKeys::NoGameKey) info.Set("session", account.session);
    if (keys == SessionKeys::All) info.Set("gk", std::to_string(account.gameKey));
    for (const auto& [name, value] : mJson.Entries())
        info.Set(name, value);
    return {{"info", info.Dump()}};
}

bool CallGroup::IsWait() const {
    return mBusy && mBusy->IsWait();
}

bool CallLine::IsWait() const {
    return mPending && mSession == SessionScope::Current();
}

bool CallLine::IsGroupBusy() const {
    return mGroup && mGroup->mBusy != this && mGroup->IsWait();
}

void CallLine::Send(const CallSpec& spec, const CallInfo& info, Handler handler) {
    mPending = std::make_shared<int>();
    mSession = SessionScope::Current();
    if (mGroup) mGroup->mBusy = this;

    CWebRequest& request = CHttpManager::GetInstance().GetRequestOne();
    request.Clear();
    if (spec.isSpin) request.SetSpin();
    for (auto& [name, value] : info.MakeForm(spec.keys))
        request.AddData(name, value);
    auto onAnswer = [this, pending = std::weak_ptr(mPending), spec,
                     handler = std::move(handler)](const HttpAnswer& http) {
        if (pending.expired() || !IsWait()) return;
        ServerAnswer answer = ReadAnswer(spec, http);
        Drop();
        if (answer.state == ServerAnswer::SessionOver) CNetworkCommonMng::GetInstance().OnSessionError();
        handler(answer);
    };
    request.SendPost(GetUrl(spec.path), CWebRequest::OnAnswer::Process(std::move(onAnswer)));
}

void CallLine::NextFrame(std::function<void()> action) {
    CHttpManager::GetInstance().NextFrame(std::move(action));
}

void CallLine::Drop() {
    mPending.reset();
    if (mGroup && mGroup->mBusy == this) mGroup->mBusy = nullptr;
}
