// The chat from the question for its address on, over a real web socket with TLS.
#include <chrono>
#include <future>

#include "../net/net_fixture.h"
#include "base/byte_util.h"
#include "base/format.h"
#include "engine/web/web_socket.h"
#include "secure_peer.h"
#include "social/chatting_manager.h"

namespace {

using namespace CHATTING;
using namespace std::chrono_literals;

// Runs the chat over a real WebSocket against SecurePeer, which follows a script in each test. The
// address comes from a prepared web answer, while the talk itself happens in real time, so tests
// wait for a condition instead of counting frames.
class SecureChatTest : public NetTest {
  protected:
    // LoadChannel only asks for the address; Frames delivers the answer with the host in base64,
    // and GetChannelInfo has something for InitChatting only after that.
    void Connect(const SecurePeer& peer) {
        Answer("cfg/sgc.do", Json::Object()
                                 .Set("ret", 0)
                                 .Set("si", CByteUtil::ToBase64("127.0.0.1"))
                                 .Set("sp", peer.Port())
                                 .Dump());
        chat.LoadChannel(-1, {});
        Frames();
        chat.InitChatting(
            "session", "100", "Anna", 7, chat.GetChannelInfo(),
            CChattingManager::OnChatMessage::Process([this](CChatMessage message) { heard = message.msg; }),
            Callback<int>::Process([this](int notice) { blocked = notice; }));
    }
    // Gives up after 10 seconds and asks the condition once more, so a peer that stays silent
    // fails the test instead of hanging it.
    bool UpdateUntil(const std::function<bool()>& isDone) {
        const auto end = std::chrono::steady_clock::now() + 10s;
        while (!isDone() && std::chrono::steady_clock::now() < end) {
            chat.Update();
            std::this_thread::yield();
        }
        return isDone();
    }

    // Read when the chat makes its socket, so a test has to fill it before Connect.
    std::string trusted, heard;
    int blocked = 0;
    CChattingManager chat{
        [this](const std::string& url) { return std::make_unique<WebSocket>(url, trusted); }};
};

TEST_F(SecureChatTest, TalksAndHearsTheNoticeThatComesWithTheEnd) {
    // Written by the peer's script, so they are declared before the peer to outlive it, and are
    // read only after WaitForEnd.
    std::string greeting, message;
    std::promise<void> mayEnd;
    SecurePeer peer([&](SecurePeer& line) {
        // The calls to Hear follow the order in which the chat sends: the greeting, the question
        // set off by the cid, then the message.
        greeting = line.Hear();
        line.Say(R"({"id":"0","cid":"c1"})");
        line.Hear();  // the question for the help messages
        message = line.Hear();
        line.Say(Json::Object()
                     .Set("id", "1")
                     .Set("msg", CByteUtil::ToBase64(R"({"id":"0","msg":"Welcome"})"))
                     .Dump());
        // Holds back the end until the test has heard the welcome. The limit lets the script
        // finish even when a failed check leaves the test before set_value.
        mayEnd.get_future().wait_for(10s);
        line.Say(R"({"id":"3"})");
    });
    trusted = peer.CertificateFile();
    Connect(peer);
    ASSERT_TRUE(UpdateUntil([&] { return chat.IsChatReady(); }));
    chat.SendChatMessage(false, "Good evening", 7);
    ASSERT_TRUE(UpdateUntil([&] { return heard == "Welcome"; }));

    // The notice and the end both wait when the chat next looks.
    mayEnd.set_value();
    peer.WaitForEnd();
    EXPECT_TRUE(UpdateUntil([&] { return !chat.IsConnected(); }));
    // The chat has to read the waiting notice before it takes the closed socket for the end.
    EXPECT_EQ(blocked, 3);
    EXPECT_EQ(greeting, R"({"id":"0","uid":"100","ss":"session","gameKey":7})");
    // The text travels in base64 within msg. If nothing parsable was heard, the empty Json makes
    // this check fail without taking a missing value.
    EXPECT_NE(
        CByteUtil::FromBase64(Json::Parse(message).value_or(Json())["msg"].AsText()).find("Good evening"),
        std::string::npos);
}

TEST_F(SecureChatTest, RefusesACertificateThatItCannotTrust) {
    bool wasGreeted = false;
    SecurePeer peer([&](SecurePeer&) { wasGreeted = true; });
    // Gets no certificate file, unlike the sockets of the chat, so the peer's certificate has
    // nothing to vouch for it.
    WebSocket socket(Format("wss://127.0.0.1:{0}", peer.Port()));
    EXPECT_TRUE(
        UpdateUntil([&] { return !socket.Receive() && socket.GetState() == TextSocket::State::Closed; }));
    // The script may set wasGreeted until the peer has ended, so it is read only afterwards.
    peer.WaitForEnd();
    EXPECT_FALSE(wasGreeted);
}

TEST_F(SecureChatTest, ClearForgetsTheQuestionOnItsWay) {
    Answer("cfg/sgc.do", R"({"ret":0,"si":"aG9zdA==","sp":443})");
    chat.LoadChannel(-1, OnRequestResult1::Process([](bool) { ADD_FAILURE(); }));
    // Comes before Frames could deliver the answer. The answer is a good one, so only Clear can
    // keep the callback silent and the channel invalid.
    chat.Clear();
    Frames();
    EXPECT_FALSE(chat.IsChannelValid());
}

}  // namespace
