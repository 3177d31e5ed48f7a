#pragma once

#include <cstdint>
#include <map>
#include <span>
#include <string>
#include <string_view>

#include "base/date_time.h"
#include "base/json.h"
#include "player.h"
#include "sessions.h"

class ServerWorld;

// One request on its way through the server.
struct Call {
    ServerWorld& world;
    Json info;                                // the object in the field "info"; null for a fixed word
    std::map<std::string, std::string> form;  // all fields, for the few operations that send plain ones
    DateTime now;   // for spans of time: it goes on evenly, whatever becomes of time zone and clock
    DateTime date;  // for days, and for what a player reads
    Sessions::Session* session = nullptr;  // whose keys came with it
    Player* player = nullptr;              // changes are kept when the operation ends

    // What the client sends is text; a missing or odd number reads as `otherwise`.
    std::string Text(std::string_view key) const { return info[key].AsText(); }
    int64_t Int(std::string_view key, int64_t otherwise = 0) const { return info[key].AsInt(otherwise); }
};

// Who may ask. A wrong session is answered as a second sign-in of the account, wrong keys as a refusal.
enum class Caller {
    Anyone,
    Keys,    // "ep" and "hc" are right
    Player,  // so is "session": the account's newest sign-in
};

// An operation of the game: its path below "/NewGame/" and what answers it.
struct Operation {
    std::string_view path;
    Caller caller;
    Json (*answer)(Call& call);
};

// To add operations, write them in a file of their own and name its list in operations.cpp.
std::span<const Operation> AccountOperations();
std::span<const Operation> PlayerOperations();
std::span<const Operation> VipOperations();
std::span<const Operation> TableOperations();
std::span<const Operation> SpinOperations();
std::span<const Operation> BlackjackOperations();
std::span<const Operation> VideoPokerOperations();
std::span<const Operation> LobbyOperations();
std::span<const Operation> FloorOperations();
std::span<const Operation> BonusOperations();
std::span<const Operation> WheelOperations();
std::span<const Operation> WeeklyReelOperations();
std::span<const Operation> LotteryOperations();
std::span<const Operation> ProgressOperations();
std::span<const Operation> MailOperations();
std::span<const Operation> FriendOperations();
std::span<const Operation> FeedOperations();
std::span<const Operation> TournamentOperations();
std::span<const Operation> ShopOperations();
std::span<const Operation> HotTimeOperations();
std::span<const Operation> PromotionOperations();

const Operation* FindOperation(std::string_view path);

inline constexpr int kSecondSignIn = 90;

// So much of anything nobody has: a request that names more is forged, and its sums would overflow.
inline constexpr int64_t kMostOfAnything = 1'000'000'000'000'000;

Json Success();             // {"ret": 0}, to be filled
Json Refusal(int ret = 1);  // below 90, or it means a second sign-in
