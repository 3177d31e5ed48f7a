#include "daily.h"

#include "base/format.h"
#include "server_world.h"

int64_t DayNumber(DateTime now) {
    return now.Ticks() / DateTime::kTicksPerSecond / kSecondsOfDay;
}

bool HasPresents(const Call& call) {
    Json kept = call.world.players.LoadState(*call.player, "presents");
    return kept["on"].AsBool(!call.world.HasControl());
}

bool IsDueToday(const Call& call, std::string_view present) {
    return HasPresents(call) &&
           call.world.players.LoadState(*call.player, present)["day"].AsInt() != DayNumber(call.now);
}

void MarkTaken(const Call& call, std::string_view present) {
    call.world.players.SaveState(*call.player, present, Json::Object().Set("day", DayNumber(call.now)));
}

double SecondsSince(const Call& call, const Json& ticks) {
    return call.now.SecondsSince(DateTime(ticks.AsInt()));
}

int64_t IssueSerial(const Call& call) {
    Players& players = call.world.players;
    int64_t serial = players.LoadState(*call.player, "serials")["last"].AsInt() + 1;
    players.SaveState(*call.player, "serials", Json::Object().Set("last", serial));
    players.SaveState(*call.player, Format("serial.{0}", serial), Json::Object());
    return serial;
}

Json PlayOnce(Call& call, Json (*play)(Call& call)) {
    Players& players = call.world.players;
    std::string name = Format("serial.{0}", call.Int("sr"));
    Json kept = players.LoadState(*call.player, name);
    if (kept.IsNull()) return Refusal();
    if (const Json* answer = kept.Find("answer")) return *answer;
    Json answer = play(call);
    if (answer["ret"].AsInt() == 0)
        players.SaveState(*call.player, name, Json::Object().Set("answer", answer));
    return answer;
}
