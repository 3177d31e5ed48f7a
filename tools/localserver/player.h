#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "base/json.h"

class Database;

inline constexpr int kGuestMode = 0, kSocialMode = 1, kGamesMode = 3;  // how a player signs in

// One account with its balances. Operations change it in place; it is saved when the operation ends.
struct Player {
    int64_t gameKey = 0;
    std::string id;      // the guest id, or the id that the sign-in service gave: the one last used
    int loginMode = 0;   // what gave it
    std::string name;    // UTF-8; first and last name are joined by "___", a guest's is his id
    int64_t credit = 0;  // the whole balance
    int64_t rubies = 0;
    int level = 1;
    int64_t exp = 0;
    int vipLevel = 1;
    int64_t vipExp = 0;
    int avatar = 0;  // 0: not chosen yet
    int vaultType = 0;
    int64_t vaultCredit = 0;
    bool blocked = false;
};

// What belongs to no single player is kept for this one.
inline const Player kEverybody;

class Players {
  public:
    explicit Players(Database& database);

    std::optional<Player> Find(int64_t gameKey);
    std::optional<Player> FindById(std::string_view id);
    Player Create(std::string id, int loginMode, std::string name);
    Player CreateGuest();
    void Save(const Player& player);
    void Rename(Player& player, const std::string& id);  // his former ids go on leading to him

    // Guests prove themselves by a password, of which only a salted hash is kept.
    bool HasPassword(const Player& player);
    void SetPassword(const Player& player, std::string_view password);
    bool CheckPassword(const Player& player, std::string_view password);

    // What a feature keeps for a player: settings, wheels, missions ... Null when it has kept nothing yet.
    Json LoadState(const Player& player, std::string_view feature);
    void SaveState(const Player& player, std::string_view feature, const Json& state);

    void Clear();

  private:
    Database& mDatabase;
};
