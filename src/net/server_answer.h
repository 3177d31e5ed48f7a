#pragma once

#include <concepts>
#include <optional>
#include <string>
#include <tuple>
#include <utility>

#include "base/record.h"
#include "net/json_mng2.h"

// What came of a request, judged by the operation's description.
struct ServerAnswer {
    enum State {
        Succeeded,
        Refused,      // by another "ret"
        SessionOver,  // the scene has been told already
        Unreadable,   // came, but is no JSON or names no "ret"
        Lost,         // none came; the server may have done what was asked
        NotSent,      // the server has heard nothing of it
    };
    State state = Lost;
    int ret = -1;
    CJSONMng2 json;
    std::string text;             // as received, or the reason why nothing was
    std::string request;          // what was asked, if that carries value
    bool isLoadedRepeat = false;  // the balances may hold what it brings (net/ledger.h)
    // Asked for before the day changed: it must not say of the new one that its free roll is used up, or who
    // has got a gift. Coins and rubies count as ever.
    bool isOfOldDay = false;

    bool IsSucceeded() const { return state == Succeeded; }
    bool IsUnknown() const { return state == Lost || state == Unreadable; }  // it may have succeeded
    bool HasArrived() const { return state != Lost && state != NotSent; }
    template <class R>
    std::optional<R> Map() const {  // none unless it succeeded
        return IsSucceeded() ? CreateFromJson<R>(json.Root()) : std::nullopt;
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
