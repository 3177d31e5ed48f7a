/*
 * Checks how rewards, balances and their reload keep CUserData right. Booking a Reward adds to the
 * user's counts, an amount that can't be read puts the balances in doubt, and BalanceReload then
 * fetches them anew once no reward is held and the game is at rest. The fixture signs in and sets
 * the counts to zero, so the sums in the tests can be read directly.
 */
#include "net/balance_reload.h"
#include "net/reward.h"
#include "net/session_scope.h"
#include "net/user_data.h"
#include "net_fixture.h"

// A reward counts once, and a reload never writes an old balance over a newer one.

namespace {

class ValueTest : public NetTest {
  protected:
    ValueTest() {
        SignIn(42);
        user.gameCredit = user.webCredit = user.rubyCount = 0;
    }
    void Play(int frames, bool isAtRest = true) {
        for (int i = 0; i < frames; ++i) {
            // The reload is told that a whole second has passed in each frame, so few frames cover
            // its waiting time.
            reload.Update(1, isAtRest);
            Frames(1);
        }
    }

    // The singleton is assigned in place on a restart, so this reference stays valid.
    CUserData& user = CUserData::GetInstance();
    BalanceReload reload;
};

TEST_F(ValueTest, ARewardIsBookedOnceAndOnlyInItsSession) {
    {
        Reward shown(100, 1), kept(20);
        // The amount moves along, and the emptied Reward adds nothing when it is destroyed.
        Reward moved = std::move(shown);
        EXPECT_EQ(user.webCredit, 0);
        EXPECT_EQ(moved.Book(), 100);
        EXPECT_EQ(moved.Book(), 0);
        // Assigning over an unbooked Reward books it first: 100 + 20 = 120. The new 3 follows at
        // the end of the block.
        kept = Reward(3);
        EXPECT_EQ(user.webCredit, 120);
    }
    EXPECT_EQ(user.webCredit, 123);
    EXPECT_EQ(user.rubyCount, 1);

    Reward old(1000);
    SessionScope::End();
    EXPECT_EQ(old.Book(), 0);
    EXPECT_TRUE(Ledger::IsSettled());
}

TEST_F(ValueTest, AnAmountThatCannotBeReadPutsTheBalancesInDoubt) {
    // An amount runs from 0 up to a limit below the largest 64-bit number. Anything else reads as
    // 0 and raises the doubt, whereas a real 0 doesn't.
    const struct {
        const char* answer;
        int64_t amount;
        bool isUsable;
    } cases[] = {{R"({"rc":0})", 0, true},    {R"({"rc":"3000000000"})", 3'000'000'000, true},
                 {R"({})", 0, false},         {R"({"rc":"many"})", 0, false},
                 {R"({"rc":-5})", 0, false},  {R"({"rc":9223372036854775807})", 0, false},
                 {R"({"rc":1e30})", 0, false}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.answer);
        // Takes away the doubt that the case before has left.
        Ledger::Confirm();
        EXPECT_EQ(CJSONMng2::Create(test.answer).GetAmount("rc"), test.amount);
        EXPECT_EQ(Ledger::IsInDoubt(), !test.isUsable);
    }
    Ledger::Confirm();
    // A change may be negative, where an amount may not.
    EXPECT_EQ(CJSONMng2::Create(R"({"cs":-3000})").GetChange("cs"), -3000);
    EXPECT_FALSE(Ledger::IsInDoubt());
    EXPECT_EQ(CJSONMng2::Create(R"({"cs":-9223372036854775808})").GetChange("cs"), 0);
    EXPECT_TRUE(Ledger::IsInDoubt());
}

TEST_F(ValueTest, AReloadWaitsForQuietAndDropsWhatWasCrossed) {
    Answer("lc.do", R"({"ret":0,"pd":"500"})");
    Answer("lc.do", R"({"ret":0,"pd":"507"})");
    Answer("lobby/spro.do", R"({"ret":0,"uLP":9})");
    Ledger::Doubt();
    // As long as this isn't booked, a loaded balance might or might not contain it, so no reload
    // starts. Afterwards the missing rest holds it back.
    Reward held(100);
    Play(5);
    held.Book();
    Play(5, false);
    EXPECT_EQ(CountRequests("lc.do"), 0);

    reload.Update(1, true);
    // Booked while the reload is on its way, so the 500 in the first answer is too old and is
    // dropped: 100 + 7 stays. The next answer, 507, is taken.
    Reward(7).Book();
    Frames();
    Play(1);
    EXPECT_EQ(user.webCredit, 107);
    Play(10);
    EXPECT_EQ(user.webCredit, 507);
    EXPECT_EQ(user.rubyCount, 9);
    EXPECT_TRUE(Ledger::IsSettled());
}

// The first try is lost, so the server may have paid already. A balance loaded since then would
// contain the goods, and the repeated answer must change neither count. Without a load, or for
// another subject, it is booked: 0 + 100 credits and 5 - 1 rubies.
TEST_F(ValueTest, ARepeatedAnswerCountsOnlyIfNoBalanceWasLoadedSinceTheFirstTry) {
    const struct {
        const char* name;
        int subject;
        bool isLoaded;
        int64_t credit, rubies;
    } cases[] = {{"the same at once", 1, false, 100, 4},
                 {"the same after a load", 1, true, 0, 5},
                 {"another after a load", 2, true, 100, 4}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        user.webCredit = 0;
        user.rubyCount = 5;
        CallSlot<Reward> slot;
        int64_t shown = 0;
        auto claim = [&](int subject) {
            slot.Call({.path = "claim.do", .carriesValue = true}, {{"ls", subject}},
                      Callback<bool, Reward>::Process([&](bool, Reward reward) { shown = reward.Book(); }),
                      [](ServerAnswer&) {
                          PayRubies(1);
                          return Reward(100);
                      });
            Frames();
        };
        Answer("claim.do", "", kLost);
        Answer("claim.do", R"({"ret":0})");
        claim(1);
        // Stands for a balance loaded between the two tries.
        if (test.isLoaded) Ledger::Confirm();
        claim(test.subject);
        // The screen shows the full reward even when the balance already holds it.
        EXPECT_EQ(shown, 100);
        EXPECT_EQ(user.webCredit, test.credit);
        EXPECT_EQ(user.rubyCount, test.rubies);
        EXPECT_TRUE(Ledger::IsInDoubt());
    }
}

}  // namespace
