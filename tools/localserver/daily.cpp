/*
 * Keeps records for each player of what was given or played, as small named states in
 * world.players. Presents hold the day they were last taken, won plays a count, and serials an
 * entry each that turns from issued to answered.
 */
#include "daily.h"

#include "base/format.h"
#include "server_world.h"

int64_t DayNumber(const Call& call) {
    return call.date.Ticks() / DateTime::kTicksPerSecond / kSecondsOfDay;
}

bool HasPresents(const Call& call) {
    Json kept = call.world.players.LoadState(*call.player, "presents");
    // Until "presents" is set, they are on for a server without control and off for one with it.
    return kept["on"].AsBool(!call.world.HasControl());
}

bool IsDueToday(const Call& call, std::string_view present) {
    return HasPresents(call) &&
           call.world.players.LoadState(*call.player, present)["day"].AsInt() != DayNumber(call);
}

void MarkTaken(const Call& call, std::string_view present) {
    call.world.players.SaveState(*call.player, present, Json::Object().Set("day", DayNumber(call)));
}

double SecondsSince(const Call& call, const Json& ticks) {
    return call.now.SecondsSince(DateTime(ticks.AsInt()));
}

Json AnswerOnce(Call& call, std::string_view subject, Json (*answer)(Call& call)) {
    Players& players = call.world.players;
    const Json kept = players.LoadState(*call.player, subject);
    // A repeated request gets the first answer again, and `answer` is not run twice. An answer
    // whose ret is not 0 is not kept, so the next try runs afresh.
    if (const Json* first = kept.Find("answer")) return *first;
    Json fresh = answer(call);
    if (fresh["ret"].AsInt() == 0)
        players.SaveState(*call.player, subject, Json::Object().Set("answer", fresh));
    return fresh;
}

void GiveWonPlay(const Call& call, std::string_view kind) {
    const int64_t left = call.world.players.LoadState(*call.player, kind)["left"].AsInt();
    call.world.players.SaveState(*call.player, kind, Json::Object().Set("left", left + 1));
}

bool UseWonPlay(const Call& call, std::string_view kind) {
    const int64_t left = call.world.players.LoadState(*call.player, kind)["left"].AsInt();
    if (left > 0) call.world.players.SaveState(*call.player, kind, Json::Object().Set("left", left - 1));
    return left > 0;
}

int64_t IssueSerial(const Call& call) {
    Players& players = call.world.players;
    int64_t serial = players.LoadState(*call.player, "serials")["last"].AsInt() + 1;
    players.SaveState(*call.player, "serials", Json::Object().Set("last", serial));
    // An empty object is not null, and that marks the serial as issued. After 4 comes 5, kept as
    // "serial.5".
    players.SaveState(*call.player, Format("serial.{0}", serial), Json::Object());
    return serial;
}

Json PlayOnce(Call& call, Json (*play)(Call& call)) {
    const std::string name = Format("serial.{0}", call.Int("sr"));
    // A number that was never issued has no state and is refused. For an issued one AnswerOnce
    // replaces the empty object with the answer; a play that fails leaves it empty, so the serial
    // can be tried again.
    return call.world.players.LoadState(*call.player, name).IsNull() ? Refusal()
                                                                     : AnswerOnce(call, name, play);
}
