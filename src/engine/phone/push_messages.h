#pragma once

#include <map>
#include <string>

#include "engine/callback.h"

struct PushMessage {
    std::string sender;
    std::map<std::string, std::string> data;
};

// Messages that the game's makers send to the phone.
class PushMessages {
  public:
    virtual void Start(Callback<bool> ready) = 0;
    virtual void OnMessage(Callback<const PushMessage&> listener) = 0;

  protected:
    ~PushMessages() = default;
};
