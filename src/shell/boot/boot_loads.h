#pragma once

#include <span>

#include "engine/callback.h"
#include "engine/component.h"
#include "net/version_info.h"

// The seven loads that bring the player's data in after the sign-in. They run side by side, and the owner
// says how each is repeated after a failure.
class BootLoads {
  public:
    enum Kind { Versions, Profile, ServerTime, Tables, Vip, Config, Cocktail };
    struct Plan {
        Kind kind;
        float retryTime;
        int mostRequests = 0;  // 0: until it succeeds
    };
    using OnEnded = Callback<Kind, bool>;  // false when it was given up

    void Start(Component* owner);  // as the game does: each until it succeeds
    void Start(Component* owner, std::span<const Plan> plans, OnEnded ended);  // in this order
    bool AreAllIn() const;

    enum class Update { None, Forced, Offered };
    static Update CheckClientVersion();
    static Update FindUpdate(const CMobileVersionInfo& client);

  private:
    void Run(Plan plan, int request);
    void OnAnswer(Plan plan, int request, bool success);
    Routine Retry(Plan plan, int request);

    Component* mOwner = nullptr;
    OnEnded mEnded;
};
