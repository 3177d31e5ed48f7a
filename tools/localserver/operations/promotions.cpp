/*
 * Answers small requests that hardly depend on each other and meet only in the player's saved
 * states. The box requests share one state with the date, day and count of the last opening, while
 * the like and the sister coins save an empty object whose mere presence is the mark. The lists of
 * players come from the regulars or from what EnterPlayer has noted. The table at the end ties the
 * paths to their handlers.
 */
#include <array>

#include "base/byte_util.h"
#include "base/format.h"
#include "daily.h"
#include "regulars.h"
#include "server_world.h"

// What the game can ask for though none of its screens does: random boxes, banners, presents for a "like" and
// for players of the sister game, and lists of other players.

namespace {

constexpr std::string_view kRandomBox = "randombox", kLiked = "liked", kSisterCoins = "sistercoins",
                           kPlaying = "playing";

// Each part goes under its own key, as text and without leading zeros: with the prefix "cu_",
// March gives cu_month "3".
Json DateInParts(DateTime date, const std::string& prefix) {
    const DateTime::Parts parts = date.Split();
    Json record = Json::Object();
    for (auto [name, number] : {std::pair{"year", parts.year},
                                {"month", parts.month},
                                {"day", parts.day},
                                {"hour", parts.hour},
                                {"minute", parts.minute},
                                {"second", parts.second}})
        record.Set(prefix + name, std::to_string(number));
    return record;
}

// Who has never opened one has the first day of the calendar.
Json GetLastBox(Call& call) {
    const DateTime last(call.world.players.LoadState(*call.player, kRandomBox)["since"].AsInt());
    return Success()
        .Set("upinfo", DateInParts(last, "prom_").Set("prom_idx", call.Int("prom_idx")).Set("result_code", 0))
        .Set("currentDate", DateInParts(call.date, "cu_"));
}

// The count belongs to the day saved with it, so on another day it reads as 0 and needs no
// resetting.
int64_t BoxesOfToday(Call& call) {
    const Json kept = call.world.players.LoadState(*call.player, kRandomBox);
    return kept["day"].AsInt() == DayNumber(call) ? kept["count"].AsInt() : 0;
}

Json OpenBox(Call& call) {
    // The new count is worked out before the state is replaced, so the third box of a day reads 2
    // and saves 3. On a new day it starts again at 1.
    call.world.players.SaveState(*call.player, kRandomBox,
                                 Json::Object()
                                     .Set("since", call.date.Ticks())
                                     .Set("day", DayNumber(call))
                                     .Set("count", BoxesOfToday(call) + 1));
    return GetLastBox(call);
}

// This one succeeds with a "ret" of 1.
Json CountBoxes(Call& call) {
    return Json::Object().Set("ret", 1).Set("todayCount", BoxesOfToday(call));
}

Json GetBanners(Call& call) {
    // The dates lie one day before and one day after the current one, so the banner is running
    // whenever it is asked for.
    constexpr int64_t kDayTicks = kSecondsOfDay * DateTime::kTicksPerSecond;
    return Success().Set(
        "ceplist",
        Json::Array().Push(Json::Object()
                               .Set("event_name", "Welcome")
                               .Set("left_right", 1)
                               .Set("reg_date", DateTime(call.date.Ticks() - kDayTicks).Text())
                               .Set("expire_date", DateTime(call.date.Ticks() + kDayTicks).Text())));
}

Json CheckLike(Call& call) {
    // The mark has no content; only the null of a state never saved means no.
    const bool hasLiked = !call.world.players.LoadState(*call.player, kLiked).IsNull();
    return Success().Set("msg", "SUCCESS").Set("likechk", hasLiked ? "1" : "0");
}

// It comes without a session, so it is only noted and pays nothing.
Json TakeLike(Call& call) {
    auto player = call.world.players.FindById(call.form["userid"]);
    // The player is looked up from the form, so id and key both have to fit the same one. The key
    // is compared as text: "007" doesn't match 7.
    if (!player || std::to_string(player->gameKey) != call.form["gk"]) return Refusal();
    call.world.players.SaveState(*player, kLiked, Json::Object());
    return Success();
}

Json ClaimSisterCoins(Call& call) {
    constexpr int64_t kCoins = 50'000;
    // Paid once for each player, as the mark saved below isn't tied to a day.
    if (!call.world.players.LoadState(*call.player, kSisterCoins).IsNull()) return Refusal();
    call.world.players.SaveState(*call.player, kSisterCoins, Json::Object());
    call.player->credit += kCoins;
    return Success().Set("rc", kCoins);
}

Json GetSisterLink(Call& call) {
    return Success().Set("param", Format("lumo/{0}", call.player->gameKey));
}

Json OfferFriends(Call&) {
    Json users = Json::Array();
    // Goes through the regulars' keys in turn and stops at the first that has none. Nothing of the
    // caller is looked at, so everybody gets the same list.
    for (int64_t key = kFirstRegular; auto regular = FindRegular(key); key++)
        users.Push(Json::Object()
                       .Set("userid", regular->id)
                       .Set("username", CByteUtil::ToBase64UTF8(regular->name))
                       .Set("ulevel", regular->level));
    return Success().Set("usermlist", users);
}

// The list of who plays what holds only the one who asks.
Json EnterPlayer(Call& call) {
    // Replaces what was noted before, so the list has one row at most. ListPlayers hands this
    // record out unchanged, so its field names are part of that answer.
    call.world.players.SaveState(*call.player, kPlaying,
                                 Json::Object()
                                     .Set("userId", call.player->id)
                                     .Set("name", call.Text("name"))
                                     .Set("gk", call.player->gameKey)
                                     .Set("gc", call.Int("gc")));
    return Success();
}

Json ListPlayers(Call& call) {
    const Json own = call.world.players.LoadState(*call.player, kPlaying);
    return Success().Set("listUsers", own.IsNull() ? Json::Array() : Json::Array().Push(own));
}

// For requests that need an answer but have nothing to note or pay.
Json Agree(Call&) {
    return Success();
}

constexpr std::array kPromotionOperations = {
    Operation{"prom/pchk.do", Caller::Player, GetLastBox},
    Operation{"prom/pchkin.do", Caller::Player, OpenBox},
    Operation{"prom/pcnt.do", Caller::Player, CountBoxes},
    Operation{"lobby/eplr.do", Caller::Player, GetBanners},
    Operation{"lobby/airw.do", Caller::Player, Agree},
    Operation{"prom/likepopchk.do", Caller::Player, CheckLike},
    Operation{"likepop.do", Caller::Anyone, TakeLike},
    Operation{"prom/bdgpu.do", Caller::Player, Agree},
    Operation{"prom/qxlumoget.do", Caller::Player, ClaimSisterCoins},
    Operation{"prom/lumoqx.do", Caller::Player, GetSisterLink},
    Operation{"lobby/upfrd.do", Caller::Player, Agree},
    Operation{"lobby/vwfrnd.do", Caller::Player, OfferFriends},
    Operation{"sl/gpul.do", Caller::Player, ListPlayers},
    Operation{"sl/apu.do", Caller::Player, EnterPlayer},
};

}  // namespace

std::span<const Operation> PromotionOperations() {
    return kPromotionOperations;
}
