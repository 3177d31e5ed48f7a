/*
 * Shows players' VIP cards and sells or gives plans that last some days. A plan is kept per player
 * as its end in ticks, "until", and its whole length in minutes. AddPlanDays alone changes it,
 * both for rubies through ExtendPlan and as goods through GiveVipPass. ShowPlan and
 * MayBeInVipLobby read it, each with its own idea of when it has run out.
 */
#include <algorithm>
#include <array>
#include <iterator>

#include "base/byte_util.h"
#include "operations/progress.h"
#include "operations/vip.h"
#include "regulars.h"
#include "server_world.h"

// VIP cards, and the plans that make a VIP for some days.

namespace {

constexpr std::string_view kPlan = "vipplan";
constexpr int64_t kPlanVipLevel = 6;
constexpr int64_t kTicksPerMinute = 60 * DateTime::kTicksPerSecond;
constexpr int64_t kMinutesPerDay = 24 * 60;

struct PlanOffer {
    int64_t days, rubies;
};
constexpr PlanOffer kPlanOffers[] = {{1, 2}, {7, 12}, {30, 30}};

// The pass with the seconds that are left of it; its whole length counts in minutes.
Json ShowPlan(Call& call, const Player& player) {
    Json plan = call.world.players.LoadState(player, kPlan);
    // A player who never had a plan has an end of 0, which lands in the same branch as one that
    // ran out.
    int64_t left = plan["until"].AsInt() - call.now.Ticks();
    if (left <= 0) return Json::Object().Set("gameKey", player.gameKey);
    return Json::Object()
        .Set("idx", player.gameKey)
        .Set("gameKey", player.gameKey)
        .Set("level", kPlanVipLevel)
        .Set("rtime", left / DateTime::kTicksPerSecond)
        .Set("ttime", plan["minutes"]);
}

Json ShowCard(Call& call, const Player& player) {
    return Success()
        .Set("gameKey", player.gameKey)
        .Set("userId", player.id)
        .Set("userName", CByteUtil::ToBase64UTF8(player.name))
        .Set("level", player.level)
        .Set("medal", CountMedals(call, player))
        .Set("coin", player.credit)
        .Set("avatar", player.avatar)
        .Set("vipLevel", player.vipLevel)
        .Set("vipInfo", ShowPlan(call, player));
}

// Of any player, oneself included.
Json GetCard(Call& call) {
    std::optional<Player> other = call.world.players.Find(call.Int("tgk"));
    // The house's regulars aren't among the stored players, so they are looked up second.
    if (!other) other = FindRegular(call.Int("tgk"));
    return other ? ShowCard(call, *other) : Refusal();
}

// New days come after those that are left. Returns what is kept of the plan now.
Json AddPlanDays(const Call& call, int64_t days) {
    Json plan = call.world.players.LoadState(*call.player, kPlan);
    int64_t until = plan["until"].AsInt(), now = call.now.Ticks();
    // The old length counts only while the plan runs. With 2 days left of 7, one more day makes
    // 11,520 minutes and an end 3 days from now; after a gap it would be 1,440 and one day. So the
    // end less the length is always where the unbroken plan began.
    int64_t minutes = days * kMinutesPerDay + (until > now ? plan["minutes"].AsInt() : 0);
    until = std::max(until, now) + days * kMinutesPerDay * kTicksPerMinute;
    call.world.players.SaveState(*call.player, kPlan, plan.Set("until", until).Set("minutes", minutes));
    return plan;
}

Json ExtendPlan(Call& call) {
    Player& player = *call.player;
    auto offer = std::ranges::find(kPlanOffers, call.Int("day"), &PlanOffer::days);
    // The offer must be known to exist before its price is read.
    if (call.Int("vl") != kPlanVipLevel || offer == std::end(kPlanOffers) || player.rubies < offer->rubies)
        return Refusal();
    player.rubies -= offer->rubies;
    AddPlanDays(call, offer->days);
    return ShowCard(call, player);
}

constexpr std::array kVipOperations = {
    Operation{"vip/info.do", Caller::Player, GetCard},
    Operation{"vip/extend.do", Caller::Player, ExtendPlan},
};

}  // namespace

bool MayBeInVipLobby(const Call& call) {
    const Json plan = call.world.players.LoadState(*call.player, kPlan);
    const Json signIn = call.world.players.LoadState(*call.player, "signin");
    // The plan's end is compared with the last sign-in, not with the present, so one that runs out
    // later still counts until "last" passes its end.
    return call.player->vipLevel >= kPlanVipLevel || plan["until"].AsInt() > signIn["last"].AsInt();
}

void GiveVipPass(const Call& call, int64_t days, Json& goods) {
    const Json plan = AddPlanDays(call, days);
    // Both come from the plan as just extended, so "md" is the beginning of the whole unbroken
    // plan, not of the days given now.
    const int64_t until = plan["until"].AsInt(), minutes = plan["minutes"].AsInt();
    goods.Set("membership", 1)
        .Set("md", DateTime(until - minutes * kTicksPerMinute).Text())
        .Set("med", DateTime(until).Text())
        .Set("rtime", (until - call.now.Ticks()) / DateTime::kTicksPerSecond)
        .Set("ttime", minutes);
}

std::span<const Operation> VipOperations() {
    return kVipOperations;
}
