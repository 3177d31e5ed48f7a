// The chat over a socket that the test plays itself.
#include <gtest/gtest.h>

#include <deque>

#include "base/byte_util.h"
#include "base/clock.h"
#include "social/chatting_manager.h"

namespace {

using namespace CHATTING;

// Takes the place of the server: what the chat sends piles up in sent, and what a test puts into
// incoming is handed out one text at a time, in order, with nullopt when none is left.
struct FakeSocket : TextSocket {
    State GetState() const override { return state; }
    // Takes the parsed value without asking, so whatever the chat sends has to be JSON.
    void Send(std::string_view text) override { sent.push_back(*Json::Parse(text)); }
    std::optional<std::string> Receive() override {
        if (incoming.empty()) return std::nullopt;
        std::string text = incoming.front();
        incoming.pop_front();
        return text;
    }
    State state = State::Open;
    std::vector<Json> sent;
    std::deque<std::string> incoming;
};

class ChatTest : public testing::Test {
  protected:
    // Leaves the chat with a socket and its greeting sent, but without the server's answer. The
    // tests count sent from that state, and with the manual clock no silence builds up unless they
    // ask for it.
    ChatTest() {
        Clock::UseManual(DateTime());
        auto onChat = [this](CChatMessage message) { messages.push_back(message); };
        chat.InitChatting("session", "100", "Anna", 7, "wss://host:1",
                          CChattingManager::OnChatMessage::Process(onChat),
                          Callback<int>::Process([this](int notice) { blocked = notice; }));
        chat.Update();
    }
    ~ChatTest() override { Clock::UseSystem(); }
    // The chat reads its socket in Update, so a text has no effect before that.
    void Receive(const std::string& text) {
        socket->incoming.push_back(text);
        chat.Update();
    }
    std::string HelpChat(int idx) {
        return Json::Object().Set("id", "11").Set("idx", idx).Set("chat", CByteUtil::ToBase64("Hi")).Dump();
    }

    // The chat owns the socket; this only looks at the latest one made. A new InitChatting may
    // replace it, after which the old pointer must not be used.
    FakeSocket* socket = nullptr;
    CChattingManager chat{[this](const std::string&) {
        auto made = std::make_unique<FakeSocket>();
        socket = made.get();
        return made;
    }};
    std::vector<CChatMessage> messages;
    int blocked = 0;
};

TEST_F(ChatTest, GreetsAndCarriesMessagesBothWays) {
    chat.SendChatMessage(false, "too early", 7);
    // Only the greeting is there: without the cid from the server a message is dropped, not kept
    // for later.
    ASSERT_EQ(socket->sent.size(), 1u);
    EXPECT_EQ(socket->sent[0]["uid"].AsText(), "100");

    Receive(R"({"id":"0","cid":"c1"})");
    chat.SendEmoticon(true, "12", 7);
    // The greeting, the question for the help messages that the cid set off, and the emoticon.
    ASSERT_EQ(socket->sent.size(), 3u);
    EXPECT_EQ(socket->sent[1]["id"].AsText(), "10");
    EXPECT_EQ(socket->sent[2]["cid"].AsText(), "c1");

    // What was sent comes back from the server to everybody.
    Receive(socket->sent[2].Dump());
    // Exactly one, so sending adds nothing by itself and the sender too sees a message only when
    // the server returns it.
    ASSERT_EQ(messages.size(), 1u);
    EXPECT_EQ(messages[0].msg, "12");
    EXPECT_EQ(messages[0].ff, 1);
    EXPECT_EQ(messages[0].id, CChatMessage::ID_EM);

    Receive(R"({"id":"4"})");
    EXPECT_EQ(blocked, 4);
    Receive("no json");
    Receive(R"({"id":"1","msg":"e30x"})");
    // Neither of the last two texts became a message.
    EXPECT_EQ(messages.size(), 1u);
}

TEST_F(ChatTest, KeepsTheLastHelpMessagesInOrder) {
    Receive(
        R"({"id":"10","list":[{"idx":2,"chat":"Qg==","regdate":"2021-05-17T20:41:09"},{"idx":1,"chat":"QQ=="}]})");
    ASSERT_EQ(chat.GetHelpChatList().size(), 2u);
    // The server sent idx 2 before idx 1, and the list holds them by rising idx.
    EXPECT_EQ(chat.GetHelpChatList()[0].chat, "A");
    EXPECT_EQ(chat.GetHelpChatList()[1].regdate, "05/17 20:41");
    for (int idx = 3; idx <= 52; ++idx)
        Receive(HelpChat(idx));
    // 2 + 50 messages came in and 50 are kept, so idx 1 and 2 fell out at the front.
    EXPECT_EQ(chat.GetHelpChatList().size(), 50u);
    EXPECT_EQ(chat.GetHelpChatList()[0].idx, 3);
}

TEST_F(ChatTest, ASilentServerIsAskedAndThenGivenUp) {
    // After 15 seconds without a word the chat sends a question with id 2; another 5 without an
    // answer end the connection.
    Clock::Advance(15);
    chat.Update();
    EXPECT_EQ(socket->sent.back()["id"].AsText(), "2");
    Clock::Advance(5);
    chat.Update();
    EXPECT_FALSE(chat.IsConnected());
}

TEST_F(ChatTest, AClosedSocketIsReplacedByTheNextStart) {
    Receive(R"({"id":"0","cid":"c1"})");
    socket->state = TextSocket::State::Closed;
    chat.InitChatting("second", "100", "Anna", 7, "wss://host:1", {}, {});
    chat.Update();
    ASSERT_TRUE(chat.IsConnected());
    // The cid of the first connection does not count for the new one, which has to greet again
    // under the new session.
    EXPECT_FALSE(chat.IsChatReady());
    ASSERT_EQ(socket->sent.size(), 1u);
    EXPECT_EQ(socket->sent[0]["ss"].AsText(), "second");
}

}  // namespace
