/*
 * Runs a daily lottery that pays by how many of a ticket's five numbers match the day's draw. The
 * drawn numbers are not stored, since Draw works them out again from the day number; kept are each
 * player's tickets and unclaimed prizes, and one record of jackpots for everybody. Loading, buying
 * and claiming all start with LoadTickets, which turns the tickets of an earlier day into prizes,
 * and then save the record it returns unless they refuse.
 */
#include <algorithm>
#include <array>
#include <numeric>
#include <random>

#include "base/byte_util.h"
#include "base/format.h"
#include "daily.h"
#include "regulars.h"
#include "server_world.h"

// The daily lottery: five numbers out of 16. The day's draw follows from its date alone.

namespace {

using Numbers = std::array<int, 5>;

constexpr std::string_view kLottery = "lottery", kJackpots = "jackpots";
// The bonus ball lies outside 1 to 16 and is kept as num6, while CountRight looks at num1 to num5,
// so it does not count toward a prize.
constexpr int kHighestNumber = 16, kBonusBall = 100, kMostTickets = 3;
constexpr int64_t kTicketRubies = 1;
// By right numbers. The game's pictures name them.
constexpr int64_t kPrizes[] = {0, 5'000, 20'000, 200'000, 5'000'000, 1'000'000'000};
constexpr int kAllRight = 5, kPastDraws = 10;

// Shuffles the balls with the day as the seed and takes the first five. One day must give the same
// numbers each time, because tickets are judged by drawing again: a new seed, another order of the
// balls or a standard library that shuffles differently would change the result of tickets already
// bought.
Numbers Draw(int64_t day) {
    std::array<int, kHighestNumber> balls;
    std::iota(balls.begin(), balls.end(), 1);
    std::shuffle(balls.begin(), balls.end(), std::mt19937_64(uint64_t(day)));
    Numbers drawn;
    std::copy_n(balls.begin(), drawn.size(), drawn.begin());
    std::ranges::sort(drawn);
    return drawn;
}

int64_t PackDate(DateTime date) {
    DateTime::Parts parts = date.Split();
    // The year fills the low 16 bits, the month starts at bit 16 and the day at bit 21. Month 3
    // and day 2 thus add 3 * 65,536 and 2 * 2,097,152 to the year.
    return parts.year | parts.month << 16 | parts.day << 21;
}

void SetNumbers(Json& record, std::string_view key, const Numbers& numbers) {
    for (size_t i = 0; i < numbers.size(); i++)
        record.Set(Format("{0}{1}", key, i + 1), numbers[i]);
}

Json MakeTicket(int64_t index, const Numbers& numbers) {
    Json ticket = Json::Object().Set("lottoIndex", index).Set("num6", kBonusBall);
    SetNumbers(ticket, "num", numbers);
    return ticket;
}

// Neither the draw nor a ticket has a number twice, so the result stays within 0 to 5 and can
// index kPrizes.
int CountRight(const Json& ticket, const Numbers& drawn) {
    int right = 0;
    for (size_t i = 1; i <= drawn.size(); i++)
        right += int(std::ranges::count(drawn, ticket[Format("num{0}", i)].AsInt()));
    return right;
}

Json MakeWinner(const Player& player) {
    return Json::Object()
        .Set("rank", 1)
        .Set("win", kPrizes[kAllRight])
        .Set("avatar", player.avatar)
        .Set("userId", player.id)
        .Set("userName", CByteUtil::ToBase64UTF8(player.name))
        .Set("gameKey", player.gameKey);
}

// The jackpot of one draw: a player's, or in about half of the draws that of one of the house's regulars, who
// are many.
Json FindWinner(Call& call, int64_t day) {
    const Json kept = call.world.players.LoadState(kEverybody, kJackpots);
    if (const Json* winner = kept.Find(std::to_string(day))) return *winner;
    std::mt19937_64 fate(uint64_t(day) * 7919);
    // The range is twice as long as the list of regulars, so a key from its upper half finds
    // nobody, and gameKey -1 then stands for no winner. The seed is the day's alone, so every
    // player is shown the same regular.
    std::optional<Player> regular = FindRegular(kFirstRegular + int64_t(fate() % (2 * kRegularCount)));
    return regular ? MakeWinner(*regular) : Json::Object().Set("gameKey", -1);
}

Json ListWinners(Call& call, int64_t today) {
    Json winners = Json::Array();
    // Starts with yesterday, because today's numbers must not be told while tickets are still
    // sold.
    for (int ago = 1; ago <= kPastDraws; ago++) {
        DateTime date(call.date.Ticks() - ago * kSecondsOfDay * DateTime::kTicksPerSecond);
        Json winner = FindWinner(call, today - ago);
        SetNumbers(winner, "num", Draw(today - ago));
        winners.Push(winner.Set("lottoSerial", today - ago).Set("lottoTime", PackDate(date)));
    }
    return winners;
}

// The tickets of a draw that is over, when one of them has won.
Json JudgeTickets(Call& call, const Json& kept) {
    const int64_t day = kept["day"].AsInt();
    Json judged = Json::Array();
    int64_t coins = 0;
    for (Json ticket : kept["tickets"].Items()) {
        int right = CountRight(ticket, Draw(day));
        coins += kPrizes[right];
        // Five right give rank 1 and the jackpot, three give rank 3 and 200,000, none gives rank 6
        // and nothing.
        judged.Push(ticket.Set("lottoSerial", day).Set("rank", 6 - right).Set("reward", kPrizes[right]));
        if (right != kAllRight) continue;
        Json jackpots = call.world.players.LoadState(kEverybody, kJackpots);
        if (jackpots.IsNull()) jackpots = Json::Object();
        // A jackpot is noted only when its winner's tickets are judged, so until then FindWinner
        // names a regular or nobody. There is one entry for a day, and a later winner of the same
        // draw replaces it.
        call.world.players.SaveState(kEverybody, kJackpots,
                                     jackpots.Set(std::to_string(day), MakeWinner(*call.player)));
    }
    // One winning ticket brings the losing ones along: with two right and none right, both are
    // listed, with rewards of 20,000 and 0.
    return coins > 0 ? judged : Json::Array();
}

bool HasFreeTicket(const Call& call) {
    return HasPresents(call) || call.world.players.LoadState(*call.player, "freeticket")["on"].AsBool();
}

// Yesterday's tickets turn into prizes, before those that were never claimed. Who gets no free
// ticket finds it filled in.
Json LoadTickets(Call& call) {
    // The new day's record is returned but not saved here. If the caller refuses, the old one
    // stays and is judged again next time, with the same result.
    int64_t today = DayNumber(call);
    Json kept = call.world.players.LoadState(*call.player, kLottery);
    if (kept["day"].AsInt() == today) return kept;
    Json prizes = JudgeTickets(call, kept);
    for (const Json& prize : kept["prizes"].Items())
        prizes.Push(prize);
    Json tickets = Json::Array();
    // The seed is the negative gameKey, so a player's filled-in ticket has the same numbers each
    // day. It takes index 0, which makes the next ticket a paid one.
    if (!HasFreeTicket(call)) tickets.Push(MakeTicket(0, Draw(-call.player->gameKey)));
    return Json::Object().Set("day", today).Set("tickets", tickets).Set("prizes", prizes);
}

Json GetLottery(Call& call) {
    Json kept = LoadTickets(call);
    call.world.players.SaveState(*call.player, kLottery, kept);
    Json answer = Success()
                      .Set("lottoSerial", kept["day"])
                      .Set("lottoTime", PackDate(call.date))
                      .Set("result", kept["tickets"])
                      .Set("winner", ListWinners(call, kept["day"].AsInt()))
                      .Set("reward", kept["prizes"]);
    SetNumbers(answer, "prevNum", Draw(kept["day"].AsInt() - 1));
    return answer;
}

bool AreNumbersGood(const Numbers& numbers) {
    // Needs sorted numbers. It looks for a neighbour that is not larger, so 3, 7, 7, 9, 12 fails
    // at the second 7, and once the order is strict the first and last number are enough to check
    // the range.
    return std::ranges::adjacent_find(numbers, std::greater_equal()) == numbers.end() &&
           numbers.front() >= 1 && numbers.back() <= kHighestNumber;
}

Json BuyTicket(Call& call) {
    Json kept = LoadTickets(call);
    Numbers numbers;
    for (size_t i = 0; i < numbers.size(); i++)
        numbers[i] = int(call.Int(Format("n{0}", i + 1)));
    std::ranges::sort(numbers);
    // The index is the count of tickets the player already has today: index 0 is free, 1 and 2
    // cost a ruby each, and 3 is refused.
    int64_t index = int64_t(kept["tickets"].Size()), price = index == 0 ? 0 : kTicketRubies;
    // The request names the draw it was made for, so a ticket chosen just before the day turned
    // does not slip into the next draw.
    bool isDrawn = call.Int("ls") != kept["day"].AsInt();
    if (isDrawn || index != call.Int("li") || index >= kMostTickets || !AreNumbersGood(numbers) ||
        call.player->rubies < price)
        return Refusal();
    call.player->rubies -= price;
    Json tickets = kept["tickets"];
    kept.Set("tickets", tickets.Push(MakeTicket(index, numbers)));
    call.world.players.SaveState(*call.player, kLottery, kept);
    Json answer =
        Success().Set("pt", index == 0 ? 0 : 1).Set("pc", price).Set("li", index).Set("n6", kBonusBall);
    SetNumbers(answer, "n", numbers);
    return answer;
}

Json ClaimPrizes(Call& call) {
    Json kept = LoadTickets(call);
    int64_t coins = 0;
    for (const Json& prize : kept["prizes"].Items())
        coins += prize["reward"].AsInt();
    // Claimed prizes are emptied below, so a second claim adds up to 0 and is refused.
    if (coins == 0) return Refusal();
    call.player->credit += coins;
    call.world.players.SaveState(*call.player, kLottery, kept.Set("prizes", Json::Array()));
    return Success().Set("rc", coins);
}

Json BuyTicketOnce(Call& call) {
    // The draw and the index name one purchase, so a repeated request comes with the same key.
    return AnswerOnce(call, Format("ticket.{0}.{1}", call.Int("ls"), call.Int("li")), BuyTicket);
}

Json ClaimPrizesOnce(Call& call) {
    return AnswerOnce(call, Format("prizes.{0}", call.Int("ls")), ClaimPrizes);
}

constexpr std::array kLotteryOperations = {
    Operation{"sl/ltload.do", Caller::Player, GetLottery},
    Operation{"sl/ltbuy.do", Caller::Player, BuyTicketOnce},
    Operation{"sl/ltget.do", Caller::Player, ClaimPrizesOnce},
};

}  // namespace

std::span<const Operation> LotteryOperations() {
    return kLotteryOperations;
}
