#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "net/web_request.h"

// The pool of requests to the game server. The scene controllers pump it once a frame, and all answers arrive
// from there. Features send through CallSlot (net/server_call.h), which uses it.
class CHttpManager {
  public:
    static CHttpManager& GetInstance();

    // On the way back to the boot scene: what is still on its way finishes silently.
    void Init();

    CWebRequest& GetRequestOne();  // an idle one, to be cleared, filled and sent
    void Update();

    void NextFrame(std::function<void()> action);  // for answers that need no request

  private:
    std::vector<std::unique_ptr<CWebRequest>> mRequest;
    std::vector<std::function<void()>> mNextFrame;
};
