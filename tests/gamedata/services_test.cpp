// What the services make of answers, of time that passes, and of a new day.
#include <algorithm>
#include <functional>

#include "../net/net_fixture.h"
#include "base/settings.h"
#include "foundation/delayed_action_list.h"
#include "gamedata/bigwin_manager.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/friend_manager.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/player_list_manager.h"
#include "gamedata/random_box_manager.h"
#include "gamedata/shop_manager.h"
#include "gamedata/tivanne_manager.h"
#include "gamedata/tournament_manager.h"
#include "net/account_info.h"
#include "net/shell_hooks.h"
#include "net/user_data.h"

namespace {

// Note makes a callback that writes to mOutcome, and HasSucceeded runs the frames and reads it.
// There is one slot for all callbacks, so one outcome should be read before the next Note is made.
class ServicesTest : public NetTest {
  protected:
    // A callback that only keeps whether it succeeded.
    template <class... R>
    Callback<bool, R...> Note() {
        // Cleared whenever a callback is made, so an earlier outcome can't be taken for the new
        // one.
        mOutcome = -1;
        return Callback<bool, R...>::Process([this](bool success, R...) { mOutcome = success; });
    }
    bool HasSucceeded() {
        Frames();
        // A callback that never came is reported by itself, as it would otherwise look like an
        // ordinary failure.
        EXPECT_NE(mOutcome, -1) << "nobody was called";
        return mOutcome == 1;
    }

