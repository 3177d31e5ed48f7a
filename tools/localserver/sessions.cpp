/*
 * Keeps sign-ins in one map by ep. A sign-in takes two calls: Begin stores a session with random
 * ep and hc, then Complete gives it the third key and its account's gameKey. Find accepts a
 * session after the first call, FindComplete only after both.
 */
#include "sessions.h"

#include <iterator>

#include "base/base64.h"
#include "base/byte_util.h"
#include "base/secure_random.h"

namespace {

std::string NewKey() {
    return CByteUtil::ToUrlSafe(EncodeBase64(SecureRandomBytes(18)));
}

}  // namespace

Sessions::Session& Sessions::Begin(std::string userId, int loginMode) {
    Session session;
    session.ep = NewKey();
    session.hc = NewKey();
    session.userId = std::move(userId);
    session.loginMode = loginMode;
    std::string ep = session.ep;
    return mSessions.emplace(std::move(ep), std::move(session)).first->second;
}

void Sessions::Complete(Session& session, int64_t gameKey) {
    // The session itself is spared by its address; erasing from a map leaves references to its
    // other entries valid.
    for (auto it = mSessions.begin(); it != mSessions.end();)
        it = it->second.gameKey == gameKey && &it->second != &session ? mSessions.erase(it) : std::next(it);
    session.key = NewKey();
    session.gameKey = gameKey;
    mNewest = gameKey;
}

Sessions::Session* Sessions::Find(std::string_view ep, std::string_view hc) {
    auto found = mSessions.find(ep);
    return found != mSessions.end() && found->second.hc == hc ? &found->second : nullptr;
}

Sessions::Session* Sessions::FindComplete(std::string_view ep, std::string_view hc, std::string_view key) {
    Session* session = Find(ep, hc);
    // Between the two steps `key` is still empty, and the test of gameKey keeps an empty one from
    // matching.
    return session && session->gameKey != 0 && session->key == key ? session : nullptr;
}

void Sessions::End(int64_t gameKey) {
    std::erase_if(mSessions, [&](auto& entry) { return entry.second.gameKey == gameKey; });
}

void Sessions::Clear() {
    mSessions.clear();
    mNewest = 0;
}
