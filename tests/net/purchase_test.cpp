// What a player has paid for arrives, whatever happens in between.
#include "engine/phone/local_phone.h"
#include "engine/preferences.h"
#include "foundation/delayed_action_list.h"
#include "net/inapp_manager.h"
#include "net/shell_hooks.h"
#include "net_fixture.h"

namespace {

// "ri" names the order from here on, and "pd" must be an item that the lookup knows; without
// either condition the purchase ends before anything is paid.
constexpr const char* kOrderAnswer = R"({"ret":0,"ri":"order-1","pd":9070})";
// The 500 in "rc" is what one late delivery adds to lateCoins.
constexpr const char* kDelivery = R"({"ret":0,"rc":500,"lp":3})";

// A buyer with game key 42 who has signed in before the test body starts. The class is its own
// shell, so delayed actions land in mActions and run when Play processes them, while Frames alone
// leaves them waiting.
class PurchaseTest : public NetTest, public ShellHooks {
  protected:
    PurchaseTest() {
        ShellHooks::Set(this);
        CInappManager::GetInstance().SetItemLookup([](int itemCode) { return itemCode == 9070; });
        StartSession(42);
    }
    ~PurchaseTest() override { ShellHooks::Set(nullptr); }

    void AddDelayedActon(CDelayedAction action) override { mActions.Add(std::move(action)); }

    // Signs in and then asks for orders paid earlier, as a new session does. SignIn prepares a
    // fresh login answer, which replaces the one already given, so another gameKey takes effect.
    // lateCoins adds up over all sessions of a test unless the test sets it back.
    void StartSession(int64_t gameKey) {
        SignIn(gameKey);
        CInappManager::GetInstance().FinishPaidOrders(CInappManager::OnLateDelivery::Process(
            [this](const std::string&, const CPurchaseResult& goods) { lateCoins += goods.rc; }));
    }
    void Buy() {
        // Stays -1 if no result comes within the eight frames played below, which is how a test
        // sees that a purchase is still open.
        result = -1;
        CInappManager::GetInstance().PurchaseItem("Shop", 9070, 0, false,
                                                  CInappManager::OnPurchaseCallback::Process(
                                                      [this](int code, int, const CPurchaseResult* delivery) {
                                                          result = code;
                                                          // Goods come with a success and with no other code.
                                                          EXPECT_EQ(delivery != nullptr,
                                                                    code == CInappManager::PR_SUCCESS);
                                                      }));
        Play(8);
    }
    void Play(int frames, float seconds = 1 / 60.0f) {
        for (int i = 0; i < frames; ++i) {
            // One frame at a time, so that an action put off by a callback gets its share of time
            // before the next frame.
            Frames(1, seconds);
            mActions.Process(seconds);
        }
    }
    // Leaves the phone as a new installation would: the app's own record is gone, while the store
    // still holds the payment, now under a product name that the table doesn't list for 9070. It
    // needs a payment that the store hasn't reported yet; otherwise find gives npos and replace
    // throws.
    static void ForgetOrderAndChangePrice() {
        PaidOrders::Forget("order-1");
        constexpr const char* kPayments = "local.store.unreported";
        std::string payments = Preferences::Get().GetText(kPayments);
        payments.replace(payments.find("starter.499"), 11, "starter.399");
        Preferences::Get().SetText(kPayments, payments);
    }
    static bool IsPaidOrderKept() { return !PaidOrders::FindPaid(42).empty(); }

    int result = -1;
    int64_t lateCoins = 0;

