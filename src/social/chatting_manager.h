#pragma once

#include <functional>
#include <memory>

#include "base/my_time.h"
#include "engine/web/text_socket.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "social/chat_message.h"

namespace CHATTING {

// The chat with other players and with those who help. The game has it switched off: no screen shows it yet.
// Whoever does asks for the server's address, connects, and calls Update each frame.
class CChattingManager {
  public:
    using OnChatMessage = Callback<CChatMessage>;
    using OnHelpChat = Callback<CHelpChatItem>;
    using MakeSocket = std::function<std::unique_ptr<TextSocket>(const std::string& server)>;

    static CChattingManager& GetInstance();
    explicit CChattingManager(MakeSocket makeSocket) : mMakeSocket(std::move(makeSocket)) {}

    void LoadChannel(int channelNumber, OnRequestResult1 callback);  // -1: any
    bool IsChannelValid() const { return !mChannelInfo.empty(); }
    const std::string& GetChannelInfo() const { return mChannelInfo; }  // wss://host:port
    void Clear();  // forgets the address, and the question for it

    // The second callback hears that the player may not chat, by the notice's id.
    void InitChatting(const std::string& session, const std::string& id, const std::string& name,
                      int64_t gameKey, const std::string& server, OnChatMessage callback,
                      Callback<int> chatBlockCallback);
    void Update();
    void Delete();  // Closes the connection.
    bool IsConnected() const { return mWebSocket && mWebSocket->GetState() == TextSocket::State::Open; }
    bool IsChatReady() const { return mChatReady; }

    // Nothing is sent before the chat is ready.
    void SendChatMessage(bool forFriend, const std::string& text, int64_t gameKey) {
        SendChat(CChatMessage::ID_NORMAL, forFriend, text, gameKey);
    }
    void SendEmoticon(bool forFriend, const std::string& code, int64_t gameKey) {
        SendChat(CChatMessage::ID_EM, forFriend, code, gameKey);
    }
    void SendTivanneChatMessage(const std::string& text, int64_t gameKey) {
        SendChat(CChatMessage::ID_TIVANNE, false, text, gameKey);
    }
    void SendTivanneEmoticon(const std::string& code, int64_t gameKey) {
        SendChat(CChatMessage::ID_TIVANNE_EM, false, code, gameKey);
    }
    void SendHelpChatting(const std::string& text, int emoticon);

    const std::vector<CHelpChatItem>& GetHelpChatList() const { return mLastHelpChat; }
    void SetHelpChatCallback(OnHelpChat listener) { mHelpChatCallback = std::move(listener); }

  private:
    void OnOpened();
    void OnReceived(const std::string& text);
    void OnChat(const CJSONMng2& json);
    void OnHelpList(const CJSONMng2& json);
    void TakeHelpChat(const CJSONMng2& json);
    void CheckSilence();
    void SendChat(const char* kind, bool forFriend, const std::string& text, int64_t gameKey);
    Json MakeFrame(const char* id) const;

    MakeSocket mMakeSocket;
    std::unique_ptr<TextSocket> mWebSocket;
    CMyTime mLastPing, mSendPing;  // since the last frame came; since then or the last ping
    bool mGreeted = false;
    bool mChatReady = false;
    std::string mSession, mChatId, mUID, mName;
    int64_t mGameKey = 0;
    OnChatMessage mChatCallback;
    Callback<int> mChatBlockCallback;

    std::string mChannelInfo;
    CallSlot<> mLoadChannel;

    std::vector<CHelpChatItem> mLastHelpChat;
    OnHelpChat mHelpChatCallback;
};

}  // namespace CHATTING