    // -1 until the callback comes, then 0 for a failure and 1 for a success.
    int mOutcome = -1;
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    CDailyCheckinManager& checkin = CDailyCheckinManager::GetInstance();
    CHotTimeManager& hotTime = CHotTimeManager::GetInstance();
};

// Twelve operations meet seven values of ret, 84 calls in all. There is no common rule: the daily
// wheel fails only on 95 of these, the board game reward takes 0 and 95, and the tournament check
// takes 1 and 3 but not 2.
TEST_F(ServicesTest, EachOperationHasItsOwnIdeaOfSuccess) {
    const struct {
        const char* path;
        std::vector<int> successes;  // among those below
        // Called once for each ret, so that each round makes a fresh Note and the outcome starts
        // at -1 again.
        std::function<void()> call;
    } cases[] = {
        {"lobby/ufrco.do", {-2, -1, 0, 1, 2, 3}, [&] { checkin.TestDailyWheel(Note<bool>()); }},
        {"lobby/airw.do", {-2, -1, 0, 1, 2, 3}, [&] { tivanne.CheckAllin(Note<CJSONMng2>()); }},
        {"prom/bdgchk.do", {-2, -1, 0, 1, 2, 3}, [&] { tivanne.CheckBoardGame(Note<>()); }},
        {"lobby/mailboxlist.do",
         {-2, -1, 0, 1, 2, 3},
         [&] { CMailManager::GetInstance().LoadMailList(Note<>()); }},
        {"prom/hott.do", {-2, -1, 0, 1, 2, 3}, [&] { hotTime.LoadUserHotTimeInfo(Note<>()); }},
        {"prom/pcnt.do", {1}, [&] { CRandomBoxManager::GetInstance().LoadRewardCount(Note<>()); }},
        {"prom/cockinfo.do", {-1, 0}, [&] { tivanne.LoadCocktailInfo(Note<>()); }},
        {"prom/bdcomp.do", {0, 95}, [&] { tivanne.GetBDCompReward(Note<Reward>()); }},
        {"prom/tpt.do", {-2, -1, 0, 3}, [&] { tivanne.LoadShopBonus(Note<>()); }},
        {"tm/tmc.do", {0, 1, 3}, [&] { CTournamentManager::GetInstance().CheckTournament(Note<int>()); }},
        {"tm/tminfo.do", {0, 2, 3}, [&] { CTournamentManager::GetInstance().LoadTMInfo(Note<>()); }},
        {"lobby/wsr.do", {0}, [&] { checkin.RequestWheelSerial(Note<int64_t>()); }},
    };
    for (const auto& operation : cases)
        for (int ret : {-2, -1, 0, 1, 2, 3, 95}) {
            // Each call uses up the answer given just before it, so every operation may send only
            // one request to its path.
            Answer(operation.path, R"({"ret":)" + std::to_string(ret) + "}");
            operation.call();
            EXPECT_EQ(HasSucceeded(), std::ranges::count(operation.successes, ret) == 1)
                << operation.path << " " << ret;
        }
}

// The callback tells a refusal from silence. A used or wrong code gives false and false, while a
// lost answer sets the second value, and the caller knows that the code may still be good.
TEST_F(ServicesTest, ACodeThatTheServerHasNotAnsweredIsKept) {
    const struct {
        const char* answer;
        int status;
        bool isRedeemed, isLost;
    } cases[] = {{R"({"ret":0,"or":1})", 200, true, false},
                 {R"({"ret":0,"or":0})", 200, false, false},
                 {R"({"ret":1})", 200, false, false},
                 {"", kLost, false, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.answer);
        Answer("sdcdrn.do", c.answer, c.status);
        // An optional that was never filled equals no pair, so a callback that doesn't come fails
        // the comparison too.
        std::optional<std::pair<bool, bool>> result;
        auto keep = [&](bool success, bool isLost) { result = {success, isLost}; };
        tivanne.RequestSDCDReward("code", OnRequestResult3::Process(keep));
        Frames();
        EXPECT_EQ(result, std::pair(c.isRedeemed, c.isLost));
    }
    // Nobody listens there.
    UseServer("http://127.0.0.1:1");
    bool isLost = false;
    tivanne.RequestSDCDReward("code", OnRequestResult3::Process([&](bool, bool lost) { isLost = lost; }));
    Frames();
    EXPECT_TRUE(isLost);
}

// A claim that couldn't reach the server is tried again later. Once it has arrived it isn't
// repeated, even if the answer is lost, because the bonus may have been paid already.
TEST_F(ServicesTest, AHotTimeBonusIsClaimedAgainOnlyIfTheServerHasHeardNothing) {
    struct Scene : ShellHooks {
        // Takes the place of the shell's hooks, so that delayed retries land in a list which the
        // test runs by hand. The destructor takes the pointer back before the scene is gone.
        Scene() { Set(this); }
        ~Scene() { Set(nullptr); }
        void AddDelayedActon(CDelayedAction action) override { actions.Add(std::move(action)); }
        CDelayedActionList actions;
    } scene;
    Answer("prom/hot.do", "", kLost);
    // Kept because the next line replaces the address, and the retry needs the working server
    // again.
    const std::string server = Settings().webHost;
    UseServer("http://127.0.0.1:1");
    hotTime.RequestHotTimeReward(8, 5'000, 60'000, 2, Note<Reward>());
    EXPECT_FALSE(HasSucceeded());
    UseServer(server);
    // Ten steps of half a second give a retry five seconds to go out, with frames in between to
    // carry it.
    auto wait = [&] {
        for (int step = 0; step < 10; ++step) {
            scene.actions.Process(0.5f);
            Frames();
        }
    };
    wait();
    // The first try never arrived and the retry did. Its answer was lost, yet nothing more
    // follows, so the count stays at 1.
    EXPECT_EQ(CountRequests("prom/hot.do"), 1);

    // Two more wait for the network when the app ends. The next start sends them, and no later one.
    UseServer("http://127.0.0.1:1");
    for (int64_t win : {70'000, 80'000}) {
        hotTime.KeepBonus(8, 5'000, win, 2);
        hotTime.ClaimKeptBonus(Note<Reward>());
        EXPECT_FALSE(HasSucceeded());
    }
    // Dropping the waiting retries is what the end of the app does to them. From here only what
    // KeepBonus stored can bring the two claims back.
    scene.actions.Clear();
    UseServer(server);
    for (int start = 0; start < 2; ++start) {
        hotTime.ResumeClaims();
        wait();
        // The first start sends the two kept claims, 1 + 2 = 3. The second start finds none left,
        // so the number stays the same.
        EXPECT_EQ(CountRequests("prom/hot.do"), 3);
    }
}

TEST_F(ServicesTest, TimesRunDown) {
    Answer("prom/tpt.do", R"({"ret":0,"bs":500,"bt":3600,"tm":3000})");
    Answer("prom/tp.do", R"({"ret":0,"bc":500,"bs":700,"bt":7200})");
    Answer("prom/bdgchk.do", R"({"ret":5,"cd":590})");
    Answer("prom/hott.do", R"({"ret":0,"tt":600,"pt":100,"bn":12.5})");
    Answer("prom/hotsp.do", R"({"ret":0,"sd1":1,"sdtime1":172700,"sd2":1,"sdtime2":172500,"hottimeList":[
        {"itemcode":7,"hottime":60,"bonus":2,"timeStart":-10,"timeEnd":100},
        {"itemcode":8,"hottime":60,"bonus":0.5,"timeEnd":100}]})");
    tivanne.LoadShopBonus({});
    tivanne.CheckBoardGame({});
    hotTime.LoadUserHotTimeInfo({});
    hotTime.LoadShopHotTime({}, false);
    Frames();
    // Of the 3600 seconds 3000 have passed. That leaves 600, less the moment the frames took.
    EXPECT_EQ(tivanne.GetShopBonusRemainedTime(), 599);
    // cd holds the seconds that have passed and not those left: 590 of 600 leave 10.
    EXPECT_EQ(tivanne.GetRemainedCooldownTime(), 10);
    EXPECT_FLOAT_EQ(hotTime.GetUserBrimselBonusPer(), 12.5f);
    // A timeStart of -10 lies ten seconds ahead, so the offer isn't open yet.
    EXPECT_FALSE(hotTime.FindShopHotTime(7));
    // A super deal lasts 172800 seconds, two days. The first is at 172700 and has just under 100
    // left, the second at 172500 has 300.
    EXPECT_EQ(hotTime.GetSuperDealRemainedTime(), 99);

