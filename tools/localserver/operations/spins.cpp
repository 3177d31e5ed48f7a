/*
 * Stores the games, spins and jackpot pools of the slot titles in the database and answers the
 * requests that use them. GetGameData opens a game. Spin then plays one serial at a time through
 * PlaySpin and keeps the whole answer, and that kept answer is the only record of a running free
 * series and of the gauge: the next spin reads both from the answer one serial earlier. Watchers,
 * the last spin's result and the playing out of an abandoned series read the same rows. Starting a
 * game deletes the player's kept spins, so whatever needs them has to run first.
 */
#include "operations/spins.h"

#include <algorithm>
#include <array>

#include "base/aes_cipher.h"
#include "base/byte_util.h"
#include "base/clock.h"
#include "base/format.h"
#include "base/secure_random.h"
#include "daily.h"
#include "levels.h"
#include "operations/hot_times.h"
#include "operations/mailbox.h"
#include "server_world.h"

// The slot titles: the start of a game with its pay tables, and the spins.

void CreateSpinTables(Database& database) {
    // AUTOINCREMENT never hands out a serial twice, even after ClearSpins, so the highest serial
    // of a player is his newest game and an old number cannot come to mean another game.
    database.Run(
        "CREATE TABLE IF NOT EXISTS games (serial INTEGER PRIMARY KEY AUTOINCREMENT, game_key INTEGER, "
        "game_code INTEGER)");
    database.Run("CREATE INDEX IF NOT EXISTS games_by_player ON games (game_key, game_code)");
    database.Run(
        "CREATE TABLE IF NOT EXISTS spins (game INTEGER, serial INTEGER, answer TEXT, "
        "PRIMARY KEY (game, serial)) WITHOUT ROWID");
    // No player in the key: everyone who plays the same title at the same bet feeds and wins the
    // same pools.
    database.Run(
        "CREATE TABLE IF NOT EXISTS pools (game_code INTEGER, bet INTEGER, number INTEGER, credit INTEGER, "
        "PRIMARY KEY (game_code, bet, number)) WITHOUT ROWID");
}

// Without rows in pools, LoadPools falls back to the full values; without rows in games, each
// title counts as new to each player again.
void ClearSpins(Database& database) {
    database.Run("DELETE FROM spins");
    database.Run("DELETE FROM games");
    database.Run("DELETE FROM pools");
}

// Deletes the answers of all the player's earlier games but leaves their rows in games, because
// HasPlayed looks there to tell whether a title is new to him. Returns the serial of the new game.
int64_t StartGame(Database& database, const Player& player, int gameCode) {
    database.Run("DELETE FROM spins WHERE game IN (SELECT serial FROM games WHERE game_key = ?)",
                 {player.gameKey});
    database.Run("INSERT INTO games (game_key, game_code) VALUES (?, ?)",
                 {player.gameKey, int64_t(gameCode)});
    return database.LastId();
}

// True only for the player's newest game, and only if it is of this title. Opening a second game
// therefore ends the first, whose spins are refused from then on.
bool IsRunning(Database& database, int64_t game, const Player& player, int gameCode) {
    return database
        .Query(
            "SELECT 1 FROM games WHERE serial = ? AND game_code = ? AND "
            "serial = (SELECT max(serial) FROM games WHERE game_key = ?)",
            {game, int64_t(gameCode), player.gameKey})
        .Next();
}

int64_t FindGame(Database& database, const Player& player) {
    Database::Rows rows = database.Query(
        "SELECT game_code FROM games WHERE game_key = ? ORDER BY serial DESC LIMIT 1", {player.gameKey});
    return rows.Next() ? rows.Int(0) : 0;
}

// Gives nullopt both when no such spin is kept and when its text does not parse.
std::optional<Json> FindAnswer(Database& database, int64_t game, int64_t serial) {
    Database::Rows rows =
        database.Query("SELECT answer FROM spins WHERE game = ? AND serial = ?", {game, serial});
    return rows.Next() ? Json::Parse(rows.Text(0)) : std::nullopt;
}

