/*
 * Hands made-up messages to the listener through LocalPhone's queue; the listener is looked up
 * only at delivery.
 */
#include "engine/phone/local_push_messages.h"

#include "engine/phone/local_phone.h"

void LocalPushMessages::Receive(PushMessage message) {
    LocalPhone::NextFrame([this, message = std::move(message)] { mOnMessage(message); });
}

void LocalPushMessages::Start(Callback<bool> ready) {
    LocalPhone::NextFrame([ready = std::move(ready)] { ready(true); });
}