    Frames(1, 50);
    EXPECT_TRUE(hotTime.FindShopHotTime(7));
    // Item 8 is within its time, but its bonus of 0.5 doesn't make an offer.
    EXPECT_FALSE(hotTime.FindShopHotTime(8));
    Frames(1, 60);
    // After 110 seconds the timeEnd of 100 has passed.
    EXPECT_FALSE(hotTime.FindShopHotTime(7));
    EXPECT_FALSE(hotTime.IsSuperDeal1Enabled());
    // The first deal ran out, so the time is now that of the second: 300 - 110 = 190, less a
    // moment.
    EXPECT_NEAR(hotTime.GetSuperDealRemainedTime(), 189, 1);  // of the second
    Frames(1, 500);
    EXPECT_LT(tivanne.GetShopBonusRemainedTime(), 1);
    // After 610 seconds the user's bonus is over, and -1 stands for none.
    EXPECT_EQ(hotTime.GetUserBrimselBonusPer(), -1);
    tivanne.RequestShopBonus({});
    Frames();
    // Claiming the bonus starts the next wait, with the bt of 7200 from that answer.
    EXPECT_EQ(tivanne.GetShopBonusRemainedTime(), 7199);
}

// Clear comes while two requests are under way. The wheel's answer belongs to the old day and is
// dropped without a call, but whoever asked for a serial still gets it.
TEST_F(ServicesTest, ANewDayForgetsTheOldOnesAnswersButNoSerial) {
    Answer("lobby/ufrco.do", R"({"ret":0,"msg":"SUCCESS","sr":77})");
    Answer("lobby/wsr.do", R"({"ret":0,"sr":9000000000})");
    checkin.TestDailyWheel({});
    Frames();
    EXPECT_TRUE(checkin.IsWheelOn());

    int64_t serial = 0;
    checkin.TestDailyWheel(Note<bool>());
    checkin.RequestWheelSerial(OnRequestResult5::Process([&](bool, int64_t fresh) { serial = fresh; }));
    checkin.Clear();
    Frames();
    // Read directly, since HasSucceeded would report the missing call as an error.
    EXPECT_EQ(mOutcome, -1);
    EXPECT_FALSE(checkin.IsWheelOn());
    // The serial of the first answer outlives the new day, and the one fetched meanwhile goes only
    // to its caller.
    EXPECT_EQ(checkin.GetWheelSerial(), 77);
    EXPECT_EQ(serial, 9'000'000'000);

    // The ticket of a draw that isn't loaded is paid all the same.
    CUserData::GetInstance().rubyCount = 10;
    Answer("sl/ltbuy.do", R"({"ret":0,"pt":1,"pc":3,"li":1,"n1":5})");
    Answer("sl/ltget.do", R"({"ret":0,"rc":5000000000})");
    tivanne.ClearLottoInfo();
    tivanne.LottoBuy(LottoService::TICKET_RUBY, 4, 0, 1, {1, 2, 3, 4, 5, 100}, Note<>());
    EXPECT_TRUE(HasSucceeded());
    // The answer's pc of 3 is taken from the 10 rubies.
    EXPECT_EQ(CUserData::GetInstance().rubyCount, 7);
    int64_t prize = 0;
    tivanne.RequestLottoReward(3, OnReward::Process([&](bool, Reward reward) { prize = reward.GetCoins(); }));
    Frames();
    EXPECT_EQ(prize, 5'000'000'000);
}

// Base64 has a standard alphabet with + and /, and one for URLs with - and _ in their places. The
// uid was chosen so that its encoding holds both of these characters.
TEST_F(ServicesTest, TheDailyWinnerIsReadInBothAlphabets) {
    CPlayerListManager& lists = CPlayerListManager::GetInstance();
    // Both hold {"uid":"a~~~b???c","cn":7}.
    for (std::string winner :
         {"eyJ1aWQiOiJhfn5+Yj8/P2MiLCJjbiI6N30=", "eyJ1aWQiOiJhfn5-Yj8_P2MiLCJjbiI6N30="}) {
        Answer("sl/djp.do", R"({"ret":0,"jp":")" + winner + "\"}");
        lists.LoadDailyJackpotOnly({});
        Frames();
        // Stops the test here, as the next line reads through the result.
        ASSERT_TRUE(lists.GetDailyJackpotUser()) << winner;
        EXPECT_EQ(lists.GetDailyJackpotUser()->uid, "a~~~b???c");
    }
}

// A value n in w1 to w4 is worth (n + 1) * 100,000, so 9 and 0 make 1,100,000. w5 multiplies
// instead: four zeros make 400,000, and a w5 of 4 makes that ten times as much and completes the
// week. Values out of range, such as 10 and 5, pay nothing, yet such a week no longer counts as
// new.
TEST_F(ServicesTest, TheWeeklyReelAddsUp) {
    const struct {
        const char* week;
        int subTotal, total;
        bool isNew, isCompleted;
    } cases[] = {
        {R"({"cd":2,"w1":9,"w2":0})", 1'100'000, 1'100'000, false, false},
        {R"({"w1":0,"w2":0,"w3":0,"w4":0,"w5":4})", 400'000, 4'000'000, false, true},
        {R"({"w1":10,"w5":5})", 0, 0, false, false},
        {R"({})", 0, 0, true, false},
    };
    for (const auto& c : cases) {
        tivanne.RestoreQuorrinData(CJSONMng2::Create(c.week));
        EXPECT_EQ(tivanne.GetQuorrinSubTotal(7), c.subTotal) << c.week;
        EXPECT_EQ(tivanne.GetQuorrinTotalSum(), c.total) << c.week;
        EXPECT_EQ(tivanne.CheckNewQuorrin(), c.isNew) << c.week;
        EXPECT_EQ(tivanne.IsQuorrinCompleted(), c.isCompleted) << c.week;
    }
}

TEST_F(ServicesTest, TheFeedGoesOnWhereItWas) {
    CAccountInfo::GetInstance().id = "12g34";
    CBigwinManager& feed = CBigwinManager::GetInstance();
    Answer("bw/bwl.do",
           R"({"ret":0,"listBigwin":[{"userId":"12g34","bid":9},{"userId":"8","bid":7,"name":""}]})");
    Answer("bw/bwl.do", R"({"ret":0})");
    Answer("bw/bwl.do", R"({"ret":0,"bigwinId":-1})");  // the server starts over
    size_t rows = 0;
    // The bid sent with each request is where the feed goes on. The first answer moves it to 9,
    // although that row is the player's own and isn't shown. An answer without rows leaves it
    // there, and a bigwinId of -1 sends it back to the start.
    for (const char* expected : {"-1", "9", "9", "-1"}) {
        feed.LoadBigwinList(0, CBigwinManager::OnBigwinListCallback::Process(
                                   [&](bool, CBigwinList list) { rows += list.listBigwin.size(); }));
        Frames();
        EXPECT_EQ(Requests().back().Info()["bid"].AsText(), expected);
    }
    EXPECT_EQ(rows, 1u);  // without the player's own

    // Congratulations are spread out over time, so of three asked for at once only two have left
    // after 30 frames.
    for (int i = 0; i < 3; ++i)
        feed.RequestSendCong(CBigwinManager::CONG_BIGWIN, "12g34", i);
    for (int i = 0; i < 30; ++i) {
        feed.Update();
        Frames(1);
    }
    EXPECT_EQ(CountRequests("bw/cg.do"), 2);  // in half a second
}

// Of five mails two stay. The first has a reward count of 0, the third a reward index of 60 and
// the last no idx of its own. Mail 4 is kept without a count, so that rule doesn't hold for each
// kind of reward.
TEST_F(ServicesTest, OnlyMailsThatCanBeShownAreKept) {
    CMailManager& mails = CMailManager::GetInstance();
    Answer("lobby/mailboxlist.do", R"({"ret":0,"msg":"SUCCESS","mailboxlist":[
        {"idx":1,"rw_idx":1,"rw_count":0},{"idx":2,"rw_idx":1,"rw_count":5},{"idx":3,"rw_idx":60},
        {"idx":4,"rw_idx":51,"mail_from":"QW5uYV9fX1NtaXRo","expire_minute":2},{"rw_idx":3}]})");
    Answer("lobby/mailboxmread.do", R"({"ret":0,"rc":7000000000,"lp":2})");
    mails.LoadMailList({});
    Frames();
    ASSERT_EQ(mails.GetMailCount(), 2);
    EXPECT_EQ(mails.GetMails()[1].mail_from, "Anna Smith");
    // For an expire_minute of 2 the edge lies between 60 and 61.
    EXPECT_FALSE(mails.GetMails()[1].CheckExpired(60));
    EXPECT_TRUE(mails.GetMails()[1].CheckExpired(61));

    int64_t coins = 0;
    mails.ReadMailMany({2, 4}, OnReward::Process([&](bool, Reward reward) { coins = reward.GetCoins(); }));
    // Asked while the first request is still under way, so it fails at once and the mails are paid
    // only by the other one.
    mails.ReadMail(2, Note<Reward>());  // one at a time
    EXPECT_FALSE(HasSucceeded());
    EXPECT_EQ(coins, 7'000'000'000);
    // Both mails that were read leave the list.
    EXPECT_EQ(mails.GetMailCount(), 0);
}

TEST_F(ServicesTest, TheShopFindsWhatItSells) {
    CShopManager& shop = CShopManager::GetInstance();
    Answer("lobby/shoplist.do", R"({"shoplist":[{"itemcode":1003,"pay_real_coin":1000,"pay_bonus_coin":500,
                                    "pay_bonus_point":15}]})");
    Answer("lobby/shoplist.do", R"({"ret":4})");
    Answer("lobby/stoday.do", R"({"todayList":[{"itemcode":1003,"upto":20},{"itemcode":1003,"upto":50}]})");
    shop.LoadItem(Note<>(), false);
    shop.LoadItem({}, true);
    EXPECT_TRUE(HasSucceeded());
    EXPECT_TRUE(shop.IsTodayOld());  // It has never come, however new the catalogue is.
    shop.LoadTodayList({});
    Frames();
    EXPECT_FALSE(shop.IsTodayOld());
    // 1000 + 500 coins raised by 50 percent make 2250. Of the two rows for this item the one with
    // 50 counts; 20 would give 1800.
    EXPECT_EQ(shop.GetItemByCode(1003)->GetTotalCoin(), 2250);
    // 15 raised by half is 22.5, which is rounded to 23.
    EXPECT_EQ(shop.GetItemByCode(1003)->GetTotalRuby(), 23);
    shop.LoadItem({}, true);
    Frames();
    EXPECT_FALSE(shop.IsReady());
    // A failed load makes the shop not ready, but the items it had can still be found.
    EXPECT_TRUE(shop.GetItemByCode(1003));
}

}  // namespace
