/*
 * Tests the server with the posts that the game sends. The fixture starts a ServerWorld on a data
 * directory of its own, with an HttpFront on a second thread, and an httplib client talks to it.
 * SignIn fills mKeys, which later requests carry, and StartGame fills mGame and mGameCode, which
 * Spin needs, so the order is to sign in, start a game and spin. Control sets up outcomes and the
 * player's state beforehand. PostAt goes past HTTP and asks the world directly, for a given time.
 * Many tests send a request twice, as a game does that has lost an answer.
 */
#include <gtest/gtest.h>
#include <httplib.h>

#include <filesystem>
#include <thread>

#include "base/aes_cipher.h"
#include "base/byte_util.h"
#include "base/clock.h"
#include "base/file.h"
#include "base/format.h"
#include "base/json.h"
#include "http_front.h"
#include "operations/hot_times.h"
#include "operations/shop.h"
#include "server_world.h"
#include "titles/abrenta/rules.h"

namespace {

// A server of its own on the loopback address, and a client that talks to it as the game does.
class LocalServer : public testing::Test {
  protected:
    // The members are built in the order of their declaration: the world before the front that
    // serves it, and Bind before the thread starts, because the client needs the port. The process
    // id and the test's name keep the directories of tests that run side by side apart.
    LocalServer()
        : mData(std::filesystem::temp_directory_path() /
                ("localserver_test." + std::to_string(getpid()) + "." +
                 testing::UnitTest::GetInstance()->current_test_info()->name())),
          mWorld({.data = mData, .tables = CASINO_SERVER_TABLES, .control = true, .seed = 3}),
          mFront(mWorld, mData),
          mClient("127.0.0.1", mFront.Bind(0)),
          mThread([this] { mFront.Run(); }) {
        // One connection carries the many small posts, and without the delay TCP does not hold
        // them back to gather more.
        mClient.set_keep_alive(true);
        mClient.set_tcp_nodelay(true);
    }
    // The client closes its connection first, then the server is told to stop, and only then can
    // join return. The directory goes when nothing is served from it any more.
    ~LocalServer() override {
        mClient.stop();
        mFront.Stop();
        mThread.join();
        std::filesystem::remove_all(mData);
    }

    // Null when no whole answer came.
    Json Post(const std::string& path, const Json& info) {
        // The request travels as a single form field that holds JSON text. A body that does not
        // parse gives null too, just like a missing answer.
        auto answer = mClient.Post("/NewGame/" + path, httplib::Params{{"info", info.Dump()}});
        return answer ? Json::Parse(answer->body).value_or(Json()) : Json();
    }
    Json Control(const std::string& command, const Json& values) {
        auto answer = mClient.Post("/control/" + command, values.Dump(), "application/json");
        return answer ? Json::Parse(answer->body).value_or(Json()) : Json();
    }

    // Signs in with two posts: the first gives ep and hc, which the second has to send back, and
    // the second gives session and gk. It replaces mKeys even when the server refuses, so a test
    // that goes on with an older session must keep a copy. The answer returned is that of the
    // second post.
    Json SignIn(const std::string& id, const std::string& password = "MTIz") {
        Json begun = Post("startfbn.do", Json::Object().Set("userid", id).Set("token", "1").Set("lm", "0"));
        mKeys = Json::Object().Set("ep", begun["ep"]).Set("hc", begun["hc"]);
        Json answer = Post("lgn.do", Json(mKeys).Set("lm", "0").Set("pw", password).Set("pf", "1"));
        mKeys.Set("session", answer["session"]).Set("gk", answer["gk"].AsText());
        return answer;
    }
    // At that date and time; the server keeps what happened.
    Json PostAt(const std::string& time, const std::string& path, const Json& more = Json::Object()) {
        // The additions go into a copy, so mKeys stays as it was for the next request.
        Json info = mKeys;
        for (const auto& [key, value] : more.Entries())
            info.Set(key, value);
        return Json::Parse(mWorld.Ask(path, {{"info", info.Dump()}}, time).body).value_or(Json());
    }
    std::string NewGuest() { return Post("makeguest.do", Json())["id"].AsText(); }

    void StartGame(int gameCode) {
        mGameCode = std::to_string(gameCode);
        mGame = Post("godn.do", Json(mKeys).Set("gc", mGameCode));
    }
    // The serial counts the spins of one game from 0, and sending the same one again asks for the
    // same spin. In game 8 bet index 2 stakes 1,000 in all and index 0 stakes 200; several tests
    // reckon with these sums.
    Json Spin(int serial, int betIndex = 2, bool byTicket = false) {
        return Post("sl/sp.do", Json(mKeys)
                                    .Set("fg", byTicket ? "1" : "0")
                                    .Set("gc", mGameCode)
                                    .Set("rc", "0")
                                    .Set("bi", std::to_string(betIndex))
                                    .Set("gs", mGame["gs"].AsText())
                                    .Set("se", std::to_string(serial))
                                    .Set("ht", "-1"));
    }
    // Without an answer it gives -1, which no test can take for an empty balance.
    int64_t Credit() { return Post("lc.do", mKeys)["pd"].AsInt(-1); }

