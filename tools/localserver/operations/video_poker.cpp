/*
 * Plays five-card draw poker from the stake to the payout and an optional double-up. PlayPoker
 * loads the player's state, hands it by reference to the step that "rt" picks, and saves it
 * afterwards. StartPoker gives out the game's serial, Deal takes the stake and keeps the cards,
 * DrawHands turns them into a win, and StartGamble and PayGamble let that win be staked. The steps
 * after the deal rely on what an earlier one left in the state. The jackpots live apart from it,
 * one for each bet, in the database. PlayLeftHand settles a hand whose draw never came.
 */
#include "operations/video_poker.h"

#include <algorithm>
#include <array>

#include "base/format.h"
#include "levels.h"
#include "operations/hot_times.h"
#include "operations/mailbox.h"
#include "operations/spins.h"
#include "rules/game_codes.h"
#include "rules/video_poker.h"
#include "server_world.h"

// The video poker: five cards, then a draw for each hand from a deck of its own. All come by one operation,
// told apart by "rt". The double-up is drawn by the game from the chances given here.

namespace {

constexpr std::string_view kPokerState = "poker";  // the hand dealt, the last win, and the double-up
constexpr int64_t kFullPool = 500;                 // the jackpot's start, in bets for one hand
constexpr int64_t kPoolShare = 500;                // a five-hundredth of each stake goes there
constexpr double kDoubleUpChance = 48.5;           // percent
constexpr size_t kHand = 5;
constexpr std::string_view kLastDraw = "poker draw";  // outlasts the next deal, for a claim that comes late
constexpr int64_t kBigHand = 10;                      // bets for one hand

using Cards = std::vector<int>;

Json ToJson(const Cards& cards) {
    Json list = Json::Array();
    for (int card : cards)
        list.Push(card);
    return list;
}

Cards ToCards(const Json& list) {
    Cards cards;
    for (const Json& card : list.Items())
        cards.push_back(int(card.AsInt()));
    return cards;
}

// Cards from a deck that lacks `without`; those that a script asked for come first.
Cards Draw(size_t count, const Cards& without, Cards& wanted, std::mt19937_64& random) {
    Cards deck;
    // Not every number below BACK stands for a card; those with index 0 are left out.
    for (int card = 0; card < CCardBaseInfo::BACK; card++)
        if (CCardBaseInfo::GetCardIndex(card) && std::ranges::find(without, card) == without.end())
            deck.push_back(card);
    std::ranges::shuffle(deck, random);
    // Wished cards are swapped to the front, where the cut at the end keeps them. One that is in
    // `without` isn't in the deck, so a random card stays in its place. One wished twice just
    // moves to the later place and is never doubled.
    size_t asked = std::min(count, wanted.size());
    for (size_t i = 0; i < asked; i++)
        if (auto found = std::ranges::find(deck, wanted[i]); found != deck.end()) std::swap(deck[i], *found);
    // Wishes are used up whether found or not, and the next call goes on with the rest: of eight,
    // the deal takes five and leaves three for the draw.
    wanted.erase(wanted.begin(), wanted.begin() + std::ptrdiff_t(asked));
    deck.resize(count);
    return deck;
}

// A pool returns to this after a royal flush too. A line bet of 100 makes it 50,000.
int64_t FullPool(int betIndex) {
    return kFullPool * kPokerLineBets[betIndex];
}

int64_t LoadPool(Call& call, int betIndex) {
    return LoadPools(call.world.database, kVideoPokerCode, betIndex, {FullPool(betIndex)})[0];
}

void SetCards(const Cards& cards, Json& answer) {
    for (size_t i = 0; i < cards.size(); i++)
        answer.Set("c" + std::to_string(i + 1), cards[i]);
}

Json StartPoker(Call& call) {
    return Success().Set("gs", StartGame(call.world.database, *call.player, kVideoPokerCode));
}

Json GetPool(Call& call) {
    int64_t betIndex = call.Int("bi", -1);
    if (betIndex < 0 || betIndex >= int64_t(std::size(kPokerLineBets))) return Refusal();
    return Success()
        .Set("bi", betIndex)
        .Set("jc", ToldPool(LoadPool(call, int(betIndex)), FullPool(int(betIndex))));
}

// The bet as the game names it, checked against the table.
struct Bet {
    int betIndex;
    int64_t lineBet;
    int hands;
};
std::optional<Bet> ReadBet(const Call& call) {
    int64_t index = call.Int("bi", -1), hands = call.Int("hd");
    // The range of "bi" must be tested first, because the last test uses it as an index. A missing
    // "bi" counts as -1 and fails here.
    bool known = index >= 0 && index < int64_t(std::size(kPokerLineBets)) &&
                 std::ranges::find(kPokerHands, hands) != std::end(kPokerHands) &&
                 call.Int("lb") == kPokerLineBets[index];
    if (!known) return std::nullopt;
    return Bet{int(index), kPokerLineBets[index], int(hands)};
}

Json Describe(const Bet& bet, int64_t pool) {
    return Success()
        .Set("betIndex", bet.betIndex)
        .Set("lineBet", bet.lineBet)
        .Set("hands", bet.hands)
        .Set("jackpotCredit", ToldPool(pool, FullPool(bet.betIndex)));
}

Json Deal(Call& call, Json& state) {
    std::optional<Bet> bet = ReadBet(call);
    Player& player = *call.player;
    if (!bet || player.credit < bet->lineBet * bet->hands) return Refusal();
    int64_t stake = bet->lineBet * bet->hands;
    player.credit -= stake;
    AddExperience(player, stake);
    // Whole coins only: a stake of 1,250 adds 2, and one below 500 adds nothing. The pool is saved
    // now because the draw is a later call, which loads it again with what others have added
    // meanwhile.
    int64_t pool = LoadPool(call, bet->betIndex) + stake / kPoolShare;
    SavePools(call.world.database, kVideoPokerCode, bet->betIndex, {pool});

    Cards wanted = call.world.steering.TakeWish().symbols;
    Cards cards = Draw(kHand, {}, wanted, call.world.random);
    Json answer = Describe(*bet, pool);
    SetCards(cards, answer);
    DescribeLevel(player, answer);
    int64_t gamble = state["gamble"].AsInt();
    // The shift keeps the number below 2^62, so it can't turn negative as an int64_t. Without "ns"
    // the earlier serial goes on.
    if (call.Int("ns") == 1) answer.Set("gambleSerial", gamble = int64_t(call.world.random() >> 2));
    // A new object, not an update: the last win and any double-up are gone with the new deal, so
    // they can't be staked or claimed any more.
    state = Json::Object()
                .Set("gamble", gamble)
                .Set("cards", ToJson(cards))
                .Set("wanted", ToJson(wanted))
                .Set("bet", bet->betIndex)
                .Set("hands", bet->hands);
    return answer;
}

// One hand after the draw, and what it wins.
Json PlayHand(const Cards& cards, int64_t lineBet, int hotPercent, int64_t& pool, int64_t& won) {
    SCardScore score = GetCardScore(cards);
    // Multiplied before it is divided, so that the percentage isn't lost in rounding: a pay of 3
    // at a line bet of 100 with 50 percent extra is 3 * 100 * 150 / 100 = 450.
    int64_t win = FindPokerPay(score) * lineBet * (100 + hotPercent) / 100;
    // The pool takes the place of the usual pay and gets no extra percentage. It is reset at once,
    // so a second royal flush in the same draw wins just the starting amount.
    if (score.winType == ROYALFLUSH) win = std::exchange(pool, kFullPool * lineBet);
    won += win;
    Json row = Json::Object();
    SetCards(cards, row);
    // Five set bits, 31, mark the whole hand when it wins but its score names no cards.
    int all = (1 << kHand) - 1;
    return row.Set("wk", win == 0     ? 0
                         : score.mask ? score.mask
                                      : all)
        .Set("wm", score.winType)
        .Set("rc", win);
}

// Hands below ten line bets are left out of the sum. The name joins game and serial, such as
// "12.5", and each new draw replaces the one before.
void KeepDraw(Call& call, const Json& rows, int64_t lineBet) {
    int64_t won = 0;
    for (const Json& row : rows.Items())
        if (row["rc"].AsInt() >= kBigHand * lineBet) won += row["rc"].AsInt();
    std::string name = Format("{0}.{1}", call.Int("gs"), call.Int("se"));
    call.world.players.SaveState(*call.player, kLastDraw, Json::Object().Set("name", name).Set("won", won));
}

Json DrawHands(Call& call, Json& state) {
    std::optional<Bet> bet = ReadBet(call);
    // Cards are in the state only between a deal and its draw, so a second draw under a new serial
    // is refused. So is one whose bet or number of hands differs from the deal's.
    const Cards dealt = ToCards(state["cards"]);
    if (!bet || dealt.size() != kHand || state["bet"].AsInt() != bet->betIndex ||
        state["hands"].AsInt() != bet->hands)
        return Refusal();
    int64_t hold = call.Int("hm"), pool = LoadPool(call, bet->betIndex), won = 0;
    Cards wanted = ToCards(state["wanted"]);
    const int hotPercent = ApplyHotTime(call);
    Json rows = Json::Array();
    for (int hand = 0; hand < bet->hands; hand++) {
        // Each hand lacks the five dealt cards, so a discarded one can't come back. Bit i of the
        // mask holds card i: with 5 the first and third stay, and the other three take drawn[0] to
        // drawn[2].
        Cards cards = dealt, drawn = Draw(kHand, dealt, wanted, call.world.random);
        for (size_t i = 0, next = 0; i < kHand; i++)
            if (!(hold >> i & 1)) cards[i] = drawn[next++];
        rows.Push(PlayHand(cards, bet->lineBet, hotPercent, pool, won));
    }
    call.player->credit += won;
    KeepDraw(call, rows, bet->lineBet);
    SavePools(call.world.database, kVideoPokerCode, bet->betIndex, {pool});
    // Dropping the cards ends the hand; "won" is the most that StartGamble accepts as a stake.
    state = Json::Object().Set("gamble", state["gamble"]).Set("won", won);
    return Describe(*bet, pool).Set("holdMask", hold).Set("cf", int(hotPercent > 0)).Set("hr", rows);
}

// Double-up: the last win is staked, once. What the game claims can be at most the stake doubled each time.

Json StartGamble(Call& call, Json& state) {
    int64_t serial = call.Int("gs"), stake = call.Int("gc");
    if (serial == 0 || serial != state["gamble"].AsInt()) return Refusal();
    // A repeated start gets its first answer before the credit is looked at, so the stake is taken
    // once.
    if (state.Find("started")) return state["started"];
    if (stake <= 0 || stake > state["won"].AsInt() || stake > call.player->credit) return Refusal();
    call.player->credit -= stake;
    Wish::Kind wish = call.world.steering.TakeWish().kind;
    double chance = wish == Wish::Win ? 100 : wish == Wish::Lose ? 0 : kDoubleUpChance;
    Json answer = Success().Set("ns", int64_t(call.world.random() >> 2)).Set("gc", stake);
    for (const char* rate : {"gr1", "gr2", "gr3"})
        answer.Set(rate, chance);
    state.Set("started", answer);
    return answer;
}

Json PayGamble(Call& call, Json& state) {
    const Json& started = state["started"];
    int64_t stake = started["gc"].AsInt(), games = std::clamp<int64_t>(call.Int("gmc"), 0, 30);
    if (started.IsNull() || call.Int("gs") != started["ns"].AsInt()) return Refusal();
    if (state.Find("paid")) return state["paid"];
    // The cap is shifted down before the stake is shifted up, so the result can't pass
    // kMostOfAnything. A stake of 100 after 3 games allows up to 800.
    const int64_t most = std::min(stake, kMostOfAnything >> games) << games;
    int64_t paid = std::clamp<int64_t>(call.Int("gc"), 0, most);
    call.player->credit += paid;
    Json answer = Success().Set("gc", paid);
    state.Set("paid", answer);
    return answer;
}

// A deal or a draw that is sent again has the same serial: it gets the same answer and costs nothing.
Json AnswerOnce(Call& call, Json& state, Json (*play)(Call&, Json&)) {
    Database& database = call.world.database;
    int64_t game = call.Int("gs", -1), serial = call.Int("se", -1);
    if (serial < 0 || !IsRunning(database, game, *call.player, kVideoPokerCode)) return Refusal();
    // This must come before `play`, which moves coins and changes the state.
    if (auto answer = FindAnswer(database, game, serial)) return *answer;
    Json answer = play(call, state);
    // Refusals aren't kept, so the same serial can be tried again, say once there is enough
    // credit.
    if (answer["ret"].AsInt() == 0) KeepAnswer(database, game, serial, answer);
    return answer;
}

Json PlayPoker(Call& call) {
    Players& players = call.world.players;
    Json state = players.LoadState(*call.player, kPokerState);
    auto answer = [&]() -> Json {
        switch (call.Int("rt", -1)) {
            case 0:
                return StartPoker(call);
            case 1:
                return GetPool(call);
            case 2:
                return AnswerOnce(call, state, Deal);
            case 3:
                return AnswerOnce(call, state, DrawHands);
            case 10:
                return StartGamble(call, state);
            case 11:
                return PayGamble(call, state);
            default:
                return Refusal();
        }
    }();
    // Saves this call's copy whatever the step answered. A step must change `state` itself;
    // anything it saved under kPokerState would be overwritten here.
    players.SaveState(*call.player, kPokerState, state);
    return answer;
}

constexpr std::array kVideoPokerOperations = {Operation{"sl/tob2.do", Caller::Player, PlayPoker}};

}  // namespace

