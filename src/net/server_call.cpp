/*
 * Sends a slot's request, judges what comes back and passes it to the slot's handler. A marker
 * held weakly by the request, together with the session number, decides whether an answer still
 * has a receiver. Requests whose outcome stayed unknown are remembered by the values they sent, so
 * that a later success of the same request can be told from a new one. Value that may have been
 * lost or repeated on the way puts the ledger in doubt.
 */
#include "net/server_call.h"

#include "base/format.h"
#include "base/log.h"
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
    // Tested before the operation's own rule, so that one which accepts this "ret" still notices
    // the end of the session.
    if (spec.sessionErrors && answer.ret >= kFirstSessionError) return ServerAnswer::SessionOver;
    if (spec.succeeds(answer.ret)) return ServerAnswer::Succeeded;
    // The node itself is looked at, because answer.ret may hold missingRet instead of a number
    // from the server.
    return answer.json.GetNode("ret").ToInt() ? ServerAnswer::Refused : ServerAnswer::Unreadable;
}

ServerAnswer ReadAnswer(const CallSpec& spec, const HttpAnswer& http) {
    ServerAnswer answer;
    answer.text = http.Ok()      ? http.body
                  : http.arrived ? Format("the server answered with status {0}", http.status)
                                 : http.error;
    if (http.Ok()) answer.json = CJSONMng2::Create(answer.text);
    answer.ret = answer.json.GetInt("ret", spec.missingRet);
    answer.state = Judge(spec, http, answer);
    return answer;
}

}  // namespace

bool CallGroup::IsWait() const {
    return mBusy && mBusy->IsWait();
}

bool CallLine::IsWait() const {
    // After a change of session the marker may still be held, but it no longer counts as waiting.
    return mPending && mSession == SessionScope::Current();
}

bool CallLine::IsGroupBusy() const {
    // The slot's own request doesn't count here; Call deals with that one by whileBusy.
    return mGroup && mGroup->mBusy != this && mGroup->IsWait();
}

void CallLine::Send(const CallSpec& spec, const CallInfo& info, Handler handler) {
    // A new marker expires the weak pointer of an earlier request, whose late answer then can't
    // pass for this one's.
    mPending = std::make_shared<int>();
    mSession = SessionScope::Current();
    if (mGroup) mGroup->mBusy = this;

    CWebRequest& request = CHttpManager::GetInstance().GetRequestOne();
    request.Clear();
    std::string form;
    for (auto& [name, value] : info.MakeForm(spec.keys)) {
        request.AddData(name, value);
        if (spec.carriesValue) form += value;
    }
    // The expectation is taken by whichever request comes first, even one without value. With
    // false, the request is noted under -1 instead of the present count of loads, so its success
    // will be treated as a loaded repeat.
    if (Ledger::TakeExpectedRepeat() && spec.carriesValue) NoteUnknown(form, false);
    std::shared_ptr<Ledger::Entry> entry;
    if (spec.isSpin || spec.carriesValue) entry = std::make_shared<Ledger::Entry>(Ledger::Entry::ON_ITS_WAY);
    auto onAnswer = [this, pending = std::weak_ptr(mPending), spec, entry, form, day = SessionScope::Day(),
                     handler = std::move(handler)](const HttpAnswer& http) {
        // The marker must be tested first: it is also expired when this line has been destroyed,
        // and IsWait would then read a dead object.
        if (pending.expired() || !IsWait()) {
            if (spec.carriesValue && entry->IsOfThisSession()) Ledger::Doubt();
            return;
        }
        ServerAnswer answer = ReadAnswer(spec, http);
        answer.isOfOldDay = day != SessionScope::Day();
        answer.request = form;
        // Frees the line and its group before the handler runs, so that the handler can send the
        // next request.
        Drop();
        if (spec.carriesValue) answer.isLoadedRepeat = NoteOutcome(answer);
        if (answer.state == ServerAnswer::SessionOver) CNetworkCommonMng::GetInstance().OnSessionError();
        // Nothing of this line may be used after this, as the callback may destroy it.
        handler(answer);
    };
    request.SendPost(GetUrl(spec.path), CWebRequest::OnAnswer::Process(std::move(onAnswer)));
}

void CallLine::NoteUnknown(const std::string& request, bool isOfThisSession) {
    constexpr int64_t kBeforeSignIn = -1;
    if (std::exchange(mUnknownSession, mSession) != mSession) mUnknownRequests.clear();
    // The first note stays. If the same request is unknown at load count 2 and again at 3, it
    // keeps 2, because the first attempt may already be in what was loaded since.
    mUnknownRequests.try_emplace(request, isOfThisSession ? int64_t(Ledger::CountLoads()) : kBeforeSignIn);
    Ledger::Doubt();
}

// Any success after an unknown outcome may repeat an answer whose value was loaded meanwhile.
bool CallLine::NoteOutcome(const ServerAnswer& answer) {
    if (answer.IsUnknown()) NoteUnknown(answer.request);
    if (!answer.IsSucceeded() || mUnknownSession != mSession) return false;
    Ledger::Doubt();
    // Taking the note out makes the next success of the same request count as new.
    const auto first = mUnknownRequests.extract(answer.request);
    // Noted at count 2, a success at 2 is added as usual; at 3 the balances have been loaded in
    // between, and it is a repeat.
    return first && first.mapped() != Ledger::CountLoads();
}

// Without what was sent and received, which holds the player's keys.
void CallLine::LogFailure(const CallSpec& spec, const ServerAnswer& answer) {
    std::string reason = Format("\"ret\" is {0}", answer.ret);
    if (!answer.HasArrived()) reason = answer.text;
    if (answer.state == ServerAnswer::Unreadable) reason = "the answer is no JSON, or has no \"ret\"";
    if (answer.IsSucceeded()) reason += ", and the game can't use the answer";
    LogInfo(Format("{0} failed: {1}", spec.path, reason));
}

// The pilot fails a run whose log holds this line.
void CallLine::CheckValue(const CallSpec& spec, const Reward& reward) {
    if (!spec.carriesValue && (reward.GetCoins() > 0 || reward.GetRubies() > 0))
        LogError(Format("{0} brings coins or rubies, but its CallSpec has no .carriesValue", spec.path));
}

void CallLine::NextFrame(std::function<void()> action) {
    CHttpManager::GetInstance().NextFrame(std::move(action));
}

void CallLine::Drop() {
    mPending.reset();
    // After a change of session another line may have taken the group over, and its claim must
    // stay.
    if (mGroup && mGroup->mBusy == this) mGroup->mBusy = nullptr;
}
