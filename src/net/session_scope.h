#pragma once

#include <cstdint>

// What the server has refused in so many sessions it will never take or give, and it must not block the table
// or the next purchase.
inline constexpr int kMostSessionsTried = 5;

// What belongs to one stay in the main scene: managers with the player's data. They empty themselves when it
// ends, and the boot scene loads them again.
class SessionData {
  public:
    virtual void Clear() = 0;

  protected:
    SessionData();
    virtual ~SessionData();
    SessionData(const SessionData&) = delete;
    SessionData& operator=(const SessionData&) = delete;
};

class SessionScope {
  public:
    static void End();  // clears all SessionData; answers still on their way reach nobody

    // Only drops what is on its way. Whoever waited for it may ask again at once.
    static void DropCalls();
    static uint32_t Current();  // another number after each of these

    // The game begins a new day when the server has told its date, a few seconds after midnight.
    static void BeginDay();
    static uint32_t Day();  // another number after each of them
};
