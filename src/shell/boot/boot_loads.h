#pragma once

#include "engine/component.h"
#include "net/version_info.h"

// The seven loads that bring the player's data in after the sign-in. They run side by side, and each is
// repeated until it succeeds.
class BootLoads {
  public:
    void Start(Component* owner);
    bool AreAllIn() const;

    enum class Update { None, Forced, Offered };
    static Update CheckClientVersion();
    static Update FindUpdate(const CMobileVersionInfo& client);

  private:
    void Run(int index);
    Routine Retry(int index);

    Component* mOwner = nullptr;
};
