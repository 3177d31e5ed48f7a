/*
 * Turns an entry of the network's friend list into a CFBFriend whose missing texts are empty and
 * whose short name is never left to the caller.
 */
#include "net/fb_friend.h"

#include "base/json.h"
#include "base/player_name.h"

namespace {

std::string MakeShortName(const CFBFriend& person) {
    if (person.firstName.empty()) return person.lastName.empty() ? "Unknown" : person.lastName;
    if (person.lastName.empty()) return person.firstName;
    return PlayerName::FromFull(person.firstName + "___" + person.lastName).brief;
}

}  // namespace

std::string TextOnly(const Json& value) {
    return value.IsText() ? value.AsText() : std::string();
}

CFBFriend CFBFriend::FromEntry(const Json& entry) {
    CFBFriend person;
    person.userId = TextOnly(entry["id"]);
    person.firstName = TextOnly(entry["first_name"]);
    person.lastName = TextOnly(entry["last_name"]);
    // Must follow the two names it is made from. "Anna" without a last name stays "Anna", and with
    // neither name it is "Unknown".
    person.shortName = MakeShortName(person);
    return person;
}
