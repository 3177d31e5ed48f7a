// Every post to the game server goes through here, purchases too.
#include "engine/web/http.h"

#include <gtest/gtest.h>

#include <thread>

#include "../support/loopback_server.h"
#include "base/clock.h"
#include "base/log.h"

namespace {

// The hold test below leans on this number: an answer held for 31 seconds outlasts it, and the
// clock steps 2.9 + 0.1 + 27 add up to exactly 30.
constexpr float kTimeout = 30;

// Each test posts to a small server on this machine and pumps the shared client itself. Callbacks
// made by Keep write down what came back, in the order it came.
class HttpTest : public testing::Test {
  protected:
    void TearDown() override {
        // The client is shared and outlives the fixture, while the callbacks from Keep hold this.
        // Requests must not be carried over into the next test.
        Http::Get().Reset();
        Clock::UseSystem();
    }
    // From here on time moves only through Clock::Advance. The start is the value that the X-Time
    // header is compared with.
    void DriveClockByHand() { Clock::UseManual(*DateTime::Parse("2024-03-01 09:05:00")); }

    void Post(const LoopbackServer& server, const std::string& path,
              const FormFields& fields = {{"a", "b"}}) {
        Http::Get().PostForm(server.Url(path), fields, kTimeout, Keep(path));
    }
    Callback<HttpAnswer&> Keep(const std::string& name) {
        // The answer is copied because the reference is only lent for the call. The tests read the
        // copies after the pumping is over.
        return Callback<HttpAnswer&>::Process([this, name](HttpAnswer& answer) {
            order += name;
            answers.push_back(answer);
        });
    }
    void PumpAll() {
        // A callback that posts again raises Open(), so the loop also sees follow-up requests
        // through.
        while (Http::Get().Open())
            Http::Get().Pump();
    }

