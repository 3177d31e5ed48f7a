#pragma once

#include <cstdint>
#include <string>
#include <string_view>

class Json;

std::string TextOnly(const Json& value);  // empty for anything but a text

// A friend on the social network. The friends' service adds what the game server knows of them.
struct CFBFriend {
    bool isGiftEnabled = false;  // a gift may be sent
    bool isHelpEnabled = false;  // help may be asked for
    std::string userId;
    std::string firstName;
    std::string lastName;
    std::string shortName;  // Anna S.
    int64_t credit = 0;
    int level = 0;

    static CFBFriend FromEntry(const Json& entry);  // of the network's list of friends

    bool IsValid() const { return !userId.empty(); }
    bool CheckId(std::string_view id) const { return IsValid() && userId == id; }
};