void KeepAnswer(Database& database, int64_t game, int64_t serial, const Json& answer) {
    database.Run("INSERT INTO spins (game, serial, answer) VALUES (?, ?, ?)", {game, serial, answer.Dump()});
}

// The caller passes the full pools, which stand for each number without a row. Rows beyond that
// size are skipped, so the result always has as many entries as were passed in.
std::vector<int64_t> LoadPools(Database& database, int gameCode, int betIndex, std::vector<int64_t> full) {
    Database::Rows rows = database.Query("SELECT number, credit FROM pools WHERE game_code = ? AND bet = ?",
                                         {int64_t(gameCode), int64_t(betIndex)});
    while (rows.Next())
        if (size_t number = size_t(rows.Int(0)); number < full.size()) full[number] = rows.Int(1);
    return full;
}

void SavePools(Database& database, int gameCode, int betIndex, const std::vector<int64_t>& pools) {
    for (size_t number = 0; number < pools.size(); number++)
        database.Run("INSERT OR REPLACE INTO pools (game_code, bet, number, credit) VALUES (?, ?, ?, ?)",
                     {int64_t(gameCode), int64_t(betIndex), int64_t(number), pools[number]});
}

// Rounds the growth above the full value down to whole hundredths of it. With full 250'000 and
// pool 253'700 the step is 2'500, the remainder of 3'700 is 1'200, and 252'500 is told. The step
// is at least 1, since a full value under 100 would otherwise divide by zero.
int64_t ToldPool(int64_t pool, int64_t full) {
    return pool - (pool - full) % std::max<int64_t>(full / 100, 1);
}

