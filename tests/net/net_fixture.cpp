/*
 * Gives a network test its surroundings: a clock set by hand, a loopback server and a phone with
 * an empty folder. Answer queues replies by path, TakeAnswer hands them out on the server's side
 * and records what was asked, and Frames turns the app's loop so that replies reach their
 * callbacks. A test therefore prepares its answers, acts, runs frames and then checks. mLock
 * guards the queues and the record where Answer and TakeAnswer touch them.
 */
#include "net_fixture.h"

#include <algorithm>

#include "base/builtin_text.h"
#include "base/clock.h"
#include "base/settings.h"
#include "engine/phone/local_phone.h"
#include "engine/preferences.h"
#include "engine/web/http.h"
#include "net/account_info.h"
#include "net/http_manager.h"
#include "net/login_manager.h"
#include "net/network_common_mng.h"
#include "net/session_scope.h"
#include "net/user_data.h"

namespace {

// The tables that ship with the app.
std::optional<std::string> FindText(std::string_view name) {
    if (name == "mobileinapp")
        return "columns end a b 0 9073 c 1 0 late.starter.399 other end a b 0 9070 c 1 0 starter.499 other "
               "end";
    if (name == "vinfo") return "columns end top 2019 11 05 2 1 end vln 2019 11 06 1 1 end";
    return std::nullopt;
}

std::string PercentDecode(const std::string& text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '%') {
            plain += text[i];
            continue;
        }
        // For "%41" this reads "41" as base 16 and adds character 65, "A". A plus sign is copied
        // as it stands.
        plain += static_cast<char>(std::stoi(text.substr(i + 1, 2), nullptr, 16));
        i += 2;
    }
    return plain;
}

}  // namespace

NetTest::NetTest() : mServer([this](const ServedRequest& request) { return TakeAnswer(request); }) {
    Clock::UseManual(*DateTime::From(2024, 3, 1, 12));
    UseServer(mServer.Url(""));
    SetBuiltinTextSource(FindText);
    // Serves as the first start too: it opens the preferences in the new folder and replaces what
    // an earlier test left in the singletons.
    KillAndRestart();
}

NetTest::~NetTest() {
    // Calls that still wait are dropped with the session, before their requests are reset.
    SessionScope::End();
    Http::Get().Reset();
}

void NetTest::Answer(const std::string& path, const std::string& body, int status) {
    std::lock_guard lock(mLock);
    mAnswers[path].push_back({body, status});
}

std::string NetTest::TakeAnswer(const ServedRequest& served) {
    std::lock_guard lock(mLock);
    // "/NewGame/" has nine characters, so the path of "/NewGame/lgn.do HTTP/1.1" is cut to
    // "lgn.do".
    const size_t pathStart = served.head.find("/NewGame/") + 9;
    const std::string path = served.head.substr(pathStart, served.head.find(' ', pathStart) - pathStart);
    mRequests.push_back({path, PercentDecode(served.body.substr(served.body.find('=') + 1))});

    std::deque<Prepared>& queue = mAnswers[path];
    // An answer that was given goes away only when another stands behind it. So the last one
    // repeats, and one prepared later takes its place at the next request.
    if (queue.size() > 1 && queue.front().isGiven) queue.pop_front();
    // A path without a prepared answer gets a refusal, not a broken connection.
    if (queue.empty()) queue.push_back({R"({"ret":1})", 200});
    Prepared& answer = queue.front();
    answer.isGiven = true;
    if (answer.status == kLost) return "";
    return "HTTP/1.1 " + std::to_string(answer.status) +
           " Answer\r\nContent-Length: " + std::to_string(answer.body.size()) + "\r\n\r\n" + answer.body;
}

void NetTest::Frames(int count, float seconds) {
    for (int i = 0; i < count; ++i) {
        // The clock moves first, so whatever is updated in this frame sees the new time.
        Clock::Advance(seconds);
        Http::Get().Pump();
        LocalPhone::Update();
        CHttpManager::GetInstance().Update();
    }
}

const std::vector<NetTest::Request>& NetTest::Requests() const {
    return mRequests;
}

int NetTest::CountRequests(const std::string& path) const {
    return std::ranges::count(mRequests, path, &Request::path);
}

// The "E", "H" and "S" given here are the session keys that later requests carry.
void NetTest::SignIn(int64_t gameKey) {
    Answer("startfbn.do", R"({"ret":0,"ep":"E","hc":"H"})");
    Answer("lgn.do", R"({"ret":0,"session":"S","pd":1000,"gk":)" + std::to_string(gameKey) + "}");
    int result = 0;
    CLoginManager::GetInstance().Login(
        "12g34", "7", true, CAccountInfo::LOGIN_MODE_GUEST,
        OnRequestResult2::Process([&](bool isSucceeded, int code) { result = isSucceeded ? code : 0; }));
    Frames();
    ASSERT_EQ(result, 1);
}

// The prepared answers and the recorded requests belong to the test and outlast this, so a count
// of requests runs on across restarts.
void NetTest::KillAndRestart() {
    SessionScope::End();
    Http::Get().Reset();
    Preferences::Get().Open(mPhone / "preferences");
    CAccountInfo::GetInstance() = {};
    CUserData::GetInstance() = {};
    CNetworkCommonMng::GetInstance() = {};
}
