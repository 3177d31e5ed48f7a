/*
 * Carries out named commands that steer the server and check on it. ServerWorld::Control finds the
 * name in kCommands and runs its function under the lock. Some functions leave orders in
 * world.steering, such as a wish, faults or edits; others change players, sessions or spins
 * directly; others compare what steering has recorded with what the script expects. The answer is
 * an object with "ok", and Problem adds the reason to a false one.
 */
#include <algorithm>

#include "base/format.h"
#include "operations/hot_times.h"
#include "operations/mailbox.h"
#include "operations/progress.h"
#include "operations/spins.h"
#include "regulars.h"
#include "server_world.h"

// The commands of the control interface: what a script may ask of the server to play a situation.

namespace {

Json Done() {
    return Json::Object().Set("ok", true);
}

Json Problem(std::string text) {
    return Json::Object().Set("ok", false).Set("problem", std::move(text));
}

// {"outcome": "free" | "lose" | "win" | "screen", "times": 10, "more": true, "full": true,
//  "symbols": [15 numbers]}
Json SetWish(ServerWorld& world, const Json& values) {
    // Built up apart and moved into steering only at the end, so an unknown outcome leaves the
    // earlier wish as it was.
    Wish wish{.more = values["more"].AsBool(), .full = values["full"].AsBool()};
    std::string outcome = values["outcome"].AsText();
    if (outcome == "free") {
        wish.kind = Wish::Free;
    } else if (outcome == "lose") {
        wish.kind = Wish::Lose;
    } else if (outcome == "win") {
        wish.kind = Wish::Win;
        wish.times = int(values["times"].AsInt(1));
    } else if (outcome == "screen") {
        wish.kind = Wish::Screen;
        for (const Json& symbol : values["symbols"].Items())
            wish.symbols.push_back(int(symbol.AsInt(-1)));
    } else {
        return Problem("outcome is free, lose, win or screen");
    }
    world.steering.wish = std::move(wish);
    return Done();
}

// {"do": "late" | "lost" | "broken" | "ret", "value": seconds or result code, "path": "sl/sp.do"}
Json AddFault(ServerWorld& world, const Json& values) {
    Fault fault;
    std::string kind = values["do"].AsText();
    if (kind == "late") {
        fault.kind = Fault::Late;
        fault.seconds = values["value"].AsDouble();
    } else if (kind == "lost") {
        fault.kind = Fault::Lost;
    } else if (kind == "broken") {
        fault.kind = Fault::Broken;
    } else if (kind == "ret") {
        fault.kind = Fault::Refused;
        fault.ret = int(values["value"].AsInt(1));
    } else {
        return Problem("do is late, lost, broken or ret");
    }
    fault.path = values["path"].AsText();
    // Faults queue up: a new one does not replace those before it.
    world.steering.faults.push_back(std::move(fault));
    return Done();
}

// {"key": "rc", "value": 5, "path": "fpof.do"}; without a value the key is left out
Json AddEdit(ServerWorld& world, const Json& values) {
    AnswerEdit edit{.key = values["key"].AsText(), .path = values["path"].AsText()};
    if (edit.key.empty()) return Problem("which key?");
    // The value stays unset when the key "value" is missing, and CheckDrops takes just such edits
    // for drops.
    if (const Json* value = values.Find("value")) edit.value = *value;
    world.steering.edits.push_back(std::move(edit));
    return Done();
}

// Faults and edits that still wait for their request are forgotten.
Json Behave(ServerWorld& world, const Json&) {
    // The wish, the bookings and missedDrops stay, so CheckDrops still tells of a drop that has
    // already missed.
    world.steering.faults.clear();
    world.steering.edits.clear();
    return Done();
}

// {"path": "sl/sp.do"}
Json TellLastRequest(ServerWorld& world, const Json& values) {
    const std::string path = values["path"].AsText();
    // Uses find rather than [], so that asking adds no entry.
    auto request = world.steering.lastRequests.find(path);
    if (request == world.steering.lastRequests.end()) return Problem(Format("nothing was sent to {0}", path));
    return Done().Set("text", request->second);
}

// {"prom/bdg.do": 1}: so many requests to that operation have changed somebody's coins or rubies
Json CheckBookings(ServerWorld& world, const Json& values) {
    // An empty question would pass without having checked anything.
    if (values.Entries().empty()) return Problem("which operation, and how often?");
    for (const auto& [path, times] : values.Entries()) {
        // Comes first, since a misspelt path would count as booked 0 times and pass a check for 0.
        if (!FindOperation(path)) return Problem(Format("there is no operation {0}", path));
        // [] makes a missing count 0, so {"prom/bdg.do": 0} checks that nothing was booked.
        const int64_t booked = world.steering.bookings[path];
        if (booked != times.AsInt(-1)) return Problem(Format("{0} was booked {1} times", path, booked));
    }
    return Done();
}

// Asked at the end of a script: leaving out what was never there has tested nothing.
Json CheckDrops(ServerWorld& world, const Json&) {
    // A drop can miss in two ways: an answer came without the key, or no answer came and the edit
    // still waits. Edits that set a value are not held to this. Behave clears the waiting edits,
    // so this has to be asked before it to find them.
    const std::vector<std::string>& missed = world.steering.missedDrops;
    if (!missed.empty()) return Problem(Format("the answer had no {0} to drop", missed.front()));
    for (const AnswerEdit& edit : world.steering.edits)
        if (!edit.value) return Problem(Format("no answer came to drop {0} from", edit.key));
    return Done();
}

Json Describe(const Player& player) {
    return Done()
        .Set("gameKey", player.gameKey)
        .Set("id", player.id)
        .Set("credit", player.credit)
        .Set("rubies", player.rubies)
        .Set("level", player.level)
        .Set("exp", player.exp)
        .Set("vipLevel", player.vipLevel)
        .Set("avatar", player.avatar)
        .Set("vaultCredit", player.vaultCredit)
        .Set("blocked", player.blocked);
}

template <class T>
void Change(const Json& values, std::string_view key, T& field) {
    // A key that is missing or holds no number leaves the field alone, so a command names only
    // what it changes.
    if (auto value = values[key].ToInt()) field = T(*value);
}

// Each feature reads its state when the game next asks for it.
void SetFeatureStates(ServerWorld& world, const Player& player, const Json& values) {
    // Keys that are not given leave their states untouched. The name of a state need not be that
    // of its key: "ticket" is saved as "freeticket" and "reel" as "weeklyreel". HasPresents in
    // daily.cpp reads the one called "presents".
    if (values.Find("welcome"))
        world.players.SaveState(player, "welcome", Json::Object().Set("due", values["welcome"].AsInt() != 0));
    if (auto presents = values["presents"].ToInt())
        world.players.SaveState(player, "presents", Json::Object().Set("on", *presents != 0));
    // "level" works twice: SetPlayer puts it in the player, and here the level reward is brought
    // up to it.
    if (auto level = values["level"].ToInt())  // its coins were collected long ago
        world.players.SaveState(player, "levelreward", Json::Object().Set("level", *level));
    if (auto code = values["pack"].ToInt())
        world.players.SaveState(player, "pack", Json::Object().Set("code", *code));
    if (values.Find("deals"))
        world.players.SaveState(player, "deals", Json::Object().Set("wanted", values["deals"].AsInt() != 0));
    if (auto tickets = values["spintickets"].ToInt())
        world.players.SaveState(player, kSpinTickets, Json::Object().Set("left", *tickets));
    if (auto ticket = values["ticket"].ToInt())
        world.players.SaveState(player, "freeticket", Json::Object().Set("on", *ticket != 0));
    if (values.Find("presents") || values.Find("ticket"))
        world.players.SaveState(player, "lottery", {});  // The day's first ticket is dealt anew.
    if (auto kind = values["reel"].ToInt())
        world.players.SaveState(player, "weeklyreel", Json::Object().Set("wanted", *kind));
    // "laps" is read only together with "cell", as "rightDie" is only with "leftDie".
    if (auto cell = values["cell"].ToInt())
        world.players.SaveState(player, "board",
                                Json::Object().Set("pos", *cell).Set("laps", values["laps"].AsInt()));
    if (auto pips = values["leftDie"].ToInt())
        world.players.SaveState(player, "dice",
                                Json::Object().Set("left", *pips).Set("right", values["rightDie"].AsInt(1)));
    if (auto days = values["checkins"].ToInt())
        world.players.SaveState(player, "checkins", Json::Object().Set("count", *days));
    // Turned round: the state says "off", so 0 sets it to true and any other number to false.
    if (auto pays = values["floorcoins"].ToInt())
        world.players.SaveState(player, "floorcoins", Json::Object().Set("off", *pays == 0));
    if (auto stop = values["stop"].ToInt())
        world.players.SaveState(player, "stop", Json::Object().Set("on", *stop != 0));
}

// Changes the newest player, or the one named by "id". tools/pilot/README.md explains the other keys.
Json SetPlayer(ServerWorld& world, const Json& values) {
    std::string id = values["id"].AsText();
    // Holds a copy of the player, so the new fields reach world.players through the Save near the
    // end.
    std::optional<Player> player =
        id.empty() ? world.players.Find(world.sessions.Newest()) : world.players.FindById(id);
    if (!player) return Problem("no such player");
    Change(values, "credit", player->credit);
    Change(values, "rubies", player->rubies);
    Change(values, "level", player->level);
    Change(values, "exp", player->exp);
    Change(values, "vipLevel", player->vipLevel);
    Change(values, "avatar", player->avatar);
    Change(values, "vaultCredit", player->vaultCredit);
    player->blocked = values["blocked"].AsInt(player->blocked) != 0;
    SetFeatureStates(world, *player, values);
    // Several of these can go with one command, and they are handed the player with the new fields
    // already set.
    if (auto coins = values["mail"].ToInt()) SendMail(world, *player, kCoinMail, *coins);
    if (auto coins = values["gift"].ToInt()) SendMail(world, *player, kMascotMail, *coins);
    if (auto kind = values["hottime"].ToInt()) WishHotTime(world, *player, *kind);
    if (values["mails"].AsInt() == 1) FillMailbox(world, *player);
    if (values["mails"].AsInt() == 2) SendEventMails(world, *player);
    if (values["goals"].AsInt() != 0) ReachGoals(world, *player);
    world.players.Save(*player);
    return Describe(*player);
}

// The account signs in on another device: its next request is told so.
Json SignInElsewhere(ServerWorld& world, const Json&) {
    world.sessions.End(world.sessions.Newest());
    return Done();
}

// {"number": 68, "forced": true}
Json SetVersion(ServerWorld& world, const Json& values) {
    // Both fields are set together, so a command that names only "forced" also puts the number to
    // 67.
    world.steering.clientVersion = {int(values["number"].AsInt(67)), values["forced"].AsBool()};
    return Done();
}

// {"seconds": 60}: a tournament of that length, from the next question for it on
Json HoldTournament(ServerWorld& world, const Json& values) {
    // The whole tournament is replaced, so nothing of an earlier one is carried over.
    world.steering.tournament = {.seconds = values["seconds"].AsInt()};
    return Done();
}

// {"game": 8, "bet": 2, "credit": 50000}: the first of the regulars spins once
Json LetRegularSpin(ServerWorld& world, const Json& values) {
    // A copy: the credit set here goes into this spin and does not alter what FindRegular found.
    Player regular = *FindRegular(kFirstRegular);
    Change(values, "credit", regular.credit);
    const bool played = SpinFor(world, regular, int(values["game"].AsInt()), int(values["bet"].AsInt()));
    return played ? Done() : Problem("the regular can't play that");
}

// Clears players, spins and sessions and, with a fresh steering, the wish, faults, edits, version,
// tournament and the records of requests and bookings. The random generator is seeded only when
// asked: the same seed lets a script meet the same draws again, and without one the generator runs
// on from where it was.
Json Reset(ServerWorld& world, const Json& values) {
    world.players.Clear();
    ClearSpins(world.database);
    world.sessions.Clear();
    world.steering = {};
    if (auto seed = values["seed"].ToInt()) world.random.seed(uint64_t(*seed));
    return Done();
}

struct Command {
    std::string_view name;
    Json (*run)(ServerWorld& world, const Json& values);
};

// The names that scripts use, which differ from those of the functions. A new command needs its
// entry here to be reached.
constexpr Command kCommands[] = {
    {"spin", SetWish},           {"answer", AddFault},      {"edit", AddEdit},
    {"behave", Behave},          {"sent", TellLastRequest}, {"booked", CheckBookings},
    {"dropped", CheckDrops},     {"player", SetPlayer},     {"elsewhere", SignInElsewhere},
    {"version", SetVersion},     {"reset", Reset},          {"tournament", HoldTournament},
    {"regular", LetRegularSpin},
};

}  // namespace

Json ServerWorld::Control(std::string_view name, const Json& values) {
    // Held until the command has answered, so it runs whole against others that take mMutex. The
    // functions above take no lock themselves.
    std::scoped_lock lock(mMutex);
    auto command = std::ranges::find(kCommands, name, &Command::name);
    if (command == std::end(kCommands)) return Problem(Format("no command {0}", name));
    return command->run(*this, values);
}