  private:
    CDelayedActionList mActions;
};

// The store stays silent, so the test reports the payment itself. The first request for the goods
// is lost, and the restarted app must build the same keys from what it had stored.
TEST_F(PurchaseTest, AnotherStoresPaymentIsSentInItsOwnFormAlsoAfterARestart) {
    const struct {
        void (CInappManager::*onResult)(bool, const std::string&);
        std::string ownKeys;
    } cases[] = {
        {&CInappManager::OnOtherStoreResult,
         R"("gk":"42","ri":"order-1","pt":"i","pv":"2","rc":"cGFpZA=="})"},
        {&CInappManager::OnSignedRequestResult, R"("gk":"42","sr":"paid","pt":"f"})"},
    };
    for (const auto& test : cases) {
        Answer("fpo.do", kOrderAnswer);
        Answer("fpof.do", "", kLost);
        LocalPhone::Steer({"store", "silent"});
        Buy();
        (CInappManager::GetInstance().*test.onResult)(true, "paid");
        Play(4);
        // The session keys stand in front, so the end of the text is compared, closing brace
        // included.
        EXPECT_TRUE(Requests().back().info.ends_with(test.ownKeys)) << Requests().back().info;

        KillAndRestart();
        Answer("fpof.do", kDelivery);
        StartSession(42);
        Play(8);
        EXPECT_TRUE(Requests().back().info.ends_with(test.ownKeys)) << Requests().back().info;
        // A delivered order is still kept, and the next case uses the same id.
        PaidOrders::Forget("order-1");
    }
    // Two cases with 500 each, both delivered after the restart.
    EXPECT_EQ(lateCoins, 1000);
}

TEST_F(PurchaseTest, EndsWithOneResult) {
    struct Case {
        std::string order, store, delivery;
        int result;
        bool isKept;
    };
    // The cases that keep no order come first. Nothing is forgotten between the cases, so an order
    // kept by one of them would still be found by the next.
    const Case cases[] = {
        {R"({"ret":4})", "pay", "", CInappManager::PR_NETWORK_ERROR, false},
        {R"({"ret":0,"ri":"order-1"})", "pay", "", CInappManager::PR_ORDER_FAILED, false},
        {R"({"ret":0,"ri":"order-1","pd":1})", "pay", "", CInappManager::PR_ITEM_NOT_FOUND, false},
        {kOrderAnswer, "cancel", "", CInappManager::PR_CANCEL, false},
        {kOrderAnswer, "pay", kDelivery, CInappManager::PR_SUCCESS, true},
        {kOrderAnswer, "pay", R"({"ret":3})", CInappManager::PR_FP_INVALID_ORDER, true},
        {kOrderAnswer, "pay", R"({"ret":90})", CInappManager::PR_FP_NETWORK_ERROR, true},
    };
    // All answers are queued before the first purchase, and each request moves its queue on by
    // one. A case that doesn't get as far as the delivery must add nothing to "fpof.do", or the
    // later cases would receive each other's answers.
    for (const Case& test : cases) {
        SCOPED_TRACE(test.order + test.store + test.delivery);
        Answer("fpo.do", test.order);
        if (!test.delivery.empty()) Answer("fpof.do", test.delivery);
    }
    for (const Case& test : cases) {
        SCOPED_TRACE(test.order + test.store + test.delivery);
        LocalPhone::Steer({"store", test.store});
        Buy();
        EXPECT_EQ(result, test.result);
        EXPECT_EQ(IsPaidOrderKept(), test.isKept);
        EXPECT_FALSE(CInappManager::GetInstance().IsWating());
    }
}

// A broken connection leaves open whether the server has fulfilled the order, so the purchase
// gives no result yet and tries again by itself.
TEST_F(PurchaseTest, ALostDeliveryIsAskedForAgain) {
    Answer("fpo.do", kOrderAnswer);
    Answer("fpof.do", "", kLost);
    Answer("fpof.do", kDelivery);
    Buy();
    EXPECT_EQ(result, -1);
    EXPECT_FALSE(Ledger::IsQuiet()) << "a balance loaded between the tries would hold the goods already";
    // 70 frames are about 1.17 seconds, long enough for the second try, which the eight frames in
    // Buy are not.
    Play(70);
    EXPECT_EQ(result, CInappManager::PR_SUCCESS);
    EXPECT_EQ(CountRequests("fpof.do"), 2);
    EXPECT_TRUE(Ledger::IsQuiet());
}

// Unlike a lost connection, a reply that can't be read ends the purchase on the screen at once.
// The order is then asked for without the screen, and its goods arrive through the late delivery.
TEST_F(PurchaseTest, ALateDeliveryOutlastsAnUnreadableAnswer) {
    Answer("fpo.do", kOrderAnswer);
    Answer("fpof.do", "<html>");  // to the screen's request
    Answer("fpof.do", "<html>");  // to the first one without it
    Answer("fpof.do", kDelivery);
    Buy();
    EXPECT_EQ(result, CInappManager::PR_FP_NETWORK_ERROR);
    // 200 frames, about 3.3 seconds, leave time for both further requests.
    Play(200);
    EXPECT_EQ(lateCoins, 500);
    EXPECT_EQ(CountRequests("fpof.do"), 3);
}

TEST_F(PurchaseTest, APaidOrderSurvivesAKilledApp) {
    Answer("fpo.do", kOrderAnswer);
    Answer("fpof.do", "", kLost);
    Answer("fpof.do", kDelivery);
    Buy();
    KillAndRestart();
    EXPECT_FALSE(CInappManager::GetInstance().IsWating());

    // The delivery is next in the queue, so if this player's session asked for the order,
    // lateCoins would become 500 here.
    StartSession(43);  // somebody else
    Play(8);
    EXPECT_EQ(lateCoins, 0);
    KillAndRestart();
    StartSession(42);
    Play(8);
    EXPECT_EQ(lateCoins, 500);

    // The last answer repeats, so another request for the order would bring the sum to 1000.
    KillAndRestart();
    StartSession(42);
    Play(8);
    EXPECT_EQ(lateCoins, 500) << "it is fulfilled once, and kept for what follows";
}

TEST_F(PurchaseTest, WhatTheServerRefusesIsAskedForOnceInEachFurtherSession) {
    Answer("fpo.do", kOrderAnswer);
    Answer("fpof.do", R"({"ret":1})");
    Answer("fpof.do", R"({"ret":1})");
    Answer("fpof.do", kDelivery);
    Buy();
    // Buy has made the first request, so the count after each session equals its number: 2 after
    // another refusal, 3 after the delivery.
    for (int session = 2; session <= 3; ++session) {
        EXPECT_EQ(lateCoins, 0);
        KillAndRestart();
        StartSession(42);
        // A second start within one run of the app must not ask again; the 80 frames give such a
        // request time to show up.
        StartSession(42);  // the scene is built again
        Play(80);
        EXPECT_EQ(CountRequests("fpof.do"), session);
    }
    EXPECT_EQ(lateCoins, 500);
}

// Whoever else uses the phone doesn't have it, and his sessions don't count. After a new installation nobody
// knows who has paid, and the item may have another price by then.
TEST_F(PurchaseTest, APaymentThatWasDeclinedAtFirstFindsItsBuyer) {
    for (bool isInstalledAnew : {false, true}) {
        SCOPED_TRACE(isInstalledAnew);
        lateCoins = 0;
        Answer("fpo.do", kOrderAnswer);
        // This one answer serves all seven sessions of the other player, since it is the last in
        // the queue until the delivery is prepared.
        if (isInstalledAnew) Answer("fpof.do", R"({"ret":2})");
        LocalPhone::Steer({"store", "approve"});
        Buy();
        // The store hasn't approved the payment yet, so for the screen the purchase is over.
        EXPECT_EQ(result, CInappManager::PR_CANCEL);
        if (isInstalledAnew) ForgetOrderAndChangePrice();
        for (int session = 0; session < 7; ++session) {
            KillAndRestart();
            StartSession(43);
            Play(8);
        }
        // In the first round the order is known to belong to 42, so 43 asks for nothing. In the
        // second round nobody knows the buyer and each of the seven sessions asks; with the one
        // delivery of the first round that makes 8.
        EXPECT_EQ(CountRequests("fpof.do"), isInstalledAnew ? 8 : 0);
        EXPECT_EQ(PaidOrders::Find("order-1").sessionsTried, 0);

        KillAndRestart();
        Answer("fpof.do", kDelivery);
        StartSession(42);
        Play(8);
        EXPECT_EQ(lateCoins, 500);
        // After the new installation too, the record must again hold the item and its buyer,
        // although it was forgotten and the price has changed.
        EXPECT_EQ(PaidOrders::Find("order-1").itemCode, 9070);
        EXPECT_EQ(PaidOrders::Find("order-1").gameKey, 42);
        PaidOrders::Forget("order-1");
    }
}

TEST_F(PurchaseTest, NothingIsPaidWhenThePhoneIsFull) {
    Answer("fpo.do", kOrderAnswer);
    // /dev/full is a device and not a folder, so no file can be written below it. The order can't
    // be stored, and the purchase must stop before the payment.
    Preferences::Get().Open("/dev/full/preferences");
    Buy();
    EXPECT_EQ(result, CInappManager::PR_NO_ROOM);
    EXPECT_EQ(CountRequests("fpof.do"), 0);
    EXPECT_FALSE(CInappManager::GetInstance().IsWating());
}

TEST_F(PurchaseTest, APaymentThatTheStoreReportsLateIsDelivered) {
    Answer("fpo.do", kOrderAnswer);
    Answer("fpof.do", kDelivery);
    LocalPhone::Steer({"store", "silent"});
    Buy();
    // Forty seconds without a word from the store: the purchase is given up. The payment itself
    // exists and turns up in the next session.
    Play(40, 1);
    EXPECT_EQ(result, CInappManager::PR_CANCEL);
    EXPECT_EQ(lateCoins, 0);
    KillAndRestart();
    StartSession(42);
    Play(8);
    EXPECT_EQ(lateCoins, 500);
}

}  // namespace