namespace {

constexpr int kBadSpin = 2;
constexpr int kTooLittleCredit = 3;

bool HasPlayed(Database& database, const Player& player, int gameCode) {
    return database
        .Query("SELECT 1 FROM games WHERE game_key = ? AND game_code = ? LIMIT 1",
               {player.gameKey, int64_t(gameCode)})
        .Next();
}

struct KeptSpin {
    int64_t game, serial;
};

// The join leaves out games without a kept spin, so a game that was only just opened gives
// nullopt.
std::optional<KeptSpin> FindLatestSpin(Database& database, int64_t gameKey, int64_t gameCode) {
    Database::Rows rows = database.Query(
        "SELECT game, spins.serial FROM spins JOIN games ON games.serial = game "
        "WHERE game_key = ? AND game_code = ? ORDER BY game DESC, spins.serial DESC LIMIT 1",
        {gameKey, gameCode});
    if (!rows.Next()) return std::nullopt;
    return KeptSpin{rows.Int(0), rows.Int(1)};
}

// A tenth of each bet goes into the vault, up to what it holds.
void FillVault(Player& player, int64_t totalBet) {
    // Whole coins only: a bet below 10 adds nothing. With vaultType 0 and vipLevel 2, a vault of
    // 95'000 and a bet of 80'000 give 103'000, which is cut to 100'000.
    int64_t share = totalBet / 10;
    int64_t room = player.vaultType != 0 ? 1'000'000 : player.vipLevel < 3 ? 100'000 : 200'000;
    if (share >= 1) player.vaultCredit = std::min(player.vaultCredit + share, room);
}

// The pools must be those of the same title and bet, as LoadPools returns them, because both lists
// are read with one index.
void DescribePools(const SlotTitle& title, int betIndex, const std::vector<int64_t>& pools, Json& answer) {
    const std::vector<int64_t> full = title.FullPools(betIndex);
    for (size_t number = 0; number < pools.size(); number++)
        answer.Set("jp" + std::to_string(number + 1), ToldPool(pools[number], full[number]));
}

Json GetPools(Call& call) {
    const SlotTitle* title = call.world.FindTitle(call.Int("gc"));
    int betIndex = int(call.Int("bi", -1));
    if (!title || title->TotalBet(betIndex) <= 0) return Refusal();
    Json answer = Success().Set("bi", betIndex);
    const std::vector<int64_t> pools =
        LoadPools(call.world.database, title->GameCode(), betIndex, title->FullPools(betIndex));
    DescribePools(*title, betIndex, pools, answer);
    return answer;
}

// A title's gauge belongs to one bet.
int FindGauge(Call& call, int betIndex) {
    // The previous answer is the one a serial earlier in the same game. A changed bet, a gauge of
    // zero (which PlaySpin leaves out) or a first spin gives 0.
    auto last = FindAnswer(call.world.database, call.Int("gs"), call.Int("se") - 1);
    return last && (*last)["bi"].AsInt() == betIndex ? int((*last)["f8"].AsInt()) : 0;
}

// Free spins that the player asks for one by one, as the last answer left them.
struct FreeSeries {
    int played = 0, total = 0;
    int scale = 0;  // its wins count so many times
    int betIndex = 0;
    bool IsRunning() const { return played < total; }
};

// After the spin that won them he chooses: the fewer they are, the more each counts.
FreeSeries ReadSeries(const Json& last, int64_t chosenScale) {
    int betIndex = int(last["bi"].AsInt());
    // f3 is set only on an answer that won a series and awaits the choice. Otherwise the counters
    // are taken as they stand; an ordinary answer has none, which reads as 0 of 0 and so as no
    // running series.
    if (last["f3"].AsInt() == 0)
        return {int(last["f4"].AsInt()), int(last["f5"].AsInt()), int(last["f6"].AsInt()), betIndex};
    constexpr int kGames[] = {28, 14, 9};
    // The choice comes from the request, so it is clamped before it becomes an index: 2 gives 14
    // spins that count twice, 0 is taken as 1 and gives 28.
    int scale = int(std::clamp<int64_t>(chosenScale, 1, int64_t(std::size(kGames))));
    return {0, kGames[scale - 1], scale, betIndex};
}

FreeSeries FindSeries(Call& call) {
    auto last = FindAnswer(call.world.database, call.Int("gs"), call.Int("se") - 1);
    return last ? ReadSeries(*last, call.Int("f6")) : FreeSeries{};
}

// Takes the series as it was before this spin. In a series of 9, the first free spin writes f9 0,
// f4 1 and f5 9; the last writes f4 9, after which ReadSeries finds it finished. If a free spin
// wins a new series, f3 makes the next read drop what was left of the old one.
void DescribeSeries(const FreeSeries& series, bool chooses, Json& answer) {
    bool wasFree = series.IsRunning();
    if (wasFree) answer.Set("f9", series.played);
    if (!wasFree && !chooses) return;
    answer.Set("f1", 1).Set("f3", int(chooses)).Set("f6", series.scale);
    answer.Set("f4", series.played + int(wasFree)).Set("f5", series.total);
}

// The server counts a player's tickets itself: a request only says that one is to be used.
bool TakeSpinTicket(Call& call) {
    int64_t left = call.world.players.LoadState(*call.player, kSpinTickets)["left"].AsInt();
    if (left <= 0) return false;
    call.world.players.SaveState(*call.player, kSpinTickets, Json::Object().Set("left", left - 1));
    return true;
}

// Charges the bet, pays the wins of the whole answer, free spins included, and describes both.
Json PlaySpin(Call& call, const SlotTitle& title, SlotTitle::Order order, const FreeSeries& series,
              bool byTicket) {
    Player& player = *call.player;
    int betIndex = order.betIndex;
    // A free or ticket spin costs nothing, and the same zero goes to the experience and the vault
    // below.
    int64_t totalBet = series.IsRunning() || byTicket ? 0 : title.TotalBet(betIndex, order.extraBet);
    int64_t before = player.credit;
    std::vector<int64_t> pools =
        LoadPools(call.world.database, title.GameCode(), betIndex, title.FullPools(betIndex));
    SlotTitle::Outcome outcome = title.Spin(order, pools, call.world.random);
    // The spin changes the pools in place, so they are saved and described only after it.
    SavePools(call.world.database, title.GameCode(), betIndex, pools);
    if (outcome.choosesSeries && order.wish.more) call.world.steering.wish = {.kind = Wish::Free};
    player.credit += outcome.won - totalBet;
    AddExperience(player, totalBet);
    FillVault(player, totalBet);

    Json answer = Success()
                      .Set("scd", before)
                      .Set("rcd", player.credit)
                      .Set("bi", betIndex)
                      .Set("eb", int(order.extraBet));
    if (byTicket) answer.Set("fg", 1);
    DescribeLevel(player, answer);
    DescribePools(title, betIndex, pools, answer);
    if (outcome.gauge > 0) answer.Set("f8", outcome.gauge);
    DescribeSeries(series, outcome.choosesSeries, answer);
    for (size_t i = 0; i < outcome.values.size(); i++)
        answer.Set("n" + std::to_string(i), outcome.values[i]);
    return answer;
}

// A spin that is sent again, because its answer was lost, has the same serial: it gets the same answer and
// costs nothing.
Json Spin(Call& call) {
    Database& database = call.world.database;
    int64_t game = call.Int("gs", -1), serial = call.Int("se", -1);
    const SlotTitle* title = call.world.FindTitle(call.Int("gc"));
    if (!title || serial < 0 || !IsRunning(database, game, *call.player, title->GameCode()))
        return Refusal(kBadSpin);
    if (auto answer = FindAnswer(database, game, serial)) return *answer;

    // This looks for serial "se" - 1. If the request skips a serial, no answer is found there and
    // the spin is played as a paid one, without the gauge.
    FreeSeries series = FindSeries(call);
    bool isFree = series.IsRunning();
    // A free spin keeps the bet that won the series, whatever the request says.
    int betIndex = isFree ? series.betIndex : int(call.Int("bi", -1));
    bool extraBet = title->ExtraBetLines() > 0 && call.Int("eb") != 0;
    int64_t totalBet = title->TotalBet(betIndex, extraBet);
    if (totalBet <= 0) return Refusal(kBadSpin);
    bool byTicket = !isFree && call.Int("fg") != 0;
    // This uses up a ticket, so it stands after the checks of game and bet; nothing below refuses
    // a ticket spin any more.
    if (byTicket && !TakeSpinTicket(call)) return Refusal(kBadSpin);
    if (!isFree && !byTicket && call.player->credit < totalBet) return Refusal(kTooLittleCredit);

    SlotTitle::Order order{.betIndex = betIndex,
                           .reelSet = int(call.Int("rc")),
                           .extraBet = extraBet,
                           .gauge = FindGauge(call, betIndex),
                           .freeScale = isFree ? series.scale : 0};
    // The hot time and the wish are asked for after the last refusal, so that a refused spin
    // touches neither.
    order.hotPercent = ApplyHotTime(call);
    order.wish = call.world.steering.TakeWish();
    Json answer = PlaySpin(call, *title, order, series, byTicket);
    // Besides serving repeats, this row is what the next spin reads its series and gauge from.
    KeepAnswer(database, game, serial, answer);
    return answer;
}

Json GetGameData(Call& call) {
    const SlotTitle* title = call.world.FindTitle(call.Int("gc"));
    if (!title || !call.player) return Refusal();
    Database& database = call.world.database;
    // Must be asked before StartGame, which adds the very row that HasPlayed looks for.
    bool isNew = !HasPlayed(database, *call.player, title->GameCode());
    // 24 bytes give 32 base64 characters without padding, and the text itself serves as the
    // 32-byte key of AES-256.
    std::string key = CByteUtil::ToUrlSafe(CByteUtil::ToBase64(SecureRandomBytes(24)));  // 32 characters
    std::string cipher = AES256Cipher::AES_encrypt(title->GameData(), key).value_or("");
    return Success()
        .Set("gs", StartGame(database, *call.player, title->GameCode()))
        .Set("ng", isNew ? "1" : "0")
        .Set("rc", title->ReelSets())
        .Set("lt", CByteUtil::ToUrlSafe(cipher))
        .Set("ck", key);
}

// The next spin of another player for one who watches him. The watcher joins at the latest one, also when he
// still asks for an earlier game. It is refused until that spin has been played.
Json WatchSpin(Call& call) {
    Database& database = call.world.database;
    const std::optional<KeptSpin> latest = FindLatestSpin(database, call.Int("gk"), call.Int("gc"));
    if (!latest) return Refusal();
    int64_t game = latest->game;
    // If the latest spin is serial 12 of game 7, a watcher who asks for serial 13 of game 7 is
    // refused for now, while one who asks for game 5 gets serial 12 of game 7.
    int64_t serial = call.Int("gs", -1) == game ? call.Int("ss", -1) : latest->serial;
    std::optional<Json> answer = FindAnswer(database, game, serial);
    if (!answer) return Refusal();
    return Success().Set("gs", game).Set("ss", serial).Set("rt", CByteUtil::ToBase64UTF8(answer->Dump()));
}

// A large win. Each player's best is kept as he tells it, since it pays nothing.
constexpr std::string_view kBestWin = "bestwin", kDaysWin = "dayswin";

void KeepDaysWin(Call& call) {
    const int64_t today = DayNumber(call);
    // A win kept on an earlier day does not match today and counts as none, so the first win of a
    // day replaces it.
    if (call.Int("wc") <= FindBestWin(call, today).coins) return;
    call.world.players.SaveState(
        *call.player, kDaysWin,
        Json::Object().Set("day", today).Set("bwgc", call.Int("gc")).Set("bwtw", call.Int("wc")));
}

Json ReportWin(Call& call) {
    KeepDaysWin(call);
    Players& players = call.world.players;
    if (call.Int("wc") <= players.LoadState(*call.player, kBestWin)["bwtw"].AsInt())
        return Success().Set("mbwon", 0);
    players.SaveState(*call.player, kBestWin,
                      Json::Object()
                          .Set("bwidx", call.player->gameKey)
                          .Set("bwgc", call.Int("gc"))
                          .Set("bwtb", call.Int("tb"))
                          .Set("bwtw", call.Int("wc")));
    Json answer = Success().Set("mbwon", 1);
    // Reads the state back, so it has to follow SaveState.
    DescribeBestWin(call, "m", answer);
    return answer;
}

// GetGameData tests call.player itself before using it; WatchSpin uses only the request and the
// world, never call.player.
constexpr std::array kSpinsOperations = {
    Operation{"godn.do", Caller::Keys, GetGameData},         Operation{"sl/sp.do", Caller::Player, Spin},
    Operation{"sl/obspin.do", Caller::Anyone, WatchSpin},    Operation{"sl/jp.do", Caller::Player, GetPools},
    Operation{"sl/onjackpot.do", Caller::Player, ReportWin},
};

}  // namespace

