/*
 * Holds each player's lottery in one saved state: the day, its tickets, and the prizes not yet
 * claimed. All three operations begin with LoadTickets, which settles the old tickets when the day
 * has changed. Its result is saved only by the caller, so a refused request leaves the old state
 * in place. The next request then settles it again with the same outcome, since the draw can be
 * repeated from the day.
 */
#include <algorithm>
#include <array>
#include <numeric>
#include <random>

#include "base/format.h"
#include "daily.h"
#include "world.h"

// The daily lottery: five numbers out of 16. The day's draw follows from its date alone.

namespace {

using Numbers = std::array<int, 5>;

constexpr std::string_view kLottery = "lottery";
constexpr int kHighestNumber = 16, kBonusBall = 100, kMostTickets = 3;
constexpr int64_t kTicketRubies = 3;
constexpr int64_t kPrizes[] = {0, 0, 0, 50'000, 1'000'000, 50'000'000};  // by right numbers

Numbers Draw(int64_t day) {
    std::array<int, kHighestNumber> balls;
    std::iota(balls.begin(), balls.end(), 1);
    // The day is the seed, so no draw has to be stored. The order that std::shuffle gives depends
    // on the standard library; with another one, tickets already bought could meet a different
    // draw.
    std::shuffle(balls.begin(), balls.end(), std::mt19937_64(uint64_t(day)));
    Numbers drawn;
    std::copy_n(balls.begin(), drawn.size(), drawn.begin());
    std::ranges::sort(drawn);
    return drawn;
}

int64_t PackDate(DateTime date) {
    DateTime::Parts parts = date.Split();
    // The year fills the low 16 bits, the month starts at bit 16 and the day at bit 21: 2 March
    // 2024 gives 2024 + 196'608 + 4'194'304 = 4'392'936.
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

int CountRight(const Json& ticket, const Numbers& drawn) {
    int right = 0;
    // Only "num1" to "num5" count; the bonus ball in "num6" is left out. A ticket's numbers all
    // differ, so the result is 0 to 5 and fits as an index of kPrizes.
    for (size_t i = 1; i <= drawn.size(); i++)
        right += int(std::ranges::count(drawn, ticket[Format("num{0}", i)].AsInt()));
    return right;
}

// Yesterday's tickets turn into prizes. Who gets no presents finds his free ticket filled in.
Json LoadTickets(Call& call) {
    int64_t today = DayNumber(call.now);
    Json kept = call.world.players.LoadState(*call.player, kLottery);
    if (kept["day"].AsInt() == today) return kept;
    // Prizes that weren't claimed are carried over from day to day.
    Json prizes = kept["prizes"].IsArray() ? kept["prizes"] : Json::Array();
    for (Json ticket : kept["tickets"].Items()) {
        int right = CountRight(ticket, Draw(kept["day"].AsInt()));
        if (kPrizes[right] == 0) continue;
        // Five right numbers give rank 1, three give rank 3.
        prizes.Push(
            ticket.Set("lottoSerial", kept["day"]).Set("rank", 6 - right).Set("reward", kPrizes[right]));
    }
    Json tickets = Json::Array();
    // Seeded by the player's key, so the numbers don't follow the date. This ticket takes index 0,
    // so the first one the player buys already costs rubies.
    if (!HasPresents(call)) tickets.Push(MakeTicket(0, Draw(-call.player->gameKey)));
    return Json::Object().Set("day", today).Set("tickets", tickets).Set("prizes", prizes);
}

Json GetLottery(Call& call) {
    Json kept = LoadTickets(call);
    call.world.players.SaveState(*call.player, kLottery, kept);
    Json answer = Success()
                      .Set("lottoSerial", kept["day"])
                      .Set("lottoTime", PackDate(call.now))
                      .Set("result", kept["tickets"])
                      .Set("winner", Json::Array())
                      .Set("reward", kept["prizes"]);
    SetNumbers(answer, "prevNum", Draw(kept["day"].AsInt() - 1));
    return answer;
}

bool AreNumbersGood(const Numbers& numbers) {
    // Expects sorted numbers: then a pair that doesn't rise is a duplicate, as in 3, 7, 7, 9, 12,
    // and checking both ends covers the range.
    return std::ranges::adjacent_find(numbers, std::greater_equal()) == numbers.end() &&
           numbers.front() >= 1 && numbers.back() <= kHighestNumber;
}

Json BuyTicket(Call& call) {
    Json kept = LoadTickets(call);
    Numbers numbers;
    for (size_t i = 0; i < numbers.size(); i++)
        numbers[i] = int(call.Int(Format("n{0}", i + 1)));
    std::ranges::sort(numbers);
    int64_t index = int64_t(kept["tickets"].Size()), price = index == 0 ? 0 : kTicketRubies;
    // The client names the day it buys for; if that day is over, the ticket is refused rather than
    // moved to another draw.
    bool isDrawn = call.Int("ls") != kept["day"].AsInt();
    if (isDrawn || index >= kMostTickets || !AreNumbersGood(numbers) || call.player->rubies < price)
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
    if (coins == 0) return Refusal();
    call.player->credit += coins;
    // The emptied list is saved with the claim, so a second claim finds no coins and is refused.
    call.world.players.SaveState(*call.player, kLottery, kept.Set("prizes", Json::Array()));
    return Success().Set("rc", coins);
}

constexpr std::array kOperations = {
    Operation{"sl/ltload.do", Caller::Player, GetLottery},
    Operation{"sl/ltbuy.do", Caller::Player, BuyTicket},
    Operation{"sl/ltget.do", Caller::Player, ClaimPrizes},
};

}  // namespace

std::span<const Operation> LotteryOperations() {
    return kOperations;
}
