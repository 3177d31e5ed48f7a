#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>

#include "base/record.h"
#include "engine/callback.h"
#include "engine/http.h"
#include "net/json_mng2.h"

// How every feature talks to the game server. An operation is a description, the keys it sends, and the step
// that takes its answer:
//
//     CallSlot<int64_t> mPayout;                                            // in the manager
//     static const CallSpec kPayout{.path = CURLInfo::URL_VAULT};           // what it is
//
//     void CVaultManager::GetVaultCredit(OnRequestResult5 callback) {
//         mPayout.Call(kPayout, {}, std::move(callback),
//                      [](ServerAnswer& answer) { return answer.json.GetLong("rc", 0); });
//     }
//
// The rest is done here: session keys, one request at a time, reading the answer, the end of the session, and
// the callback, which gets false and empty values after any failure.

// The account's keys that come before the operation's own.
enum class SessionKeys { All, NoGameKey, Login, None };  // ep hc session gk, ep hc session, ep hc, -

// What a call does while its slot is busy: the newest callback gets the answer, or the call is dropped
// together with its callback.
enum class WhileBusy { NewestCallback, Refuse };

inline bool IsRetZero(int ret) {
    return ret == 0;
}
inline bool IsAnyRet(int) {
    return true;
}  // below 90

struct CallSpec {
    const char* path = "";  // below "/NewGame/", or a whole URL
    SessionKeys keys = SessionKeys::All;
    bool (*succeeds)(int ret) = IsRetZero;
    bool sessionErrors = true;  // a "ret" of 90 and more says that the session is over
    int missingRet = -1;        // what an answer without "ret" counts as
    WhileBusy whileBusy = WhileBusy::NewestCallback;
    bool seesFailures = false;  // the answer's step also runs for answers that don't succeed
    bool isSpin = false;        // the credit isn't reloaded meanwhile
};

// What a request sends. Usually keys in the order given here, all as text:
//
//     {{"ac", avatarCode}, {"rt", requestType}}           or, for keys that may be missing,
//     CallInfo info; if (!location.empty()) info.Add("lc", location);
class CallInfo {
  public:
    struct Key {
        Key(std::string_view name, std::string_view value) : name(name), value(value) {}
        Key(std::string_view name, std::integral auto value) : name(name), value(std::to_string(value)) {}
        std::string name;
        std::string value;
    };

    CallInfo() : mJson(Json::Object()) {}
    CallInfo(std::initializer_list<Key> keys);
    template <class T>
    CallInfo& Add(std::string_view name, const T& value) {
        return Add(Key(name, value));
    }
    CallInfo& AddGameKey();  // for operations that send it among their own keys

    static CallInfo Text(std::string text);   // a fixed text in place of the keys
    static CallInfo Record(Json record);      // values keep their types; the session keys come first
    static CallInfo Form(FormFields fields);  // plain form fields and nothing else

    FormFields MakeForm(SessionKeys keys) const;

  private:
    CallInfo& Add(const Key& key);

    Json mJson;
    FormFields mForm;  // ready made, in place of mJson
};

struct ServerAnswer {
    enum State {
        Succeeded,
        Refused,      // by another "ret"
        SessionOver,  // the scene has been told already
        Unreadable,   // came, but is no JSON
        Lost,         // none came; the server may have done what was asked
        NotSent,      // the server has heard nothing of it
    };
    State state = Lost;
    int ret = -1;
    CJSONMng2 json;
    std::string text;  // as received, or the reason why nothing was

    bool IsSucceeded() const { return state == Succeeded; }
    bool HasArrived() const { return state != Lost && state != NotSent; }
    template <class R>
    std::optional<R> Map() const {
        return CreateFromJson<R>(json.Root());
    }
};

// What the answer's step returns: the callback's values, or kFailed. A step for a callback without values
// returns a bool.
struct CallFailed {};
inline constexpr CallFailed kFailed;

template <class... R>
struct CallResult {
    CallResult(CallFailed = {}) {}
    CallResult(R... values) : isSucceeded(true), values(std::move(values)...) {}
    // A mapped record, or none when the answer doesn't fit it.
    template <class T>
    requires std::same_as<std::tuple<T>, std::tuple<R...>> CallResult(std::optional<T> record)
        : isSucceeded(record.has_value()) {
        if (record) std::get<0>(values) = std::move(*record);
    }
    static CallResult Failed(R... values) {
        CallResult result(std::move(values)...);
        result.isSucceeded = false;
        return result;
    }
    bool isSucceeded = false;
    std::tuple<R...> values;
};

template <>
struct CallResult<> {
    CallResult(CallFailed = {}) {}
    CallResult(bool isSucceeded) : isSucceeded(isSucceeded) {}
    bool isSucceeded = false;
    std::tuple<> values;
};

// Slots that share one wait flag. While one of them is busy, calls of the others fail on the next frame.
class CallLine;
class CallGroup {
  public:
    bool IsWait() const;

  private:
    friend class CallLine;
    const CallLine* mBusy = nullptr;
};

// The part of a slot that doesn't depend on its callback.
class CallLine {
  public:
    explicit CallLine(CallGroup* group = nullptr) : mGroup(group) {}
    ~CallLine() { Drop(); }
    CallLine(const CallLine&) = delete;
    CallLine& operator=(const CallLine&) = delete;

    bool IsWait() const;  // a request is on its way

  protected:
    using Handler = std::function<void(ServerAnswer&)>;

    void Send(const CallSpec& spec, const CallInfo& info, Handler handler);
    static void NextFrame(std::function<void()> action);
    bool IsGroupBusy() const;
    void Drop();  // the answer on its way reaches nobody

  private:
    CallGroup* mGroup;
    std::shared_ptr<int> mPending;  // held while waiting; the request holds it weakly
    uint32_t mSession = 0;
};

// One operation of a manager: its wait flag and its callback. It ends with the session (net/session_scope.h),
// and may be destroyed at any time.
template <class... R>
class CallSlot : public CallLine {
  public:
    using Done = Callback<bool, R...>;
    using Step = std::function<CallResult<R...>(ServerAnswer&)>;
    using CallLine::CallLine;

    // Without a step the callback only learns whether it succeeded.
    void Call(const CallSpec& spec, const CallInfo& info, Done callback, Step onAnswer = {}) {
        if (IsWait() && spec.whileBusy == WhileBusy::Refuse) return;
        if (IsGroupBusy()) return NextFrame([callback] { callback(false, R()...); });
        mCallback = std::move(callback);
        if (IsWait()) return;
        Send(spec, info, [this, all = spec.seesFailures, step = std::move(onAnswer)](ServerAnswer& answer) {
            Done done = std::exchange(mCallback, {});  // before the step, which may call this operation again
            CallResult<R...> result;
            result.isSucceeded = answer.IsSucceeded();
            if (step && (result.isSucceeded || all)) result = step(answer);
            std::apply([&](R&... values) { done(result.isSucceeded, std::move(values)...); }, result.values);
        });
    }

    // For calls that bring no callback and leave the one that waits in its place.
    Done TakeCallback() { return IsWait() ? std::exchange(mCallback, {}) : Done(); }

    // The request goes on, but its caller is no longer interested.
    void DropCallback() { mCallback = {}; }
    void DropCallback(const Referable* owner) {
        if (mCallback.SameOwner(owner)) mCallback = {};
    }
    void Clear() {
        Drop();
        mCallback = {};
    }

  private:
    Done mCallback;
};