BestWin FindBestWin(const Call& call, int64_t day) {
    // Day 0 asks for the best win of all days; another day gets an empty result unless the kept
    // win is of that day.
    const Json best = call.world.players.LoadState(*call.player, day == 0 ? kBestWin : kDaysWin);
    if (day != 0 && best["day"].AsInt() != day) return {};
    return {best["bwtw"].AsInt(), int(best["bwgc"].AsInt())};
}

void DescribeBestWin(const Call& call, const std::string& prefix, Json& answer) {
    const Json best = call.world.players.LoadState(*call.player, kBestWin);
    // Stays -1 if no win is kept; otherwise the kept bwidx takes its place.
    answer.Set(prefix + "bwidx", -1);
    for (const auto& [key, value] : best.Entries())
        answer.Set(prefix + key, value);
}

// Plays out the free spins left in the player's latest kept spin, of whichever title, and mails
// the sum instead of adding it to his credit. It has to run before StartGame, which deletes that
// spin.
void PlayLeftSeries(Call& call) {
    Database& database = call.world.database;
    Database::Rows rows = database.Query(
        "SELECT game_code, answer, game, spins.serial FROM spins JOIN games ON games.serial = game "
        "WHERE game_key = ? ORDER BY game DESC, spins.serial DESC LIMIT 1",
        {call.player->gameKey});
    const SlotTitle* title = rows.Next() ? call.world.FindTitle(rows.Int(0)) : nullptr;
    if (!title) return;
    Json last = Json::Parse(rows.Text(1)).value_or(Json());
    const int64_t game = rows.Int(2), serial = rows.Int(3);
    // If he had not chosen yet, he gets the 28 spins that count once.
    FreeSeries series = ReadSeries(last, 1);
    if (!series.IsRunning()) return;
    std::vector<int64_t> pools =
        LoadPools(database, title->GameCode(), series.betIndex, title->FullPools(series.betIndex));
    int64_t won = 0;
    while (series.IsRunning()) {
        SlotTitle::Outcome outcome =
            title->Spin({.betIndex = series.betIndex, .freeScale = series.scale}, pools, call.world.random);
        won += outcome.won;
        series.played = outcome.choosesSeries ? 0 : series.played + 1;  // a new series takes its place
    }
    SavePools(database, title->GameCode(), series.betIndex, pools);
    // Marks the series as finished in the kept answer, so that neither the next spin nor a second
    // call here plays it again.
    last.Set("f3", 0).Set("f4", series.total).Set("f5", series.total);
    database.Run("UPDATE spins SET answer = ? WHERE game = ? AND serial = ?", {last.Dump(), game, serial});
    if (won > 0) SendMail(call.world, *call.player, kCoinMail, won);
}

