/*
 * Receives push messages and queues the reward codes they carry under "sdcd", oldest first. Start
 * connects the phone's service to OnMessageReceived, which feeds mCodes and tells the listener;
 * RemoveSDCD takes the front code off.
 */
#include "net/fcm_manager.h"

#include <algorithm>

#include "base/log.h"
#include "engine/phone/phone.h"
#include "engine/phone/push_messages.h"

CFCMManager& CFCMManager::GetInstance() {
    static CFCMManager instance;
    return instance;
}

void CFCMManager::Start() {
    if (mPushInitialized) return;
    mPushInitialized = true;
    PushMessages& push = Phone::Get().push;
    // Set before the service starts, so a message that arrives at once finds its handler.
    push.OnMessage(Callback<const PushMessage&>::Process(
        [this](const PushMessage& message) { OnMessageReceived(message); }));
    push.Start({});
}

void CFCMManager::OnMessageReceived(const PushMessage& message) {
    LogInfo("Received a new message from: " + message.sender);
    if (message.data.empty()) return;
    auto code = message.data.find("sdcd");
    // Only codes still waiting are compared, so one that was removed can be queued again.
    const bool isNew =
        code != message.data.end() && !code->second.empty() && !std::ranges::count(mCodes, code->second);
    if (isNew) mCodes.push_back(code->second);
    // Runs for any message with data, even if it added no code.
    mOnMessageRecvCallback();
}

void CFCMManager::RemoveSDCD() {
    if (!mCodes.empty()) mCodes.pop_front();
}
