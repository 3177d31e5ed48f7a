#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <tuple>
#include <utility>

#include "engine/callback.h"
#include "net/call_info.h"
#include "net/call_spec.h"
#include "net/ledger.h"
#include "net/reward.h"
#include "net/server_answer.h"

// How every feature talks to the game server. An operation is a description, the keys it sends, and the step
// that takes its answer:
//
//     CallSlot<Reward> mPayout;                                                        // in the manager
//     constexpr CallSpec kPayout{.path = CURLInfo::URL_VAULT, .carriesValue = true};   // what it is
//
//     void CVaultManager::GetVaultCredit(OnReward callback) {
//         mPayout.Call(kPayout, {}, std::move(callback),
//                      [](ServerAnswer& answer) { return Reward(answer.json.GetAmount("rc")); });
//     }
//
// The rest is done here: session keys, one request at a time, reading the answer, the end of the session, and
// the callback, which gets false and empty values after any failure.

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
    static void LogFailure(const CallSpec& spec, const ServerAnswer& answer);
    // An operation that brings value and doesn't say so would lose it with its answer.
    static void CheckValue(const CallSpec& spec, const Reward& reward);
    template <class T>
    static void CheckValue(const CallSpec&, const T&) {}
    static void NextFrame(std::function<void()> action);
    bool IsGroupBusy() const;
    void Drop();  // the answer on its way reaches nobody
    void NoteUnknown(const std::string& request, bool isOfThisSession = true);

  private:
    bool NoteOutcome(const ServerAnswer& answer);  // true for a loaded repeat

    CallGroup* mGroup;
    std::shared_ptr<int> mPending;  // held while waiting; the request holds it weakly
    uint32_t mSession = 0;
    uint32_t mUnknownSession = 0;  // the last one in which an outcome was unknown
    // Its requests that had one, each with the ledger's count of loads at that time.
    std::map<std::string, int64_t> mUnknownRequests;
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
        Send(spec, info, [this, spec, step = std::move(onAnswer)](ServerAnswer& answer) {
            Done done = std::exchange(mCallback, {});  // before the step, which may call this operation again
            CallResult<R...> result;
            result.isSucceeded = answer.IsSucceeded();
            Ledger::SetReadingRepeat(answer.isLoadedRepeat);
            if (step && (result.isSucceeded || spec.seesFailures)) result = step(answer);
            Ledger::SetReadingRepeat(false);
            // What it has brought is as unknown as after a lost answer.
            if (spec.carriesValue && answer.IsSucceeded() && !result.isSucceeded) NoteUnknown(answer.request);
            if (!result.isSucceeded) LogFailure(spec, answer);
            std::apply([&](const R&... values) { (CheckValue(spec, values), ...); }, result.values);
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