LastSpin FindLastSpin(const Call& call, int64_t gameCode) {
    const SlotTitle* title = call.world.FindTitle(gameCode);
    const std::optional<KeptSpin> latest =
        FindLatestSpin(call.world.database, call.player->gameKey, gameCode);
    if (!title || !latest) return {};
    Json answer = FindAnswer(call.world.database, latest->game, latest->serial).value_or(Json());
    // The default is -1 because f9 is 0 on the first free spin of a series.
    bool isFree = answer["f9"].AsInt(-1) >= 0 || answer["fg"].AsInt() != 0;
    int64_t totalBet = isFree ? 0 : title->TotalBet(int(answer["bi"].AsInt()), answer["eb"].AsInt() != 0);
    // The credit change plus the bet gives the win: from 10'000 to 10'400 at a bet of 500 is a win
    // of 900.
    return {Format("{0}.{1}", latest->game, latest->serial),
            answer["rcd"].AsInt() - answer["scd"].AsInt() + totalBet};
}

// The player is a copy, so the credit charged and won here does not reach the caller's object. The
// pools and the answer are stored as for any spin, and a running free series overrides betIndex.
bool SpinFor(ServerWorld& world, Player player, int gameCode, int betIndex) {
    const std::optional<KeptSpin> latest = FindLatestSpin(world.database, player.gameKey, gameCode);
    Json info = Json::Object().Set("gc", gameCode).Set("bi", betIndex);
    info.Set("gs", latest ? latest->game : StartGame(world.database, player, gameCode));
    // One past the latest serial, since the same serial would only return the kept answer.
    info.Set("se", latest ? latest->serial + 1 : 0);
    Call call{.world = world, .info = info, .now = Clock::Date(), .date = Clock::Date(), .player = &player};
    return Spin(call)["ret"].AsInt() == 0;
}

std::span<const Operation> SpinOperations() {
    return kSpinsOperations;
}
