// The promises of the call layer, on which every operation of the game stands.
#include "net/server_call.h"

#include <algorithm>

#include "base/settings.h"
#include "net/network_common_mng.h"
#include "net/request_result.h"
#include "net/session_scope.h"
#include "net_fixture.h"

namespace {

using ServerCallTest = NetTest;

// Notes every report as "ok 5" or "no 0".
struct Reports {
    std::vector<std::string> list;
    // The callback points to this object, which must still exist when the report comes.
    Callback<bool, int> Add(const std::string& name = "") {
        return Callback<bool, int>::Process([this, name](bool isSucceeded, int value) {
            list.push_back(name + (isSucceeded ? "ok " : "no ") + std::to_string(value));
        });
    }
};
using List = std::vector<std::string>;

// A missing "v" would show up as "ok -1". A failed call reports "no 0" instead, which tells that
// its value didn't come from here.
CallResult<int> ReadValue(ServerAnswer& answer) {
    return answer.json.GetInt("v", -1);
}

// The specs differ from the default in one field each, so that a wrong report points to the rule
// behind it. Every case must give exactly one report and leave the slot free.
TEST_F(ServerCallTest, JudgesEachKindOfAnswer) {
    constexpr CallSpec kDefault{.path = "a.do"};
    constexpr CallSpec kZeroAndTwo{.path = "a.do", .succeeds = [](int ret) { return ret == 0 || ret == 2; }};
    // Accepting any "ret" doesn't switch off the session errors: -1 succeeds, 999 still fails and
    // is reported as one.
    constexpr CallSpec kAny{.path = "a.do", .succeeds = IsAnyRet};
    constexpr CallSpec kPlain{.path = "a.do", .sessionErrors = false};
    // Stands in for a "ret" that the answer doesn't have. With 0 the call succeeds, while the
    // default spec fails on the same body.
    constexpr CallSpec kRecord{.path = "a.do", .missingRet = 0};
    struct Case {
        CallSpec spec;
        std::string body;
        int status;
        std::string report;
        int sessionErrors;
    };
    // 89 and 90 mark the border from which a "ret" counts as a session error. Numbers may come as
    // text, and a good body doesn't save an answer with status 500.
    const Case cases[] = {
        {kDefault, R"({"ret":0,"v":5})", 200, "ok 5", 0},
        {kDefault, R"({"ret":"0","v":"5"})", 200, "ok 5", 0},
        {kDefault, R"({"ret":3,"v":5})", 200, "no 0", 0},
        {kDefault, R"({"ret":89})", 200, "no 0", 0},
        {kDefault, R"({"ret":90})", 200, "no 0", 1},
        {kDefault, R"({"v":5})", 200, "no 0", 0},
        {kDefault, "<html>", 200, "no 0", 0},
        {kDefault, "", 200, "no 0", 0},
        {kDefault, R"({"ret":0,"v":5})", 500, "no 0", 0},
        {kDefault, "", kLost, "no 0", 0},
        {kZeroAndTwo, R"({"ret":2,"v":5})", 200, "ok 5", 0},
        {kZeroAndTwo, R"({"ret":1,"v":5})", 200, "no 0", 0},
        {kAny, R"({"ret":-1,"v":5})", 200, "ok 5", 0},
        {kAny, R"({"ret":999,"v":5})", 200, "no 0", 1},
        {kPlain, R"({"ret":999,"v":5})", 200, "no 0", 0},
        {kRecord, R"({"v":5})", 200, "ok 5", 0},
    };
    int sessionErrors = 0;
    CNetworkCommonMng::GetInstance().SetSessionErrorCallback(Callback<>::Process([&] { ++sessionErrors; }));
    for (const Case& test : cases) {
        SCOPED_TRACE(test.body + " " + test.report);
        sessionErrors = 0;
        Answer("a.do", test.body, test.status);
        CallSlot<int> slot;
        Reports reports;
        slot.Call(test.spec, {}, reports.Add(), ReadValue);
        Frames();
        EXPECT_EQ(reports.list, List{test.report});
        EXPECT_EQ(sessionErrors, test.sessionErrors);
        EXPECT_FALSE(slot.IsWait());
    }
}

TEST_F(ServerCallTest, SendsTheSessionKeysBeforeTheOperationsOwn) {
    // This is 2 to the power of 53, plus 1, the first whole number that a double can't hold.
    // Passed through a double it would end in 2 instead of 3.
    SignIn(9007199254740993);
    const Json record = Json::Object().Set("count", 3);
    // Single values are sent as text, so 5 becomes "5" and true becomes "1". A record keeps its
    // numbers, and a plain text goes out without any JSON around it.
    const std::pair<SessionKeys, CallInfo> calls[] = {
        {SessionKeys::All, {{"ac", 5}, {"name", "A\"b"}}},
        {SessionKeys::NoGameKey, CallInfo{{"x", true}}.AddGameKey()},
        {SessionKeys::Login, {}},
        {SessionKeys::None, CallInfo::Record(record)},
        {SessionKeys::All, CallInfo::Text("none")}};
    const std::string infos[] = {
        R"({"ep":"E","hc":"H","session":"S","gk":"9007199254740993","ac":"5","name":"A\"b"})",
        R"({"ep":"E","hc":"H","session":"S","x":"1","gk":"9007199254740993"})", R"({"ep":"E","hc":"H"})",
        R"({"count":3})", "none"};
    for (size_t i = 0; i < std::size(calls); ++i) {
        CallSlot<> slot;
        // Nothing is prepared for this path, so the calls are refused; what counts here is the
        // request that arrived.
        slot.Call({.path = "k.do", .keys = calls[i].first}, calls[i].second, {});
        Frames();
        EXPECT_EQ(Requests().back().info, infos[i]);
    }
}

