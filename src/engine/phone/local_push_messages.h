/*
 * Declares a source of push messages that Receive feeds; it keeps one listener, and a later
 * OnMessage replaces it.
 */
#pragma once

#include "engine/phone/push_messages.h"

// Push messages that a script makes up.
class LocalPushMessages final : public PushMessages {
  public:
    void Receive(PushMessage message);

    void Start(Callback<bool> ready) override;
    void OnMessage(Callback<const PushMessage&> listener) override { mOnMessage = std::move(listener); }

  private:
    Callback<const PushMessage&> mOnMessage;
};
