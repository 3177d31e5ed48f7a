#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

// Who is signed in. The keys live as long as the server does; an account's newest sign-in ends the older one.
class Sessions {
  public:
    struct Session {
        std::string ep, hc, key;  // what the client sends as "ep", "hc" and "session"
        std::string userId;
        int loginMode = 0;
        bool isProven = false;  // the token of a sign-in service was right
        int64_t gameKey = 0;    // 0 until the second step of the sign-in
    };

    Session& Begin(std::string userId, int loginMode);
    void Complete(Session& session, int64_t gameKey);

    // None when the keys don't belong together.
    Session* Find(std::string_view ep, std::string_view hc);
    Session* FindComplete(std::string_view ep, std::string_view hc, std::string_view key);

    void End(int64_t gameKey);
    int64_t Newest() const { return mNewest; }  // game key of the latest sign-in, 0 before the first
    void Clear();

  private:
    std::map<std::string, Session, std::less<>> mSessions;  // by ep
    int64_t mNewest = 0;
};