// By default a new call takes over the slot and the older one ends without a report. With Refuse
// the older call goes on and the new one is dropped just as silently. Within a group, a call on
// another slot is turned down with a report, "buy no 0". That leaves three requests: "second",
// "refusing first" and "load".
TEST_F(ServerCallTest, OneRequestAtATime) {
    Answer("a.do", R"({"ret":0,"v":5})");
    Reports reports;
    CallSlot<int> slot, refusing;
    CallGroup group;
    CallSlot<int> load{&group}, buy{&group};
    const CallSpec refuse{.path = "a.do", .whileBusy = WhileBusy::Refuse};
    for (const char* name : {"first ", "second "}) {
        slot.Call({.path = "a.do"}, {}, reports.Add(name), ReadValue);
        refusing.Call(refuse, {}, reports.Add(std::string("refusing ") + name), ReadValue);
    }
    load.Call({.path = "a.do"}, {}, reports.Add("load "), ReadValue);
    buy.Call({.path = "a.do"}, {}, reports.Add("buy "), ReadValue);
    EXPECT_TRUE(group.IsWait());
    Frames();
    // The three requests run side by side and may finish in any order.
    std::ranges::sort(reports.list);
    EXPECT_EQ(reports.list, (List{"buy no 0", "load ok 5", "refusing first ok 5", "second ok 5"}));
    EXPECT_EQ(CountRequests("a.do"), 3);
    EXPECT_FALSE(group.IsWait());
}

TEST_F(ServerCallTest, ACallbackMayAskAgain) {
    Answer("a.do", R"({"ret":1})");
    Answer("a.do", R"({"ret":0,"v":5})");
    Reports reports;
    CallSlot<int> slot;
    // The slot must be free before its callback runs, or this inner call would meet a busy slot.
    // The outer callback notes nothing, so the one report belongs to the second request.
    slot.Call({.path = "a.do"}, {}, Callback<bool, int>::Process([&](bool, int) {
                  slot.Call({.path = "a.do"}, {}, reports.Add(), ReadValue);
              }),
              ReadValue);
    Frames();
    EXPECT_EQ(reports.list, List{"ok 5"});
}

// Both the end of the session and the end of a slot silence a waiting call. The first answer goes
// to the old request, whose report is dropped, so the new call must get v 2 and not v 1.
TEST_F(ServerCallTest, ALateAnswerReachesNobody) {
    Answer("a.do", R"({"ret":0,"v":1})");
    Answer("a.do", R"({"ret":0,"v":2})");
    Reports reports;
    CallSlot<int> slot;
    auto destroyed = std::make_unique<CallSlot<int>>();
    slot.Call({.path = "a.do"}, {}, reports.Add("old "), ReadValue);
    destroyed->Call({.path = "b.do"}, {}, reports.Add("destroyed "), ReadValue);
    destroyed.reset();
    SessionScope::End();
    EXPECT_FALSE(slot.IsWait());
    slot.Call({.path = "a.do"}, {}, reports.Add("new "), ReadValue);
    Frames();
    EXPECT_EQ(reports.list, List{"new ok 2"});
}

TEST_F(ServerCallTest, TellsWhatTheServerNeverGotFromWhatIsLost) {
    std::vector<ServerAnswer::State> states;
    CallSlot<> slot;
    auto call = [&] {
        // With seesFailures the reader runs for failed calls as well and learns from the state
        // what has happened. Lost means that the server may have acted on the request, NotSent
        // that it can't have.
        slot.Call({.path = "a.do", .seesFailures = true}, {}, {}, [&](ServerAnswer& answer) {
            states.push_back(answer.state);
            return true;
        });
        Frames();
    };
    Answer("a.do", "", kLost);
    // Valid JSON, but without "ret" it counts as unreadable.
    Answer("a.do", R"({"rc":5})");
    for (int i = 0; i < 2; ++i)
        call();
    // Nothing is expected to listen on port 1, so the connection is refused before anything is
    // sent.
    UseServer("http://127.0.0.1:1");
    call();
    EXPECT_EQ(states, (std::vector{ServerAnswer::Lost, ServerAnswer::Unreadable, ServerAnswer::NotSent}));
}

}  // namespace
