/*
 * Lists a player's friends and lets the player send each of them a gift or a call for help once a
 * day. Write and ListAsked share one kept record for each kind, which holds a day number and the
 * ids written to on that day. Ids are looked up among the stored players first and then among the
 * regulars, and the function handed to Write decides what each of the two gets.
 */
#include <algorithm>
#include <array>

#include "daily.h"
#include "operations/mailbox.h"
#include "regulars.h"
#include "server_world.h"

// What friends of the social network do for each other: gifts, and calls for help, one a day for each friend.

namespace {

constexpr std::string_view kGifts = "gifts", kHelp = "help";

// An id that belongs to neither a player nor a regular is skipped, so the answer may be shorter
// than the request.
Json GetFriends(Call& call) {
    Json friends = Json::Array();
    for (const Json& id : call.info["userids"].Items()) {
        std::optional<Player> player = call.world.players.FindById(id.AsText());
        if (!player) player = FindRegular(id.AsText());
        if (!player) continue;
        friends.Push(Json::Object()
                         .Set("userid", player->id)
                         .Set("ucredit", 0)
                         .Set("pdcredit", player->credit)
                         .Set("ulevel", player->level)
                         .Set("avatar", player->avatar));
    }
    return Success().Set("friendInfo", friends);
}

// Whom the player has written to today.
Json LoadAsked(Call& call, std::string_view kind) {
    Json kept = call.world.players.LoadState(*call.player, kind);
    // A record of another day counts as empty, so nothing has to clear it at midnight; the next
    // Write replaces it.
    bool isToday = kept["day"].AsInt() == DayNumber(call);
    return isToday ? kept["ids"] : Json::Array();
}

// A gift to a regular goes nowhere, though Write still notes the id for today.
void SendGiftTo(Call& call, const Player& to) {
    if (!FindRegular(to.gameKey)) SendGift(call.world, to, *call.player);
}

// A regular's answer is kept as a promise that GetMails later turns into a gift. A player gets a
// mail with a count of 0, since reading it pays the one who asked.
void CallForHelp(Call& call, const Player& to) {
    if (FindRegular(to.gameKey))
        PromiseGift(call, to);
    else
        SendMail(call.world, to, kHelpMail, 0, call.player);
}

Json Write(Call& call, std::string_view kind, void (*send)(Call&, const Player& to)) {
    Json asked = LoadAsked(call, kind);
    for (const Json& id : call.info["userids"].Items()) {
        if (std::ranges::count(asked.Items(), id) > 0) continue;
        // Noted before the lookup and within the loop, so an id that comes twice in one request is
        // served once.
        asked.Push(id);
        std::optional<Player> player = call.world.players.FindById(id.AsText());
        if (!player) player = FindRegular(id.AsText());
        if (player) send(call, *player);
    }
    call.world.players.SaveState(*call.player, kind,
                                 Json::Object().Set("day", DayNumber(call)).Set("ids", asked));
    return Success();
}

Json ListAsked(Call& call, std::string_view kind) {
    const Json asked = LoadAsked(call, kind);
    Json users = Json::Array();
    for (const Json& id : asked.Items())
        users.Push(Json::Object().Set("userid", id));
    return Success().Set("usermlist", users);
}

constexpr std::array kFriendsOperations = {
    Operation{"lobby/vwfrdlist.do", Caller::Player, GetFriends},
    Operation{"lobby/sndpmail.do", Caller::Player,
              [](Call& call) { return Write(call, kGifts, SendGiftTo); }},
    Operation{"lobby/vwpmail.do", Caller::Player, [](Call& call) { return ListAsked(call, kGifts); }},
    Operation{"lobby/sndhmail.do", Caller::Player,
              [](Call& call) { return Write(call, kHelp, CallForHelp); }},
    Operation{"lobby/vwhmail.do", Caller::Player, [](Call& call) { return ListAsked(call, kHelp); }},
};

}  // namespace

std::span<const Operation> FriendOperations() {
    return kFriendsOperations;
}
