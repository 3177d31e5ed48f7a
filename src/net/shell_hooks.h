#pragma once

#include <cstdint>
#include <string_view>

#include "foundation/delayed_action.h"

// What the server's services tell the main scene, which lies above them. It fills this in while it exists;
// until then nothing happens.
class ShellHooks {
  public:
    static ShellHooks& Get();
    static void Set(ShellHooks* shell);  // none: the scene is gone

    virtual void OnCreditChanged() {}
    virtual void OnAvatarChanged() {}  // the profile's clothes are others than they were
    virtual void OnHotTimeInfoLoaded() {}
    virtual void ChangeLoadingTitle(int64_t /*loadingFlag*/, std::string_view /*title*/) {}
    virtual void AddDelayedActon(CDelayedAction /*action*/) {}

  protected:
    ~ShellHooks() = default;
};