    std::filesystem::path mData;
    ServerWorld mWorld;
    HttpFront mFront;
    httplib::Client mClient;
    std::thread mThread;
    Json mKeys, mGame;
    std::string mGameCode;
};

// Cuts the flat answer of a spin into screens. n1 tells how many there are, and the values run on
// from n2 until a number is missing. Screen i begins at i * length, so two screens need exactly
// twice the length; the check tells when the server and the reader disagree about the layout.
std::vector<CAbrentaResult> ReadScreens(const Json& answer) {
    std::vector<int64_t> values;
    for (int i = 2; answer.Find("n" + std::to_string(i)); i++)
        values.push_back(answer["n" + std::to_string(i)].AsInt());
    std::vector<CAbrentaResult> screens(size_t(answer["n1"].AsInt()));
    size_t length = SlotScreenValues(15);
    EXPECT_EQ(values.size(), screens.size() * length);
    for (size_t i = 0; i < screens.size(); i++)
        ReadSlotScreen(std::span(values).subspan(i * length, length), 15, screens[i]);
    return screens;
}

// What the phone's store tells of a payment, as the game sends it on.
Json Receipt(const std::string& order, const std::string& signedOrder, const std::string& product) {
    Json purchase = Json::Object().Set("productId", product).Set("developerPayload", signedOrder);
    return Json::Object()
        .Set("ri", order)
        .Set("od", purchase.Dump())
        .Set("rc", CByteUtil::ToUrlSafe(CByteUtil::ToBase64("local+signature/of=" + signedOrder)));
}

TEST_F(LocalServer, TicketsPaySpinsAndOthersMayWatch) {
    SignIn(NewGuest());
    StartGame(8);
    // With -1 for both it asks for the latest spin of game 8. Otherwise it asks for the spin with
    // that serial in that game, and gets an error while that one has not been played.
    auto watch = [&](int64_t game, int64_t serial) {
        return Post("sl/obspin.do",
                    Json::Object().Set("gk", mKeys["gk"]).Set("gs", game).Set("ss", serial).Set("gc", 8));
    };
    EXPECT_NE(watch(-1, -1)["ret"].AsInt(), 0) << "nothing was played yet";

    int64_t credit = Credit();
    Control("player", Json::Object().Set("spintickets", 1));
    // The spin has to lose: then an unchanged balance can only mean that the ticket paid for it.
    Control("spin", Json::Object().Set("outcome", "lose"));
    Json first = Spin(0, 2, true);
    // Success is 0, so the checks for it fall back on -1; a lost answer must not pass for a
    // success.
    EXPECT_EQ(first["ret"].AsInt(-1), 0);
    EXPECT_EQ(Credit(), credit);
    EXPECT_NE(Spin(1, 2, true)["ret"].AsInt(), 0) << "no ticket is left";

    Json watched = watch(-1, -1);
    // The watcher gets the player's answer word for word, wrapped in Base64.
    EXPECT_EQ(CByteUtil::FromBase64UTF8(watched["rt"].AsText()), first.Dump());
    EXPECT_NE(watch(watched["gs"].AsInt(), 1)["ret"].AsInt(), 0);
    Spin(1);
    Spin(2);
    // Spin 2 is the newest by now, but the one asked for comes first.
    EXPECT_EQ(watch(watched["gs"].AsInt(), 1)["ss"].AsInt(), 1) << "he misses none";
}

TEST_F(LocalServer, TheBoardsHotTimeStartsOnlyForTheCellThatWonIt) {
    Player player = *mWorld.players.Find(SignIn(NewGuest())["gk"].AsInt());
    auto start = [&](int cell) { return Post("prom/hots.do", Json(mKeys).Set("ht", "4").Set("ic", cell)); };
    EXPECT_NE(start(0)["ret"].AsInt(), 0);
    // Granted directly, without playing the board. Before this there was nothing to start, and
    // afterwards the cell in the request must be the one that won.
    GrantBoardHotTime({.world = mWorld, .player = &player}, 12);
    EXPECT_NE(start(13)["ret"].AsInt(), 0);
    EXPECT_EQ(start(12)["hm"].AsInt(), 3);
    EXPECT_EQ(start(12)["hm"].AsInt(), 3) << "its answer may have been lost";
}

TEST_F(LocalServer, HotTimesComeOneAfterTheOther) {
    Player player = *mWorld.players.Find(SignIn(NewGuest())["gk"].AsInt());
    // The same pack twice, which lasts 15 minutes, a better one of 10, and the board's free one.
    for (int itemCode : {1005, 1005, 9076})
        GrantHotTime({.world = mWorld, .player = &player}, itemCode, FindHotTimeOffer(itemCode));
    GrantBoardHotTime({.world = mWorld, .player = &player}, 12);
    // Minute 0 is 23:50, so the tenth minute is midnight and the hot times have to run across the
    // change of day.
    auto ask = [&](int minute, const char* path, const Json& more = Json::Object()) {
        return PostAt(DateTime::From(2026, 5, 4, 23, 50)->PlusSeconds(minute * 60).Text(), path, more);
    };
    auto start = [&](int minute, int kind, int source) {
        return ask(minute, "prom/hots.do", Json::Object().Set("ht", kind).Set("ic", source))["bn"].AsInt();
    };
    // The pack started last runs, and those before it wait with the time they have left: the first
    // pack from 0 to 5, the better one from 5 to 10, the second pack from 10 to 25. Then the
    // better one has its other 5 minutes until 30, the first its other 10 until 40, and the
    // board's free one comes last, until 50.
    EXPECT_EQ(start(0, 3, 1005), 10);
    EXPECT_EQ(start(5, 4, 12), 10) << "what was paid for goes first";
    EXPECT_EQ(start(5, 5, 9076), 3);
    EXPECT_EQ(start(10, 3, 1005), 10);
    constexpr std::pair<int, int> kBonuses[] = {{24, 10}, {25, 3}, {29, 3}, {30, 10},
                                                {39, 10}, {40, 5}, {49, 5}};
    for (auto [minute, bonus] : kBonuses)
        EXPECT_EQ(ask(minute, "prom/hott.do")["bn"].AsInt(), bonus) << minute;
    // pt is the time that has run: the first pack used 5 minutes before it was set aside, and the
    // 25 minutes of waiting do not count.
    EXPECT_EQ(ask(30, "prom/hott.do")["pt"].AsInt(), 5 * 60) << "its time stood still";
    EXPECT_EQ(ask(50, "prom/hott.do")["tt"].AsInt(-1), 0);
}

TEST_F(LocalServer, SpansOfTimeHeedNeitherZoneNorClock) {
    SignIn(NewGuest());
    auto waited = [&] { return Post("prom/tpt.do", mKeys)["tm"].AsInt(-1); };  // for the time bonus
    // The minute of tolerance leaves room for a slow run of the test; a clock that was followed
    // would show a whole day.
    EXPECT_LT(waited(), 60);
    Clock::UseManual(Clock::Date().PlusSeconds(86'400));
    EXPECT_LT(waited(), 60) << "the clock was set";

    // Builds a new SteadyTime from the stored players on each call, as a server does that starts
    // anew. With the clock a day ahead, its time must stay a day behind the clock.
    auto start = [&] { return SteadyTime(mWorld.players).Now(); };
    EXPECT_NEAR(start().SecondsSince(Clock::Date()), -86'400, 60) << "and the server started anew";
    Clock::UseSystem();
    const DateTime now = start();
    // POSIX counts zones westwards, so EAST-3 is three hours ahead of UTC. An error of that size
    // is far beyond the 60 seconds allowed.
    setenv("TZ", "EAST-3", 1);
    tzset();
    EXPECT_NEAR(start().SecondsSince(now), 0, 60) << "another zone";
    // The zone belongs to the whole process and would otherwise reach the tests that come later.
    unsetenv("TZ");
    tzset();
}

TEST_F(LocalServer, TheWeeklyReelRunsOnIntoTheNextWeek) {
    SignIn(NewGuest());
    Control("player", Json::Object().Set("reel", 1));
    // The fifth day is Monday, 11 May, in a new week, and cd must still go from 3 to 4. The count
    // is read before the day's spin, and each spin sends the serial that was fetched just before
    // it.
    for (int day = 0; day < 5; day++) {  // from a Thursday on
        const std::string time = DateTime::From(2026, 5, 7 + day, 20)->Text();
        EXPECT_EQ(PostAt(time, "lobby/chkint.do")["cd"].AsInt(-1), day);
        const Json serial = PostAt(time, "lobby/wsr.do")["sr"];
        const Json spin = Json::Object().Set("sd", day).Set("sr", serial);
        EXPECT_EQ(PostAt(time, "lobby/quorrinc.do", spin)["ret"].AsInt(-1), 0) << day;
    }
}

TEST_F(LocalServer, TheGameMayStillClaimTheLastDaysMissions) {
    SignIn(NewGuest());
    auto claim = [&](const char* time, int code) {
        return PostAt(time, "ach/dmrwd.do", Json::Object().Set("mc", code))["rv"].AsInt();
    };
    constexpr const char *kEvening = "2026-05-07 20:00:00", *kMorning = "2026-05-08 08:00:00";
    constexpr int kAll = -1;
    PostAt(kEvening, "ach/achinfo.do");
    Control("player", Json::Object().Set("goals", 1));
    int64_t taken = 0;
    // Code 100 is left for the morning, and with it the bonus for having all of them. After the
    // loop taken holds the reward of 107, the last one claimed, which is compared again below.
    for (int code : {101, 102, 104, 106, 107})
        EXPECT_GT(taken = claim(kEvening, code), 0) << code;
    // These are worked out from left to right: the balance is read before the two claims, so that
    // it can be compared with their sum.
    const int64_t credit = Credit(), last = claim(kMorning, 100), bonus = claim(kMorning, kAll);
    EXPECT_GT(last, 0);
    EXPECT_GT(bonus, 0);
    EXPECT_EQ(claim(kMorning, 100), last) << "its answer was lost";
    EXPECT_EQ(claim(kMorning, 107), taken) << "and so was that of the evening's";
    EXPECT_EQ(Credit(), credit + last + bonus);

    // Now the goals are met for the new day. Claiming 100 has to pay again, where until now it
    // only repeated the old answer.
    Control("player", Json::Object().Set("goals", 1));
    EXPECT_GT(claim(kMorning, 100), 0);
    EXPECT_GT(Credit(), credit + last + bonus) << "the new day's";
}

TEST_F(LocalServer, DeliversWhatWasPaidAndOnce) {
    std::string id = NewGuest();
    SignIn(id);
    int64_t credit = Credit();
    auto send = [&](const char* path, const Json& values) {
        Json request = mKeys;
        for (const auto& [key, value] : values.Entries())
            request.Set(key, value);
        return Post(path, request);
    };
    std::string order = send("fpo.do", Json::Object().Set("pd", 9075))["ri"].AsText();
    // The product's name ends in the price in cents, so the cheaper one is the same deal for a
    // single cent less.
    const int cents = PriceInCents(9075);
    const std::string deal = Format("deal.{0}", cents), cheaper = Format("deal.{0}", cents - 1);

    EXPECT_NE(send("fpof.do", Receipt("1-99", "1-99", deal))["ret"].AsInt(), 0) << "never ordered";
    EXPECT_NE(send("fpof.do", Receipt(order, "1-99", deal))["ret"].AsInt(), 0) << "another payment";
    EXPECT_NE(send("fpof.do", Receipt(order, order, cheaper))["ret"].AsInt(), 0) << "too little";
    EXPECT_EQ(Credit(), credit);

    Json paid = Receipt(order, order, deal);
    // rc tells the coins that came with the order. The repeated claim must tell the same number,
    // while the balance grows by it only once.
    int64_t coins = send("fpof.do", paid)["rc"].AsInt();
    EXPECT_GT(coins, 0);
    EXPECT_EQ(send("fpof.do", paid)["rc"].AsInt(), coins) << "the first answer was lost";
    EXPECT_EQ(Credit(), credit + coins);
    SignIn(id);
    Json later = send("fpof.do", paid);
    EXPECT_EQ(later["ret"].AsInt(-1), 0);
    EXPECT_EQ(later["rc"].AsInt(), 0) << "the balance of the sign-in holds it already";

    // A hot time comes with it: big wins pay twice, each once.
    EXPECT_GT(send("prom/hots.do", Json::Object().Set("ht", 5).Set("ic", 9075))["tt"].AsInt(), 0);
    StartGame(8);
    Control("spin", Json::Object().Set("outcome", "win").Set("times", 10));
    Json spin = Spin(0);
    // scd is the balance before the spin and rcd the one after it, which lacks the stake. With a
    // win of 10,000 the balance grows by 9,000, and adding the bet of 1,000 gives the win back.
    int64_t bet = 1000, win = spin["rcd"].AsInt() - spin["scd"].AsInt() + bet;
    Json claim = Json::Object().Set("gc", 8).Set("tb", bet).Set("rw", win).Set("hs", 2);
    const std::string muchLater = Clock::Date().PlusSeconds(86'400).Text();
    // Asked for a day after the spin, the bonus is still paid. The second claim for the same win
    // is refused, though it names an earlier time.
    EXPECT_EQ(PostAt(muchLater, "prom/hot.do", claim)["bv"].AsInt(), win);
    EXPECT_NE(send("prom/hot.do", claim)["ret"].AsInt(), 0);
}

// Each is paid when something has changed since its order.
TEST_F(LocalServer, AnOrderBringsWhatItsButtonPromised) {
    Player player = *mWorld.players.Find(SignIn(NewGuest())["gk"].AsInt());
    auto order = [&](const std::string& time, int itemCode) {
        return PostAt(time, "fpo.do", Json::Object().Set("pd", itemCode))["ri"].AsText();
    };
    auto pay = [&](const std::string& number, int cents) {
        return PostAt("2026-05-09 12:00:00", "fpof.do", Receipt(number, number, Format("item.{0}", cents)));
    };
    // The two times lie on either side of midnight. The list is fetched on the old day and the
    // order placed on the new one, as by a player who still has the evening's shop open.
    const std::string evening = "2026-05-06 23:59:00", midnight = "2026-05-07 00:00:01";
    const Json today = PostAt(evening, "lobby/stoday.do")["todayList"];
    const std::string safe = order(midnight, 1006);
    const int64_t percent = today.At(4)["upto"].AsInt();
    ASSERT_EQ(today.At(4)["itemcode"].AsInt(), 1006);
    // Unless the new day's list promised something else, the next check could not tell which of
    // the two was used.
    EXPECT_NE(PostAt(midnight, "lobby/stoday.do")["todayList"].At(4)["upto"].AsInt(), percent);
    // With upto at 50 this would be 700,000 * 150 = 105,000,000: the base of 70,000,000 and half
    // as much again.
    EXPECT_EQ(pay(safe, PriceInCents(1006))["rc"].AsInt(), 700'000 * (100 + percent)) << "the evening's list";

    Control("player", Json::Object().Set("vaultCredit", 60'000));
    // The order notes the 60,000 that lie in the vault now, and the pack pays five times that,
    // 300,000. Opening the vault before the payment must not turn this into five times nothing.
    const std::string vault = order(midnight, 9034);
    PostAt(midnight, "lobby/uvf.do");
    EXPECT_EQ(pay(vault, PriceInCents(9034))["rc"].AsInt(), 300'000) << "it was opened for free meanwhile";

    // The second order is paid first and brings no coins, only the gold vault. The first one, paid
    // later, finds the vault gold and has to bring coins instead.
    const std::string first = order(midnight, 9062), second = order(midnight, 9062);
    EXPECT_EQ(pay(second, PriceInCents(9062))["rc"].AsInt(), 0);
    EXPECT_GT(pay(first, PriceInCents(9062))["rc"].AsInt(), 0) << "the vault is gold already";

    const std::string deal = order(midnight, 9076);
    // Rewrites the stored order as if it had been placed under another price and another bonus.
    // The payment and the hot time must go by this note and not by today's offer.
    Json noted = mWorld.players.LoadState(player, "order." + deal);
    noted.Set("cents", 1499).Set("hottime", Json(noted["hottime"]).Set("bonus", 4));
    mWorld.players.SaveState(player, "order." + deal, noted);
    EXPECT_EQ(pay(deal, 1499)["ret"].AsInt(-1), 0) << "it had another price then";
    const Json start = Json::Object().Set("ht", 5).Set("ic", 9076);
    EXPECT_EQ(PostAt("2026-05-09 12:00:00", "prom/hots.do", start)["bn"].AsInt(), 4);

    const Json treasury = pay(order(midnight, 1007), PriceInCents(1007));
    EXPECT_EQ(treasury["rtime"].AsInt(), 7 * 86'400) << "VIP 7 DAYS";

    // Each play uses up one paid order, and the serial has to be fetched anew before playing.
    auto play = [&](int itemCode, const char* path) {
        pay(order(midnight, itemCode), PriceInCents(itemCode));
        const Json serial = PostAt(midnight, "lobby/wsr.do")["sr"];
        return PostAt(midnight, path, Json::Object().Set("pt", 1).Set("sr", serial));
    };
    // Indexed by the number of golden sevens, 3 - silver. The row names gold first whichever reel
    // shows it: one silver gives index 2, gold gold silver.
    constexpr const char* kSevens[] = {"silver silver silver", "gold silver silver", "gold gold silver",
                                       "gold gold gold"};
    const std::string payTable =
        ReadFile(CASINO_SERVER_TABLES "/../../../content/vln/bonusslot.xml").value_or("");
    for (int plays = 0; plays < 200; plays++) {  // so that the best and the least come too
        EXPECT_GE(play(9072, "prom/pmgame.do")["cn"].AsInt(), 120'000) << "MUCH BIGGER PRIZES";
        const Json win = play(9074, "sl/ambrelop.do");
        const int64_t silver = win["r1"].AsInt() + win["r2"].AsInt() + win["r3"].AsInt();
        const std::string row =
            Format(R"(symbols="{0}" coins="{1:n0}")", kSevens[3 - silver], win["rc"].AsInt());
        EXPECT_NE(payTable.find(row), std::string::npos) << "the pay table has no " << row;
    }
}

}  // namespace

TEST_F(LocalServer, LetsInOnlyWhoProvesHimself) {
    std::string id = NewGuest();
    EXPECT_NE(id.find('g'), std::string::npos);
    EXPECT_EQ(SignIn(id)["ret"].AsInt(-1), 0);
    // Kept because the attempts below replace mKeys; only with this copy can the session of the
    // first sign-in be tried again.
    Json first = mKeys;
    EXPECT_EQ(SignIn(id, "MTI0")["ret"].AsInt(), 31) << "another password";
    EXPECT_EQ(SignIn("g1")["ret"].AsInt(), 16) << "no such guest";
    // A social account that does exist still cannot be entered as a guest, and the answer is the
    // same as for an unknown id.
    mWorld.players.Create("1000000001", kSocialMode, "Anna");
    EXPECT_EQ(SignIn("1000000001")["ret"].AsInt(), 16) << "no guest";
    EXPECT_EQ(Post("lc.do", first)["ret"].AsInt(-1), 0) << "failed sign-ins end no session";

    EXPECT_EQ(SignIn(id)["ret"].AsInt(-1), 0);
    EXPECT_EQ(Post("lc.do", first)["ret"].AsInt(), 90) << "the newer sign-in counts";
    // Here the session is valid and only the game key differs, so the two must be checked against
    // each other.
    Json other = mKeys;
    EXPECT_EQ(Post("lc.do", other.Set("gk", "77"))["ret"].AsInt(), 90) << "someone else's game key";

    Control("player", Json::Object().Set("blocked", 1));
    EXPECT_EQ(SignIn(id)["ret"].AsInt(), 9);
}

TEST_F(LocalServer, ChargesASpinOnce) {
    SignIn(NewGuest());
    StartGame(8);
    int64_t before = Credit();
    // The server plays the next spin but its answer does not arrive: the balance changes although
    // Post gives null.
    Control("answer", Json::Object().Set("do", "lost").Set("path", "sl/sp.do"));
    EXPECT_TRUE(Spin(0).IsNull());
    int64_t after = Credit();
    EXPECT_NE(before, after);
    // The same serial brings the first spin's balances once more. Had it been played and charged
    // again, scd would begin at after.
    Json answer = Spin(0);
    EXPECT_EQ(answer["scd"].AsInt(), before);
    EXPECT_EQ(answer["rcd"].AsInt(), after);
    EXPECT_EQ(Credit(), after);
    EXPECT_EQ(Spin(1)["scd"].AsInt(), after);

    after = Credit();
    // Posted directly and not by StartGame, so mGame keeps the old game's gs. The spin below
    // therefore arrives as one that belongs to a game already left.
    Post("godn.do", Json(mKeys).Set("gc", mGameCode));
    EXPECT_NE(Spin(1)["ret"].AsInt(), 0) << "a late copy, after the next game has begun";
    EXPECT_EQ(Credit(), after);
}

TEST_F(LocalServer, FreeSpinsThatWereLeftAreWonByMail) {
    SignIn(NewGuest());
    StartGame(7);
    Control("spin", Json::Object().Set("outcome", "free"));
    EXPECT_EQ(Spin(0)["f3"].AsInt(), 1) << "he may choose a series";
    // The second round goes the same way back to the floor and must find the same single mail, not
    // another one for the same free spins.
    for (int i = 0; i < 2; i++) {
        Credit();  // as on the way back to the floor
        Json mails = Post("lobby/mailboxlist.do", mKeys)["mailboxlist"];
        ASSERT_EQ(mails.Size(), 1u);
        EXPECT_GT(mails.Items()[0]["rw_count"].AsInt(), 0);
    }
}

TEST_F(LocalServer, PaysWhatTheRulesSay) {
    SignIn(NewGuest());
    StartGame(8);
    // The tables come as url-safe Base64 and encrypted, with their key beside them in the same
    // answer. Reading them as the game does means that the wins below are worked out from what the
    // player was given.
    std::string cipher = CByteUtil::FromUrlSafe(mGame["lt"].AsText());
    auto text = AES256Cipher::AES_decrypt(cipher, mGame["ck"].AsText());
    SlotTables tables;
    ASSERT_TRUE(text && ParseSlotTables(*text, kAbrentaTables, tables));

    Control("player", Json::Object().Set("credit", 100'000'000));
    int64_t credit = 100'000'000, totalBet = tables.BetCost(2) * kAbrentaLines;
    for (int serial = 0; serial < 60; serial++) {
        // Spins 0, 20 and 40 must win free spins that win further ones; the other 57 fall as they
        // may.
        if (serial % 20 == 0) Control("spin", Json::Object().Set("outcome", "free").Set("more", true));
        Json answer = Spin(serial);
        std::vector<CAbrentaResult> screens = ReadScreens(answer);
        credit -= totalBet;
        int freeSpins = 0;
        for (CAbrentaResult& screen : screens) {
            // Works out the screen's wins from its symbols and the tables, so credit follows the
            // rules and not the sums that the server reports.
            ProcessGameResult(tables, tables.BetCost(2), screen);
            int64_t won = 0;
            for (auto& win : screen.listWin)
                won += win.winCredit;
            EXPECT_EQ(won, screen.winCredit);
            // Only the first screen is the spin that was paid for; the ones after it are its free
            // spins.
            EXPECT_EQ(screen.isFreespin, &screen != &screens[0]);
            EXPECT_EQ(screen.freeGameCount > 0, screen.freespinSymbolCount >= 3);
            credit += won;
            freeSpins += screen.freeGameCount;
        }
        // One answer holds the whole series: 10 free spins, of which one wins 5 more, make 16
        // screens.
        EXPECT_EQ(screens.size(), size_t(freeSpins + 1)) << "those won inside included";
        EXPECT_TRUE(serial % 20 != 0 || freeSpins > screens[0].freeGameCount);
        EXPECT_EQ(answer["rcd"].AsInt(), credit);
    }
    EXPECT_EQ(Credit(), credit);
}

TEST_F(LocalServer, JackpotsGrowAndArePaid) {
    SignIn(NewGuest());
    StartGame(32);
    Control("player", Json::Object().Set("credit", 100'000'000));
    auto pools = [&] { return Post("sl/jp.do", Json(mKeys).Set("gc", "32").Set("bi", "2")); };
    // Read before anything is played: the meter has to stand here again after the jackpot is won.
    int64_t full = pools()["jp4"].AsInt();
    Control("spin", Json::Object().Set("outcome", "lose"));
    Spin(0);
    EXPECT_EQ(pools()["jp4"].AsInt(), full) << "a single bet moves no meter";

    Json symbols = Json::Array();  // the sevens on the first three cells are worth 8 points
    for (int symbol : {2, 2, 3, 8, 9, 10, 11, 12, 8, 9, 5, 6, 7, 8, 9})
        symbols.Push(symbol);
    Control("spin", Json::Object().Set("outcome", "screen").Set("symbols", symbols));
    Json answer = Spin(1);
    // n2, the first value of the screen, holds what was won. It includes the share of both bets,
    // which the meter did not show after the first.
    EXPECT_GT(answer["n2"].AsInt(), full) << "but it has raised the pool";
    EXPECT_EQ(answer["jp4"].AsInt(), full) << "it begins anew";
}

TEST_F(LocalServer, DealsTheWinThatAScriptAsksFor) {
    SignIn(NewGuest());
    StartGame(8);
    int serial = 0;
    // The total bet is 200, and the win may lie somewhat above what was asked: for 10 times it is
    // from 2,000 up to, but not including, 3,200.
    for (int times : {1, 10, 100, 500}) {
        Control("spin", Json::Object().Set("outcome", "win").Set("times", times));
        std::vector<CAbrentaResult> screens = ReadScreens(Spin(serial++, 0));
        ASSERT_EQ(screens.size(), 1u);
        EXPECT_GE(screens[0].winCredit, 200 * times);
        EXPECT_LT(screens[0].winCredit, 200 * times * 3 / 2 + 200);
    }
    Control("spin", Json::Object().Set("outcome", "lose"));
    EXPECT_EQ(ReadScreens(Spin(serial++, 0))[0].winCredit, 0);
}

TEST_F(LocalServer, BlackjackPaysWhatItsStakesCanWin) {
    SignIn(NewGuest());
    int64_t before = Credit();
    // ng 1 opens a new deal, and ng 0 adds a stake to the one that runs, which is why it is
    // refused at first.
    auto stake = [this](int ng, int credit) {
        return Post("game/ac.do",
                    Json(mKeys).Set("ng", std::to_string(ng)).Set("cd", std::to_string(credit)));
    };
    auto report = [this](int credit) {
        return Post("game/bjr.do", Json(mKeys).Set("cd", std::to_string(credit)).Set("wc", "1"));
    };
    EXPECT_NE(stake(0, 100)["ret"].AsInt(), 0) << "no deal runs";
    EXPECT_EQ(stake(1, 100)["ret"].AsInt(-1), 0);
    EXPECT_EQ(stake(0, 100)["ret"].AsInt(-1), 0);
    EXPECT_EQ(report(400)["cd"].AsInt(), 400);
    EXPECT_EQ(report(400)["cd"].AsInt(), 400) << "sent again";
    // Two stakes of 100 went off and 400 came back, which leaves 200 more than before.
    EXPECT_EQ(Credit(), before + 200) << "but paid once";
    stake(1, 100);
    // A single stake of 100 can bring 250 at most: the stake itself and a blackjack at 3 to 2.
    // Whatever is reported beyond that is cut.
    EXPECT_EQ(report(1'000'000)["cd"].AsInt(), 250);
}

TEST_F(LocalServer, PokerHandsAreDealtOnceAndDoubledUpOnce) {
    SignIn(NewGuest());
    Control("player", Json::Object().Set("credit", 10'000'000));
    // rt names the step: 0 begins, 2 deals, 3 draws, 10 stakes a win on doubling and 11 claims the
    // result. Every value is sent as text.
    auto ask = [this](const char* type, Json more) {
        Json info = Json(mKeys).Set("rt", type);
        for (auto& [key, value] : more.Entries())
            info.Set(key, value.AsText());
        return Post("sl/tob2.do", info);
    };
    // Two hands at 1,000,000 each cost 2,000,000, so the balance of 10,000,000 falls to 8,000,000
    // once, though the deal is sent twice.
    Json game = Json::Object().Set("gs", ask("0", {})["gs"]).Set("bi", 0).Set("lb", 1'000'000).Set("hd", 2);
    Json four = Json::Array();
    for (int card : {9, 29, 49, 69, 3})
        four.Push(card);
    Control("spin", Json::Object().Set("outcome", "screen").Set("symbols", four));
    Json dealt = ask("2", Json(game).Set("se", 0).Set("ns", 1));
    EXPECT_EQ(dealt, ask("2", Json(game).Set("se", 0).Set("ns", 1))) << "sent again";
    EXPECT_EQ(Credit(), 8'000'000);
    EXPECT_EQ(dealt["jackpotCredit"].AsInt(), 500'000'000)
        << "told in steps, or its meter never stands still";
    // 15 is 1111 in binary, a bit for each of the first four cards, which are held. Both hands win
    // 25,000,000: 8,000,000 + 50,000,000 = 58,000,000.
    Json drawn = ask("3", Json(game).Set("se", 1).Set("hm", 15));
    ASSERT_EQ(drawn["hr"].Size(), 2u);
    EXPECT_EQ(drawn["hr"].At(1)["rc"].AsInt(), 25'000'000);
    EXPECT_EQ(Credit(), 58'000'000);

    Json stake = Json::Object().Set("gs", dealt["gambleSerial"]).Set("gc", 50'000'000);
    Json started = ask("10", stake);
    EXPECT_EQ(started, ask("10", stake)) << "sent again";
    EXPECT_EQ(Credit(), 8'000'000);
    // The claim asks for 900,000,000 after one turn, but 50,000,000 doubled once is 100,000,000.
    // On top of the 8,000,000 that were left this makes 108,000,000, and the repeated claim adds
    // nothing.
    Json claim = Json::Object().Set("gs", started["ns"]).Set("gc", 900'000'000).Set("gmc", 1);
    EXPECT_EQ(ask("11", claim)["gc"].AsInt(), 100'000'000) << "one turn doubles it once";
    ask("11", claim);
    EXPECT_EQ(Credit(), 108'000'000);

    // A hot time pays for it once, whatever else is claimed between.
    Control("player", Json::Object().Set("hottime", 5));
    Post("prom/hott.do", mKeys);
    StartGame(8);
    Control("spin", Json::Object().Set("outcome", "win").Set("times", 10));
    const Json spin = Spin(0);
    auto claimBonus = [&](int gameCode, int64_t win) {
        const Json bonus = Json(mKeys).Set("gc", gameCode).Set("rw", win).Set("hs", 2);
        return Post("prom/hot.do", bonus)["bv"].AsInt();
    };
    const int64_t win = spin["rcd"].AsInt() - spin["scd"].AsInt() + 1000;
    // The claims of the two games take turns, so remembering only the last one paid would not be
    // enough to refuse the repeats.
    EXPECT_EQ(claimBonus(45, 50'000'000), 50'000'000);
    EXPECT_EQ(claimBonus(8, win), win);
    EXPECT_EQ(claimBonus(45, 50'000'000), 0);
    EXPECT_EQ(claimBonus(8, win), 0);
}

TEST_F(LocalServer, RefusesWhatCannotBe) {
    SignIn(NewGuest());
    StartGame(8);
    EXPECT_NE(Spin(0, 99)["ret"].AsInt(), 0) << "no such bet";
    // One less than the smallest bet of 200.
    Control("player", Json::Object().Set("credit", 199));
    EXPECT_EQ(Spin(0, 0)["ret"].AsInt(), 3) << "too little credit";
    EXPECT_EQ(Post("no/such.do", mKeys)["ret"].AsInt(), 1);
    // Holds for one answer only: the next request for the balance works again.
    Control("answer", Json::Object().Set("do", "ret").Set("value", 95));
    EXPECT_EQ(Post("lc.do", mKeys)["ret"].AsInt(), 95);
    EXPECT_EQ(Credit(), 199);
    // The third field is the largest 64-bit integer, which overflows if anything is added. The
    // count has to end at 5, the last field.
    const std::string huge = "1/1/9223372036854775807/1/1/5";
    const Json counted = Post("ach/achupdate.do", Json(mKeys).Set("ui", huge));
    ASSERT_EQ(counted["listUpdateInfo"].Size(), 1u);
    EXPECT_EQ(counted["listUpdateInfo"].At(0)["av"].AsInt(), 5);
    // An encoded slash must not lead out of the directory that is served.
    EXPECT_EQ(mClient.Get("/lumo/game/and/..%2fserver.db")->status, 404);
}

TEST_F(LocalServer, HasItsPortForItself) {
    ASSERT_NE(NewGuest(), "");  // it must run before it can be stopped
    HttpFront first(mWorld, mData), second(mWorld, mData);
    // The inner call takes a free port and the outer one asks for the same, which has to fail
    // although the first front is not running yet.
    EXPECT_EQ(second.Bind(first.Bind(0)), -1);
}

TEST_F(LocalServer, TheVaultFillsWithBetsAndOpensOnce) {
    SignIn(NewGuest());
    StartGame(8);
    Spin(0);  // of 1,000 in all
    EXPECT_EQ(Post("lobby/ugi.do", mKeys)["cginfo"]["vault_date_diff"].AsInt(-1), 0);
    int64_t before = Credit();
    // A tenth of the 1,000 that were staked. Opening it a second time is refused, and the wait
    // then goes from 0 to more than 14,000.
    EXPECT_EQ(Post("lobby/uvf.do", mKeys)["rc"].AsInt(), 100);
    EXPECT_EQ(Credit(), before + 100);
    EXPECT_EQ(Post("lobby/uvf.do", mKeys)["ret"].AsInt(), 1);
    EXPECT_GT(Post("lobby/ugi.do", mKeys)["cginfo"]["vault_date_diff"].AsInt(), 14'000);
}

TEST_F(LocalServer, AGuestGoesOnUnderHisSocialAccount) {
    std::string id = NewGuest();
    SignIn(id);
    int64_t credit = Credit();
    Json request = Json(mKeys).Set("uid", "1000000001").Set("gid", id).Set("un", "QW5uYQ==");
    // Sent with a copy, so request itself has no token yet. The next line sets the right one in
    // request, and the post after that repeats it unchanged.
    EXPECT_NE(Post("gtofb.do", Json(request).Set("utk", "guessed"))["ret"].AsInt(), 0);
    EXPECT_EQ(Post("gtofb.do", request.Set("utk", "local-social_token"))["ret"].AsInt(-1), 0);
    EXPECT_EQ(Credit(), credit);
    EXPECT_EQ(Post("gtofb.do", request)["ret"].AsInt(-1), 0) << "the first answer may have been lost";
    EXPECT_EQ(SignIn(id)["ret"].AsInt(-1), 0) << "his guest account still leads to him";
    EXPECT_EQ(Credit(), credit);
    EXPECT_EQ(SignIn(id, "MTI0")["ret"].AsInt(), 31) << "another password";
}

TEST_F(LocalServer, TheFloorPaysWhatItPromises) {
    SignIn(NewGuest());
    int64_t credit = Credit();
    Json bonus = Post("prom/tp.do", mKeys);
    // The announced sum is read after the bonus was taken and must still be what was paid.
    EXPECT_EQ(bonus["bc"].AsInt(), Post("prom/tpt.do", mKeys)["bs"].AsInt());
    EXPECT_EQ(Post("prom/tp.do", mKeys)["ret"].AsInt(), 1) << "the next one comes in an hour";
    Json coin = Post("prom/lmc.do", Json(mKeys).Set("rt", "1"));
    EXPECT_EQ(Post("prom/lmc.do", Json(mKeys).Set("rt", "0"))["tc"].AsInt(), coin["cn"].AsInt());
    // Only one bonus and one coin are in the sum, so the refused second bonus and the question
    // with rt 0 have added nothing.
    EXPECT_EQ(Credit(), credit + bonus["bc"].AsInt() + coin["cn"].AsInt());
}

TEST_F(LocalServer, AMissionPaysWhatItPromisedBeforeTheLevelRose) {
    SignIn(NewGuest());
    // Unwraps the Base64 text, parses it and takes the first mission. The lambda returns by value,
    // so the mission outlives the document it was cut from.
    auto loadMission = [this] {
        const Json told = Post("ach/achinfo.do", mKeys)["encodedMission"];
        return Json::Parse(CByteUtil::FromBase64UTF8(told.AsText()))
            .value_or(Json())["listAchievement"]
            .Items()[0];
    };
    const Json mission = loadMission();
    // The level rises after the mission was told and before it is claimed; a reward worked out
    // anew at level 50 could differ from the one promised.
    Control("player", Json::Object().Set("goals", 1).Set("level", 50));
    const Json paid = Post("ach/dmrwd.do", Json(mKeys).Set("mc", mission["code"]));
    EXPECT_GT(paid["rv"].AsInt(), 0);
    EXPECT_EQ(paid["rv"].AsInt(), mission["rewards"].Items()[0]["count"].AsInt());
    EXPECT_EQ(loadMission().Dump(), mission.Dump()) << "once done, it goes on showing that";
}

TEST_F(LocalServer, TheBoardsNameThePlayerAndTellNothingTwice) {
    SignIn(NewGuest());
    const Json win = Json(mKeys).Set("gc", 8).Set("tb", 20'000);
    // The largest win stands in the middle, so neither the first nor the last one can pass for the
    // best.
    for (int64_t coins : {900'000, 30'000'000, 800'000}) {
        Post("sl/onjackpot.do", Json(win).Set("wc", coins));
        Post("bw/bw.do", Json(win).Set("tw", coins));
    }
    const Json jackpots = Post("sl/jul.do", mKeys)["result"];
    const auto row = std::ranges::find_if(jackpots.Items(), [&](const Json& other) {
        return other["gameKey"].AsText() == mKeys["gk"].AsText();
    });
    ASSERT_NE(row, jackpots.Items().end());
    EXPECT_EQ((*row)["coin"].AsInt(), 30'000'000);
    // The rank counts from 1 and has to agree with the place in the list. The row after his must
    // hold less than his best.
    EXPECT_EQ((*row)["ranking"].AsInt(), row - jackpots.Items().begin() + 1);
    EXPECT_LT(row[1]["coin"].AsInt(), 30'000'000);

    const Json news = Post("bw/bwl.do", Json(mKeys).Set("bid", -1))["listBigwin"];
    ASSERT_EQ(news.Size(), 1u) << "who has just come gets the newest alone";
    // The newest is the one sent last, 800,000, not the largest.
    EXPECT_EQ(news.At(0)["tw"].AsInt(), 800'000);
    for (const Json& last : {news.At(0)["bid"], Json(-1)})  // -1 again after his next game
        EXPECT_EQ(Post("bw/bwl.do", Json(mKeys).Set("bid", last))["listBigwin"].Size(), 0u);
}