void PlayLeftHand(Call& call) {
    Json state = call.world.players.LoadState(*call.player, kPokerState);
    const Cards cards = ToCards(state["cards"]);
    if (cards.size() != kHand) return;
    const int betIndex = int(state["bet"].AsInt());
    int64_t pool = LoadPool(call, betIndex), won = 0;
    // The stake was paid at the deal, so only wins are counted. There is no hot time, but a royal
    // flush still takes the pool.
    for (int64_t hand = 0; hand < state["hands"].AsInt(); hand++)
        PlayHand(cards, kPokerLineBets[betIndex], 0, pool, won);
    SavePools(call.world.database, kVideoPokerCode, betIndex, {pool});
    // Without the cards a second call finds nothing to play, and without "won" the mailed coins
    // can't be doubled up.
    call.world.players.SaveState(*call.player, kPokerState, Json::Object().Set("gamble", state["gamble"]));
    if (won > 0) SendMail(call.world, *call.player, kCoinMail, won);
}

LastSpin FindLastDraw(const Call& call) {
    Json draw = call.world.players.LoadState(*call.player, kLastDraw);
    return {std::string(draw["name"].AsText()), draw["won"].AsInt()};
}

std::span<const Operation> VideoPokerOperations() {
    return kVideoPokerOperations;
}
