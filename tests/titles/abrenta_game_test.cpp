/*
 * Plays the Abrenta game on a TitleStage, with spins dealt in advance in place of a server. A test
 * queues answers with Deal, taps a button or presses the space key, and lets the stage's time run
 * until something has happened. It then compares the stage's event text, the labels and the credit
 * with what FakeApi holds. The fixtures differ only in the opening credit, the tickets and whether
 * the player just watches.
 */
#include "titles/abrenta/abrenta_game.h"

#include <gtest/gtest.h>

#include "foundation/missing_names.h"
#include "net/user_data.h"
#include "pilot/allocation_count.h"
#include "title_stage.h"
#include "titles/abrenta/abrenta_title.h"

namespace {

// Five strings of three symbol letters. In kLine the middle letter of the first three is q, in
// kFree each of the first three holds an f. The amount won comes from the dealt spin, not from
// these letters.
const std::vector<std::string> kLoss = {"jqk", "qka", "kad", "ads", "dsc"};
const std::vector<std::string> kLine = {"jqk", "aqd", "kqd", "ads", "dsc"};
const std::vector<std::string> kFree = {"fjq", "qfk", "kaf", "ads", "dsc"};

class TestGame : public CAbrentaGame {
  public:
    TestGame() : CAbrentaGame(std::make_unique<FakeApi>(abrenta::kTitle)) {}
    bool IsReady() const { return mStatus == GS_READY; }
    int StatusNow() const { return mStatus; }
};

const GameEntry kEntry{.gameCode = 8,
                       .machineTemplate = "Abrenta",
                       .assemble = AssembleTitle<TestGame, CSlotTitleBetting, CSlotTitlePopup>};

// A credit of 300,000 begins at the lowest bet, 2,000.
class AbrentaGame : public testing::Test {
  protected:
    explicit AbrentaGame(int64_t credit = 300'000, int tickets = 0, bool observer = false)
        : stage(kEntry, credit, tickets, observer) {}
    // The cast holds because kEntry assembles a TestGame.
    TestGame& Game() { return static_cast<TestGame&>(*stage.game); }
    void Deal(DealtSpin spin) { FakeApi::next.push_back(std::move(spin)); }
    // Returns the seconds that passed until the game was ready again or an overlay or a message
    // box came up.
    float Spin() {
        stage.Tap("GameUI/PanelBetting/ButtonSpin");
        return stage.RunUntil([&] { return Game().IsReady() || stage.overlay || stage.box; });
    }
    // Being ready isn't enough within a series of free spins, so this waits for the end of the
    // series or for the next overlay.
    void CloseOverlay() {
        stage.overlay.Fire(false, 0);
        stage.RunUntil([&] { return (Game().IsReady() && !Game().IsFreespin()) || stage.overlay; });
    }
    // The game, the user data and the label on the screen each show a credit; all three must agree
    // with the server's.
    void ExpectSameCredit() {
        EXPECT_EQ(Game().GetCredit(), FakeApi::credit);
        EXPECT_EQ(CUserData::GetInstance().GetTotalCredit(), FakeApi::credit);
        EXPECT_EQ(stage.TextOf("TextBalance"), Format("$ {0:n0}", FakeApi::credit));
    }
    TitleStage stage;
};

// Enough for one spin at 2,000, but the 1,000 left won't pay a second.
struct PoorAbrentaGame : AbrentaGame {
    PoorAbrentaGame() : AbrentaGame(3'000) {}
};

// Less than the lowest bet, so only the ticket can pay for a spin.
struct AbrentaGameWithATicket : AbrentaGame {
    AbrentaGameWithATicket() : AbrentaGame(500, 1) {}
};

struct WatchedAbrentaGame : AbrentaGame {
    WatchedAbrentaGame() : AbrentaGame(300'000, 0, true) {}
};

}  // namespace

TEST_F(AbrentaGame, FindsAllThatItLooksFor) {
    EXPECT_EQ(MissingNames::List(), std::vector<std::string>());
    EXPECT_EQ(stage.TextOf("TextBet"), "2000");
}

TEST_F(AbrentaGame, PaysWhatTheServerSays) {
    Deal({{kLoss}});
    EXPECT_NEAR(Spin(), 2.22f + 0.4f + 0.2f, 0.3f);  // the last reel's time, its way down, its settling
    ExpectSameCredit();

    Deal({{kLine, 8'000}});
    Spin();
    EXPECT_EQ(stage.TextOf("TextWin"), "$ 8,000");
    ExpectSameCredit();
    EXPECT_EQ(stage.events, "spin spin win8000 ");
    EXPECT_EQ(FakeApi::credit, 300'000 - 4'000 + 8'000);
}

TEST_F(AbrentaGame, SpinsWithoutAskingForMemory) {
    Deal({{kLoss}});
    stage.Tap("GameUI/PanelBetting/ButtonSpin");
    // Lets the start of the spin pass, as only the turning of the reels is measured.
    stage.Run(0.2f);
    size_t before = AllocationCount();
    // A counter that doesn't count would let the last check pass for nothing.
    EXPECT_GT(before, 0u);
    stage.Run(0.4f);
    EXPECT_EQ(AllocationCount() - before, 0u);
}

TEST_F(AbrentaGame, ABigWinGoesThroughItsStages) {
    Deal({{kLine, 1'200'000}});  // 600 times the bet
    stage.Tap("GameUI/PanelBetting/ButtonSpin");
    // Searches all events so far, so one from an earlier win would count as seen at once; that is
    // why the events are cleared before the second win.
    auto seen = [&](const char* event) {
        return [=, this] { return stage.events.find(event) != std::string::npos; };
    };
    stage.RunUntil(seen("big4"));
    // Each RunUntil measures from the event before, so these are the lengths of the stages. 8, 8
    // and 15.5 seconds make the 31.5 that WinCount expects for 600 times the bet.
    EXPECT_NEAR(stage.RunUntil(seen("big6")), 8, 0.2f);
    EXPECT_NEAR(stage.RunUntil(seen("big7")), 8, 0.2f);
    EXPECT_NEAR(stage.RunUntil(seen("big3")), 15.5f + 1.05f, 0.2f);
    CloseOverlay();
    ExpectSameCredit();

    stage.events.clear();
    Deal({{kLine, 400'000}});  // 200 times, cut short
    stage.Tap("GameUI/PanelBetting/ButtonSpin");
    stage.RunUntil(seen("big4"));
    stage.Tap("GameUI/PanelBetting/ButtonCollect");
    EXPECT_LT(stage.RunUntil(seen("big2")), 2);
    EXPECT_EQ(stage.events.find("big5"), std::string::npos);
    CloseOverlay();
    ExpectSameCredit();
}

TEST_F(AbrentaGame, LeavingInABigWinLeavesNothingBehind) {
    Deal({{kLine, 1'200'000}});
    stage.Tap("GameUI/PanelBetting/ButtonSpin");
    stage.Run(5);
    // Makes sure that the big win is really under way when the game is stopped.
    EXPECT_GT(stage.panels->Scale().x, 1);
    stage.events.clear();
    stage.StopGame();
    // Time for a leftover timer or sound to give itself away in the events.
    stage.Run(3);
    EXPECT_EQ(stage.events, "stop done ");
    EXPECT_EQ(stage.panels->Scale().x, 1);
    EXPECT_TRUE(stage.panels->Children().empty());
}

TEST_F(AbrentaGame, PlaysASeriesWithMoreWonInside) {
    // The series: 2 free spins, the first of which wins 1 more.
    Deal({{kFree, 1'000, 2}, {kFree, 500, 1}, {kLine, 4'000}, {kLoss}});
    Spin();
    EXPECT_EQ(stage.events, "spin win1000 free-spins2 ");
    CloseOverlay();
    EXPECT_EQ(stage.events, "spin win1000 free-spins2 free win500 more1 ");
    EXPECT_EQ(stage.TextOf("TextFreeCount"), "FREE SPINS 1/2");
    CloseOverlay();
    EXPECT_EQ(stage.events, "spin win1000 free-spins2 free win500 more1 free win4000 free big20 ");
    // 300,000 less the bet of 2,000: none of the wins is booked until the overlay with the total
    // is closed.
    EXPECT_EQ(Game().GetCredit(), 298'000);  // paid with the total
    CloseOverlay();
    EXPECT_EQ(FakeApi::requests, 1);
    EXPECT_EQ(FakeApi::credit, 300'000 - 2'000 + 5'500);
    EXPECT_EQ(stage.TextOf("TextFreeCount"), "");
    ExpectSameCredit();
}

TEST_F(AbrentaGame, ASeriesEndsWhenTheAnswerHoldsNoMore) {
    // Five free spins are promised but only one is in the answer, so the series ends after it with
    // its total.
    Deal({{kFree, 0, 5}, {kLine, 4'000}});
    Spin();
    CloseOverlay();
    EXPECT_EQ(stage.events, "spin free-spins5 free win4000 big20 ");
    CloseOverlay();
    ExpectSameCredit();
}

TEST_F(AbrentaGame, AsksAfterThreeLostAnswersAndGoesOn) {
    for (int i = 0; i < 3; i++)
        Deal({});
    EXPECT_NEAR(Spin(), 2, 0.2f);  // again after a second, twice
    EXPECT_EQ(stage.events, "spin box:SPIN-FAILED ");

    Deal({{kLine, 4'000}});
    // Agreeing to the box tries the spin again, which now finds the dealt answer; refusing it,
    // further down, leaves the game.
    stage.box.Fire(true);
    stage.RunUntil([&] { return Game().IsReady(); });
    ExpectSameCredit();

    Spin();  // nothing is dealt any more
    stage.events.clear();
    stage.box.Fire(false);
    stage.Run(0.1f);
    EXPECT_EQ(stage.events, "stop done ");
}

TEST_F(AbrentaGame, ASymbolThatThereIsNotIsAFailedSpin) {
    Deal({{{"jqk", "qk?", "kad", "ads", "dsc"}, 4'000}});
    Deal({{kLoss}});
    Spin();
    // The answer with the unknown symbol is dropped and the game asks once more, which brings the
    // loss.
    EXPECT_EQ(FakeApi::requests, 2);
    ExpectSameCredit();
}

TEST_F(PoorAbrentaGame, RefusesASpinWithoutCreditAndEndsAutomaticPlay) {
    Deal({{kLoss}});
    stage.Tap("GameUI/PanelBetting/ButtonAuto");
    stage.RunUntil([&] { return stage.events.find("poor") != std::string::npos; }, 20);
    // Three more seconds show that automatic play doesn't try again after the refusal.
    stage.Run(3);
    EXPECT_EQ(stage.events, "spin poor ");
    EXPECT_FALSE(stage.panels->Find("GameUI/PanelBetting/ButtonAutoStop")->IsActive());
    EXPECT_EQ(Game().GetCredit(), 1'000);
    ExpectSameCredit();
}

TEST(WinCount, RunsThroughItsStages) {
    struct {
        int64_t win;
        float seconds, at;
        int64_t value;
    } cases[] = {{0, 0, 0, 0},
                 {999, 1, 0.5f, 499},
                 {7'000, 4, 2, 3'500},
                 {9'999, 5, 5, 9'999},
                 {10'000, 8, 4, 5'000},
                 {100'000, 16, 8, 50'000},
                 {600'000, 31.5f, 8, 200'000},
                 {600'000, 31.5f, 16, 400'000}};
    for (auto& c : cases) {
        WinCount count(c.win, 1'000, abrenta::kTitle.count);
        EXPECT_FLOAT_EQ(count.Seconds(), c.seconds) << c.win;
        EXPECT_EQ(count.ValueAt(c.at), c.value) << c.win;
    }
}

TEST_F(AbrentaGameWithATicket, SpinsAndSkipsByTheSpaceKeyWithoutCredit) {
    Deal({{kLoss}});
    Game().OnSpaceKey();
    // The second press cuts the spin short: it ends within 1.5 seconds instead of the usual 2.8 or
    // so.
    Game().OnSpaceKey();
    EXPECT_LT(stage.RunUntil([&] { return Game().IsReady(); }), 1.5f);
    EXPECT_EQ(stage.events, "spin ");
    EXPECT_EQ(FakeApi::credit, 500);
    ExpectSameCredit();

    Game().OnSpaceKey();
    EXPECT_EQ(stage.events, "spin poor ") << "the ticket is used up";
}

TEST_F(WatchedAbrentaGame, ShowsTheSpinsAndNeitherBooksNorReportsThem) {
    Deal({{kLine, 80'000}});
    // Nobody taps here; the dealt spin starts by itself for a watcher.
    stage.RunUntil([&] { return bool(stage.overlay); });
    EXPECT_EQ(stage.TextOf("TextWin"), "$ 80,000");
    CloseOverlay();
    // The key must do nothing for a watcher, so no spin event and no request may follow.
    Game().OnSpaceKey();
    stage.Run(1);
    EXPECT_TRUE(Game().IsReady());
    EXPECT_EQ(stage.events, "big4 big1 ");
    EXPECT_EQ(FakeApi::requests, 0);
    EXPECT_EQ(CUserData::GetInstance().GetTotalCredit(), 300'000);
}
