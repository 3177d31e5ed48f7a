/*
 * Keeps one chat connection over a text socket, and asks for the server's address beforehand.
 * Update drives the connection: once the socket is open it sends the greeting, then the READY
 * frame brings the chat id, sets mChatReady and is answered with a request for the help list.
 * Until then the send methods drop what they are given. Other frames go by their id to the chat
 * callback, the block callback or the kept help messages. A closed or silent socket ends in
 * Delete, after which InitChatting has to be called again.
 */
#include "social/chatting_manager.h"

#include <algorithm>

#include "base/byte_util.h"
#include "base/format.h"
#include "base/log.h"
#include "engine/web/web_socket.h"
#include "net/url_info.h"

namespace CHATTING {

namespace {

// A ping goes out after 15 seconds without a frame, and the connection is dropped after 20, which
// leaves about 5 seconds for an answer.
constexpr float kPingPause = 15, kMostSilence = 20;  // seconds
constexpr size_t kMostHelpChats = 50;

// What a frame is about.
constexpr const char *ID_SS = "0", *ID_CHAT = "1", *ID_HELP_CHAT_LIST = "10", *ID_SEND_HELP_CHAT = "11";
constexpr const char* PING_JSON = R"({"id" : "2"})";
enum Incoming {
    READY = 0,
    CHAT = 1,
    CHAT_DISABLED1 = 3,
    CHAT_DISABLED2 = 4,
    CHAT2 = 5,
    HELP_LIST = 10,
    HELP = 11
};

constexpr CallSpec kLoadChannel{.path = CURLInfo::URL_CHAT_CN, .sessionErrors = false};

}  // namespace

CChattingManager& CChattingManager::GetInstance() {
    static CChattingManager instance(
        [](const std::string& server) { return std::make_unique<WebSocket>(server); });
    return instance;
}

void CChattingManager::LoadChannel(int channelNumber, OnRequestResult1 callback) {
    CallInfo info;
    if (channelNumber != -1) info.Add("cn", channelNumber);
    // IsChannelValid is false while a new address is asked for. If a request is already under way,
    // the address was cleared when that one began.
    if (!mLoadChannel.IsWait()) mChannelInfo.clear();
    mLoadChannel.Call(kLoadChannel, info, std::move(callback), [this](ServerAnswer& answer) {
        mChannelInfo = Format("wss://{0}:{1}", CByteUtil::FromBase64UTF8(answer.json.GetString("si")),
                              answer.json.GetInt("sp", 0));
        return true;
    });
}

void CChattingManager::Clear() {
    mChannelInfo.clear();
    mLoadChannel.Clear();
}

// The connection

void CChattingManager::InitChatting(const std::string& session, const std::string& id,
                                    const std::string& name, int64_t gameKey, const std::string& server,
                                    OnChatMessage callback, Callback<int> chatBlockCallback) {
    mChatCallback = std::move(callback);
    mChatBlockCallback = std::move(chatBlockCallback);
    mSession = session;
    mUID = id;
    mName = name;
    mGameKey = gameKey;
    // A live connection is kept, with the new callbacks and identity already in place. No second
    // greeting is sent; one still to come carries the new values.
    if (mWebSocket && mWebSocket->GetState() != TextSocket::State::Closed) return;
    mGreeted = mChatReady = false;
    mWebSocket = mMakeSocket(server);
    // Both clocks start anew, so silence from an earlier connection doesn't count against this
    // one.
    mLastPing.Catch();
    mSendPing.Catch();
}

void CChattingManager::Update() {
    // Tested again for each frame, because a callback run by OnReceived may call Delete and take
    // the socket away.
    while (mWebSocket) {
        std::optional<std::string> text = mWebSocket->Receive();
        // Comes before the frame is handled, so the greeting goes out ahead of anything OnReceived
        // sends.
        if (IsConnected() && !mGreeted) OnOpened();
        if (!text) break;
        mLastPing.Catch();
        mSendPing.Catch();
        OnReceived(*text);
    }
    // Silence is judged after the waiting frames are read. They renew mLastPing, so a long gap
    // between two updates doesn't end a connection that has frames waiting.
    CheckSilence();
}

void CChattingManager::OnOpened() {
    mGreeted = true;
    mWebSocket->Send(
        Json::Object().Set("id", ID_SS).Set("uid", mUID).Set("ss", mSession).Set("gameKey", mGameKey).Dump());
}

void CChattingManager::CheckSilence() {
    if (!mWebSocket) return;
    bool isClosed = mWebSocket->GetState() == TextSocket::State::Closed;
    if (isClosed || (IsConnected() && mLastPing.GetSecond() >= kMostSilence)) return Delete();
    if (!IsConnected() || mSendPing.GetSecond() < kPingPause) return;
    // Without this restart a ping would go out on each update until a frame came.
    mSendPing.Catch();
    mWebSocket->Send(PING_JSON);
}

// The help listener goes too, and InitChatting doesn't set it, so it must be set again for a new
// connection. The help messages received so far stay readable.
void CChattingManager::Delete() {
    mWebSocket.reset();
    mGreeted = mChatReady = false;
    mSession.clear();
    mChatId.clear();
    mChatCallback = {};
    mHelpChatCallback = {};
}

// What comes

void CChattingManager::OnReceived(const std::string& text) {
    CJSONMng2 json = CJSONMng2::Create(text);
    switch (int id = json.GetInt("id", -1)) {
        case READY:
            mChatId = json.GetString("cid");
            mChatReady = true;
            return mWebSocket->Send(MakeFrame(ID_HELP_CHAT_LIST).Set("gk", mGameKey).Dump());
        case CHAT:
        case CHAT2:
            return OnChat(json);
        case CHAT_DISABLED1:
        case CHAT_DISABLED2:
            return mChatBlockCallback(id);
        case HELP_LIST:
            return OnHelpList(json);
        case HELP:
            return TakeHelpChat(json);
        default:
            return;
    }
}

void CChattingManager::OnChat(const CJSONMng2& json) {
    // The message is JSON in base64 inside the JSON frame, the same wrapping that SendChat makes.
    auto message = CreateFromJson<CChatMessage>(CByteUtil::FromBase64UTF8(json.GetString("msg")));
    message ? mChatCallback(*message) : LogWarn("invalid chat message");
}

void CChattingManager::OnHelpList(const CJSONMng2& json) {
    // Cleared first, so an unreadable answer leaves an empty list and not the former one.
    mLastHelpChat.clear();
    if (auto help = CreateFromJson<CHelpChatList>(json.Root())) mLastHelpChat = std::move(help->list);
    std::ranges::for_each(mLastHelpChat, &CHelpChatItem::Decode);
    // Rising idx puts the oldest message in front, where TakeHelpChat removes it.
    std::ranges::stable_sort(mLastHelpChat, {}, &CHelpChatItem::idx);
}

void CChattingManager::TakeHelpChat(const CJSONMng2& json) {
    CHelpChatItem item{.idx = json.GetLong("idx", 0),
                       .tivanne = json.GetInt("tivanne", 0),
                       .uname = json.GetString("uname"),
                       .chat = json.GetString("chat"),
                       .regdate = json.GetString("regdate"),
                       .ec = json.GetInt("ec", 0)};
    // A frame without text is dropped even if it has an emoticon code.
    if (item.chat.empty()) return;
    item.Decode();
    // At 50 messages the first goes and the new one brings the count back to 50. A longer list
    // from the server isn't cut down, but it stops growing.
    if (mLastHelpChat.size() >= kMostHelpChats) mLastHelpChat.erase(mLastHelpChat.begin());
    mLastHelpChat.push_back(item);
    mHelpChatCallback(item);
}

// What is sent

Json CChattingManager::MakeFrame(const char* id) const {
    return Json::Object().Set("cid", mChatId).Set("ss", mSession).Set("id", id);
}

void CChattingManager::SendChat(const char* kind, bool forFriend, const std::string& text, int64_t gameKey) {
    // Both are tested, since mChatReady stays true after the socket closes until CheckSilence
    // calls Delete.
    if (!mChatReady || !IsConnected()) return;
    CChatMessage message{kind, forFriend ? 1 : 0, gameKey, mUID, mName, text};
    mWebSocket->Send(MakeFrame(ID_CHAT).Set("msg", CByteUtil::ToBase64UTF8(ToJson(message).Dump())).Dump());
}

void CChattingManager::SendHelpChatting(const std::string& text, int emoticon) {
    if (!mChatReady || !IsConnected()) return;
    // An emoticon replaces the text: code 7 with the text "hi" travels as msg "em" and ec 7.
    mWebSocket->Send(MakeFrame(ID_SEND_HELP_CHAT)
                         .Set("uid", mUID)
                         .Set("gk", mGameKey)
                         .Set("nm", CByteUtil::ToBase64UTF8(mName))
                         .Set("msg", CByteUtil::ToBase64UTF8(emoticon != 0 ? "em" : text))
                         .Set("ec", emoticon)
                         .Dump());
}

}  // namespace CHATTING