    std::vector<HttpAnswer> answers;
    std::string order;
};

TEST_F(HttpTest, AServerThatIsNotThereIsNamedOnce) {
    DriveClockByHand();
    LogCapture log;
    // Both addresses share host and port. Each post still gets its failed answer, but the log
    // names the server only once. With the clock driven by hand, one Pump is enough to finish each
    // post.
    for (const char* url : {"http://127.0.0.1:2/a", "http://127.0.0.1:2/b"}) {
        Http::Get().PostForm(url, {}, kTimeout, Keep(url));
        Http::Get().Pump();
    }
    EXPECT_EQ(answers.size(), 2u);
    EXPECT_EQ(log.Lines().size(), 1u);
    EXPECT_TRUE(log.Has("http://127.0.0.1:2 does not answer"));
}

TEST_F(HttpTest, APostWhoseAnswerIsLostIsNotSentAgain) {
    LoopbackServer server(
        [](const ServedRequest& request) { return request.Has("/buy") ? "" : LoopbackServer::Ok("fine"); });
    Post(server, "/first", {{"info", "{\"a\": 1+1}"}});
    PumpAll();
    Post(server, "/buy");
    PumpAll();
    Post(server, "/after");
    PumpAll();

    const auto requests = server.Requests();
    // Three posts, three requests. A fourth would mean that /buy was sent again after its answer
    // was lost, and a purchase could then count twice.
    ASSERT_EQ(requests.size(), 3u);
    // A space becomes %20 and the plus sign %2B. Left bare, a plus in a form would be read as a
    // space and 1+1 would arrive as "1 1".
    EXPECT_EQ(requests[0].body, "info=%7B%22a%22%3A%201%2B1%7D");
    EXPECT_FALSE(requests[0].Has("Content-Length")) << "a form goes in chunks";
    EXPECT_EQ(requests[0].connection, requests[1].connection) << "only a kept connection shows the fault";
    EXPECT_EQ(answers[0].body, "fine");
    EXPECT_FALSE(answers[1].arrived);
    EXPECT_NE(answers[1].error, "");
    EXPECT_TRUE(answers[2].Ok());
}

TEST_F(HttpTest, DrivenByHandAnswersComeInTheOrderOfSendingAndAreHeldInGameTime) {
    DriveClockByHand();
    LoopbackServer server([](const ServedRequest& request) {
        // X-Hold delays the callback by that many seconds of game time, though the answer itself
        // is already here.
        if (request.Has("/late")) return LoopbackServer::Ok("", "X-Hold: 3\r\n");
        if (request.Has("/never")) return LoopbackServer::Ok("", "X-Hold: 31\r\n");
        return LoopbackServer::Ok("");
    });
    for (const char* path : {"/late", "/a", "/never", "/b"})
        Post(server, path);
    Http::Get().Pump();
    // A held answer does not block those sent after it: /a and /b overtake /late and /never.
    EXPECT_EQ(order, "/a/b");

    Clock::Advance(2.9);
    Http::Get().Pump();
    EXPECT_EQ(order, "/a/b");
    Clock::Advance(0.1);
    Http::Get().Pump();
    EXPECT_EQ(order, "/a/b/late");
    // 30 seconds have now passed since sending. The timeout ends /never one second before its hold
    // would, so it is told as a failure.
    Clock::Advance(27);
    Http::Get().Pump();
    EXPECT_EQ(order, "/a/b/late/never");
    EXPECT_FALSE(answers.back().arrived);

    for (auto& request : server.Requests()) {
        EXPECT_EQ(request.connection, 1);
        EXPECT_TRUE(request.Has("X-Time: 2024-03-01 09:05:00")) << request.head;
    }
}

TEST_F(HttpTest, DownloadsAreCappedAndCancelled) {
    DriveClockByHand();
    LoopbackServer server([](const ServedRequest&) { return LoopbackServer::Ok(std::string(1000, 'x')); });
    // The body has 1000 bytes: a limit of 999 fails and a limit of 1000 passes, so the limit
    // itself is still allowed.
    Http::Get().Fetch(server.Url("/"), kTimeout, 999, Keep("large"));
    Http::Get().Fetch(server.Url("/"), kTimeout, 1000, Keep("fits"));
    // A cancelled request never calls back, which is why its name is absent from the order below.
    Http::Get().Cancel(Http::Get().Fetch(server.Url("/"), kTimeout, 1000, Keep("cancelled")));
    Http::Get().Fetch("file:///etc/hostname", kTimeout, 1000, Keep("file"));
    PumpAll();
    EXPECT_EQ(order, "largefitsfile");
    EXPECT_FALSE(answers[0].arrived);
    EXPECT_EQ(answers[0].body, "");
    EXPECT_TRUE(answers[1].Ok());
    EXPECT_FALSE(answers[2].arrived);
}

TEST_F(HttpTest, ALargeDownloadComesWholeAndOverSeveralFrames) {
    std::string body;
    // Running numbers instead of one repeated letter, so that a lost or swapped piece changes the
    // text.
    for (int i = 0; body.size() < 3'000'000; ++i)
        body += std::to_string(i);
    LoopbackServer server([&](const ServedRequest&) { return LoopbackServer::Ok(body); });
    const HttpId id = Http::Get().Fetch(server.Url("/"), kTimeout, body.size(), Keep("large"));
    while (Http::Get().Open()) {
        const float before = Http::Get().Progress(id);
        Http::Get().Pump();
        // Once the answer is in, the download counts as complete. Every Pump must stay under a
        // tenth of the body, so one frame never takes it all.
        const float after = answers.empty() ? Http::Get().Progress(id) : 1;
        EXPECT_LT(after - before, 0.1f);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));  // the server is always ahead
    }
    ASSERT_EQ(answers.size(), 1u);
    // Compared inside EXPECT_TRUE, since EXPECT_EQ would print both bodies of three million
    // letters on failure.
    EXPECT_TRUE(answers[0].body == body);
}

TEST_F(HttpTest, AnAnswerThatPassesItsLimitWhileItWaitsForTheNextFrameFails) {
    constexpr size_t kChunks = 140, kChunkSize = 0x3e8;  // The last ones come when the first frame is full.
    std::string served = "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n";
    for (size_t i = 0; i < kChunks; ++i)
        served += "3e8\r\n" + std::string(kChunkSize, 'x') + "\r\n";
    LoopbackServer server([&](const ServedRequest&) { return served + "0\r\n\r\n"; });
    // The chunks add up to 140 * 1000 = 140000 bytes and the limit is 139999, so only the very
    // last byte breaks it.
    Http::Get().Fetch(server.Url("/"), kTimeout, kChunks * kChunkSize - 1, Keep("too large"));
    while (Http::Get().Open()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        Http::Get().Pump();
    }
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_FALSE(answers[0].arrived);
}

TEST_F(HttpTest, ACallbackMayAskAgain) {
    DriveClockByHand();
    LoopbackServer server([](const ServedRequest&) { return LoopbackServer::Ok(""); });
    Http::Get().PostForm(server.Url("/1"), {}, kTimeout,
                         Callback<HttpAnswer&>::Process([&](HttpAnswer&) { Post(server, "/2"); }));
    Http::Get().Pump();
    // The first post is done and the second one, sent from within its callback, is open but not
    // yet answered. It waits for the next Pump.
    EXPECT_EQ(Http::Get().Open(), 1);
    Http::Get().Pump();
    EXPECT_EQ(order, "/2");
}

}  // namespace
