#include "net_fixture.h"

#include <httplib.h>

#include <algorithm>
#include <deque>
#include <map>
#include <mutex>
#include <thread>

#include "base/builtin_text.h"
#include "base/clock.h"
#include "base/file.h"
#include "base/settings.h"
#include "engine/http.h"
#include "engine/phone/local_phone.h"
#include "engine/preferences.h"
#include "net/account_info.h"
#include "net/http_manager.h"
#include "net/login_manager.h"
#include "net/network_common_mng.h"
#include "net/session_scope.h"
#include "net/user_data.h"

namespace {

// The tables that ship with the app.
std::optional<std::string> FindText(std::string_view name) {
    if (name == "mobileinapp") return "columns end a b 0 9070 c 1 0 starter.499 other end";
    if (name == "vinfo") return "columns end top 2019 11 05 2 1 end vln 2019 11 06 1 1 end";
    return std::nullopt;
}

}  // namespace

struct NetTest::Server {
    struct Prepared {
        std::string body;
        int status;
        bool isGiven = false;
    };

    Server() {
        http.set_tcp_nodelay(true);
        http.Post("/NewGame/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
            std::lock_guard lock(mutex);
            const std::string path = request.matches[1];
            requests.push_back({path, request.get_param_value("info")});
            std::deque<Prepared>& queue = answers[path];
            if (queue.size() > 1 && queue.front().isGiven) queue.pop_front();
            if (queue.empty()) queue.push_back({R"({"ret":1})", 200});
            queue.front().isGiven = true;
            if (queue.front().status == kLost) {
                response.set_content_provider(100, "application/json",
                                              [](size_t, size_t, httplib::DataSink&) { return false; });
            } else {
                response.status = queue.front().status;
                response.set_content(queue.front().body, "application/json");
            }
        });
        port = http.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { http.listen_after_bind(); });
        while (!http.is_running())
            std::this_thread::yield();
    }
    ~Server() {
        http.stop();
        thread.join();
    }

    httplib::Server http;
    std::mutex mutex;
    std::map<std::string, std::deque<Prepared>> answers;
    std::vector<Request> requests;
    int port = 0;
    std::thread thread;
};

NetTest::NetTest() : mServer(std::make_unique<Server>()) {
    mStore = testing::TempDir() + "net_test_" + std::to_string(mServer->port) + ".json";
    Clock::UseManual(*DateTime::From(2024, 3, 1, 12));
    UseServer("http://127.0.0.1:" + std::to_string(mServer->port));
    SetBuiltinTextSource(FindText);
    RemoveFile(mStore);
    KillAndRestart();
}

NetTest::~NetTest() {
    SessionScope::End();
    Http::Get().Reset();
    RemoveFile(mStore);
}

void NetTest::Answer(const std::string& path, const std::string& body, int status) {
    std::lock_guard lock(mServer->mutex);
    mServer->answers[path].push_back({body, status});
}

void NetTest::Frames(int count, float seconds) {
    for (int i = 0; i < count; ++i) {
        Clock::Advance(seconds);
        Http::Get().Pump();
        LocalPhone::Update();
        CHttpManager::GetInstance().Update();
    }
}

const std::vector<NetTest::Request>& NetTest::Requests() const {
    return mServer->requests;
}

int NetTest::CountRequests(const std::string& path) const {
    return std::ranges::count(mServer->requests, path, &Request::path);
}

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

void NetTest::KillAndRestart() {
    SessionScope::End();
    Http::Get().Reset();
    Preferences::Get().Open(mStore);
    CAccountInfo::GetInstance() = {};
    CUserData::GetInstance() = {};
    CNetworkCommonMng::GetInstance() = {};
}
